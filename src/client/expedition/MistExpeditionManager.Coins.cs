using System.Globalization;

namespace Highmarch.Client;

// Coins, and the end of the expedition, when they are paid out.
public sealed partial class MistExpeditionManager
{
    private const string Earned = "currentExpeditionTotalCoin", Spent = "currentExpeditionConsumeCoin", Left = "currentExpeditionResidueCoin";

    private int Told(string key) => _Global.INT32(expeditionData?[key]);

    public int GetExpeditionCoinCount() => Told("totalCoin");
    public int GetExpeditionConsumeCoinCount() => Told("consumeCoin");
    public int GetExpeditionResidueCoinCount() => Told("residueCoin");
    public int GetCurrentExpeditionCoinCount() => Told(Earned);
    public int GetCurrentExpeditionConsumeCoinCount() => Told(Spent);
    public int GetCurrentExpeditionResidueCoinCount() => Told(Left);

    public void SetCurrentExpeditionResidueCoinCount(int coin)
    {
        if (expeditionData?.Contains(Left) == true) expeditionData[Left] = new(coin.ToString(CultureInfo.InvariantCulture));
    }

    public void UpdateExpeditioneCoinState(HashObject? result)
    {
        if (result?.At("result", "data") is not { } told) return;
        foreach (var key in (string[])[Earned, Spent, Left])
            if (expeditionData?.Contains(key) == true && told[key] is { } count) expeditionData[key] = new(count.Value);
    }

    /// <summary>Ends the expedition, from wherever: takes the hoard of a beaten boss home and forgets all that was offered on the road.</summary>
    public void Settle(Action done) => VeskNet.reqMistExpeditionSettlement(reply =>
    {
        UpdateExpeditioneCoinState(reply);
        if (IsBossBeaten)
        {
            foreach (var (item, count) in GetBossChestRewardData()) MyItems.Instance.AddItem(_Global.INT32(item), count);
            expeditionData?["bossChest"] = null;
        }
        ForgetOffers();
        done();
    }, null);
}
