/*
 * Sets up the world that gear tests share: the constructor fills the tables, grows a seed with two
 * knights in one city, chooses that city and has the manager read the knights from the seed. Piece
 * and Listed then build the JSON with which a test's server answers, and Worn turns a knight's
 * gear into a short text to compare. The pieces themselves are not loaded here; a test has to ask
 * for them.
 */
namespace Highmarch.Client.Tests;

/// <summary>Two knights of one city, three kinds of swords and a shield, and a store as the server lists it.</summary>
public abstract class GearTest : NewsTest
{
    protected const int Godric = 1, Ivo = 2;

    protected GearTest()
    {
        Load<GDS_Gear, DataTable.Gear>(
            "gearid=11 type=1 req=1_1 baseTarget=99 lv_attack=400*500 lv_hp=100*200 lv_limit=20*30 lv_load=10 tierAttack=0:100 setid=1 threesetattribute=1_500:3_200 fivesetattribute=2_300",
            "gearid=12 type=1 req=1_30 baseTarget=1+3 lv_attack=1000 lv_hp=0 setid=2 threesetattribute=2_700", "gearid=14 type=4 req= baseTarget=99 lv_attack=0 lv_hp=300 setid=1");
        Load<GDS_GearSkill, DataTable.GearSkill>(
            "skillid=101 type=1 subtype=99 isPercent=1 lv=100*200 item=42001 val=50",
            "skillid=103 type=3 subtype=1 isPercent=0 lv=20*40",
            "skillid=107 type=7 subtype=99 isPercent=1 lv=300");
        Load<GDS_GearAdvance, DataTable.GearAdvance>("GEARID=11 STAR=2 GEARATK=2000 ATK=150 LIMIT=40000");
        Load<GDS_Troop, DataTable.Troop>("ID=1", "ID=2", "ID=3");
        Load<GDS_KnightBasic, DataTable.KnightBasic>("ID=1 PROMOTIONTIER=60*70 ATTACKCOEF=1.5*2");
        Grow("""
            {"cities":[[101,"Home",400,400,1,0,1]],"knights":{"city101":{
                "knt1":{"knightId":1,"cityId":101,"knightName":"1","knightLevel":40,"knightStatus":1},"knt2":{"knightId":2,"cityId":101,"knightName":"1","knightLevel":10,"knightStatus":1}}}}
            """);
        GameMain.Instance.ChooseCity();
        // Has to follow Grow, because the knights are read from the seed that Grow fills.
        Manager.GearKnights.Parse(Seed);
        GearReport.Instance.Init();
    }

    protected static GearManager Manager => GearManager.Instance;
    protected static Weaponry Store => Manager.GearWeaponry;
    /// <summary>
    /// An unknown id gives null in spite of the mark, and the test then fails where the knight is
    /// used.
    /// </summary>
    protected static Knight Knight(int id) => Manager.GetKnight(id)!;

    /// <summary>What a knight wears: the ids of the pieces.</summary>
    protected static string Worn(int id) => string.Join(' ', Knight(id).Arms.OfType<Arm>().Select(arm => arm.PlayerID));

    /// <summary>
    /// The type is the kind's last digit, so 14 gives 4. Knight 0 stands for nobody and is written
    /// as -1 with status 0. Text given as more replaces the empty "s", so a caller who needs skills
    /// must bring that key along.
    /// </summary>
    protected static string Piece(int id, int kind, int knight, string more = "\"s\":{}") =>
        $$"""{"uid":{{id}},"gid":{{kind}},"t":{{kind % 10}},"knight":{{(knight == 0 ? -1 : knight)}},"status":{{(knight == 0 ? 0 : 1)}},"tier":1,"cl":1,"ls":0,{{more}}}""";

    /// <summary>
    /// Keys run a0, a1 and so on in the order given, and the capacity is fixed at 30.
    /// </summary>
    protected static string Listed(params string[] pieces) =>
        """{"ok":true,"capacity":30,"gearList":{""" + string.Join(',', pieces.Select((piece, at) => $"\"a{at}\":{piece}")) + "}}";
}
