/*
 * Checks which menu a link word opens and with what parameter. The constructor puts four menu
 * files in place that all build a GivenMenu, then starts the menu manager. GivenMenu keeps the
 * parameter of its OnPush as text, so after Settle a test can read from the current menu what the
 * link handed over.
 */
namespace Highmarch.Client.Tests;

public sealed class LinkTests : MenuTest
{
    public LinkTests()
    {
        foreach (var name in (string[])["InventoryMenu", "GambleMenu", "Mission", "InGameHelp"]) Files["Prefabs/menu/" + name] = "<GivenMenu/>";
        Menus.InitMainMenu();
    }

    /// <summary>
    /// Three numbers parted by colons become tab, list and item. In "1::3:9" the empty middle
    /// counts as 0 and the fourth part is dropped. Letters or a number too big for an int open the
    /// menu without a parameter. Words are case-sensitive: "Shop" opens nothing.
    /// </summary>
    [Theory]
    [InlineData("shop", null, "InventoryMenu 0::")]
    [InlineData("inventory", null, "InventoryMenu 1::")]
    [InlineData("inventoryMenu", "2:1:305", "InventoryMenu 2:1:305")]
    [InlineData("inventoryMenu", "1::3:9", "InventoryMenu 1:0:3")]
    [InlineData("inventoryMenu", "a:b", "InventoryMenu")]
    [InlineData("inventoryMenu", "99999999999", "InventoryMenu")]
    [InlineData("inventoryMenu", "{\"selectedTab\":3}", "InventoryMenu 3::")]
    [InlineData("inventoryMenu", "{no JSON", "InventoryMenu")]
    [InlineData("gamble", null, "GambleMenu")]
    [InlineData("PremiumChance", null, "GambleMenu True")]
    [InlineData("Shop", null, "")]
    [InlineData(null, null, "")]
    public void AWordLeadsToItsMenu(string? word, string? param, string expected)
    {
        MenuAccessor.LinkerHandleDefaultAction(word, param);
        Settle();
        // With no menu open both halves are empty, and Trim leaves "".
        Assert.Equal(expected, (Menus.GetCurMenuName() + " " + (Menus.GetCurMenu() as GivenMenu)?.Given).Trim());
        Forgive();   // a parameter that is no number is logged as one
    }

    [Fact]
    public void AButtonTakesOnlyItsOwnWords()
    {
        Linker link = Link<Linker>(), help = Link<LinkButton>();
        link.setInnerLinker("Shop", "shop");
        link.setInnerLinker("Share it", "share");
        Assert.Equal(("Share it", "share", 110), (link.txt, link.linkerType, (int)link.rect.Width));
        // The click still opens the menu of the first word, "shop", though "share" was set after
        // it.
        link.Click();
        Settle();
        Assert.Equal("InventoryMenu", Menus.GetCurMenuName());
        help.setInnerLinker("Museum", "roundtower");
        Assert.Null(help.InnerClick);
        var clicks = 0;
        link.OnClick = () => clicks++;
        link.Click();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void ScreensAreReachedWithoutTheirClasses()
    {
        MenuAccessor.OpenMissionMenu("daily");
        Settle();
        MenuAccessor.OpenInGameHelpFromTierLevelUp();
        Settle();
        Assert.Equal("daily", Assert.IsType<GivenMenu>(Menus.getMenu("Mission")).Given);
        Assert.Equal("InGameHelp", Menus.GetCurMenuName());
    }

    private static T Link<T>() where T : Linker, new() => new Engine.SceneObject("link").Add<T>();
}

/// <summary>A menu that keeps what it was opened with.</summary>
public sealed class GivenMenu : WYXMenu
{
    public string Given { get; private set; } = "";

    /// <summary>
    /// Missing parts of a BagPage print as nothing, hence "0::" for a page with only a tab; a null
    /// parameter gives "".
    /// </summary>
    public override void OnPush(object? param) => Given = param switch
    {
        BagPage page => $"{page.Tab}:{page.List}:{page.Item}",
        _ => param?.ToString() ?? "",
    };
}
