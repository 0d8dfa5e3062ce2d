using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Into the mist and back: clouds close over the screen, the scene changes behind them, and they open again.
public sealed partial class GameMain
{
    private const string SceneMenu = "MistExpeditionSceneMenu";
    private const string EnterClose = "GotoMistExpeditionCloudCloseAnime", EnterOpen = "GotoMistExpeditionCloudOpenAnime",
        LeaveClose = "ExitMistExpeditionCloudCloseAnime", LeaveOpen = "ExitMistExpeditionCloudOpenAnime";

    public void GotoMistExpeditionScene()
    {
        TouchForbidden = ForceTouchForbidden = true;
        hideTileInfoPopup();
        getMapController()?.HiteCityDirectionRoot();
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        Close(EnterClose, CheckGotoMistExpedition);
        getMapController()?.onGotoMistExpedition();
    }

    /// <summary>The clouds have closed.</summary>
    public void CheckGotoMistExpedition()
    {
        if (!MenuMgr.Instance.hasMenuByName(SceneMenu)) MenuMgr.Instance.PushMenu(SceneMenu, null, "trans_immediate");
        loadLevel(MISTEXPEDITION_LEVEL);
        Open(EnterOpen, EnterClose);
    }

    public void ExitMistExpeditionScene()
    {
        TouchForbidden = ForceTouchForbidden = true;
        GetMistExpeditionMapController()?.DisableAllMapSlotClickEvent();
        Close(LeaveClose, CheckExitMistExpedition);
    }

    public void CheckExitMistExpedition()
    {
        MenuMgr.Instance.PopMenu(SceneMenu);
        MenuMgr.Instance.getMenu("MainChrom")?.SetVisible(true);
        loadLevel(GetMistExpeditionMapController()?.GetBackToSceneLevel() ?? CITY_SCENCE_LEVEL);
        Open(LeaveOpen, LeaveClose);
    }

    /// <summary>The clouds have opened.</summary>
    public void CheckMistExpeditionCloudAnimationOver()
    {
        mistExpeditionSceneMaskCam?.Object.Active = false;
        DestroyExitMistExpeditionSceneCloudMaskAnimation(EnterOpen);
        DestroyExitMistExpeditionSceneCloudMaskAnimation(LeaveOpen);
        TouchForbidden = ForceTouchForbidden = false;
    }

    /// <summary>Without clouds the way goes on at once: the player must not stay locked.</summary>
    private void Close(string clouds, Action closed)
    {
        var made = CreateExitMistExpeditionSceneCloudMaskAnimation(clouds);
        mistExpeditionSceneMaskCam!.Object.Active = true;
        if (made == null) closed();
    }

    private void Open(string clouds, string closed)
    {
        var made = CreateExitMistExpeditionSceneCloudMaskAnimation(clouds);
        DestroyExitMistExpeditionSceneCloudMaskAnimation(closed);
        if (made == null) CheckMistExpeditionCloudAnimationOver();
    }

    public SceneObject? CreateExitMistExpeditionSceneCloudMaskAnimation(string name)
    {
        if (mistExpeditionSceneMaskCam is not { Alive: true })
        {
            mistExpeditionSceneMaskCam = MakeCamera("MistExpeditionSceneMaskCam", new(0, AboveScenes, 0), 100);
            mistExpeditionSceneMaskCam.Layers = MaskLayer;
        }
        return CreateAnimation(name, "MistExpedition", mistExpeditionSceneMaskCam.Object, new(0, 0, 100), 0, Vector3.One);
    }

    public void DestroyExitMistExpeditionSceneCloudMaskAnimation(string name) => mistExpeditionSceneMaskCam?.Object.Child(name)?.Destroy();
}
