using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What members write on their alliance's wall, and what officers take away from it.</summary>
public sealed class AllianceWallTests : PlayedScreensTest
{
    private static AllianceWallCon Wall => MenuMgr.Instance.getMenu<AllianceMenu>()!.tab_report!.wallCon!;
    private static int[] Messages => [.. Wall.wall_Scrollview.getUIObject().OfType<AllianceWallItem>().Select(row => row.messageId)];

    private void OpenWall()
    {
        Server.Answer = endpoint => endpoint == "allianceGetInfo.php"
            ? """{"ok":true,"inAlliance":true,"userOfficerType":1,"allianceInfo":{"allianceId":12}}"""
            : """{"ok":true}""";
        Open(nameof(AllianceMenu), 1);
        MenuMgr.Instance.getMenu<AllianceMenu>()!.toolBar.selectedIndex = 3;
        Frames();
    }

    /// <summary>The next message moves up under the hand, with a cross of its own.</summary>
    [Fact]
    public void TwoClicksOnACrossTakeOneMessageAway()
    {
        OpenWall();
        var told = string.Join(',', Enumerable.Range(1, 4).Select(id => $$"""{"messageId":{{id}},"userId":2,"displayName":"Ann","message":"Well fought!","type":1,"delete":true}"""));
        Wall.getWallContextResult(JSONParse.ParseStatic($$"""{"messages":[{{told}}]}""")!);
        Frames(120);
        Assert.Equal([4, 3, 2, 1], Messages);
        var place = Stage.Gui!.Drawn.First(it => it.Widget is Button && it.Widget == ((AllianceWallItem)Wall.wall_Scrollview.getUIObjectAt(1)!).btnDelete).Area.Center;
        var click = FormattableString.Invariant($"click {place.X:0},{place.Y:0}");
        Play($"{click} frames 25 {click}");
        Assert.Equal([4, 2, 1], Messages);
        Play($"frames 60 {click}");
        Assert.Equal([4, 1], Messages);
    }

    /// <summary>By the player's own clock, not by the realm's.</summary>
    [Fact]
    public void MessagesTellWhenTheyWereWritten()
    {
        OpenWall();
        Wall.getWallContextResult(JSONParse.ParseStatic("""{"messages":[{"messageId":1,"userId":2,"message":"Well fought!","type":1,"at":1700000000,"lastUpdatedTime":"elsewhere"}]}""")!);
        Frames(120);
        Assert.Contains(_Global.DateTime(1_700_000_000), Shown);
    }

    [Fact]
    public void BegunWordsStayUntilTheyAreSent()
    {
        OpenWall();
        Wall.g_messageTxt.txt = "We meet at the mill";
        foreach (var sends in (bool[])[false, true])
        {
            Close();
            OpenWall();
            Assert.Equal("We meet at the mill", Wall.g_messageTxt.txt);
            if (sends) Wall.g_buttonSend.Click();
        }
        Close();            // before the answer
        OpenWall();
        Assert.Equal("", Wall.g_messageTxt.txt);

        void Close()
        {
            MenuMgr.Instance.PopMenu("");
            Frames();
        }
    }
}
