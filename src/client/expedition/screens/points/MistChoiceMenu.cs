/*
 * Base for the sheets on which the player picks from a list of finds. A derived menu calls Offer,
 * which clears the choice, fills the rows and gives each one this menu. A tap on a row comes back
 * to OnItemSelectedFunc, which changes Chosen, and ShowChoice then lets the rows ask the menu
 * again how they should look. Chosen is thus the one record of the choice; rows keep none. Derived
 * menus set the rules through Most and CanGiveUp and decide what confirming does.
 */
namespace Highmarch.Client;

/// <summary>The player chooses among finds: one of them, or a few.</summary>
public abstract class MistChoiceMenu : PopMenu
{
    public Label divideLine = null!;
    public ScrollList scrollList = null!;
    public MistChoiceItem item = null!;
    public Button confirmBtn = null!;

    /// <summary>What is chosen, in the order in which it was.</summary>
    protected List<string> Chosen { get; } = [];
    /// <summary>
    /// Counts only where CanGiveUp is true; otherwise OnItemSelectedFunc keeps a single choice
    /// whatever this says.
    /// </summary>
    protected virtual int Most => 1;
    /// <summary>What is chosen can be given up again, and has to be before another one is taken; else a new choice takes its place.</summary>
    protected virtual bool CanGiveUp => false;
    /// <summary>Where nothing is offered, the player still goes on.</summary>
    protected bool OffersNothing { get; set; }

    protected static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = OnCloseMenu;
        divideLine.setBackground("between line", TextureType.DECORATION);
        confirmBtn.txt = Datas.getArString("Common.OK_Button");
        confirmBtn.OnClick = OnConfirmBtnClick;
        scrollList.Init(item);
    }

    /// <summary>Shows what the player can choose from. Nothing is chosen yet.</summary>
    protected void Offer(IEnumerable<HashObject> offers)
    {
        Chosen.Clear();
        scrollList.SetData(offers.ToList());
        scrollList.ResetPos();
        // A row that has no menu yet can't show its state, so it gets the menu here, after SetData
        // has filled it.
        foreach (var row in scrollList.GetItemLists()) (row as MistChoiceItem)?.SetViewMenu(this);
        ShowChoice();
    }

    public string GetCurrentSelectedID() => Chosen.LastOrDefault() ?? "";
    public bool OnRefreshSelectStateFunc(string itemID) => Chosen.Contains(itemID);
    public bool IsSelectOver() => CanGiveUp && Chosen.Count >= Most;

    public virtual void OnItemSelectedFunc(string selectedItemID)
    {
        // Remove does its work inside the condition, so the empty branch goes on to ShowChoice.
        // With Most 2 and A, B chosen, a tap on C is ignored; a tap on A leaves B, and C then
        // gives B, C. Where nothing can be given up, B replaces A, and a second tap on B changes
        // nothing.
        if (CanGiveUp && Chosen.Remove(selectedItemID)) { }
        else if (IsSelectOver() || Chosen.Contains(selectedItemID)) return;
        else
        {
            if (!CanGiveUp) Chosen.Clear();
            Chosen.Add(selectedItemID);
        }
        ShowChoice();
    }

    protected virtual void ShowChoice()
    {
        foreach (var row in scrollList.GetItemLists()) (row as MistChoiceItem)?.ShowChoice();
        SetConfirmBtnClickableState();
    }

    public void SetConfirmBtnClickableState() => confirmBtn.EnableBlueButton(Chosen.Count > 0 || OffersNothing);

    public void OnCloseMenu() => MenuMgr.Instance.PopMenu(menuName);
    public abstract void OnConfirmBtnClick();

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        scrollList.Draw();
        divideLine.Draw();
        confirmBtn.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
    }
}

/// <summary>A find that can be chosen: its data name it as "itemid".</summary>
public class MistChoiceItem : ListItem
{
    /// <summary>
    /// Opacity of the box on an unchosen row once the limit is reached.
    /// </summary>
    private const float Full = 0.3f;

    public Label itemIcon = null!, itemIconMask = null!, itemName = null!, itemDescription = null!, divideline = null!;
    public Button selectBtn = null!;
    /// <summary>Lets a tap anywhere on the row choose it.</summary>
    public Button? area;

    private MistChoiceMenu? menuController;

    public string ItemID { get; protected set; } = "";

    public override void Init()
    {
        base.Init();
        selectBtn.OnClick = handleSelectedClick;
        area?.OnClick = handleSelectedClick;
        divideline.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public void SetViewMenu(MistChoiceMenu menu)
    {
        menuController = menu;
        ShowChoice();
    }

    public override void SetRowData(object? data)
    {
        if (data is not HashObject row) return;
        // Has to be set first, since ShowItem and ShowChoice both read it.
        ItemID = _Global.GetString(row["itemid"]);
        ShowItem(row);
        ShowChoice();
    }

    protected virtual void ShowItem(HashObject row) => MistFindView.Show(MistFindView.Row(ItemID), itemIcon, itemName, itemDescription);

    public void ShowChoice()
    {
        if (menuController != null) SetSelectState(menuController.OnRefreshSelectStateFunc(ItemID), menuController.IsSelectOver());
    }

    public void SetSelectState(bool isSelected, bool isSelectOver = false)
    {
        // The same picture serves the normal and the pressed state, so the box doesn't flicker
        // under a tap.
        var box = TextureMgr.Instance.LoadTexture(isSelected ? "check_box_1" : "check_box_2", TextureType.DECORATION);
        (selectBtn.mystyle.Normal.Background, selectBtn.mystyle.Active.Background) = (box, box);
        (selectBtn.alphaEnable, selectBtn.alpha) = (true, isSelectOver && !isSelected ? Full : 1);
    }

    public void HideSelectBtn()
    {
        selectBtn.SetVisible(false);
        // The row-wide area has the same click handler, so it has to go too, or the row could
        // still be chosen.
        area?.SetVisible(false);
    }

    public void handleSelectedClick() => menuController?.OnItemSelectedFunc(ItemID);

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[itemIcon, itemIconMask, itemName, itemDescription, selectBtn, divideline]) part.Draw();
        area?.Draw();
    }
}
