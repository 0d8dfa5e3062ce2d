namespace Highmarch.Client;

/// <summary>The last battle of the campaign.</summary>
public sealed class PveResultData
{
    public int levelID;
    /// <summary>The kind of the level's chapter.</summary>
    public int type = 1;
    public int score, speed, vitality, tactics;
    /// <summary>The stars that the battle earned; 0 when it was lost.</summary>
    public int star;
    public int gold, food, wood, stone, ore;
    public int unlockHeroID;
    public bool isNewrecord, isFirstWin;
    public long bossCurHP, bossTotalHP;
    /// <summary>An entry for each thing that was won.</summary>
    public List<int> itemList = [];
    /// <summary>The alliance's boost against its monster, and what this battle has added to it: tenths of a per cent.</summary>
    public int totalBuff, incrementBuff;
    public int damageRank, normalAttackNumPerWeek;
}
