using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Draws an alliance's emblem. Whoever holds it hides it when there is none.</summary>
public sealed class AllianceEmblem : UIElement
{
    /// <summary>Lies on something bright.</summary>
    public bool drawShadow;

    private AllianceEmblemData? data;
    private Tile? banner, style, symbol;
    private Color bannerColor, styleColor, symbolColor;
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
            var icons = TextureMgr.Instance.IconSpt;
            (banner, style, symbol) = (icons.GetTile("Banner"), icons.GetTile("Banner_Graph" + Text(value.style)), icons.GetTile("Banner_Pattern" + Text(value.symbol)));
            (bannerColor, styleColor, symbolColor) = (AllianceEmblemMgr.GetColor(value.banner), AllianceEmblemMgr.GetColor(value.styleColor), AllianceEmblemMgr.GetColor(value.symbolColor));
            shadow ??= TextureMgr.Instance.LoadTexture("Flag_Shadow2", TextureType.DECORATION);
        }
    }

    public override void Draw()
    {
        if (!visible || banner == null || style == null || symbol == null) return;
        var gui = Gui.Current;
        if (gui.Event.Kind != GuiEventKind.Repaint) return;
        var color = gui.Color;
        if (drawShadow && shadow != null) gui.Picture(rect, shadow);
        Tinted(banner, bannerColor);
        Tinted(style, styleColor);
        Tinted(symbol, symbolColor);
        gui.Color = color;

        void Tinted(Tile part, Color tint)
        {
            gui.Color = new(color.R * tint.R, color.G * tint.G, color.B * tint.B, color.A * tint.A);
            part.Draw(rect);
        }
    }
}
