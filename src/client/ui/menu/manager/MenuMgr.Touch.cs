using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// What the scenes ask before they take a touch.
public sealed partial class MenuMgr
{
    private static readonly string[] overlaysOnMaps = [
        "PveMainChromMenu", "AvaMainChrome", "MistExpeditionSceneMenu",
        "HeroDestinyFlameLightPopMenu", "HeroDestinyFlamePositionPopMenu", "HeroGift"];

    /// <summary>No menu is on its way in or out: touches are taken.</summary>
    public bool IsIdle => state == State.Idle;

    /// <summary>Whether a touch may reach the scene: no menu lies on it but the overlays that belong there.</summary>
    public bool CanTouchMap() =>
        PrivacyPolicyMenu.IsPrivacyPolicyServiced()
        && IsStackShallow
        && IsIdle && !netBlock && !ErrorMgr.Instance.IsShowError()
        && FTEMgr.Instance is null or { isAllowContentTouch: true };

    private bool IsStackShallow => menuStack.Count switch
    {
        < 2 => true,
        2 when hasMenuByName("PveMainChromMenu") || hasMenuByName("AvaMainChrome") || hasMenuByName("MistExpeditionSceneMenu") => true,
        <= 5 => hasMenuByName("HeroDestinyFlameMenu"),
        _ => false,
    };

    /// <summary>Whether a control of an overlay lies under the point.</summary>
    public bool isHitUI(Vector2 pos)
    {
        foreach (var name in overlaysOnMaps)
            if (getMenu(name) is IOverlay overlay && overlay.isHitUI(pos)) return true;
        return mainChrom?.isHitUI(pos) == true;
    }
}
