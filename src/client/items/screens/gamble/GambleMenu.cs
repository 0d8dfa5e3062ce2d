namespace Highmarch.Client;

/// <summary>The witch's game: nine closed boxes, of which the player opens one, or all. What is in them the server decides.</summary>
public sealed partial class GambleMenu : ComposedMenu
{
    /// <summary>What the great game shows while it can't be played.</summary>
    private const string ClosedTent = "game";

    private enum MenuState { Start, Play, Gift, NinePlay }

    private const int Basic = 0, Advanced = 1, Boxes = WizardRules.Boxes, UnlockLevel = WizardRules.AdvancedLevel, Unplayed = WizardRules.Unplayed;

    public Label chaIcon = null!, chatBg = null!, costStatus = null!, labelDescription = null!, lockLabel = null!, lockDescription = null!;
    public Label picGems1 = null!, useGems1 = null!, picGems2 = null!, useGems2 = null!;
    public Button btnFreeToken = null!, btnPlay = null!, btnNinePlay = null!, btnBuyAndPlay = null!, btnNineBuyAndPlay = null!, btnOK = null!;

    private MenuState state;
    /// <summary>What the great game offers; null until the server has told it.</summary>
    private SeniorGambleInfor? seniorGambleInfor;

    private static HashObject Seed => GameMain.Instance.getSeed();
    private static int FreePlays => _Global.INT32(Seed["hasFreePlay"]);
    private static bool isOpenAdvancedGame => _Global.INT32(Seed["hasAdvanced"]) != 0;
    private static bool isUnlockAdvancedGame => isOpenAdvancedGame && _Global.INT32(Seed.At("player", "title")) >= UnlockLevel;
    private static bool hasPlayedAdvanceGame => _Global.INT32(Seed["hasAdvanced"]) != Unplayed;
    private static long Tokens => MyItems.Instance.countForItem(Gamble.IID);
    private static int ItemCost => Shop.Instance.getCurPriceOfItem(Shop.GENERAL, Gamble.IID) is > 0 and var price ? price : 5;

    private bool IsAdvanced => titleTab!.selectedIndex == Advanced;
    /// <summary>The basic game can always be played, the advanced one when its price is known.</summary>
    private bool CanPlay => !IsAdvanced || isUnlockAdvancedGame && seniorGambleInfor != null;
    /// <summary>Tokens for one box; the first of the advanced game is cheaper.</summary>
    private int SinglePrice => IsAdvanced && hasPlayedAdvanceGame ? seniorGambleInfor?.needToken ?? 1 : 1;
    private int NinePrice => Boxes * (IsAdvanced ? seniorGambleInfor?.needToken ?? 1 : 1);

    public override void Init()
    {
        base.Init();
        titleTab!.toolbarStrings = [Datas.getArString("fortuna_gamble.BasicGame"), Datas.getArString("fortuna_gamble.AdvancedGame")];
        titleTab.indexChangedFunc = tab =>
        {
            Begin();
            if (tab == Advanced) AskForSetting();
        };
        chaIcon.setBackground("character_sorceress_images", TextureType.DECORATION);
        (lockLabel.useTile, lockLabel.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("Multi_city_Lock"));
        btnFreeToken.txt = Datas.getArString("fortuna_gamble.play_DailyFree");
        btnPlay.txt = Datas.getArString("fortuna_gamble.OneTimeButton");
        btnNinePlay.txt = Datas.getArString("fortuna_gamble.NineTimeButton");
        btnOK.txt = Datas.getArString("Common.OK_Button");
        btnPlay.OnClick = () => Offer(MenuState.Play);
        btnFreeToken.OnClick = () => Offer(MenuState.Play, free: true);
        btnNinePlay.OnClick = () => Offer(MenuState.NinePlay);
        btnBuyAndPlay.OnClick = () => BuyTokens(SinglePrice, MenuState.Play);
        btnNineBuyAndPlay.OnClick = () => BuyTokens(NinePrice, MenuState.NinePlay);
        btnOK.OnClick = Begin;
        InitBoxes();
        InitEvent();
    }

    /// <param name="param">True opens the advanced game.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        MenuMgr.Instance.mainChrom?.StopGambleAnimation();
        menuHead?.setTitle(Datas.getArString("fortuna_gamble.WizardGift"));
        titleTab!.SelectTab(param is true ? Advanced : Basic);
        seniorGambleInfor = null;
        Begin();
        AskForSetting();
    }

    public override void Update()
    {
        base.Update();
        if (HasEvent) wizard.Update();
    }

    /// <summary>The day for which the realm has told what the great game holds. A new one has begun on both sides some seconds after midnight.</summary>
    private long toldOn;
    private static long Today => (GameMain.unixtime - 5) / (24 * 60 * 60);

    private void AskForSetting()
    {
        toldOn = Today;
        var fail = WhileOpen(TellFailure);
        Gamble.Instance.getSeniorGambleSetting(Take, (_, _) => fail());
    }

    internal void Take(SeniorGambleInfor told)
    {
        seniorGambleInfor = told;
        if (state == MenuState.Start) Begin();       // a round that has begun meanwhile goes on
    }

    /// <summary>The boxes are closed, and the player chooses how to play.</summary>
    private void Begin()
    {
        state = MenuState.Start;
        ShowPlace(IsAdvanced && !isUnlockAdvancedGame ? ClosedTent : null);
        CloseBoxes();
        Shop.Instance.ShowOffers(ShowStart);
    }

    protected override object?[] Now => [Tokens, FreePlays, Today];

    /// <summary>Rarer things come and go with the day.</summary>
    protected override void ShowNow()
    {
        if (toldOn != Today) AskForSetting();
        ShowStart();
    }

    private void ShowStart()
    {
        if (state != MenuState.Start) return;
        costStatus.txt = Datas.getArString(IsAdvanced ? "fortuna_gamble.PlayTitle_Adv" : "fortuna_gamble.PlayTitle");
        var isFree = !IsAdvanced && FreePlays > 0;
        var price = IsAdvanced
            ? SinglePrice == 1 && Tokens > 0 ? Datas.getArString("fortuna_gamble.UseToken_AdvDisc") : Datas.getArStringWithParams("fortuna_gamble.UseToken_Adv_var", SinglePrice)
            : Datas.getArString("fortuna_gamble.UseToken");
        if (IsAdvanced && CanPlay) price += " " + Datas.getArStringWithParams("fortuna_gamble.NineTokens", NinePrice);
        labelDescription.txt = $"{price}\n{Datas.getArString("Common.youOwn")}: {generateTokenNum(Tokens + (isFree ? FreePlays : 0))}";
        ShowEvent();
        Invite();
        lockDescription.txt = Datas.getArString(isOpenAdvancedGame ? "fortuna_gamble.LockedAdv" : "fortuna_gamble.ClosedAdv");
        btnFreeToken.SetVisible(isFree);
        ShowWays(CanPlay && !isFree, SinglePrice, btnPlay, btnBuyAndPlay, picGems1, useGems1);
        ShowWays(CanPlay && !isFree, NinePrice, btnNinePlay, btnNineBuyAndPlay, picGems2, useGems2);
    }

    /// <summary>Offers to play with the tokens that the player has, or to buy the missing ones in the same step.</summary>
    private static void ShowWays(bool isOffered, int price, Button play, Button buy, Label gem, Label cost)
    {
        var missing = price - Tokens;
        play.SetVisible(isOffered && missing <= 0);
        foreach (var part in (UIObject[])[buy, gem, cost]) part.SetVisible(isOffered && missing > 0);
        buy.txt = $"{Datas.getArString("Common.Buy")} {generateTokenNum(missing)}";
        cost.txt = _Global.NumFormat(missing * ItemCost);
    }

    public static string generateTokenNum(long count) => $"{_Global.ToString(count)} {Datas.getArString(count != 1 ? "fortuna_gamble.Tokens" : "fortuna_gamble.Token")}";

    private void BuyTokens(int price, MenuState then)
    {
        var (missing, chosenIn) = (price - Tokens, round);
        if (missing <= 0) Offer(then);
        else Shop.Instance.swiftBuy(Gamble.IID, missing, () =>
        {
            if (round == chosenIn) Offer(then);      // else he has turned to the other game, and keeps the tokens
        });
    }

    private void TellFailure() => MenuMgr.Instance.Ask(new(Datas.getArString("Error.err_3001"), () =>
    {
        Begin();
        AskForSetting();
    }, () => MenuMgr.Instance.PopMenu(nameof(GambleMenu)))
    {
        Confirm = "FTE.Retry", Cancel = "PremiumChance.Exit", CanClose = false,
    });
}
