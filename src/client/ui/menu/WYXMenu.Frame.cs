using Highmarch.Engine;

namespace Highmarch.Client;

// The wooden frame that a menu gets unless its file says otherwise.
public partial class WYXMenu
{
    public bool setDefautlFrame = true;
    public Tile? titleBack, bgMiddleBodyPic, bgBottomBodyPic;
    /// <summary>Where the middle background begins.</summary>
    public int bgStartY;
    /// <summary>How often the margin's picture is repeated.</summary>
    public int repeatTimes;
    protected ITexture? marginT;

    private void MakeFrame()
    {
        var textures = TextureMgr.Instance;
        bgMiddleBodyPic = BackgroundTile("ui_bg_wood");
        if (frameTop != null)
        {
            frameTop.Sys_Constructor();
            frameTop.useTile = false;
            frameTop.mystyle.Normal.Background = textures.LoadTexture("frame_metal_top", TextureType.DECORATION);
            frameTop.mystyle.Border = new(27, 27, 0, 0);
            frameTop.rect.Height = 46;
        }
        titleBack = textures.BackgroundSpt.GetTile("bg_ui_second_layer");
        titleBack.rect = new(0, 0, titleBack.rect.Width, titleBack.rect.Height);
        bgBottomBodyPic = textures.BackgroundSpt.GetTile("tool bar_bottom");
        marginT = textures.LoadTexture("ui_bg_wood_wen", TextureType.DECORATION);
    }

    /// <summary>Has the frame painted while the player looks at his city: else the first page comes without its wood.</summary>
    internal static void PaintFrameAhead()
    {
        foreach (var name in (string[])["ui_bg_wood", "bg_ui_second_layer", "frame_metal_top"]) TextureMgr.Instance.FindPicture(name)?.Ask(Stage.Current.Density);
    }

    private long boardedIn = -10;

    /// <summary>Whether nothing of the scene is seen behind the menu: it rests in its place and has painted its boards in the frame before.</summary>
    internal bool CoversScene =>
        visible && Stage.Current.Clock.Frame - boardedIn <= 1 && rect is { X: <= 0, Y: <= 0, Right: >= CanvasWidth, Bottom: >= CanvasHeight } && m_scale == 1 && m_color.A >= 1;

    /// <summary>Makes a tile of a whole background picture.</summary>
    protected static Tile? BackgroundTile(string name) =>
        TextureMgr.Instance.LoadTexture(name, TextureType.BACKGROUND) is { } picture ? TileSprite.CreateTile(picture, name) : null;

    /// <summary>The middle background over the whole menu, and over the part of the canvas that it leaves free.</summary>
    public virtual void DrawMiddleBg()
    {
        if (bgMiddleBodyPic != null)
        {
            var whole = new RectF(0, bgStartY, CanvasWidth, rect.Height);
            var seen = new RectF(0, Math.Clamp(bgStartY, 0, CanvasHeight), CanvasWidth, Math.Min(rect.Height, CanvasHeight));
            bgMiddleBodyPic.Draw(whole);
            if (seen != whole) bgMiddleBodyPic.Draw(seen);
            if (IsPaint()) boardedIn = Stage.Current.Clock.Frame;
        }
        DrawScenery();
        prot_drawFrameLine();
    }

    protected virtual void prot_drawFrameLine() { }

    public void DrawMiddleBg(float width) => DrawMiddleBg(width, 0);
    public virtual void DrawMiddleBg(float width, float startx) => DrawMiddleBg(width, (int)rect.Height, startx);
    public void DrawMiddleBg(float width, float height, float startx) => bgMiddleBodyPic?.Draw(new RectF(startx, bgStartY, width, height));
}
