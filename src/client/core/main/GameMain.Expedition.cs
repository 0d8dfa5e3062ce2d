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
        if (!HasScene(MISTEXPEDITION_LEVEL)) return;
        awaitedLevel = 0;
        Close(EnterClose);          // before the menus, which ask as they close where he is bound for
        hideTileInfoPopup();
        getMapController()?.HiteCityDirectionRoot();
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        getMapController()?.onGotoMistExpedition();
    }

    /// <summary>Called when the clouds have closed: the expedition is loaded behind them.</summary>
    public void CheckGotoMistExpedition()
    {
        if (!MenuMgr.Instance.hasMenuByName(SceneMenu)) MenuMgr.Instance.PushMenu(SceneMenu, null, "trans_immediate");
        loadLevel(MISTEXPEDITION_LEVEL);
        CoroutineMgr.Instance.Run(OpenOver(MISTEXPEDITION_LEVEL, EnterOpen, EnterClose));
    }

    /// <summary>The clouds wait until the land behind them is painted, which takes a while the first time.</summary>
    private IEnumerator<Wait?> OpenOver(int level, string clouds, string closed)
    {
        while (IsOnItsWay(level))
        {
            yield return null;
            if (Stage.Current.Has<GameMain>() != this) yield break;         // the game has begun anew
        }
        Open(clouds, closed);
    }

    public void ExitMistExpeditionScene()
    {
        if (AreCloudsThere) return;
        GetMistExpeditionMapController()?.DisableAllMapSlotClickEvent();
        Close(LeaveClose);
    }

    public void CheckExitMistExpedition()
    {
        var home = GetMistExpeditionMapController()?.GetBackToSceneLevel() ?? CITY_SCENCE_LEVEL;
        loadLevel(home);
        CoroutineMgr.Instance.Run(OpenOver(home, LeaveOpen, LeaveClose));
    }

    /// <summary>Clouds close, or open again.</summary>
    internal bool AreCloudsThere => mistExpeditionSceneMaskCam is { Alive: true, Object.Active: true };

    /// <summary>Called when the clouds have opened: they go, and touches count again.</summary>
    public void CheckMistExpeditionCloudAnimationOver()
    {
        mistExpeditionSceneMaskCam?.Object.Active = false;
        DestroyExitMistExpeditionSceneCloudMaskAnimation(EnterOpen);
        DestroyExitMistExpeditionSceneCloudMaskAnimation(LeaveOpen);
    }

    private void Close(string clouds)
    {
        CreateExitMistExpeditionSceneCloudMaskAnimation(clouds);
        mistExpeditionSceneMaskCam!.Object.Active = true;
    }

    private void Open(string clouds, string closed)
    {
        CreateExitMistExpeditionSceneCloudMaskAnimation(clouds);
        DestroyExitMistExpeditionSceneCloudMaskAnimation(closed);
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
