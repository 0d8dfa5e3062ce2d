/*
 * Drives Technology.Update by hand, one call for each second, and looks at which menu is on top
 * afterwards. The constructor settles the sample city, puts MainChrom on the stack and sets the
 * city scene, which is the view the tale waits for. Castle and Told then write the two conditions
 * into the state, and After makes the calls and lets the menus settle before it names the top one.
 */
namespace Highmarch.Client.Tests;

/// <summary>The technology building is told of before it appears: when the castle is large enough, and the player looks at his city.</summary>
public sealed class TaleTests : MenuTest
{
    private static Technology Lab => Technology.Instance;

    public TaleTests()
    {
        SampleCity.Settle();
        Menus.InitMainMenu();
        Menus.mainChrom!.Init();
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        GameMain.Instance.curScenceLevel = GameMain.CITY_SCENCE_LEVEL;
        Settle();
    }

    private static void Castle(int level) => GameMain.Instance.getSeed().Make("buildings", "city0", "pos0", "a1").Value = level;

    private static void Told(int known) => Lab.updateSeed(JSONParse.ParseStatic($$"""{"isTechnologyPopUp":{{known}}}""")!);

    private string After(int seconds)
    {
        for (; seconds > 0; seconds--) Lab.Update();
        Settle();
        return Menus.GetCurMenuName();
    }

    /// <summary>
    /// Two calls leave MainChrom on top and the third brings the dialog, but only with castle 23
    /// and a tale not yet known.
    /// </summary>
    [Theory]
    [InlineData(22, 0, "MainChrom")]
    [InlineData(23, 1, "MainChrom")]
    [InlineData(23, 0, "RoziriIntroDialog")]
    public void TheTaleIsToldOnceTheCastleIsLargeEnough(int castle, int known, string menu)
    {
        Castle(castle);
        Told(known);
        Assert.Equal("MainChrom", After(2));
        Assert.Equal(menu, After(1));
    }

    /// <summary>
    /// The count stands still under another menu and is not lost: 1 call, then 9 that do not count,
    /// then 2 more make the three.
    /// </summary>
    [Fact]
    public void OtherScreensDelayIt()
    {
        Castle(23);
        Told(0);
        After(1);
        Menus.PushMenu("RequirePopMenu", null, "trans_immediate");
        Settle();
        Assert.Equal("RequirePopMenu", After(9));
        Menus.PopMenu("");
        Settle();
        Assert.Equal("MainChrom", After(1));
        Assert.Equal("RoziriIntroDialog", After(1));
    }

    [Fact]
    public void ATaleIsReadSentenceBySentence()
    {
        Castle(23);
        Told(0);
        After(3);
        var dialog = (RoziriIntroDialog)Menus.getMenu("RoziriIntroDialog")!;
        var read = new List<string>();
        // If the early click skipped a sentence, the list read here would not come out as 1, 2, 3.
        for (var i = 0; i < 3; i++)
        {
            dialog.fullClickBtn.OnClick!();         // too early: the sentence is still being written
            for (var frame = 0; frame < 200; frame++) Player.Frame();
            read.Add(dialog.typingText.txt);
            dialog.fullClickBtn.OnClick!();
        }
        Settle();
        Assert.Equal([1, 2, 3], read.Select(text => Enumerable.Range(1, 3).First(i => Datas.getArString("DivinationLab.FirstDialogue_String" + i) == text)));
        // Five calls are more than the three that opened the tale, so it would be back by now if
        // it were told twice.
        Assert.Equal("MainChrom", After(5));
    }
}
