using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>
/// What can be found on the old road. Each battle that is won brings one or two things of its level's list, so a thing in a shorter list is found more often.
/// </summary>
static class CampaignFinds
{
    const int LevelsOfChapter = 12, Levels = 144;
    const int Ink = 4123, Coal = 5101, CoalCrate = 10021, FirstHammer = 5001, FirstTool = 970, Scroll = 6021, Crest = 6031, Flame = 6041, Ember = 6042, FirstGift = 31000, Ash = 31006,
        Sword = 361, FirstLesson = 34001, FirstVeteransLesson = 2201, VeteransLessons = 10, ArmsChest = 64001, MarshalsChest = 64004;

    /// <summary>What makes the next marches luckier: only monsters that come and go have it.</summary>
    static readonly int[] luck = [3501, 3511, 3500, 3502, 3512, 3601, 3503, 3513, 3504];
    static readonly int[] marchBoosts =
        [MarchItems.WarHorn, MarchItems.Bucklers, MarchItems.MarchingSong, MarchItems.StrongAxles, MarchItems.CallToArms, MarchItems.BoarSpears, MarchItems.WarDogs, MarchItems.Surgeon, MarchItems.GreatCall];
    /// <summary>Those who may join the ruler, the weakest first.</summary>
    static readonly int[] troops = [.. Troops.Names
        .SelectMany(troop => ItemWorth.Troops.Select((count, size) => (Item: ItemWorth.FirstTroops + troop.Id * 10 + size, Might: Balance.TroopMight[troop.Tier] * count)))
        .OrderBy(troop => troop.Might).ThenBy(troop => troop.Item).Select(troop => troop.Item)];

    /// <summary>By day: what each craft needs, finer from chapter to chapter.</summary>
    /// <param name="step">The number of the level, counted through all chapters from 1.</param>
    public static IEnumerable<int> ByDay(int step)
    {
        var chapter = (step - 1) / LevelsOfChapter;
        yield return chapter < 2 ? 1 : chapter < 6 ? 2 : 3;
        yield return (step % 6 == 0 ? CoalCrate : Coal) + Math.Min(2, step % 2 * chapter / 4);        // a blow takes one hammer and several pieces
        yield return FirstHammer + Math.Min(3, chapter / 3);
        yield return chapter < 2 ? Constant.ItemId.RelicShard : Constant.ItemId.FirstRelic + (chapter < 6 ? 0 : 12) + step % 12;
        yield return FirstGift + chapter / 2;
        yield return Sword + (chapter < 2 ? 0 : chapter < 8 ? 1 : 2);
        if (chapter < 2) yield break;
        yield return Scroll + Math.Min(1, chapter / 8);
        yield return Crest + Math.Min((chapter - 2) / 2, step % 3);
        if (step % 2 == 0) yield return Ink;
        yield return FirstTool + chapter / 2;
        if (chapter >= 8) yield return Ember + step % 2;
    }

    /// <summary>By night only a few battles a day can be fought: they bring those who held the road, and what is dear to a hero.</summary>
    public static IEnumerable<int> ByNight(int step)
    {
        var chapter = (step - 1) / LevelsOfChapter;
        yield return troops[(step - 1) * troops.Length / Levels];
        yield return marchBoosts[step % marchBoosts.Length];
        yield return Heroes.Keepsake(step);
        yield return Crest + Math.Min(chapter / 2, step % 3);       // heroes need as many of each kind
        if (step % 6 == 3) yield return FirstLesson + Math.Min(3, (chapter + 2) / 2);      // a hero rises by one level: about one a day
        yield return step % 6 > 0 ? FirstHammer + Math.Min(3, 1 + chapter / 3) : CoalCrate + Math.Min(2, step % 2 * chapter / 4);
        yield return ArmsChest + Math.Min(3, chapter / 3);
        yield return Sword + (chapter < 4 ? 0 : 1);
        if (step % 4 == 2) yield return Ink;
        if (chapter >= 8) yield return Flame;       // heroes awaken in the third month
        if (chapter < 8) yield break;
        yield return Ember;                             // only who has awakened needs these
        yield return Ash + Math.Min(2, chapter - 8);
    }

    /// <summary>What monsters guard that are no end of a chapter.</summary>
    /// <param name="number">Which of all their levels it is, from 0.</param>
    public static IEnumerable<int> OfMonster(int number, int step) =>
        [3, luck[number % luck.Length], Crest + Math.Min(2, step / 24), Scroll, Ember + number % 2, FirstHammer + 1 + number % 3, Ash + number % 2];

    /// <summary>What the heads of the dragon guard, for knights who know everything else.</summary>
    public static IEnumerable<int> OfDragon(int head) =>
        [4, FirstVeteransLesson + Math.Min(VeteransLessons, head) - 1, Crest + 2, Flame, MarshalsChest, FirstHammer + 3, Ash + 2];
}
