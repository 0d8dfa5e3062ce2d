using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What rulers have changed on the land, in land.json by the tiles' numbers: cities, and who holds a wild tile.</summary>
internal static class Holdings
{
    private const string Cities = "cities", Tiles = "tiles", Since = "since";

    /// <summary>A wild tile's holder, 0 for nobody; kind and level where they differ from the land's own, otherwise -1.</summary>
    public readonly record struct Claim(int Ruler, int City, int Kind, int Level);

    /// <summary>The second at which this world began.</summary>
    public static long Began(Turn turn) => Land(turn).Long(Since);

    /// <summary>The city that stands there by a ruler's doing; 0 for one that has gone, null when nobody has changed anything.</summary>
    public static int? City(Turn turn, int tile) => Land(turn).At(Cities, Text(tile)) is { } city ? city.Int() : null;

    public static Claim? Of(Turn turn, int tile) => Land(turn).At(Tiles, Text(tile)) is { } claim ? Read(claim.Text()) : null;

    public static void SetCity(Turn turn, int tile, int city) => Land(turn).Set(city, Cities, Text(tile));

    public static void RemoveCity(Turn turn, int tile) => Land(turn)[Cities]!.Remove(Text(tile));

    public static void Set(Turn turn, int tile, Claim? claim)
    {
        if (claim is { } held) Land(turn).Set(Write(held), Tiles, Text(tile));
        else Land(turn)[Tiles]!.Remove(Text(tile));
    }

    /// <summary>Cities of players that stand somewhere else, or nowhere.</summary>
    public static void ForgetGhosts(Turn turn)
    {
        foreach (var (place, city) in Land(turn).Children(Cities))
        {
            var (tile, id) = (int.Parse(place, CultureInfo.InvariantCulture), city.Int());
            // Whose file can't be read may come back, and finds his place.
            if (id == 0 || turn.Realm.Players.Find(id / 100) is not { } player) continue;
            if (player.Seed.Children("cities").Any(own => own.Value.Int("a0") == id && Terrain.Number(own.Value.Int("a2"), own.Value.Int("a3")) == tile)) continue;
            var (x, y) = Terrain.Place(tile);
            Highmarch.Realm.Land.Settle(turn, x, y, 0);
        }
    }

    /// <summary>The file; the first time with all that saved rulers hold.</summary>
    private static HashObject Land(Turn turn)
    {
        var land = turn.File("land");
        if (land.Long(Since) > 0) return land;
        // Who is just being made has no date yet.
        land.Set(turn.Realm.Players.All.Select(player => player.Seed.Long("player", "datejoinUnixTime")).Where(joined => joined > 0).Append(turn.Now).Min(), Since);
        var (cities, tiles) = (land.Make(Cities), land.Make(Tiles));
        foreach (var player in turn.Realm.Players.All)
        {
            foreach (var (_, city) in player.Seed.Children("cities")) cities.Set(city.Int("a0"), Text(Terrain.Number(city.Int("a2"), city.Int("a3"))));
            foreach (var tile in player.Seed.Children("wilderness").SelectMany(city => city.Value.Children()).Select(tile => tile.Value))
            {
                var (x, y) = (tile.Int("xCoord"), tile.Int("yCoord"));
                var claim = new Claim(player.Id, tile.Int("tileCityId"), tile.Int("tileType"), tile.Int("tileLevel"));
                if (claim.Kind == Terrain.Kind(x, y)) claim = claim with { Kind = -1 };
                if (claim.Level == Terrain.Level(x, y)) claim = claim with { Level = -1 };
                tiles.Set(Write(claim), Text(Terrain.Number(x, y)));
            }
        }
        return land;
    }

    private static string Write(Claim claim)
    {
        var held = $"{Text(claim.Ruler)} {Text(claim.City)}";
        return claim is { Kind: < 0, Level: < 0 } ? held : $"{held} {Text(claim.Kind)} {Text(claim.Level)}";
    }

    private static Claim Read(string text)
    {
        Span<int> parts = [0, 0, -1, -1];
        var i = 0;
        foreach (var part in text.AsSpan().Split(' '))
            if (i < parts.Length) parts[i++] = int.Parse(text.AsSpan()[part], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
        return new(parts[0], parts[1], parts[2], parts[3]);
    }
}
