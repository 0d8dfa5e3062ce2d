using Highmarch.Engine;
using System.Numerics;

namespace Highmarch.Client;

/// <summary>The overlay of the alliance war.</summary>
public sealed class AvaMainChrome : WYXMenu, IOverlay
{
    public Label? waitingLabel;

    public bool isHitUI(Vector2 pos) => false;
}

/// <summary>The war of the alliances.</summary>
public sealed partial class AvaManager
{
    public AvaUnits Units { get; } = new();
    public AvaBuff Buff { get; } = new();
    public AvaMarch March { get; } = new();
    public AvaSeed Seed { get; } = new();
    public AvaEvent Event { get; } = new();
    public AvaAlliance Alliance { get; } = new();
    public void ReceiveSocketMsg(byte[]? bytes) { }
    public void Init() { }
    public void Update() { }
    public void ClearAll() { }
}

/// <summary>The player's state in the war.</summary>
public sealed class AvaSeed
{
    /// <summary>Enters the war's map.</summary>
    public void RequestAvaSeed() { }
}

/// <summary>When there is war.</summary>
public sealed class AvaEvent
{
    public enum AvaStatus { Idle, Prepare, Match, Frozen, Combat, EndFrozen, ClaimReward, Rewward, EndIdle }

    public AvaStatus CurStatus => AvaStatus.Idle;
    public bool CanEnterAvaMiniMap() => false;
}

/// <summary>The player's alliance in the war.</summary>
public sealed class AvaAlliance
{
    public int Level { get; set; }
}

/// <summary>The troops in the war.</summary>
public sealed class AvaUnits
{
    public void RequestAvaUnits() { }
}

/// <summary>Boosts of the war.</summary>
public sealed class AvaBuff
{
    public void RequestBuffList() { }
}

/// <summary>Marches of the war.</summary>
public sealed class AvaMarch
{
    public void RequestMarchList() { }
    public void RequestHeroList() { }
    public void RequestIncommingAttackList() { }
}

/// <summary>The war has come to its next phase.</summary>
public sealed class AvaStatusEventArgs(AvaEvent.AvaStatus status) : GameEventArgs
{
    public override int Id => (int)EventId.AvaStatus;
    public AvaEvent.AvaStatus Status => status;
}

/// <summary>The seasons of the alliances' leagues.</summary>
public sealed class SeasonLeagueMgr
{
    public static SeasonLeagueMgr Instance => Stage.Current.One<SeasonLeagueMgr>();

    /// <summary>By how much a league shortens training, as a ratio.</summary>
    public float GetTrainTroopBuff(int league) => (GameMain.GdsManager.GetGds<GDS_SeasonLeague>()?.GetItemById(league)?.TRAINING_BUFF ?? 0) / 100f;
}
