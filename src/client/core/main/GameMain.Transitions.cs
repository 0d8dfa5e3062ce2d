using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The long ways: to the campaign, to the alliance war, into the mist. A picture or clouds cover the wait, seen by a camera of their own.
public sealed partial class GameMain
{
    private const float LoadingSize = 9.2f, AboveScenes = 950;
    private const uint MaskLayer = 1 << 14;
    private const string LoadingGroup = "Campaign/Animation", WarPicture = "Loading_ava";

    private Camera? campaignLoadingCam, avaLoadingCam, mistExpeditionSceneMaskCam;
    private SceneObject? loadingAva;

    private static Camera MakeCamera(string name, Vector3 at, int order)
    {
        var place = new SceneObject(name) { LocalPosition = at, LocalAngles = new(90, 0, 0) };
        var camera = place.Add<Camera>();
        camera.Order = order;
        return camera;
    }

    private static Camera Ready(ref Camera? camera, string name) => camera is { Alive: true } ? camera : camera = MakeCamera(name, new(-100, 100, -100), 1);

    /// <summary>The scene in front makes way for the camera of a loading animation.</summary>
    private SceneObject? Cover(Camera camera, string animation)
    {
        awaitedLevel = 0;
        CurrentCamera?.Object.Active = false;
        camera.Object.Active = true;
        ParticalEffectMgr.getInstance().SetAllEffectActive(false);
        cloudMgr?.setEnable(false);
        birdMgr?.setEnable(false);
        var made = CreateAnimation(animation, LoadingGroup, camera.Object.Position, 12, Vector3.One);
        made?.Child("around")?.Active = Stage.Current.Window.X < 0;
        (camera.View, camera.Size) = (new(0, 0, 1, 1), Stage.Current.Screen.Y * LoadingSize / Stage.Current.Screen.X);
        return made;
    }

    /// <summary>
    /// Whether a late answer may still lead the player away, for which he has asked in that scene. Who is on another long way by now, or at its end, stays there:
    /// the overlays of two such scenes would lie on each other.
    /// </summary>
    public bool CanBeCalledFrom(int level) => !ForceTouchForbidden && (curScenceLevel == level || curScenceLevel <= WORLD_SCENCE_LEVEL);

    private void HideLoadingAnimations()
    {
        campaignLoadingCam?.Object.Active = false;
        avaLoadingCam?.Object.Active = false;
        if (!IsEnteringWar) Stage.Current.Find(WarPicture)?.Destroy();      // it would shine through the next one
    }

    private static void Say(SceneObject? animation, string path, string text)
    {
        if (animation?.Child(path)?.Get<Caption>() is { } caption) caption.Text = text;
    }

    public SceneObject? CreateAnimation(string name, string group, Vector3 position, float y, Vector3 scale) => CreateAnimation(name, group, null, position, y, scale);

    /// <summary>An animation of that name in the scene, or below a parent; null where there is none.</summary>
    public SceneObject? CreateAnimation(string name, string group, SceneObject? parent, Vector3 position, float y, Vector3 scale)
    {
        if (TextureMgr.Instance.loadAnimationSprite(name, group)?.Copy(parent) is not { } made) return null;
        FreeRAM();
        (made.Name, made.LocalPosition, made.LocalScale) = (name, position with { Y = y }, scale);
        return made;
    }

    public void DestroyAnimation(string name, SceneObject? parent) => (parent != null ? parent.Child(name) : Stage.Current.Find(name))?.Destroy();

    /// <summary>
    /// PERF: the land in the background of the way to the campaign takes half a second to paint, once: it is begun aside before anybody goes.
    /// So is what flies in on the way to the war.
    /// </summary>
    private static void PaintWays()
    {
        var stage = Stage.Current;
        TextureMgr.Instance.FindPicture("loading_campaign")?.Ask(stage.Density);
        if (stage.Window.X < 0) TextureMgr.Instance.FindPicture("loading_campaign_around")?.Ask(stage.Density);
        if (TextureMgr.Instance.loadAnimationSprite(WarPicture, LoadingGroup) is not { } war) return;
        // Its land has been seen in the loading screen.
        foreach (var sprite in war.All<Sprite>(true))
            if (sprite.Size.Y < LoadingSize && sprite.Shown is { } picture)
                picture.Ask(SceneCanvas.Detail(sprite.Size.X * stage.Screen.X / (2 * LoadingSize) / picture.Size.X * stage.Density, stage.Density));
    }

    public void GotoCampaignScene()
    {
        if (!HasScene(CAMPAIGNMAP_SCENE_LEVEL)) return;
        if (GetPveFteStep() != 2) PveController.Instance.SetPveFteStep(2);
        var made = Cover(Ready(ref campaignLoadingCam, "CampaignLoadingCamera"), "LoadingCampaign");
        Say(made, "loading_new_da boss/qianjing/xiaceng/Text_jieshao", Datas.getArString("Campaign.LoadingTip" + _Global.GetRandNumber(1, 11)));
        Say(made, "loading_new_da boss/qianjing/shangceng/Text_loading", Datas.getArString("Common.Campaign"));
        getMapController()?.onGotoCampaign();
    }

    /// <summary>The campaign can't be entered now: the scene that was left shows again, under its menus.</summary>
    public void TurnBackFromCampaign()
    {
        if (Stage.Current.Find("LoadingCampaign") != null) TurnBack();
    }

    private void TurnBack()
    {
        Stage.Current.Find("LoadingCampaign")?.Destroy();
        MenuMgr.Instance.mainChrom?.SetVisible(true);
        // A scene whose own overlay went as the way began has no way out any more.
        if (OverlayLeft(0) is { } overlay && !MenuMgr.Instance.hasMenuByName(overlay)) loadLevel(CITY_SCENCE_LEVEL);
        else setScenceLevel(curScenceLevel);
    }

    /// <summary>Enters the campaign as soon as its tables are loaded.</summary>
    public void CheckPveGds()
    {
        if (!GdsManagerHelper.GdsesOfCategoryAreLoaded(GdsManager, GdsCategory.Pve)) GdsManagerHelper.LoadGdsesOfCategory(GdsManager, GdsCategory.Pve);
        m_bCanEnterCampaignScene = true;
    }

    /// <summary>The loading picture of the war is shown.</summary>
    public bool IsEnteringWar => loadingAva is { Alive: true };

    public void LoadAVAAnimation()
    {
        if (loadingAva is { Alive: true } || !HasScene(AVA_MINIMAP_LEVEL)) return;
        loadingAva = Cover(Ready(ref avaLoadingCam, "AVALoadingCamera"), WarPicture);
        Say(loadingAva, "loading_ava/qianjing/xiaceng/Text_jieshao", Datas.getArString("AVA.Loadingdesc" + _Global.GetRandNumber(1, 4)));
        Say(loadingAva, "loading_ava/qianjing/shangceng/Text_loading", Datas.getArString("AVA.Loading_title"));
        getMapController2()?.onGotoAVA();
        SoundMgr.Instance.PlayMusic("Stinger v4", false, AvaAudio);
        avaLoadingCam!.After(1, PrepareWar);
    }

    /// <summary>PERF: while the picture shows, the field's overlay is made and painted: the field's first frame would take 40 ms for it.</summary>
    private static void PrepareWar()
    {
        AvaMainChrome.PaintAhead();
        MenuMgr.Instance.MakeAhead("AvaMainChrome");
    }

    public void GotoAVAMinimap()
    {
        loadingAva = null;
        Ava.Units.RequestAvaUnits();
        Ava.Buff.RequestBuffList();
        Ava.March.RequestMarchList();
        Ava.March.RequestHeroList();
        Ava.March.RequestIncommingAttackList();
        Alliance.Instance.reqAllianceInfo();
        Message.Instance.DownloadAvaReports();
        loadLevel(AVA_MINIMAP_LEVEL);
    }
}
