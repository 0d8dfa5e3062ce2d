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
        Dress(wizard, "character_sorceress_images", "character_sorceress_images-Recovered_doudong");
        Dress(skull, "skull_of_the_staff");
        Dress(smoke, "breath2420003");
        Dress(skullSmoke, "pp241000100000", "breath2420002");
        Dress(skullFire, "qinghuo_01");
        foreach (var flash in (Label?[])[flashUp, flashDown]) Dress(flash, "DH_glow.dds");
        Dress(flashChest, "flash_arcane_05.dds");
        Dress(eye, "character_sorceress_images-face");
        Dress(haqi, "breath2420002");
    }

    private static void Dress(Label? part, string picture, string? mask = null)
    {
        if (part == null) return;
        part.Background = TextureMgr.Instance.LoadTexture(picture, TextureType.DECORATION);
        part.material = part.material?.Copy() ?? new();
        if (mask != null) part.material.Mask = TextureMgr.Instance.LoadTexture(mask, TextureType.DECORATION);
    }

    public override void Update()
    {
        foreach (var part in parts) part?.Update();
    }

    public override void Draw()
    {
        foreach (var part in parts)
        {
            if (part is not { material: { } material }) continue;
            if (!part.Alive)
            {
                part.DrawTexture();
                continue;
            }
            var place = part.Object.LocalPosition;
            material.Color = Color.White.WithAlpha(part.Object.Alpha);
            part.DrawTexture(part.rect.Moved(new(place.X, place.Y)), material);
        }
    }
}
