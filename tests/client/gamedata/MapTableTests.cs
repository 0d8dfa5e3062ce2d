namespace Highmarch.Client.Tests;

public sealed class MapTableTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheCellsOfAnExpeditionMapComeRowByRow()
    {
        var table = TableText.Load<GDS_ExpeditionMap, DataTable.ExpeditionMap>("ID=1031503", "ID=1030204", "ID=1030101", "ID=1030202", "ID=1030102", "ID=1120103", "ID=1040101");
        Assert.Equal([1030101, 1030202, 1030204, 1031503], table.GetMapConfigDataByMapID(3).Select(cell => cell.ID));
        Assert.Equal([1120103], table.GetMapConfigDataByMapID("12").Select(cell => cell.ID));
        Assert.Empty(table.GetMapConfigDataByMapID("03"));
        Assert.Throws<FormatException>(() => table.GetMapConfigDataByMapID("x"));
    }

    [Fact]
    public void RewardsComeByScoreAndLeaguesByLevel()
    {
        var expedition = TableText.Load<GDS_ExpeditionRankReward, DataTable.ExpeditionRankReward>("SCORE=101*200", "SCORE=INT*INT", "SCORE=1*100", "SCORE=INT*5", "SCORE=201*300");
        Assert.Equal([1, 101, 201], expedition.GetItems().Select(band => band.MinScore));
        var war = TableText.Load<GDS_AvaReward, DataTable.AvaReward>("SCORE=500*999", "SCORE=0*499", "SCORE=1000*");
        Assert.Equal([(0, 499), (500, 999), (1000, 0)], war.GetItems().Select(reward => (reward.MinScore, reward.MaxScore)));
        var leagues = TableText.Load<GDS_SeasonLeague, DataTable.SeasonLeague>("LEAGUE_LEVEL=3 BATTLE_RANK=200", "LEAGUE_LEVEL=1 BATTLE_RANK=10", "LEAGUE_LEVEL=2 BATTLE_RANK=50");
        Assert.Equal([(1, 1, 10), (2, 11, 50), (3, 51, 200)], leagues.GetItems().Select(league => (league.Level, league.MaxRank, league.MinRank)));
    }

    [Fact]
    public void ALevelBelongsToTheChapterInItsId()
    {
        var levels = TableText.Load<GDS_PveLevel, DataTable.PveLevel>("ID=3000001 NAME=first", "ID=3000002", "ID=30000010");
        Assert.Equal([6, 3], new[] { 3, 30 }.Select(levels.GetChapterTotalStars));
        Assert.Equal(("first", ""), (levels.GetLevelNameKey(3000001), levels.GetLevelNameKey(9)));
        var chapters = TableText.Load<GDS_PveChapter, DataTable.PveChapter>("ID=4 SLOT_ID=2", "ID=5 SLOT_ID=2");
        Assert.Equal((4, 0), (chapters.GetChapterIdFromSlotId(2), chapters.GetChapterIdFromSlotId(3)));
    }

    [Fact]
    public void LocationsAndLayoutRowsEndAtTheFirstGap()
    {
        var season = TableText.Load<GDS_SeasonPassMap, DataTable.SeasonPassMap>("LOCATION_ID=2", "LOCATION_ID=1", "LOCATION_ID=4");
        Assert.Equal([1, 2], season.GetSeasonMaps().Select(map => map.LOCATION_ID));
        var show = TableText.Load<GDS_TechnologyShow, DataTable.TechnologyShow>("ID=1 SORT=1 NUM1=11 NUM5=15", "ID=2 SORT=2", "ID=4 SORT=1");
        Assert.Equal([[11, 0, 0, 0, 15]], show.GetRowSkills(1).Select(row => row.rowSkill));
        Assert.NotNull(TableText.Load<GDS_WorldMap, DataTable.WorldMap>("TILE_KIND=3 TILE_IMAGE=p.png TILE_LEVEL=7").GetItemById(3, 7));
        Assert.Equal(2, TableText.Load<GDS_Vip, DataTable.Vip>("LEVEL=0", "LEVEL=1", "LEVEL=2").GetVipMaxLevel());
    }

    [Fact]
    public void ItemsOfSkinsAreListedOnce()
    {
        var table = TableText.Load<GDS_MarchSkinItem, DataTable.MarchSkinItem>("ID=1 SKINID=5 ITEMID=12", "ID=2 SKINID=05 ITEMID=0012", "ID=3 SKINID=5 ITEMID=13");
        Assert.Equal(["1", "3"], table.GetMarchSkinItemData("5").Select(item => item.ID));
        Assert.Equal([12, 13], table.GetAllMarchSkinItemIDList());
        Assert.Single(TableText.Load<GDS_SkinItem, DataTable.SkinItem>("ID=1 SKINID=5", "ID=2 SKINID=50").GetCitySkinItemData("5"));
    }
}
