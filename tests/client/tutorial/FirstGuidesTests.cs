/*
 * Plays the first two guides, 10001 in the knights' hall and 10002 on the way to the gear, and
 * checks what the player may press meanwhile. OpenHall brings up the screen on which a guide
 * starts, and reading and pressing carry it from step to step. Reported is made of guide and step:
 * 1000102 is step 2 of guide 10001. Other tests skip steps from code, ask the table of local
 * answers, or let the server say which guides are done.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The guides of the knights' hall, played with the mouse.</summary>
public sealed class FirstGuidesTests : GuideTest
{
    private void OpenHall(int tab = 0)
    {
        General.Instance.LastTab = tab;
        Open(nameof(GeneralMenu), Building.Instance.buildingInfo(4, Constant.Building.GENERALS_QUARTERS));
    }

    [Fact]
    public void ThePlayerIsLedFromTheHallToTheGear()
    {
        KnightStates.Settle();
        Begin();
        OpenHall();
        Assert.True(Guides.IsForbidMenuEvent);
        Read("Guide.Hall");
        Press(Text("Common.Position"));         // dark: nothing happens
        Assert.Equal(0, ((GeneralMenu)MenuMgr.Instance.getMenu(nameof(GeneralMenu))!).titleTab!.selectedIndex);
        Press(Text("Common.Generals"));
        Read("Guide.Gear");
        // Several buttons can bear this text, so the highest on the screen is clicked by its
        // place.
        var gear = Stage.Gui!.Drawn.Where(it => it.Text == Text("Gear.EquipBtn")).MinBy(it => it.Area.Y).Area.Center;
        Play($"click {gear.X:0},{gear.Y:0}");
        Assert.Equal("GearMenu", Top);
        Assert.True(Guides.IsFteCompleted(10001) && Guides.IsFteCompleted(10002));
        Assert.Equal("progress 1000101, progress 1000102, finish, progress 1000201, progress 1000202, finish", Reported);
    }

    /// <summary>Whatever comes between, the step begins afresh, and the other screens are the player's.</summary>
    [Fact]
    public void AGuideRestsWhileItsScreenIsCoveredOrClosed()
    {
        KnightStates.Settle();
        Begin();
        OpenHall();
        Read("Guide.Hall");
        // First the hall is closed and opened again, then it is covered by another menu and
        // uncovered. Both times the guide must pause and come back to its first step.
        for (var time = 0; time < 2; time++)
        {
            if (time == 0) MenuMgr.Instance.PopMenu("");
            else MenuMgr.Instance.PushMenu("RenameKnightMenu", 4, "trans_zoomComp");
            Frames();
            Assert.False(Guides.IsDoingFte);
            if (time == 0) OpenHall();
            else MenuMgr.Instance.PopMenu("");
            Frames();
            Assert.Equal((true, Text("Guide.HallTab")), (Guides.IsForbidMenuEvent, Speaker!.guiderContent.wholeText));
        }
        Press(Text("Common.Generals"));
        Assert.True(Guides.IsFteCompleted(10001));
        // The first step was begun three times but is reported once.
        Assert.Equal("progress 1000101, progress 1000102, finish", Reported);
    }

    /// <summary>A press counts from where it began, also when the pointer has left the mask or was let go.</summary>
    [Fact]
    public void APressOnTheMaskIsKeptFromMenus()
    {
        KnightStates.Settle();
        Begin();
        OpenHall();
        Assert.Equal((false, true), (Guides.IsClickMenuForbidRect, IsHeard(500)));
        (Stage.Input.Pointer, Stage.Input.DownBits) = (new(320, 300), 1);
        Assert.True(Guides.IsClickMenuForbidRect);
        (Stage.Input.Pointer, Stage.Input.DownBits) = (new(-20, 300), 0);
        // The press began on the mask, so 500 is withheld from the menus although the button is
        // up, while 100 is still heard. Only Clear, below, makes the guide forget the press.
        Assert.Equal((true, false, true), (Guides.IsClickMenuForbidRect, IsHeard(500), IsHeard(100)));
        NewFteDisplayMgr.Instance.Clear();
        Assert.Equal((false, true), (Guides.IsClickMenuForbidRect, IsHeard(500)));

        // Sends a press at the given height through the drawing code. Between BeginDraw and
        // EndDraw a withheld pointer lies outside the screen of 640 x 960, so finding it inside
        // means that menus would hear the press.
        bool IsHeard(float height)
        {
            var heard = false;
            Stage.Gui!.Pass(new(GuiEventKind.Down, new(320, height)), () =>
            {
                Guides.BeginDraw();
                heard = new RectF(0, 0, 640, 960).Contains(Gui.Current.Pointer);
                Guides.EndDraw();
            });
            return heard;
        }
    }

    /// <summary>Steps that are passed over count as done, and the last one ends the guide.</summary>
    /// <summary>The dark ground of the words would stand there alone.</summary>
    [Fact]
    public void AHandWithoutWordsShowsNothingElse()
    {
        var hand = Stage.Objects.Make("menu/NewFte/NewFteDragIndicator")!.Get<NewFteDragIndicator>()!;
        bool Shows(string text)
        {
            hand.SetIndicateText(text);
            return hand.textLabel.isVisible();
        }
        // The third call shows that the label comes back once there are words again.
        Assert.Equal((true, false, true), (Shows("Hold"), Shows(""), Shows("Hold")));
    }

    [Fact]
    public void AGuideCanBeEndedFromOutside()
    {
        KnightStates.Settle();
        Begin();
        OpenHall();
        Assert.True(Guides.IsInDoingList(10001));
        // The number is the step to go on to: step 1 counts as done and is reported, and step 2 is
        // now the current one.
        Guides.GetCurrentFte!.ForceCompleteStep(2);
        Assert.Equal((2, "progress 1000101"), (Guides.GetCurrentFte!.CurrStepData!.id, Reported));
        Guides.GetCurrentFte.ForceComplete();
        Assert.Equal((false, true, false, "progress 1000101, progress 1000102, finish"),
            (Guides.IsInDoingList(10001), Guides.IsFteCompleted(10001), Guides.IsForbidMenuEvent, Reported));
    }

    [Fact]
    public void TheTableOfAnswersKnowsGuideAndEndpoint()
    {
        var table = NewFteLocalServer.Instance;
        Assert.Null(table.GetLocalPhpResult(10001, "gearSave.php"));
        // Answers are found by guide and exact endpoint name, capitals included. Of two entries
        // for the same pair the first is kept, so 10002 gives 2 and not 3; INT32 turns a missing
        // answer into 0.
        table.LoadFromJson(_Global.GetObjectValues(JSONParse.ParseStatic("""
            {"b": {"Id": 10002, "PhpName": "gearSave.php", "Results": {"n": 2}}, "a": {"Id": 10001, "PhpName": "gearSave.php", "Results": {"n": 1}}, "again": {"Id": 10002, "PhpName": "gearSave.php", "Results": {"n": 3}}, "bare": {"Id": 10003}}
            """)));
        Assert.Equal([1, 2, 0, 0], new[] { (10001, "gearSave.php"), (10002, "gearSave.php"), (10002, "GearSave.php"), (10003, "") }
            .Select(asked => _Global.INT32(table.GetLocalPhpResult(asked.Item1, asked.Item2)?["n"])));
    }

    [Theory]
    [InlineData("""{"ok":true,"steps":{"g10001":1,"g10002":1}}""")]
    [InlineData("""{"ok":false}""")]
    public void WhoKnowsThemAllIsLeftAlone(string list)
    {
        KnightStates.Settle();
        // This answer must be in place before InitDatas asks for the list, and Frames lets it
        // arrive before the plain answer takes over. Whether the list names both guides as done or
        // is refused, no guide may start.
        Server.Answer = _ => list;
        Guides.InitDatas();
        Frames();
        Server.Answer = _ => """{"ok":true}""";
        OpenHall();
        Assert.False(Guides.IsDoingFte);
    }
}
