/*
 * Shows the point balances of the player and the alliance, and lets the player claim points that
 * wait. Init sets the fixed texts and pictures; RefreshMenu writes what depends on the balances.
 * RefreshMenu runs on push, after a claim and whenever ShowNow is called.
 */
namespace Highmarch.Client;

/// <summary>The player's points and those of his alliance, and points that wait to be taken.</summary>
public sealed class MyAPMenu : PopMenu
{
    public FlowerFrameItem myAp = null!, allianceAp = null!, alliesAp = null!;
    public Label pointIcon1 = null!, pointDesc1 = null!, pointIcon2 = null!, pointDesc2 = null!, bottomDesc = null!, bottomDescBack = null!, bottomIcon = null!;
    public Button claimBtn = null!;

    private static AvaPlayer Player => GameMain.Ava.Player;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Alliance.moreap_myloyaltypointstitle");
        foreach (var (block, icon, kind, text) in ((FlowerFrameItem, string, string, string)[])
        [
            (myAp, "HP_icon", TextureType.DECORATION, "Alliance.moreap_myloyaltypointsdesc"), (allianceAp, "AP_icon", TextureType.DECORATION, "Alliance.moreap_alliancepointsdesc"),
            (alliesAp, "button_icon_Allise", TextureType.BUTTON, "Alliance.moreap_loyaltypointsfrommyalliesdesc"),
        ])
        {
            block.Init();
            block.SetIcon(icon, kind);
            block.desc = Datas.getArString(text);
        }
        // This title carries no number, so it is set once here; the titles of the other two blocks
        // end in a balance and are written by RefreshMenu.
        alliesAp.title = Datas.getArString("Alliance.moreap_loyaltypointsfrommyallies");
        foreach (var icon in (Label[])[pointIcon1, pointIcon2]) icon.setBackground("Multi_city_icon_Green", TextureType.ICON);
        bottomDescBack.setBackground("Brown_Gradients2", TextureType.DECORATION);
        bottomIcon.setBackground("HP_icon", TextureType.DECORATION);
        claimBtn.txt = Datas.getArString("Alliance.moreap_claimbtn");
        claimBtn.OnClick = handleClick;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        RefreshMenu();
    }

    /// <summary>
    /// The same five values that RefreshMenu prints. A figure added there belongs here as well, or
    /// the base class is not told of it.
    /// </summary>
    protected override object?[] Now =>
        [Player.ExpendablePoint, GameMain.Ava.Alliance.ExpendablePoint, Player.SelfPurchaseAp, Player.AlliesPurchaseAp, Player.UnclaimedPoint];

    protected override void ShowNow() => RefreshMenu();

    private void RefreshMenu()
    {
        myAp.title = Datas.getArString("Alliance.moreap_myloyaltypoints") + _Global.NumFormat(Player.ExpendablePoint);
        allianceAp.title = Datas.getArString("Alliance.moreap_alliancepoints") + _Global.NumFormat(GameMain.Ava.Alliance.ExpendablePoint);
        pointDesc1.txt = Datas.GetFormattedString("Alliance.moreap_rewardreport", Player.SelfPurchaseAp);
        pointDesc2.txt = Datas.GetFormattedString("Alliance.moreap_rewardbyalliesreport", Player.AlliesPurchaseAp);
        // With 1 point or more the amount is shown and the button works; with 0 a sentence takes
        // the place of the amount and the button is disabled.
        var waits = Player.UnclaimedPoint >= 1;
        bottomDesc.txt = waits ? _Global.GetString(Player.UnclaimedPoint) : Datas.getArString("Alliance.moreap_unclaimLPreport");
        claimBtn.EnableBlueButton(waits);
        claimBtn.SetNormalTxtColor(waits ? FontColor.Button_White : FontColor.Sale_Gray);
    }

    private void handleClick()
    {
        // Read before the claim, because the balance may have changed by the time the callback
        // runs: with 250 points waiting, the message says 250 even if UnclaimedPoint is 0 by then.
        var points = Player.UnclaimedPoint;
        Player.Claim(() =>
        {
            RefreshMenu();
            MenuMgr.Instance.PushMessage(Datas.GetFormattedString("Toaster.ClaimAP", points));
        });
    }

    public override void DrawItem()
    {
        // Later parts lie over earlier ones, so bottomDescBack has to come before bottomDesc and
        // bottomIcon.
        foreach (var part in (ReadOnlySpan<UIObject>)[myAp, allianceAp, alliesAp, pointIcon1, pointDesc1, pointIcon2, pointDesc2, bottomDescBack, bottomDesc, bottomIcon, claimBtn])
            part.Draw();
    }
}
