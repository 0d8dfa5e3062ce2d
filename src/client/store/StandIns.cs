using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The store and the player's gems.</summary>
public sealed class Payment
{
    public static Payment Instance => Stage.Current.One<Payment>();

    public long DisplayGems => _Global.INT64(GameMain.Instance.getSeed()["player"]?["gems"]);
    public void PushPaymentMenu(int biType) { }
}
