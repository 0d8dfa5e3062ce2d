/*
 * Brings the armies on the roads to the renderers of the map. BuildMarches sets up the marches of
 * others, the line renderer and, outside the war map, the player's own armies; until it has run,
 * AdvanceMarches returns at once. In each frame AdvanceMarches first moves all sets of armies on,
 * then empties the lists of lines and figures and fills them again through Show. Those lists hold
 * one frame only; what lasts is kept in the MapMoveAnim objects.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Armies on the roads: those of others as the server tells them, and the player's own.
public sealed partial class MapController
{
    private MapMarches marches = new(false);
    private MapMoveAnimMgr? ownMarches;
    private MarchLines? lines;

    private void BuildMarches()
    {
        marches = new(isAVAMinimapMapController()) { IsGreat = (x, y) => Known(x, y) is { } tile && TileTypes.Is2x2(tile.Type) };
        lines = SceneSprites.New("marches", Object).Add<MarchLines>();
        (lines.Frame, lines.Order, lines.KindOf) = (Frame, -5, (x, y) => tiles.getTileInfoData(x, y) is { } tile ? _Global.INT32(tile["tileType"]) : -1);
        if (isAVAMinimapMapController())
        {
            BuildWar();
            return;
        }
        ownMarches = new();
        if (GameMain.Instance.getSeed()["worldBossMarchConfig"] is { } limits)
            (marches.MostLines, marches.MostFigures) = (_Global.INT32(limits["marchNum"]), _Global.INT32(limits["horseNum"]));
        // Marches told of before the map was built are replayed here; later ones come through
        // AddRallyAndBossMarchsInfo.
        foreach (var march in RallyBossMarchController.instance.getMarchDic().Values) marches.Add(march);
    }

    /// <summary>The armies of others that the map knows of.</summary>
    public IEnumerable<MapMoveAnim> Armies => marches.All;

    public void AddRallyAndBossMarchsInfo(PBMsgMarchInfo march) => marches.Add(march);

    /// <summary>Whether another ruler's gatherers are on their way to the tile.</summary>
    public bool IsHaveOtherMarches(int x, int y) => marches.IsGathererComing(x, y);

    // PERF: made once, for they are handed on in every frame.
    private Func<MapMoveAnim, bool>? isLineSeen, isFigureSeen;

    private void AdvanceMarches()
    {
        if (lines == null || tileMgr == null || curCamera is not { Alive: true }) return;
        isLineSeen ??= march => curCamera.Seen.Clip(Frame.MarchPoint(march.From.X, march.From.Y), Frame.MarchPoint(march.To.X, march.To.Y), 0, out _, out _);
        // Reads X and Y, which MapMarches.Advance renews for a leg just before it asks.
        isFigureSeen ??= march => curCamera.Seen is var seen
            && seen.ToCanvas(Frame.MarchPoint(march.X, march.Y)) is var at
            && seen.Shown.Contains(new System.Numerics.Vector2(at.X, at.Y));
        // Despite its name this is a point in time: it is held against the start and end stamps of
        // the marches. The stage clock only paces how fast lines and figures appear.
        var now = GameMain.DeltaTime;
        marches.Advance(now, Stage.Current.Clock.Now, isLineSeen, isFigureSeen);
        ownMarches?.Advance(now);
        warMarches?.Advance(now);
        lines.IsWhole = marches.IsWhole;
        lines.Marches.Clear();
        tileMgr.Figures.Clear();
        Show(marches.All);
        if (ownMarches != null) Show(ownMarches.All);
        if (warMarches != null) Show(warMarches.All);
        if (isAVAMinimapMapController()) return;
        foreach (var (_, boss) in WorldBossController.instance.GetBossObjDic())
            if (boss is { Alive: true } && boss.Get<KillSelf>() is { } figure) tileMgr.Figures.Add(figure);
        TournamentMarchManager.Instance.Advance(now, Frame);
        foreach (var march in TournamentMarchManager.Instance.All) tileMgr.Figures.Add(march);
    }

    /// <summary>
    /// Relies on the check for null at the top of AdvanceMarches. An army that the tournament shows
    /// keeps its line here but gets no second figure.
    /// </summary>
    private void Show(IEnumerable<MapMoveAnim> armies)
    {
        foreach (var march in armies)
        {
            if (march.HasLine) lines!.Marches.Add(march);
            if (march.HasFigure && !TournamentMarchManager.Instance.Shows(march.Id)) tileMgr!.Figures.Add(march);
        }
    }
}
