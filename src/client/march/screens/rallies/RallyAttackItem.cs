/*
 * Shows one rally as a row and passes its button presses to the list's delegate, as Select with
 * the rally or Locate with the target's coordinates. ShowTime keeps the countdown and bar going
 * from Update. RallyDetailedInfo uses ShowTime and ShowFace too, and RallyParnerInfoItem uses
 * ShowFace, so a change to them reaches those screens.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A rally in the war hall's list.</summary>
public sealed class RallyAttackItem : ListItem
{
    public const string Select = "select_rally", Locate = "locate";

    public Label back = null!, fromUserPhoto = null!, fromName = null!, toName = null!, slot = null!, marchSize = null!, updateTime = null!;
    public Button toXYBtn = null!;
    public ProgressBar timeProgressBar = null!;

    private PBMsgRallySocket rallyData = new();
    /// <summary>
    /// The seconds left that the label shows now. The count is 0 or more, so -1 matches none and
    /// forces a new text.
    /// </summary>
    private long shown = -1;

    public override void Init()
    {
        base.Init();
        timeProgressBar.Init();
        btnSelect?.txt = Datas.getArString("Common.Details");
        btnSelect?.OnClick = () => handlerDelegate?.handleItemAction(Select, rallyData);
        toXYBtn.OnClick = () => handlerDelegate?.handleItemAction(Locate, (rallyData.toX, rallyData.toY));
    }

    public override void SetRowData(object? data)
    {
        (rallyData, shown) = (data as PBMsgRallySocket ?? rallyData, -1);
        ShowFace(fromUserPhoto, rallyData.fromUserPhoto);
        fromName.txt = rallyData.fromName;
        toName.txt = $"Target: {rallyData.toName}";
        toXYBtn.txt = $" ({rallyData.toX},{rallyData.toY})";
        slot.txt = $"Solt: {rallyData.curSize}/{rallyData.maxSize}";
        marchSize.txt = $"March size: {_Global.NumSimlify(rallyData.curCount)}/{_Global.NumSimlify(rallyData.maxCount)}";
        ShowTime(rallyData, updateTime, timeProgressBar, ref shown);
    }

    internal static void ShowFace(Label label, string avatar) =>
        label.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(AvatarMgr.Instance.GetAvatarTextureName(avatar));

    // PERF: the text is made when the second changes, not in each frame.
    internal static void ShowTime(PBMsgRallySocket rally, Label label, ProgressBar bar, ref long shown)
    {
        // Once the end has passed this stays at 0, so the text and the bar are no longer touched.
        var left = Math.Max(0, rally.endTimeStamp - GameMain.unixtime);
        if (left == shown) return;
        shown = left;
        label.txt = rally.rallyStatus switch { 1 => $"Waiting: {_Global.timeFormatStr(left)}", 2 => $"Attacking: {_Global.timeFormatStr(left)}", _ => label.txt };
        // With start 1000, end 1600 and now 1150, the bar gets a range of 600 and a value of 150,
        // while the label counts 450. Equal stamps still give a range of 1, not 0.
        bar.Init(null, 0, Math.Max(1, rally.endTimeStamp - rally.startTimeStamp));
        bar.SetCurValue(GameMain.unixtime - rally.startTimeStamp);
    }

    public override void Update()
    {
        base.Update();
        ShowTime(rallyData, updateTime, timeProgressBar, ref shown);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // The order is that of painting, so back must come first or it would cover the rest.
        foreach (var part in (ReadOnlySpan<UIObject?>)[back, fromUserPhoto, fromName, toName, timeProgressBar, toXYBtn, slot, marchSize, btnSelect, updateTime]) part?.Draw();
        Gui.Current.EndGroup();
    }
}
