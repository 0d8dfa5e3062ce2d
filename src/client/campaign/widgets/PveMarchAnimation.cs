/*
 * Hangs a countdown on a march's target as a child with a fixed name, by which Put replaces it and
 * Retime finds it again. Each frame compares the end time with GameMain.unixtime; when nothing is
 * left, the flags come back and the countdown destroys itself.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Counts down over the target of the campaign's march. Meanwhile the target's flags are hidden.</summary>
public sealed class PveMarchAnimation : Component
{
    private const string Name = "210";
    private static readonly string[] flags = ["Flag", "FlagDown1", "FlagDown2", "FlagDown3"];

    private Caption? textMesh;
    /// <summary>
    /// An end time of 3 is long past, so without SetEndTime the first frame ends the countdown.
    /// OnFrame passes only positive seconds, so -1 lets the first text through.
    /// </summary>
    private long endTime = 3, shown = -1;

    /// <summary>Puts one over a target; none where there is no such target.</summary>
    internal static void Put(SlotBuildController scene, SceneObject? target, Vector3 at, long leftTime)
    {
        if (target == null) return;
        target.Child(Name)?.Destroy();
        if (scene.CreateAnimation("MarchAnimation", "Campaign/Animation", target, at, Quaternion.Identity) is not { } made) return;
        made.Name = Name;
        made.Get<PveMarchAnimation>()?.SetEndTime(GameMain.unixtime + leftTime);
    }

    internal static void Retime(SceneObject? target, long leftTime) => target?.Child(Name)?.Get<PveMarchAnimation>()?.SetEndTime(GameMain.unixtime + leftTime);

    public void SetEndTime(long time) => endTime = time;

    public void SetFlagActive(bool active)
    {
        foreach (var flag in flags) Object.Parent?.Child(flag)?.Active = active;
    }

    /// <summary>PERF: a text a second, not a frame.</summary>
    public void SetLeftTime(long seconds)
    {
        if (seconds == shown) return;
        shown = seconds;
        textMesh?.Text = _Global.timeFormatStrPlus(seconds);
    }

    protected override void OnStart()
    {
        textMesh = Object.Child("marchTime")?.Get<Caption>();
        SetFlagActive(false);
    }

    protected override void OnFrame()
    {
        if (endTime - GameMain.unixtime is > 0 and var left)
        {
            SetLeftTime(left);
            return;
        }
        // The flags are reached through the parent, so they are shown before this object goes.
        SetFlagActive(true);
        Object.Destroy();
    }
}
