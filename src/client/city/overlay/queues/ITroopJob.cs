namespace Highmarch.Client;

/// <summary>A job about a number of troops: a training, a healing.</summary>
public interface ITroopJob
{
    long Amount { get; }
    /// <summary>How many times as many come out; 0 for as many as went in.</summary>
    float Ratio { get; }
}
