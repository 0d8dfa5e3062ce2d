using Highmarch.Engine;

namespace Highmarch.Client;

// The ruler, his city and its stores.
public sealed partial class MainChrom
{
    private const string Bonus = "<color=#4AA731>", Unknown = "--";

    public override void Update()
    {
        if (!visible) return;
        ShowRuler();
        ShowStores();
        chromBtnsScroll?.Update();
        OfferShortcuts();
        UpdateProgressListAnimation();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        InitProgress();
    }

    /// <summary>The experience has changed.</summary>
    public override void UpdateData()
    {
        var seed = GameMain.Instance.getSeed();
        xpBar?.Init(_Global.FLOAT(seed.At("xp", "xp")), _Global.FLOAT(seed.At("xp", "nextlvlxp")) + 1);
    }

    private void ShowRuler()
    {
        var game = GameMain.Instance;
        var (seed, city) = (game.getSeed(), game.GetCityInfo(game.getCurCityId()));
        Write(crown, _Global.GetString(seed.At("player", "title")));
        Write(might, Datas.getArString("MainChrome.MightInfo_Title") + ":" + _Global.NumSimlify(_Global.INT64(seed.At("player", "might")), 3, true));
        WriteName(userName, _Global.GetString(seed.At("players", "u" + Datas.Instance.tvuid(), "n")));
        if (city != null)
        {
            Write(citycoord, $"({_Global.GetString(city["a2"])}, {_Global.GetString(city["a3"])})");
            WriteName(cityName, _Global.GetString(city["a1"]));
        }
        Write(time, _Global.HourTime24WithoutSecond(GameMain.unixtime));
        Write(timeLeft, time?.txt);
        Write(money, _Global.GetString(Payment.Instance.DisplayGems));
    }

    private void ShowStores()
    {
        var game = GameMain.Instance;
        var city = game.getCurCityId();
        string Amount(int resource) => _Global.NumSimlify(Resource.Instance.getCountForType(resource, city));
        Write(gold, Amount(0));
        Write(lumber, Amount(2));
        Write(stone, Amount(3));
        Write(steel, Amount(4));
        Write(roziri, Resource.Instance.GetCastleLevel() >= SecondLayout ? Amount(7) : Unknown);
        var boosted = GameMain.unixtime < _Global.INT64(game.getSeed().At("bonus", "bC3400", "bT340" + game.getCurCityOrder()));
        Write(food, boosted ? Bonus + Amount(1) + "</color>" : Amount(1));
    }

    private static void Write(Label? label, string? text) => label?.txt = text ?? "";

    /// <summary>With "..." where it is too long.</summary>
    private static void WriteName(Label? label, string text) => label?.txt = _Global.CalculateLength(text, "...", null, label.mystyle, label.rect.Width);
}
