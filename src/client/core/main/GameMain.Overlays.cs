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
    internal bool HasOwnOverlay => Left(0).Any();

    /// <summary>The overlays that don't belong to the next scene.</summary>
    private IEnumerable<string> Left(int next) => overlays.Where(it => it.Scenes.Contains(curScenceLevel) && !it.Scenes.Contains(next)).Select(it => it.Menu);

    /// <summary>The way out of such a scene begins: pages close, and what stays to be seen hears nothing more.</summary>
    private void BeginToLeave(int next)
    {
        if (Left(next).FirstOrDefault() is not { } overlay) return;
        if (MenuMgr.Instance.GetCurMenuName() != overlay) MenuMgr.Instance.pop2Menu(overlay);
        TouchForbidden = ForceTouchForbidden = true;
    }

    private void LeaveOverlays(int next)
    {
        foreach (var overlay in Left(next)) MenuMgr.Instance.TakeAway(overlay);
    }
}
