namespace Highmarch.Client;

// What comes beside the tiles: rulers, alliances, tiles and marches of the tournament.
public sealed partial class MapMemCache
{
    public sealed partial class DataSet
    {
        public List<AdditionInfoData> cacheUserInfos { get; } = [];
        public List<AdditionInfoData> cacheAllianceInfos { get; } = [];
        public List<AdditionInfoData> cacheActivityTiles { get; } = [];

        /// <summary>A ruler, by "u" and his id.</summary>
        public HashObject? getUserInfoData(string name) => findAdditionInfo(name, cacheUserInfos)?.data;
        /// <summary>An alliance, by "a" and its id.</summary>
        public HashObject? getAllianceInfoData(string name) => findAdditionInfo(name, cacheAllianceInfos)?.data;

        public void updateAdditionInfo(HashObject? allianceNames, HashObject? allianceMights,
            HashObject? allianceLeagues, HashObject? userInfo, HashObject? activityTiles, HashObject? marchInfo)
        {
            var oldest = order.Last?.Value.lastUpdateTime ?? 0;
            if (userInfo != null) Merge(userInfo, cacheUserInfos, oldest, (_, _, node) => node);
            if (allianceNames != null && allianceMights != null && allianceLeagues != null)
                Merge(allianceNames, cacheAllianceInfos, oldest, (key, old, name) =>
                {
                    var record = old ?? new HashObject();
                    (record["allianceName"], record["allianceMight"], record["allianceLeague"]) = (name, allianceMights[key] ?? new(), allianceLeagues[key] ?? new());
                    return record;
                });
            if (activityTiles != null)
            {
                Merge(activityTiles, cacheActivityTiles, oldest, (_, _, node) => node);
                TellTournament();
            }
            if (marchInfo != null) AddTournamentMarches(marchInfo);
            Changes++;
        }

        /// <summary>What is new goes to the head, what is older than every block leaves.</summary>
        private static void Merge(HashObject reply, List<AdditionInfoData> list, long oldest, Func<string, HashObject?, HashObject, HashObject> read)
        {
            var known = list.ToDictionary(one => one.name);
            var fresh = new List<AdditionInfoData>();
            foreach (var (name, node) in reply)
            {
                var one = known.GetValueOrDefault(name);
                var data = read(name, one?.data, node);
                fresh.Add(new(name, data));
                if (one != null) one.lastUpdateTime = -1;
            }
            list.RemoveAll(one => one.lastUpdateTime < 0);
            while (list.Count > 0 && list[^1].lastUpdateTime < oldest) list.RemoveAt(list.Count - 1);
            fresh.Reverse();
            list.InsertRange(0, fresh);
        }

        private void TellTournament()
        {
            var tournament = TournamentManager.getInstance();
            tournament.updateActivityTilesBegin();
            foreach (var tile in cacheActivityTiles) tournament.updateActivityTile(tile.data);
            tournament.updateActivityTilesEnd();
        }

        /// <summary>The tournament's marches by tile and id, at both ends of their way.</summary>
        private readonly Dictionary<BlockData, Dictionary<(int X, int Y), Dictionary<int, TournamentMarchData>>> marches = [];

        private void AddTournamentMarches(HashObject groups)
        {
            foreach (var (_, group) in groups)
                foreach (var (_, march) in group) AddTournamentMarch(march);
        }

        /// <summary>Keeps a march of the tournament in the form in which a reply would bring it. One of which neither end is known is dropped.</summary>
        public void AddTournamentMarch(HashObject node)
        {
            var march = TournamentMarchData.Read(node);
            foreach (var end in (ReadOnlySpan<(int X, int Y)>)[march.From, march.To])
            {
                if (getBlockForTile(end.X, end.Y) is not { } block) continue;
                if (!marches.TryGetValue(block, out var tiles)) marches[block] = tiles = [];
                if (!tiles.TryGetValue(end, out var those)) tiles[end] = those = [];
                those[march.marchId] = march;
            }
        }

        /// <summary>The marches that begin or end there; null when none is known.</summary>
        public List<TournamentMarchData>? getTournamentMarchInfo(string tileName) =>
            Parse(tileName, out var x, out var y) && getBlockForTile(x, y) is { } block && marches.TryGetValue(block, out var tiles) && tiles.TryGetValue((x, y), out var those)
                ? [.. those.Values] : null;
    }

    public List<TournamentMarchData>? getTournamentMarchInfo(string tileName) => m_set.getTournamentMarchInfo(tileName);
    public void debugAddTournamentMarchInfo(HashObject march) => m_set.AddTournamentMarch(march);
}
