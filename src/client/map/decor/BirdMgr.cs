using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Birds over city and fields: now and then a flock crosses the land, or an eagle.</summary>
public sealed class BirdMgr : Component
{
    private const int Flock = 7;
    private const float MIN_SPEED = 0.01f, MAX_SPEED = 0.016f, Height = 10, Margin = 2, EagleScale = 128;

    /// <summary>The birds from which all others are copied.</summary>
    public SceneObject? birdPrefab, eaglePrefab;
    /// <summary>The pictures of the beating wings, without their numbers.</summary>
    public string eagleImgName = "bird", birdImgName = "pigeon";

    private readonly List<Flyer> birds = [];
    private Flyer? eagle;
    private Vector2 birdspeed;
    private RectF range = new(-20, -20, 40, 40);
    private float activeTime, nextAppareTime;
    private bool active, isEagleTurn, isWaitingNext;

    public static BirdMgr? Instance => Stage.Current.Has<BirdMgr>() is { Alive: true } one ? one : null;

    public bool isEnabled() => active;

    protected override void OnCreate() => Stage.Current.Set(this);

    /// <summary>Each state of the player brings new birds; those before go.</summary>
    public void init()
    {
        foreach (var bird in birds) bird.Shape.Destroy();
        eagle?.Shape.Destroy();
        birds.Clear();
        reset();
        for (var i = 0; i < Flock; i++)
            if (Hatch(birdPrefab, "Bird" + i) is { } shape)
                birds.Add(new(shape, birdImgName, 6, "pigeon6", 0.7f) { Next = static () => (Random.Shared.Next(1, 3), Random.Shared.Next(2, 6)) });
        eagle = Hatch(eaglePrefab, "Eagle") is { } large ? new(large, eagleImgName, 7, "bird7", 1) { Next = static () => (Random.Shared.Next(90, 160), 1) } : null;
        Gather();
    }

    private static SceneObject? Hatch(SceneObject? template, string name)
    {
        var made = template?.Copy();
        made?.Name = name;
        made?.LocalPosition = new(0, Height, 0);
        return made;
    }

    /// <summary>Chooses a new speed. Birds always fly to the upper left, each time a little faster or slower.</summary>
    public void reset() => birdspeed = new(-Between(MIN_SPEED, MAX_SPEED), Between(MIN_SPEED, MAX_SPEED));

    private static float Between(float from, float to) => from + (to - from) * Random.Shared.NextSingle();

    /// <summary>Hides all, and draws who flies next and from where: once in three times the eagle.</summary>
    private void Gather()
    {
        isEagleTurn = Random.Shared.Next(1, 100) % 3 == 0;
        activeTime = Between(2, 6);
        var size = Between(20, 28);
        Vector2 leader = Edge(Margin), at = leader;
        foreach (var bird in birds)
        {
            bird.Begin(Random.Shared.Next(20, 53));
            Place(bird, at, size, 0.85f);
            var next = at + new Vector2(Between(-0.8f, 0.8f), Between(-0.8f, 0.8f));
            at = Vector2.Distance(next, at) < 1 ? next + new Vector2(0, Between(-0.8f, 0.8f)) : next;
        }
        if (eagle == null) return;
        eagle.Begin(53);
        Place(eagle, Edge(0), EagleScale, 4.9f);
    }

    private void Place(Flyer one, Vector2 at, float scale, float above)
    {
        one.Shape.Active = false;
        one.Shape.LocalPosition = new(at.X, one.Shape.LocalPosition.Y, at.Y);
        one.Turn(birdspeed, scale, above);
    }

    /// <summary>A place on one of the two edges from which they come.</summary>
    private Vector2 Edge(float inside)
    {
        float left = range.X + inside, right = range.Right - inside, low = range.Y + inside, high = range.Bottom - inside;
        return Random.Shared.Next(3) == 0
            ? new(birdspeed.X > 0 ? left : right, Between(low, high))
            : new(Between(left, right), birdspeed.Y > 0 ? low : high);
    }

    /// <summary>The land between these corners, and a little more.</summary>
    public void setRange(RectF area, float scale) => range = new(area.X - Margin, area.Y - Margin, area.Width + 2 * Margin, area.Height + 2 * Margin);

    public void setEnable(bool on)
    {
        active = on;
        if (on) return;
        foreach (var bird in birds) bird.Shape.Active = false;      // they come back where they were
    }

    public void setEagleEnable(bool on) => eagle?.Shape.Active = on;

    /// <summary>One frame of the scene in front.</summary>
    public void UpdateAni()
    {
        var delta = Stage.Current.Clock.Delta;
        if (isWaitingNext)
        {
            nextAppareTime -= delta;
            isWaitingNext = nextAppareTime > 0.1f;
            return;
        }
        var leader = isEagleTurn ? eagle : birds.FirstOrDefault();
        if (leader == null) return;
        if (!leader.Shape.Active)
        {
            if (!active) return;
            activeTime -= delta;
            if (activeTime > 0) return;
        }
        if (isEagleTurn) Fly(leader);
        else
            for (var i = 0; i < birds.Count && !isWaitingNext; i++) Fly(birds[i]);
    }

    private void Fly(Flyer one)
    {
        one.Shape.Active = true;
        one.Move(birdspeed);
        var at = one.Shape.LocalPosition;
        if (at.X >= range.X && at.X <= range.Right && at.Z >= range.Y && at.Z <= range.Bottom) return;
        Gather();
        (isWaitingNext, nextAppareTime) = (true, Random.Shared.Next(3, 15));
    }
}
