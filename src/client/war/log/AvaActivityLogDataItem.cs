/*
 * Turns one raw line of the war's log into typed values and a coloured sentence for the player.
 * The constructor does all the work: it splits the line, checks the number of fields for its kind,
 * reads the numbers, and lets Read build the sentence and fill the list of players. The log then
 * sorts by Timestamp, filters with ContainsPlayer and saves RawData. A line that can't be parsed
 * throws, and the log catches FormatException and OverflowException.
 */
using System.Globalization;
using static Highmarch.Rules.Constant.AvaActivityLogType;

namespace Highmarch.Client;

/// <summary>A line of the war's log. Its fields stand between "#"; the first tells what it is about.</summary>
public sealed class AvaActivityLogDataItem
{
    /// <summary>
    /// Compared by value, which is what lets ContainsPlayer find a player with a newly made key.
    /// </summary>
    public readonly record struct CombatPlayer(int serverId, int userId);

    private const string End = "</color>", White = "<color=#ffffff>", Blue = "<color=#00A0E9>", Green = "<color=#3D9A27>", Red = "<color=#D70015>";

    /// <summary>The fewest fields of each kind.</summary>
    private static readonly int[] Least = [4, 4, 19, 11, 19, 19, 17, 16, 16];

    private readonly string[] fields;

    /// <exception cref="FormatException">No such line.</exception>
    public AvaActivityLogDataItem(string data)
    {
        (RawData, ColoredString, fields) = (data, data, data.Split('#'));
        // Least[0] is the minimum for a line of whatever kind, checked before the kind is known:
        // "1#2#3" has three fields and throws.
        if (fields.Length < Least[0]) throw Invalid();
        (Type, EventId, Timestamp) = (Number(0), Number(1), Number(2));
        TimeString = _Global.HourTime24WithoutSecond(Timestamp);
        // A kind outside the known range is no error: it keeps its raw text as ColoredString and
        // has no players. The check also guards the lookup in Least, which is indexed by Type and
        // so must follow the order of the constants.
        if (Type is < LOG_TYPE_WINNING_POSITION_CHANGE or > LOG_TYPE_REINFOCE) return;
        if (fields.Length < Least[Type]) throw Invalid();
        // Must be set before Read, whose sentences take the coordinates from these properties.
        if (Type > LOG_TYPE_SUPERWONDER_CHANGE_HANDS) (TileXCoord, TileYCoord) = (Number(8), Number(9));
        if (Type is LOG_TYPE_SUPERWONDER_CHANGE_HANDS or LOG_TYPE_ATTACK or LOG_TYPE_RALLYATTACK) (sharePlayerId, reportId) = (Number(17), Number(18));
        ColoredString = Read();
    }

    public string RawData { get; }
    public int Type { get; }
    public int EventId { get; }
    public int Timestamp { get; }
    public string TimeString { get; }
    public int TileXCoord { get; }
    public int TileYCoord { get; }
    public string ColoredString { get; }
    /// <summary>Whose report tells of the fight, and which one; 0 for none.</summary>
    public int sharePlayerId { get; }
    public int reportId { get; }
    /// <summary>
    /// Filled by Read while the object is built. It stays empty for the two kinds that name only an
    /// alliance, so those never count as the player's own.
    /// </summary>
    public List<CombatPlayer> players { get; } = [];

    public bool ContainsPlayer(int serverId, int userId) => players.Contains(new(serverId, userId));

    private string Read()
    {
        switch (Type)
        {
            case LOG_TYPE_WINNING_POSITION_CHANGE: return Text("AVA.WarRoom_AllianceTookLeadLog", White + Plain(3) + End);
            case LOG_TYPE_SUPERWONDER_CHANGE_HANDS: return Text("AVA.WarRoom_AllianceTookGreatWonderLog", White + Plain(3) + End);
            case LOG_TYPE_START_RALLY:
                // A player takes three fields in a row: user, name, world. Here they are 4, 5 and
                // 6; a second player has 13, 14 and 15.
                players.Add(new(Number(6), Number(4)));
                // Whole division drops the rest: 359 in field 10 shows as 5.
                return Text("AVA.WarRoom_StartRallyAttackLog", Player(4), Tile, Coordinates, White + _Global.GetString(Number(10) / 60) + End);
            case LOG_TYPE_ATTACK or LOG_TYPE_RALLYATTACK:
                return Scored(Text("AVA.WarRoom_AttackNoteLog", Player(4),
                    Datas.getArString(Type == LOG_TYPE_ATTACK ? "AVA.WarRoom_Attack" : "AVA.WarRoom_RallyAttack"), Tile,
                    Coordinates, Outcome, Score));
            case LOG_TYPE_DEFENCE: return Scored(Text("AVA.WarRoom_DefenceNoteLog", Player(4), Tile, Coordinates, Outcome, Score));
            // The range check in the constructor leaves only joined rallies and reinforcements for
            // this branch; both name two players.
            default:
                players.AddRange([new(Number(6), Number(4)), new(Number(15), Number(13))]);
                return Text(Type == LOG_TYPE_JOIN_RALLYATTACK ? "AVA.WarRoom_JoinARallyAttackNoteLog" : "AVA.WarRoom_ReinforcementLog", Player(4), Player(13), Tile, Coordinates);
        }
    }

    private string Tile => Blue + Datas.getArString(AvaUtility.GetTileNameKey(Number(7))) + End;
    private string Coordinates => $"{Blue}({TileXCoord.ToString(CultureInfo.InvariantCulture)},{TileYCoord.ToString(CultureInfo.InvariantCulture)}){End}";
    private string Score => _Global.NumFormat(Number(12));
    /// <summary>
    /// Only 1 counts as won; other numbers, and an empty field, read as lost.
    /// </summary>
    private string Outcome => Number(11) == 1 ? Green + Datas.getArString("AVA.WarRoom_Won") + End : Red + Datas.getArString("AVA.WarRoom_Lost") + End;

    /// <summary>A player's name out of the entry; the reader's own stands out.</summary>
    private string Player(int from) => IsMe(Number(from + 2), Number(from)) ? White + Plain(from + 1) + End : Plain(from + 1);

    private static bool IsMe(int world, int user) => user == Datas.Instance.tvuid() && world == Datas.Instance.worldid();

    /// <summary>All who fought, and what the player has earned: "7:1250,8:300".</summary>
    private string Scored(string text)
    {
        // With actor 7, reader 8 of the same world and "7:1250,8:300", players becomes 7 and 8,
        // and own becomes 300. The actor is added up front and skipped in the loop, so he isn't
        // listed twice. The list has no worlds, so everyone in it gets the actor's.
        var (world, actor, own) = (Number(6), Number(4), (int?)null);
        players.Add(new(world, actor));
        foreach (var item in fields[16].Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (item.Split(':') is not [var who, var score, ..]) throw Invalid();
            var user = Number(who);
            if (user != actor) players.Add(new(world, user));
            if (IsMe(world, user)) own = Number(score);
        }
        // Null means the reader isn't in the list; a score of 0 is still told.
        return own is { } points ? text + Text("AVA.WarRoom_YouScored", _Global.NumFormat(points)) : text;
    }

    private static string Text(string key, params object[] parts) => Datas.GetFormattedString(key, parts);

    private string Plain(int field) => _Global.Plain(fields[field]);

    private int Number(int field) => Number(fields[field]);
    /// <summary>
    /// An empty field counts as 0. Signs are allowed but spaces are not, and bad text or a number
    /// too large for an int throws.
    /// </summary>
    private static int Number(string text) => text == "" ? 0 : int.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
    private static FormatException Invalid() => new("Invalid Activit Log String");
}
