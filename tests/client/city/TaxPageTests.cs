using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The page on which a ruler chooses the tax tells what it leads to, before he sets it.</summary>
public sealed class TaxPageTests : PlayedScreensTest
{
    /// <summary>A thousand people have homes in the sample city, its fields need three hundred, and its taxes count twice for a while. Nobody leaves during a feast.</summary>
    [Theory]
    [InlineData(10, "1,000", "200", false)]
    [InlineData(10, "1,000", "200", false, "TaxAfterTheSong")]
    [InlineData(10, "1,000", "200", false, "TaxLeadsTo", "a5")]
    [InlineData(81, "290", "469", true, "TaxAfterTheFeast", "a5")]
    [InlineData(80, "300", "480", false)]
    [InlineData(81, "290", "469", true)]
    public void AHighTaxStopsTheFields(int rate, string people, string gold, bool stops, string text = "TaxLeadsTo", string cheer = "a4")
    {
        ScreenStates.Show("NewCastleMenu", "tax");
        Frames();
        if (text != "TaxLeadsTo" || cheer == "a5") GameMain.Instance.getSeed().Make("citystats", "city0", "pop", cheer).Value = GameMain.unixtime + 100;
        MenuMgr.Instance.getMenu<NewCastleMenu>()!.overviewContent.sliderTax.valueChangedFunc!(rate);
        Frames(5);
        var told = Datas.getArStringWithParams("OpenPalace." + text, rate, people, gold);
        Assert.Contains(told + (stops ? " " + Datas.getArStringWithParams("OpenPalace.TaxStopsFields", 300) : ""), Shown);
    }

    /// <summary>On a slow line the ruler may choose anew before he hears that the first tax holds.</summary>
    [Fact]
    public void WhatIsChosenMeanwhileStays()
    {
        ScreenStates.Show("NewCastleMenu", "tax");
        Frames();
        var (line, page) = (new TaskCompletionSource(), MenuMgr.Instance.getMenu<NewCastleMenu>()!.overviewContent);
        Server.Line = line.Task;
        Server.Answer = _ => """{"ok":true,"updateSeed":{"city":{"0":{"production":{"taxRate":30}}}}}""";
        page.sliderTax.valueChangedFunc!(30);
        page.btnChangeTax.OnClick!();
        page.sliderTax.valueChangedFunc!(50);
        line.SetResult();
        Settle();
        Assert.Equal((30, "50"), (Resource.Instance.taxRate(0), page.inputTaxNum.txt));
    }
}
