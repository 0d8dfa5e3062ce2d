/*
 * Sets up the buttons of the dialog and carries out buying and using. ShowButtons picks the
 * buttons and their handlers from the parameters. Every handler takes its number through Chosen,
 * which settles a number still being typed. Buying goes through priv_buyWithCallback, which then
 * closes the dialog or goes on to Use; Use splits into chests with a choice and all other items.
 */
namespace Highmarch.Client;

// What the buttons do with the chosen count.
public sealed partial class BatchUseAndBuyDialog
{
    private void ShowButtons()
    {
        var (isBuy, canUse) = (m_inputParam.isBuy, MyItems.Instance.IsCanBatchUse(m_inputParam.itemId));
        m_MistExpeditionBuy.SetVisible(m_inputParam.IsExpedition);
        m_btnBuy.SetVisible(IsStepped && canUse);
        m_btnBuyAndUse.SetVisible(IsStepped && canUse);
        // This button has two roles. When using, it is the only one; when buying outside an
        // expedition, it stands in as the plain buy button for items that can't be used in
        // batches. An expedition shows only its own button.
        m_btnUse.SetVisible(!isBuy || IsStepped && !canUse);
        m_lbGems.SetVisible(isBuy);
        m_lbGemsFrame.SetVisible(isBuy);
        m_btnBuy.txt = m_MistExpeditionBuy.txt = Datas.getArString("Common.Buy");
        m_btnBuyAndUse.txt = Datas.getArString("Common.BuyAndUse_button");
        m_btnUse.txt = Datas.getArString(isBuy ? "Common.Buy" : "Common.Use_button");
        m_btnBuy.OnClick = priv_buy;
        m_btnBuyAndUse.OnClick = () =>
        {
            // Both checks come before the purchase, so no gems are spent on items that could not
            // be used afterwards.
            if (MyItems.IsOfUse(m_inputParam.itemId) && MyItems.HasEnoughGearStorage(m_inputParam.mayGropGear)) priv_buyWithCallback(Use);
        };
        // Arguments are evaluated from left to right, so Chosen settles the number before Gems
        // multiplies it by the price.
        m_MistExpeditionBuy.OnClick = () => m_inputParam.myDelegateOnUse?.Invoke(Chosen(), (int)Gems);
        m_btnUse.OnClick = isBuy ? priv_buy : Use;
        if (isBuy) m_btnUse.changeToGreenNew();
        else m_btnUse.EnableBlueButton(m_inputParam.upperBoundsNumber != 0);
    }

    /// <summary>The chosen count. It ends the writing first, so that a half written number counts.</summary>
    private int Chosen()
    {
        count.EndWriting();
        return (int)count.Value;
    }

    private void priv_buy() => priv_buyWithCallback(Close);

    private void priv_buyWithCallback(Action bought)
    {
        // Taken before Gems is read below, for the price depends on the settled count.
        var number = Chosen();
        Shop.Instance.BuyInventory(m_inputParam.itemId, Gems, number, m_inputParam.mayGropGear, () =>
        {
            priv_updateItemCnt();
            bought();
        }, isAgreed: true);
    }

    private void Use()
    {
        if (MystryChest.Instance.priv_IsChest(m_inputParam.itemId)) priv_useCustomChest();
        else priv_useItems();
    }

    private void priv_useItems()
    {
        var number = Chosen();
        if (m_inputParam.useDelegateOnUse)
        {
            // The caller does the using; -1 stands where a purchase would pass its gems.
            m_inputParam.myDelegateOnUse?.Invoke(number, -1);
            Close();
        }
        else MyItems.Instance.Use(m_inputParam.itemId, number, _ => Close());
    }

    /// <summary>Opens the choice of what is to come out of the chests.</summary>
    private void priv_useCustomChest()
    {
        // The count is read while the dialog is still open, and only then does it make way for the
        // choice.
        var chests = new CustomChestDetail.Argument(m_inputParam.itemId, Chosen());
        Close();
        MenuMgr.Instance.PushMenu(nameof(CustomChestDetail), chests, "trans_zoomComp");
    }

    /// <summary>Closes this dialog by its name: something else may lie on top by now.</summary>
    private static void Close() => MenuMgr.Instance.PopMenu(nameof(BatchUseAndBuyDialog));
}
