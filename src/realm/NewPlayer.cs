/*
 * Builds the state a new ruler starts with from one JSON template. Make replaces the template's
 * upper-case words with numbers and a name, then parses the text into a HashObject. The
 * replacement knows nothing of JSON: it hits these words wherever they stand, inside keys as well,
 * so a new key or value must not contain one by chance.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Everything that a new ruler starts with.</summary>
internal static class NewPlayer
{
    /// <summary>
    /// Seven days in seconds, 604800; the time given to Make must therefore be in seconds too.
    /// </summary>
    private const long Protection = 7 * 86400;

    /// <summary>ID, CITY and the others are replaced. Where the client merges news into a node, it must stand here from the start.</summary>
    private const string State = """
        {
          "fte": {"completed": true, "step": 9999, "useNewFte": 0},
          "player": {
            "userId": ID, "worldId": WORLD, "name": "NAME", "title": 1, "might": 0, "allianceId": 0,
            "gems": 500, "shadowGems": 0, "worldGems": 0, "datejoinUnixTime": NOW,
            "beginnerProtectionExpireUnixTime": PROTECTED, "truceExpireUnixTime": 0
          },
          "players": {"uID": {"n": "NAME"}},
          "xp": {"xp": 0, "lvl": 1, "nextlvlxp": 99},
          "vip": {"vipLevel": 0, "vipBuff": 0, "vipBuffExpireTime": 0},
          "cities": [[CITY, "Home", XX, YY, 1, 0, 1]],
          "buildings": {"cityCITY": {"pos0": ["0", "1", "0", "CITY001"], "pos2": ["11", "1", "2", "CITY002"]}},
          "queue_con": {"cityCITY": []},
          "resources": {"cityCITY": {
            "rec1": [18000000, 360000000, 1000, 0], "rec2": [18000000, 360000000, 1000, 0],
            "rec3": [18000000, 360000000, 500, 0], "rec4": [18000000, 360000000, 500, 0], "rec7": [0, 360000000, 0, 0]
          }},
          "citystats": {"cityCITY": {"gold": [5000, 10], "pop": [50, 50, 100, 0], "gate": "0"}},
          "bonus": {
            "bC1000": {"bT1001": 0}, "bC1100": {"bT1101": 0}, "bC1200": {"bT1201": 0}, "bC1300": {"bT1301": 0},
            "bC1400": {"bT1401": 0}, "bC1700": {"bT1701": 0}, "bC3400": {"bT3401": 0}
          },
          "items": {"i1": 5, "i3": 2, "i9": 1},
          "tech": {}, "technology": {}, "queue_tch": {"cityCITY": {}},
          "units": {"cityCITY": {}}, "training_queue": {"cityCITY": {}},
          "fortifications": {"cityCITY": {}}, "fortify_queue": {"cityCITY": {}},
          "hospital_data": {}, "hospital_queue": {},
          "wilderness": {"cityCITY": {}}, "outgoing_marches": {"cityCITY": {}}, "queue_atkinc": {},
          "knights": {"cityCITY": {}},
          "leaders": {"cityCITY": {
            "politicsKnightId": 0, "combatKnightId": 0, "intelligenceKnightId": 0, "defenseKnightId": 0, "resourcefulnessKnightId": 0
          }}
        }
        """;

    /// <summary>
    /// Ids count from 1 and fill rows of twenty, 12 fields apart: id 2 lives at 412, 400, id 20 at
    /// 628, 400, and id 21 begins the next row at 400, 412. The city's number is the id times 100
    /// plus 1, so ruler 1 has city 101, the key city101 and the buildings 101001 and 101002.
    /// </summary>
    public static HashObject Make(int id, long now)
    {
        // The first ruler lives at 400, 400; later ones far enough away that their fields do not touch.
        var state = State
            .Replace("ID", Number(id)).Replace("CITY", Number(id * 100 + 1)).Replace("WORLD", Number(Realm.WorldId))
            .Replace("XX", Number(400 + (id - 1) % 20 * 12)).Replace("YY", Number(400 + (id - 1) / 20 * 12))
            .Replace("NOW", Number(now)).Replace("PROTECTED", Number(now + Protection))
            .Replace("NAME", id == 1 ? "Ruler" : "Ruler " + Number(id));
        return JSONParse.ParseStatic(state)!;
    }

    /// <summary>
    /// The digits go into JSON, so they must not follow the culture of the machine.
    /// </summary>
    private static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);
}
