using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Fetches what the world map lacks, and what has grown old.</summary>
public sealed class MapView
{
    internal const int MostBlocks = 15;
    /// <summary>The server takes no more names at a time. A wide window shows more old blocks than that.</summary>
    private const int MostNames = 30;

    private static readonly (string Type, string Name)[] Lands =
        [("0", "Bog"), ("10", "Grassland"), ("11", "Lake"), ("12", "River"), ("20", "Woods"),
        ("30", "Hills"), ("40", "Mountain"), ("50", "Plain"), ("51", "City"), ("52", "Ruins")];

    private Dictionary<string, string>? g_types;

    public static MapView instance => Stage.Current.One<MapView>();

    /// <summary>Every block that is asked for is fetched, known or not.</summary>
    public bool AllForceUpdate { get; set; }
    /// <summary>Whether the next fetch alone asks for all blocks anew.</summary>
    public bool AllForceUpdateOnlyNextTime { get; set; }

    /// <summary>What kinds of tiles are called in titles of reports.</summary>
    public IReadOnlyDictionary<string, string> TileTypeNames => g_types ??= new(Lands.Select(land => KeyValuePair.Create(land.Type, Datas.getArString("Common." + land.Name)))
        .Append(new("53", "city_mist")).Concat(Numbered("tessdor", 101, 6)).Concat(Numbered("sr", 201, 4)));

    private static IEnumerable<KeyValuePair<string, string>> Numbered(string name, int first, int count) =>
        Enumerable.Range(0, count).Select(i => KeyValuePair.Create(_Global.GetString(first + i), name + _Global.GetString(i + 1)));

    /// <summary>The names at the end of the list come first: no fetch takes more than fifteen blocks. Nothing is sent where all is fresh.</summary>
    public void getMoreSlots(List<string> blockNames, Action? okCallback, ErrorFunc? errorCallback)
    {
        var tiles = MapMemCache.instance.World;
        List<string> missing = [], old = [], told = [];
        List<MapMemCache.BlockData> visited = [];
        for (var i = blockNames.Count - 1; i >= 0; i--)
        {
            var name = blockNames[i];
            if (!AllForceUpdate && !AllForceUpdateOnlyNextTime && tiles.findBlock(name) is { } block)
            {
                block.visitCnt++;
                visited.Add(block);
                if (MapMemCache.valideBlock(block)) continue;
                if (old.Count < MostBlocks) old.Add(name);
                told.Add(name);
            }
            else if (missing.Count < MostBlocks) missing.Add(name);
        }
        AllForceUpdateOnlyNextTime = false;
        if (missing.Count == 0 && old.Count == 0)
        {
            okCallback?.Invoke();
            resetCatchVisitingFlag(visited);
            return;
        }
        VeskNet.fetchMapTiles([string.Join(',', missing), string.Join(',', told.Take(MostNames - missing.Count))], reply =>
        {
            // An answer without tiles would make its blocks look empty for minutes.
            if (reply["data"] is not { } data)
            {
                Fail([]);
                return;
            }
            try
            {
                foreach (var name in missing.Concat(old)) tiles.updateBlock(name, data);
                tiles.updateAdditionInfo(reply["allianceNames"], reply["allianceMights"], reply["allianceLeagues"], reply["userInfo"], reply["tournament"], reply["march"]);
            }
            catch
            {
                tiles.Expire();         // half of it may be there
                Fail([]);               // or the map would wait for ever
                throw;
            }
            okCallback?.Invoke();
            resetCatchVisitingFlag(visited);
        }, Fail);

        void Fail(string[]? errors)
        {
            errorCallback?.Invoke([errors?.ElementAtOrDefault(0) ?? "", errors?.ElementAtOrDefault(1) ?? ""]);
            resetCatchVisitingFlag(visited);
        }
    }

    public static void resetCatchVisitingFlag(List<MapMemCache.BlockData> visitblocksArray)
    {
        foreach (var block in visitblocksArray) block.visitCnt--;
    }
}
