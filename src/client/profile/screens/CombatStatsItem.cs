/*
 * Turns a ruler's fight counts into labelled texts and draws one of them as a list row.
 * CombatStat.Of reads the server's tree and returns the name and value pairs in the order of the
 * array. SetRowData takes one such pair, translates its name and shows the value as it stands, and
 * DrawItem paints the result.
 */
namespace Highmarch.Client;

/// <summary>One number of a ruler's fights.</summary>
public sealed class CombatStatsItem : ListItem
{
    public Label mKey = null!, mValue = null!, mLine = null!;

    public CombatStatsItem() => useGroupDraw = true;

    public override void Init()
    {
        base.Init();
        mLine.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        // Any other data, null included, leaves the former texts in the row.
        if (data is not CombatStat stat) return;
        (mKey.txt, mValue.txt) = ($"{Datas.getArString(stat.Name)}: ", stat.Value);
    }

    public override void DrawItem()
    {
        mLine.Draw();
        mKey.Draw();
        mValue.Draw();
    }
}

/// <summary>What a ruler's fights came to. A server that counts none leaves dashes.</summary>
public sealed record CombatStat(string Name, string Value)
{
    private const string None = "--";

    public static CombatStat[] Of(HashObject info)
    {
        var told = info["combatInfo"];
        // This one key decides for the whole list: without it even mightKilled, which lies outside
        // combatInfo, becomes a dash.
        var isTold = told?["attackVictories"] != null;
        var (won, lost, held, fallen) = (Told("attackVictories"), Told("attackLosses"), Told("defenseVictories"), Told("defenseLosses"));
        // The totals need both defence counts; if one is missing they are 0, not the attacks
        // alone.
        var hasAll = told?["defenseVictories"] != null && told["defenseLosses"] != null;
        var (victories, losses) = hasAll ? (won + held, lost + fallen) : (0, 0);
        return
        [
            new("MainChrome.Kills_Title", Number(_Global.INT64(info["mightKilled"]))),
            new("MainChrome.combatVicitries", Number(victories)),
            new("MainChrome.combatLossers", Number(losses)),
            new("MainChrome.victoryRate", Rate(victories, losses)), new("MainChrome.attackVictories", Number(won)), new("MainChrome.attackVictoriesRate", Rate(won, lost)),
            new("MainChrome.defenseVictories", Number(held)),
            new("MainChrome.defenseVictoriesRate", Rate(held, fallen)),
            new("MainChrome.lossedMight", Number(Told("lossedMight"))),
            new("MainChrome.scoutCount", Number(Told("scoutCount"))),
        ];

        long Told(string key) => _Global.INT64(told?[key]);
        string Number(long number) => isTold ? _Global.NumFormat(number) : None;
        // Whole percent, rounded down: 2 won and 1 lost give 200 / 3, so 66%. No fights give 0%
        // instead of a division by zero.
        string Rate(long good, long bad) => isTold ? _Global.GetString(good + bad == 0 ? 0 : good * 100 / (good + bad)) + "%" : None;
    }
}
