/*
 * Lists the prizes of a place and, when they can be claimed, shows a button that requests them.
 * Show packs its arguments into PlacePrizes and pushes the menu; OnPush turns the bonus into rows
 * and calls BindClaim only for claimable prizes. The occasion picks the service that gets the
 * request: TournamentManager for "pvp", LeaderBoardController for "pve".
 */
namespace Highmarch.Client;

/// <summary>The rewards of a ranking or a tournament, to be looked at or claimed.</summary>
public sealed class ChestDetail4IndividualProps : PopMenu
{
    public ScrollList itemList = null!;
    public NewSubItem newSubItem = null!;
    public Label line = null!, claimText = null!;
    public Button btnClaim = null!;

    private bool isShowClaim;

    public override void Init()
    {
        base.Init();
        newSubItem.Init();
        itemList.Init(newSubItem);
        title?.txt = Datas.getArString("Campaign.LevelSubTitle1");
        btnClaim.txt = Datas.getArString("EventCenter.ClaimBtn");
        btnClaim.changeToBlueNew();
        // There is nothing to request yet; BindClaim sets the handler once the occasion is known.
        btnClaim.OnClick = null;
        claimText.txt = Datas.getArString("PVP.Event_Leaderboard_ClaimText");
    }

    /// <summary>The prizes of a place; with a button that takes them when they are the player's.</summary>
    /// <param name="occasion">"pvp" or "pve": who hands them out.</param>
    public static void Show(HashObject? bonus, bool canClaim = false, string? occasion = null, bool isAlliance = false) =>
        MenuMgr.Instance?.PushMenu(nameof(ChestDetail4IndividualProps), new PlacePrizes(bonus, canClaim, occasion, isAlliance), "trans_zoomComp");

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var prizes = param as PlacePrizes ?? new(null);
        // Each entry of the bonus holds an item key and its quantity. The id is taken out of the
        // key, and a missing bonus gives no rows.
        var rows = (prizes.Bonus ?? []).Select(item => new InventoryInfo
        {
            id = ChestDetailDisplayData.GetIdFromKey(item.Key), quant = _Global.INT64(item.Value), category = (int)MyItems.Category.General,
        }).ToArray();
        if (rows.Length > 0) itemList.SetData(rows);
        itemList.ResetPos();
        isShowClaim = prizes.CanClaim;
        // The close button gives way to the claim button: one of them shows at a time.
        btnClose?.SetVisible(!isShowClaim);
        if (isShowClaim) BindClaim(prizes.Occasion ?? "", prizes.IsAlliance);
    }

    private void BindClaim(string occasion, bool isAlliance)
    {
        var tournament = TournamentManager.getInstance();
        // For "pvp" the handler is the manager's own method, so nothing here closes the dialog
        // after the click.
        if (occasion == "pvp") btnClaim.OnClick = isAlliance ? tournament.requestTournamentBonusAcquirementForAlliance : tournament.requestTournamentBonusAcquirementForPlayer;
        if (occasion != "pve") return;
        claimText.txt = "";
        btnClaim.OnClick = () =>
        {
            // The dialog closes right after the request is made, without waiting for an answer.
            LeaderBoardController.instance().ReqGetLeaderBoardReward();
            MenuMgr.Instance.PopMenu(nameof(ChestDetail4IndividualProps));
        };
    }

    public override void Update()
    {
        base.Update();
        itemList.Update();
    }

    public override void DrawItem()
    {
        line.Draw();
        itemList.Draw();
        if (!isShowClaim) return;
        claimText.Draw();
        btnClaim.Draw();
    }

    public override void OnPopOver()
    {
        itemList.Clear();
        base.OnPopOver();
    }
}
