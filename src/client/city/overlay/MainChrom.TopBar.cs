/*
 * Fills the labels of the ruler, the current city and its stores. LookAround has to run before
 * ShowRuler and ShowStores, which take cityInfo and castleLevel from it and read the rest afresh.
 * Texts pass through shown, which compares a value with the one last seen for that label, so the
 * value handed to it must differ whenever the text should.
 */
namespace Highmarch.Client;

// The ruler, his city and its stores. PERF: everything is looked at in each frame, texts are made only when they change.
public sealed partial class MainChrom
{
    private const string Bonus = "<color=#4AA731>", Unknown = "--";

    private readonly ShownNumbers shown = new();
    private readonly NumberedKey playerKey = new("u"), bonusKey = new("bT340");
    private HashObject? cityInfo;
    private (long Second, int City) looked;
    private int castleLevel;

    private void InitTopBar()
    {
        // Needed as the texts are emptied below: values that have not changed since would
        // otherwise leave their labels blank.
        shown.Forget();
        looked = default;
        btnRes?.mystyle.Border = btnRes.mystyle.Border with { Left = 30, Right = 30 };
        btnMoney?.SetFont(FontSize.Font_18, FontType.GEORGIAB);
        foreach (var label in (Label?[])[money, userName, citycoord, cityName, time]) label?.txt = "";
        if (_Global.IsLargeResolution()) crown?.Background = null;
        SetBtnMoneyStyle(Payment.Instance.IsDisplayRealGems());
        UpdateData();
        InitMarks();
    }

    /// <summary>The experience has changed.</summary>
    public override void UpdateData()
    {
        var seed = GameMain.Instance.getSeed();
        xpBar?.Init(_Global.FLOAT(seed.At("xp", "xp")), _Global.FLOAT(seed.At("xp", "nextlvlxp")) + 1);
    }

    /// <summary>What takes a search is looked up once a second, and in another city.</summary>
    private void LookAround()
    {
        var (game, now) = (GameMain.Instance, (GameMain.unixtime, GameMain.Instance.getCurCityId()));
        // While no city was found, the search is repeated at each call.
        if (looked == now && cityInfo != null) return;
        (looked, cityInfo, castleLevel) = (now, game.GetCityInfo(now.Item2), Resource.Instance.GetCastleLevel());
    }

    private void ShowRuler()
    {
        var seed = GameMain.Instance.getSeed();
        if (shown.Changes(crown, _Global.INT64(seed.At("player", "title")), out var level)) crown!.txt = Text(level);
        if (shown.Changes(might, _Global.INT64(seed.At("player", "might")), out var strength))
            might!.txt = Datas.getArString("MainChrome.MightInfo_Title") + ": " + _Global.NumSimlify(strength, 3, true);
        if (shown.Changes(money, Payment.Instance.DisplayGems, out var gems)) money!.txt = _Global.NumFormat(gems);
        WriteName(userName, _Global.GetString(seed.At("players", playerKey[Datas.Instance.tvuid()], "n")));
        ShowTime();
        if (cityInfo is not { } city) return;
        WriteName(cityName, city.AsCity.Name);
        var (x, y) = (city.AsCity.X, city.AsCity.Y);
        // Packs both into one number, x above and y in the low 32 bits: (3, 5) gives 3 times
        // 4294967296 plus 5, or 12884901893. The cast to uint keeps a negative y from overwriting
        // x.
        if (shown.Changes(citycoord, (long)x << 32 | (uint)y, out _)) citycoord!.txt = $"({Text(x)}, {Text(y)})";
    }

    private void ShowTime()
    {
        // Whole minutes: seconds 60 to 119 all give 1, so the clock is written once a minute.
        if (!shown.Changes(time, GameMain.unixtime / 60, out _)) return;
        time!.txt = _Global.HourTime24WithoutSecond(GameMain.unixtime);
        timeLeft?.txt = time.txt;
    }

    private void ShowStores()
    {
        var game = GameMain.Instance;
        var city = game.getCurCityId();
        Show(gold, 0);
        Show(lumber, 2);
        Show(stone, 3);
        Show(steel, 4);
        // Below the level, -1 stands for the dashes; a real amount, 0 included, differs from it
        // and replaces them once the level is reached.
        if (castleLevel >= Constant.RoziriLimitLevel) Show(roziri, 7);
        else if (shown.Changes(roziri, -1, out _)) roziri!.txt = Unknown;
        var boosted = GameMain.unixtime < _Global.INT64(game.getSeed().At("bonus", "bC3400", bonusKey[game.getCurCityOrder()]));
        var grain = Resource.Instance.getCountForType(1, city);
        // The complement turns 500 into -501 and 0 into -1, so the start or end of the bonus
        // rewrites the text even when the amount is the same.
        if (shown.Changes(food, boosted ? ~grain : grain, out _)) food!.txt = boosted ? Bonus + _Global.NumSimlify(grain) + "</color>" : _Global.NumSimlify(grain);

        void Show(Label? label, int resource)
        {
            if (shown.Changes(label, Resource.Instance.getCountForType(resource, city), out var amount)) label!.txt = _Global.NumSimlify(amount);
        }
    }

    /// <summary>Writes the text into the label, cut with "..." where it is too long.</summary>
    private void WriteName(Label? label, string text)
    {
        // The width counts too, since it decides where the text is cut. The lambda sits in a
        // function of its own, so what it captures is allocated when a text is written and not at
        // each call.
        if (label != null && shown.Changes(label, text, label.rect.Width)) Shorten(label, text);

        static void Shorten(Label label, string text) =>
            UIElementMgr.Measured(() => label.txt = _Global.CalculateLength(text, "...", null, label.mystyle, label.rect.Width));
    }
}
