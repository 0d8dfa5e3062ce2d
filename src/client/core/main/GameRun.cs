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

    public static GameRun Current => Stage.Current.One<GameRun>();
}
