using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The page on which a ruler chooses the tax tells what it leads to, before he sets it.</summary>
public sealed class TaxPageTests : PlayedScreensTest
{
    /// <summary>A thousand people have homes in the sample city, and its fields need three hundred.</summary>
    [Theory]
    [InlineData(10, "1,000", "100", false)]
    [InlineData(80, "300", "240", false)]
    [InlineData(81, "290", "234", true)]
    public void AHighTaxStopsTheFields(int rate, string people, string gold, bool stops)
    {
        ScreenStates.Show("NewCastleMenu", "tax");
        Frames();
        MenuMgr.Instance.getMenu<NewCastleMenu>()!.overviewContent.sliderTax.valueChangedFunc!(rate);
        Frames(5);
        var told = Datas.getArStringWithParams("OpenPalace.TaxLeadsTo", rate, people, gold);
        Console.Error.WriteLine(string.Join("|", Shown)); Assert.Contains(told + (stops ? " " + Datas.getArStringWithParams("OpenPalace.TaxStopsFields", 300) : ""), Shown);
    }
}
