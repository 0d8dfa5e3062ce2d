using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Shows any amount of data in rows copied from a template: only as many as fit the page, which take their places and data anew
/// while the list scrolls. The owner calls <see cref="Init(ListItem)"/> once and <see cref="SetData"/> when it has other data.
/// </summary>
public partial class ScrollList : UIObject, ITouchable
{
    public enum ORIENTATION { HORIZONTAL, VERTICAL }

    public enum Panel_State { PANEL_IDL, PANEL_DRAG, PANEL_SLIDE, PANEL_REBOUND, PANEL_LISTITEM_FADEOUT, PANEL_MOVE, PANEL_STATE_NUM }

    public ScrollBar? scrollBar;
    public Button? btnNextPage, btnPrevPage;
    /// <summary>Fingers move the list from everywhere; false: only from <see cref="actRect"/>, which follows the list when it is bound.</summary>
    public bool HoleScreenAct = true, bindActRectToRect = true;
    public RectF actRect;
    /// <summary>From row to row and from column to column. Without them the template tells.</summary>
    public int rowDist, colDist;
    public int fadeoutSpeed = 3;
    public float moveTime = 0.04f;
    public int multiple = 100, speed = 5;
    public float gap = 0.01f;
    /// <summary>Lengthens the content when rows are made lower than they are.</summary>
    public bool lastItemScale = true;
    /// <summary>Who hears of the rows' actions.</summary>
    public IEventHandler? itemDelegate;
    /// <summary>Told in every frame of a drag, and in that of its end.</summary>
    public Action? onDragFnished;

    private readonly PanelMotion motion;
    private List<ListItem> m_itemsList = [];
    private ListItem? m_itemTemplate;
    private float itemScaleY = 1;
    private int offsetRowDist, offsetColDist;
    private bool isCanOffset;

    public ScrollList() => motion = new(GetAbsoluteRect) { moveThreshold = 5, s_fAcceloration = 800, Moving = OnStateTransition };

    /// <summary>How many rows and columns a page has; a part of one counts.</summary>
    public int rowPerPage { get; private set; }
    public int colPerPage { get; private set; }

    /// <summary>The list follows fingers and its data; without it, the rows alone are updated when <see cref="updateableItem"/> is set.</summary>
    [Live]
    public bool updateable { get; set; } = true;
    [Live]
    public bool updateableItem { get; set; }

    public ORIENTATION orientation
    {
        get => motion.Vertical ? ORIENTATION.VERTICAL : ORIENTATION.HORIZONTAL;
        set => motion.Vertical = value == ORIENTATION.VERTICAL;
    }

    public bool autoArrange { get => motion.autoArrange; set => motion.autoArrange = value; }
    public int moveThreshold { get => motion.moveThreshold; set => motion.moveThreshold = value; }
    public float smoothTime { get => motion.smoothTime; set => motion.smoothTime = value; }
    public float s_fAcceloration { get => motion.s_fAcceloration; set => motion.s_fAcceloration = value; }
    public float s_slideDist { get => motion.s_slideDist; set => motion.s_slideDist = value; }

    // The list speaks of lines: rows of a vertical list, columns of a horizontal one.
    private bool Vertical => motion.Vertical;
    private int PerLine => Vertical ? colPerPage : rowPerPage;
    private int LinesPerPage => Vertical ? rowPerPage : colPerPage;
    private int Pitch => Vertical ? rowDist : colDist;
    private float Extent => Vertical ? rect.Height : rect.Width;

    public void Init(ListItem itemTemplate)
    {
        foreach (var row in m_itemsList) TryDestroy(row);
        m_itemTemplate = itemTemplate;
        itemScaleY = 1;
        TakePitches(itemTemplate);
        SetRow_Col_PerPage();
        Begin([]);
        btnNextPage?.OnClick = onNavigatorDown;
        btnPrevPage?.OnClick = onNavigatorUp;
        btnNextPage?.isStep = true;
        btnPrevPage?.isStep = true;
        motion.Stop();
    }

    /// <summary>Makes a list of rows that exist already.</summary>
    public void Init(ListItem[] itemArray)
    {
        foreach (var row in itemArray) row.Init();
        if (itemArray.Length > 0) GuardPitches(itemArray[0]);
        (rowPerPage, colPerPage) = (CountUp(rect.Height, rowDist), CountUp(rect.Width, colDist));
        Begin([.. itemArray]);
    }

    private void Begin(List<ListItem> rows)
    {
        base.Init();
        m_itemsList = rows;
        (motion.m_nOffSet, motion.responseAngle, motion.Bar) = (0, 0, scrollBar);
        motion.m_bMoveDown = motion.m_bMoveRight = updateableItem = false;
        scrollViewVector.Y = dataLen = 0;
        updateable = true;
        scrollBar?.Init();
        scrollBar?.Show();
        scrollBar?.Hide();
    }

    private void TakePitches(ListItem row)
    {
        if (inScreenAspect)
        {
            (row.inScreenAspect, row.lockWidthInAspect, row.lockHeightInAspect) = (true, lockWidthInAspect, lockHeightInAspect);
            (rowDist, colDist) = ((int)row.Pitch.Y, (int)row.Pitch.X);
            var scale = GetScreenScale();
            if (lockWidthInAspect)
            {
                itemScaleY = Math.Clamp(scale.Y, 0.7f, 1.2f) / (_Global.isIphoneX() ? _Global.GetIphoneXScaleY() : 1);
                rowDist = (int)MathF.Round(itemScaleY * rowDist);
            }
            else if (lockHeightInAspect) colDist = (int)MathF.Round(Math.Clamp(scale.X, 0.7f, 1.2f) * colDist);
        }
        GuardPitches(row);
    }

    /// <summary>A pitch that nobody told would make endless pages: the row's own serves then.</summary>
    private void GuardPitches(ListItem row)
    {
        if (rowDist < 1) rowDist = Math.Max(1, (int)row.Pitch.Y);
        if (colDist < 1) colDist = Math.Max(1, (int)row.Pitch.X);
    }

    /// <summary>To be called when the list has changed its size.</summary>
    public void SetRow_Col_PerPage()
    {
        rowPerPage = CountUp(rect.Height, isCanOffset ? offsetRowDist : rowDist);
        colPerPage = CountUp(rect.Width, isCanOffset ? offsetColDist : colDist);
    }

    /// <summary>Sets other distances between rows and columns with which the page is reckoned.</summary>
    public void SetCanOffset(int rowDist, int colDist) => (offsetRowDist, offsetColDist, isCanOffset) = (rowDist, colDist, true);

    public void SetColPerPage(int count) { }
    public void SetRowPerPage(int count) { }
    public void RemoveIem() { }

    private static int CountUp(float all, int each) => each < 1 ? 0 : (int)MathF.Ceiling(all / each);
}
