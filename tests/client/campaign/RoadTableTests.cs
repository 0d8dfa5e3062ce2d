/*
 * Walks through the campaign's tables chapter by chapter, checks that a level has holders and
 * lines for its stories, and adds a normal or elite level to a set of won ones, from which the
 * next openness check gets its answer.
 */
namespace Highmarch.Client.Tests;

/// <summary>The tables of the old road, as they are played.</summary>
public sealed class RoadTableTests : MenuTest
{
    [Fact]
    public void EachLevelOpensInItsTurnAndHasWhoHoldsItAndWhatIsToldOfIt()
    {
        SampleRoad.Settle(stars: false);
        var (pve, tables, won) = (PveController.Instance, GameMain.GdsManager, new HashSet<int>());
        var (levels, chapters, maps) = (tables.GetGds<GDS_PveLevel>()!, tables.GetGds<GDS_PveChapter>()!, tables.GetGds<GDS_PveMap>()!);
        // A won level answers 2 here and any other 0; the set is captured, so a level added below
        // changes the next answer at once.
        bool IsOpen(int level) => CampaignRules.IsOpen(level, other => won.Contains(other) ? 2 : 0, levels, chapters, maps);

        foreach (var chapter in chapters.GetItems().Cast<DataTable.PveChapter>())
            foreach (var level in levels.OfChapter(chapter.ID))
            {
                Assert.True(pve.GetPveLevelInfo(level.ID) != null && TroopMgr.Instance.GetLevelMight(level.ID) > 0, $"Nobody holds {level.ID}.");
                foreach (var story in new[] { level.START_STORY_ID, level.SUCCESS_STORY_ID, level.FAIL_STORY_ID })
                    Assert.True(story == 0 || pve.GetFirstStoryID(story) > 0, $"Story {story} of {level.ID} has no line.");
                // Other kinds of chapter have their data checked above, but take no part in the
                // order of opening and are not won.
                if (chapter.TYPE is not (Constant.PveType.NORMAL or Constant.PveType.ELITE)) continue;
                Assert.True(IsOpen(level.ID) && !levels.After(level.ID).Any(next => IsOpen(next.ID)), $"{level.ID} opens too late, or the next one too early.");
                won.Add(level.ID);
            }
        Assert.NotEmpty(won);
    }
}
