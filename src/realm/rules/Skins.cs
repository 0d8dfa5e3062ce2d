using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What the looks that a ruler uses bring: that of a castle to its city, that of the marches to all.</summary>
internal static class Skins
{
    /// <summary>Percent; productions are asked for by resource.</summary>
    public static int Percent(Tables tables, City city, SkinTarget target, int what = 0)
    {
        var castle = Worn(city);
        var march = Worn(city.Player.Seed["marchSkins"]);
        return Sum(tables, tables.Get<GDS_CitySkin>().GetCitySkinData(castle)?.BUFF_IDS, target, what)
            + Sum(tables, tables.Get<GDS_MarchSkin>().GetMarchSkinData(march)?.BUFF_IDS, target, what);
    }

    /// <summary>What the castle's look adds as a plain number.</summary>
    public static int Number(Tables tables, City city, SkinTarget target) => Rows(tables, tables.Get<GDS_CitySkin>().GetCitySkinData(Worn(city))?.BUFF_IDS)
        .Where(buff => buff.TARGET == (int)target && buff.ISPERCENT != "1").Sum(buff => int.Parse(buff.VALUE, CultureInfo.InvariantCulture));

    /// <summary>The castle's look.</summary>
    public static string Worn(City city) => Worn(city.Player.Seed.At("citySkins", city.Id.ToString(CultureInfo.InvariantCulture)));

    /// <summary>The look of a ruler's armies, as the map knows it.</summary>
    public static int OfMarches(Player player) =>
        int.TryParse(Worn(player.Seed["marchSkins"]), CultureInfo.InvariantCulture, out var look) ? look : 0;

    private static string Worn(HashObject? state) => state.Text("inuse") is { Length: > 0 } id ? id : Constant.CITYSKIN_DEFAULTSKIN_ID;

    private static int Sum(Tables tables, string? ids, SkinTarget target, int what) => Rows(tables, ids)
        .Where(buff => buff.TARGET == (int)target && buff.ISPERCENT == "1" && buff.SUB_TARGET == what.ToString(CultureInfo.InvariantCulture))
        .Sum(buff => int.Parse(buff.VALUE, CultureInfo.InvariantCulture));

    private static IEnumerable<DataTable.CitySkinBuff> Rows(Tables tables, string? ids) =>
        (ids ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries)
            .Select(tables.Get<GDS_CitySkinBuff>().GetCitySkinData)
            .OfType<DataTable.CitySkinBuff>();
}
