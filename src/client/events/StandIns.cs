using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A quest of the day.</summary>
public abstract class DailyQuestDataAbstract
{
    /// <summary>Puts its picture on a label.</summary>
    public virtual void PopulateImageInfo(Label image) { }
}

/// <summary>The quests that lead through the game.</summary>
public sealed class Quests
{
    public static Quests Instance => Stage.Current.One<Quests>();

    public void SetQuestTexture(Label image, int questId, bool useTileSize) { }
}

/// <summary>The tournament on the world map.</summary>
public sealed class TournamentManager
{
    public static TournamentManager getInstance() => Stage.Current.One<TournamentManager>();

    public void receiveTournamentSocketPacket(byte[]? bytes) { }
}

/// <summary>The events that the server offers.</summary>
public sealed class EventCenter
{
    public static EventCenter Instance => Stage.Current.One<EventCenter>();

    /// <summary>Fetches the list; the callback runs when it is there.</summary>
    public void reqGetEventList(Action resultFunc) { }
}
