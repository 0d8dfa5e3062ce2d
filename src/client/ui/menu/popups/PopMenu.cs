using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The base of dialogs and small screens: a framed sheet of paper over the screen below, which stays drawn.</summary>
public class PopMenu : WYXMenu
{
    /// <summary>Height of one repeat of the margin's picture.</summary>
    public const float UI_BG_WOOD_WEN_HEIGHT = 20;

    private const int LeastRows = 2, SheetEdge = 40, LeastSheet = 300;

    // One for all pop-ups, so that making one costs nothing.
    private static readonly Action CloseTop = () => MenuMgr.Instance.PopMenu("");

    /// <summary>The frame around the sheet; every pop-up's file brings it.</summary>
    public SimpleLabel? frameSimpleLabel;
    /// <summary>Where the paper lies inside the frame.</summary>
    protected RectF backRect;
    private RectF m_rdRect;
    /// <summary>The sheet's place as the pop-up's file tells it.</summary>
    private RectF whole;
    /// <summary>Keeps the pop-up's shape on a screen of any shape.</summary>
    protected bool m_lockRadio = true;

    /// <summary>Where a pop-up is drawn, and under which matrix.</summary>
    public readonly record struct RenderInfo(RectF rdRect, Matrix3x2 matrix);

    public bool LockRadio { get => m_lockRadio; set => m_lockRadio = value; }

    /// <summary>Where the pop-up really stood when it was drawn last.</summary>
    public RectF GetRenderRect() => m_rdRect;

    public override void Init()
    {
        base.Init();
        var textures = TextureMgr.Instance;
        canBeBottom = false;
        if (btnClose != null) DressCloseButton(btnClose);
        if (frameSimpleLabel != null)
        {
            frameSimpleLabel.Sys_Constructor();
            frameSimpleLabel.mystyle.Border = new(65, 65, 65, 65);
            frameSimpleLabel.rect = new(0, 0, rect.Width, rect.Height - 3);
            DrawFrameByTile("popup1_transparent");
        }
        bgStartY = 0;
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        SetPaperWidth(rect.Width);
        if (setDefautlFrame) marginT = textures.LoadTexture("ui_bg_wood_wen", TextureType.DECORATION);
        resetLayout();
    }

    public override void OnPush(object? param)
    {
        checkIphoneXAdapter();
        PlayModalOpen();
    }

    public virtual void resetLayout() => ResetLayoutWithRectOffset(default);

    /// <summary>Lets the sheet end at a height, below what it shows. It keeps its middle, so not while it zooms.</summary>
    protected void EndSheet(float at)
    {
        if (whole.Height == 0) whole = rect;
        var height = Math.Min(at, whole.Height);
        if (height == rect.Height) return;
        rect = whole with { Y = whole.Y + (whole.Height - height) / 2, Height = height };
        resetLayout();
    }

    /// <summary>Gives the sheet its full height, for pages that need all of it.</summary>
    protected void OpenSheet() => EndSheet(float.MaxValue);

    /// <summary>Ends the sheet below a list's rows; an empty one leaves room for a word.</summary>
    /// <param name="from">Where the page begins on which the list stands.</param>
    protected void EndSheetBelow(ScrollList list, int rows, float from = 0) => EndSheet(from + list.rect.Y + Math.Max(rows, LeastRows) * list.rowDist + SheetEdge);

    /// <summary>Ends the sheet below what stands in a view.</summary>
    protected void EndSheetBelow(ScrollView view) => EndSheet(Math.Max(LeastSheet, view.rect.Y + Math.Min(view.rect.Height, view.ContentHeight) + SheetEdge));

    /// <summary>Lays frame and paper out inside of insets.</summary>
    public void ResetLayoutWithRectOffset(RectOffset insets)
    {
        repeatTimes = (int)((rect.Height - 15 - insets.Vertical) / UI_BG_WOOD_WEN_HEIGHT);
        backRect = new(insets.Left + 5, insets.Top + 5, rect.Width - 15 - insets.Horizontal, rect.Height - 15 - insets.Vertical);
        frameSimpleLabel?.rect = new(insets.Left, insets.Top - 7, rect.Width - insets.Horizontal, rect.Height - insets.Vertical + 7);
        btnClose?.setXY(btnClose.rect.X - insets.Right, btnClose.rect.Y + insets.Top);
    }

    public override void Draw()
    {
        if (!Draws) return;
        var info = priv_calcLockRadioValueInfo(rect, m_scale, m_lockRadio);
        m_rdRect = info.rdRect;
        if (adapterIphoneX)
            DrawFramed(info.matrix * Matrix3x2.CreateScale(scaleX, iphoneXSacleY), new(m_rdRect.X, m_rdRect.Y * scaleY + offsetY, m_rdRect.Width, m_rdRect.Height));
        else DrawFramed(info.matrix, m_rdRect);
    }

    protected override void DrawBody()
    {
        base.DrawBody();
        frameSimpleLabel?.Draw();
        btnClose?.Draw();
        DrawLastItem();
    }

    public override void DrawBackground()
    {
        if (!IsPaint()) return;
        Gui.Current.BeginGroup(backRect);
        DrawMiddleBg((int)backRect.Width, 0);
        Gui.Current.EndGroup();
    }

    public override void DrawTitle() => title?.Draw();

    /// <summary>Draws what lies in front of the frame and the close button.</summary>
    public virtual void DrawLastItem() { }

    /// <summary>
    /// With the lock, the canvas grows to the screen's shape, so that both axes have one scale; the pop-up keeps its size and its relative place.
    /// </summary>
    public RenderInfo priv_calcLockRadioValueInfo(RectF inRect, float scale, bool lockRadio)
    {
        var zoom = Matrix3x2.CreateScale(scale);
        if (!lockRadio) return new(inRect, Gui.Current.Matrix * zoom);
        var screen = Stage.Current.Screen;
        var (across, down) = (screen.X * 960, screen.Y * 640);
        var (kx, ky) = across > down ? (across / down, 1f) : (1f, down / across);
        var center = inRect.Center * new Vector2(kx, ky);
        return new(
            new(center.X - inRect.Width / 2, center.Y - inRect.Height / 2, inRect.Width, inRect.Height),
            _Global.calcGUIMatrix(640 * kx, 960 * ky) * zoom);
    }

    protected void DrawFrameByTile(string name)
    {
        if (frameSimpleLabel == null || TextureMgr.Instance.IconSpt is not { } icons) return;
        frameSimpleLabel.useTile = true;
        frameSimpleLabel.tile = icons.GetTile(name);
    }

    protected void SetPaperWidth(float width)
    {
        if (bgMiddleBodyPic is { } paper) paper.rect = new(paper.rect.X, paper.rect.Y, width, paper.rect.Height);
    }

    protected void DressCloseButton(Button close)
    {
        close.rect = new(rect.Width - 108, 0, 108, 111);
        var style = close.mystyle;
        if (style.Normal.Background == null)
        {
            style.Normal.Background = TextureMgr.Instance.LoadTexture("button_popup1_close_normal", TextureType.BUTTON);
            style.Active.Background = TextureMgr.Instance.LoadTexture("button_popup1_close_down", TextureType.BUTTON);
        }
        if (style.Normal.Background is { Size: var size }) style.Overflow = new((int)size.X - 100, -8, -11, (int)size.Y - 100);
        close.OnClick = CloseTop;
    }
}
