namespace Highmarch.Client;

// Rolls are bought, one or nine at a time, for tokens or for gems. Then the server is asked for the prizes, while the wheel turns.
public sealed partial class WheelGameTurnplate
{
    private const int Nine = 3;

    /// <summary>A roll is paid, and its prize not asked for yet.</summary>
    private bool isOneRoll;
    /// <summary>Whether the player turns the wheel himself.</summary>
    private bool m_IsSpin;
    /// <summary>Whether what the grand prize holds is shown at once.</summary>
    private bool m_IsForce;
    private int rollType;
    private WheelGamePrize? m_wheelGamePrize;
    private List<WheelGamePrize>? wheelGameNineDatas;

    /// <summary>While a roll is paid for or shown, nothing can be pressed.</summary>
    private void SetBusy(bool busy)
    {
        foreach (var button in (Button[])[btnSpin, oneBtn, nineBtn, infoBtn, toggleButton]) button.SetDisabled(busy);
        if (!busy)
        {
            m_menuHead?.wheelGameRollEnd();
            return;
        }
        m_menuHead?.wheelGameRollStart();
        btnSpin.setNorAndActBG("RoundButton_gray", "RoundButton_gray");
        oneBtn.changeToGreyNew();
        nineBtn.changeToGreyNew();
        oneBtn.mystyle.ContentOffset = nineBtn.mystyle.ContentOffset = default;     // no price stands below the text
        m_buyOneCostGems.SetVisible(false);
        m_buyNineCostGems.SetVisible(false);
    }

    /// <summary>Prices and colours tell what pays: tokens where there are enough, else gems.</summary>
    private void priv_updateButtonState()
    {
        var data = m_wheelGameData;
        SetBusy(false);
        infoBtn.SetVisible(m_cumulative || m_ranking);
        var (byToken, nineByToken) = (m_IsTokens && (!m_IsGems || Tokens >= data.costToken), m_IsTokens && (!m_IsGems || Tokens >= (long)WheelRules.Batch * data.costToken));
        ShowWhatPays();
        btnSpin.setNorAndActBG(byToken ? "RoundButton_Blue" : "RoundButton_Green", byToken ? "RoundButton_Blue" : "RoundButton_Green");
        btnSpin.clickParam = oneBtn.clickParam = !byToken;
        m_costTxt.txt = Text(byToken ? data.costToken : data.costGems);
        m_costTxt.image = TextureMgr.Instance.FindPicture(byToken ? TextureMgr.Instance.LoadTileNameOfItem(m_TokenId) : "resource_icon_gems");
        Dress(oneBtn, m_buyOneCostGems, byToken, "WheelGame.button_1darw", "WheelGame.button_buy1", data.costToken, data.costGems);
        Dress(nineBtn, m_buyNineCostGems, nineByToken, "WheelGame.button_9draw", "WheelGame.button_buy9",
            (long)WheelRules.Batch * data.costToken - (m_IsTokens ? Tokens : 0), NineGems);
        if (TimeLeft > 0 && (m_IsGems || m_IsTokens)) return;
        SetBusy(true);      // it is over: look, but don't touch
        m_menuHead?.wheelGameRollEnd();

        static void Dress(Button button, Label price, bool byToken, string token, string gem, long tokens, long gems)
        {
            if (byToken) button.changeToBlueNew();
            else button.changeToGreenNew();
            button.txt = byToken ? Datas.getArString(token) : Datas.GetFormattedString(gem, _Global.NumFormat(tokens));
            button.mystyle.ContentOffset = new(0, byToken ? 0 : -12);
            price.SetVisible(!byToken);
            price.txt = _Global.NumFormat(gems);
        }
    }

    private void ShowWhatPays() => tabTheChest.txt =
        Datas.getArString("WheelGame.TitleTips") + " " + string.Join(", ",
            new[] { m_IsTokens ? "fortuna_gamble.Tokens" : "", m_IsGems ? "MainChrome.Tab_Gems" : "" }.Where(key => key.Length > 0).Select(Datas.getArString));

    private long NineGems => WheelRules.NineForGems(m_wheelGameData.costGems, m_wheelGameData.costToken, m_IsTokens ? Tokens : 0);

    private void priv_tryStartRoll(bool gems)
    {
        if (priv_canStartRoll(gems)) BuyOne(gems, () => m_IsSpin = true);
    }

    private void priv_oneRewardGameStart(bool gems)
    {
        if (priv_canStartRoll(gems)) BuyOne(gems);
    }

    private bool priv_canStartRoll(bool gems) =>
        m_wheelGameData.wheelGameId > 0 && (gems ? HasGems(m_wheelGameData.costGems) : Tokens >= m_wheelGameData.costToken);

    private static bool HasGems(long price)
    {
        if (Payment.Instance.Gems >= price) return true;
        MenuMgr.Instance.PushPaymentMenu();
        return false;
    }

    private void BuyOne(bool gems, Action? begins = null)
    {
        var data = m_wheelGameData;
        Pay(gems ? data.costGems : 0, () =>
        {
            begins?.Invoke();
            VeskNet.WheelGameBeginRoll(data.wheelGameId, gems, gems ? data.costGems : data.costToken, _ =>
            {
                if (gems) Payment.Instance.SubtractGems(data.costGems, true);
                else MyItems.Instance.subtractItem(m_TokenId, data.costToken);
                (data.isCanStart, isOneRoll) = (1, true);
                Paid(1);
            }, Refused);
        });
    }

    private void Pay(long gems, Action send) => GemSpending.Confirm(gems, () =>
    {
        SetBusy(true);
        send();
    });

    private void priv_nineRewardGameStart()
    {
        var data = m_wheelGameData;
        if (data.wheelGameId <= 0) return;
        var all = (long)WheelRules.Batch * data.costToken;
        var byTokens = m_IsTokens && (!m_IsGems || Tokens >= all);
        var (gems, tokens) = byTokens ? (0, (int)all) : ((int)NineGems, m_IsTokens ? (int)Tokens : 0);
        if (byTokens ? Tokens < all : !HasGems(gems)) return;
        Pay(gems, () => VeskNet.WheelGameBeginNineRoll(data.wheelGameId, gems, tokens, _ =>
        {
            Payment.Instance.SubtractGems(gems, true);
            MyItems.Instance.subtractItem(m_TokenId, tokens);
            data.isCanStart = 1;
            Paid(WheelRules.Batch);
        }, Refused));
    }

    /// <summary>When only the answer was lost, the roll may be paid: the realm tells.</summary>
    private void Refused(string[] errors)
    {
        var isLost = errors is [_, VeskNet.NET_ERROR, ..];
        _GlobalLog.Log($"<color=#00FFC0FF> errorMsg : {errors.FirstOrDefault()} errorCode:{errors.ElementAtOrDefault(1)}</color>");
        ErrorMgr.Instance.PushError("", Why(errors), false, Datas.getArString("Common.OK_Button"), () =>
        {
            if (m_menuHead == null) return;
            if (isLost) Show(m_wheelGameData.wheelGameId);
            else priv_updateButtonState();
        });
    }

    private static string Why(string[] errors) => errors is [_, VeskNet.NET_ERROR, ..] ? VeskNet.Why(errors) : errors.FirstOrDefault() ?? "";

    private void Paid(int count)
    {
        if (m_menuHead == null) return;
        ShowLabels();
        SkipTheAnimation(count);
    }

    /// <summary>What was won goes into the bag as soon as it is known, whether the screen is still there or not. Keys don't, and the grand prize is seen first.</summary>
    private void priv_wheelGameReward(int wheelCount)
    {
        (isOneRoll, m_wheelGamePrize, wheelGameNineDatas) = (false, null, null);
        VeskNet.WheelGameReward(m_wheelGameData.wheelGameId, wheelCount, reply =>
        {
            (rollType, m_IsForce, m_wheelGameData.isCanStart) = (_Global.INT32(reply["type"]), _Global.INT32(reply["force"]) == 1, 0);
            List<WheelGamePrize> won = rollType == Nine ? [.. EventCenterUtils.Elements(reply["rewards"]).Select(WheelGamePrize.Of)] : [WheelGamePrize.Of(reply)];
            foreach (var prize in won)
                if (prize.itemid != WheelRules.Key) MyItems.Instance.AddItem(prize.itemid);
            if (rollType == Nine) wheelGameNineDatas = won;
            else m_wheelGamePrize = won[0];
            if (Skips && m_menuHead != null) ShowResult();
        }, errors => ErrorMgr.Instance.PushError("", Why(errors), false, Datas.getArString("Common.OK_Button"), () =>
        {
            MenuMgr.Instance.PopMenu(Name);
            MyItems.Instance.getInventoryData(null);        // the prize may be there, and only its news were lost
        }));
    }
}
