/*
 * Holds what the game tells the player about alliance skills, leagues, looks, posts and land
 * against what these really do. Each test turns table rows or client texts into sources, made of a
 * name, an action that brings the help about in the grown ruler's city, and the promises read from
 * the text, and hands them to the ruler's Check. For posts the expected percentage is the
 * officer's level, halved where the text speaks of half a percent. Land is tried only for kinds
 * that feed some production.
 */
using Highmarch.Client;
using Source = Highmarch.Realm.Tests.GrownRuler.Source;

namespace Highmarch.Realm.Tests;

// His alliance, looks, knights in office, and land.
public sealed partial class EffectTests
{
    private Tables Tables => ruler.Realm.Realm.Tables;

    /// <summary>Its skills, and the goods of its shop, as far as they help at home.</summary>
    [Fact]
    public void AnAllianceDoesAtHomeWhatItSays()
    {
        var boosts = Tables.Get<GDS_Buff>();
        // A skill has a row for each level, and the last row of each ID stands for the skill. Shop
        // goods without a boost are left out, and of both sorts only boosts for the home scene
        // remain.
        ruler.Check(Tables.Get<GDS_AllianceSkill>().GetItems().GroupBy(row => row.ID).Select(rows => rows.Last()).Select(row => (Boost: boosts.GetItemById(row.BUFF_ID)!, Text: Told(row), Name: $"Skill {row.ID} {row.LEVEL}"))
            .Concat(Tables.Get<GDS_AllianceShopItem>().GetItems().Where(item => item.BUFF_ID > 0)
                .Select(item => (Boost: boosts.GetItemById(item.BUFF_ID)!, Text: T("itemDesc.i" + Text(item.ITEMTYPE)), Name: T("itemName.i" + Text(item.ITEMTYPE)))))
            .Where(help => help.Boost.SCENE == (int)BuffScene.Home)
            .Select(help => new Source(help.Name, () => ruler.Do((turn, city) => BandBoosts.Prolong(turn, city.Player, help.Boost.ID, Day)), Promise.Of(help.Text))));

        // The text comes from the client's own formatter, given the value and value type of the
        // boost that the row points to.
        string Told(DataTable.AllianceSkill row) => boosts.GetItemById(row.BUFF_ID) is { } boost ? SkillHeader.GetSkillDesc(row.ID, boost.VALUE, (BuffValueType)boost.VALUE_TYPE) : "";
    }

    /// <summary>Each league trains troops faster, and a member finds that among his boosts.</summary>
    [Fact]
    public void LeaguesDoWhatTheySay()
    {
        // Takes one band from each league, enough to see what membership in that league brings.
        var bands = ruler.Realm.Realm.Do(turn => WarStandings.Of(turn).Ranked.GroupBy(band => band.League).Select(league => (League: league.Key, Band: league.First().Band)).ToList());
        // Without this a league that has no band would go unchecked and nobody would notice.
        Assert.Equal(Tables.Get<GDS_SeasonLeague>().GetItems().Count, bands.Count);
        ruler.Check(bands.Select(band => new Source(
            "League " + Text(band.League), () => ruler.Do((turn, city) => Bands.Join(turn, city.Player.Id, band.Band)),
            Promise.Of(Datas.getArStringWithParams("BuffDescription.TrainTroop", SeasonLeagueMgr.Instance.GetTrainTroopBuff(band.League))))));
        BuffAndAlert.Instance.updateBuff(Constant.BuffType.BUFF_TYPE_TRAINTROOP, -1);
        // Looks in the list the client shows him, so the help must be visible as well as
        // effective.
        Assert.Contains(BuffAndAlert.Instance.getArrayForScrollList(), row => _Global.INT32(row["type"]) == Constant.BuffType.BUFF_TYPE_TRAINTROOP);
        ruler.Do((turn, city) => Bands.Join(turn, city.Player.Id, 0));
    }

    [Fact]
    public void LooksDoWhatTheySay()
    {
        var boosts = Tables.Get<GDS_CitySkinBuff>();
        // Brings looks of cities and of marches into one shape, marked by the node they are stored
        // under. Looks without boosts promise nothing and are skipped; the rest may name several
        // boosts joined by underscores, and each becomes a promise of its own.
        ruler.Check(Tables.Get<GDS_CitySkin>().GetItems().Cast<DataTable.CitySkin>().Select(skin => (Node: "citySkins", ID: Text(skin.ID), skin.BUFF_IDS))
            .Concat(Tables.Get<GDS_MarchSkin>().GetItems().Cast<DataTable.MarchSkin>().Select(skin => (Node: "marchSkins", ID: $"{skin.ID}", skin.BUFF_IDS)))
            .Where(skin => skin.BUFF_IDS != "")
            .Select(skin => new Source($"{skin.Node} {skin.ID}", () => ruler.Do((turn, city) =>
            {
                // City looks are stored for each city, march looks once for the player, so the
                // path differs.
                var looks = skin.Node == "citySkins" ? city.Player.Seed.Make(skin.Node, Text(city.Id)) : city.Player.Seed.Make(skin.Node);
                looks.Set(skin.ID, "inuse");
                // Being in use is not all that is written: the look also gets an entry among the
                // owned skins, with the time it begins and ends.
                looks.Set(Tree.Of(("skinid", skin.ID), ("begintime", "2026-12-01 00:00:00"), ("endtime", "2027-12-01 00:00:00")), "skins", "s" + skin.ID);
                // The data was changed directly and not by a request, so the city has to be
                // reckoned anew for the look to count.
                Economy.Reckon(turn.Realm, city);
            }), skin.BUFF_IDS.Split('_').Select(id => boosts.GetCitySkinData(id)!).Select(boost =>
                Promise.Of(Datas.GetFormattedString("CastleSkin.Buff" + boost.ID, boost.VALUE + (boost.ISPERCENT == "1" ? "%" : "")))))));
    }

    /// <summary>For each level of the knight who holds it one per cent, or half of one.</summary>
    [Fact]
    public void PostsDoWhatTheySay() => ruler.Check(General.Instance.getLeaders().Select(post => (Post: _Global.INT32(post["positionId"]), Text: _Global.GetString(post["info"]))).Select(post =>
        new Source(post.Text, () => ruler.Do((_, city) => city.Player.Seed.Set(Text(GrownRuler.Officer), "leaders", city.Key, KnightPosts.Key(post.Post)!)),
            Promise.Of(post.Text, Percent(GrownRuler.OfficersLevel * (post.Text.Contains("half a percent", StringComparison.Ordinal) ? 0.5 : 1))))));

    /// <summary>As the sheet of a tile tells it.</summary>
    [Fact]
    public void LandDoesWhatItSays() => ruler.Check(Enumerable.Range(1, Constant.TileType.PLAIN)
        .Where(kind => ProductionRules.FedBy(kind) >= 0)
        .Select(kind => new Source(
            TileInfoPopUp.GiftOf(kind, Level), () => ruler.Do((_, city) => city.Player.Seed.Set(Tree.Of(("tileType", kind), ("tileLevel", Level)), "wilderness", city.Key, "t1")),
            Promise.Of(TileInfoPopUp.GiftOf(kind, Level)))));
}
