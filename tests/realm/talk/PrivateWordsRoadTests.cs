/*
 * Runs the game twice against one realm and with one folder, to see that private lines left unread
 * in the first run are all there in the second. The first run only waits until the conversation is
 * listed; the second opens it and compares the stored lines, then the balloons on the screen, with
 * what was whispered.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What others have said to a player alone, over several runs of his game.</summary>
public sealed class PrivateWordsRoadTests : IDisposable
{
    private readonly TestRealm realm = new();
    /// <summary>
    /// Both runs get this folder, so the second finds what the first has kept on disk.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose()
    {
        realm.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>He sees that somebody has written, and leaves. The file keeps the last five lines, and he hasn't read any yet.</summary>
    [Fact]
    public void WhoLeavesBeforeHeHasReadThemReadsThemNextTime()
    {
        using (var game = Begin())
        {
            realm.Realm.Do(turn =>
            {
                // Takes the first id in this range that belongs to a ruler; First throws if there
                // is none. Nine lines are more than the five kept in the file, so the other four
                // have to come from elsewhere.
                var friend = Enumerable.Range(Rulers.FirstOther + 12000, 900).First(id => Rulers.Find(turn, id) != null);
                for (var i = 1; i <= 9; i++) Highmarch.Realm.Talk.Whisper(turn, friend, 1, $"line {i}");
            });
            Look();
            game.Until("the conversation", () => Talk != null);
        }
        using (var game = Begin())
        {
            Look();
            game.Until("the conversation", () => Talk != null);
            Sheet.Open(Talk!.Data!);
            game.Until("all lines", () => Talk!.Data!.chatDatas.Count == 9, 20);
            var all = string.Join(' ', Enumerable.Range(1, 9).Select(i => $"line {i}"));
            Assert.Equal(all, string.Join(' ', Talk!.Data!.chatDatas.Select(line => line.msgContent)));
            game.Until("all of them in their order", () =>
                string.Join(' ', Sheet.chatDetailMenu.one2oneMsgsScrollView.getUIObject().OfType<MessageBalloon>().Select(balloon => balloon.message.txt)) == all, 20);
        }
    }

    private static PrivateChatSheet Sheet => MenuMgr.Instance.getChatMenu()!.privateChatSheet;
    /// <summary>
    /// Null until the list shows a conversation, which is why the tests wait for it before they use
    /// it.
    /// </summary>
    private static ConversationItem? Talk => Sheet.conversationScrollView.getUIObject().OfType<ConversationItem>().FirstOrDefault();

    private static void Look() => MenuMgr.Instance.PushMenu("ChatMenu", new ChatVisit("private"), "trans_immediate");

    private RunningGame Begin()
    {
        var game = new RunningGame(realm, folder: folder);
        game.UntilCity();
        return game;
    }
}
