namespace Highmarch.Realm;

/// <summary>What others are called: rulers, their cities and their alliances. No two rulers and no two alliances of a world share a name.</summary>
internal sealed class Names
{
    // Two groups of syllables make a ruler. The first ends with its only closing letter, so each name can be split in one way.
    private static readonly string[] heads = ["B", "Br", "C", "D", "Dr", "F", "G", "Gr", "H", "K", "L", "M", "N", "P", "R", "S", "T", "Th", "V", "W"];
    private static readonly string[] hearts = ["al", "an", "ar", "ed", "el", "en", "or", "ul"];
    private static readonly string[] joints = ["b", "d", "dr", "f", "g", "gr", "l", "m", "n", "r", "st", "t", "th", "tr", "v", "w"];
    private static readonly string[] ends = ["a", "an", "ard", "en", "eth", "ian", "ick", "in", "o", "us"];
    private const int Halves = 160;

    private static readonly string[] places = ["East", "West", "North", "South", "High", "Low", "Stone", "Oak", "Raven", "Wolf", "Elm", "Grey", "Red", "Silver", "Thorn", "Winter"];
    private static readonly string[] kinds = [
        "watch", "ford", "gate", "hold", "haven", "moor", "keep", "mere", "field",
        "wick", "bridge", "cliff", "hall", "well", "crest", "fell"];

    private static readonly string[] moods = [
        "Iron", "Golden", "Silent", "Crimson", "Grim", "Wild", "Old", "Free", "Burning", "White", "Black",
        "Royal", "Stone", "Storm", "River", "Last", "Proud", "Swift", "Green", "Winter"];
    private static readonly string[] bearers = [
        "Wolves", "Lions", "Ravens", "Shields", "Lances", "Crowns", "Oaks", "Hawks", "Stags", "Boars", "Towers",
        "Roses", "Hammers", "Riders", "Bears", "Falcons", "Arrows", "Guards", "Suns", "Swords"];

    private readonly Dictionary<string, int> rulers = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> looks = [];

    /// <summary>The block of the ruler with that name.</summary>
    public int? Find(string name, int world) => All(world).TryGetValue(name, out var found) ? found : null;

    /// <summary>Whether one of them looks so.</summary>
    public bool IsSeen(IEnumerable<string> name, int world)
    {
        if (looks.Count == 0) looks.UnionWith(All(world).Keys.SelectMany(Looks.Of));
        return looks.Overlaps(name);
    }

    private Dictionary<string, int> All(int world)
    {
        if (rulers.Count == 0)
            for (var block = 1; block <= Block.Count; block++)
                if (Block.Home(block).City >= 0) rulers.Add(OfRuler(block, world), block);
        return rulers;
    }

    public static string OfRuler(int block, int world = Worlds.First)
    {
        var number = (int)((block * 7919L + (world - Worlds.First) * 5197L) % (Halves * Halves));      // neighbours sound different, and so do worlds
        var (first, second) = (number / Halves, number % Halves);
        return heads[first / hearts.Length] + hearts[first % hearts.Length] + joints[second / ends.Length] + ends[second % ends.Length];
    }

    public static string OfCity(int block) => places[Chance.Below(places.Length, block, 70)] + kinds[Chance.Below(kinds.Length, block, 71)];

    public static string OfBand(int band, int world = Worlds.First)
    {
        var number = (band * 181 + (world - Worlds.First) * 127) % 400;
        return $"{moods[number / 20]} {bearers[number % 20]}";
    }
}
