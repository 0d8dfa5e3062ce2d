/*
 * Turns the march lists of the player's cities into MapMoveAnim objects that the map can draw. The
 * public Advance runs once a frame: it goes through every city's list, lets the private Advance
 * renew one army per march, and then drops the armies that no list named. An army's object stays
 * the same from frame to frame, because its last look tells when a camp has just been pitched. On
 * the way, monsters are told who fights them, and the end of a battle is sounded once.
 */
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Client;

/// <summary>The player's own armies on the world map, as the lists of his cities tell them.</summary>
public sealed class MapMoveAnimMgr
{
    private readonly Dictionary<int, MapMoveAnim> armies = [];
    private readonly HashSet<int> seen = [], cheered = [];
    private readonly List<int> gone = [];
    private bool camped;

    public IEnumerable<MapMoveAnim> All => armies.Values;

    public void Advance(double now)
    {
        var game = GameMain.Instance;
        // A value of 0 ends the frame here, and the armies stay as they were last; without the
        // entry they move.
        if (game.getSeed()["closeMoveAnim"] is { } closed && _Global.INT32(closed) == 0) return;
        seen.Clear();
        foreach (var (_, city) in game.getSeed()["cities"] ?? [])
            foreach (var march in RallyPoint.Instance.getMoveMentList(_Global.INT32(city["a0"]))) Advance(march, city, now);
        foreach (var (id, _) in armies)
            if (!seen.Contains(id)) gone.Add(id);
        foreach (var id in gone) armies.Remove(id);
        // An id that left the lists is forgotten here too, so a later march with the same id can
        // sound again.
        cheered.IntersectWith(seen);
        gone.Clear();
        // Asked once after all armies, however many camps were pitched in this frame; CampStands
        // itself holds back further calls within a second.
        if (camped) MapMoveAnim.CampStands();
        camped = false;
    }

    private void Advance(MarchVO march, HashObject city, double now)
    {
        // Stands before the id is marked as seen, so an army whose goal turns negative is removed
        // at the end of the same frame.
        if (march.toXCoord < 0 || march.toYCoord < 0) return;
        seen.Add(march.marchId);
        if (!armies.TryGetValue(march.marchId, out var army)) armies[march.marchId] = army = new() { Id = march.marchId, Colour = Constant.MarchLineType.GREEN };
        var (home, goal) = ((_Global.INT32(city["a2"]), _Global.INT32(city["a3"])), (march.toXCoord, march.toYCoord));
        var returns = march.marchStatus is MarchStatus.RETURNING or MarchStatus.SITUATION_CHANGED;
        (army.From, army.To) = returns ? (goal, home) : (home, goal);
        // A rally's way is told by the push socket: it may begin in another ruler's city.
        if (march is { isSocketMarchData: true, marchType: MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK, marchStatus: MarchStatus.RETURNING or MarchStatus.OUTBOUND })
            (army.From, army.To) = ((march.fromXCoord, march.fromYCoord), goal);
        // Here the marked tile is where the army is heading now: on the way home usually its city,
        // while legs in MapMarches keep the tile they set out for.
        army.Target = army.To;
        (army.Start, army.End) = (march.startTime, march.endTime);
        var look = LookOf(march.marchStatus, march.marchType);
        // Nobody camps on a tile that shows something else already.
        if (look == MarchLook.Camping && (IsOwnCity(goal) || CollectionResourcesMgr.instance().Find(goal.toXCoord, goal.toYCoord) != null)) look = MarchLook.None;
        // Compares with the look of the frame before, so it must come before army.Look is
        // overwritten. An army first met while camping has the look None and asks for no new map.
        if (look == MarchLook.Camping && army.Look is MarchLook.Walking or MarchLook.Fighting && march.marchStatus == MarchStatus.DEFENDING) camped = true;
        (army.Look, army.GoesHome, army.IsGreat) = (look, returns, TileTypes.Is2x2(march.toTileType) || march.toTileType == Constant.TileType.WORLDMAP_2X2_KEY_TILE);
        army.Kind = MapMarches.KindOf(march.marchType, march.fromMarchSkinID);
        // The march counts 2 as won and 1 as lost, the army the other way round; before the return
        // nothing is known.
        army.Outcome = returns ? march.isWinner switch { 2 => 1, 1 => 2, _ => 0 } : 0;
        // A monster shows by itself that it is fought.
        army.HasFigure = army.Look != MarchLook.None && !(army.Look == MarchLook.Fighting && march.worldBossId != 0);
        army.HasLine = army.Look is MarchLook.Walking or MarchLook.Carts or MarchLook.Fighting;
        // The largest number pushes Progress to 1, whatever the stamps say. With start 1000, end
        // 1100 and now 1050 a walking army is at 0.5, one that counts as there is at its goal.
        army.Advance(IsThere(march) ? double.MaxValue : now);
        // The flag on the march lets the time be set only in the first frame of the fight.
        if (look == MarchLook.Fighting && march is { isFighting: false, marchType: MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK })
            (march.isFighting, march.fightingTime) = (true, (int)GameMain.unixtime);
        if (look == MarchLook.Fighting || returns && look == MarchLook.Walking) TellBoss(march, returns ? army.From : army.To, home, returns);
        if (!returns) cheered.Remove(march.marchId);        // the next army in this slot may have left unseen
        // Add is true only the first time, so the sound plays once although this runs in every
        // frame of the way home.
        if (returns && army.Outcome != 0 && cheered.Add(march.marchId))
            SoundMgr.Instance.PlayEffect(army.Outcome == 1 ? "wyx tournament 3.2 victory" : "wyx tournament 3.3 failure", "Audio/Pvp/");
    }

    /// <summary>A monster on that tile turns to who fights it, and rests when he leaves.</summary>
    private static void TellBoss(MarchVO march, (int X, int Y) lair, (int X, int Y) home, bool leaves)
    {
        var bosses = WorldBossController.instance;
        if (!bosses.isWorldBoss(lair.X, lair.Y)) return;
        // The side is judged from the city whose list holds the march, not from where a rally
        // began.
        var (action, parameter) = leaves ? (Constant.WorldBOssAnimationAction.idle, Random.Shared.Next(101))
            : (Constant.WorldBOssAnimationAction.attack, bosses.IsFrontAttack(lair.X, lair.Y, home.X, home.Y)
                ? Constant.WorldBossAnimationPar.frontalAttack
                : Constant.WorldBossAnimationPar.backAttack);
        bosses.SetBossState(lair.X, lair.Y, Constant.WorldBossAnimationState.normal, action, parameter, march.fromMarchSkinID);
    }

    private static bool IsOwnCity((int X, int Y) place)
    {
        foreach (var (_, city) in GameMain.Instance.getSeed()["cities"] ?? [])
            if ((_Global.INT32(city["a2"]), _Global.INT32(city["a3"])) == place) return true;
        return false;
    }

    /// <summary>
    /// These stand at their goal without regard to time. A survey counts as there as soon as it
    /// sets out, so its searching figure is on the tile at once.
    /// </summary>
    private static bool IsThere(MarchVO march) => march.marchStatus is MarchStatus.DEFENDING or MarchStatus.WAITING_FOR_REPORT or MarchStatus.RALLYING
        || march is { marchStatus: MarchStatus.OUTBOUND, marchType: MarchType.SURVEY };

    /// <summary>
    /// None hides both figure and line, also for a status not listed here. A survey searches on its
    /// way out, but coming home it falls through to Walking; a scout that waits for its report is
    /// shown fighting, a transport camping.
    /// </summary>
    internal static MarchLook LookOf(int status, int type) => status switch
    {
        MarchStatus.OUTBOUND or MarchStatus.RALLYING or MarchStatus.RETURNING or MarchStatus.SITUATION_CHANGED => type switch
        {
            MarchType.TRANSPORT or MarchType.COLLECT or MarchType.COLLECT_RESOURCE => MarchLook.Carts,
            MarchType.SURVEY when status is MarchStatus.OUTBOUND or MarchStatus.RALLYING => MarchLook.Searching,
            _ => MarchLook.Walking,
        },
        // Who gathers is shown by the sign of the goods.
        MarchStatus.DEFENDING => type is MarchType.COLLECT or MarchType.COLLECT_RESOURCE ? MarchLook.None : MarchLook.Camping,
        MarchStatus.WAITING_FOR_REPORT => type switch
        {
            MarchType.SCOUT or MarchType.ATTACK or MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK => MarchLook.Fighting,
            MarchType.COLLECT or MarchType.COLLECT_RESOURCE => MarchLook.Carts,
            _ => MarchLook.Camping,
        },
        _ => MarchLook.None,
    };
}
