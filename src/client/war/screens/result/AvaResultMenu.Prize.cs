namespace Highmarch.Client;

// Asking for the result, and taking what was won.
public sealed partial class AvaResultMenu
{
    private const int Results = 1, Told = 7, Claimed = 8;

    /// <summary>Gives the bytes with which the screen is opened; null when there is no such result.</summary>
    public static void requestAvaResult(AvaResultType resultType, Action<byte[]?> ok) =>
        WarRequests.Ask<PBMsgAVAResult>(Results, Told,
            request => request.avaResult = new() { previous = resultType == AvaResultType.LastResult ? 1 : 0 },
            result => ok(result?.ToBytes()), once: "result");

    private void Leave()
    {
        close();
        MenuMgr.Instance.PushMenu(Ranking, null, "trans_zoomComp");
        if (mCurType == AvaResultType.CurrentResult) ClaimAvaReward();
    }

    /// <summary>While a prize waits the back key goes on as the button does, or the screen would come again and again.</summary>
    public override bool OnBackButton()
    {
        if (mCurType != AvaResultType.CurrentResult) return base.OnBackButton();
        Leave();
        return true;
    }

    /// <summary>The points of a war count once, however often its result is looked at. Totals hold where the server tells them: it may have told of the points before.</summary>
    private static void Earn(PBMsgAVAResult result)
    {
        var (settings, key, war) = (Engine.Stage.Current.Services.Settings,
            $"Ava.Result.User_{Datas.Instance.tvuid()}.World_{Datas.Instance.worldid()}",
            GameMain.Ava.Event.GetActId());
        if (settings.Get(key, -1) == war) return;
        settings.Set(key, war);
        var (player, alliance) = (GameMain.Ava.Player, GameMain.Ava.Alliance);
        player.ExpendablePoint = result.userEAP > 0 ? result.userEAP : player.ExpendablePoint + result.userGainedEAP;
        alliance.ExpendablePoint = result.allianceEAP > 0 ? result.allianceEAP : alliance.ExpendablePoint + result.allianceGainedEAP;
    }

    /// <summary>When that fails the prize still waits, and the result comes back.</summary>
    private static void ClaimAvaReward()
    {
        GameMain.Instance.HasAvAReward = false;
        WarRequests.Ask<PBMsgAVAReward>(Results, Claimed, null, OnClaimAvaRewardOK, errors =>
        {
            GameMain.Instance.HasAvAReward = true;
            VeskNet.normalErrorDlg("ava.php", errors[1], errors[0], errors[2]);
        }, once: "prize");
    }

    private static void OnClaimAvaRewardOK(PBMsgAVAReward? reward)
    {
        foreach (var item in reward?.items ?? []) MyItems.Instance.AddItemWithCheckDropGear(item.itemId, item.itemCount);
        _GlobalLog.Log("[OnClaimAvaRewardOK]");
    }
}
