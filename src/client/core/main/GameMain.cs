using System.Diagnostics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The main object: it starts the game, holds the player's state, the clocks and the scene in front, and drives all that ticks.
/// Other code reaches it through <see cref="Instance"/>.
/// </summary>
public sealed partial class GameMain : Component
{
    public const int CITY_SCENCE_LEVEL = 2, FIELD_SCENCE_LEVEL = 3, WORLD_SCENCE_LEVEL = 4, CAMPAIGNMAP_SCENE_LEVEL = 5, CHAPTERMAP_SCENE_LEVEL = 6,
        HERO_EXPLORE_LEVEL = 7, ALLIANCE_BOSS_LEVEL = 8, AVA_MINIMAP_LEVEL = 9, MISTEXPEDITION_LEVEL = 10, HERO_DESTINY_FLAME = 11;

    /// <summary>The format in which a logged line and its stack are reported.</summary>
    public const string LogFormatToSend = "{0}\n{1}";

    private readonly HashObject seed = new();
    private readonly List<Action> restartFuncs = [];

    /// <summary>The running game's. Where none runs, as in tests of single features, it is one that only holds data.</summary>
    public static GameMain Instance => Stage.Current.One<GameMain>();

    /// <summary>What the server told of the player. Its root stays the same for the whole run; it is empty until the first answer.</summary>
    public HashObject getSeed() => seed;

    /// <summary>The alliance war.</summary>
    public static AvaManager Ava => Stage.Current.One<AvaManager>();

    /// <summary>The boosts that the player's things at home give.</summary>
    public static PlayerBuff PlayerBuffs => Stage.Current.One<PlayerBuff>();

    public AllianceEmblemMgr allianceEmblemMgr => Stage.Current.One<AllianceEmblemMgr>();

    protected override bool IsVital => true;

    protected override void OnCreate()
    {
        Stage.Current.Set(this);
        _Global.InitLog();
        _GlobalLog.Log("[GameMain Awake]");
        RunRestartFuncs();
        GiveTurns(Moment.Start);
    }

    /// <summary>Runs an action when the game restarts, the last one first.</summary>
    public void resgisterRestartFunc(Action action) => restartFuncs.Add(action);

    private void RunRestartFuncs()
    {
        for (var i = restartFuncs.Count - 1; i >= 0; i--) Guarded(restartFuncs[i]);
        restartFuncs.Clear();
    }

    /// <summary>Each manager has its turn; one that fails must not cost the others theirs.</summary>
    private static void GiveTurns(Moment moment)
    {
        foreach (var turn in Managers.At(moment)) Guarded(turn);
    }

    /// <summary>The same in as many frames as it takes, so that the loading screen moves on.</summary>
    private static IEnumerator<Wait?> GiveTurnsInFrames(Moment moment) => InFrames(Managers.At(moment), static turn => Guarded(turn));

    /// <summary>Takes steps, in each frame as many as have a share of it.</summary>
    private static IEnumerator<Wait?> InFrames(IReadOnlyList<Action> steps, Action<Action> take)
    {
        const double Share = 8;     // milliseconds of a frame
        var begun = Stopwatch.GetTimestamp();
        foreach (var step in steps)
        {
            if (Stopwatch.GetElapsedTime(begun).TotalMilliseconds > Share)
            {
                yield return null;
                begun = Stopwatch.GetTimestamp();
            }
            take(step);
        }
    }

    private static void Take(Action step)
    {
        using var told = FrameLog.Begin("a step:", step);
        step();
    }

    /// <summary>A step that must not cost those behind it. Without a vital one there is no game: the player has to begin anew.</summary>
    private static void Guarded(Action step, bool vital = false)
    {
        try
        {
            Take(step);
        }
        catch (Exception e)
        {
            Stage.Current.Report(e, vital);
        }
    }
}
