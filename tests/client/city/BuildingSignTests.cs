/*
 * Checks the signs that BuildingDecMgr hangs on buildings: which features the player has looked
 * at, kept as a row of digits in the settings, and which sign of a kind is shown.
 */
namespace Highmarch.Client.Tests;

public sealed class BuildingSignTests : IDisposable
{
    private readonly TestStage at = new();

    public void Dispose() => at.Dispose();

    private static BuildingDecMgr Signs => BuildingDecMgr.getInstance();

    [Theory]
    [InlineData("", 0, "1,0,0,0")]
    [InlineData("1,0", 2, "1,0,1,0")]
    [InlineData("0,0,0,0", 9, "0,0,0,1")]       // no such feature: the last one counts
    [InlineData("1,1,1,1,1", 0, "1,1,1,1,1")]   // of another version: stays as it is
    public void WhatThePlayerHasLookedAtIsKept(string before, int feature, string after)
    {
        // Short rows are filled up with zeros to four digits before the feature's own digit is
        // set.
        at.Settings.Set("gearDecoInfor", before);
        Signs.deleteDecoWithType(feature);
        Assert.Equal(after, at.Settings.Get("gearDecoInfor", ""));
    }

    [Fact]
    public void TheFirstSignOfAKindStaysUntilItIsTakenAway()
    {
        Signs.addDecration(new(22, "first", -1));
        Signs.addDecration(new(22, "second", 5));
        Assert.Equal("first", Signs.needDecration(22)?.textureName);
        Signs.delDecration(7);
        // Taking away a kind that has no sign, or the same one twice, must do no harm.
        Signs.delDecration(22);
        Signs.delDecration(22);
        Assert.Null(Signs.needDecration(22));
        GameMain.Instance.getSeed()["hospital_data"] = new() { { "c0", new HashObject { { "unit3", 0 }, { "capacity", 50 } } } };
        Signs.checkForHospitalHaveWounded();
        Assert.Null(Signs.needDecration(22));
        // Capacity alone brings no sign; one wounded unit does, with slot -1.
        GameMain.Instance.getSeed().At("hospital_data", "c0")!["unit12"] = new(1);
        Signs.checkForHospitalHaveWounded();
        Assert.Equal(-1, Signs.needDecration(22)?.slotId);
    }
}
