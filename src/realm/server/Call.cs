using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>One request in the hands of its endpoint's handler.</summary>
public sealed class Call
{
    private readonly Turn turn;
    private readonly Player? player;

    internal Call(Realm realm, Letter letter, Turn turn, Player? player)
    {
        (Realm, Letter, this.turn, this.player) = (realm, letter, turn, player);
        Now = realm.Now;
    }

    public Realm Realm { get; }
    public Letter Letter { get; }
    public Form Form => Letter.Form;

    /// <summary>The second of this request, since 1970.</summary>
    public long Now { get; }

    /// <summary>Who asks. His due jobs are settled.</summary>
    public Player Player => player ?? throw new InvalidOperationException($"{Letter.Endpoint} is open to everybody and has no player.");

    /// <summary>The player of this device; a new one when it was never here.</summary>
    internal Player SignUp() => turn.Enter(Realm.SignUp(Letter.Sender))!;

    /// <summary>Another ruler's state, settled too; null when there is no such player. What is changed in it is saved, or taken back, with this request.</summary>
    public Player? Other(int id) => turn.Enter(Realm.Players.Find(id));

    /// <summary>What belongs to no single player: alliances, the map, chat. Saved, or taken back, with this request.</summary>
    public HashObject World => turn.Enter(Realm.World).Tree;
}
