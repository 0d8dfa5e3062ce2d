/*
 * Plays the relic screens by key, pressed text and direct button calls, and compares what they
 * show with HeroRelicManager and with the requests sent to the server. Tests settle the sample
 * relics, open a screen, act, and let frames pass before they look. Listed reads the rows of the
 * store or of the upgrade menu, so both can be checked against the same relic records. The last
 * two tests follow a relic from the screen to the request, one with food picked by hand and one
 * with food picked by the game.
 */
namespace Highmarch.Client.Tests;

/// <summary>The store of relics, with the mouse.</summary>
public sealed class RelicMenuTests : PlayedScreensTest
{
    private static HeroRelicManager Relics => HeroRelicManager.Instance;

    /// <summary>
    /// Takes only the two menus with a relic list; another name fails at the cast. Hidden rows and
    /// rows without a relic are left out.
    /// </summary>
    private static HeroRelicInfo[] Listed(string menu)
    {
        var list = MenuMgr.Instance.getMenu(menu) is HeroRelicWarehouseMenu store
            ? store.relicScrollList
            : ((HeroRelicUpgradePopMenu)MenuMgr.Instance.getMenu(menu)!).relicScrollList;
        return [.. list.GetItemLists().Where(row => row.visible).Select(row => ((HeroSimpleRelicItem)row).GetHeroRelicInfo()).OfType<HeroRelicInfo>()];
    }

    private void OpenStore()
    {
        // The relics must be there before the menu opens and lists them.
        SampleRelics.Settle();
        Open(nameof(HeroRelicWarehouseMenu), null);
    }

    [Fact]
    public void TheBackKeyClosesWhatIsToldOverThePageFirst()
    {
        SampleRelics.Settle();
        Open(nameof(HeroRelic), SampleHeroes.Of(201));
        var page = (HeroRelic)MenuMgr.Instance.getMenu(nameof(HeroRelic))!;
        page.relicSetButton.OnClick!();
        Assert.True(page.bg.visible);
        Play("key Escape");
        // Each Escape closes one layer: the set panel, then the tip, and only the third leaves the
        // page.
        Assert.Equal((nameof(HeroRelic), false), (Top, page.bg.visible));
        MenuMgr.Instance.PushTips("A skill of his.", 320, 400);
        Play("key Escape");
        Assert.Equal((nameof(HeroRelic), false), (Top, MenuMgr.Instance.commonTips!.visible));
        Play("key Escape");
        Assert.NotEqual(nameof(HeroRelic), Top);
    }

    [Fact]
    public void RelicsAreFoundByStarsAndLevel()
    {
        OpenStore();
        // The unfiltered list starts with the manager's first relic, on which the locking test
        // below relies.
        Assert.Equal(Relics.GetAllRelics()[0], Listed(nameof(HeroRelicWarehouseMenu))[0]);
        Press(Text("HeroRelic.OnlyStars"));
        Assert.Contains(Text("HeroRelic.HowManyStars"), Shown);
        Press("3 ★");
        Assert.DoesNotContain(Text("HeroRelic.HowManyStars"), Shown);
        Assert.All(Listed(nameof(HeroRelicWarehouseMenu)), relic => Assert.Equal(3, relic.Tier));
        // Takes the filter by three stars off again, so that the search starts from the whole
        // list.
        Press(Text("HeroRelic.Default"));
        MenuMgr.Instance.getMenuAndCall(nameof(HeroRelicWarehouseMenu), menu => ((HeroRelicWarehouseMenu)menu!).searchBtn.OnClick!());
        Frames();
        Assert.Equal(nameof(HeroRelicSearchMenu), Top);
        Write("type 5");         // in place of the 1 that stood there
        Assert.Equal("5", ((HeroRelicSearchMenu)MenuMgr.Instance.getMenu(Top)!).m_starInputEditor.txt);
        Write("type 9");         // there are six stars at most
        MenuMgr.Instance.getMenuAndCall(nameof(HeroRelicSearchMenu), menu => ((HeroRelicSearchMenu)menu!).starToggleBtn.selected = true);
        Frames(5);
        Press(Text("Common.Search"));
        Assert.Equal(nameof(HeroRelicWarehouseMenu), Top);
        // The 9 was brought down to 6, so relics of six stars are asked for.
        Assert.All(Listed(nameof(HeroRelicWarehouseMenu)), relic => Assert.Equal(6, relic.Tier));
    }

    /// <summary>What is fed shows its gain before it is eaten; a locked relic stays where it was chosen.</summary>
    [Fact]
    public void ARelicIsLockedAndFed()
    {
        OpenStore();
        // No row is pressed: the opened store already acts on its first relic, as the request
        // below shows.
        var chosen = Relics.GetAllRelics()[0];
        Press(Text("HeroRelic.Unlock"));
        // Status 1 means unlocked here: it is what the request carries, and the relic is no longer
        // locked afterwards.
        Assert.Equal(($"rid={chosen.RelicId} status=1", false), (Server.Own("changeRelicStatus.php"), chosen.IsLocked));
        Press(Text("HeroRelic.UpgradeBtn"));
        Assert.Equal(nameof(HeroRelicUpgradePopMenu), Top);
        var food = Listed(nameof(HeroRelicUpgradePopMenu))[0];
        Assert.NotEqual(chosen, food);
        var before = Shown;
        // Rows are pressed by the level they show, so this picks a row with the level of the first
        // food.
        Press(_Global.Level(food.Level));
        Assert.NotEqual(before, Shown);
        // Set just before the upgrade, since from here on every request gets this answer. The new
        // level 2 reaches the manager from this reply.
        Server.Answer = _ => $$$"""{"ok":true,"relic":{"relicId":{{{chosen.RelicId}}},"relicTypeId":{{{chosen.RelicTypeId}}},"level":2,"exp":700,"tier":2,"status":1}}""";
        MenuMgr.Instance.getMenuAndCall(nameof(HeroRelicUpgradePopMenu), menu => ((HeroRelicUpgradePopMenu)menu!).btnUpgrade.OnClick!());
        Frames();
        Assert.Equal(2, Relics.GetHeroRelicInfo(chosen.RelicId)!.Level);
        MenuMgr.Instance.PopMenu("");
        Frames();
        // Closing the upgrade menu must leave exactly the grown relic selected in the store, not
        // the food.
        Assert.Equal([chosen.RelicId], Listed(nameof(HeroRelicWarehouseMenu)).Where(relic => relic.IsSelected).Select(relic => relic.RelicId));
    }

    /// <summary>The player sees none of those that are chosen for him.</summary>
    [Fact]
    public void WhoLetsTheGameChooseReadsHowManyAreEatenAndHowGoodTheyAre()
    {
        OpenStore();
        var grows = Relics.GetAllRelics().First(relic => relic.Level == 1);
        Open(nameof(HeroRelicOneClickUpgrade), grows);
        var page = (HeroRelicOneClickUpgrade)MenuMgr.Instance.getMenu(nameof(HeroRelicOneClickUpgrade))!;
        // The slider's value is the level to reach, not the number of levels to gain.
        page.recliSlieder.valueChangedFunc!(4);
        page.confirmBtn.OnClick!();
        Frames();
        // Only the experience still lacking for level 4 has to be fed, so what the relic already
        // has is taken off.
        var missing = grows.GetCurLevelTotalExp(4) - grows.TotalExp;
        // Despite its name this returns the relics to eat, not an amount. The candidates leave out
        // the growing relic, which must not eat itself.
        var eaten = HeroRelicInfo.GetCurLevelGoToTargetLevelTotalExp(missing, Relics.GetOneClickUpgradeRelicsNoSelf(grows.RelicId));
        // The question names the number of relics and their highest tier before anything is
        // confirmed.
        Assert.Contains(Datas.getArStringWithParams("relicupgrade.txt", eaten.Count, eaten.Max(relic => relic.Tier)), Shown);
        Press(Text("Common.OK_Button"));
        // The ids must match in order too, because they are compared as one joined text.
        Assert.Contains($"oid={string.Join(',', eaten.Select(relic => relic.RelicId))}", Server.Own("relicUpgrade.php"));
    }
}
