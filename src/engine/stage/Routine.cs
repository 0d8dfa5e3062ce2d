namespace Highmarch.Engine;

/// <summary>A running step routine.</summary>
public sealed class Routine
{
    public bool Done { get; internal set; }

    /// <summary>Ends it before its next step; its callbacks do not run.</summary>
    public void Stop() => Done = true;
}
