/*
 * Plays the client against a realm in the same test and checks that the two hold the same gear,
 * items and gems. A test starts a game, waits for the city, and then acts through buttons, pointer
 * scripts or direct client calls, giving the game time to play between steps so that answers can
 * arrive. The realm's own record is read inside a turn by Realm.Do. Client pieces are objects that
 * a full renewal replaces, so a reference kept across one is stale and has to be looked up again
 * by PlayerID. The long test hangs on this: its helpers share the local variable ring.
 */
using System.Numerics;
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A ring goes through all pages of the forge with the mouse; client and realm agree on it, on all items and gems, now and after a restart.</summary>
public sealed class ForgeRoadTests : IDisposable
{
    /// <summary>
    /// These items are both handed out before the long test and compared after its steps, so an
    /// item the forge spends must stand here for a wrong count to be noticed.
    /// </summary>
    private static readonly int[] spent = [5001, 5002, 5003, 5101, 5102, 5103, 5104, 5105, 5106, 5107, 42000, 42100, 42200, 42300, 42400];

    /// <summary>
    /// xUnit makes a new instance for each test case, so no test sees another's realm. The game is
    /// a using local and is gone before Dispose ends the realm.
    /// </summary>
    private readonly TestRealm test = new(options => options with { Demo = true });

    public void Dispose() => test.Dispose();

    /// <summary>The blacksmith's rows are older than the pieces then.</summary>
    [Fact]
    public void APieceIsLockedAndForgedAfterTheWholeStateHasComeAnew()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        game.Play(3);
        var store = GearManager.Instance.GearWeaponry;
        // This reference is kept on purpose: it is what the rows hold, and what the renewed store
        // no longer gives out.
        var old = store.GetSortArmsByType(1)[1];
        // The menu must be open before the renewal, or its rows would be built from the new pieces
        // and the test would prove nothing.
        MenuMgr.Instance.PushMenu(nameof(BlackSmithMenu), new BuildingPage(Building.Instance.buildingInfo(5, Constant.Building.BLACKSMITH), 1));
        game.Play(2);
        var list = MenuMgr.Instance.getMenu<BlackSmithMenu>()!.equipTab.equipScrollList;
        GameMain.isUpdateSeed = true;
        GameMain.Instance.updateSeed();
        // The id stays while the object changes, so a different object under the same id shows
        // that the renewal has come.
        game.Until("the pieces anew", () => store.GetArm(old.PlayerID) is { } arm && arm != old);
        game.Play(1);
        // First throws if no row holds the old object any more, which also guards the premise of
        // the test.
        var row = list.GetItemLists().OfType<KnightInfoEquipItem>().First(it => it.Data == old);
        row.lockBtn.Click();
        game.Play(2);
        // The click went through a row with the old object, yet the lock must reach both the
        // store's present piece and the realm's record, where it is "il".
        Assert.Equal((true, 1), (store.GetArm(old.PlayerID)!.Locked, test.Realm.Do(turn => GearStore.Of(turn, turn.Player(1)!).Need(old.PlayerID).Int("il"))));
        // The renewal carries a tier and no lock, so a Renew that reset absent fields would unlock
        // the piece.
        store.GetArm(old.PlayerID)!.Renew(Tree.Of(("tier", 2)));           // as when the forge has raised it
        Assert.True(store.GetArm(old.PlayerID)!.Locked);
        row.reinforceBtn.Click();
        // Same compares references: the forge must open on the store's piece, not on the
        // equal-looking one in the row.
        Assert.Same(store.GetArm(old.PlayerID), GearData.Instance.CurrentArm);
    }

    /// <summary>The list was written before the order, and comes after its answer.</summary>
    [Fact]
    public void AnOlderListOfPiecesUndoesNoLock()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        game.Play(3);
        var store = GearManager.Instance.GearWeaponry;
        var piece = store.GetSortArmsByType(1)[0].PlayerID;
        using var isLocked = new ManualResetEventSlim();
        using var isWritten = new ManualResetEventSlim();
        // The realm's answer is already made up when this runs, so holding it here keeps a list
        // that knows nothing of the lock. The wait ends after a minute at the latest, so a failed
        // test does not hang.
        game.Line.Change("knightGears.php", list =>
        {
            isWritten.Set();
            isLocked.Wait(TimeSpan.FromMinutes(1));
            return list;
        });
        GearNet.Instance.Renew();
        // Without this wait the lock could be ordered first, and the list would then already
        // contain it.
        game.Until("the list to be written", () => isWritten.IsSet);
        var isAnswered = false;
        // The chained assignment locks the client's piece and raises the flag in one go when the
        // answer comes.
        VeskNet.ReqGearLockEquip(new System.Collections.Hashtable { ["uniqId"] = piece, ["lock"] = 1 }, _ => isAnswered = store.GetArm(piece)!.Locked = true);
        game.Until("the answer", () => isAnswered);
        isLocked.Set();
        // Time for the held list to arrive and be applied; asserting sooner would pass without
        // testing it.
        game.Play(3);
        Assert.True(store.GetArm(piece)!.Locked);
    }

    [Fact]
    public void ARingGoesThroughAllPages()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        var mine = 0;
        test.Realm.Do(turn =>
        {
            // Thirty of each is given in the realm directly; the restart below lets the client
            // load it.
            foreach (var item in spent) turn.Player(1)!.GiveItem(item, 30);
            var piece = GearStore.Of(turn, turn.Player(1)!).Give(6_000_004);
            piece.Set(1, "ls");
            // The ring starts at skill stage 1 with the table's experience for that stage, so the
            // meal has something to add to.
            piece.Set(turn.Realm.Tables.Get<GDS_Gear>().GetExperence(6_000_004, 1), "ce");
            mine = piece.Int("uid");
            var star = turn.Realm.Tables.Get<GDS_GearAdvance>().GetItemById(6_000_004, 1)!;
            // The star step needs NUM pieces of the kind named first in NEEDGEAR, so they are put
            // in the store beforehand.
            for (var i = 0; i < star.NUM; i++) GearStore.Of(turn, turn.Player(1)!).Give(int.Parse(star.NEEDGEAR.Split(';')[0]));
        });
        game.Restart();
        game.Play(3);
        while (MenuMgr.Instance.Top() is { menuName: not "MainChrom" } top) Close(top);
        var store = GearManager.Instance.GearWeaponry;
        GearNet.Instance.knightGearList();
        game.Until("the pieces", () => store.GetSortArmsByType(6).Count > 1);
        var rings = store.GetSortArmsByType(6);
        var ring = store.GetArm(mine)!;
        MenuMgr.Instance.PushMenu(nameof(ArmMenu), new ArmMenu.Argument(rings, rings.IndexOf(ring)));
        game.Play(2);
        var forge = MenuMgr.Instance.getMenu<ArmMenu>()!;

        // Food.
        var learned = ring.Experence;
        // The id is noted before the clicks, because the piece is gone once it is eaten.
        var food = ((GearScrollViewItem)forge.swallow.weaponsView.GetItem(0)!).TheArm!.PlayerID;
        Twice(((GearScrollViewItem)forge.swallow.weaponsView.GetItem(0)!).GetAbsoluteRect().Center);
        game.Until("the meal", () => store.GetArm(food) == null && ring.Experence > learned);
        Same();

        // Two blows, the second while the hammer still swings.
        Press(Datas.getArString("Common.EquipmentLvUpTab"));
        var hammers = Hammers();
        Twice(new(198, 870));
        Twice(new(198, 870));
        game.Play(8);
        // Two double clicks were made, yet one hammer may be spent: clicks during the swing must
        // not order another blow.
        Assert.Equal(hammers - 1, Hammers());
        Same();

        // And one whose answer is there, while the hammer still swings, before the whole state is read anew.
        new Pointer(game.Stage, 1 / 30f).Play("click 198,870 frames 3 click 198,870");
        // The realm's count is watched, not the client's: it tells that the blow is done there
        // while the client still shows the hammer.
        game.Until("the blow", () => test.Player.Items(5002) == hammers - 2, 1);
        GameMain.isUpdateSeed = true;
        GameMain.Instance.updateSeed();
        game.Play(8);
        // Same and Told read this variable, so it must point to the renewed piece before they run
        // again.
        ring = store.GetArm(mine)!;         // read anew
        Assert.Same(ring, GearData.Instance.CurrentArm);
        Same();

        // A stone goes in, and out again.
        Press(Datas.getArString("Common.EquipmentInfoTab"));
        // Contains stops at the first place for which Try is true, so dragging ends once a stone
        // sits in the first skill.
        Assert.Contains(Enumerable.Range(0, 10), Try);
        Same();
        Drag(new(150, 410), new(500, 900));
        Assert.Equal(0, ring.Skills[0].Stone);
        Same();

        // A tier, and other skills: one of each, though the hand clicks again when they are there.
        Press(Datas.getArString(ArmMenu.gm_GachaString));
        var tier = ring.TierLevel;
        PressAgain(Datas.getArString("Common.LevelUp_title"), () => ring.TierLevel > tier);
        // Exactly one more, though the button was pressed twice.
        Assert.Equal(tier + 1, ring.TierLevel);
        Same();
        Press(Datas.getArString("Common.EquipmentReset_Sub2"));
        var drawn = GearManager.Instance.PlayerGachaResetCount;
        PressAgain(Datas.getArString("GearReset.Reset"), () => GearManager.Instance.PlayerGachaResetCount > drawn);
        Assert.Equal(drawn + 1, GearManager.Instance.PlayerGachaResetCount);
        Same();

        // A star takes pieces like it.
        Press(Datas.getArString("Geartips.title"));
        Press(Datas.getArString("Geartips.button1"));
        var choice = forge.stars.gearArmUpgradeStarSelectMenu;
        // The choice is sent to the menu's handler instead of clicked; the first row whose
        // KnightID is below 1 is taken.
        choice.handleItemAction(GearArmUpgradeStarSelectItem.Clicked,
            Enumerable.Range(0, 9).Select(choice.scrollList.GetItem).OfType<GearArmUpgradeStarSelectItem>().First(row => row.TheArm!.KnightID < 1));
        Press(Datas.getArString("Geartips.button1"));
        Press(Datas.getArString("Geartips.button1"));
        game.Until("the star", () => ring.Star == 1);
        Same();

        // The text is taken before the restart, as it must be compared with a piece loaded afresh.
        var now = Told(ring);
        game.Restart();
        GearNet.Instance.knightGearList();
        game.Until("the pieces", () => GearManager.Instance.GearWeaponry.GetArm(ring.PlayerID) != null);
        Assert.Equal(now, Told(GearManager.Instance.GearWeaponry.GetArm(ring.PlayerID)!));
        Assert.Empty(game.Faults);

        long Hammers() => MyItems.Instance.countForItem(5002);

        // Places lie in rows of five: place 7 is at x = 76 + 2 * 120 = 316 and y = 778 + 110 =
        // 888. The stone is dropped on the first skill.
        bool Try(int place)
        {
            Drag(new(76 + place % 5 * 120, 778 + place / 5 * 110), new(150, 410));
            return ring.Skills[0].Stone > 0;
        }

        void Close(WYXMenu menu)
        {
            MenuMgr.Instance.PopMenu(menu.menuName);
            game.Play(1);
        }

        void Press(string text)
        {
            new Pointer(game.Stage, 1 / 30f).ClickOn(text);
            game.Play(1.5);
        }

        // The second press comes shortly after the first has taken effect; the time after it lets
        // a wrongful second order show in the caller's count.
        void PressAgain(string text, Func<bool> isDone)
        {
            new Pointer(game.Stage, 1 / 30f).ClickOn(text);
            game.Until(text, isDone);
            game.Play(0.4);
            Press(text);
            game.Play(1.5);
        }

        void Twice(Vector2 at)
        {
            var place = FormattableString.Invariant($"{at.X:0},{at.Y:0}");
            new Pointer(game.Stage, 1 / 30f).Play($"click {place} frames 3 click {place} frames 30");
            game.Play(1);
        }

        void Drag(Vector2 from, Vector2 to)
        {
            var (a, b) = (FormattableString.Invariant($"{from.X:0},{from.Y:0}"), FormattableString.Invariant($"{to.X:0},{to.Y:0}"));
            new Pointer(game.Stage, 1 / 30f).Play($"down {a} frames 25 drag {b} frames 3 drag {b} frames 3 up {b} frames 30");
            game.Play(2);
        }

        // The short wait lets the client catch up before the realm is read. Items are compared as
        // pairs with their id, so a failure names the item.
        void Same()
        {
            game.Play(0.5);
            test.Realm.Do(turn =>
            {
                var piece = GearStore.Of(turn, turn.Player(1)!).Need(ring.PlayerID);
                Assert.Equal(string.Join(' ', piece.Int("ls"), piece.Int("ce"), piece.Int("te"), piece.Int("cl"), piece.Int("tier"), piece.Int("star"),
                    string.Join(' ', piece.Children("s").Select(skill => $"{skill.Value.Int("i")}:{skill.Value.Int("s")}"))), Told(ring));
                foreach (var item in spent) Assert.Equal((item, turn.Player(1)!.Items(item)), (item, MyItems.Instance.countForItem(item)));
                Assert.Equal(turn.Player(1)!.Gems(), Payment.Instance.DisplayGems);
            });
        }

        // The order of fields must match the realm's line in Same. Skills are sorted by key for
        // the same reason; skill 7 without a stone reads "7:0".
        static string Told(Arm arm) => string.Join(' ', arm.StarLevel, arm.Experence, arm.ToExperence, arm.SkillLevel, arm.TierLevel,
            arm.Star, string.Join(' ', arm.Skills.OrderBy(skill => skill.Key).Select(skill => $"{skill.Value.ID}:{skill.Value.Stone}")));
    }
}
