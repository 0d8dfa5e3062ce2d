using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows a text, a picture or both: the picture is an atlas tile, or what the style has behind the text.</summary>
public partial class Label : SimpleUIObj
{
    public ITexture? image;
    public RectF sourceRect;
    /// <summary>Longer texts are cut for good when they are drawn.</summary>
    public int maxChar = 999;
    public bool useTile, drawTileByGraphics;
    public Material? material;

    private readonly NamedBackgrounds backgroundDic = new();
    private Tile? _tile;

    public string tileName { get; private set; } = "";

    /// <summary>The picture from an atlas. It shows only with <see cref="useTile"/>.</summary>
    public Tile? tile
    {
        get => _tile;
        set => (_tile, tileName) = (value, value?.name ?? "");
    }

    /// <summary>Changes the tile to another picture of its atlas; nothing without a tile.</summary>
    [Live]
    public string TileName
    {
        get => _tile?.name ?? "";
        set
        {
            if (_tile == null) return;
            _tile.name = value;
            tileName = TileName;
        }
    }

    public TileSprite TileSprite { set => tile = value.GetTile(null); }

    [Live]
    public ITexture? Background { get => mystyle.Normal.Background; set => mystyle.Normal.Background = value; }

    /// <summary>Draws inside a group of its own, which cuts what sticks out.</summary>
    public bool InGroup { get; set; }

    public int Top { set => rect.Y = value; }
    public int Left { set => rect.X = value; }

    public void setBackground(string? picPath, string textureType) => backgroundDic.Put(mystyle, picPath, textureType);

    /// <summary>Takes over place and style; the style is the same object from then on.</summary>
    public void Copy(Label src) => (rect, mystyle, category, content) = (src.rect, src.mystyle, src.category, src.content);

    public virtual void Start() { }
    public override void Update() { }
    public override void OnPopOver() => TryDestroy(this);

    public int GetTxtHeight()
    {
        SetFont();
        return (int)_Global.CalcTextHeight(mystyle, txt, rect.Width);
    }

    /// <summary>The width of picture and text on one line.</summary>
    public float GetWidth()
    {
        SetFont();
        return _Global.GUICalcWidth(mystyle, prot_getGUIContent(txt, image, tips));
    }

    public void SetRectWHFromTile()
    {
        if (useTile && _tile is { IsValid: true, prop: { } prop }) (rect.Width, rect.Height) = (prop.LogicRect.Width, prop.LogicRect.Height);
    }

    private void CutText()
    {
        if (txt?.Length > maxChar) txt = RichText.Cut(txt, maxChar, mystyle.RichText);
    }
}
