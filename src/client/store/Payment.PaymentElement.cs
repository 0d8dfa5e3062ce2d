namespace Highmarch.Client;

public sealed partial class Payment
{
    /// <summary>A product of the store.</summary>
    public sealed class PaymentElement
    {
        public const int NO_BONUS = -1;

        /// <summary>Shown in the list, sold only for a deal that lacks just so many gems, or no gems at all.</summary>
        public const int Pack = 0, Direct = -2, Other = 1;

        public int payoutId;
        /// <summary>The price, counted in the smallest coins.</summary>
        public string cents = "";
        /// <summary>How many gems it gives.</summary>
        public int currency;
        public string currencyCode = "", description = "", itunesProductId = "";
        /// <summary>0 none, 1 popular, 2 of great worth, 3 for a short time.</summary>
        public int saleType;
        public string bonusDescription = "";
        public int category;
        /// <summary>By which number the statistics know the purchase.</summary>
        public int bi;
        /// <summary>The price as the device's store writes it; null until that has told.</summary>
        public string? price;
        public string icon = "";
        /// <summary>Whether this stands for a row of the list that is no product.</summary>
        public bool isTapJoy;

        public string PriceWithoutCurrencySymbol => string.Concat((price ?? "").Where(letter => char.IsAsciiDigit(letter) || letter == '.'));
    }

    private static readonly (string Suffix, int Bi, string Icon)[] packs =
    [
        (".tier1", 18, "10g"), (".tier2", 18, "20g"), (".tier3a", 18, "30g"), (".tier5", 11, "50g"), (".tier10", 12, "100g"),
        (".tier20", 13, "240g"), (".tier30", 14, "375g"), (".tier50", 15, "665g"), (".tier60", 16, "1600g"), (".tier75", 17, "4500g"),
    ];

    /// <summary>The one that is chosen until the player chooses.</summary>
    public static bool IsUsualPack(PaymentElement product) => product.itunesProductId == URLPrefix + ".tier20";

    private static PaymentElement Product(HashObject told)
    {
        string Text(string key) => _Global.GetString(told[key]);

        var id = Text("itunes_productid");
        var pack = packs.FirstOrDefault(pack => URLPrefix + pack.Suffix == id, (Suffix: "", Bi: 0, Icon: ""));
        return new()
        {
            payoutId = _Global.INT32(told["payoutid"]), currency = _Global.INT32(told["currency"]), category = _Global.INT32(told["category"]),
            currencyCode = Text("currency_code"), cents = Text("cents"), description = Text("description"), itunesProductId = id,
            bi = pack.Bi, icon = pack.Icon, bonusDescription = Bonus(Text("bonus_description")),
            saleType = _Global.INT32(_Global.FilterStringToNumberStr(Text("bonus_name"))),
        };
    }

    private static string Bonus(string text)
    {
        const string Key = "paymentLabel.BonusDescription";
        return text.Trim() == "" || Datas.GetFormattedString(Key, text) is var line && line == Key ? "" : line;
    }
}
