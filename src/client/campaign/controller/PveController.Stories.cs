using Highmarch.Engine;

namespace Highmarch.Client;

// What a tap on a level leads to, and the stories that are told once.
public sealed partial class PveController
{
    private const string LAST_CLICK_CHAPTER_ID = "last_click_chapter_id", LAST_CLICK_ELITE_CHAPTER_ID = "last_click_elite_chapter_id",
        LAST_CLICK_LEVEL_ID = "last_click_level_id", LAST_WIN_LEVEL_ID = "last_win_level_id";

    private static GDS_PveStory? Stories => GameMain.GdsManager.GetGds<GDS_PveStory>();

    public int GetFirstStoryID(int groupID) => Stories?.FirstOf(groupID) ?? 0;
    public DataTable.PveStory? GetStoryInfo(int storyID) => Stories?.GetItemById(storyID);

    /// <summary>The first time a level may begin with a story.</summary>
    public void OnClickLevel(int curLevelID)
    {
        if (IsFirstLevelClick(curLevelID) && Levels?.GetItemById(curLevelID)?.START_STORY_ID is > 0 and var story) TellStory(story, curLevelID);
        else if (MenuMgr.Instance?.GetCurMenuName() == "MarchDefaultMenu") _GlobalLog.LogError("A level was tapped below the march screen.");
        else OpenLevel(curLevelID);
    }

    internal static void OpenLevel(int level) => MenuMgr.Instance?.PushMenu("BossMenu", new LevelVisit(level), "transition_BlowUp");

    /// <param name="level">Whose screen follows; 0 for none.</param>
    internal static void TellStory(int story, int level) =>
        MenuMgr.Instance?.PushMenu("StoryMenu", new AfterBattle(story, LevelID: level), "trans_immediate");

    /// <summary>The mist over a map has gone.</summary>
    public void OnMapUnlock(int mapID)
    {
        if (GameMain.GdsManager.GetGds<GDS_PveMap>()?.GetItemById(mapID)?.STORY_ID is > 0 and var story) TellStory(story, 0);
    }

    /// <summary>The first visit to a chapter tells the story of its first map.</summary>
    public void OnEnterChapter()
    {
        if (GameMain.Instance.getChapterID() is > 0 and var chapter && IsFirstEnterChapterScene(chapter)) OnMapUnlock(chapter * 1000 + 100);
    }

    public void OnLevelWin(int levelID) => Grow(LAST_WIN_LEVEL_ID, levelID);

    /// <summary>A level may open the campaign, which then tells of itself.</summary>
    public void CheckLevelUp()
    {
        var game = GameMain.Instance;
        if (game.IsPveOpened() && game.getPlayerLevel() >= GetPveMinLevel() && game.GetPveFteStep() == 0) MenuMgr.Instance?.PushMenu("PveFteMenu", null, "trans_zoomComp");
    }

    /// <summary>Forgets what was shown before.</summary>
    public static void TestData()
    {
        foreach (var key in (string[])[LAST_CLICK_CHAPTER_ID, LAST_CLICK_ELITE_CHAPTER_ID, LAST_CLICK_LEVEL_ID, LAST_WIN_LEVEL_ID, MARCH_LEVEL_ID]) Remember(key, 0);
    }

    private bool IsFirstLevelClick(int levelID) =>
        CampaignRules.IsNormal(CampaignRules.ChapterOf(levelID)) && FindLeveData(levelID) is not { highestScore: not 0 } && Grow(LAST_CLICK_LEVEL_ID, levelID);

    private bool IsFirstEnterChapterScene(int chapterID)
    {
        if (GetChapterData(chapterID) is { curScore: not 0 }) return false;
        if (CampaignRules.IsElite(chapterID)) return Grow(LAST_CLICK_ELITE_CHAPTER_ID, chapterID);
        if (Remembered(LAST_CLICK_CHAPTER_ID) >= CampaignRules.FirstElite) Remember(LAST_CLICK_CHAPTER_ID, 0);
        return Grow(LAST_CLICK_CHAPTER_ID, chapterID);
    }

    /// <summary>Keeps the greatest id; false when it is not a new one.</summary>
    private static bool Grow(string key, int id)
    {
        if (Remembered(key) >= id) return false;
        Remember(key, id);
        return true;
    }

    private static string OfPlayer(string key) => key + Text(Datas.Instance.tvuid()) + Text(Datas.Instance.worldid());
    private static int Remembered(string key) => Stage.Current.Services.Settings.Get(OfPlayer(key), 0);
    private static void Remember(string key, int value) => Stage.Current.Services.Settings.Set(OfPlayer(key), value);
}
