/*
 * Asks the server who stands on a tile, and gives up land of the player. Both requests are
 * answered later, so what follows runs in their callbacks. A view turns each march of the reply
 * into a TileTroopInfo. Giving up land changes the local seed only once the reply has come: the
 * returning marches are turned round in the seed, then handed to March to sync.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Conquered land: who stands there, and how it is given up.
public sealed partial class Attack
{
    /// <summary>A march that stands on a tile.</summary>
    public sealed class TileTroopInfo
    {
        public bool canRecall;
        public string marchId = "", fromCityId = "", general = "", alliance = "", from = "", fromCitySequence = "";
        /// <summary>When it has searched the land; 0 for who doesn't.</summary>
        public long surveyEndTime;
        public bool c_willBeRemoved;
        public HashObject? c_marchInfo;
        public int fromPlayerId;
    }

    /// <summary>
    /// A reply without "defenders" gives the callback an empty list, not null.
    /// </summary>
    public void wildernessView(string tileId, Action<List<TileTroopInfo>> callback) => VeskNet.reqWildernessView([tileId], reply =>
    {
        var there = new List<TileTroopInfo>();
        foreach (var (_, group) in reply["defenders"] ?? [])
            foreach (var (_, march) in group) there.Add(Standing(march, reply["playerNames"]));
        callback(there);
    });

    private static TileTroopInfo Standing(HashObject march, HashObject? names)
    {
        var (type, status, sender) = (_Global.INT32(march["marchType"]), _Global.INT32(march["marchStatus"]), _Global.INT32(march["fromPlayerId"]));
        // The alliance field is filled from the reply's playerNames, under a key such as "u42" for
        // player 42. Only the player's own marches can be recalled: a survey in any status, others
        // only while they defend.
        return new()
        {
            general = Text("knightName"), marchId = Text("marchId"), fromCityId = Text("fromCityId"), fromCitySequence = Text("cityType"),
            alliance = _Global.GetString(names?["u" + sender]), from = Text("fromXCoord") + "," + Text("fromYCoord"), fromPlayerId = sender,
            surveyEndTime = type == MarchType.SURVEY && status == MarchStatus.OUTBOUND ? _Global.INT64(march["destinationUnixTime"]) : 0,
            canRecall = (status == MarchStatus.DEFENDING || type == MarchType.SURVEY) && sender == Datas.Instance.tvuid(),
        };

        string Text(string key) => _Global.GetString(march[key]);
    }

    /// <summary>Gives up land of the current city. Who stands there goes home.</summary>
    public void wildernessAbandon(int tileId, int x, int y, OkFunc? successFunc)
    {
        var city = GameMain.Instance.getCurCityId();
        VeskNet.reqWildernessAbandon([tileId, x, y, city], reply =>
        {
            if (reply["returningMarches"] is { } homeward) SendHome(homeward);
            // Looks under each key of the seed's wilderness, not just the current city's.
            foreach (var (_, tiles) in seed["wilderness"] ?? []) tiles.Remove("t" + tileId);
            Quests.Instance.checkForMarch();        // one may have asked for that land
            successFunc?.Invoke(reply);
        });
    }

    private void SendHome(HashObject cities)
    {
        foreach (var (city, marches) in cities)
            foreach (var (_, id) in marches)
            {
                // The city's key has one character before its number, which is cut off here; the
                // seed is searched with the whole key.
                var (cityId, marchId) = (_Global.INT32(city[1..]), _Global.INT32(id));
                // The record is turned before the sync, which is called even when the seed has
                // none.
                if (seed.At("outgoing_marches", city, "m" + marchId) is { } record) TurnBack(record);
                March.Instance.syncSeedMarch(cityId, marchId);
            }
        GameMain.Instance.invokeUpdateSeedInTime(1);
    }

    /// <summary>Sends a march home, which takes as long as its way out did.</summary>
    private static void TurnBack(HashObject record)
    {
        // Must be reckoned before the times are overwritten. With destination 1000, return 1300
        // and now 900, the way is 300: the march then began at 600, turned at 900 and is home at
        // 1200.
        var (now, way) = (GameMain.unixtime, Math.Abs(_Global.INT64(record["returnUnixTime"]) - _Global.INT64(record["destinationUnixTime"])));
        record["destinationUnixTime"] = new(now);
        record["marchUnixTime"] = new(now - way);
        record["returnUnixTime"] = new(now + way);
        record["marchStatus"] = new(MarchStatus.RETURNING);
    }
}
