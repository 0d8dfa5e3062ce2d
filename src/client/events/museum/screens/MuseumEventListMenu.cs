/*
 * Shows one offer and exchanges its pieces, once or several times. Show builds the whole pop-up
 * from an offer and runs again after a claim. A press goes through Claim to Exchange, directly or
 * by way of MutiClaimPopMenu, which calls back with a count. The reply is booked by Museum first;
 * only then do the notifications make this menu and the rows behind it show the new state.
 * Subclasses can replace IsBatch, Exchange and Current to serve offers kept elsewhere.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One offer of the museum in full, with the button that exchanges the pieces.</summary>
public class MuseumEventListMenu : PopMenu, IEventHandler
{
    /// <summary>
    /// LastEventTab must equal the bound in Museum, which sends the request by it. Unlimited stands
    /// in as the total where an offer has no limit.
    /// </summary>
    private const int LastEventTab = 100, Unlimited = 999;

    public SimpleLabel reward = new();
    public Label timeCounter = null!, limitDes = null!, itemName = null!, itemDes = null!, iconChangeState = null!, requirementLabel = null!;
    public SimpleLabel itemPeekIcon = new();
    public Button itemPeekButton = null!, claimBtn = null!;
    public ItemPic itemPic = null!;
    public ScrollView component = null!;
    public MuseumExchangePieceItem pieceObj = null!;

    [Live] protected EventEntity? data { get; private set; }
    private MuseumExchangePieceItem? selectedExchangePiece;
    /// <summary>How high the pop-up and its list are in its file.</summary>
    private (float Menu, float List, float Button)? full;

    /// <summary>The piece that the player has picked to give; 0 for none.</summary>
    protected int Piece => selectedExchangePiece?.getId ?? 0;
    /// <summary>How often it was had, of how often in all. Where there is no limit, each visit counts anew.</summary>
    private (int Had, int InAll) Claims => data is { limitQuantity: > 0 } ? (data.changedQuantity, data.limitQuantity) : (0, Unlimited);
    /// <summary>
    /// With a limit, the number dialog needs pieces for at least two claims: 12 owned of 5 needed
    /// give 2 and open it, 9 give 1 and do not. No piece is passed, so where any one suffices the
    /// most plentiful decides.
    /// </summary>
    protected virtual bool IsBatch => data is { batchReward: true } && (data.limitQuantity == 0 || Museum.Instance.ComputeClaimCount(data) > 1);

    public override void Init()
    {
        base.Init();
        itemPic.Init();
        component.Init();
        itemPeekIcon.setBackground("infor_icon", TextureType.DECORATION);
        // Reads data at the press, so it opens the offer shown then and not the one from Init.
        itemPeekButton.OnClick = () => ItemPeek.Open(data);
        claimBtn.OnClick = Claim;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Show(param as EventEntity);
    }

    private void Show(EventEntity? offer)
    {
        (data, selectedExchangePiece) = (offer, null);
        // Old rows go first, so Show can run repeatedly; with null it stops here and leaves the
        // list empty.
        component.clearUIObject();
        if (offer == null) return;
        title?.txt = offer.eventName;
        itemPic.SetId(offer.itemId);
        itemName.txt = $"{MyItems.GetRowName(offer.itemId)} {_Global.Times(offer.itemNum)}";
        itemDes.txt = Datas.getArString("itemDesc.i" + Text(offer.itemId));
        itemPeekIcon.SetVisible(ItemPeek.Can(offer.itemId));
        itemPeekButton.SetVisible(ItemPeek.Can(offer.itemId));
        requirementLabel.txt = Datas.getArString(offer.IsOrLogic ? "RoundTower.NewTypeEventRequire" : "Common.Requirement");
        limitDes.SetVisible(offer.limitQuantity > 0);
        limitDes.txt = $"({Datas.getArString("Museum.EventLimit")}: {offer.limitQuantity})";
        foreach (var piece in offer.pieces)
        {
            var row = Copies.Of(pieceObj);
            row.Init();
            row.setData(piece);
            row.handleDelegate = this;
            // Must follow Init of the row, which hides the toggle. Only where one of several
            // pieces is given can a row be picked.
            row.setToggleVisible(offer.IsOrLogic);
            component.addUIObject(row);
        }
        // Sets the height of the list before AutoLayout arranges the rows in it.
        Fit(offer.pieces.Count);
        component.AutoLayout();
        component.MoveToTop();
        ShowNow();
        OnSecond();
    }

    /// <summary>Makes the pop-up as high as its pieces need, in the middle of the screen.</summary>
    private void Fit(int pieces)
    {
        // Measured only once, as the heights are overwritten below; measuring again would shrink
        // the pop-up further with each Show.
        var file = full ??= (rect.Height, component.rect.Height, claimBtn.rect.Y);
        // With a list of 300 and rows of 80, two pieces save 140, and list, button and pop-up all
        // give up that much. Four need 320, so nothing is saved and the list scrolls.
        var saved = Math.Max(0, file.List - pieces * pieceObj.rect.Height);
        (component.rect.Height, claimBtn.rect.Y, rect.Height) = (file.List - saved, file.Button - saved, file.Menu - saved);
        rect.Y = (MenuMgr.SCREEN_HEIGHT - rect.Height) / 2;
        resetLayout();
    }

    /// <summary>Of several pieces one is given: the player picks it first.</summary>
    public void handleItemAction(string action, object? param)
    {
        if (action != MuseumExchangePieceItem.Picked || param is not MuseumExchangePieceItem row) return;
        // Lets go of the former row only if it is another one. The row reports only being switched
        // on, so this does not lead back here.
        if (selectedExchangePiece != row) selectedExchangePiece?.selected = false;
        selectedExchangePiece = row;
        ShowClaim();
    }

    /// <summary>
    /// Where one of several pieces is given, it is not enough that some piece suffices: the picked
    /// one must.
    /// </summary>
    private bool CanClaim => data is { canClaim: true, IsOver: false } && (!data.IsOrLogic || selectedExchangePiece is { IsSatisfied: true });

    private void ShowClaim()
    {
        var (claim, offer) = (Datas.getArString("fortuna_gamble.win_claimButton"), data!);
        // A limited offer had twice of five times gets (2/5) in front; the dots tell that a press
        // opens the number dialog.
        claimBtn.txt = (limitDes.isVisible() ? $"({Claims.Had}/{Claims.InAll}) " : "") + claim + (IsBatch ? "..." : "");
        claimBtn.EnableBlueButton(CanClaim);
        claimBtn.IsAbout((offer.id, offer.changedQuantity));
        // Goes by the offer alone, so the icon can show satisfied while the button still waits for
        // a piece to be picked.
        iconChangeState.setBackground(offer.canClaim ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON);
    }

    protected override object?[] Now => [.. data?.pieces.Select(piece => (object)piece.ownNum) ?? []];

    protected override void ShowNow()
    {
        // The reset comes first, so that the button is set by the offer's renewed state.
        data?.resetEvent();
        if (data != null) ShowClaim();
    }

    protected override void OnSecond()
    {
        timeCounter.SetVisible(data is { IsArt: false });
        // An offer that ended 5 seconds ago would give -5; the floor keeps the display at 0.
        if (data is { IsArt: false }) timeCounter.txt = $"{Datas.getArString("ModalEvent.TimeRemaining")} {_Global.timeFormatStr(Math.Max(0, data.endTime - GameMain.unixtime))}";
        if (data is { IsOver: true }) claimBtn.changeToGreyNew();
    }

    private void Claim()
    {
        // Checked anew at the press, since the offer may have ended after the button was last set.
        if (data is not { } offer || !CanClaim) return;
        if (IsBatch) MenuMgr.Instance.PushMenu("MutiClaimPopMenu",
            new MutiClaimPopMenu.Argument(offer.eventName, offer.itemId, Museum.Instance.ComputeClaimCount(offer, Piece), Claims.Had, Claims.InAll, Exchange),
            "trans_zoomComp");
        else Exchange(1);
    }

    protected virtual void Exchange(int count)
    {
        // Holds on to the offer, because data may have changed by the time the reply comes.
        var (offer, museum) = (data!, Museum.Instance);
        museum.MutiClaimEvent(offer.id, Piece, count, offer.tab, reply =>
        {
            var isArtifact = offer.tab > LastEventTab;
            if (isArtifact) museum.OnMutiClaimArtifactOk(reply);
            else museum.OnMutiClaimOk(reply);
            MenuMgr.Instance.PushMessage(Datas.getArString("Common.actionSucess"));
            // Sent after the booking: this menu answers it by looking the offer up again, and
            // MuseumBuilding answers the next one by refreshing its rows.
            MenuMgr.Instance.SendNotification("OnMutiClaimOK", null);
            MenuMgr.Instance.SendNotification("MutiClaimSucess", isArtifact ? 1 : 0);
        });
    }

    /// <summary>
    /// Looks in the list that the claim was booked in. An offer that is no longer there gives null,
    /// and Show then empties the rows.
    /// </summary>
    protected virtual EventEntity? Current(EventEntity offer) => offer.tab > LastEventTab ? Museum.Instance.GetArtById(offer.id) : Museum.Instance.GetEventById(offer.id);

    /// <summary>After a claim: the offer as it is now.</summary>
    public override void handleNotification(string? type, object? body)
    {
        if (type == "OnMutiClaimOK" && data != null) Show(Current(data));
    }

    public override void Update() => component.Update();

    public override void DrawItem()
    {
        reward.Draw();
        itemPic.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[itemName, itemDes, iconChangeState, timeCounter, limitDes, requirementLabel]) part.Draw();
        itemPeekIcon.Draw();
        itemPeekButton.Draw();
        component.Draw();
        claimBtn.Draw();
    }

    public override void OnPopOver()
    {
        component.clearUIObject();
        base.OnPopOver();
    }
}
