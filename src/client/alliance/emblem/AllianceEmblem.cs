using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Draws an alliance's emblem. Whoever holds it hides it when there is none.</summary>
public sealed class AllianceEmblem : UIElement
{
    /// <summary>Draws a shadow below the emblem, for where it lies on something bright.</summary>
    public bool drawShadow;

    private AllianceEmblemData? data;
    private EmblemPart[] parts = [];
    private ITexture? shadow;

    [Live]
    public AllianceEmblemData? Data
    {
        get => data;
        set
        {
            if (ReferenceEquals(data, value)) return;
            data = value;
            if (value is null or { IsEmpty: true }) return;
            parts = EmblemPart.Of(value);
            shadow ??= TextureMgr.Instance.LoadTexture("Flag_Shadow2", TextureType.DECORATION);
        }
    }

    public override void Draw()
    {
        if (!visible || parts.Length == 0) return;
        var gui = Gui.Current;
        if (gui.Event.Kind != GuiEventKind.Repaint) return;
        var color = gui.Color;
        if (drawShadow && shadow != null) gui.Picture(rect, shadow);
        foreach (var (picture, tint) in parts)
        {
            gui.Color = new(color.R * tint.R, color.G * tint.G, color.B * tint.B, color.A * tint.A);
            picture.Draw(rect);
        }
        gui.Color = color;
    }
}
