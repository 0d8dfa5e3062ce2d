using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the main object knows beyond one run of the game: the clocks, and how the program was started.</summary>
internal sealed class GameRun : IKept
{
    public long gameTime;
    public double gameDeltaTime;
    public string timeKind = "";
    public float horizRatio, vertRatio;
    public bool isUpdateSeed, isGameEnter, coldStart = true;
    /// <summary>The stored data were of no use and have been thrown away.</summary>
    public bool hasDroppedData;
    /// <summary>The order of a city that was founded before the restart, which shows it; otherwise 0.</summary>
    public int foundedCity;

    public static GameRun Current => Stage.Current.One<GameRun>();
}
