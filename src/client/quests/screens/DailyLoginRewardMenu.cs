/*
 * Runs the monthly login calendar as a pop-up. Init copies the manager's data, lets BuildGrid lay
 * out cells and buttons, and may start the opening flight. A tap goes through OnCell to the
 * bubble, which sends the claim; the answer returns in handleNotification. Without data the menu
 * keeps its loading title and draws nothing else of its own. OnPopOver drops data, cells and
 * buttons together.
 */
using System.Collections;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The gifts of the month, a cell for each day. A tap tells what a day gives; those that have come can be claimed.</summary>
public sealed partial class DailyLoginRewardMenu : PopMenu
{
    /// <summary>How a cell is shown: the item's name and picture, and its place in the pop-up.</summary>
    public sealed record CellDisplayData(string itemName, Tile itemImage, RectF TheRect);

    public Label? bgBorder, divisionLine, descLbl;
    public ClaimBubble claimBubble = null!;
    /// <summary>The pop-up's height without the grid, and where the grid begins.</summary>
    public float baseHeight, baseLineYPos;
    public float cellBgSize, cellMargin;
    public Vector2 borderAugmentSize;

    private DailyLoginRewardData? data;
    /// <summary>
    /// loginDayCnt says how many cells are open, days how many are painted; days is never more than
    /// data.Length.
    /// </summary>
    private int loginDayCnt, days;
    private CellDisplayData[] cellDisplayDataArray = [];
    private SimpleButton[] cellBtns = [];
    private bool firstOpenToday;

    private static DailyLoginRewardMgr Model => DailyLoginRewardMgr.Instance;

    public CellDisplayData GetCellDisplayDataAtIndex(int index) => cellDisplayDataArray[index];

    public override void Init()
    {
        // Must be read before HasNotOpenedUI is cleared below, or the flight would not play on the
        // first opening.
        firstOpenToday = Model is { HasNotOpenedUI: true, FirstLoginToday: true };
        specialAnimFrame = 0;
        title?.txt = Datas.getArString("Common.Loading");
        descLbl?.txt = "";
        bgBorder?.setBackground("Login_kuang", TextureType.DECORATION);
        divisionLine?.setBackground("between line", TextureType.DECORATION);
        claimBubble.Init(this);
        BuildGrid();
        base.Init();
        Model.HasNotOpenedUI = false;
        // Comes after BuildGrid, since the flight needs the cells and the final size of the menu.
        if (data != null && (firstOpenToday || alwaysPlayFirstLoginAnim)) PlayFirstOpenAnim();
    }

    private void BuildGrid()
    {
        (data, loginDayCnt) = (Model.Data, Model.LoginDayCnt);
        if (data == null) return;
        // The grid may have more cells than the month has days.
        days = data.CurrentMonth is >= 1 and <= 12
            ? Math.Min(data.Length, DateTime.DaysInMonth(DateTimeOffset.FromUnixTimeSeconds(GameMain.unixtime).Year, data.CurrentMonth))
            : data.Length;
        var pitch = cellBgSize + cellMargin;
        // The last column and row have no margin behind them: 7 columns of 80 with margin 10 are
        // 620 wide.
        var (wide, high) = (pitch * data.ColCnt - cellMargin, pitch * data.RowCnt - cellMargin);
        var left = (rect.Width - wide) / 2;
        // Cells run row by row: with 7 columns, index 9 lies in column 2 of row 1, both counted
        // from 0.
        cellDisplayDataArray = [.. Enumerable.Range(0, data.Length).Select(i => new CellDisplayData(
            Datas.getArString("itemName.i" + _Global.GetString(data[i].ItemId)), TextureMgr.Instance.IconSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(data[i].ItemId)),
            new(left + pitch * (i % data.ColCnt), baseLineYPos + pitch * (i / data.ColCnt), cellBgSize, cellBgSize)))];
        // The lambda's own i stays with each button, so it reports the right cell later.
        cellBtns = [.. cellDisplayDataArray.Select((cell, i) => new SimpleButton { rect = cell.TheRect, OnClick = () => OnCell(i) })];
        rect.Height = baseHeight + high;
        // Centres the menu in a height of 960: one that is 560 high starts at 200.
        rect.Y = (960 - rect.Height) / 2;
        bgBorder?.rect = new(left - borderAugmentSize.X, baseLineYPos - borderAugmentSize.Y, wide + 2 * borderAugmentSize.X, high + 2 * borderAugmentSize.Y);
        title?.txt = Datas.GetFormattedString("Dailylogin.Logintitle", Datas.getArString("Common.Month" + _Global.GetString(data.CurrentMonth)));
        Describe();
    }

    private void Describe() =>
        descLbl?.txt = Model.AllClaimed ? Datas.getArString("Dailylogin.Logindesc_2") : Datas.GetFormattedString("Dailylogin.Logindesc_1", loginDayCnt) + "\n" + _Global.NewDay();

    /// <summary>Another day has begun while he looks at it.</summary>
    protected override object?[] Now => [Model.LoginDayCnt];

    /// <summary>
    /// The new count opens further cells at the next paint, as IsOpen reads it there; the grid
    /// itself is not built again.
    /// </summary>
    protected override void ShowNow()
    {
        loginDayCnt = Model.LoginDayCnt;
        if (data != null) Describe();
    }

    private void OnCell(int index)
    {
        // While the bubble is open, a tap on a cell closes it and does not open another.
        if (claimBubble.IsShowing)
        {
            claimBubble.Hide();
            return;
        }
        if (data == null || data[index].ItemId < 1) return;
        var (column, row) = (index % data.ColCnt, index / data.ColCnt);
        // Doubling avoids halves: of 7 columns, column 3 is the middle (6 against 6). Of 6 columns
        // none is; column 2 counts as left and column 3 as right.
        var align = (2 * column).CompareTo(data.ColCnt - 1) switch { 0 => ClaimBubble.ArrowAlign.Middle, < 0 => ClaimBubble.ArrowAlign.Left, _ => ClaimBubble.ArrowAlign.Right };
        // From the middle row on the arrow points down, which puts the bubble above the cell; of 5
        // rows these are rows 2 to 4.
        var direction = 2 * row >= data.RowCnt - 1 ? ClaimBubble.ArrowDir.Down : ClaimBubble.ArrowDir.Up;
        claimBubble.Show(index, cellDisplayDataArray[index].TheRect.Center, direction, align);
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        // Any other body becomes null here, and the lookups below pass null on instead of
        // throwing.
        var told = body as Hashtable;
        switch (type)
        {
            case Constant.Notice.DailyLoginRewardClaimSuccess:
                MenuMgr.Instance.PushMessage(Datas.GetFormattedString("DailyLogin.ClaimSuccess", Datas.getArString("itemName.i" + _Global.GetString(told?["itemId"]))));
                // This claim may have been the last one open, which changes the text.
                Describe();
                break;
            case Constant.Notice.DailyLoginRewardClaimFailure:
                ErrorMgr.Instance.PushError("", _Global.GetString(told?["errMsg"]), false, Datas.getArString("Common.OK_Button"), null);
                break;
        }
    }

    public override void DrawItem()
    {
        if (data == null) return;
        // The bubble gets input before the cells beneath it, but is painted last so that it covers
        // them.
        if (!IsPaint())
        {
            claimBubble.Draw();
            foreach (var button in cellBtns) button.Draw();
            return;
        }
        divisionLine?.Draw();
        bgBorder?.Draw();
        DrawCells();
        descLbl?.Draw();
        DrawSparkles();
        DrawFirstOpenAnim();
        claimBubble.Draw();
    }

    public override void Update()
    {
        base.Update();
        Sparkle();
        UpdateFirstOpenAnim();
    }

    public override void OnPop()
    {
        base.OnPop();
        // A flight still running would look for today's cell after OnPopOver has emptied the
        // array, and Update does not check data.
        StopFirstOpenAnim();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        claimBubble.OnParentPopOver();
        (cellBtns, cellDisplayDataArray, data) = ([], [], null);
    }
}
