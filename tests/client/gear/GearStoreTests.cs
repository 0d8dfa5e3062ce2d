/*
 * Drives the gear store through a fake server and checks what is sent and what is kept. Begin
 * serves the piece list and loads it; Wear changes what a knight wears and queues him; Wait lets
 * time pass so that queued requests go out. The answering lambda reads the two string fields at
 * each request, so a test can change them midway and the next answer follows.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Knights put gear on and take it off, and the server hears of it.</summary>
public sealed class GearStoreTests : GearTest
{
    /// <summary>
    /// These are ids of single pieces, not kinds: Sword and Better are both of kind 11 and so
    /// compete for one place on a knight.
    /// </summary>
    private const int Sword = 5, Better = 6, Shield = 7;

    private string list = Listed(Piece(Sword, 11, Godric), Piece(Better, 11, 0), Piece(Shield, 14, 0));
    private string saved = """{"ok":true}""";

    /// <summary>
    /// Must come first in each test that uses the store, since the store has no pieces until the
    /// list is answered and Settle has let the answer in.
    /// </summary>
    private void Begin()
    {
        Server.Answer = endpoint => endpoint == "knightGears.php" ? list : saved;
        GearNet.Instance.knightGearList();
        Settle();
    }

    /// <summary>
    /// Takes off whatever holds the same category first, so the old piece is free again: after
    /// Better goes to Godric, Sword can go to Ivo.
    /// </summary>
    private void Wear(int piece, int knight)
    {
        if (Knight(knight).GetArm(Store.GetArm(piece)!.Category) is { } before) Manager.RemoveArm(before, Knight(knight));
        Manager.PutArm(Store.GetArm(piece), Knight(knight));
        GearNet.Instance.EnKnightQueue(Knight(knight));
    }

    /// <summary>
    /// Passes time in steps of 0.02, so 0.6 seconds are about 30 steps and the queue's timer sees
    /// small frames, not one leap.
    /// </summary>
    private void Wait(double seconds)
    {
        for (var passed = 0.0; passed < seconds; passed += 0.02) Stage.Step(0.02f);
    }

    [Fact]
    public void OneRequestTellsAllThatAKnightWears()
    {
        Begin();
        Assert.Equal(("5", 30, 3), (Worn(Godric), Store.Capacity, Store.Count));
        Wear(Better, Godric);
        Wear(Shield, Godric);
        Wear(Sword, Ivo);
        // Godric's two changes share one request, and Ivo's goes out only in the second wait. The
        // sword's type 1 fills p1 and the shield's type 4 fills p4; empty places are told as 0.
        Wait(0.6);
        Assert.Equal("knight=1 p1=6 p2=0 p3=0 p4=7 p5=0 p6=0", Server.Own("knightGearSave.php"));
        Wait(0.6);
        Assert.Equal("knight=2 p1=5 p2=0 p3=0 p4=0 p5=0 p6=0", Server.Own("knightGearSave.php"));
        Assert.Equal(2, Server.Asked.Count(request => request.Endpoint == "knightGearSave.php"));
        Assert.DoesNotContain(Store.GetArms(), arm => arm.IsArmChanged());
    }

    /// <summary>What the server has holds, whatever was taken off or given on meanwhile.</summary>
    [Fact]
    public void ARefusedChangeEndsWithWhatTheServerHas()
    {
        Begin();
        saved = """{"ok":false,"error_code":401,"msg":"no"}""";
        Wear(Better, Godric);
        Wait(0.6);
        Settle();
        Wear(Shield, Ivo);                      // while the player reads
        // GearData is given the piece before the list is loaded anew; the last line demands that
        // its current piece is then the very object the store holds.
        GearData.Instance.Arms = [Store.GetArm(Better)!];
        var told = 0;
        GearNet.Instance.OnAfterKnightError = () => told++;
        list = Listed(Piece(Sword, 11, Godric), Piece(Better, 11, 0), Piece(Shield, 14, Ivo));
        Assert.Equal(Datas.getArString("Error.err_3121"), Dialog);
        ErrorMgr.Instance.m_errorDialog.OnOkClick();
        // The click alone undoes both changes, Ivo's shield too. The shield returns only in the
        // wait below, when the new list says that he wears it.
        Assert.Equal(("5", ""), (Worn(Godric), Worn(Ivo)));
        Wait(1);
        Assert.Equal(("5", "7", 2), (Worn(Godric), Worn(Ivo), told));
        Assert.Same(Store.GetArm(Better), GearData.Instance.CurrentArm);
    }

    [Fact]
    public void PiecesThatWereFedToOthersStayAway()
    {
        Begin();
        // Restore puts back the changed star level but not the removed piece, so 7 is missing from
        // the result.
        Store.RemoveArm(Shield);
        Store.GetArm(Better)!.StarLevel = 3;
        Store.Restore();
        Assert.Equal("5:0 6:0", string.Join(' ', Store.GetArms().Select(arm => $"{arm.PlayerID}:{arm.StarLevel}")));
    }

    [Fact]
    public void APieceIsWrittenBackWhereItsNodeHasTheKeys()
    {
        // The knight is given twice, as 1 and in knightDetail as 2, and the detail wins. The place
        // "p":3 counts from one and becomes index 2.
        var node = JSONParse.ParseStatic(Piece(9, 11, Godric,
            """ "p":"x","te":"30","remark":"Bee","star":2,"knightDetail":{"knightId":2,"cityType":1},"s":{"a0":{"i":101,"p":3,"s":42001}}"""))!;
        var arm = new Arm();
        arm.Parse(node);
        Assert.Equal((Ivo, 30, "Bee", "0", 1, 2), (arm.KnightID, arm.ToExperence, arm.RemarkName, arm.Setid, arm.ReqLevel, arm.Skills[2].Position));
        (arm.SkillLevel, arm.Setid, arm.Skills[2].Stone) = (4, "7", 0);
        // SynSeed writes only to keys the node already has: cl and the stone change, while setid,
        // which was never there, is not added.
        Assert.True(arm.IsChanged() && arm.SynSeed());
        Assert.Equal(("4", "0", false), (_Global.GetString(node["cl"]), _Global.GetString(node.At("s", "a0", "s")), node.Contains("setid")));
        (arm.Star, arm.RemarkName) = (3, null);
        arm.SynSeed();
        // A node with just the tier leaves the star and the remark as they were; the null remark
        // reads back as an empty text.
        arm.Renew(JSONParse.ParseStatic("""{"tier":2}""")!);
        Assert.Equal((3, "", 2), (arm.Star, arm.RemarkName, arm.TierLevel));
        // Ivo wears the piece, so taking it off Godric has no effect.
        arm.RemoveArm(Godric);
        Assert.True(arm.IsArmed);
        arm.RemoveArm(Ivo);
        Assert.False(arm.IsArmed);
    }

    [Fact]
    public void StonesAreToldForAllPlaces()
    {
        Begin();
        var arm = Store.GetArm(Sword)!;
        // Places 0 and 2 get 42001 and 42003 and place 1 gets none, so the request leaves slot_1
        // out altogether.
        for (var at = 0; at < 3; at++) arm.Skills[at] = new() { ID = 101, Position = at, Stone = at == 1 ? 0 : 42001 + at };
        GearNet.Instance.EnMountQueue(arm);
        GearNet.Instance.Flush();
        Settle();
        Assert.Equal("uniqId=5 slot_0=42001 slot_2=42003", Server.Own("knightGearMount.php"));
    }
}
