/*
 * Offers what a station on the road has, in a full sheet or, for a single offer, in a small one.
 * OnPush runs SetData, which fills the list and sets itemCount, and then SetMenuSize, which picks
 * title and layout by that count. Init stores the full layout beforehand, and OnPopOver puts it
 * back. Confirming tells the server and moves the expedition on.
 */
namespace Highmarch.Client;

/// <summary>A station on the road, where some of the fallen get up again. With a single offer there is nothing to choose, and the sheet is small.</summary>
public sealed class MistExpeditionSceneMenuSupplyStationEvent : MistChoiceMenu
{
    public string langKey_menuTitle_Choose = "", langKey_menuTitle_Claim = "", langKey_comfire_btn = "";
    public float oneItemRectY, oneItemRectH, oneItemFrameRectY, oneItemFrameRectH, oneItemConfirmBtnRectY, oneItemConfirmBtnRectH;

    private float menuRectY, menuRectH, frameRectY, frameRectH, confirmBtnRectY, confirmBtnRectH;
    private int eventPointId, itemCount;

    public override void Init()
    {
        base.Init();
        (menuRectY, menuRectH, confirmBtnRectY, confirmBtnRectH) = (rect.Y, rect.Height, confirmBtn.rect.Y, confirmBtn.rect.Height);
        (frameRectY, frameRectH) = (frameSimpleLabel?.rect.Y ?? 0, frameSimpleLabel?.rect.Height ?? 0);
        // Has to follow base.Init, which gives the button the common OK text.
        confirmBtn.txt = Datas.getArString(langKey_comfire_btn);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Sets itemCount, on which SetMenuSize depends; the screen adapter runs last, on the final
        // size.
        SetData(param);
        SetMenuSize();
        checkIphoneXAdapter();
    }

    public void SetData(object? param)
    {
        eventPointId = _Global.INT32(param);
        var offers = Expedition.GetSupplyStationDataToArrByEventId(eventPointId);
        itemCount = offers.Count;
        Offer(offers);
        if (itemCount != 1) return;
        // A single offer is chosen at once, which enables the confirm button. This has to follow
        // Offer, which clears the choice. The box is then hidden, as there is nothing to decide.
        OnItemSelectedFunc(_Global.GetString(offers[0]["itemid"]));
        (scrollList.GetItem(0) as MistChoiceItem)?.HideSelectBtn();
    }

    public void SetMenuSize()
    {
        var isOne = itemCount == 1;
        title?.txt = Datas.getArString(isOne ? langKey_menuTitle_Claim : langKey_menuTitle_Choose);
        Size(isOne ? (oneItemRectY, oneItemRectH, oneItemFrameRectY, oneItemFrameRectH, oneItemConfirmBtnRectY, oneItemConfirmBtnRectH)
            : (menuRectY, menuRectH, frameRectY, frameRectH, confirmBtnRectY, confirmBtnRectH));
    }

    private void Size((float Y, float High, float FrameY, float FrameHigh, float ButtonY, float ButtonHigh) to)
    {
        (rect.Y, rect.Height, confirmBtn.rect.Y, confirmBtn.rect.Height) = (to.Y, to.High, to.ButtonY, to.ButtonHigh);
        resetLayout();
        // Set after resetLayout, so these frame values are the last word. The frame is optional,
        // and Init stores 0 for a missing one.
        if (frameSimpleLabel != null) (frameSimpleLabel.rect.Y, frameSimpleLabel.rect.Height) = (to.FrameY, to.FrameHigh);
    }

    /// <summary>Lets the list move only when there is more than one offer.</summary>
    public override void Update()
    {
        // Set before base.Update, which updates the list. With 0 or 1 offers the list stays still.
        scrollList.updateable = itemCount > 1;
        base.Update();
    }

    public override void OnConfirmBtnClick() => VeskNet.reqMistExpeditionSupplyStation(eventPointId, _ => Expedition.MoveOn(menuName), null);

    public override void OnPopOver()
    {
        base.OnPopOver();
        // The stored height is above 0 only once Init has measured the sheet; without the test, a
        // pop before that would shrink everything to nothing.
        if (menuRectH > 0) Size((menuRectY, menuRectH, frameRectY, frameRectH, confirmBtnRectY, confirmBtnRectH));
    }
}

/// <summary>What the station offers.</summary>
public sealed class MistExpeditionSceneMenuSupplyStationEventItem : MistChoiceItem
{
    public string langKey_itemName = "", langKey_itemDesc = "";

    protected override void ShowItem(HashObject row)
    {
        // The same id ends all the keys: item 5 gives "i5", put behind the picture name and both
        // language prefixes.
        var id = "i" + ItemID;
        // If no picture is found, the icon keeps the one it has.
        if (TextureMgr.Instance.LoadTexture("mistexpedition_buff_" + id, TextureType.MISTEXPEDITION) is { } picture) itemIcon.Background = picture;
        (itemName.txt, itemDescription.txt) = (Datas.getArString(langKey_itemName + id), Datas.getArString(langKey_itemDesc + id));
    }
}
