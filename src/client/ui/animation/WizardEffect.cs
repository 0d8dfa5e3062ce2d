using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The sorceress of the gamble, with her staff, its fire and her breath. Her robe, smoke and fire waver; clips of her file move
/// and fade the parts.
/// </summary>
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
        Dress(wizard, "character_sorceress_images", 5, where: "character_sorceress_images-Recovered_doudong");
        Dress(skull, "skull_of_the_staff");
        Dress(smoke, "breath2420003", 14);
        Dress(skullSmoke, "pp241000100000", 10, mask: "breath2420002");
        Dress(skullFire, "qinghuo_01", 6);
        Dress(flashUp, "DH_glow.dds");
        Dress(flashDown, "DH_glow.dds");
        Dress(flashChest, "flash_arcane_05.dds");
        Dress(eye, "character_sorceress_images-face");
        Dress(haqi, "breath2420002");
    }

    /// <summary>PERF: only what wavers or is cut gets a material; a plain picture is copied ready-made, in a tenth of the time.</summary>
    private static void Dress(Label? part, string picture, float wavers = 0, string? where = null, string? mask = null)
    {
        if (part == null) return;
        part.Background = Find(picture);
        if (wavers > 0 && Find("humianbowen") is { } water)
            part.material = new() { Picture = part.Background, Mask = Find(mask), Ripple = new() { Picture = water, Where = Find(where), Strength = wavers } };
    }

    private static ITexture? Find(string? picture) => picture == null ? null : TextureMgr.Instance.LoadTexture(picture, TextureType.DECORATION);

    public override void Update()
    {
        var now = Stage.Current.Clock.Now;
        foreach (var part in parts)
        {
            part?.Update();
            // The waves rise, as heat does.
            part?.material?.Ripple?.Offset = new((float)(now * 0.07 % 1), (float)(now * 0.23 % 1));
        }
    }

    public override void Draw()
    {
        var gui = Gui.Current;
        var color = gui.Color;
        foreach (var part in parts)
        {
            if (part is not { Alive: true }) continue;
            var place = part.Object.LocalPosition;
            gui.Color = Color.White.WithAlpha(part.Object.Alpha);
            part.material?.Color = gui.Color;
            part.DrawTexture(part.rect.Moved(new(place.X, place.Y)), part.material);
        }
        gui.Color = color;
    }
}
