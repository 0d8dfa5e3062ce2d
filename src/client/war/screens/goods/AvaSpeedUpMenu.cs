namespace Highmarch.Client;

/// <summary>Horns for a march, or for a hero who sleeps after one. It closes by itself when nothing is left to hurry.</summary>
public sealed class AvaSpeedUpMenu : PopMenu, IEventHandler
{
    public PercentBar percentBar = null!;
    public Label timeTxtLabel = null!, timeIconLabel = null!, titleDesc = null!, separateLine = null!;
    public ScrollList scroll_ItemList = null!;
    public AvaSpeedUpItem item = null!;

    /// <summary>What is shown, and what the page was opened for: horns are blown for that.</summary>
    private AvaSpeedUp.AvaSpeedUpData m_data = new(), wanted = new();
    private bool isCloseAfterAnimationFinish;
    /// <summary>What the march did when the page opened: it closes when that is over.</summary>
    private int status;

    private long Left => Math.Max(0, m_data.endTime - GameMain.unixtime);
    private float Progress => m_data.origTotalTime - Left;
    private bool IsMoving => percentBar.getCurBarState() != PercentBarState.STOP;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Common.Speedup");
        titleDesc.txt = Datas.getArString("Common.AvaSpeedupDesc");
        separateLine.setBackground("between line", TextureType.DECORATION);
        scroll_ItemList.Init(item);
        scroll_ItemList.itemDelegate = this;
    }

    /// <summary>An <see cref="AvaSpeedUp.AvaSpeedUpData"/> tells what is to be hurried.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        m_data = wanted = param as AvaSpeedUp.AvaSpeedUpData ?? new();
        isCloseAfterAnimationFinish = false;
        status = March?.Status ?? 0;
        ShowItems();
        percentBar.Init(Progress, m_data.origTotalTime, true);
        ShowTime();
    }

    private AvaBaseMarch? March => m_data.type == Constant.AvaSpeedUpType.AvaMarchSpeedUp ? GameMain.Ava.March.GetMarchById(m_data.id) : null;

    /// <summary>All who are with a rally can hurry it: nobody blows a long horn for the last seconds that another has left.</summary>
    protected override void OnSecond()
    {
        if (!IsMoving && !isCloseAfterAnimationFinish) m_data = wanted;     // a late answer may have told of another march
        if (!IsMoving && March is { } march) m_data.endTime = march.Status == status ? (int)march.EndTime : 0;
    }

    private void ShowItems() => scroll_ItemList.SetData(MyItems.Instance.GetAvaSpeedItemList());
    private void ShowTime() => timeTxtLabel.txt = _Global.timeFormatStr(Left);

    public void handleItemAction(string action, object? param)
    {
        if (action != AvaSpeedUpItem.Use || IsMoving || isCloseAfterAnimationFinish) return;
        GameMain.Ava.SpeedUp.RequestSpeedUp(new() { id = wanted.id, type = wanted.type, itemId = _Global.INT32(param), itemCount = 1, until = m_data.endTime });
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type != Constant.Notice.AvaUseSpeedUpItemOk || body is not AvaSpeedUp.AvaSpeedUpData data) return;
        m_data = data;
        if (data.id == wanted.id && data.type == wanted.type) wanted = data;
        ShowItems();
        ShowTime();
        isCloseAfterAnimationFinish = Left == 0;
        if (isCloseAfterAnimationFinish) percentBar.updateWithCompleteAnimation();
        else percentBar.updateWithAnimation(Progress);
    }

    public override void Update()
    {
        base.Update();
        scroll_ItemList.Update();
        percentBar.Update();
        if (Left > 0) percentBar.update(Progress);
        ShowTime();
        if (!IsMoving && (Left == 0 || isCloseAfterAnimationFinish)) close();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        titleDesc.Draw();
        timeIconLabel.Draw();
        timeTxtLabel.Draw();
        percentBar.Draw();
        separateLine.Draw();
        scroll_ItemList.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scroll_ItemList.Clear();
    }
}
