namespace Highmarch.Realm;

/// <summary>Tiles, their holders and alliances, in the form in which the map keeps them.</summary>
internal sealed class MapTiles(Turn turn)
{
    private readonly HashObject rulers = new(), names = new(), mights = new(), leagues = new();

    /// <summary>The tile's record. A field that is missing would keep its old value on the map, so all are there.</summary>
    public HashObject Add(int x, int y)
    {
        var spot = Land.At(turn, x, y);
        var isCity = spot.Kind == Constant.TileType.CITY && spot.Ruler != 0;
        var (band, level) = (AddRuler(spot.Ruler), Text(spot.Level));
        var city = isCity && Rulers.IsPlayer(spot.Ruler) && turn.Realm.Players.Find(spot.Ruler) is { } player
            ? new City(player, spot.City)
            : null;
        return Tree.Of(
            ("tileId", Text(Terrain.Number(x, y))), ("xCoord", Text(x)), ("yCoord", Text(y)), ("tileType", Text(spot.Kind)),
            ("tileLevel", level), ("orgTileLevel", level), ("tileLv", level),
            ("tileUserId", Text(spot.Ruler)), ("tileCityId", Text(spot.City)), ("tileAllianceId", Text(band)),
            ("tileProvinceId", Text(Terrain.Province(x, y))), ("tileBlockId", Text(Block.IdOf(x, y))), ("tileImgName", ""),
            ("cityName", !isCity ? "" : city?.Entry.Text("a1") ?? Names.OfCity(spot.Ruler - Rulers.FirstOther)), ("cityType", "0"),
            ("skinRes", city != null ? Skins.Worn(city) : isCity ? Rulers.SkinOf(spot.Ruler) : "0"),
            ("gateStatus", city?.Stats.Text("gate") is "1" ? "1" : "0"), ("tileKind", Text(spot.Mark)),
            ("misted", "0"), ("freezeEndTime", "0"), ("roziri", "0"), ("res_roziri", "0"));
    }

    /// <summary>Tells who this is, and which alliance is his. Returns that alliance.</summary>
    public int AddRuler(int id)
    {
        if (id == 0) return 0;
        if (rulers["u" + Text(id)] is { } known) return known.Int("a");
        if (Rulers.Find(turn, id) is not { } ruler) return 0;
        rulers["u" + Text(id)] = Tree.Of(
            ("n", ruler.Name), ("t", Text(ruler.Level)), ("m", Text(ruler.Might)), ("s", "1"),
            ("w", Rulers.IsProtected(turn, id) ? "2" : "1"), ("a", Text(ruler.Band)),
            ("i", "0"), ("p", ruler.Portrait), ("af", ruler.Frame), ("b", ""), ("e", Bands.Emblem(turn, ruler.Band)));
        AddBand(ruler.Band);
        return ruler.Band;
    }

    /// <summary>The nodes beside the tiles. The three of the alliances count only together.</summary>
    public void Finish(HashObject reply)
    {
        reply["userInfo"] = rulers;
        (reply["allianceNames"], reply["allianceMights"], reply["allianceLeagues"]) = (names, mights, leagues);
    }

    private void AddBand(int id)
    {
        var key = "a" + Text(id);
        if (id == 0 || names.Contains(key) || Bands.Find(turn, id) is not { } band) return;
        (names[key], mights[key], leagues[key]) = (new(band.Name), new(Text(band.Might)), new(Text(band.League)));
    }
}
