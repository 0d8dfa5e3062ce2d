using System.Collections;

namespace Highmarch.Client;

/// <summary>Levels and their rewards.</summary>
internal static class QuestStates
{
    [ScreenState("LevelupMenu", "full")]
    private static void NewLevel() => Open("LevelupMenu", new Hashtable { ["level"] = 12 });

    [ScreenState("LevelupMenu", "empty")]
    private static void Chapter() => Open("LevelupMenu", new HashObject { { "chapterID", 101 }, { "isWin", true } });

    [ScreenState("LevelRewards", "full")]
    private static void MuchIsNew() => Rewards(4);

    [ScreenState("LevelRewards", "empty")]
    private static void OnlyGifts() => Rewards(11);

    private static void Rewards(int level)
    {
        SampleCity.Settle();
        LevelUp.Instance.Tell(level);
        Open("LevelRewards", false);
    }

    private static void Open(string screen, object? param)
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu(screen, param, "trans_zoomComp");
    }
}
