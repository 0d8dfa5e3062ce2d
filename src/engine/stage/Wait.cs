namespace Highmarch.Engine;

/// <summary>What a step routine waits for. A null stands for the next frame.</summary>
public abstract record Wait
{
    public static Wait Seconds(float seconds) => new ForSeconds(seconds);
    public static Wait Until(Func<bool> test) => new ForTest(test);
    /// <summary>Waits until the GUI passes of this frame are over.</summary>
    public static Wait EndOfFrame { get; } = new ForEndOfFrame();
    /// <summary>The end of another routine, whose first step runs at once.</summary>
    public static Wait For(IEnumerator<Wait?> steps) => new ForSteps(steps);

    internal sealed record ForSeconds(float Amount) : Wait;
    internal sealed record ForTest(Func<bool> Test) : Wait;
    internal sealed record ForEndOfFrame : Wait;
    internal sealed record ForSteps(IEnumerator<Wait?> Steps) : Wait;
}
