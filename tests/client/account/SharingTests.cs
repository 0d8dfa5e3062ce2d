/*
 * Plays the platform's replies about invitations and sign-ins into the game and checks what the
 * server is sent and what the player keeps. The constructor sets up the menus and a sample city;
 * each test then opens ShareMenu before it delivers a reply. Settle lets the requests and their
 * answers run through before anything is compared.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the platform's sharing services tell reaches the server, and what that gives reaches the player.</summary>
public sealed class SharingTests : NetTest
{
    public SharingTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        SampleCity.Settle();
    }

    /// <summary>
    /// Empty when nothing went to share.php, which is how the cases without an invitation are told
    /// apart.
    /// </summary>
    private string Sent => string.Join(' ', Server.Asked
        .Where(request => request.Endpoint == "share.php")
        .Select(request => $"{request.Fields["type"]} {request.Fields["action"]} {request.Fields.GetValueOrDefault("inviteIds")}"));

    // Three sessions back decide how often the player is asked again.
    [Theory]
    [InlineData("2,a,b", "fb invite a,b", 12, 12, 9, 10)]
    [InlineData("3,a", "email invite a", 12, 9, 4, 10)]
    [InlineData("4,a,b,c", "sms invite a,b,c", 12, 12, 12, 10)]
    [InlineData("5,a", "", 9, 4, 1, 0)]
    [InlineData("2", "", 9, 4, 1, 0)]
    public void InvitationsAreCountedBySessions(string told, string sent, int last, int second, int third, int interval)
    {
        var player = Datas.Instance;
        // The present session is 12 and the earlier shares are 9, 4 and 1. Each invited friend
        // pushes a 12 in front: one gives 12, 9, 4, two give 12, 12, 9 and three fill all places.
        // An unknown kind such as 5, or a list without friends, leaves the three alone and the
        // interval at 0.
        player.setSessionCnt(12);
        (Action<int> Set, int Session)[] before = [(player.setLastShareSessions, 9), (player.setLast2ShareSessions, 4), (player.setLast3ShareSessions, 1)];
        foreach (var (set, session) in before) set(session);
        MenuMgr.Instance.PushMenu("ShareMenu", null, "trans_immediate");
        GameMain.Instance.FBInviteSended(told);
        Settle();
        Assert.Equal((sent, last, second, third, interval),
            (Sent, player.getLastShareSessions(), player.getLast2ShareSessions(), player.getLast3ShareSessions(), player.getPopupShareMenuInterval()));
    }

    [Fact]
    public void SigningInBringsItsGiftOnce()
    {
        Server.Answer = endpoint => endpoint == "share.php" ? """{"ok": true, "gems": 5, "items": {"item_3": 2, "x": 4, "item_4": 0}}""" : """{"ok": true}""";
        // Taken before the sign-ins, so that the gain is measured whatever the sample city holds.
        var (gems, glasses) = (Payment.Instance.Gems, MyItems.Instance.countForItem(3));
        MenuMgr.Instance.PushMenu("ShareMenu", null, "trans_immediate");
        // The answer offers the gift for any share.php request, so three replies, the last two
        // alike, could bring it more than once; a gain of 5 gems and 2 items shows that it came
        // once.
        foreach (var told in (string[])["1:{}", """2:{"id": "7"}""", """2:{"id": "7"}"""])
        {
            GameMain.Instance.shareLoginOk(told);
            Settle();
        }
        Assert.Equal((gems + 5, glasses + 2), (Payment.Instance.Gems, MyItems.Instance.countForItem(3)));
    }
}
