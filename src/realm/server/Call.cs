namespace Highmarch.Realm;

/// <summary>One request in the hands of its endpoint's handler.</summary>
public sealed class Call
{
    private readonly Player? player;

    internal Call(Letter letter, Turn turn, Player? player) => (Letter, Turn, this.player) = (letter, turn, player);

    /// <summary>What this request changes, together: other players, shared files, events.</summary>
    public Turn Turn { get; }
    public Realm Realm => Turn.Realm;
    public Letter Letter { get; }
    public Form Form => Letter.Form;

    /// <summary>The second of this request, since 1970.</summary>
    public long Now => Turn.Now;

    /// <summary>The player who asks. His due jobs are settled.</summary>
    public Player Player => player ?? throw new InvalidOperationException($"{Letter.Endpoint} is open to everybody and has no player.");
}
