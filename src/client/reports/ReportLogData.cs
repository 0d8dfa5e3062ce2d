/*
 * Turns the log of a battle into titled texts: attacker, defender, one entry per round, and the
 * result. CreateReportLogData colours the two names once and passes them to Army, Round and Left,
 * which put them into translated sentences. In the log's keys s1 is the attacker and s0 the
 * defender; within a round "1" is the attacker's turn and "0" the answer. All methods are static
 * and work from their arguments and the game's tables, so a log can be read again at any time.
 */
namespace Highmarch.Client;

/// <summary>A battle told round by round, from the log that the server keeps.</summary>
public sealed class ReportLogData
{
    /// <summary>An entry: a title, and a rich text. Strokes that hit hard have a picture of their own.</summary>
    public sealed record Data(string title, string content, bool isAtkCrit = false, bool isDefCrit = false);

    private const string CritIndent = "     ";

    /// <summary>
    /// Effect types that Skill has a sentence for; an effect of another type gets no line.
    /// </summary>
    private static readonly string[] Harm = ["40001", "40002", "40003", "40004"], Cure = ["40008", "40009", "40010"];

    public List<Data> logDatas { get; } = [];

    /// <summary>
    /// The tag's value is a violet; it marks numbers of troops. It takes an object, so that nodes
    /// of the log can be passed as they are.
    /// </summary>
    private static string orangeColor(object? text) => $"<color=#5c2fa6>{_Global.GetString(text)}</color>";
    private static string redColor(string text) => $"<color=#FF0000>{text}</color>";
    private static string greenColor(string text) => $"<color=#006400>{text}</color>";

    private static string Plain(HashObject? name) => _Global.Plain(_Global.GetString(name));

    public static ReportLogData CreateReportLogData(HashObject log)
    {
        var all = new ReportLogData();
        var (attacker, defender) = (greenColor(Plain(log["s1PlayerName"])), redColor(Defender(log)));
        all.logDatas.Add(new(T("BattleReport.BattleLog_Attacker"), Army(log, "s1", attacker, greenColor)));
        all.logDatas.Add(new(T("BattleReport.BattleLog_Defender"), Army(log, "s0", defender, redColor)));
        var rounds = log["roundLog"];
        // Rounds are fetched by their number as key, "1" up to the count, so they come in order
        // whatever the order of the table. Without a round log the count is 0 and the loop is
        // skipped, which makes the use of rounds! sound.
        for (var number = 1; number <= (rounds?.Table.Count ?? 0); number++)
            all.logDatas.Add(Round(Datas.GetFormattedString("BattleReport.BattleLog_RoundNumber", number), rounds![_Global.GetString(number)], attacker, defender));
        // A winner other than 1 gives the victory to the defender, as the second Left takes the
        // opposite.
        var won = _Global.INT32(log["winner"]) == 1;
        all.logDatas.Add(new(T("BattleReport.BattleLog_ResultOfBattle"), Left(won, attacker, log["s1UnitRemain"]) + "\n" + Left(!won, defender, log["s0UnitRemain"])));
        return all;
    }

    private static string Left(bool won, string name, HashObject? troops) =>
        Datas.GetFormattedString(won ? "BattleReport.BattleLog_WinrResult" : "BattleReport.BattleLog_LoseResult", name, orangeColor(troops));

    /// <summary>The defender's name; one without a name is called after his land.</summary>
    private static string Defender(HashObject log)
    {
        if (Plain(log["s0PlayerName"]) is { Length: > 0 } name) return name;
        var (type, level) = (_Global.INT32(log["s0TileType"]), _Global.INT32(log["s0TileLevel"]));
        // Asked before the march type, since the tile type is looked up in another way here.
        if (_Global.INT32(log["ava"]) != 0) return T(AvaUtility.GetTileNameKey(type));
        // Tried from the top, so the march outranks the land: a PVE march takes the level's name
        // even on a CITY tile. A CITY of level 10 gives BarbarianCamp, one of level 11
        // BarbarianCamp2. Land without a name of its own ends as Common.Enemy.
        return _Global.INT32(log["marchType"]) switch
        {
            Constant.MarchType.PVE or Constant.MarchType.ALLIANCEBOSS => T(_Global.GetString(log["s0LevelName"])),
            Constant.MarchType.EMAIL_WORLDBOSS => T("WorldBoss.BossUnit_Text1"),
            _ when type == Constant.TileType.CITY => T(level > 10 ? "Common.BarbarianCamp2" : "Common.BarbarianCamp"),
            _ => Message.Instance.ParseTileType(type, _Global.INT32(log["tileKind"])) is { Length: > 0 } tile ? tile : T("Common.Enemy"),
        };
    }

    private static string Army(HashObject log, string side, string name, Func<string, string> colour)
    {
        var (alliance, title, troops) = (Plain(log[side + "AllianceName"]), Plain(log[side + "Title"]), orangeColor(log[side + "Unit"]));
        var army = alliance == "" ? Datas.GetFormattedString("BattleReport.BattleLog_Detail2", name, title, troops)
            : Datas.GetFormattedString("BattleReport.BattleLog_Detail1", colour($"[{alliance}]"), name, title, troops);
        // One line per hero, none when the side brought no heroes; Prepend then puts the army's
        // line above them.
        var heroes = (log[side + "HeroTroops"] ?? []).Select(hero => Datas.GetFormattedString("BattleReport.BattleLog_HeroTroops",
            name, colour($"[{Hero(hero.Value["ID"])}]"), orangeColor(hero.Value["total"])));
        return string.Join('\n', heroes.Prepend(army.Replace("  ", " ")));      // monsters have no title
    }

    private static string Hero(object? type) => T(GameMain.GdsManager.GetGds<GDS_HeroBasic>()?.GetItemById(_Global.INT32(type))?.NAME);

    private static Data Round(string title, HashObject? round, string attacker, string defender)
    {
        // Without the attacker's turn the entry has a title and no text, and the answer is not
        // read either.
        if (round?["1"] is not { } attack) return new(title, "");
        var (answer, lines) = (round["0"], new List<string>());
        // The two calls append to the same list and run from left to right, so the attacker's
        // lines stand above the defender's.
        var (isAtkCrit, isDefCrit) = (Tell(attack, attacker, defender, greenColor), Tell(answer, defender, attacker, redColor));
        return new(title, string.Join('\n', lines), isAtkCrit, isDefCrit);

        bool Tell(HashObject? turn, string by, string against, Func<string, string> colour)
        {
            // A hard hit counts when there is a kill entry as well; isCrit alone gives neither the
            // indent nor the picture.
            var isCrit = turn?["kill"] != null && _Global.INT32(turn["isCrit"]) == 1;
            if (turn?["kill"] is { } kill)
                lines.Add((isCrit ? CritIndent : "") + Datas.GetFormattedString(
                    isCrit ? "BattleReport.BattleLog_KillNumBerhard" : "BattleReport.BattleLog_KillNumBer", by, against,
                    orangeColor(kill)));
            foreach (var (hero, effects) in turn?["hero"] ?? [])
                foreach (var (_, effect) in effects)
                    if (Skill(effect, by, colour($"[{Hero(hero)}]")) is { } line) lines.Add(line);
            return isCrit;
        }
    }

    private static string? Skill(HashObject effect, string by, string hero)
    {
        var kind = _Global.GetString(effect["type"]);
        // "40002" takes the sentence for harm and "40009" the one for cures; for a type in neither
        // list key stays null, and the caller leaves the line out.
        var key = Harm.Contains(kind) ? "BattleReport.BattleLog_HeroSkillMagic" : Cure.Contains(kind) ? "BattleReport.BattleLog_HeroSkillCure" : null;
        var skill = GameMain.GdsManager.GetGds<GDS_HeroSkillFate>()?.GetItemById(_Global.INT32(effect["skillId"]))?.NAME;
        return key == null ? null : Datas.GetFormattedString(key, by, hero, T(skill), _Global.GetString(effect["value"]));
    }
}
