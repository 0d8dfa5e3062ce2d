using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A herald flies over the city while a new monster is on the map, until the player has seen it there: once for each monster.</summary>
public sealed class BossFlyController : Component
{
    /// <summary>Flights cross the window from side to side: right, up the screen, and how high.</summary>
    public Vector3 from1 = new(12, -4, 30), to1 = new(-12, 10, 30), from2 = new(-12, -6, 30), to2 = new(12, 10, 30), from3 = new(-12, -2, 30), to3 = new(12, 6, 30);
    /// <summary>The herald's figure.</summary>
    public SceneObject? tp;
    /// <summary>How many seconds a flight takes, and how many lie between two.</summary>
    public float durationTime = 2, delayTime = 60;

    private Vector3 from, to;
    private double began;

    /// <summary>The monster that is there now; 0 for none.</summary>
    public int bossId { get; private set; }

    private static ISettings Settings => Stage.Current.Services.Settings;

    protected override void OnFrame()
    {
        Fly();
        bossId = WorldBossController.instance.GetCurBossId();
        if (bossId == 0)
        {
            SetAniStop();
            return;
        }
        var (seen, started) = (Settings.Get(WorldBossController.KeyOf(bossId, "_fly"), 0), WorldBossController.KeyOf(bossId, "_fly_Start"));
        if (seen == 1) SetAniStop();
        else if (seen == 0 && Settings.Get(started, 0) == 0)
        {
            SetAniStart();
            Settings.Set(started, 1);
        }
    }

    public void SetAniStart()
    {
        if (tp == null) return;
        tp.Active = true;
        Cancel(PlayAni);
        (from, to) = (from1, from1);                    // out of view until the first flight
        Every(1, delayTime, PlayAni);
    }

    public void SetAniStop()
    {
        Cancel(PlayAni);
        tp?.Active = false;
    }

    public void PlayAni()
    {
        (from, to) = Random.Shared.Next(3) switch { 0 => (from1, to1), 1 => (from2, to2), _ => (from3, to3) };
        began = Stage.Current.Clock.Now;
        var way = Place(to) - Place(from);
        tp?.Child("bird")?.LocalAngles = new(0, -MathF.Atan2(way.Z, way.X) * 180 / MathF.PI, 0);
    }

    private void Fly()
    {
        if (tp is { Active: true }) tp.LocalPosition = Place(Vector3.Lerp(from, to, (float)Math.Clamp((Stage.Current.Clock.Now - began) / (durationTime * Wide), 0, 1)));
    }

    /// <summary>How many pictures wide the window is.</summary>
    private static float Wide => Stage.Current.Shown.Width / Stage.Current.Screen.X;

    private static Vector3 Place(Vector3 told) => new(2 * Wide * told.X, told.Z, told.Y);
}
