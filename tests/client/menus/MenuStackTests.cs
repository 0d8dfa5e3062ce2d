/*
 * Drives the menu manager through pushes, pops and switches, and checks the order of its stack,
 * the hooks the menus hear and which menu is enabled. The constructor writes files for test menus,
 * which are then opened by name. These menus write their hooks to the diary, and reading it also
 * empties it, so tests read it once to drop what came before. Changes can take several frames and
 * wait for each other, so tests settle or play frames before they look.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class MenuStackTests : MenuTest
{
    private const string At = "trans_immediate";

    public MenuStackTests()
    {
        // Only direct children of ToldMenu get a file, each under its own class name. The files
        // are in place before the manager starts.
        foreach (var type in typeof(ToldMenu).Assembly.GetTypes().Where(t => t.BaseType == typeof(ToldMenu)))
            Files["Prefabs/menu/" + type.Name] = $"<{type.Name}/>";
        Menus.InitMainMenu();
    }

    /// <summary>Opens menus one after the other; the diary begins after them.</summary>
    private void Open(string names, string transition = At)
    {
        // Each letter is a menu: "ABC" opens MenuA, MenuB and MenuC, and each push settles before
        // the next.
        foreach (var name in names) Push("Menu" + name, transition);
        Diary.Read();
    }

    private void Push(string name, string transition = At)
    {
        Menus.PushMenu(name, null, transition);
        Settle();
    }

    /// <summary>
    /// The last letter of each name from the bottom to the top, so "AC" means that MenuC lies over
    /// MenuA.
    /// </summary>
    private string Stack => string.Concat(StackNames.Select(n => n[^1]));
    private IEnumerable<string> StackNames
    {
        get
        {
            // The field is found by its name in a string; if it is renamed, this still compiles
            // and fails only when a test runs.
            var stack = (List<WYXMenu>)UtilityTools.GetClassMemberObject(Menus, "menuStack")!;
            return stack.Select(m => m.menuName);
        }
    }

    /// <summary>Without what was drawn and who heard of changes.</summary>
    private static string Hooks() => string.Join(' ', Diary.Read().Split(' ').Where(w => !w.Contains("paint") && !w.Contains("top_menu") && !w.Contains("input")));

    [Fact]
    public void AMenuIsToldOfItsWholeWay()
    {
        Menus.PushMenu("MenuA", 7, At);
        Settle();
        Menus.PopMenu("");
        Settle();
        Player.Frame();
        Assert.Equal("MenuA.Init MenuA.OnPush(7) MenuA.PushDone MenuA.OnPushOver MenuA.OnPop MenuA.OnPopOver", Hooks());
        Assert.Equal((0, "", null, false), (Menus.getStackNum(), Menus.GetCurMenuName(), Menus.Top(), Menus.hasMenuByName("MenuA")));
        // The main screen counts as open even while getStackNum gives 0.
        Assert.True(Menus.CheckMainChromeInMenuStack("MainChrom"));
        Assert.False(Menus.CheckMainChromeInMenuStack("MenuA"));
    }

    /// <summary>
    /// Each row holds the menus open before, the change, the stack after it, the hooks told and the
    /// current menu. A pop by name takes along what lies above, and the menu below hears OnBack;
    /// pop2Menu tells no OnBack. A push of a menu from further down closes it there and opens it
    /// anew on top. A push of the top menu, or a pop of one that isn't open, does nothing.
    /// </summary>
    public static TheoryData<string, Action<MenuMgr>, string, string, string> Changes => new()
    {
        { "ABC", m => m.PopMenu("MenuB"), "A", "MenuC.OnPop MenuB.OnPop MenuB.OnPopOver MenuA.OnBack(MenuB) MenuC.OnPopOver", "MenuA" },
        { "ABCD", m => m.SwitchMenu("MenuB", null), "AB", "MenuD.OnPop MenuC.OnPop MenuC.OnPopOver MenuB.OnBack(MenuC) MenuD.OnPopOver", "MenuB" },
        { "AB", m => m.SwitchMenu("MenuB", null), "AB", "", "MenuB" },
        { "A", m => m.SwitchMenu("MenuB", 3, At), "AB", "MenuB.Init MenuB.OnPush(3) MenuB.PushDone MenuB.OnPushOver", "MenuB" },
        { "ABC", m => m.pop2Menu("MenuA"), "A", "MenuC.OnPop MenuB.OnPop MenuC.OnPopOver MenuB.OnPopOver", "MenuA" },
        { "ABC", m => m.PushMenu("MenuA", 1, At), "BCA", "MenuA.OnPop MenuA.OnPopOver MenuA.Init MenuA.OnPush(1) MenuA.PushDone MenuA.OnPushOver", "MenuA" },
        { "AB", m => m.PushMenu("MenuB", 1, At), "AB", "", "MenuB" },
        { "AB", m => m.PopMenu("MenuC"), "AB", "", "MenuB" },
        {
            "ABC", m => { m.pop2Menu("MenuB"); m.PushMenu("MenuC", null, At); }, "ABC",
            "MenuC.OnPop MenuC.OnPopOver MenuC.Init MenuC.OnPush() MenuC.PushDone MenuC.OnPushOver",
            "MenuC" },
    };

    [Theory, MemberData(nameof(Changes))]
    public void TheStackChangesAsTold(string before, Action<MenuMgr> change, string after, string told, string top)
    {
        Open(before);
        change(Menus);
        // Gives waiting changes frames to begin in: the last row asks for a pop and a push at
        // once, and the second has to wait for the first.
        for (var i = 0; i < 8; i++) Player.Frame();
        Settle();
        Assert.Equal(told, Hooks());
        Assert.Equal((after, top), (Stack, Menus.GetCurMenuName()));
        Assert.Equal((true, false), (Menus.Top()!.isVisible(), Menus.Top()!.disabled));
        // Only the top menu may be used. The flag asks for what really lies on the stack, which
        // for a pop-up is its host.
        Assert.All(StackNames.SkipLast(1), name => Assert.True(Menus.getMenu(name, true)!.disabled));
    }

    /// <summary>The screen below a pop-up may open once more, over it.</summary>
    [Fact]
    public void RoundAPopUpTheMenuBelowIsSeen()
    {
        Open("A");
        Push("MenuB", "trans_up");
        Push("MenuC", "trans_zoomComp");
        // MenuB leaves its place under the pop-up and opens over it, which makes "ACB"; the pop
        // then leaves "AC". MenuA now lies directly under a pop-up, which doesn't cover it, so it
        // has to be visible again.
        Push("MenuB", "trans_up");
        Menus.PopMenu("");
        Settle();
        Assert.Equal(("AC", true), (Stack, Menus.getMenu("MenuA", true)!.isVisible()));
    }

    [Fact]
    public void ASecondChangeWaitsForTheFirst()
    {
        Open("A");
        Menus.PushMenu("MenuB", null, "trans_up");
        Menus.PushMenu("MenuC", null, "trans_down");
        // MenuC is not on the stack yet, because the opening of MenuB is still running.
        Assert.Equal("AB", Stack);
        Menus.PushMenu("MonsterMenu", null);   // never comes during a change
        Settle();
        // Settle ends the first change, and the next frame lets the waiting one begin.
        Player.Frame();
        Assert.Equal("ABC", Stack);
        Settle();
        Menus.SwitchMenu("MenuA", null);   // the drop enables nobody, the switch does
        Settle();
        Assert.False(Menus.Top()!.disabled);
    }

    /// <summary>A menu that opens in the place of another must not go with it.</summary>
    [Fact]
    public void WhatWaitsComesInItsOrder()
    {
        Open("ABC");
        Menus.PopMenu("");
        // Asked for while MenuC is still leaving. Were it carried out after the push of MenuD, it
        // would take MenuD along, as a pop by name drops all that lies above.
        Menus.PopMenu("MenuB");
        Menus.PushMenu("MenuD", null, At);
        for (var i = 0; i < 8; i++) Player.Frame();
        Settle();
        Assert.Equal("AD", Stack);
    }

    [Fact]
    public void MorePopsThanMenusLeaveTheManagerFree()
    {
        Open("AB");
        // The third pop finds nothing to close. It must not leave the manager waiting, or the push
        // of MenuC below would never come.
        for (var i = 0; i < 3; i++) Menus.PopMenu("");
        for (var i = 0; i < 8; i++) Player.Frame();
        Assert.Equal(0, Menus.getStackNum());
        Push("MenuC");
        Assert.Equal("C", Stack);
    }

    /// <summary>One that can't be opened, or fails in each frame, goes by itself; any other stays.</summary>
    [Theory]
    [InlineData("Init", "A")]
    [InlineData("OnPush", "A")]
    [InlineData("paint", "A")]
    [InlineData("PushDone", "AB")]
    [InlineData("OnPopOver", "AB")]
    public void AFailingScreenCostsOnlyItself(string hook, string after)
    {
        Open("AB");
        // The fault is set on this object after it has closed; the next opening meets it, since
        // the same object is used again.
        var faulty = (ToldMenu)Menus.getMenu("MenuB")!;
        Menus.PopMenu("");
        Settle();
        faulty.throwsIn = hook;
        Menus.PushMenu("MenuB", null, At);
        // Leaves a screen that fails in each frame enough frames to be dropped.
        for (var n = 0; n < 50; n++) Player.Frame();
        Settle();
        Assert.Equal(after, Stack);
        // Does nothing where the screen has already gone. Where it stayed this closes it, which is
        // when a failing OnPopOver is met.
        Menus.PopMenu("MenuB");
        Settle();
        Push("MenuC");
        Assert.Equal("AC", Stack);
        Assert.Contains("MenuB fails in " + hook, Faults);
        Forgive();
    }

    [Fact]
    public void TheTopMenuHearsOfInputAndOnlyWhenAllStandStill()
    {
        Open("ABC");
        Player.Play("down 10,10");
        Assert.Equal("MenuC.input MenuB.paint MenuC.paint", Diary.Read());   // B covers A
        Menus.PushMenu("MenuD", null, "trans_up");
        Diary.Read();
        Player.Play("up 10,10");
        // Menus go on being drawn while MenuD moves in, but none hears of the input.
        Assert.Equal("MenuB.paint MenuC.paint MenuD.paint", Diary.Read());
        Settle();
        Diary.Read();
        // Even with all menus at rest, a blocking request keeps the input away.
        Menus.netBlock = true;
        Player.Play("down 10,10");
        Assert.DoesNotContain("input", Diary.Read());
    }

    [Fact]
    public void NotificationsGoUpTheStackAndChangesOfTheTopAreTold()
    {
        Open("AB");
        Menus.sendNotification("level_up", "3");
        // Told from the bottom of the stack to the top.
        Assert.Equal("MenuA.level_up(3) MenuB.level_up(3)", Diary.Read());
        Menus.PushMenu("MenuC", null, At);
        // The notice names the old top, the new one and the kind of change, and comes after the
        // new menu's Init.
        Assert.StartsWith("MenuC.Init MenuA.top_menu_change(MenuB,MenuC,push)", Diary.Read());
        Settle();
        Diary.Read();
        Menus.PushMenu("MenuB", null, At);   // from below to the top
        Assert.Contains("MenuA.top_menu_change(MenuC,MenuB,push)", Diary.Read());
        Settle();
        Diary.Read();
        // The stack is now A, C, B, so the pop leads back to MenuC.
        Menus.PopMenu("");
        Assert.StartsWith("MenuA.top_menu_change(MenuB,MenuC,pop)", Diary.Read());
    }

    [Fact]
    public void AHostedPopUpIsFoundUnderItsName()
    {
        Open("A");
        Push("MenuB", "trans_zoomComp");
        Assert.IsType<MenuB>(Menus.getMenu("MenuB"));
        // With the flag the host comes back, without it the menu inside, so callers can ask for
        // MenuB however it was opened.
        var host = Assert.IsType<PopMenuComponent>(Menus.getMenu("MenuB", true));
        Assert.Same(host.BgMenu, Menus.getMenu<MenuB>()!.backgroundMenu);
        Push("MenuC");
        Diary.Read();
        Push("MenuB", "trans_zoomComp");   // it lay buried: it gets another host
        Assert.Equal("ACB", Stack);
        // The old host goes with the buried place; otherwise it would stay behind without a menu.
        Assert.False(host.Alive);
        Menus.PopMenu("");
        Settle();
        Assert.Equal("AC", Stack);
        Push("MenuB", "trans_up");
        // Opened as a plain screen after having been a pop-up, it must be at full size, white and
        // at the top edge.
        Assert.Equal((1f, Color.White, 0f), (Menus.Top()!.m_scale, Menus.Top()!.GetColor(), Menus.Top()!.rect.Y));
    }

    /// <summary>Its close button goes by the name, which leads to the new one only.</summary>
    [Fact]
    public void ACoveredScreenThatComesBackAsAPopUpIsOpenOnce()
    {
        Open("ABC");
        Push("MenuB", "trans_zoomComp");
        // MenuB has given up its old place; "ABCB" would mean that it is open twice.
        Assert.Equal("ACB", Stack);
        Menus.PopMenu("MenuB");
        Settle();
        Assert.Equal("AC", Stack);
        Menus.PopMenu("MenuC");
        Settle();
        // A MenuB left under MenuC would show here as "AB".
        Assert.Equal("A", Stack);
    }

    [Fact]
    public void MenusOfTheSceneStayWhateverOpenedThem()
    {
        Push("MenuA");
        // The way of opening changes from round to round, and each pop must leave the scene's own
        // object fit for the next.
        foreach (var transition in (string[])["trans_zoomComp", At, "trans_zoomComp"])
        {
            Push("MainChrom", transition);
            Assert.Equal("MainChrom", Menus.GetCurMenuName());
            Menus.PopMenu("");
            Settle();
        }
        Push("MainChrom");
        // The other way of closing must spare it as well.
        Menus.pop2Menu("MenuA");
        Player.Frame();
        Push("MainChrom");
        Assert.Same(Menus.mainChrom, Menus.Top());
    }

    /// <summary>Under the overlay it would never end, and keep the player from his city.</summary>
    [Fact]
    public void WhatOpenedWhileTheGameLoadedLiesOverTheOverlay()
    {
        Push("MenuA");
        Menus.PushMenu("MenuB", null, At);
        Menus.PushOverlay();
        for (var i = 0; i < 8; i++) Player.Frame();
        Settle();
        // The m is the last letter of MainChrom, which has gone in below the two open menus.
        Assert.Equal(("mAB", "MenuB", false), (Stack, Menus.GetCurMenuName(), Menus.Top()!.disabled));
        // Takes MenuB along, and the main screen must then be on top and enabled.
        Menus.PopMenu("MenuA");
        Settle();
        Assert.Equal(("MainChrom", false), (Menus.GetCurMenuName(), Menus.mainChrom!.disabled));
    }

    /// <summary>The player would stand before an empty wall, without a button that leads back.</summary>
    [Fact]
    public void NoScreenOfTheSceneIsEmpty()
    {
        // Reflection tells which class declares DrawItem; WYXMenu itself would mean that the
        // screen doesn't override it.
        foreach (var name in (string[])["ChatMenu", "AvaChatMenu", "ShareMenu"])
            Assert.True(Menus.getMenu(name)?.GetType().GetMethod(nameof(WYXMenu.DrawItem))!.DeclaringType != typeof(WYXMenu), name);
    }

    /// <summary>It lives on after it has closed, and is made ready only once.</summary>
    [Fact]
    public void AScreenOfTheSceneHasItsHeaderEachTime()
    {
        Menus.InitInGameMenu();
        // The second round is the one that counts, since the screen has been closed once by then.
        for (var times = 0; times < 2; times++)
        {
            Push("ShareMenu");
            Assert.NotNull(Assert.IsType<NewShareMenu>(Menus.Top()).menuHead);
            Menus.PopMenu("");
            Settle();
        }
    }

    [Fact]
    public void NothingIsLeftOfMenusThatBeginAnew()
    {
        Push("MenuA");
        // Opened and closed once before the count, so that objects made only at the first opening
        // are not taken for leftovers.
        Push("HeroGift", "trans_zoomComp");
        Menus.PopMenu("");
        Settle();
        var objects = Count();
        for (var i = 0; i < 5; i++)
        {
            // Changes between pop-up and plain screen, and the round with i = 3 closes through
            // pop2Menu, so each way has to clean up.
            Push("HeroGift", i % 2 == 0 ? "trans_zoomComp" : "trans_immediate");
            if (i == 3) Menus.pop2Menu("MenuA");
            else Menus.PopMenu("");
            Settle();
            Player.Frame();
        }
        Assert.Equal(objects, Count());

        int Count() => Menus.Object.All<Component>(true).Count();
    }

    [Fact]
    public void WhoWaitsForAMenuGetsItAtItsNextOpening()
    {
        Push("MenuA");
        Menus.getMenuAndCall("MenuB", _ => Diary.Write("too late"));
        // One second more than 20 minutes, after which the wait for MenuB has run out.
        Stage.Clock.Real += 20 * 60 + 1;
        Menus.getMenuAndCall("MenuC", _ => Diary.Write("first"));
        Menus.getMenuAndCall("MenuC", _ => Diary.Write("second"));
        // MenuA is open already, so its callback runs within the call.
        Menus.getMenuAndCall("MenuA", m => Diary.Write("at once " + m!.menuName));
        Assert.EndsWith("at once MenuA", Diary.Read());
        Push("MenuC");
        var told = Diary.Read();
        // Only the first who waits for a menu is kept; a second one for the same name is not
        // called.
        Assert.Equal((true, false), (told.Contains("first"), told.Contains("second")));
        Push("MenuB");
        Assert.DoesNotContain("too late", Diary.Read());
    }

    [Fact]
    public void AnUnknownNameOpensNothingAndHoldsNobodyUp()
    {
        Menus.PushMenu("NobodysMenu", null, At);
        // The push ends in a logged fault, which has to be forgiven; the next push shows that the
        // manager is still free.
        Assert.Contains("no this menu config path data", Faults);
        Forgive();
        Push("LevelupMenu");
        Assert.Equal("LevelupMenu", Menus.GetCurMenuName());
    }
}
