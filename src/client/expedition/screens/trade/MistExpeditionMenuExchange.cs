/*
 * Shows the offers that are exchanged for pieces, as a page with the coin count, its rows, and a
 * menu for one offer in full. SetData asks Museum for the list, artifactDetailDelegate puts the
 * answer into the scroll list, and each row draws its limit and unlock condition from its
 * EventEntity. When an exchange succeeds, the detail menu finds the page through MenuMgr and sends
 * it the Changed action, which renews the coins and the rows.
 */
namespace Highmarch.Client;

/// <summary>What coins and marks from the mist bring at home.</summary>
public sealed class MistExpeditionMenuExchange : UIObject
{
    /// <summary>
    /// The one action handleItemAction answers to; the detail menu sends this constant after an
    /// exchange, so both sides stay in step if the text changes.
    /// </summary>
    public const string Changed = "resetDis";

    public string langKey_Exchange_Text1 = "", langKey_Expedition_StayTuned = "", langKey_Exchange_RulesTitle = "", langKey_Exchange_RulesText = "";
    public ScrollList scrollView = null!;
    public MistExpeditionMenuExchangeItem item = null!;
    public Label lael_Detail = null!, comingSoon = null!, mistExpeditionCoinImgBG = null!, mistExpeditionCoinImg = null!, mistExpeditionCoinLabel = null!, expeditionTips = null!;
    public Button infoBtn = null!;

    public override void Init()
    {
        base.Init();
        lael_Detail.txt = Datas.getArString(langKey_Exchange_Text1);
        comingSoon.txt = Datas.getArString(langKey_Expedition_StayTuned);
        comingSoon.SetVisible(false);
        expeditionTips.txt = "";
        infoBtn.OnClick = OnExpeditionExchangeClickHandler;
        scrollView.Init(item);
    }

    public void SetData()
    {
        ShowCoins();
        comingSoon.SetVisible(false);
        // While this is true the page shows the tip and asks for no offers; the rows it had before
        // stay as they are.
        var isClosed = MistExpeditionManager.GetInstance().IsMistExpeditionContinue();
        expeditionTips.txt = isClosed ? Datas.getArString("Expedition.Tips1") : "";
        if (!isClosed) Museum.Instance.GetMistExpeditionMenuArtifacts(artifactDetailDelegate);
    }

    /// <summary>
    /// Null and an empty list are treated alike: the "stay tuned" label appears and the rows are
    /// emptied.
    /// </summary>
    public void artifactDetailDelegate(List<EventEntity>? list)
    {
        comingSoon.SetVisible(list is not { Count: > 0 });
        scrollView.SetData(list ?? []);
        scrollView.ResetPos();
    }

    public void handleItemAction(string action)
    {
        if (action == Changed) resetDisplay();
    }

    /// <summary>
    /// Unlike artifactDetailDelegate this leaves the scroll position alone, so the player stays at
    /// the offer just exchanged.
    /// </summary>
    public void resetDisplay()
    {
        ShowCoins();
        scrollView.UpdateData();
    }

    private void ShowCoins() => mistExpeditionCoinLabel.txt = _Global.Owned(MyItems.Instance.countForItem(MistRules.Coin));

    public void OnExpeditionExchangeClickHandler() => MistExpeditionMenuManager.Help(langKey_Exchange_RulesTitle, langKey_Exchange_RulesText);
    public override void Update() => scrollView.Update();

    public override void Draw()
    {
        if (!visible) return;
        // Parts are drawn in this order, so a later one lies over an earlier one where they
        // overlap.
        foreach (var part in (ReadOnlySpan<UIObject>)[
            lael_Detail, scrollView, comingSoon, mistExpeditionCoinImgBG,
            mistExpeditionCoinImg, mistExpeditionCoinLabel, infoBtn, expeditionTips])
            part.Draw();
    }

    public void OnPop() => scrollView.Clear();
}

/// <summary>An offer; some open only for those who have come far.</summary>
public sealed class MistExpeditionMenuExchangeItem : MuseumListItem
{
    /// <summary>
    /// The values of offer.unlock that have a condition to show; any other value hides the label.
    /// </summary>
    private const int Dragons = 1, Floor = 2;

    public string langKey_Exchange_Unlock = "", langKey_Exchange_Unlock2 = "";
    public Label l_unlock = null!, l_Bg = null!;

    protected override string Screen => "MistExpeditionMenuExchangeEventListMenu";
    /// <summary>
    /// A row without data counts as locked too, because the pattern fails on null.
    /// </summary>
    protected override bool IsLocked => data is not { unlockStatus: true };

    public override void SetRowData(object? data)
    {
        base.SetRowData(data);
        if (data is not EventEntity offer) return;
        // A limit of 0 or less hides the count. With 3 exchanged out of 10 the label ends in
        // "3/10".
        l_claimed.SetVisible(offer.limitQuantity > 0);
        l_claimed.txt = $"{Datas.getArString("Common.Limit")}: {offer.changedQuantity}/{offer.limitQuantity}";
        UpdateUnlockInfo(offer);
    }

    /// <summary>
    /// Runs the whole row again on the data it already holds, so new counts show once that data has
    /// changed.
    /// </summary>
    public override void UpdateData() => SetRowData(data);

    /// <summary>
    /// The label tells the condition in white when it is met and in red when it is not; l_Bg shows
    /// only while it is unmet. Floor has its own text, and every other value falls to
    /// langKey_Exchange_Unlock, unseen unless it is Dragons.
    /// </summary>
    private void UpdateUnlockInfo(EventEntity offer)
    {
        l_unlock.SetVisible(offer.unlock is Dragons or Floor);
        l_unlock.txt = Datas.getArStringWithParams(offer.unlock == Floor ? langKey_Exchange_Unlock2 : langKey_Exchange_Unlock, offer.unlockNeed);
        l_unlock.SetNormalTxtColor(offer.unlockStatus ? FontColor.Button_White : FontColor.Red);
        l_Bg.SetVisible(!offer.unlockStatus);
    }

    public override void DrawItem()
    {
        // The base row comes first, so that l_Bg covers it and the unlock text stays readable on
        // top.
        base.DrawItem();
        l_Bg.Draw();
        l_unlock.Draw();
    }
}

/// <summary>One offer in full, with the button that exchanges the pieces.</summary>
public sealed class MistExpeditionMenuExchangeEventListMenu : MuseumEventListMenu
{
    /// <summary>
    /// Needs the flag, a positive limit and more than one possible claim: an offer that can be
    /// claimed just once is exchanged singly even when batchReward is set.
    /// </summary>
    protected override bool IsBatch => data is { batchReward: true, limitQuantity: > 0 } && Museum.Instance.ComputeClaimCount(data) > 1;

    protected override EventEntity? Current(EventEntity offer) => Museum.Instance.GetMistExpeditionMenuById(offer.id);

    /// <summary>
    /// Needs data to be set. The rest runs only on success: the page is refreshed if its menu is
    /// found, then the player is told, then OnMutiClaimOK goes out to the menus.
    /// </summary>
    protected override void Exchange(int count) => Museum.Instance.ClaimMistExpedition(data!, Piece, count, () =>
    {
        (MenuMgr.Instance.getMenu("MistExpeditionMenu") as MistExpeditionMenu)?.mistExpeditionMenuExchange.handleItemAction(MistExpeditionMenuExchange.Changed);
        MenuMgr.Instance.PushMessage(Datas.getArString("Common.actionSucess"));
        MenuMgr.Instance.SendNotification("OnMutiClaimOK", null);
    });
}
