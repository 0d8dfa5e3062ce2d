/*
 * Covers the lists of knights and the two places where a knight is kept, the seed's records and
 * the parsed company. The first tests read the lists and change them through lessons and server
 * statuses. The last two check how the company follows a replaced seed, and how a parsed knight is
 * written back to his record.
 */
namespace Highmarch.Client.Tests;

/// <summary>Who is listed where, and in which order.</summary>
public sealed class RosterTests : KnightTest
{
    [Fact]
    public void EachListHasItsKnights()
    {
        // The highest level comes first. Post holders drop out of the second list, and the locked
        // and the absent knight out of the third, where 4 precedes 3 by experience.
        Assert.Equal(("5 1 2 6 3 4", "5 6 3 4", "4 3"), (Ids(Model.getGenerals()), Ids(Model.getUnassignedGenerals()), Ids(Model.getIdleKinghtsList())));
        Assert.Equal([4, 3], Model.getMarchAbleKinghtList().Select(knight => knight.knightId));
        Assert.Equal([1, 2, 3, 4, 5, 6], Model.getKinghtsList().Select(knight => knight.knightId));
        // The ids begin with a 0 that belongs to no knight, and the locked knight 5 is left out.
        Assert.Equal([0, 1, 2, 6, 3, 4], Model.GetGeneralIDs()!);
        // Experience is counted from the start of the level: level 5 begins at 200, so 260 gives
        // 60.
        Assert.Equal((5, 60, "4"), (Model.getKinghtInfoBykid(4)!.knightLevel, Model.getKinghtInfoBykid(4)!.experience, Model.getKinghtInfoBykid(4)!.knightName));
        Assert.Null(Model.getKinghtInfoBykid(7));
        Seed.Remove("leaders");                       // nobody holds a post
        Assert.Equal("1 2 4 3", Ids(Model.getIdleKinghtsList()));
        Seed["knights"]!.Remove("city101");
        // Without knights the lists are empty, but the ids are null.
        Assert.Equal((0, null), (Model.getGenerals().Length + Model.getMarchAbleKinghtList().Count, Model.GetGeneralIDs()));
    }

    [Fact]
    public void KnightsOfALessonComeFirstAndGoAgain()
    {
        // Id 4 belongs to a real knight, so the lesson's is refused and the real one keeps his
        // level.
        Assert.Equal((true, false), (Model.InsertFteKnight(Lesson(9, 1)), Model.InsertFteKnight(Lesson(4, 99))));
        // A second lesson knight with the same id replaces the first instead of standing beside
        // him. He leads the full list despite his low level, but is not among the idle.
        Assert.True(Model.InsertFteKnight(Lesson(9, 2)));
        Assert.Equal(("9 5 1 2 6 3 4", "4 3", true, "5"), (Ids(Model.getGenerals()), Ids(Model.getIdleKinghtsList()), Model.HasFteKnight(), Field(4, "knightLevel")));
        Model.ClearFteKnights();
        Assert.Equal((false, "5 1 2 6 3 4"), (Model.HasFteKnight(), Ids(Model.getGenerals())));
        Seed["knights"]!.Remove("city101");
        Assert.True(Model.InsertFteKnight(Lesson(9, 1)));
        // Removal goes by the id in the record, as this is a newly parsed object.
        Model.RemoveFteKnight(Lesson(9, 1));
        Assert.Empty(Model.getGenerals());

        static HashObject Lesson(int id, int level) =>
            JSONParse.ParseStatic($$"""{"knightId":{{id}},"knightName":"1","knightLevel":{{level}},"experience":0,"knightStatus":1,"belongFteId":10002}""")!;
    }

    /// <summary>
    /// Knight 4 goes away, 6 comes home, the unknown 99 is ignored, and 3 stays free because he is
    /// not mentioned. Without data nothing changes.
    /// </summary>
    [Theory]
    [InlineData("""{"ok":true,"data":[{"knightId":4,"knightStatus":10},{"knightId":6,"knightStatus":"1"},{"knightId":99,"knightStatus":1}]}""", "6 3")]
    [InlineData("""{"ok":true}""", "4 3")]
    public void TheServerTellsWhoIsAtHome(string answer, string free)
    {
        Server.Answer = _ => answer;
        var told = "";
        Model.refreshGeneralStatus(knights => told = string.Join(' ', knights.Select(knight => knight.knightId)), -1);
        Look(Port);                                   // the answer is about the city that was asked for
        Look(Home);
        Settle();
        Assert.Equal(("cid=101", free), (Server.Own("getKnightsStaus.php"), told));
    }

    [Fact]
    public void AStatusGoesToTheKnightOfThatCityOnly()
    {
        Model.setGeneralStatus(Port, 7, 10);
        // Knight 7 does not live in Home and city 5 does not exist, so this call and the next have
        // no effect.
        Model.setGeneralStatus(Home, 7, 10);
        Model.setGeneralStatus(5, 1, 10);
        Assert.Equal(("10", 10, 0, 0), (Field(7, "knightStatus"), Model.getGeneralStatus(Port, 7), Model.getGeneralStatus(Home, 7), Model.getGeneralStatus(5, 1)));
    }

    /// <summary>A whole new state has other records: who is in it keeps his gear and tells his new level, the others are gone.</summary>
    [Fact]
    public void ANewStateIsReadAnew()
    {
        var (knight, sword) = (Company.GetKnight(4)!, new Arm { Category = 2 });
        knight.PutArm(sword);
        // Category 7 has no place on a knight: once the sword is off, every slot is empty.
        knight.PutArm(new Arm { Category = 7 });
        Seed["knights"] = JSONParse.ParseStatic("""{"city101":{"knt4":{"knightId":4,"knightLevel":6}}}""")!;
        Company.Parse(Seed);
        // Parse keeps knights who are missing from the new seed; only Renew drops them.
        Assert.NotNull(Company.GetKnight(1));
        Company.Renew(Seed);
        Assert.Equal((6, sword, null), (Company.GetKnight(4)!.Level, Company.GetKnight(4)!.GetArm(2), Company.GetKnight(1)));
        // Another object of the same category takes the sword off, so the category decides.
        knight.RemoveArm(new Arm { Category = 2 });
        Assert.All(knight.Arms, Assert.Null);
    }

    [Fact]
    public void ARecordIsWrittenBackWhereItHasEntries()
    {
        var knight = Company.GetKnight(1)!;
        Assert.False(knight.IsChanged() && knight.SynSeed() && knight.IsChanged());
        (knight.Level, knight.Locked) = (31, true);
        Assert.True(knight.IsChanged());
        knight.SynSeed();
        // The level is written, but no lock entry is created where the record had none.
        Assert.Equal(("31", false, false), (Field(1, "knightLevel"), knight.IsChanged(), Record(1).Contains("knightLocked")));
        var locked = Company.GetKnight(5)!;
        (locked.Locked, locked.Level) = (false, 1);
        // Only the lock is written here, so the changed level stays out of the record.
        locked.SynLocked();
        Assert.Equal(("0", "40"), (Field(5, "knightLocked"), Field(5, "knightLevel")));
        // A knight without a record has nowhere to write, and says so.
        Assert.False(new Knight().SynSeed());
    }
}
