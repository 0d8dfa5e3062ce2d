namespace Highmarch.Client;

/// <summary>A hidden boss among those whom the player has unlocked: his place from 1 on, and his neighbours, 0 at the ends.</summary>
public sealed class HidenBossUiInfo
{
    public int curChapterID, lastChapterID, nextChapterID, curHidenBossIndex, unlockHidenBossNum;
}
