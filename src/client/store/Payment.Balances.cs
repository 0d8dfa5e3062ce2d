using System.Globalization;

namespace Highmarch.Client;

// The player's gems. They live in his state and are read anew each time.
public sealed partial class Payment
{
    private static HashObject? Ruler => GameMain.Instance.getSeed()["player"];

    /// <summary>All the player's gems, bought and free ones together.</summary>
    public long Gems => _Global.INT64(Ruler?["gems"]);
    /// <summary>The free ones among them; they are spent first.</summary>
    public long ShadowGems => _Global.INT64(Ruler?["shadowGems"]);
    public long NormalGems => Gems - ShadowGems;
    /// <summary>The gems that count only in a test world.</summary>
    public long TestGems => _Global.INT64(Ruler?["worldGems"]);
    public long DisplayGems => PaysWithTestGems ? TestGems : Gems;

    private bool PaysWithTestGems => World.instance().IsTestWorld() && TestGems > 0;

    public bool IsDisplayRealGems() => !PaysWithTestGems;

    internal static void Set(string name, long count)
    {
        GameMain.Instance.getSeed().Make("player", name).Value = count.ToString(CultureInfo.InvariantCulture);
        MenuMgr.Instance?.sendNotification(Constant.Notice.GEMS_UPDATED, null);
    }

    public void updateHardCurrency(long newTotal) => Set("gems", newTotal + ShadowGems);

    public void updateShadowCurrency(long newTotal)
    {
        Set("gems", NormalGems + newTotal);
        Set("shadowGems", newTotal);
    }

    public void updateTestCurrency(long newTotal) => Set("worldGems", newTotal);

    public void AddGems(long amount) => updateHardCurrency(NormalGems + amount);
    public void AddShadowGems(long amount) => updateShadowCurrency(ShadowGems + amount);

    public void SubtractRealGems(long cost)
    {
        if (ShadowGems >= cost) updateShadowCurrency(ShadowGems - cost);
        else
        {
            updateHardCurrency(Math.Max(0, Gems - cost));
            updateShadowCurrency(0);
        }
    }

    public void SubtractGems(long cost)
    {
        if (cost > 0) MenuMgr.Instance?.OnceIsEnough();
        if (PaysWithTestGems) updateTestCurrency(TestGems - cost);
        else SubtractRealGems(cost);
    }

    public void SubtractGems(long cost, bool isReal)
    {
        if (cost > 0) MenuMgr.Instance?.OnceIsEnough();
        if (isReal)
        {
            SubtractRealGems(cost);
            return;
        }
        SubtractGems(cost);
        if (TestGems <= 0) MenuMgr.Instance?.mainChrom?.SetBtnMoneyStyle(true);
    }

    /// <summary>Takes over both balances as the server tells them.</summary>
    public void SetGames(HashObject reply)
    {
        foreach (var (told, name) in ((string, string)[])[("shadowgems", "shadowGems"), ("gems", "gems")])
        {
            if (reply[told] is { } count) GameMain.Instance.getSeed().Make("player")[name] = count;
            else _GlobalLog.Log("The reply tells no " + told);
        }
    }

    /// <summary>Whether gems may be spent now, or things that don't come back: not by a click that was meant for what lay there before.</summary>
    public static bool IsMeant => MenuMgr.Instance?.Clicked?.MayPay() != false;

    /// <summary>Whether the player means to spend so many gems, and has them. If he lacks some, the store opens.</summary>
    public bool CheckGems(long required)
    {
        if (required > 0 && !IsMeant) return false;
        if (DisplayGems >= required) return true;
        MenuMgr.Instance.PushPaymentMenu();
        return false;
    }

    public void PushPaymentMenu(int biType)
    {
        if (PaysWithTestGems)
        {
            TellTestGems();
            return;
        }
        VeskNet.SendPaymentBI(biType);
        GameMain.Instance.cancelrecoverBuyObserver();
        if (MenuMgr.Instance.hasMenuByName("OfferMenu")) MenuMgr.Instance.sendNotification(Constant.Notice.PAYMENT_OFFER_CLICK_PAGE, Constant.OfferPage.Payment);
        else MenuMgr.Instance.PushMenu("OfferMenu", Constant.OfferPage.Payment, "trans_zoomComp");
    }

    private void TellTestGems()
    {
        string Line(string key, long count) => $"{Datas.getArString(key)}: {_Global.NumFormat(count)}";
        MenuMgr.Instance.Ask(new(
            Datas.getArString("SpeciallWorld.FreeGem_Desc") + "\n\n" + Line("SpeciallWorld.FreeGem_RealGems", Gems) + "\n" + Line("SpeciallWorld.FreeGem_FreeGem", TestGems))
        {
            Title = Datas.getArString("SpeciallWorld.FreeGem_Title"), IsChoice = false, Shape = QuestionShape.OfTestWorld,
        });
    }
}
