/*
 * Shows one piece of gear in a cell that can be filled again and again. Setting TheArm does the
 * main work: it clears the red state, picks background and frame in InitPicName, and loads and
 * fits the icon in InitLabel. SetRowData fills a list row and also sets stars, visibility and
 * touch registration, while SetUIData only sets the piece and fits the icon to the cell. A piece
 * with PlayerID -1 is a placeholder that fills up a list. Init registers the cell for touches and
 * comes before any data.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece as a square: in the list of the store, on the knight, or under the pointer while it is dragged. Each part may be missing.</summary>
public sealed partial class GearScrollViewItem : ListItem, ITouchable, IDraggedThing
{
    public enum ItemType { Scroll, Blank, Knight, ArmPanel, Move }

    /// <summary>What the cell is, and where a dragged one has come from.</summary>
    public sealed class Tag
    {
        /// <summary>
        /// A new moving cell has Blank as its source until OnLongPress notes where the piece was
        /// picked up; the release handlers decide by it.
        /// </summary>
        public ItemType type = ItemType.Scroll, sourceType = ItemType.Blank;
        /// <summary>The place on the knight, -1 for none.</summary>
        public int position = -1;
    }

    private const int Order = 10, Empty = -1;

    public Button? btn;
    public Label? lblIcon, number;
    public StarLevel? star;
    public FlashLabel? hilight;
    public SimpleButton? leftButton;
    public Label[] stars = [];
    public int margin;

    /// <summary>The pictures of pieces have grounds of their own.</summary>
    private const float RedShinesThrough = 0.45f;

    private readonly SimpleLabel m_gearFrame = new();
    private Arm? mArm;
    private bool isRed, useSensingArea;
    private RectF sensingArea;
    private Vector2 mAbsoluteVector;
    private Action<ITouchable>? mActivated;

    [Live] public Tag tagItem { get; set; } = new();
    [Live] public bool UseIcon { get; set; }
    public float PicWidth { get; private set; }
    public float PicHeight { get; private set; }

    int IDraggedThing.ThingId => mArm?.PlayerID ?? Empty;
    string IDraggedThing.SourceType => tagItem.sourceType.ToString();

    /// <summary>
    /// False also while there is no piece at all.
    /// </summary>
    private bool IsPlaceholder => mArm?.PlayerID == Empty;

    public override void Init()
    {
        base.Init();
        number?.txt = "";
        if (hilight != null)
        {
            hilight.Init();
            hilight.setBackground("kuang1", TextureType.DECORATION);
            hilight.SetVisible(false);
            (hilight.From, hilight.To) = (1, 1);
        }
        leftButton?.SetVisible(false);
        // A SensingArea that was set before Init is lost here.
        useSensingArea = UseIcon = false;
        // GearItems takes this registration back for blank and moving cells.
        GestureManager.Instance.RegistTouchable(this);
    }

    [Live]
    public Arm? TheArm
    {
        get => mArm;
        set
        {
            mArm = value;
            // Null only forgets the piece; the pictures stay as they were.
            if (value == null) return;
            // Cleared before InitPicName reads it, so IsRed has to be set after the piece.
            isRed = false;
            btn?.Init();
            InitPicName();
            InitLabel();
            star?.Level = value.StarLevel;
        }
    }

    private void InitPicName()
    {
        if (btn == null || mArm == null) return;
        btn.setNorAndActBG(isRed ? "Equipment_bg_red" : "Equipment_bg", IsPlaceholder ? "Equipment_bg" : "Equipment_bg2");
        if (lblIcon != null) (lblIcon.alphaEnable, lblIcon.alpha) = (true, isRed ? RedShinesThrough : 1);
        m_gearFrame.rect = btn.rect;
        // Frame joins the stars in pairs by whole division: 3 gives 4 / 2 = 2 and 4 gives 5 / 2 =
        // 2, so both share a picture. Without stars, or above 6, the tier decides.
        m_gearFrame.mystyle.Normal.Background = isRed || IsPlaceholder ? null : Frame(mArm);
    }

    /// <summary>Golden for advance stars, else in the colour of the tier.</summary>
    internal static ITexture? Frame(Arm arm) => arm.Star is >= 1 and <= 6
        ? TextureMgr.Instance.LoadTexture("gear circle_" + _Global.GetString((arm.Star + 1) / 2), TextureType.GEAR) : GearManager.Instance.GetGearFrameLabel(arm);

    private void InitLabel()
    {
        // A placeholder leaves the picture of the earlier piece in the label, which is why
        // SetRowData hides the label.
        if (lblIcon == null || IsPlaceholder) return;
        var picture = TextureMgr.Instance.GetGearIcon(GearManager.Instance.GetImageName(mArm!));
        (lblIcon.tile, lblIcon.useTile) = (picture, true);
        // The logical size is preferred, then that of the source image. With neither the size is
        // zero, and CalculateDrawRect avoids Fit, which would divide by it.
        var size = picture.prop?.LogicRect is { Width: > 0 } whole ? new Vector2(whole.Width, whole.Height) : picture.SourceImage?.Size ?? Vector2.Zero;
        CalculateDrawRect(new(0, 0, size.X, size.Y));
    }

    /// <summary>Makes the picture as large as the button allows, in proportion.</summary>
    public void CalculateDrawRect(RectF picture)
    {
        (PicWidth, PicHeight) = (picture.Width, picture.Height);
        lblIcon?.rect = btn != null && PicWidth > 0 && PicHeight > 0 ? Fit(btn.rect) : new(0, 0, PicWidth, PicHeight);
    }

    private RectF Fit(RectF into)
    {
        // The tighter side decides: a picture of 200 by 100 in a square of 100 gets min(0.5, 1) =
        // 0.5 and is drawn 100 by 50, in the middle.
        var scale = Math.Min(into.Width / PicWidth, into.Height / PicHeight);
        return _Global.CalculateLeftTopFromCenter(into.Center.X, into.Center.Y, PicWidth * scale, PicHeight * scale);
    }

    /// <summary>
    /// Moves the cell and fits the icon to all of it, without the margin; unlike SetRect it leaves
    /// the button and the frame alone.
    /// </summary>
    public void WithinRect(RectF area)
    {
        rect = area;
        if (PicWidth > 0 && PicHeight > 0) lblIcon?.rect = Fit(new(0, 0, area.Width, area.Height));
    }

    public override void SetRect(RectF rect)
    {
        this.rect = rect;
        // The margin is halved as a whole number: 5 shifts the icon by 2 and narrows it by 5.
        lblIcon?.rect = PicWidth > 0 && PicHeight > 0 ? Fit(new(margin / 2, 0, rect.Width - margin, rect.Height)) : new(margin / 2, 0, rect.Width - margin, rect.Height);
        btn?.rect = new(0, 0, rect.Width, rect.Height);
        m_gearFrame.rect = new(0, 0, rect.Width, rect.Height);
    }

    public override void SetUIData(object? data)
    {
        UseIcon = false;
        TheArm = data as Arm;
        // The setter has fitted the icon to the button; here it gets the whole cell instead.
        WithinRect(rect);
    }

    public override void SetRowData(object? data)
    {
        // Anything but a piece leaves the row as it was.
        if (data is not Arm arm) return;
        UseIcon = false;
        TheArm = arm;
        SetStars(arm.Star);
        hilight?.SetVisible(false);
        number?.txt = "";
        star?.SetVisible(!IsPlaceholder);
        lblIcon?.SetVisible(!IsPlaceholder);
        // The same cell may get a placeholder and later a real piece, so each filling settles the
        // registration anew.
        if (IsPlaceholder) GestureManager.Instance.RemoveTouchable(this);
        else GestureManager.Instance.RegistTouchable(this);
        // Comes last because setting TheArm has cleared it. GearArmSelect has marked the piece
        // beforehand.
        IsRed = arm.Tag.isRed;
    }

    /// <summary>Whether the cell is red, for a piece that the knight can't wear yet.</summary>
    [Live]
    public bool IsRed
    {
        get => isRed;
        set
        {
            if (mArm == null || IsPlaceholder) return;
            isRed = value;
            // The red state changes background, icon alpha and frame together, so all three are
            // chosen again.
            InitPicName();
        }
    }

    [Live] public int Num { set => number?.txt = _Global.GetString(value); }

    public void Hilighten()
    {
        hilight?.SetVisible(true);
        hilight?.Begin();
    }

    public void Darken() => hilight?.SetVisible(false);

    /// <summary>More than there are marks for changes nothing.</summary>
    public void SetStars(int count)
    {
        if (count > stars.Length) return;
        for (var at = 0; at < stars.Length; at++) stars[at].SetVisible(at < count);
    }
}
