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

        protected override void OnFrame() => Shown?.Update();

        protected override void OnGui()
        {
            _Global.setGUIMatrix();
            if (TextureMgr.Instance.LoadTexture("ui_bg_wood", TextureType.BACKGROUND) is { } wood) Gui.Current.Picture(new(0, 0, 640, 960), wood);
            Shown?.Draw();
        }
    }

    /// <summary>An effect as it comes into the city.</summary>
    private static SceneObject Show(string template, Vector3 at)
    {
        var stage = Stage.Current;
        if (stage.Find("ground") == null)
        {
            var camera = new SceneObject("camera") { LocalPosition = new(0, 50, 2), LocalAngles = new(90, 0, 0) }.Add<Camera>();
            camera.Size = 14;
            var ground = new SceneObject("ground").Add<Sprite>();
            ground.Picture = TextureMgr.Instance.LoadTexture("c1_c_1", TextureType.MAP17D3A_TILE);
            if (ground.Picture != null) ground.Size = ground.Picture.Size / ScenePlan.PictureUnit;
        }
        var made = stage.Objects.Make(template)!;
        made.LocalPosition = at;
        return made;
    }
}
