using System.Collections;

namespace Highmarch.Client.Tests;

public sealed class LinkTests : MenuTest
{
    public LinkTests()
    {
        foreach (var name in (string[])["InventoryMenu", "GambleMenu", "Mission", "InGameHelp"]) Files["Prefabs/menu/" + name] = "<GivenMenu/>";
        Menus.InitMainMenu();
    }

    [Theory]
    [InlineData("shop", null, "InventoryMenu selectedTab=0")]
    [InlineData("inventory", null, "InventoryMenu selectedTab=1")]
    [InlineData("inventoryMenu", "2:1:305", "InventoryMenu selectedItem=305 selectedList=1 selectedTab=2")]
    [InlineData("inventoryMenu", "1::3:9", "InventoryMenu selectedItem=3 selectedList=0 selectedTab=1")]
    [InlineData("inventoryMenu", "a:b", "InventoryMenu")]
    [InlineData("inventoryMenu", "99999999999", "InventoryMenu")]
    [InlineData("inventoryMenu", "{\"selectedTab\":3}", "InventoryMenu selectedTab=3")]
    [InlineData("inventoryMenu", "{no JSON", "InventoryMenu")]
    [InlineData("gamble", null, "GambleMenu")]
    [InlineData("PremiumChance", null, "GambleMenu premium=1")]
    [InlineData("Shop", null, "")]
    [InlineData(null, null, "")]
    public void AWordLeadsToItsMenu(string? word, string? param, string expected)
    {
        MenuAccessor.LinkerHandleDefaultAction(word, param);
        Settle();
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

    public override void OnPush(object? param) => Given = param switch
    {
        IDictionary table => string.Join(' ', table.Cast<DictionaryEntry>().Select(e => $"{e.Key}={e.Value}").Order()),
        ChildTable table => string.Join(' ', table.Select(e => $"{e.Key}={e.Value.Value}").Order()),
        _ => param as string ?? "",
    };
}
