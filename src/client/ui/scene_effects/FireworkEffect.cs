/*
 * Launches copies of randomly chosen rocket templates at intervals taken in turn from gapArr.
 * Templates are loaded once on creation; setEffectState, called directly or by message, switches
 * launching on or off. While on, each fixed step compares the clock with generateTime, and a
 * launch is preceded by setting the next wait.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Sends up one rocket after the other while it is on.</summary>
public sealed class FireworkEffect : Component
{
    private const int typeNumOfFirework = 4, multipleValue = 1;
    private const float Radius = 2;

    /// <summary>Whole seconds between rockets, in turn.</summary>
    private static readonly int[] gapArr = [1, 0, 1, 0, 1];

    private readonly List<SceneObject> fireworkArr = [];
    private SceneObject? fireworkParent;
    private long generateTime;
    private int gapIndex;
    private bool isPlay;

    protected override void OnCreate()
    {
        // Templates that fail to load are skipped, so the list may be shorter or empty.
        for (var i = 1; i <= typeNumOfFirework; i++)
            if (TextureMgr.Instance.LoadPrefab("Effect/Firework/firework_" + i) is { } rocket) fireworkArr.Add(rocket);
    }

    /// <summary>"normalFirework", "festivalFirework" or "off".</summary>
    public void setEffectState(string? stateName)
    {
        // An unknown or null name leaves the state as it is.
        switch (stateName)
        {
            case "normalFirework" or "festivalFirework":
                (gapIndex, isPlay) = (0, true);
                WaitForNext();
                break;
            // Stops further launches only; rockets already sent up are not touched.
            case "off": isPlay = false; break;
        }
    }

    protected override bool OnMessage(string message, object? value)
    {
        if (message != nameof(setEffectState)) return false;
        setEffectState(value as string);
        return true;
    }

    protected override void OnFixedStep()
    {
        // The time must be strictly past generateTime, so a gap of 1 set at 100 fires at 102, and
        // the following gap of 0 fires at 103.
        if (!isPlay || GameMain.unixtime <= generateTime) return;
        gapIndex = (gapIndex + 1) % gapArr.Length;
        Object.Stage.Services.Log.Write(LogKind.Line, "firework gapIndex : " + gapIndex);
        WaitForNext();
        if (fireworkArr.Count > 0) Launch(fireworkArr[Random.Shared.Next(fireworkArr.Count)]);
    }

    private void WaitForNext() => generateTime = GameMain.unixtime + gapArr[gapIndex] * multipleValue;

    private void Launch(SceneObject template)
    {
        // The castle, which may have been built anew since the last rocket.
        if (fireworkParent is not { Alive: true }) fireworkParent = Object.Parent?.Child("0") ?? Object;
        var point = Scatter.InCircle(Radius);
        // Halving one axis flattens the circle: X runs from 7 to 11, Z from 0 to 2, at a height of
        // 20.
        template.Copy(fireworkParent).LocalPosition = new(point.X + 9, 20, point.Y * 0.5f + 1);
        SoundMgr.Instance.PlayEffect("firework", TextureType.AUDIO);
    }
}
