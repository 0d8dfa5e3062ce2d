/*
 * Loads the layout files of the content folder and checks them against the menu objects they
 * belong to. Each file must load without faults, name only members its owner has, and keep its
 * elements on the screen with a size above zero. Two further tests compare the two overlay files
 * and check which touches the overlay claims for itself.
 */
using System.Xml.Linq;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class LayoutFilesTests : MenuTest
{
    private static readonly string Folder = Path.Combine(Folders.Content, "layouts");

    private MainChrom Overlay => Menus.mainChrom!;

    /// <summary>
    /// The last eight characters are cut off unseen, so an XML file in this folder has to end in
    /// ".low.xml".
    /// </summary>
    public static TheoryData<string> All => [.. Directory.GetFiles(Folder, "*.xml").Select(file => Path.GetFileName(file)[..^".low.xml".Length])];

    [Theory, MemberData(nameof(All))]
    public void EveryLayoutFindsItsPlaceAndItsWidgets(string name)
    {
        // CoordinateBar and BuffIcon belong to parts of the overlay. Other names are made as menus
        // if they are registered under "menu/", and the rest belong to the overlay itself.
        object owner = name switch
        {
            "CoordinateBar" => Overlay.coordinateBar!,
            "BuffIcon" => Overlay.buffObj!,
            _ => Stage.Objects.Names.Contains("menu/" + name) ? Stage.Objects.Make("menu/" + name)!.Get<WYXMenu>()! : Overlay
        };
        var root = TextureMgr.Instance.LoadUILayout(name, new Dictionary<string, object> { [UIMenu.ThisMenu] = owner })!;
        Assert.Equal("", Faults);
        UIElementMgr.Reorder(root);
        // One unit larger than the screen each way, so an element may reach that far over the
        // right or lower edge.
        var screen = new RectF(0, 0, _Global.ScreenWidth + 1, _Global.ScreenHeight + 1);
        foreach (var element in UIElementMgr.GetElements(root))
        {
            // Only the first step of a path is looked up, "part" for "part.label", and it must
            // match the member's name exactly.
            if (element is AgentElement { RefName: var path } && path != "null")
                Assert.True(path!.Split('.')[0] is var first && MemberTable.Of(owner.GetType()).Find(first)?.Name == first, $"{owner} has no {path}.");
            var place = element.rect;
            // A rectangle that cutting to the screen leaves unchanged lies wholly inside it.
            Assert.True(place.Width > 0 && place.Height > 0 && place.Cut(screen) == place, $"{(element as AgentElement)?.RefName ?? element.GetType().Name} lies at {place}.");
        }
    }

    [Fact]
    public void BothOverlaysDifferOnlyInTheirTopBars()
    {
        XElement Rest(string file)
        {
            var root = XDocument.Load(Path.Combine(Folder, file)).Root!;
            // Single also fails if the top bar is missing or occurs twice.
            root.Descendants("ContainRef").Single(e => (string?)e.Attribute("Name") == "MainChrom.TopBar").Remove();
            return root;
        }
        Assert.Equal(Rest("MainChrome1.low.xml").ToString(), Rest("MainChrome2.low.xml").ToString());
    }

    [Fact]
    public void TheOverlayKeepsOnlyItsOwnTouches()
    {
        Overlay.Init();
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
        Assert.True(Overlay.isHitUI(new(560, 930)));    // the gems
        Assert.False(Overlay.isHitUI(new(300, 400)));   // the city
        Assert.Equal((0f, 721f), (Overlay.BodyElement!.rect.X, Overlay.BodyElement.rect.Width));
        Overlay.SetVisible(false);
        // The same point was a hit above, so only the visibility can have changed the answer.
        Assert.False(Overlay.isHitUI(new(560, 930)));
    }
}
