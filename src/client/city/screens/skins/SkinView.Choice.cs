namespace Highmarch.Client;

// Another skin is put on, or the items of one are looked at.
public abstract partial class SkinView
{
    /// <summary>The castle menu's tab, while that menu is open.</summary>
    protected static SkinContent? Tab => (MenuMgr.Instance.getMenu("NewCastleMenu") as NewCastleMenu)?.skinContent;

    private string? takenOff;

    protected abstract void Leave(SkinContent tab);
    protected abstract void ShowItems(SkinContent tab, SkinData skin);

    /// <summary>Called when another skin was put on: for whatever else has to show it.</summary>
    protected virtual void Apply() { }

    public void UseCitySkin(string id)
    {
        if (id == UsedId) return;
        Model.Wear(_Global.INT32(id), reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            UpdateCitySkinData(null);
            MenuMgr.Instance.PushMessage(Datas.getArString("CastleSkin.Tips1"));
        }, error => PopUpErrorInfo(error, () => UseCitySkin(id), null));
    }

    /// <summary>What was worn has run out. Asked once: a server whose clock is behind would answer with the same skin for ever.</summary>
    public void UseDefaultCitySkin()
    {
        if (UsedId == null || UsedId == takenOff) return;
        takenOff = UsedId;
        UseCitySkin(Constant.CITYSKIN_DEFAULTSKIN_ID);
    }

    public void UpdateCitySkinData(Action? then)
    {
        ItemsUpdateAndOrder(null);
        Apply();
        then?.Invoke();
    }

    internal void OpenItems(string id)
    {
        if (Tab is not { } tab) return;
        if (Model.Find(id) is { } skin) ShowItems(tab, skin);
        else _GlobalLog.LogError("no skin detail info data. skin id:" + id);
    }

    public void FailedGetDataFunc(string[] error) => PopUpErrorInfo(error, SetListData, () =>
    {
        if (Tab is not { } tab) return;
        Leave(tab);
        Clear();
    });

    /// <summary>Tells of a failure and offers to try again.</summary>
    public void PopUpErrorInfo(string[] error, Action? retry, Action? close) =>
        ErrorMgr.Instance.PushError("", VeskNet.Why(error), true, Datas.getArString("FTE.Retry"), retry, close);
}
