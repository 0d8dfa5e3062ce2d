namespace Highmarch.Client;

public sealed partial class EventCenter
{
    /// <summary>The classes of a season: each takes the ranks from its best to its last.</summary>
    public sealed class Classification
    {
        /// <summary>Pictures by class: with 1 at the end those of the list, with 2 of the ranks. A class beyond them has none.</summary>
        public static readonly string[] ColorBackground =
            ["event_chompion", "event_gem", "event_platinum", "event_gold", "event_silver", "event_bronze", "event_ore", "event_stone", "event_wood"];

        public readonly List<string?> name = [];
        public readonly List<int> minRank = [], maxRank = [];

        public Classification(HashObject data)
        {
            foreach (var entry in EventCenterUtils.Elements(data))
            {
                name.Add(entry["classname"]?.Value as string);
                minRank.Add(_Global.INT32(entry["minRank"]));
                maxRank.Add(_Global.INT32(entry["maxRank"]));
            }
        }

        /// <summary>The class to which a rank belongs; -1 when it belongs to none.</summary>
        public int GetClassification(int rank) => Enumerable.Range(0, name.Count).FirstOrDefault(i => maxRank[i] <= rank && rank <= minRank[i], -1);

        public string? GetClassificationName(int cls) => cls >= 0 && cls < name.Count ? name[cls] : null;

        /// <summary>The rows of a page by rank, each with the picture of its class.</summary>
        public HashObject[]? CreatePageList(HashObject? ranking)
        {
            if (ranking == null) return null;
            var rows = EventRanking.ByRank(ranking["rank"]);
            foreach (var row in rows)
                if (Picture(GetClassification(_Global.INT32(row["rank"])), 2) is { } picture) row["image"] = new(picture);
            return [.. rows];
        }

        public void ClassifyMyScore(HashObject? myScore)
        {
            if (myScore != null && !myScore.Contains("class")) myScore["class"] = new(Text(GetClassification(_Global.INT32(myScore["rank"]))));
        }

        public static void SetBackgroundFileNames(HashObject? cls)
        {
            var i = 0;
            foreach (var entry in EventCenterUtils.Elements(cls))
                if (Picture(i++, 1) is { } picture) entry["image"] = new(picture);
        }

        private static string? Picture(int cls, int kind) => cls >= 0 && cls < ColorBackground.Length ? ColorBackground[cls] + Text(kind) : null;
    }
}
