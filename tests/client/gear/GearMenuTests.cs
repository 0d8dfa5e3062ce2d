/*
 * Plays the gear screens with scripted pointer input and checks the outcome in the knights' arms,
 * the drawn texts and the requests sent. Most tests settle a known state and open the menu through
 * OpenGear, find a cell on the page, turn its place into script text with At, and hand it to Drag
 * or Play. The frames in each script matter, because holding, flying and turning take time. Places
 * are fixed coordinates where the layout is known, and are read from the widgets otherwise.
 */
using System.Numerics;

namespace Highmarch.Client.Tests;

/// <summary>Knights are dressed with the mouse.</summary>
public sealed class GearMenuTests : PlayedScreensTest
{
    private const int First = 1, Marching = 3;

    /// <summary>
    /// Looked up anew at each use, so it follows the menu that is open now; it can't be used before
    /// the menu has been opened.
    /// </summary>
    private static GearEquipment Page => ((GearMenu)MenuMgr.Instance.getMenu(nameof(GearMenu))!).equipment;
    /// <summary>
    /// The ids come in the order of the knight's places, and empty places are left out: five ids
    /// can stand for six places.
    /// </summary>
    private static string Worn(int id) => string.Join(' ', GearManager.Instance.GetKnight(id)!.Arms.OfType<Arm>().Select(arm => arm.PlayerID));

    private void OpenGear(int knight)
    {
        // The state must be settled before the menu opens, since the page is built from it.
        GearStates.Settle(42);
        Open(nameof(GearMenu), new object[] { knight, "back" });
    }

    /// <summary>
    /// Counts cells of the store from 0. The cell found can show another piece later, so tests keep
    /// the PlayerID and not the cell.
    /// </summary>
    private GearScrollViewItem Stored(int at) => (GearScrollViewItem)Page.weaponsView.GetItem(at)!;
    /// <summary>
    /// Gives whole numbers with a comma between, the form in which Play takes a place, such as
    /// "320,400" or "-60,400".
    /// </summary>
    private static string At(Vector2 place) => $"{place.X:0},{place.Y:0}";
    private static string At(GearScrollViewItem cell) => At(cell.GetAbsoluteRect().Center);

    /// <summary>
    /// Searches what is really drawn and takes the last match. Each drawn cell of the knight must
    /// hold an arm, since the category is read without a check for null.
    /// </summary>
    private GearScrollViewItem OnKnight(int category) =>
        Stage.Gui!.Drawn.Select(it => it.Widget).OfType<Highmarch.Engine.Component>().Select(it => it.Object.Parent?.Get<GearScrollViewItem>()).OfType<GearScrollViewItem>()
            .Last(cell => cell.tagItem.type == GearScrollViewItem.ItemType.Knight && cell.TheArm!.Category == category);

    /// <summary>
    /// The pointer rests 40 frames on the piece before it moves, and comes to its goal twice with
    /// frames between, so the page sees it there before the release. The last 120 frames let the
    /// piece reach its place.
    /// </summary>
    private void Drag(string from, string to) => Play($"down {from} frames 40 drag {to} frames 3 drag {to} frames 3 up {to} frames 120");

    [Fact]
    public void APieceIsDraggedOntoTheKnightAndTheOldOneLeaves()
    {
        OpenGear(First);
        Assert.Equal("5012 5013 5014 5016 5017", Worn(First));
        // A piece of category 1 replaces the sword 5012, and the bound on ReqLevel picks one that
        // this knight may wear.
        var sword = Enumerable.Range(0, 10).Select(Stored).First(cell => cell.TheArm is { Category: 1, ReqLevel: < 160 });
        var id = sword.TheArm!.PlayerID;
        Drag(At(sword), "320,400");
        Assert.Equal($"{id} 5013 5014 5016 5017", Worn(First));
        Frames(60);
        // The request names all six places, not only the changed one; the empty fourth is sent as
        // 0. It is looked for 60 frames after the knight himself has changed.
        Assert.Equal($"knight=1 p1={id} p2=5013 p3=5014 p4=0 p5=5016 p6=5017", Server.Own("knightGearSave.php"));
        // The replaced piece must be free again, or it would count as worn by nobody.
        Assert.False(GearManager.Instance.GearWeaponry.GetArm(5012)!.IsArmed);
    }

    /// <summary>In a wide window the pointer can leave the page.</summary>
    [Theory]
    [InlineData("320,700")]
    [InlineData("700,400")]
    [InlineData("-60,400")]
    public void AWornPieceIsTakenOffWhereverItIsLetGo(string place)
    {
        OpenGear(First);
        var sword = OnKnight(1);
        Drag(At(sword), place);
        // Only 5012 goes, and nothing takes its place. It makes no difference whether the piece
        // falls on the store or beside the page.
        Assert.Equal("5013 5014 5016 5017", Worn(First));
    }

    [Theory]
    [InlineData("700,400")]
    [InlineData("-60,400")]
    [InlineData("320,-30")]
    public void AStoredPieceThatIsLetGoBesideThePageStaysInTheStore(string place)
    {
        OpenGear(First);
        var worn = Worn(First);
        var sword = Enumerable.Range(0, 10).Select(Stored).First(cell => cell.TheArm is { Category: 1, ReqLevel: < 160 });
        Drag(At(sword), place);
        // The counterpart to taking off: a stored piece needs the knight below it, so outside the
        // page nothing changes and no save is sent.
        Assert.Equal(worn, Worn(First));
        Assert.DoesNotContain("knightGearSave.php", Requests);
    }

    /// <summary>The piece still flies to its place when the page goes.</summary>
    [Fact]
    public void WhoClosesThePageAtOnceFindsThePiecePutOn()
    {
        OpenGear(First);
        var sword = Enumerable.Range(0, 10).Select(Stored).First(cell => cell.TheArm is { Category: 1, ReqLevel: < 160 });
        var id = sword.TheArm!.PlayerID;
        Page.OnDoubleClick(sword);
        Frames(2);
        // Shows that the piece is still on its way after two frames; otherwise closing the page
        // would no longer test the unfinished flight.
        Assert.DoesNotContain($"{id}", Worn(First));
        MenuMgr.Instance.PopMenu("", "trans_immediate");
        Frames(60);
        Assert.Equal($"{id} 5013 5014 5016 5017", Worn(First));
    }

    /// <summary>Then the store has new objects for the same pieces.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatIsUnderThePointerWhileTheStateComesAnewIsWornOrNot(bool putsOn)
    {
        OpenGear(First);
        var cell = putsOn ? Enumerable.Range(0, 10).Select(Stored).First(cell => cell.TheArm is { Category: 1, ReqLevel: < 160 }) : OnKnight(1);
        // Both values are read before Restore, because the cell's arm is replaced by it. Only the
        // id still finds the same piece afterwards.
        var (id, to) = (cell.TheArm!.PlayerID, putsOn ? "320,400" : At(Stored(0)));
        Play($"down {At(cell)} frames 40 drag {to} frames 3");
        // Comes while the pointer is still down. The drag must go on with the new objects, whether
        // it leads from the store to the knight or back.
        GearManager.Instance.GearWeaponry.Restore();
        Play($"drag {to} frames 3 up {to} frames 120");
        Assert.Equal(putsOn, Worn(First).Contains($"{id}", StringComparison.Ordinal));
        Assert.Equal(putsOn, GearManager.Instance.GearWeaponry.GetArm(id)!.IsArmed);
    }

    [Fact]
    public void AKnightWhoIsAwayKeepsHisGear()
    {
        OpenGear(Marching);
        var worn = Worn(Marching);
        Drag(At(Stored(0)), "320,400");
        // The drop is refused with a message, and neither the knight nor the server hears of it.
        Assert.Contains(Text("Gear.KnightsOutside"), Shown);
        Assert.Equal(worn, Worn(Marching));
        Assert.DoesNotContain("knightGearSave.php", Requests);
    }

    [Fact]
    public void ACategoryIsChosenInTheFan()
    {
        const int Shields = 4;
        OpenGear(First);
        var fan = Page.arcSelectControl;
        // The rects of the label and the destinations are relative to the fan, so the fan's own
        // position is added to get a place on the page.
        var (button, shields) = (fan.rect.Position + fan.MainLabel.rect.Center, fan.rect.Position + fan.Destinations[Shields].Center);
        Play($"down {At(button)} frames 60 drag {At(shields)} frames 3 up {At(shields)} frames 120");
        // The index of the destination is also the category: the fourth leads to cells whose arms
        // have Category 4.
        Assert.All(Enumerable.Range(0, 3).Select(Stored), cell => Assert.Equal(Shields, cell.TheArm!.Category));
    }

    [Theory]
    [InlineData(1, "Berwin")]
    [InlineData(2, "Cedric")]
    public void TheNextKnightComesWithEachClickOnTheArrow(int clicks, string name)
    {
        OpenGear(First);
        Assert.Contains("Aldous", Shown);
        for (; clicks > 0; clicks--)
        {
            Click(Page.forwardButton.rect.Center);
            // A second click follows after only 11 frames, and must still count as a turn of its
            // own. After the last click 27 frames pass in all before the names are read.
            Frames(11);
        }
        Frames(16);
        Assert.Contains(name, Shown);
        // The first knight must be gone as well, so a page caught halfway between two knights
        // fails here.
        Assert.DoesNotContain("Aldous", Shown);
    }

    /// <summary>The click that opens the forge tells nothing of the piece that lies there then, nor does the one that leaves it.</summary>
    [Fact]
    public void TheForgeHearsOnlyOfItsOwnClicks()
    {
        OpenGear(First);
        Press(Text("Common.KnightEquipInfoTab"));
        Play("down 320,900 drag 320,850 drag 320,820 drag 320,800 frames 20 up 320,800 frames 60");
        // The slide has moved the list, so the button is sought among what is drawn now. Those
        // lower than 900 are left out, and the last of the others is clicked.
        Click(Stage.Gui!.Drawn.Last(it => it.Text == Text("Forge.Open") && it.Area.Y < 900).Area.Center);      // a piece will lie there
        Frames(120);
        Assert.Equal(nameof(ArmMenu), Top);
        Assert.DoesNotContain(Shown, text => text.StartsWith(Text("Gear.EquipmentRequireLevel")));
        Play("click 570,890 frames 120");
        // This click does bring up the text, so its absence before was not for want of a piece to
        // tell of.
        Assert.Contains(Shown, text => text.StartsWith(Text("Gear.EquipmentRequireLevel")));
    }

    [Fact]
    public void EachPieceOfAKnightTellsAllAboutIt()
    {
        OpenGear(First);
        Press(Text("Common.KnightEquipInfoTab"));
        var needed = Text("Gear.EquipmentRequireLevel");
        Assert.DoesNotContain(Shown, text => text.StartsWith(needed));
        Play("down 80,438 frames 2 up 80,438 frames 60");
        Assert.Contains(Shown, text => text.StartsWith(needed));
        // A click elsewhere closes the tip first; only then can the next click at 600,230 turn to
        // Berwin.
        Play("down 320,900 frames 2 up 320,900 frames 60");
        Assert.DoesNotContain(Shown, text => text.StartsWith(needed));
        Play("down 600,230 frames 2 up 600,230 frames 60");
        Assert.Contains("Berwin", Shown);
        Press(Text("Common.PlusExp_button"));
        Assert.Equal(nameof(GenExpBoostMenu), Top);
    }

    [Fact]
    public void AKnightWhoHasLearnedShowsIt()
    {
        const int Novice = 6;
        GearStates.Settle(42);
        // The item must be in the seed before MyItems reads it, and both before the menu opens,
        // which is why OpenGear is not used here.
        GameMain.Instance.getSeed()["items"] = JSONParse.ParseStatic("""{"i361": 1}""");
        MyItems.Instance.init(GameMain.Instance.getSeed());
        Open(nameof(GearMenu), new object[] { Novice, "back" });
        Press(Text("Common.KnightEquipInfoTab"));
        // Shown is compared by whole texts. No text is "37" yet, so its appearance later shows
        // that the level from the answer was taken over.
        Assert.DoesNotContain("37", Shown);
        Server.Answer = _ => """{"ok":true,"experience":13700,"newlevel":37}""";
        Press(Text("Common.PlusExp_button"));
        Press(Text("Common.Use_button"));
        Assert.Equal(nameof(GearMenu), Top);
        Assert.Contains("37", Shown);
    }

    /// <summary>The blacksmith tells of a piece what its knight has of it: stars make troops stronger, but no more, no faster, and they carry the same.</summary>
    [Fact]
    public void StarsPromiseOnlyWhatMarchesGet()
    {
        GearStates.Settle(42);
        var (gear, knight) = (GearManager.Instance, GearManager.Instance.GetKnight(First)!);
        var piece = knight.GetArm(1)!;
        // With the other five places empty, the troops of the knight come from this one piece and
        // can be compared with what is told of it.
        for (var category = 2; category <= 6; category++) knight.RemoveArm(category);
        (piece.Star, piece.StarLevel) = (6, 0);             // without skills
        Assert.Equal(gear.GetKnightTroop(knight), gear.GetArmTroop(piece.GDSID, piece.StarLevel, piece.Star));
        Assert.All([GearBonus.TroopLimit, GearBonus.Speed, GearBonus.Load], what => Assert.Equal(0, gear.GetStarSkillPercentage(piece, piece.Star, (int)what)));
        // Here the stars must give something, so the zeros above are not just the answer for a
        // piece without stars.
        Assert.All([GearBonus.Attack, GearBonus.Life], what => Assert.True(gear.GetStarSkillPercentage(piece, piece.Star, (int)what) > 0));
    }

    /// <summary>
    /// The required level follows the label in the same text, hence the comparison by its
    /// beginning.
    /// </summary>
    private bool TellsOfAPiece => Shown.Any(text => text.StartsWith(Text("Gear.EquipmentRequireLevel")));

    [Theory]
    [InlineData("460,471")]     // where the arrow to the next knight lies below
    [InlineData("320,400")]
    [InlineData("-60,400")]
    public void AClickAnywhereClosesWhatAPieceTells(string place)
    {
        OpenGear(First);
        Play($"down {At(Stored(0))} frames 2 up {At(Stored(0))} frames 60");
        Assert.True(TellsOfAPiece);
        Play($"down {place} frames 2 up {place} frames 60");
        Assert.False(TellsOfAPiece);
        // The first place lies over the arrow, so the same knight still being shown proves that
        // the click went no further than the tip.
        Assert.Contains("Aldous", Shown);
    }

    [Fact]
    public void PiecesCanBeDraggedAfterASlideThatEndsOnTheFan()
    {
        OpenGear(First);
        var fan = At(Page.arcSelectControl.rect.Position + Page.arcSelectControl.MainLabel.rect.Center);
        Play($"down 320,900 drag 320,860 frames 2 drag 320,800 frames 2 drag {fan} frames 2 up {fan} frames 300");
        // The slide may have moved the store, so a piece is chosen by where its cell lies now,
        // between 740 and 900, and not by its index.
        var piece = Page.weaponsView
            .GetItemLists()
            .OfType<GearScrollViewItem>()
            .First(cell => cell.TheArm is { PlayerID: > 0, ReqLevel: < 160 } && cell.GetAbsoluteRect().Center.Y is > 740 and < 900);
        var id = piece.TheArm!.PlayerID;
        Drag(At(piece), "320,400");
        Assert.Contains($"{id}", Worn(First));
    }

    /// <summary>Beside the page, or below another one that has come meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASwipeTurnsToTheNextKnightWhereverItEnds(bool isCovered)
    {
        OpenGear(First);
        // Taken before the swipe, because NextKnight moves on with the current knight.
        var next = GearData.Instance.NextKnight;
        // The pointer is not released here, so that another menu can come up in the middle of the
        // swipe.
        Play("down 500,400 drag 460,400 drag 300,400 drag 60,400 drag -60,400");
        if (isCovered) MenuMgr.Instance.PushMenu("NormalTipsMenu", "The war begins.", "trans_up");
        Play("up -60,400 frames 60");
        if (isCovered) MenuMgr.Instance.PopMenu("NormalTipsMenu");
        Frames(120);
        Assert.Same(next, GearData.Instance.CurrentKnight);
        var sword = Enumerable.Range(0, 10).Select(Stored).First(cell => cell.TheArm is { Category: 1, ReqLevel: < 160 });
        var id = sword.TheArm!.PlayerID;
        // Dressing the new knight shows that the page still takes input after the unusual end of
        // the swipe.
        Drag(At(sword), "320,400");
        Assert.Contains($"{id}", Worn(next!.KnightID));
    }

    [Fact]
    public void APieceIsLetGoWhenTheGearIsReadAnew()
    {
        OpenGear(First);
        var worn = Worn(First);
        Play($"down {At(Stored(0))} frames 40 drag 320,400");
        // Called with the piece in hand. Unlike Restore, which lets a drag go on, this must end
        // it, so the release over the knight puts nothing on.
        GearNet.Instance.OnAfterKnightError!();
        Play("up 320,400 frames 120");
        Assert.Equal(worn, Worn(First));
    }

    [Fact]
    public void TheClickThatClosesWhatAPieceTellsPressesNothingBelow()
    {
        GearStates.Settle(42);
        Open("BlackSmithMenu", new BuildingPage(Building.Instance.buildingInfo(5, Constant.Building.BLACKSMITH), 1));
        // The button is located before the tip opens, so that the later click surely falls on a
        // place that would otherwise lead to another menu.
        var below = Stage.Gui!.Drawn.First(it => it.Text == Text("Forge.Open") && it.Area.Y is > 300 and < 700).Area.Center;
        Play("down 75,310 frames 2 up 75,310 frames 60");
        Assert.True(TellsOfAPiece);
        Play($"down {At(below)} frames 2 up {At(below)} frames 60");
        Assert.Equal(("BlackSmithMenu", false), (Top, TellsOfAPiece));
    }

    [Fact]
    public void ATabBelowATipTurnsOnlyWhenThatIsClosed()
    {
        const string Icon = "75,310", Shields = "167,211";
        GearStates.Settle(42);
        Open("BlackSmithMenu", new BuildingPage(Building.Instance.buildingInfo(5, Constant.Building.BLACKSMITH), 1));
        // A copy of all texts before the tip; equal texts after the click on the tab mean that the
        // list has not turned.
        string[] listed = [.. Shown];
        Play($"down {Icon} frames 2 up {Icon} frames 40 down {Shields} frames 2 up {Shields} frames 30");
        Assert.False(TellsOfAPiece);
        Assert.Equal(listed, Shown);
        // Opening the tip again shows that the page was not left deaf by the click before.
        Play($"down {Icon} frames 2 up {Icon} frames 30");
        Assert.True(TellsOfAPiece);
    }
}
