/*
 * Keeps one moving figure for each of the player's marches, matched by march id. Each frame,
 * Advance updates or creates the figures of marches still listed, then drops those whose march is
 * gone. Change runs only when a march's status differs from the figure's, so looks, sounds and
 * repaints happen once for each new state.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The player's own armies on the war's map, from the records of his marches.</summary>
public sealed class AvaMapAnimMgr
{
    private readonly Dictionary<int, MapMoveAnim> m_marchAnims = [];
    private readonly HashSet<int> seen = [];
    private readonly List<int> m_deleteList = [];

    public IEnumerable<MapMoveAnim> All => m_marchAnims.Values;

    /// <summary>Moves all marches on; called in each frame.</summary>
    public void Advance(double now)
    {
        seen.Clear();
        var marches = GameMain.Ava.March.MarchList;
        for (var i = 0; i < marches.Count; i++)
            if (AvaMarch.IsMine(marches[i])) Advance(marches[i], now);
        // Ids are collected first and removed afterwards, so the dictionary isn't changed while it
        // is being walked.
        foreach (var (id, _) in m_marchAnims)
            if (!seen.Contains(id)) m_deleteList.Add(id);
        foreach (var id in m_deleteList) m_marchAnims.Remove(id);
        m_deleteList.Clear();
    }

    private void Advance(AvaBaseMarch march, double now)
    {
        var data = march.MarchData;
        // A march without an id is passed over before it is marked as seen, so it gets no figure.
        if (data.marchId == 0) return;
        seen.Add(data.marchId);
        if (!m_marchAnims.TryGetValue(data.marchId, out var army))
            m_marchAnims[data.marchId] = army = new() { Id = data.marchId, Colour = MarchLineType.GREEN };
        var returns = march.Status is AvaMarchStatus.RETURNING or AvaMarchStatus.SITUATION_CHANGED;
        var (home, goal) = ((data.fromXCoord, data.fromYCoord), (data.toXCoord, data.toYCoord));
        (army.From, army.To) = returns ? (goal, home) : (home, goal);
        army.End = returns ? data.returnEta : data.destinationEta;
        // The start is reckoned back from the arrival: with an end of 1000 and a way of 60 seconds
        // it is 940. At least one second is taken, so the span is never zero.
        army.Start = army.End - Math.Max(1, data.oneWaySecond);
        (army.GoesHome, army.IsGreat) = (returns, TileTypes.Is2x2(data.toTileType));
        // The skin is asked first, so a scout with skin 1 is still "siege".
        army.Kind = data.fromPlayerSkinId == 1 ? "siege" : data.marchType is AvaMarchType.SCOUT or AvaMarchType.REINFORCE ? "horse" : "foot";
        if (army.Status != march.Status) Change(army, march.Status, data.isWin);
        // A defending army gets a time later than any arrival instead of the real one. This comes
        // last because the way, the times and the status must be set before.
        army.Advance(march.Status == AvaMarchStatus.DEFENDING ? double.MaxValue : now);
    }

    /// <summary>Takes over a march's new state: it looks different from now on, and one that comes home tells how it went.</summary>
    private static void Change(MapMoveAnim army, int status, int isWin)
    {
        // Read before the status is overwritten. Status 0 marks a figure that has had no state
        // yet; it takes its look below but causes no sound or repaint, so a march first met on its
        // way home is not announced.
        var first = army.Status == 0;
        army.Status = status;
        army.Look = status switch
        {
            AvaMarchStatus.OUTBOUND or AvaMarchStatus.RETURNING or AvaMarchStatus.SITUATION_CHANGED => MarchLook.Walking,
            AvaMarchStatus.DEFENDING => MarchLook.Camping,
            AvaMarchStatus.WAITING_FOR_REPORT => MarchLook.Fighting,
            _ => MarchLook.None,
        };
        // Only a march going home has an outcome: 1 for won, 2 for lost, which isWin gives as 0 or
        // 2. Other values leave 0, and no sound is played.
        army.Outcome = status is AvaMarchStatus.RETURNING or AvaMarchStatus.SITUATION_CHANGED ? isWin switch { 1 => 1, 0 or 2 => 2, _ => 0 } : 0;
        army.HasFigure = army.Look != MarchLook.None;
        army.HasLine = army.Look is MarchLook.Walking or MarchLook.Fighting;
        if (first) return;
        if (army.Outcome != 0) SoundMgr.Instance.PlayEffect(army.Outcome == 1 ? "wyx tournament 3.2 victory" : "wyx tournament 3.3 failure", "Audio/Pvp/");
        // The tile has another holder now.
        if (status is AvaMarchStatus.DEFENDING or AvaMarchStatus.RETURNING) GameMain.Instance.forceRepaintWorldMap2();
    }
}
