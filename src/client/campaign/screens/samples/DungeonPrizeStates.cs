/*
 * Opens the dungeon's reward screen through DungeonStates.Open, once with seven bands of ranks and
 * once with no param.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>What the ranks of the dungeon are paid.</summary>
internal static class DungeonPrizeStates
{
    [ScreenState("AllianceBossRewardMenu", "full")]
    private static void Prizes()
    {
        // Each band is four ranks wide and joins the one before: 1 to 4, 5 to 8, up to 25 to 28.
        // Both arguments get the same array.
        var bands = Enumerable.Range(1, 7).Select(band => new Hashtable
        {
            ["nIndex"] = band, ["min"] = 4 * band - 3, ["max"] = 4 * band,
            ["isAlliance"] = true, ["bonus"] = new HashObject { ["10005"] = new(2) }
        }).ToArray();
        DungeonStates.Open("AllianceBossRewardMenu", new DungeonPrizeBands(bands, bands));
    }

    [ScreenState("AllianceBossRewardMenu", "empty")]
    private static void NoPrizes() => DungeonStates.Open("AllianceBossRewardMenu", null);
}
