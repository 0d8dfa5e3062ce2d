/*
 * Keeps one table that maps each moment to an ordered array of actions, and hands out the array
 * for the moment asked. GameMain walks that array and runs each action in a guard that reports an
 * exception and goes on, so a later action cannot rely on an earlier one having succeeded. The
 * table is static and outlives any single stage, yet its entries hold no manager: each looks its
 * manager up when it runs. Order within an array is the order of execution, and the same manager
 * may have turns at several moments.
 */
namespace Highmarch.Client;

/// <summary>When managers have their turn.</summary>
public enum Moment
{
    /// <summary>The game begins: these watch from the first request on.</summary>
    Start,
    /// <summary>The player's state is there: each keeps what it needs of it.</summary>
    Seed,
    /// <summary>When another city of the player shows.</summary>
    City,
    /// <summary>Jobs that are due end: once a second, and after an instant speed-up.</summary>
    Queue,
    /// <summary>Once a second, after the queues.</summary>
    Second,
}

/// <summary>All managers of the game, and in which order each moment reaches them. Tests run the same ones.</summary>
public static class Managers
{
    /// <summary>
    /// Every moment needs a row, even an empty one, because At indexes the table and throws for a
    /// missing key, outside the guard around the single actions. Entries such as "_ =
    /// Museum.Instance" drop the result; only reading the property counts. In the Seed row
    /// Resource.init comes 10th, but Technology.init only 32nd, so UpdateRates stands 33rd; moved
    /// up, it would work out rates before the technologies had read the player's state. The City
    /// row calls init of Scout, March, WildernessMgr and Watchtower again with the same root, so
    /// these must bear being called repeatedly in one run.
    /// </summary>
    private static readonly Dictionary<Moment, Action[]> Table = new()
    {
        [Moment.Start] =
        [
            () => _ = Payment.Instance,
            () => _ = FTELocalServer.Instance,
            () => _ = NewFteMgr.Instance,
            () => _ = MystryChest.Instance,
            () => _ = Building.Instance,
            () => _ = Message.Instance,
            () => _ = Flags.Instance,
            DailyLoginRewardMgr.MakeInstance,
            PaymentOfferManager.MakeInstance,
            DailyQuestManager.MakeInstance,
            ToastNetHook.MakeInstance,
            StatePopupEntranceController.MakeInstance,
            () => _ = Museum.Instance,
        ],
        [Moment.Seed] =
        [
            () => Utility.Instance.init(Seed),
            () => General.Instance.init(Seed),
            () => SpeedUp.Instance.init(Seed),
            () => LevelUp.Instance.init(Seed),
            () => Quests.Instance.init(Seed),
            () => Building.Instance.init(Seed),
            () => Research.Instance.init(Seed),
            () => HealQueue.Instance.init(Seed),
            () => SelectiveDefenseQueueMgr.Instance.init(Seed),
            () => Resource.Instance.init(Seed),
            () => Barracks.Instance.init(Seed),
            () => BuildingQueueMgr.instance.init(Seed),
            () => UpdateSeed.Instance.init(Seed),
            () => MyItems.Instance.init(Seed),
            () => Prop.Instance.init(Seed),
            () => RallyPoint.Instance.init(Seed),
            () => Walls.Instance.init(Seed),
            () => Embassy.Instance.init(Seed),
            () => Bookmark.Instance.init(Seed),
            () => Attack.Instance.init(Seed),
            () => Scout.Instance.init(Seed),
            () => WildernessMgr.Instance.init(Seed),
            () => Castle.Instance.init(Seed),
            () => Player.Instance.init(Seed),
            () => March.Instance.init(Seed),
            () => Watchtower.Instance.init(Seed),
            () => Alliance.Instance.init(Seed),
            () => Museum.Instance.init(Seed),
            () => WorkShop.Instance.init(Seed),
            () => AvatarMgr.Instance.init(Seed),
            () => FrameMgr.Instance.init(Seed),
            () => Technology.Instance.init(Seed),
            () => Resource.Instance.UpdateRates(),      // studies and technologies have a part in them
        ],
        [Moment.City] =
        [
            () => Research.Instance.resetAfterChangeCity(),
            () => Resource.Instance.InitAfterChangeCity(),
            () => Barracks.Instance.InitAfterChangeCity(),
            () => Walls.Instance.InitAfterChangeCity(),
            () => Scout.Instance.init(Seed),
            () => March.Instance.init(Seed),
            () => WildernessMgr.Instance.init(Seed),
            () => Watchtower.Instance.init(Seed),
        ],
        [Moment.Queue] =
        [
            () => BuildingQueueMgr.instance.update(),
            () => Research.Instance.updateQueue(),
            () => HealQueue.Instance.updateQueue(),
            () => March.Instance.updateQueue(),
            () => Scout.Instance.updateQueue(),
            () => Payment.Instance.updateQueue(),
            () => WildernessMgr.Instance.updateQueue(),
            () => SelectiveDefenseQueueMgr.Instance.updateQueue(),
            () => Technology.Instance.updateQueue(),
        ],
        [Moment.Second] =
        [
            () => Barracks.Instance.Update(),
            () => Walls.Instance.Update(),
            () => Watchtower.Instance.Update(),
            () => Resource.Instance.Update(),
            () => MyItems.Instance.Update(),
            () => _ = MystryChest.Instance,
            () => HeroManager.Instance.Update(),
            () => PveController.Instance.Update(),
            () => AllianceBossController.Instance.Update(),
            () => GameMain.Ava.Update(),
            () => Technology.Instance.Update(),
            () => Payment.Instance.Update(),
            () => TournamentManager.getInstance().Update(),
        ],
    };

    /// <summary>
    /// Read anew by each action as it runs, not when the table is built. Stored in a static field,
    /// it would tie the table to the main object of whichever stage came first, while a rehearsal
    /// has a stage of its own.
    /// </summary>
    private static HashObject Seed => GameMain.Instance.getSeed();

    /// <summary>The turns of that moment, in their order.</summary>
    public static IReadOnlyList<Action> At(Moment moment) => Table[moment];
}
