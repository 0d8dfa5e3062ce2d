/*
 * Plays the guides of the forge and of the knights' gear with simulated drags, and compares what
 * the player has before and after. Settle and Begin prepare the gear and the guides; the ids
 * handed to Begin are guides that count as done, so the next one is tested. A test then opens a
 * menu, drags from one named member to another and reads the words that follow. Lent things must
 * be gone whenever the forge is left or the lesson ends.
 */
using System.Numerics;

namespace Highmarch.Client.Tests;

/// <summary>The guides of gear and forge: the player drags things that are lent to him, and keeps what is his.</summary>
public sealed class ForgeGuidesTests : GuideTest
{
    private static ArmMenu Forge => (ArmMenu)MenuMgr.Instance.getMenu(nameof(ArmMenu))!;
    /// <summary>
    /// Sorted, so that a mere change of order is no difference. Items at 0 are left out, which
    /// makes an item that was lent and taken back equal to one that was never there.
    /// </summary>
    private static string Own => string.Join(' ', GearManager.Instance.GearWeaponry.GetArms().Select(arm => arm.PlayerID).Order())
        + string.Join(' ', (GameMain.Instance.getSeed()["items"] ?? []).Where(item => _Global.INT32(item.Value) > 0).Select(item => item.Key + item.Value.Value).Order())
        + GearData.Instance.CurrentArm?.PlayerID;

    private void OpenForge(int page)
    {
        Arm[] rings = [.. GearManager.Instance.GearWeaponry.GetSortArmsByType(6)];
        Open(nameof(ArmMenu), new ArmMenu.Argument(rings, 2));
        if (page > 0) Forge.tabControl.toolBar.selectedIndex = page;
        Frames();
    }

    /// <summary>Holds the thing, carries it to the place and lets go.</summary>
    private void Drag(string thing, string place)
    {
        // Both places are looked up before the press, because the path is written out as a whole
        // before it is played.
        Vector2 from = Seen(thing), to = Seen(place);
        // The press rests 40 frames before it moves and goes by the halfway point; the 250 frames
        // after letting go leave time for what the drop sets off.
        Play($"down {from.X:0},{from.Y:0} frames 40 drag {(from.X + to.X) / 2:0},{(from.Y + to.Y) / 2:0} frames 5 drag {to.X:0},{to.Y:0} frames 5 up {to.X:0},{to.Y:0} frames 250");
    }

    private static Vector2 Seen(string path) => new GuideTarget(NewFteMgr.GetMenuMemberObject(path)!).Place.Center;

    [Fact]
    public void AQuestionThatAGuideRefusesLeavesNothingForTheNext()
    {
        GearStates.Settle(42);
        Begin([.. Enumerable.Range(10001, 3)]);
        OpenForge(0);
        Assert.True(Guides.IsDoingFte);
        var open = MenuMgr.Instance.getStackNum();
        // While a guide runs the question is not put on the stack, yet a dialog comes back and its
        // backFunc can be set.
        var refused = MenuMgr.Instance.Ask(new("Go?", () => Assert.Fail("refused")) { IsChoice = false, CanClose = false, StaysOpen = true });
        refused.backFunc = () => Assert.Fail("refused");
        Frames();
        // The next dialog must carry none of that: OnBackButton would run the failing backFunc if
        // it were left over, and both buttons are visible although the refused question allowed
        // neither choice nor closing.
        var next = MenuMgr.Instance.getConfirmDialog();
        Assert.Equal((open, false, true, true), (MenuMgr.Instance.getStackNum(), next.OnBackButton(), next.btnCancel!.visible, next.btnClose!.visible));
    }

    [Theory]
    [InlineData(0, "Guide.Feed", "ArmMenu.swallow.weaponsView.arrayItem0", "ArmMenu.swallow.armPanel.centerFore", "Guide.Fed")]
    [InlineData(1, "Guide.Hammer", "ArmMenu.strengthen.strengthenItemsView.arrayItem0", "ArmMenu.strengthen.centerArm", "Guide.Hammered")]
    [InlineData(2, "Guide.Stone", "ArmMenu.stones.stonesView.arrayItem0", "ArmMenu.stones.mount.panels.arrayItem0", "Guide.Stones")]
    public void WhatIsLentIsTriedAndGivenBack(int page, string why, string thing, string place, string done)
    {
        GearStates.Settle(42);
        SampleCity.Read<GDS_GearLevelUp>();
        GameMain.Instance.getSeed().Make("serverSetting", "gearMaxLevel").Value = 50;
        // Page 0 begins after guide 10003, page 1 after 10004 and page 2 after 10005, so each page
        // meets its own lesson.
        Begin([.. Enumerable.Range(10001, 3 + page)]);
        Arm[] rings = [.. GearManager.Instance.GearWeaponry.GetSortArmsByType(6)];
        GearData.Instance.Arms = rings;
        GearData.Instance.CurrentArmIndex = 2;
        // Taken only once CurrentArmIndex is set, since the current arm is part of Own, and before
        // the forge can lend anything.
        var own = Own;
        OpenForge(page);
        Read(why);
        Frames();
        MenuMgr.Instance.PopMenu("");       // in the middle of it
        Frames();
        // Leaving in the middle must take back what was lent; the lesson starts again when the
        // forge is reopened.
        Assert.Equal(own, Own);
        OpenForge(page);
        Assert.True(Guides.IsForbidMenuEvent);
        Drag(thing, place);
        Read(done);
        Play("frames 60");
        Assert.False(Forge.swallow.tip.isVisible(), "the click that ended the guide opened a piece of gear");
        Assert.Equal(own, Own);
        // The thing was only tried, so none of these requests may reach the server.
        Assert.DoesNotContain(Requests, request => request is "knightGearUnlockSkill.php" or "gearStrengthen.php" or "knightGearMount.php");
        Assert.False(Guides.IsForbidMenuEvent);
    }

    [Fact]
    public void WhoLeavesTheForgeInALessonFindsNothingLentAtTheSmith()
    {
        GearStates.Settle(42);
        Begin([.. Enumerable.Range(10001, 3)]);
        Open(nameof(BlackSmithMenu), new BuildingPage(Building.Instance.buildingInfo(5, Constant.Building.BLACKSMITH), 1));
        var page = MenuMgr.Instance.getMenu<BlackSmithMenu>()!.equipTab;
        // The smith's page stays beneath the forge, so its list and counter would show lent pieces
        // that were not taken back.
        var own = (page.equipScrollList.GetDataLength(), page.storageCnt.txt);
        OpenForge(0);
        Assert.True(Guides.IsDoingFte);
        MenuMgr.Instance.PopMenu("");
        Frames();
        Assert.Equal(own, (page.equipScrollList.GetDataLength(), page.storageCnt.txt));
    }

    /// <summary>Only a tab is marked then: the forge is the player's.</summary>
    [Fact]
    public void AfterTheLessonOnFeedingHeFeedsHisOwnPieces()
    {
        GearStates.Settle(42);
        Begin([.. Enumerable.Range(10001, 3)]);
        OpenForge(0);
        // Goes straight on to step 7, where the first piece in the list must be his own, which a
        // PlayerID above 0 shows.
        Guides.GetCurrentFte!.ForceCompleteStep(7);
        Frames();
        var own = Forge.swallow.weaponsView.GetItem(0) as GearScrollViewItem;
        Assert.True(own!.TheArm is { PlayerID: > 0 } && Guides.MayDrag(own));
    }

    /// <summary>Else nothing but "back" would answer, whenever he comes here.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(3, false)]      // he is on the march
    [InlineData(6, false)]      // nothing of the store is for his level
    public void AKnightIsDressedOnlyWithWhatHelpsHim(int knight, bool isTaught)
    {
        GearStates.Settle(42);
        var (gear, pupil) = (GearManager.Instance, GearManager.Instance.GetKnight(knight)!);
        // Takes away the unworn pieces that this knight could wear. ToList is needed because
        // RemoveArm changes the store while it is being gone through.
        if (knight == 6)
            foreach (var arm in gear.GearWeaponry.GetNotArmedArmsByType(0).Where(arm => gear.CanPutArm(arm, pupil)).ToList()) gear.GearWeaponry.RemoveArm(arm);
        var strength = gear.GetShowKnightAttack(pupil);
        Begin(10001, 10002);
        Open("GearMenu", new object[] { knight, "back" });
        Assert.Equal(isTaught, Guides.IsDoingFte);
        if (!isTaught) return;
        Read("Guide.Dress");
        Drag("GearMenu.equipment.weaponsView.arrayItem0", "GearMenu.equipment.panel.nakedKnight");
        Read("Guide.Dressed");
        Assert.True(gear.GetShowKnightAttack(pupil) > strength);
    }

    /// <summary>His own piece goes onto the knight, and the server hears of it. Others can't be picked up meanwhile.</summary>
    [Fact]
    public void AKnightIsDressed()
    {
        GearStates.Settle(42);
        Begin(10001, 10002);
        Open("GearMenu", new object[] { 2, "back" });
        Read("Guide.Dress");
        Drag("GearMenu.equipment.weaponsView.arrayItem1", "GearMenu.equipment.panel.nakedKnight");
        // The second piece is not the one the guide asks for, so dragging it saves nothing; the
        // same drag with the first piece does.
        Assert.DoesNotContain("knightGearSave.php", Requests);
        Drag("GearMenu.equipment.weaponsView.arrayItem0", "GearMenu.equipment.panel.nakedKnight");
        Assert.Contains("knightGearSave.php", Requests);
        Read("Guide.Dressed");
        Assert.True(Guides.IsFteCompleted(10003));
    }
}
