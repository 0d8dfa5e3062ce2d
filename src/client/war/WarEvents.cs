namespace Highmarch.Client;

/// <summary>The player has learned a skill of the war.</summary>
public sealed class AvaPlayerSkillLevelUpEventArgs(int skillType, int newLevel) : GameEventArgs
{
    public override int Id => (int)EventId.AvaPlayerSkillLevelUp;
    public int SkillType => skillType;
    public int NewLevel => newLevel;
}

/// <summary>A boost has been used, or the outpost moved.</summary>
public sealed class AvaUseItemEventArgs(int itemId) : GameEventArgs
{
    public override int Id => (int)EventId.AvaUseItem;
    public int ItemId => itemId;
}

/// <summary>The outpost stands somewhere else now.</summary>
public sealed class AvaMoveTileEventArgs(int oldXCoord, int oldYCoord, int newXCoord, int newYCoord) : GameEventArgs
{
    public override int Id => (int)EventId.AvaMoveTile;
    public int OldXCoord => oldXCoord;
    public int OldYCoord => oldYCoord;
    public int NewXCoord => newXCoord;
    public int NewYCoord => newYCoord;
}

/// <summary>The boosts of both sides have come.</summary>
public sealed class AvaBuffListOkEventArgs : GameEventArgs
{
    public override int Id => (int)EventId.AvaBuffListOk;
}

/// <summary>Kept for the server's sake: nothing raises it.</summary>
public sealed class AvaOutPostEventArgs(int status) : GameEventArgs
{
    public override int Id => (int)EventId.AvaOutPostStatus;
    public int Status => status;
}

/// <summary>The war has come to its next phase.</summary>
public sealed class AvaStatusEventArgs(AvaEvent.AvaStatus status) : GameEventArgs
{
    public override int Id => (int)EventId.AvaStatus;
    public AvaEvent.AvaStatus Status => status;
}
