namespace Highmarch.Client;

/// <summary>
/// What a battle leads to: a story, then a hero who joins, then the word that a chapter is done, at last the maps open what is new.
/// Each screen of the way hands the rest on.
/// </summary>
/// <param name="StoryID">The group of the story's lines; 0 for none, as with the others.</param>
/// <param name="LevelID">The level before which the story is told: its screen follows.</param>
public readonly record struct AfterBattle(int StoryID, int HeroID = 0, int ChapterID = 0, bool IsWin = false, int LevelID = 0)
{
    public static AfterBattle Of(PveResultData result)
    {
        var level = GameMain.GdsManager.GetGds<GDS_PveLevel>()?.GetItemById(result.levelID);
        if (result.star < 1) return new(level?.FAIL_STORY_ID ?? 0, 0, 0, false);
        if (!result.isFirstWin) return new(0, 0, 0, true);
        var chapter = CampaignRules.ChapterOf(result.levelID);
        var ends = result.levelID == PveController.Instance.GetLastLevelID(chapter) && result.type is Constant.PveType.NORMAL or Constant.PveType.ELITE;
        return new(level?.SUCCESS_STORY_ID ?? 0, result.unlockHeroID, ends ? chapter : 0, true);
    }

    public void GoOn()
    {
        if (StoryID >= 1) Push("StoryMenu", "trans_immediate");
        else if (HeroID >= 1) Push("UnlockHeroMenu", "trans_zoomComp");
        else if (ChapterID >= 1)
        {
            Push("LevelupMenu", "trans_zoomComp");
            PveController.Instance.PushUnlockEliteChapterMsg(ChapterID);
        }
        else if (IsWin)
        {
            PveController.Instance.CheckUnlockNext();
            GameMain.Instance.onPveResultMenuPopUp();
        }
    }

    private void Push(string menu, string transition) => MenuMgr.Instance?.PushMenu(menu, this, transition);
}
