namespace Highmarch.Client;

/// <summary>Asks before many gems are spent, and whether to ask at all from now on.</summary>
public sealed class SpeedUpDialog : PopMenu
{
    public Label? msgLabel, tip, l_bg;
    public Button btnConfirm = null!;
    public ToggleButton toggle_button = null!;

    private Action? _callBack;
    private bool _selected;

    public override void Init()
    {
        base.Init();
        btnConfirm.OnClick = OnConfirmClick;
        btnConfirm.txt = Datas.getArString("Gear.GearNotUnlockButton");
        btnClose?.OnClick = OnCloseClick;
        msgLabel?.txt = Datas.getArString("NotificationMsg.CostConfirmation_Text2");
        toggle_button.valueChangedFunc = valueChangedFunc;
        toggle_button.SetSelected(_selected = false);
    }

    /// <summary>Takes a <see cref="GemSpending.Question"/>.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var question = param as GemSpending.Question;
        _callBack = question?.Spend;
        tip?.txt = Datas.getArStringWithParams("NotificationMsg.CostConfirmation_Text1", _Global.NumFormat(question?.Price ?? 0));
        toggle_button.SetSelected(_selected = SpeedUp.GetSpeedUpIsOpenHint());
        center();
    }

    public void setAction(Action func) => _callBack = func;

    /// <summary>Sets the dialog's size. A width below 1 keeps the one it has.</summary>
    public void setLayout(int wid, int hgt)
    {
        (rect.Width, rect.Height) = (wid < 1 ? rect.Width : wid, hgt);
        if (l_bg != null) (l_bg.rect.Width, l_bg.rect.Height) = (rect.Width - 2 * l_bg.rect.X, rect.Height - 2 * l_bg.rect.Y);
        center();
    }

    public override void DrawItem()
    {
        l_bg?.Draw();
        tip?.Draw();
        msgLabel?.Draw();
        btnConfirm.Draw();
        toggle_button.Draw();
    }

    private void valueChangedFunc(bool on) => _selected = on;

    private void OnConfirmClick()
    {
        if (!Payment.IsMeant) return;
        MenuMgr.Instance.PopMenu("SpeedUpDialog");
        _callBack?.Invoke();
        SpeedUp.SetSpeedUpIsOpenHint(_selected);
    }

    private void OnCloseClick()
    {
        _GlobalLog.Log($"SpeedUpDialog  SpeedUpType :   open : {toggle_button.selected}");
        MenuMgr.Instance.PopMenu("");
    }
}
