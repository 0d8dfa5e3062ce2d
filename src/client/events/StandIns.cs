using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A quest of the day.</summary>
public abstract class DailyQuestDataAbstract;

/// <summary>The tournament on the world map.</summary>
public sealed class TournamentManager
{
    public static TournamentManager getInstance() => Stage.Current.One<TournamentManager>();

    public void receiveTournamentSocketPacket(byte[]? bytes) { }
}
