namespace Highmarch.Rules;

/// <summary>How much a player can write, and use at once. The client lets him do no more, and the realm takes no more.</summary>
public static class Limits
{
    /// <summary>Letters in the name of a ruler, a knight, a city or an alliance.</summary>
    public const int ShortestName = 3, LongestName = 15;
    public const int LongestSubject = 36, LongestLetter = 2000, LongestBookmark = 20;
    /// <summary>Letters in what a letter from an alliance's pages is about.</summary>
    public const int LongestAllianceSubject = 200;
    /// <summary>Letters in a word on the board of a boss.</summary>
    public const int LongestBossWord = 60;

    /// <summary>For how many seconds gifts wait in the letters that bring them.</summary>
    public const int GiftsWait = 10 * Day;

    /// <summary>How many of one item can be bought or used at once.</summary>
    public const int MostAtOnce = 9999;
    public const int MostRelics = 1000, MostRelicsAtOnce = 50;

    /// <summary>What an alliance can ask of those who want to join.</summary>
    public const int HighestLevelAsked = 200, HighestMightAsked = 999_999_999;
}
