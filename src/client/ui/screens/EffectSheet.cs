using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Effects of the scenes over the ground of the city, to judge them by.</summary>
internal static class EffectSheet
{
    [ScreenState("Effects", "snow")]
    private static void Snow()
    {
        var snow = Show("Effect/Snow/snow", new(0, 25, 17));
        snow.Send("setEffectState", "on");
    }

    [ScreenState("Effects", "fireworks")]
    private static void Fireworks()
    {
        for (var i = 1; i <= 4; i++) Show("Effect/Firework/firework_" + i, new(3 + 4 * i, 20, 4 - 2 * i));
    }

    [ScreenState("Effects", "townsfolk")]
    private static void Townsfolk() => Show("parts/Townsfolk", default);

    [ScreenState("Effects", "weather")]
    private static void Weather()
    {
        var cloud = Show("figures/cloud", new(-2, 14, 3));
        (cloud.LocalScale, cloud.Active, cloud.Get<Sprite>()!.Picture) = (new(275, 1, 275), true, TextureMgr.Instance.LoadTexture("cloud", TextureType.EFFECT));
        Show("Effect/Rain/Rain", default).Get<RainMgr>()?.setEnable(true);
    }

    [ScreenState("Effects", "fires")]
    private static void Fires()
    {
        var kinds = Enum.GetValues<MarchEffectManager.Type>();
        Ground().Size = 7;
        for (var i = 0; i < kinds.Length; i++)
            for (var stage = 0; stage < 4; stage++)
            {
                var effect = new EffectOnDiffStages(Show("Effect/Battle/" + kinds[i], new(stage * 2.4f - 3.6f, 5, 4 - i * 3)), kinds[i]);
                effect.setStage(stage);
            }
    }

    [ScreenState("Effects", "dresses")]
    private static void Dresses()
    {
        Ground().Size = 9;
        for (var skin = 1; skin <= 4; skin++)
        {
            var holder = new SceneObject("castle") { LocalPosition = new(skin % 2 == 1 ? -3.2f : 3.2f, 5, skin < 3 ? 4 : -4) };
            if (SceneSprites.Make($"skinres_{skin}_c", "Building", holder, "building") is { } castle) CityController.SkinEffect(castle, $"skinres_{skin}_c_fx");
        }
    }

    [ScreenState("Effects", "campaign")]
    private static void Campaign()
    {
        var camera = Ground();
        (camera.Size, camera.Object.LocalPosition) = (4.8f, new(0, 50, 0));
        foreach (var (clip, at, turn) in ((string, Vector3, float)[])[
            ("UnlockChapter", new(-1.6f, 5, 2.6f), 90),
            ("UnlockLevel", new(1.6f, 5, 2.6f), 90), ("FlagDown1", new(-2, 5, 0), 0),
            ("FlagDown2", new(0, 5, 0), 0),
            ("FlagDown3", new(2, 5, 0), 0), ("UnlockBoss", new(-1.6f, 5, -2.6f), 0), ("EnergyRecover", new(1.6f, 5, -2.6f), 0)])
            Animation("Campaign/Animation/" + clip, at).LocalAngles = new(turn, 0, 0);
        Say(Animation("Campaign/Animation/black_dizi", new(0, 50 - 1, -4)), "text", "Campaign.ChapterLocked_Text");
    }

    [ScreenState("Effects", "fog")]
    private static void Fog()
    {
        var camera = Ground();
        (camera.Size, camera.Object.LocalPosition) = (4.8f, new(0, 50, 0));
        var fog = Animation("Campaign/Animation/FogDisappear", new(0, 5, 0));
        fog.LocalAngles = new(90, 0, 0);
        if (fog.Child("Tip_Head")?.Get<Caption>() is { } stars) stars.Text = "12/20";
        Say(fog, "Tip_Tail", "Campaign.Maplock_Text1");
    }

    [ScreenState("Effects", "clouds")]
    private static void Clouds()
    {
        var camera = Ground();
        (camera.Size, camera.Object.LocalPosition) = (4.8f, new(0, 50, 0));
        Animation("Campaign/Animation/FogDisappear_2 guanbi", new(0, 5, 0));
    }

    [ScreenState("Effects", "to the campaign")]
    private static void ToTheCampaign() => Way("LoadingCampaign", "loading_new_da boss", "Campaign.LoadingTip3", "Common.Campaign");

    [ScreenState("Effects", "to the war")]
    private static void ToTheWar() => Way("Loading_ava", "loading_ava", "AVA.Loadingdesc2", "AVA.Loading_title");

    private static void Way(string name, string root, string tip, string title)
    {
        var camera = Ground();
        (camera.Size, camera.Object.LocalPosition) = (13.8f, new(0, 50, 0));
        var way = Animation("Campaign/Animation/" + name, new(0, 12, 0));
        way.Child("around")?.Active = true;        // for wide windows
        Say(way, root + "/qianjing/xiaceng/Text_jieshao", tip);
        Say(way, root + "/qianjing/shangceng/Text_loading", title);
    }

    private static void Say(SceneObject animation, string path, string key)
    {
        if (!Datas.IsStringReady()) Datas.Instance.loadStringsFromLocal();
        if (animation.Child(path)?.Get<Caption>() is { } caption) caption.Text = Datas.getArString(key);
    }

    /// <summary>Makes an animation without its events, which would lead the game on.</summary>
    private static SceneObject Animation(string name, Vector3 at)
    {
        var made = Stage.Current.Objects.Make("AnimationPrefab/" + name)!;
        foreach (var events in made.All<AnimationEvents>(true).ToArray()) events.Destroy();
        made.LocalPosition = at;
        return made;
    }

    [ScreenState("Effects", "sorceress")]
    private static void Sorceress()
    {
        var sheet = Stage.Current.Objects.Make("parts/Sorceress")!.Get<WizardEffect>()!;
        sheet.Init();
        sheet.Object.Add<Host>().Shown = sheet;
    }

    private sealed class Host : Component
    {
        public WizardEffect? Shown;
        private readonly ITexture? wood = TextureMgr.Instance.LoadTexture("ui_bg_wood", TextureType.BACKGROUND);

        protected override void OnFrame() => Shown?.Update();

        protected override void OnGui()
        {
            _Global.setGUIMatrix();
            if (wood != null) Gui.Current.Picture(new(0, 0, 640, 960), wood);
            Shown?.Draw();
        }
    }

    /// <summary>Shows an effect just as the city does.</summary>
    private static SceneObject Show(string template, Vector3 at)
    {
        if (Stage.Current.Find("ground") == null) Ground();
        var made = Stage.Current.Objects.Make(template)!;
        made.LocalPosition = at;
        return made;
    }

    private static Camera Ground()
    {
        var camera = new SceneObject("camera") { LocalPosition = new(0, 50, 2), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        camera.Size = 14;
        var ground = new SceneObject("ground").Add<Sprite>();
        ground.Picture = TextureMgr.Instance.LoadTexture("c1_c_1", TextureType.MAP17D3A_TILE);
        return camera;
    }
}
