/*
 * Drives a whole client without a screen against a realm, finding its way by the texts that are
 * drawn. The constructor plays until the city can be used and then turns on the Gui's recording;
 * Shows and Press search its Drawn list. Press waits for a text, clicks it and waits for another
 * that proves the click worked, so the tests are mostly chains of such steps.
 */
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>What rulers show each other in the chat can be opened, on a realm.</summary>
[Collection("more clients in real time")]
public sealed class TalkRoadTests : IDisposable
{
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public TalkRoadTests()
    {
        game = new(realm);
        game.UntilCity();
        game.Stage.Gui!.Recording = true;
    }

    public void Dispose()
    {
        // The game goes first, for its Dispose still uses the realm's journal.
        game.Dispose();
        realm.Dispose();
    }

    private bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text.Contains(text, StringComparison.Ordinal));

    private void Press(string text, string answer)
    {
        game.Until(text, () => Shows(text));
        // The click takes the whole drawn text, found by a part of it; of several matches the last
        // drawn counts.
        new Pointer(game.Stage, 1 / 30f).ClickOn(game.Stage.Gui!.Drawn.Last(it => it.Text.Contains(text, StringComparison.Ordinal)).Text);
        game.Until(answer, () => Shows(answer));
        game.Play(1);       // pages slide in
    }

    [Fact]
    public void ABattleIsSharedAndOpenedFromTheChat()
    {
        MenuMgr.Instance.PushMenu("EmailMenu", new System.Collections.Hashtable(), "trans_immediate");
        game.Play(1);
        Press("Reports", "attacked (398,403)");
        Press("attacked The Old Mill Road 1", "Share");
        Press("Share", "Report(");
        Press("Send", "Battle report");
        Press("Battle report", "VICTORY");
        Assert.False(Shows("Delete"));
        MenuMgr.Instance.PopMenu("EmailMenu");
        game.Until("the chat", () => Shows("Battle report"));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void WhoWaitsForAClosedRealmCanTalk()
    {
        // Set before the chat request, so that this request meets a closed realm.
        realm.Realm.ClosedUntil = realm.Realm.Now + 3600;
        VeskNet.reqGetChat([1, 1, -1, -1, -1, -1, 1]);
        Press("Talk with others", "OK");
        Press("OK", "Send");
        var chat = MenuMgr.Instance.getMenu<MaintainanceChatMenu>()!;
        chat.g_messageTxt.SetText("Who else is out here?");
        Press("Send", "140 characters");
        // The text alone could still be the one in the input field, so the list must hold a line
        // too.
        game.Until("the line", () => chat.chatList.numUIObject == 1 && Shows("Who else is out here?"));
        realm.Realm.ClosedUntil = 0;
        game.Until("the way back", () => Shows("Restart"));
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.UntilCity();
    }
}
