/*
 * Lays out the state that the knight tests share: two cities, eight knights, posts, items and two
 * rows of knight data. The constructor loads the rows, grows the seed, then chooses the city and
 * parses the knights from it, in that order because the last two steps read the seed. A test that
 * edits a record directly must parse again before it asks the company.
 */
namespace Highmarch.Client.Tests;

/// <summary>A ruler of two cities with knights. Text keys are shown as they are where no text stands.</summary>
public abstract class KnightTest : NewsTest
{
    protected const int Home = 101, Port = 102;

    protected static General Model => General.Instance;
    protected static Knights Company => GearManager.Instance.GearKnights;

    protected KnightTest()
    {
        Load<GDS_KnightBasic, DataTable.KnightBasic>(
            "ID=3 ICON=gi1_3 PROMOTIONTIER=60*70*80 REQUIREMENTS=6051_5*6051_10*6051_15 EXPERIENCECOEF=25*32*40", "ID=6001 ICON=gi3_1");
        // Numbers stand partly as strings, and empty posts as 0, "0" or "", so that reading copes
        // with each form. Knights 3, 4 and 6 share level 5, with 4 ten points ahead, which matters
        // for the order of lists. Knight 5 is locked, 6 is away, and 1 and 2 hold posts.
        Grow("""
            {"cities":[[101,"Home",400,400,1,0,1],[102,"Port",410,400,1,0,2]],"player":{"gems":100},"items":{"i361":2,"i6051":20,"i6052":9,"i2201":"0"},
            "leaders":{"city101":{"politicsKnightId":"1","combatKnightId":0,"intelligenceKnightId":"0","resourcefulnessKnightId":"","defenseKnightId":2}},
            "knights":{"city101":{
                "knt1":{"knightId":1,"knightName":"1","knightLevel":30,"experience":8700,"knightStatus":1,"knightEnergy":100},
                "knt2":{"knightId":2,"knightName":"2","knightLevel":12,"experience":1320,"knightStatus":1},
                "knt3":{"knightId":3,"knightName":"3","knightLevel":5,"experience":250,"knightStatus":"1","knightRemark":"","knightEnergy":"7"},
                "knt4":{"knightId":4,"knightName":"4","knightLevel":5,"experience":260,"knightStatus":1,"knightRemark":"Bold <b>Ada"},
                "knt5":{"knightId":5,"knightName":"5","knightLevel":40,"experience":0,"knightStatus":1,"knightLocked":1},
                "knt6":{"knightId":6,"knightName":"6","knightLevel":5,"experience":250,"knightStatus":10,"legendKnightType":1}},
              "city102":{"knt7":{"knightId":7,"knightName":"3","knightLevel":1,"experience":15,"knightStatus":1},"knt8":{"knightId":8,"knightName":6001,"knightLevel":2,"experience":20,"knightStatus":1,"knightRemark":"Rod"}}}}
            """);
        GameMain.Instance.ChooseCity();
        Company.Parse(Seed);
    }

    /// <summary>
    /// Ids below 7 live in Home and the rest in Port, so a knight added to the seed has to keep to
    /// that split.
    /// </summary>
    protected static HashObject Record(int id) => Seed.At("knights", id < 7 ? "city101" : "city102", "knt" + id)!;
    protected static string Field(int id, string key) => _Global.GetString(Record(id)[key]);
    protected static string Ids(IEnumerable<HashObject> knights) => string.Join(' ', knights.Select(knight => _Global.GetString(knight["knightId"])));

    protected static void Look(int city)
    {
        Datas.Instance.saveCityId(city);
        GameMain.Instance.ChooseCity();
    }
}
