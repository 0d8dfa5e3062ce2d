using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>All skins of a kind, of which the player puts one on.</summary>
public abstract partial class SkinView : UIObject
{
    public Label? imageBG, imageTitleBG;
    public Label labelTipsInfo = null!;
    public Button helpBtn = null!;
    public ScrollList scrollList = null!;

    private readonly List<SkinViewItem> rows = [];

    protected abstract ISkinModel Model { get; }
    protected abstract SkinViewItem RowTemplate { get; }
    protected abstract string TipKey { get; }
    protected abstract (string Text, string Title) HelpKeys { get; }

    /// <summary>The skin in use, as the list last saw it; none before the list is built.</summary>
    [Live] public string? UsedId { get; private set; }
    /// <summary>Whether the list shows what the model knows.</summary>
    [Live] public bool IsUpdated { get; private set; }

    public override void Init()
    {
        base.Init();
        helpBtn.OnClick = onGameHelpClickHandler;
        labelTipsInfo.txt = Datas.getArString(TipKey);
        scrollList.Init(RowTemplate);
        Forget();
    }

    private void Forget()
    {
        rows.Clear();
        (UsedId, IsUpdated) = (null, false);
    }

    public void Clear()
    {
        Forget();
        scrollList.Clear();
    }

    /// <summary>Fills the list. When the model is old, the server is asked first.</summary>
    public void SetListData()
    {
        takenOff = null;
        if (Model.IsOld) Model.Fetch(ItemsUpdateAndOrder, FailedGetDataFunc);
        else
        {
            Model.CountItems();
            ItemsUpdateAndOrder(null);
        }
    }

    public void ItemsUpdateAndOrder(HashObject? reply)
    {
        if (!Alive) return;
        Clear();
        var skins = Model.Arrange();
        UsedId = Model.UsedId is { Length: > 0 } used ? used : Constant.CITYSKIN_DEFAULTSKIN_ID;
        scrollList.SetData(skins);
        scrollList.ResetPos();
        foreach (var row in scrollList.GetItemLists()) AddCitySkinItemArr((SkinViewItem)row);
        SelectSkinItem(UsedId);
        IsUpdated = true;
    }

    public void AddCitySkinItemArr(SkinViewItem row)
    {
        row.SetCitySkinView(this);
        if (!rows.Contains(row)) rows.Add(row);
    }

    public void SelectSkinItem(string? id)
    {
        foreach (var row in rows) row.SetSelectBtnState(row.GetSkinID() == id);
    }

    public SkinViewItem? GetItemByIndex(int index) => scrollList.GetItem(index) as SkinViewItem;
    protected string IdAt(int index) => GetItemByIndex(index)?.GetSkinID() ?? "";
    protected SkinViewItem? RowOf(string id) => rows.Find(row => row.GetSkinID() == id);

    public override void Update()
    {
        scrollList.Update();
        SelectSkinItem(UsedId);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        imageBG?.Draw();
        imageTitleBG?.Draw();
        labelTipsInfo.Draw();
        helpBtn.Draw();
        scrollList.Draw();
        Gui.Current.EndGroup();
    }

    public void onGameHelpClickHandler() => MenuMgr.Instance.PushMenu("InGameHelp",
        new InGameHelpSetting { type = "one_context", key = Datas.getArString(HelpKeys.Text), name = Datas.getArString(HelpKeys.Title) }, "trans_horiz");
}
