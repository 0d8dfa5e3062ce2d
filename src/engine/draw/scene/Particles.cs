using System.Numerics;

namespace Highmarch.Engine;

/// <summary>
/// Small pictures that fly from their object: sparks, snow, smoke. Up to 300 at a time. The same seed makes the same flight.
/// </summary>
public sealed partial class Particles : Renderer, IAdvancing
{
    public const int Most = 300;

    struct Grain
    {
        public Vector3 At, Speed;
        public float Age, Life, Size, Angle, Spin;
    }

    readonly List<Grain> grains = [];
    Random random = new(1);
    float time, due;

    public ITexture? Picture { get; set; }
    /// <summary>How many grains come in a second.</summary>
    public float Rate { get; set; } = 10;
    /// <summary>How many grains come at once at each begin.</summary>
    public int Burst { get; set; }
    public bool Loop { get; set; } = true;
    /// <summary>Seconds in which grains come; a loop begins anew then.</summary>
    public float Duration { get; set; } = 5;
    /// <summary>Whether grains begin to come as soon as the object shows.</summary>
    public bool PlayOnShow { get; set; } = true;
    public int Seed { get; set; } = 1;

    /// <summary>Seconds that a grain lives: anything from X to Y. The same holds for the other ranges.</summary>
    public Vector2 Life { get; set; } = new(1, 2);
    public Vector2 Speed { get; set; } = new(1, 2);
    public Vector2 Size { get; set; } = new(0.2f, 0.4f);
    /// <summary>By how many degrees a grain turns in a second: anything from X to Y.</summary>
    public Vector2 Spin { get; set; }
    /// <summary>Where the grains fly to, in the object's space.</summary>
    public Vector3 Direction { get; set; } = new(0, 0, 1);
    /// <summary>By how many degrees the grains stray from <see cref="Direction"/>.</summary>
    public float Spread { get; set; } = 20;
    /// <summary>The box around the object in which they begin.</summary>
    public Vector3 Box { get; set; }
    /// <summary>Units a second, each second, in the object's space: down the screen is (0, 0, -1).</summary>
    public Vector3 Gravity { get; set; }
    /// <summary>Colours over a grain's life, at equal distances.</summary>
    public List<Color> Colors { get; set; } = [Color.White, Color.White.WithAlpha(0)];
    /// <summary>A grain's size at the end of its life, as a part of that at the start.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>New grains still come; those that are there live on without it.</summary>
    public bool Playing { get; private set; }
    public int Count => grains.Count;

    /// <summary>Begins anew, also in the effects below this object when asked.</summary>
    public void Play(bool below = true)
    {
        random = new(Seed);
        (Playing, time, due) = (true, 0, 0);
        for (var i = 0; i < Burst; i++) Add(0);
        if (below) Others(p => p.Play(false));
    }

    /// <summary>No more grains come; those that fly finish their flight, unless they are cleared.</summary>
    public void Stop(bool clear = false, bool below = true)
    {
        Playing = false;
        if (clear) grains.Clear();
        if (below) Others(p => p.Stop(clear, false));
    }

    void Others(Action<Particles> call)
    {
        foreach (var other in Object.All<Particles>(true))
            if (other != this) call(other);
    }

    protected override void OnEnable()
    {
        grains.Clear();
        if (PlayOnShow) Play(false);
    }

    void IAdvancing.Advance(float seconds)
    {
        if (!On) return;
        for (var i = grains.Count - 1; i >= 0; i--)
        {
            var grain = grains[i];
            if (!Move(ref grain, seconds)) grains.RemoveAt(i);
            else grains[i] = grain;
        }
        if (!Playing) return;
        // A frame may reach over the end of the duration, or over several.
        for (var left = Math.Min(seconds, 10); left > 0 && Playing;)
        {
            var step = Math.Min(left, Math.Max(Duration - time, 0));
            time += step;
            left -= step;
            for (due += step * Rate; due >= 1; due--) Add(left + (due - 1) / Rate);
            if (time < Duration) continue;
            if (!Loop || Duration <= 0) Playing = false;
            time = 0;
            for (var i = 0; i < Burst && Playing; i++) Add(left);
        }
    }

    bool Move(ref Grain grain, float seconds)
    {
        grain.Age += seconds;
        if (grain.Age >= grain.Life) return false;
        grain.At += grain.Speed * seconds + Gravity * (seconds * seconds / 2);
        grain.Speed += Gravity * seconds;
        grain.Angle += grain.Spin * seconds;
        return true;
    }

    /// <summary>A new grain that began some time ago, within this frame.</summary>
    void Add(float ago)
    {
        if (grains.Count >= Most) return;
        var grain = new Grain
        {
            At = Box * new Vector3(Even(), Even(), Even()),
            Speed = Stray(Vector3.Normalize(Direction)) * Between(Speed),
            Life = Between(Life),
            Size = Between(Size),
            Spin = Between(Spin),
        };
        if (Spin != default) grain.Angle = random.NextSingle() * 360;
        if (Move(ref grain, ago)) grains.Add(grain);
    }

    float Even() => random.NextSingle() - 0.5f;
    float Between(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();

    /// <summary>Any direction within the spread, as likely near its middle as at its edge.</summary>
    Vector3 Stray(Vector3 way)
    {
        float by = Spread * MathF.PI / 180 * MathF.Sqrt(random.NextSingle()), around = random.NextSingle() * MathF.Tau;
        var side = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        return way * MathF.Cos(by) + (side * MathF.Cos(around) + Vector3.Cross(way, side) * MathF.Sin(around)) * MathF.Sin(by);
    }
}
