using System.Collections;
using System.Numerics;

namespace Highmarch.Client.Tests;

/// <summary>Gear is made better with the mouse; what the server refuses leaves it as it was.</summary>
public sealed class ForgePageTests : PlayedScreensTest
{
    private static ArmMenu Forge => (ArmMenu)MenuMgr.Instance.getMenu(nameof(ArmMenu))!;
    private static Arm Current => GearData.Instance.CurrentArm!;
    private static Weaponry Store => GearManager.Instance.GearWeaponry;

    /// <summary>A recruit's ring, which has learned nothing yet, and the store around it.</summary>
    private void OpenForge()
    {
        GearStates.Settle(42);
        Arm[] rings = [.. Store.GetSortArmsByType(6)];
        Open(nameof(ArmMenu), new Hashtable { ["arms"] = rings, ["currentarm"] = Array.FindIndex(rings, ring => ring.PlayerID == 5005), ["disableGacha"] = false });
    }

    private static string At(GearScrollViewItem cell) => cell.GetAbsoluteRect().Center is var place ? FormattableString.Invariant($"{place.X:0},{place.Y:0}") : "";
    private static GearScrollViewItem Fodder(int at) => (GearScrollViewItem)Forge.swallow.weaponsView.GetItem(at)!;

    [Fact]
    public void APieceIsFedWithTwoClicksAfterAQuestion()
    {
        OpenForge();
        var food = Fodder(0).TheArm!;
        var might = WYXPlayer.Instance.getMight();
        Server.Answer = endpoint => endpoint == "knightGearUnlockSkill.php" ? """{"ok":true,"uniqId":5005,"currentExp":45,"currentLevel":1,"toExp":40}""" : """{"ok":true}""";
        Play($"click {At(Fodder(0))} frames 3 click {At(Fodder(0))} frames 60");
        Assert.Contains(Text("Gear.UseGearPopDesc"), Shown);
        Press(Text("Common.OK_Button"));
        Assert.Equal($"uniqId=5005 uniqIdList={food.PlayerID}", Server.Own("knightGearUnlockSkill.php"));
        Frames(200);
        Assert.Null(Store.GetArm(food.PlayerID));
        Assert.Equal((45, 1), (Current.Experence, Current.StarLevel));
        Assert.True(WYXPlayer.Instance.getMight() > might);
    }

    /// <summary>The piece lies in the store again, and the player is told why.</summary>
    [Fact]
    public void APieceThatTheServerDoesNotTakeComesBack()
    {
        OpenForge();
        var food = Fodder(0).TheArm!.PlayerID;
        Server.Answer = endpoint => endpoint switch
        {
            "knightGearUnlockSkill.php" => """{"ok":false,"error_code":2,"msg":"no"}""",
            "knightGears.php" => FakeServer.Hangs,
            _ => """{"ok":true}""",
        };
        Play($"click {At(Fodder(0))} frames 3 click {At(Fodder(0))} frames 60");
        Press(Text("Common.OK_Button"));
        Frames(60);
        Assert.NotNull(Store.GetArm(food));
        Assert.Equal(food, Fodder(0).TheArm!.PlayerID);
        Assert.NotEqual("", Dialog);
        Assert.Equal(0, Current.Experence);
    }

    /// <summary>The pieces that were given are gone from the row of pages, too.</summary>
    [Fact]
    public void AStarTakesTheChosenPieces()
    {
        OpenForge();
        var other = Store.GetArm(5011)!;
        (other.GDSID, other.Star, Current.Star) = (Current.GDSID, 0, 0);
        foreach (var item in (int[])[5105, 5106]) MyItems.Instance.AddItem(item, 9);
        Press(Text("Geartips.title"));
        Press(Text("Geartips.button1"));
        Play("click 76,696");
        Assert.Contains(Datas.getArStringWithParams("Geartips.advance", 1, 1), Shown);
        Press(Text("Geartips.button1"));
        Press(Text("Geartips.button1"));
        Assert.Equal("tgid=5005 sourceGears=5011", Server.Own("gearUpgradationStar.php"));
        Assert.Equal((1, null, -1, 7L), (Current.Star, Store.GetArm(5011), GearData.Instance.Find(other), MyItems.Instance.countForItem(5105)));
        Assert.False(Forge.stars.IsSelect);
    }
}
