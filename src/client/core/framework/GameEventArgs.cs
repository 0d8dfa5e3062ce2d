namespace Highmarch.Client;

public abstract class FrameworkEventArgs : EventArgs;

public abstract class BaseEventArgs : FrameworkEventArgs
{
    public abstract int Id { get; }
}

/// <summary>What a game event tells. Each kind has one <see cref="EventId"/>.</summary>
public abstract class GameEventArgs : BaseEventArgs;
