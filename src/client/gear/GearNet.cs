using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Tells the server who wears what, and which stones sit where. Changes wait here for a moment, so that one request carries what the
/// player does in one go. He goes on meanwhile; when the server refuses, the gear is as the server has it.
/// </summary>
public sealed partial class GearNet
{
    private const double Pause = 0.5;

    private readonly List<Knight> knights = [];
    private readonly List<Arm> mounts = [];
    private double time;
    /// <summary>What the server has is on its way: until then nobody tells it anything.</summary>
    private bool isRestoring;

    /// <summary>A piece was fed: its id, its experience before and after.</summary>
    public Action<int, int, int>? OnUnLockOK;
    public ErrorFunc? OnUnLockNotOK;
    /// <summary>The player has read that a knight's gear could not be saved.</summary>
    public Action? OnAfterKnightError;

    public static GearNet Instance => Stage.Current.One<GearNet>();

    private static Weaponry Store => GearManager.Instance.GearWeaponry;

    /// <summary>Stones have changed their places, and the server has yet to hear of it.</summary>
    public bool IsMounting => mounts.Count > 0;

    public void EnKnightQueue(Knight knight)
    {
        if (!knights.Contains(knight)) knights.Add(knight);
    }

    public void EnMountQueue(Arm arm)
    {
        if (!mounts.Contains(arm) && arm.belongFteId <= 0) mounts.Add(arm);      // the server knows nothing of lent pieces
    }

    /// <summary>Forgets all that waits to be sent: another ruler may play from now on.</summary>
    public void Clear()
    {
        knights.Clear();
        mounts.Clear();
        isRestoring = false;
    }

    /// <summary>In each frame: one knight and one piece at most every half second.</summary>
    public void Update()
    {
        if ((time += Stage.Current.Clock.Delta) < Pause || isRestoring) return;
        time = 0;
        SendFirst();
    }

    /// <summary>Sends at once all that waits: a screen of gear closes, or the game.</summary>
    public void Flush()
    {
        while (!isRestoring && knights.Count + mounts.Count > 0) SendFirst();
    }

    private void SendFirst()
    {
        if (Take(knights) is { } knight) KnightGearSave(knight);
        if (Take(mounts) is { } arm) knightGearMount(arm);
    }

    private static T? Take<T>(List<T> waiting) where T : class
    {
        if (waiting.Count == 0) return null;
        var first = waiting[0];
        waiting.RemoveAt(0);
        return first;
    }

    /// <summary>Saves all the gear that the knight wears at this moment.</summary>
    public void KnightGearSave(Knight? knight) => VeskNet.KnightGearSave(knight, _ => Store.SynSeed(), _ => gearKnightUnSave());

    /// <summary>The stones of all its places, not only of the one that has changed.</summary>
    public void knightGearMount(Arm? arm)
    {
        if (arm != null) knightGearMount(arm.PlayerID, [.. Enumerable.Range(0, arm.Skills.Count).Select(at => arm.Skills.TryGetValue(at, out var skill) ? skill.Stone : 0)]);
    }

    public void knightGearMount(int uniqId, int[] ids) => VeskNet.knightGearMount(uniqId, ids, _ => Store.SynSeed(), MountError);
}
