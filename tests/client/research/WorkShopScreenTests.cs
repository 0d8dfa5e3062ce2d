/*
 * Plays the workshop through its drawn buttons and checks the order sent, the goods taken and what
 * the screen shows next. OpenShop settles the state, opens the menu on the building at position 6
 * and goes to the crafting tab, where the recipes are pressed by name. The server's answer has to
 * be set before the button that sends the order.
 */
namespace Highmarch.Client.Tests;

/// <summary>Recipes are studied and crafted as the player does it.</summary>
public sealed class WorkShopScreenTests : PlayedScreensTest
{
    private static WorkShopMenu Shop => (WorkShopMenu)MenuMgr.Instance.getMenu("WorkShopMenu")!;
    private static long Ore(int city) => Resource.Instance.getCountForTypeInSeed(4, city);

    private void OpenShop(params string[] changes)
    {
        WorkShopStates.Settle(changes);
        Open("WorkShopMenu", Building.Instance.buildingInfo(6, Constant.Building.WORKSHOP));
        Press(Text("Common.Crafting"));
    }

    [Fact]
    public void ATabIsMarkedWhenSomethingInItCanBeMade()
    {
        // Stores are held times 3600, so 9000000 is 2500 ore. That is enough for Ruby 1, which
        // takes 1500, but not for Ruby 2 with 2900. Taking 2400 leaves 100, and the mark must go
        // when the next second is seen.
        OpenShop("""{"resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0], "rec3": [0, 0, 0, 0], "rec4": [9000000, 0, 0, 0]}}}""");
        bool[] Marks() => [Shop.l_right1.visible, Shop.l_right2.visible, Shop.l_right3.visible, Shop.l_right4.visible];
        Assert.Equal([true, false, false, false], Marks());
        Resource.Instance.addToSeed(4, -2400, 0);
        Resource.Instance.UpdateRecInfo();
        GameMain.unixtime++;
        Frames(2);
        Assert.Equal([false, false, false, false], Marks());
    }

    [Fact]
    public void AGemIsCutFromWhatTheCityHas()
    {
        OpenShop();
        Server.Answer = _ => """{"ok":true,"recipeId":"2","rewards":{"a0":{"id":42001,"num":2}}}""";
        var ore = Ore(0);
        Press("Ruby 2");
        Press(Text("Workshop.CraftBtn"));
        Assert.Equal("cityId=0 recipeId=2", Server.Own("recipeCraft.php"));
        // The 2 gems of the reward are in the 5 owned, and the recipe's goods are gone. One 42000
        // is left of the three another cut needs, hence "1/3" and the disabled button.
        Assert.Equal((1, 5, ore - 2900), (MyItems.Instance.GetItemCount(42000), MyItems.Instance.GetItemCount(42001), Ore(0)));
        Assert.Contains("Owned: 5", Shown);
        Assert.Contains("Owned: 1/3", Shown);
        Assert.True(Shop.craftContent.btn_craft.disabled);
    }

    [Fact]
    public void AnUnknownRecipeIsStudiedFirst()
    {
        OpenShop("""{"buildings": {"city0": {"pos6": ["16", "9", "6", "9007"]}}, "tech": {"tch13": 2}}""");
        Server.Answer = _ => """{"ok":true,"recipeId":"4"}""";
        Press("Ruby 4");
        Press(Stage.Gui!.Drawn.Last(it => it.Text == Text("Common.Study")).Text);
        Assert.Equal("cityId=0 recipeId=4", Server.Own("recipeStudy.php"));
        Assert.True(WorkShop.Instance.hasStudyRecipe("4"));
        // The same recipe now leads to crafting, because its studied state is looked up when it is
        // pressed.
        Press("Ruby 4");
        Assert.Contains(Text("Workshop.CraftBtn"), Shown);
    }

    [Fact]
    public void WhatIsMissingSwitchesTheButtonsOff()
    {
        OpenShop("""{"items": {}}""");
        Press("Ruby 2");
        Assert.True(Shop.craftContent.btn_craft.disabled);
        // Going back to the list is needed before another recipe can be pressed.
        Shop.craftContent.OnBack();
        Frames();
        Press("Ruby 4");
        Assert.True(Shop.studyContect.btn_study.disabled);
    }

    [Fact]
    public void TheCityThatOrderedPays()
    {
        OpenShop(
            """{"cities": [[0, "Highmarch", 400, 400, 1, 0, 1], [7, "Aldermoor", 420, 400, 1, 0, 2]], "resources": {"city0": {"rec4": [9000000, 0, 0, 0]}, "city7": {"rec4": [9000000, 0, 0, 0]}}}""");
        // The player changes to city 7 while the order is on its way, before the answer is
        // handled. The cost must still come from city 0, 2500 - 1500 = 1000, and city 7 keeps its
        // 2500.
        Server.Answer = _ =>
        {
            Datas.Instance.saveCityId(7);
            GameMain.Instance.ChooseCity();
            return """{"ok":true,"recipeId":"1","rewards":{"a0":{"id":42000,"num":1}}}""";
        };
        Press("Ruby 1");
        Press(Text("Workshop.CraftBtn"));
        Assert.Equal((7, 1000, 2500), (GameMain.Instance.getCurCityId(), Ore(0), Ore(7)));
    }
}
