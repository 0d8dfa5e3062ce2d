/*
 * Shows the war's activity log in a scrolling list with two filters and keeps a scroll position
 * for each. AvaCoopMenu drives it: Init, then OnPush when the menu opens, Update and Draw while
 * this is the current tab, and OnPopOver at the end. ResetListData fills the list and either
 * restores the saved offset or runs to the end; Remember saves the offset before the list is
 * refilled or cleared. News of the log arrives through HandleNotification even behind another tab.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What has happened in the war, the newest below; all of it, or what the player took part in.</summary>
public sealed class AvaActivityLogTab : UIObject, IEventHandler
{
    /// <summary>Where each list was left, in this run; the largest number: at its end.</summary>
    private sealed class Memory
    {
        /// <summary>
        /// float.MaxValue stands until Remember first writes an offset here; ResetListData takes it
        /// as the order to run to the end.
        /// </summary>
        public float lastPosAll = float.MaxValue, lastPosMine = float.MaxValue;
    }

    public ToggleButton radioAll = null!, radioMine = null!;
    public Label lblScrollViewFrame = null!, lblBottom = null!, lblBottomBg = null!;
    public ScrollList scrollList = null!;
    public AvaActivityLogListItem listItem = null!;
    public Button btnBottom = null!;

    private RadioGroup radioGroup = new();
    private bool isBtnBottomVisible, wasSeen;

    private static AvaActivityLog Log => GameMain.Ava.ActivityLog;
    private static Memory Last => Stage.Current.One<Memory>();
    private bool IsAll => radioGroup.getSelectedButton() == radioAll;

    public override void Init()
    {
        base.Init();
        (radioAll.txt, radioMine.txt) = (Datas.getArString("AVA.WarRoom_ActivityLog_All"), Datas.getArString("AVA.WarRoom_ActivityLog_MyActions"));
        lblScrollViewFrame.setBackground("square_black", TextureType.DECORATION);
        lblBottomBg.setBackground("Brown_Gradients2", TextureType.DECORATION);
        lblBottom.setBackground("button_flip2_right_normal", TextureType.BUTTON);
        btnBottom.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("Black_Gradients", TextureType.DECORATION);
        btnBottom.OnClick = OnBtnBottom;
        radioGroup = new();
        foreach (var filter in (ToggleButton[])[radioAll, radioMine])
        {
            filter.Init();
            filter.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("radio_box2", TextureType.DECORATION);
            filter.mystyle.OnNormal.Background = TextureMgr.Instance.LoadTexture("radio_box1", TextureType.DECORATION);
            filter.SetSelected(false);
            radioGroup.addButton(filter);
        }
        radioGroup.setSelectedButton(radioAll, false);
        radioGroup.buttonChangedFunc = OnFilterChanged;
        scrollList.Init(listItem);
        scrollList.itemDelegate = this;
    }

    public void OnPush()
    {
        // Stays false until Update runs, which AvaCoopMenu does only for the current tab. Until
        // then Remember writes nothing, so a saved offset outlives a visit in which this tab was
        // not opened.
        wasSeen = false;
        ResetListData(IsAll);
    }

    private void ResetListData(bool all)
    {
        var lastPos = all ? Last.lastPosAll : Last.lastPosMine;
        scrollList.Clear();
        scrollList.SetData(all ? Log.Data : Log.DataFilter0);
        scrollList.ResetPos();
        if (lastPos < float.MaxValue) scrollList.SetOffSet(lastPos);
        else MoveToBottom();
    }

    /// <summary>Behind another tab the list has not yet moved to its place.</summary>
    private void Remember(bool all)
    {
        if (!wasSeen) return;
        if (all) Last.lastPosAll = scrollList.GetOffset();
        else Last.lastPosMine = scrollList.GetOffset();
    }

    private void OnFilterChanged(ToggleButton selected)
    {
        // The filter being left is the one not selected: on a tap on radioMine, selected !=
        // radioAll is true, so the offset goes to lastPosAll before the other list is loaded.
        Remember(selected != radioAll);
        ResetListData(selected == radioAll);
    }

    public void HandleNotification(string? type, object? content)
    {
        if (type == Constant.AvaNotification.ActivityLogUpdated) OnLogUpdate();
    }

    private void OnLogUpdate()
    {
        // Must be asked before SetData: new lines move the end away, and a player who stood there
        // would no longer be followed.
        var follows = (scrollList.HasReachedBottom() || scrollList.m_nMaxOffset <= 1) && scrollList.IsIdle();        // a short list ends where it begins
        scrollList.SetData(IsAll ? Log.Data : Log.DataFilter0);
        if (follows) MoveToBottom();
    }

    private void OnBtnBottom()
    {
        if (!scrollList.HasReachedBottom() && scrollList.IsIdle()) MoveToBottom();
    }

    /// <summary>Runs to the end of the log. Only the last page of the way is to be seen: a long log would take a minute.</summary>
    private void MoveToBottom()
    {
        // Offsets fall toward the end. With a frame 600 high and m_nMaxOffset 5000 the list jumps
        // from 0 to -4400 and only the rest is smooth; from -4700 Math.Min makes no jump.
        scrollList.SetOffSet(Math.Min(scrollList.GetOffset(), scrollList.rect.Height - scrollList.m_nMaxOffset));
        scrollList.SmoothMoveToBottom();
    }

    public void handleItemAction(string action, object? param)
    {
        if (action != AvaActivityLogListItem.GotoTile || param is not AvaActivityLogDataItem log) return;
        MenuMgr.Instance.PopMenu("AvaCoopMenu");
        GameMain.Instance.searchWorldMap2(log.TileXCoord, log.TileYCoord);
    }

    public override void Update()
    {
        base.Update();
        wasSeen = true;
        scrollList.Update();
        // Counts each row as high as the template: 8 rows of 60 make 480, which fits a frame of
        // 600, so no button appears.
        isBtnBottomVisible = !scrollList.HasReachedBottom() && scrollList.rect.Height < listItem.rect.Height * scrollList.GetDataLength();
    }

    public override void Draw()
    {
        if (!visible) return;
        base.Draw();
        var paints = IsPaint();
        Gui.Current.BeginGroup(rect);
        if (isBtnBottomVisible && !paints) btnBottom.Draw();        // it lies over the list and takes its clicks first
        radioAll.Draw();
        radioMine.Draw();
        lblScrollViewFrame.Draw();
        scrollList.Draw();
        if (isBtnBottomVisible)
        {
            lblBottomBg.Draw();
            lblBottom.Draw();
            if (paints) btnBottom.Draw();
        }
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // Comes before Clear, so that the offset read is that of the filled list.
        Remember(IsAll);
        scrollList.Clear();
    }
}
