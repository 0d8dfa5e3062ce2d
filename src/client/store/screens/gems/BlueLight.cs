/*
 * Shows a bar and two texts with the gems still missing for a free chest, and a button that leads
 * to the gem store. OnPush makes a new BlueLightMeter over p_percent, so the bar starts from the
 * purchase data of that moment. Update then drives the meter's blinking.
 */
namespace Highmarch.Client;

/// <summary>Tells how many gems are still to be bought for a free chest.</summary>
public sealed class BlueLight : PopMenu
{
    public Label l_title = null!, l_percent = null!, l_img = null!, l_gem = null!, l_name = null!;
    public PercentBar p_percent = null!;
    public Button btn_buy = null!;

    /// <summary>
    /// Null until the first push, which is why Update asks before it calls.
    /// </summary>
    private BlueLightMeter? meter;

    public override void Init()
    {
        base.Init();
        l_img.useTile = true;
        l_img.tile = TextureMgr.Instance.IconSpt.GetTile(Constant.DefaultChestTileName);
        l_name.txt = Datas.getArString("paymentLabel.mysticalChest");
        btn_buy.txt = Datas.getArString("paymentLabel.buyNow");
        btn_buy.OnClick = openPayment;
        l_gem.setBackground("gems_box", TextureType.DECORATION);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        meter = new(p_percent);
        meter.Show();
        // Left is max minus cur: with max 100 and cur 30, both texts are given 70.
        l_percent.txt = Datas.GetFormattedString("paymentLabel.gems2go", BlueLightMeter.Left);
        l_title.txt = Datas.GetFormattedString("paymentLabel.blueLight_title", BlueLightMeter.Left);
    }

    public override void Update() => meter?.Update();

    public override void DrawItem()
    {
        l_title.Draw();
        p_percent.Draw();
        l_percent.Draw();
        l_img.Draw();
        l_gem.Draw();
        l_name.Draw();
        btn_buy.Draw();
    }

    private void openPayment()
    {
        close();
        MenuMgr.Instance.PushPaymentMenu(Constant.PaymentBI.BlueLight);
    }
}
