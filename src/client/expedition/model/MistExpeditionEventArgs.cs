namespace Highmarch.Client;

/// <summary>The expedition has moved on: its map draws itself anew.</summary>
public sealed class MistExpeditionEventArgs : GameEventArgs
{
    public override int Id => (int)EventId.MistExpeditionMapRefresh;
}

/// <summary>A fight at a point begins or ends.</summary>
public sealed class MistExpeditionBattleAnimeEventArgs(int eventPointId, bool isBattling) : GameEventArgs
{
    public override int Id => (int)EventId.MistExpeditionBattling;
    public int EventPointId => eventPointId;
    public bool IsBattling => isBattling;
}
