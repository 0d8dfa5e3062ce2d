/*
 * Shows the items that give one skin, for castle and marches alike; subclasses supply the model,
 * the row template and the way to their pages. SetListData fills the list for a skin and remembers
 * its id, by which later refreshes find the skin again in the model. After an item is used, this
 * page and the skin list beneath it are both renewed, and the way back stays shut until that list
 * is done.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The items that give a skin.</summary>
public abstract class SkinPropView : UIObject
{
    public Label? imageBG, imageTitleBG;
    public Button btnBack = null!;
    public ScrollList scrollList = null!;

    /// <summary>
    /// Only the id is kept, so each refresh takes the skin's present data from the model and not an
    /// older object.
    /// </summary>
    private string clickCitySkinItemId = "";
    /// <summary>Whether the way back is open: not while the list below is being built anew.</summary>
    private bool IsCanBackBtnClick = true;

    protected abstract ISkinModel Model { get; }
    protected abstract SkinPropViewItem RowTemplate { get; }
    protected abstract SkinView ListOf(SkinContent tab);
    protected abstract void GoBack(SkinContent tab);

    public static NewCastleMenu? GetCastleMenu() => MenuMgr.Instance.getMenu("NewCastleMenu") as NewCastleMenu;
    /// <summary>
    /// Null while the castle menu can't be found, so callers have to allow for that.
    /// </summary>
    protected SkinView? ListPage => GetCastleMenu() is { } castle ? ListOf(castle.skinContent) : null;

    public bool IsSkinActive => IsWorth(clickCitySkinItemId);
    /// <summary>Whether the player has time left with the skin.</summary>
    internal bool IsWorth(string skin) => Model.TimeLeft(skin) > 0;

    public override void Init()
    {
        base.Init();
        btnBack.OnClick = handleBackClick;
        scrollList.Init(RowTemplate);
        (clickCitySkinItemId, IsCanBackBtnClick) = ("", true);
    }

    public void SetListData(SkinData skin)
    {
        clickCitySkinItemId = skin.skinid;
        // While IsFollowing holds, the list is neither cleared nor sent back to its start, so the
        // reader keeps his place.
        if (!IsFollowing) scrollList.Clear();
        scrollList.SetData(skin.itemLst);
        if (!IsFollowing) scrollList.ResetPos();
        // Comes after SetData, so that the rows for the new items get the page.
        foreach (var row in scrollList.GetItemLists()) ((SkinPropViewItem)row).SetCitySkinPropView(this);
        JustShown();
    }

    /// <summary>Some items may be won while he reads.</summary>
    protected override object?[] Now => [.. (Model.Find(clickCitySkinItemId)?.itemLst ?? []).Select(item => (object)MyItems.Instance.countForItem(item.id))];

    protected override void ShowNow()
    {
        // The counts are renewed before the list is filled from them. If the model no longer knows
        // the skin, the rows stay as they are.
        Model.CountItems();
        if (Model.Find(clickCitySkinItemId) is { } skin) SetListData(skin);
    }

    public void Clear() => scrollList.Clear();

    internal void Use(int item, OkFunc ok, ErrorFunc error) => Model.UseItem(item, ok, error);

    /// <summary>Asks what there is now, and shows it.</summary>
    internal void Renew(Action then, ErrorFunc failed) => Model.Fetch(_ =>
    {
        // The pages are refreshed before the caller goes on; on failure neither happens.
        RefershScrollList();
        then();
    }, failed);

    /// <summary>The item as it is known now.</summary>
    internal SkinItemData Newest(SkinItemData item) => Model.Find(item.skinid)?.itemLst.Find(known => known.id == item.id) ?? item;

    /// <summary>Shows on both pages that an item was used.</summary>
    public void RefershScrollList()
    {
        // Leaves before the way back is shut, since without the list nothing would open it again.
        if (ListPage is not { } list) return;
        // Has to be shut before the update is asked for: if the answer came at once, shutting it
        // afterwards would leave it shut.
        IsCanBackBtnClick = false;
        list.UpdateCitySkinData(() => IsCanBackBtnClick = true);
        // This page is refilled right away from the model, without waiting for the list below.
        if (Model.Find(clickCitySkinItemId) is { } skin) SetListData(skin);
    }

    public void PopUpErrorInfo(string[] error, Action? retry, Action? close) => ListPage?.PopUpErrorInfo(error, retry, close);

    public void handleBackClick()
    {
        // A click during the update is dropped, not kept for later. SkinPages.HideItems makes its
        // own check that the list is updated.
        if (IsCanBackBtnClick && GetCastleMenu() is { } castle) GoBack(castle.skinContent);
    }

    public override void Update() => scrollList.Update();

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        Gui.Current.BeginGroup(rect);
        imageBG?.Draw();
        imageTitleBG?.Draw();
        btnBack.Draw();
        scrollList.Draw();
        Gui.Current.EndGroup();
    }
}
