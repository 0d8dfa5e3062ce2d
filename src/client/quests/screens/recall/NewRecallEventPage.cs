namespace Highmarch.Client;

/// <summary>What both pages of the event have: how long it goes on, its rules, its offer, and a bubble that tells of a gift.</summary>
public abstract class NewRecallEventPage : UIObject
{
    public SimpleLabel titleTextBgImage = null!, timeTextBgImage = null!;
    public Label timeTextLabel = null!;
    public Button offerBtn = null!, btnInfo = null!;
    public FlashLabel offerFlashLabel = null!;

    /// <summary>There was still time when the page was last drawn.</summary>
    private bool hasRun;

    protected static NewRecallEventManager Manager => NewRecallEventManager.GetInstance();

    public override void Init()
    {
        base.Init();
        offerBtn.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("NewRecallEvent_Offer", TextureType.NEWREACLLEVENT);
        offerBtn.OnClick = OpenOffer;
        btnInfo.OnClick = () => MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { type = "one_context", key = Datas.getArString("RecallEvent.Rules"), name = Datas.getArString("EventCenter.Rules") }, "trans_horiz");
        Glow(offerFlashLabel);
        timeTextLabel.txt = "";
    }

    /// <summary>The page was chosen.</summary>
    public virtual void OnPush(object? param)
    {
        var hasOffer = PaymentOfferManager.Instance.GetRecallOfferExists();
        offerBtn.SetVisible(hasOffer);
        offerFlashLabel.SetVisible(hasOffer);
    }

    /// <summary>Lets a label swell and fade as long as it shows.</summary>
    internal static void Glow(FlashLabel label)
    {
        label.Init();
        label.IsLoop = true;
        label.Begin(0.4f, 1, 1);
    }

    private static void OpenOffer()
    {
        if (!HasDismissed) MenuMgr.Instance.PushMenu("OfferMenu", Constant.OfferPage.RecallOffer, "trans_zoomComp");
    }

    /// <summary>The press took the bubble away, and that was all that it was for.</summary>
    private static bool HasDismissed => MenuMgr.Instance.commonTips is { HasDismissed: true };

    /// <summary>Tells what a gift is that can't be claimed yet.</summary>
    internal static void Describe(int item, Highmarch.Engine.RectF place)
    {
        if (HasDismissed) return;
        var gift = ChestDetailDisplayData.CreateWithHashObject(
            new(new System.Collections.Hashtable { ["ID"] = item, ["Category"] = (int)MyItems.GetItemCategoryByItemId(item), ["inShop"] = false }));
        MenuMgr.Instance.PushTips($"{gift.Name}\n{(gift.DescMyst == "" ? gift.Desc : gift.DescMyst)}", place);
    }

    public override void Update() => offerFlashLabel.Update();

    protected override void OnSecond()
    {
        if (Manager.EndTime == 0) return;
        timeTextLabel.txt = Datas.getArStringWithParams("RecallEvent.Countdown", _Global.timeFormatStr(Math.Max(0, Manager.EndTime - GameMain.unixtime)));
        if (hasRun && !Manager.IsEventEndTime()) NewRecallEventManager.GetConfirmDialog("RecallEvent.CountdownError");
        hasRun = Manager.IsEventEndTime();
    }

    protected void DrawHead()
    {
        KeepUp();
        titleTextBgImage.Draw();
        timeTextBgImage.Draw();
        btnInfo.Draw();
        timeTextLabel.Draw();
        offerFlashLabel.Draw();
        offerBtn.Draw();
    }
}
