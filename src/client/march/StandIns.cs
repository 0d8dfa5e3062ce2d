using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Attacks on their way to the player.</summary>
public sealed class Watchtower
{
    public static Watchtower Instance => Stage.Current.One<Watchtower>();

    public void SynDataWithSeed() { }
}

/// <summary>The rallies.</summary>
public sealed class RallyController
{
    public static RallyController instance => Stage.Current.One<RallyController>();

    public void OnRallySocketMsgReceive(byte[]? bytes) { }
    public void changeRallyMarchItem(PBMsgMarchInfo march) { }
}

/// <summary>The player's scouts.</summary>
public sealed class Scout
{
    public static Scout Instance => Stage.Current.One<Scout>();

    public void closeScoutProgress() { }
}
