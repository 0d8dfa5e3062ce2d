namespace Highmarch.Engine;

/// <summary>The times of a stage. All but <see cref="Real"/> stand still within a frame.</summary>
public sealed class Clock
{
    /// <summary>How many seconds a fixed step takes at most.</summary>
    public const float FixedStep = 0.02f;

    readonly long start = System.Diagnostics.Stopwatch.GetTimestamp();
    double? real;

    /// <summary>Seconds since the frame before; inside fixed steps the length of a step.</summary>
    public float Delta { get; internal set; }
    /// <summary>What an amount "a frame" is multiplied by: such amounts were made for 30 frames a second.</summary>
    public float Beat => Delta * 30;
    /// <summary>What an amount "a fixed step" is multiplied by: such amounts were made for steps of full length. Who steps by hand makes those.</summary>
    public float Stride => Delta > 0 ? Math.Min(Delta / FixedStep, 1) : 1;
    /// <summary>Seconds of frame time since the start.</summary>
    public double Now { get; internal set; }
    /// <summary>Seconds on the machine's clock since the start; a test may set them.</summary>
    public double Real
    {
        get => real ?? System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds;
        set => real = value;
    }
    public long Frame { get; internal set; }
}
