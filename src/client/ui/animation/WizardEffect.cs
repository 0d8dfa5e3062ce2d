using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The sorceress of the gamble, with her staff, its fire and her breath. Clips of her file move and fade the parts.</summary>
public sealed class WizardEffect : UIObject
{
    // From back to front.
    public Label? wizard, skull, smoke, skullSmoke, skullFire, flashUp, flashDown, flashChest, eye, haqi;

    private Label?[] parts = [];

    public override void Init()
    {
        base.Init();
        parts = [wizard, skull, smoke, skullSmoke, skullFire, flashUp, flashDown, flashChest, eye, haqi];
        foreach (var part in parts) part?.Init();
        Dress(wizard, "character_sorceress_images");
        Dress(skull, "skull_of_the_staff");
        Dress(smoke, "breath2420003");
        Dress(skullSmoke, "pp241000100000");
        Dress(skullFire, "qinghuo_01");
        Dress(flashUp, "DH_glow.dds");
        Dress(flashDown, "DH_glow.dds");
        Dress(flashChest, "flash_arcane_05.dds");
        Dress(eye, "character_sorceress_images-face");
        Dress(haqi, "breath2420002");
    }

    private static void Dress(Label? part, string picture) => part?.Background = TextureMgr.Instance.LoadTexture(picture, TextureType.DECORATION);

    public override void Update()
    {
        foreach (var part in parts) part?.Update();
    }

    /// <summary>PERF: a part has a material only where its file gives it one: ten of them took 40 ms a frame.</summary>
    public override void Draw()
    {
        var gui = Gui.Current;
        var color = gui.Color;
        foreach (var part in parts)
        {
            if (part is not { Alive: true }) continue;
            var place = part.Object.LocalPosition;
            gui.Color = Color.White.WithAlpha(part.Object.Alpha);
            part.DrawTexture(part.rect.Moved(new(place.X, place.Y)), part.material);
        }
        gui.Color = color;
    }
}
