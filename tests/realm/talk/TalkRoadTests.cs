/*
 * Drives the real client through the chat on a demo realm: sharing a battle report, ignoring and
 * blocking, talking while the realm is closed, and a speaker's profile. The constructor brings the
 * game to the city and turns on the recording of drawn texts, which Shows searches and Press
 * clicks on. Some tests act through the screen, others call the client's managers directly and use
 * realm.Realm.Troubles to spoil an answer. What happened is then checked on the client, and where
 * it matters in the player's seed on the realm.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>What rulers show each other in the chat can be opened, on a realm.</summary>
public sealed class TalkRoadTests : IDisposable
{
    private const double Patience = 200;        // the game's seconds run fast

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
        game.Dispose();
        realm.Dispose();
    }

    private bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text.Contains(text, StringComparison.Ordinal));

    /// <summary>
    /// Waits for the text, clicks the last drawn one that contains it, and waits for the answer.
    /// The answer should be a text that isn't on the screen before the click, or the second wait
    /// ends at once and proves nothing.
    /// </summary>
    private void Press(string text, string answer)
    {
        game.Until(text, () => Shows(text), Patience);
        new Pointer(game.Stage, 1 / 30f).ClickOn(game.Stage.Gui!.Drawn.Last(it => it.Text.Contains(text, StringComparison.Ordinal)).Text);
        game.Until(answer, () => Shows(answer), Patience);
        game.Play(1);       // pages slide in
    }

    [Fact]
    public void ABattleIsSharedAndOpenedFromTheChat()
    {
        MenuMgr.Instance.PushMenu("EmailMenu", null, "trans_immediate");
        game.Play(1);
        Press("Reports", "attacked (398,403)");
        Press("attacked The Old Mill Road 1", "Share");
        Press("Share", "Report(");
        Press("Send", "Battle report");
        Press("Battle report", "VICTORY");
        // A report opened from the chat is shown without the button to delete it.
        Assert.False(Shows("Delete"));
        MenuMgr.Instance.PopMenu("EmailMenu");
        game.Until("the chat", () => Shows("Battle report"));
        Assert.Empty(game.Faults);
    }

    /// <summary>Else he would never hear him again, and not find him among those whom he can hear again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhomHeIgnoresIsKnownAlsoWhenTheAnswerWasLost(bool ignores)
    {
        // Looks in the player's own band for a member who is led by the realm, not by a player.
        var other = realm.Realm.Do(turn => Bands.Members(turn, Bands.Of(turn, 1).Band).First(member => !Rulers.IsPlayer(member)));
        // To stop ignoring, he must first be ignored. This has to be finished before the trouble
        // is made, or the trouble would meet this request and not the one under test.
        if (!ignores)
        {
            game.Do(() => UserSetting.Instance.IgnoreUser(other, "Osric", null));
            game.Until("his silence", () => UserSetting.Instance.isIgnoredUser(other));
        }
        realm.Realm.Troubles.Make("ignore.php", Trouble.Empty);
        if (ignores) game.Do(() => UserSetting.Instance.IgnoreUser(other, "Osric", null));
        else game.Do(() => UserSetting.Instance.removeIgnoreUser(other, null));
        game.Until("the bad line", ErrorMgr.Instance.IsShowError, Patience);
        ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        // The callbacks were null and the answer was lost, so the client has to learn the new
        // state in another way.
        game.Until("the news", () => UserSetting.Instance.isIgnoredUser(other) == ignores, Patience);
    }

    /// <summary>His letters come again, and the list says so.</summary>
    [Fact]
    public void WhoseLettersHeTakesAgainIsOffTheListAlsoWhenTheAnswerWasLost()
    {
        // -1 stands for no answer yet, so that it can't be taken for an empty list.
        var listed = -1;
        void Look() => UserSetting.Instance.getBlockUserList(users => listed = users.Length);
        var other = realm.Realm.Do(turn => Bands.Members(turn, Bands.Of(turn, 1).Band).First(member => !Rulers.IsPlayer(member)));
        realm.Realm.Do(turn => Ignores.Block(turn, turn.Player(1)!, other));
        game.Do(Look);
        game.Until("the list", () => listed == 1);
        realm.Realm.Troubles.Make("emailBlock.php", Trouble.Empty);
        game.Do(() => UserSetting.Instance.removeBlockUser(other, null));
        game.Until("the bad line", ErrorMgr.Instance.IsShowError, Patience);
        ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        // Asks anew at each check, because a list fetched once could still be the one from before.
        game.Until("the list without him", () =>
        {
            Look();
            return listed == 0;
        }, Patience);
    }

    [Fact]
    public void WhoWaitsForAClosedRealmCanTalk()
    {
        // Closes the realm for an hour of its own time; setting 0 further down opens it again, and
        // the client then offers to restart.
        realm.Realm.ClosedUntil = realm.Realm.Now + 3600;
        VeskNet.reqGetChat([1, 1, -1, -1, -1, -1, 1]);
        game.Until("the choice", () =>
        {
            if (Shows("That is not possible now."))         // something else was asked just then, and refused first
            {
                // The wrong refusal is confirmed and the chat asked for again, else the choice
                // would never appear and the wait would run out.
                ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
                game.Play(1);
                VeskNet.reqGetChat([1, 1, -1, -1, -1, -1, 1]);
            }
            return Shows("Talk with others");
        }, Patience);
        Press("Talk with others", "OK");
        Press("OK", "Send");
        var chat = MenuMgr.Instance.getMenu<MaintainanceChatMenu>()!;
        chat.g_messageTxt.SetText("Who else is out here?");
        Press("Send", "140 characters");
        game.Until("the line", () => chat.chatList.numUIObject == 1 && Shows("Who else is out here?"), Patience);
        realm.Realm.ClosedUntil = 0;
        game.Until("the way back", () => Shows("Restart"), Patience);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.UntilCity();
    }

    /// <summary>A tap on a face tells who that is, and what can be done about him.</summary>
    [Fact]
    public void ASpeakerHasAProfile()
    {
        MenuMgr.Instance.PushMenu("ChatMenu", new ChatVisit(), "trans_immediate");
        game.Until("a line", () => Speaker() != null);
        game.Play(3);
        var ruler = Speaker()!;
        ruler.btnInfo.OnClick!();
        game.Until("his fights", () => Shows("Won of attacks"));
        game.Play(1);
        Press("Ignore", "You will read none of his lines");
        Press("OK", "Done!");
        Assert.True(UserSetting.Instance.isIgnoredUser(ruler.uid));
        MenuMgr.Instance.PushMenu("UserSettingMenu", 1, "trans_immediate");
        // The ruler ignored just now was the only one, so removing him leaves the list empty.
        Press("Remove", "There is nobody on this list");
        // The frame must be unlocked, and the client must know it, before its row is chosen below.
        FrameMgr.Instance.decorationUnlock("chat", 47302, null, null);
        game.Until("the frame", () => FrameMgr.Instance.ChatFrameLock("img47302"));
        Press("My lines", "This is how my lines look");
        ((UserSettingMenu)MenuMgr.Instance.getMenu("UserSettingMenu")!).handleItemAction(UserSettingFrameItem.Clicked, Frame("img47302"));
        Press("OK", "Your lines have another frame");
        Assert.Equal("img47302", realm.Player.Seed.Text("chatSet", "img"));
        Assert.Empty(game.Faults);

        // The player himself has uid 1, so this finds a line that somebody else has said.
        static MessageBalloon? Speaker() => MenuMgr.Instance.getChatMenu()!.globalScrollView.getUIObject().OfType<MessageBalloon>().FirstOrDefault(line => line.uid > 1);
        static UserSettingFrameItem Frame(string name) =>
            ((UserSettingMenu)MenuMgr.Instance.getMenu("UserSettingMenu")!).frameList.GetItemLists().OfType<UserSettingFrameItem>().First(row => row.FrameName == name);
    }
}
