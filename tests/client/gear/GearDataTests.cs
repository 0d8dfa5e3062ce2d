/*
 * Pins which calls on the gear state reach its listeners, and how features open or close with
 * settings and building conditions. A Hearer writes each callback into one string, so order,
 * number and silence are checked by a single comparison at the end. The second test loads its
 * unlock rows before it asks GearSysController, first for plain answers and then through
 * callbacks.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The gear screens go through knights and pieces, and tell each other.</summary>
public sealed class GearDataTests : GearTest
{
    public sealed class Hearer : UIObject, IKnightListener, IArmListener
    {
        public string Heard = "";
        public void OnCurrentKnightChanged(Knight? old, Knight? now) => Heard += $"k{old?.KnightID}{now?.KnightID} ";
        public void OnCurrentArmChanged(Arm? old, Arm? now) => Heard += $"a{old?.PlayerID}{now?.PlayerID} ";
        public void OnExperienceChanged(int old, int now) => Heard += $"e{old}{now} ";
    }

    [Fact]
    public void WhoeverListensHearsOfEachTurn()
    {
        var (data, hearer) = (GearData.Instance, new SceneObject("hearer").Add<Hearer>());
        // Both kinds of listening are asked for twice, yet each change must be written once:
        // adding a listener again must not double it.
        for (var twice = 0; twice < 2; twice++)
        {
            data.AddKnightListener(hearer);
            data.AddArmListener(hearer);
        }
        // Of the five calls on knights that follow, only two turns may be heard, from 1 to 2 and
        // back to 1.
        data.SetKnightSequence();
        data.SetCurrentKnightID(Ivo);
        Assert.True(data.ShiftNextKnight());        // at the end: nothing
        data.SetCurrentKnightID(99);
        Assert.False(data.SetCurrentIndex(2));
        var arms = Enumerable.Range(1, 3).Select(id => new Arm { PlayerID = id, Experence = 5 }).ToArray();
        data.Arms = arms;
        // An empty list is not announced and leaves the three arms in place, as the later step
        // from arm 1 to arm 3 shows.
        data.Arms = [];
        (data.CurrentArmIndex, data.CurrentArmIndex) = (2, 3);
        // This arm stands before the current one, so the index falls from 2 to 1 while arm 3 stays
        // current.
        data.RemoveArm(arms[0]);
        data.RemoveArm(arms[2]);                    // the current one stays
        data.Experence = 9;
        Assert.Equal("k12 k21 a13 e59 ", hearer.Heard);
        Assert.Equal((1, 3, 2), (data.CurrentArmIndex, data.CurrentArm!.PlayerID, data.PreviousArm!.PlayerID));
    }

    /// <summary>Conditions are judged in the city that is shown; what the settings leave out is closed.</summary>
    [Fact]
    public void FeaturesOpenWithBuildingsAndSettings()
    {
        // A slash parts conditions and a dash parts key from val, so 7-2/15-1 is told below as "72
        // 151". The value x holds no such pair, and the mount then counts as unlocked.
        Load<GDS_GearSysUnlock, DataTable.GearSysUnlock>("key=dressRequire value=7-2/15-1 type=1", "key=mountRequire value=x type=1", "key=resetRequire value= type=1");
        Assert.True(GearSysController.IsOpenMount());
        GearSysController.UpdateFromSettingSeed(JSONParse.ParseStatic("""{"gearMainControl":2,"gearMountControl":0}"""));
        Assert.Equal((true, false, false), (GearSysController.IsOpenGearSys(), GearSysController.IsOpenMount(), GearSysController.IsCanArmOperate()));
        Assert.Equal((false, true, true, false),
            (GearSysController.IsGearSysUnlocked(), GearSysController.IsMountUnlocked(), GearSysController.IsSwallowUnlocked(), GearSysController.IsGachaUnlocked()));
        var told = "";
        GearSysController.CheckIsGearSysUnlocked(null, all => told = string.Join(' ', all.Select(one => one.key + one.val)));
        // This appends to the text that the check above has set, so the two must run in this
        // order.
        Assert.True(GearSysController.CheckIsGachaUnlocked(() => told += " open", null));
        Assert.Equal("72 151 open", told);
    }
}
