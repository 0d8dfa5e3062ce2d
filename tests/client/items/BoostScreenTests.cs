using System.Collections;

namespace Highmarch.Client.Tests;

/// <summary>The page of a resource, with the items that bring more of it.</summary>
public sealed class BoostScreenTests : PlayedScreensTest
{
    private const int Food = 1;

    private void OpenFood(string changes)
    {
        MyItems.Instance.init(SampleCity.Settle(changes));
        SampleShop.Open();
        Open("BoostResource", new Hashtable { ["recType"] = Food });
    }

    private string Boost => Shown.SingleOrDefault(text => text.StartsWith("(+25%", StringComparison.Ordinal)) ?? "";

    private void LastUntil(int hours)
    {
        GameMain.Instance.getSeed().Make("bonus", "bC1100", "bT1101").Value = GameMain.unixtime + hours * 3600;
        MenuMgr.Instance.SendNotification(Constant.Notice.BOSST_RESOURCE, null);
    }

    /// <summary>The first boost is there at once; what changes a value that is shown already lets it blink before.</summary>
    [Fact]
    public void WhatAnItemHasChangedBlinks()
    {
        OpenFood("{}");
        Assert.Equal("", Boost);
        LastUntil(1);
        Frames(2);
        Assert.Contains("1h", Boost);
        LastUntil(3);
        Frames(5);
        Assert.Equal("", Boost);
        Frames(10);
        Assert.Contains("1h", Boost);
        Frames(90);
        Assert.Contains("3h", Boost);

        string Owned() => Shown.SingleOrDefault(text => text.StartsWith(Text("Common.youOwn"), StringComparison.Ordinal)) ?? "";
        var before = Owned();
        Resource.Instance.addToSeed(Food, 5000, GameMain.Instance.getCurCityId());
        Resource.Instance.UpdateRecInfo();
        MenuMgr.Instance.SendNotification(Constant.Notice.ADD_RESOURCE, null);
        Frames(15);
        Assert.Equal(before, Owned());
        Frames(90);
        Assert.NotEqual(before, Owned());
    }

    /// <summary>Else the next click would buy another one.</summary>
    [Fact]
    public void WhatWasBoughtIsOwnedEvenWhenItCannotBeUsed()
    {
        OpenFood("""{"player": {"gems": 5000} }""");
        Server.Answer = endpoint => endpoint == "buyItemBatch.php" ? """{"ok":true}""" : """{"ok":false,"error_code":"1","msg":"No."}""";
        Press(Text("Common.BuyAndUse_button"));
        Assert.Contains(Text("Common.Owned") + ": 1", Shown);
    }
}
