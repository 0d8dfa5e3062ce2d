/*
 * Shows one part of an emblem, a banner colour, a style or a symbol, as a tinted tile with a lock
 * if need be. SetRowData picks the tile and its colour, then UpdateData asks the handler whether
 * the part is chosen. A tap goes to the handler as Clicked or Locked, with the row itself as the
 * parameter, so the handler can read Data and Middle and set Highlighted.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A part of which an emblem can be made.</summary>
public sealed class AllianceEmblemListItem : ListItem
{
    public const string Clicked = "OnClick", Updated = "OnUpdateData", Locked = "OnTips";
    private static readonly Color Grey = new(0.5f, 0.5f, 0.5f), Paper = new(218 / 255f, 183 / 255f, 141 / 255f), Chosen = new(7 / 255f, 245 / 255f, 74 / 255f);

    public RectF tileRect, lockRect;
    public Button btnCover = null!;

    private ITexture? white, lockTex;
    private Tile? tile;
    private Color tileColor;
    private bool drawBg;

    [Live] public AllianceEmblemItemData? Data { get; private set; }
    [Live] public bool Highlighted { get; set; }
    /// <summary>The middle of the place on the screen where the part was painted last.</summary>
    [Live] public Vector2 Middle { get; private set; }

    public override void Init()
    {
        base.Init();
        white = TextureMgr.Instance.LoadTexture("square_white", TextureType.DECORATION);
        lockTex = TextureMgr.Instance.LoadTexture("icon_lock", TextureType.ICON);
        // Covers the whole row, so a tap anywhere on it counts.
        btnCover.rect = new(0, 0, rect.Width, rect.Height);
        btnCover.OnClick = () =>
        {
            if (Data != null) handlerDelegate?.handleItemAction(Data.locked ? Locked : Clicked, this);
        };
    }

    public override void SetRowData(object? data)
    {
        Data = data as AllianceEmblemItemData;
        if (Data is not { } part) return;
        // A banner row shows its colour on the tile itself; a style or symbol is drawn in grey on
        // a paper-coloured ground.
        drawBg = part.type != AllianceEmblemItemType.BannerColor;
        // The picture's name is built from the tile number: style 3 gives "Banner_Graph3", symbol
        // 3 gives "Banner_Pattern3".
        tile = TextureMgr.Instance.IconSpt.GetTile(part.type switch
        {
            AllianceEmblemItemType.Style => "Banner_Graph" + _Global.GetString(part.tile),
                AllianceEmblemItemType.Symbol => "Banner_Pattern" + _Global.GetString(part.tile),
                _ => "Banner",
        });
        tileColor = drawBg ? Grey : AllianceEmblemMgr.GetColor(part.color);
        UpdateData();
    }

    public override void UpdateData()
    {
        // Cleared first, so the highlight does not linger from an earlier part. A locked part does
        // not ask and stays unlit.
        Highlighted = false;
        if (Data is { locked: false }) handlerDelegate?.handleItemAction(Updated, this);
    }

    public override void Draw()
    {
        if (!visible || Data == null || tile == null) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        if (IsPaint())
        {
            // Measured inside the group, where the row's own middle can be turned into a place on
            // the screen. The editor points its tip there.
            Middle = gui.ToPixels(new(rect.Width / 2, rect.Height / 2));
            var (color, shade) = (gui.Color, Data.locked ? Grey : Color.White);
            if (Highlighted) Fill(new(0, 0, rect.Width, rect.Height), color * Chosen);
            if (drawBg) Fill(tileRect, color * Paper * shade);
            // The tints multiply: a locked part is darkened by half on top of its own colour and
            // that of the page.
            gui.Color = color * tileColor * shade;
            tile.Draw(tileRect);
            gui.Color = color;
            if (Data.locked && lockTex != null) gui.Picture(lockRect, lockTex);
        }
        // Outside the paint check, because the button also needs the input passes.
        btnCover.Draw();
        gui.EndGroup();
    }

    private void Fill(RectF place, Color color)
    {
        if (white == null) return;
        var gui = Gui.Current;
        var before = gui.Color;
        gui.Color = color;
        gui.Picture(place, white);
        gui.Color = before;
    }
}
