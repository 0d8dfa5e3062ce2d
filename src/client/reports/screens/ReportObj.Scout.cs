/*
 * Fills the page for scouting, told from the side of the scout or of the scouted. Title, result
 * and picture are set in either case, but the parts below follow only when the score is above
 * zero. The sections table then takes the body apart, and each group with something to tell gets
 * its own copy of the template. AddSection also serves the reassign report for its troops.
 */
namespace Highmarch.Client;

// What scouts have seen.
public sealed partial class ReportObj
{
    private const int EnoughStudied = 10;

    /// <summary>A template: each part of the report gets a copy.</summary>
    public ScoutReportObj section = null!;

    /// <summary>The parts of the page, in order, and the keys of the report that each shows.</summary>
    private static readonly (string[] Shown, string[] Keys)[] sections =
    [
        (["tile"], ["tileSurveyInfo"]), (["unts"], ["unts"]), (["defending_unts"], ["defending_unts"]), (["frt"], ["frt"]), (["pop", "gld", "hap"], ["pop", "gld", "hap"]),
        (["blds"], ["blds"]), (["rsc", "lootitemcount"], ["rsc", "lootitemcount"]), (["tch"], ["tch"]),
    ];

    internal void InitScoutReportDisplayData()
    {
        var (isOwn, isSuccess) = (Header("side") == 1, _Global.GetBoolean(g_data["success"]));
        renderReportTitle(T(isOwn ? "ModalMessagesViewReports.ScoutingAt" : "ModalMessagesViewReports.AntiScoutingAt"));
        resultTitle = T($"ModalMessagesViewReports.{(isOwn ? "Scouter" : "Scoutee")}{(isSuccess ? "Success" : "Fail")}");
        texturePath = isSuccess ? "scout_win_city" : "scout_lose_barbarian";
        var score = _Global.INT32(g_data["score"]);
        if (score <= 0) return;
        // A tch6 of exactly 10 still brings the notice; 11, or an instant report, does not. The
        // sections follow in both cases.
        if (_Global.INT32(GameMain.Instance.getSeed().At("tech", "tch6")) <= EnoughStudied && !_Global.GetBoolean(g_data["instant"]))
        {
            AddText(scoutHeading, T("ModalMessagesViewReports.ScoutingReport"));
            AddText(description, T("ModalMessagesViewReports.HigherResearchLevelNeeded"));
        }
        foreach (var (shown, keys) in sections)
        {
            var part = new HashObject();
            // A group keeps whatever the body has: with pop and hap but no gld, the part holds two
            // entries. With none of its keys it stays empty and no section is added.
            for (var i = 0; i < keys.Length; i++)
                if (g_data[keys[i]] is { } told) part[shown[i]] = told;
            if (part.HasChildren) AddSection(part);
        }
    }

    private void AddSection(HashObject part)
    {
        var copy = Copies.Of(section);
        copy.Init();
        // textColor is null until setObjColor has been called; until then the copy is not
        // recoloured.
        if (textColor is { } color) copy.setColor(color.R, color.G, color.B, color.A);
        copy.setData(part);
        Add(copy);
    }
}
