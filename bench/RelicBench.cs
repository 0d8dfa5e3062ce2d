/*
 * Measures the relic store's lists and its upgrade preview with a thousand relics. Begin must run
 * first in each benchmark: it sets up a test stage, reads the three relic tables and only then
 * fills HeroRelicManager.Instance, from which the actions read.
 */
using System.Globalization;
using Highmarch.Client;
using Highmarch.Client.Tests;

namespace Highmarch.Bench;

/// <summary>A full store of a thousand relics.</summary>
public static class RelicBench
{
    /// <summary>
    /// The slice in Preview throws if the store offers fewer relics than this as food.
    /// </summary>
    private const int Chosen = 300;

    /// <summary>All lists of the store, as after each lock and upgrade. Aim: 5 ms.</summary>
    public static Action Lists()
    {
        Begin();
        return () =>
        {
            var relics = HeroRelicManager.Instance;
            _ = relics.GetAllRelics().Count + relics.GetLevelSortRelics().Count + relics.GetTierSortRelics().Count + relics.GetTierSortRelics(6).Count;
        };
    }

    /// <summary>What would come of much food, at each tap. Aim: 0.2 ms.</summary>
    public static Action Preview()
    {
        Begin();
        var (relic, food) = (HeroRelicManager.Instance.GetHeroRelicInfo(1)!, HeroRelicManager.Instance.GetUpgradeRelicsNoSelf(1)[..Chosen]);
        return () =>
        {
            var level = relic.GetCanUpgradedLevel(food);
            _ = relic.IsCanUpgrade(food) && relic.IsCanUpgradeSkill(level);
        };
    }

    private static void Begin()
    {
        _ = new TestStage();
        foreach (var table in (NewGDS[])[GameMain.GdsManager.GetGds<GDS_Relic>()!, GameMain.GdsManager.GetGds<GDS_RelicUpgrade>()!, GameMain.GdsManager.GetGds<GDS_RelicSkill>()!])
            table.Read(File.ReadAllText(Path.Combine(Engine.Folders.Content, "tables", table.FileName + ".tsv")));
        // Relic 7 gets type 10 + 3 + 11 = 24, level 8, tier 2 and status 1. The tens of the type
        // always equal the tier, and status 2 begins with relic 900.
        for (var id = 1; id <= 1000; id++)
            HeroRelicManager.Instance.Keep(new(JSONParse.ParseStatic(string.Create(CultureInfo.InvariantCulture,
                $$"""{"relicId":{{id}},"relicTypeId":{{id % 6 * 10 + id % 4 + 11}},"level":{{1 + id % 20}},"tier":{{1 + id % 6}},"status":{{1 + id / 900}}}"""))!));
    }
}
