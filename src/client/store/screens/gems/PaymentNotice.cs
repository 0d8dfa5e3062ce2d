using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A sale or an offer, told on top of the packs of gems.</summary>
public sealed class PaymentNotice : UIObject
{
    private const int ClickStep = 10;

    public Label l_img = null!, l_des = null!, l_time = null!;
    public Button btn_all = null!;
    public string timerLabelShowTimeKey = "paymentLabel.beginnerOfferTimerTip", descKey = "PaymentOffer.PageDesc";

    /// <summary>The colours of the texts on each of the two pictures, of which one is light, the other dark.</summary>
    public ColorConfig colorConfigForBg1 = new(), colorConfigForBg2 = new();

    private Payment.Notice? notice;
    private TimeLeft left;
    private ColorConfig colorConfig = new();

    /// <summary>The colours of the text, of what stands before the time, and of the time.</summary>
    public sealed record ColorConfig(FontColor DescColor = FontColor.Description_Dark, FontColor TimerTxtColor = FontColor.Description_Dark, FontColor TimeColor = FontColor.Red);

    public void Init(Payment.Notice told)
    {
        base.Init();
        (notice, left) = (told, new());
        l_img.useTile = true;
        l_img.tile = TextureMgr.Instance.IconSpt.GetTile(told.type == 1 ? "payment_sale" : "payment_sale2");
        colorConfig = told.type == 1 ? colorConfigForBg1 : colorConfigForBg2;
        l_des.SetNormalTxtColor(colorConfig.DescColor);
        l_time.SetNormalTxtColor(colorConfig.TimerTxtColor);
        l_des.txt = told.pricePoint < 1 ? Datas.getArString("PaymentOffer.BeginnerDesc")
            : told.rewardValue < 1 ? Datas.GetFormattedString("PaymentOffer.AtLeast", told.pricePoint) : Datas.GetFormattedString(descKey, told.rewardValue, told.pricePoint);
        btn_all.rect = l_img.rect;
        btn_all.OnClick = () =>
        {
            VeskNet.SendPaymentBI(ClickStep);
            MenuMgr.Instance.PopMenu(nameof(PaymentMenu));
        };
    }

    public override void Draw()
    {
        if (!visible || notice == null) return;
        if (left.Changes(notice.timeRemaining)) l_time.txt = TimeLeft.Tell(notice.timeRemaining, timerLabelShowTimeKey, colorConfig.TimeColor);
        Gui.Current.BeginGroup(rect);
        l_img.Draw();
        btn_all.Draw();
        l_des.Draw();
        l_time.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>PERF: rows are drawn each frame, and their countdowns change once a second.</summary>
    internal struct TimeLeft()
    {
        private const long LongAway = 259199;

        private long shown = -1;

        public bool Changes(long seconds)
        {
            var changes = seconds != shown;
            shown = seconds;
            return changes;
        }

        /// <summary>Tells how long something lasts yet. An end that is days away is not counted down.</summary>
        public static string Tell(long seconds, string key, FontColor color = FontColor.Red) => seconds > LongAway ? Datas.getArString("Common.LimitedTime")
            : $"{Datas.getArString(key)} <color={_Global.FontColorEnumToString(color)}>{_Global.timeFormatStr(seconds)}</color>";
    }
}
