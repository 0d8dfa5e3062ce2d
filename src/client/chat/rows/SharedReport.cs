using System.Globalization;

namespace Highmarch.Client;

/// <summary>A battle report that somebody shares: the names, who won, and where the report is found. It travels as one text, with ":" between the parts.</summary>
public sealed record SharedReport(string Defender, string Attacker, bool HasAttackerWon, int Id, int Server = 0, int Event = 0)
{
    public const int WarAttack = 14, WarRally = 17, WarRallyJoined = 19;
    private const string Start = "Report(";

    /// <summary>What the player types in its place.</summary>
    public string Stand => $"{Start}{Id.ToString(CultureInfo.InvariantCulture)})";

    public string Text =>
        $"{Clean(Defender)}:{Clean(Attacker)}:{(HasAttackerWon ? 1 : 0)}:{Id.ToString(CultureInfo.InvariantCulture)}{(Server == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $":{Server}:{Event}"))}";

    /// <summary>Who beat whom, in a line.</summary>
    public string Line
    {
        get
        {
            var (defender, attacker) = (Name(Defender), Name(Attacker));
            return Datas.getArStringWithParams("BattleReprotShare.Text", HasAttackerWon ? attacker : defender, HasAttackerWon ? defender : attacker);
        }
    }

    /// <summary>Reads a report from a line's text; null for any other text.</summary>
    public static SharedReport? Read(string text) => text.Split(':') switch
    {
        [var defender, var attacker, var won] => new(defender, attacker, won == "1", 0),
        [var defender, var attacker, var won, var id, .. var war] when Number(id) is var number => new(defender,
            attacker, won == "1", number, Number(war.ElementAtOrDefault(0)), Number(war.ElementAtOrDefault(1))),
        _ => null,
    };

    /// <summary>A battle of the alliances' war, which only those who fight it can read.</summary>
    public static bool IsOfWar(HashObject report) => _Global.INT32(report["marchtype"]) is WarAttack or WarRally or WarRallyJoined;

    /// <summary>Whether the player may show it in a chat. Who had to fight for what he gathers shares the battle.</summary>
    public static bool IsShareable(HashObject report) => IsOfWar(report) || _Global.INT32(report["marchtype"]) switch
    {
        Constant.MarchType.ATTACK or Constant.MarchType.PVE or Constant.MarchType.EMAIL_WORLDBOSS => true,
        Constant.MarchType.COLLECT or Constant.MarchType.COLLECT_RESOURCE => report.At("boxContent", "winner") != null,
        _ => false,
    };

    /// <summary>A report of the player's own.</summary>
    public static SharedReport Of(HashObject report) =>
        new(DefenderOf(report), _Global.GetString(report["atknm"]), _Global.INT32(report.At("boxContent", "winner")) == 1, _Global.INT32(report["rid"]),
        IsOfWar(report) ? Datas.Instance.worldid() : 0, IsOfWar(report) ? GameMain.Ava.Event.GetActId() : 0);

    /// <summary>Camps and wild land have no ruler whose name could be told.</summary>
    private static string DefenderOf(HashObject report)
    {
        var name = _Global.GetString(report["defnm"]);
        if (_Global.INT32(report["marchtype"]) != Constant.MarchType.ATTACK || name != "" && name != Datas.getArString("Common.Enemy")) return name;
        var tile = NameOfTile(_Global.INT32(report["tiletype"]), _Global.INT32(report["tilelv"]), _Global.INT32(report.At("boxContent", "tileKind")));
        return tile == "" ? name : tile;
    }

    private static string NameOfTile(int type, int level, int kind = 0) => AvaUtility.ParseTileType(type, level, kind) is { Length: > 0 } tile
        ? _Global.WithLevel(tile, type == Constant.TileType.CITY && level > MarchRules.HighestCamp ? level - MarchRules.HighestCamp : level)
        : "";

    /// <summary>The report that a typed "Report(12)" means; null for any other text, and when it is none of the player's battles.</summary>
    public static SharedReport? Typed(string text, bool ofWar)
    {
        if (!text.StartsWith(Start, StringComparison.Ordinal) || text.IndexOf(')', Start.Length) is not (> 0 and var end)) return null;
        if (!int.TryParse(text.AsSpan(Start.Length, end - Start.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var id) || id == 0) return null;
        if ((ofWar ? Message.Instance.GetAvaMessageByRid(id) : Message.Instance.GetMessageByRid(id)) is not { } report) return null;
        return IsOfWar(report) == ofWar && IsShareable(report) ? Of(report) : null;
    }

    private static int Number(string? text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
    /// <summary>The realm tells of land as "#30#4": its kind and level, and what an event has put there.</summary>
    private static string Name(string name)
    {
        if (name.Split('#') is ["", var type, var level, .. var mark]) name = NameOfTile(Number(type), Number(level), Number(mark.FirstOrDefault()));
        return name == "" ? Datas.getArString("Common.Enemy") : name;
    }
    private static string Clean(string name) => name.Replace(':', ' ');
}
