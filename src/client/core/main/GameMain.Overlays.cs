namespace Highmarch.Client;

// Some scenes have an overlay of their own. It stays until the next scene is there, and leaves with its own.
public sealed partial class GameMain
{
    /// <summary>Each overlay with the scenes over which it lies; the one in front first.</summary>
    private static readonly (string Menu, int[] Scenes)[] overlays =
    [
        ("AllianceBossListMenu", [ALLIANCE_BOSS_LEVEL]),
        ("PveMainChromMenu", [CAMPAIGNMAP_SCENE_LEVEL, CHAPTERMAP_SCENE_LEVEL, ALLIANCE_BOSS_LEVEL]),
        (SceneMenu, [MISTEXPEDITION_LEVEL]),
    ];

    /// <summary>Whether the scene in front has an overlay of its own.</summary>
    internal bool HasOwnOverlay => OverlayLeft(0) != null;

    /// <summary>What stays to be seen on the way out of such a scene hears nothing more.</summary>
    private bool IsLeaving => awaitedLevel != curScenceLevel && IsOnItsWay(awaitedLevel) && OverlayLeft(awaitedLevel) != null;

    /// <summary>The overlay in front, if it doesn't belong to the next scene.</summary>
    private string? OverlayLeft(int next) => Array.Find(overlays, it => it.Scenes.Contains(curScenceLevel) && !it.Scenes.Contains(next)).Menu;

    /// <summary>The way out of such a scene begins.</summary>
    private void ClosePages(int next)
    {
        if (OverlayLeft(next) is { } overlay && MenuMgr.Instance.GetCurMenuName() != overlay) MenuMgr.Instance.pop2Menu(overlay);
    }

    private static void LeaveOverlays(int next)
    {
        foreach (var (menu, scenes) in overlays)
            if (!scenes.Contains(next)) MenuMgr.Instance.TakeAway(menu);
    }
}
