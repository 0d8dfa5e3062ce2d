/*
 * Writes private conversations to a real folder, reads them back and compares them as one line of
 * text. The folder follows from the player and the world set in the constructor, so these come
 * before the first read. Some tests then damage, lock or replace the file between writing and
 * reading, to see that the readable part survives and that the old bytes stay on the disk under
 * another name.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Private conversations outlive the program, and damage.</summary>
public sealed class ChatFileTests : IDisposable
{
    private readonly TestStage test = new();

    public ChatFileTests()
    {
        Datas.Instance.setTvuid(7);
        Datas.Instance.setWorldid(3);
        ChatMsgDB.ReadData();                       // the first use of this machine
    }

    public void Dispose() => test.Dispose();

    private string Folder => Path.Combine(test.Files.Data, "user_7", "world_3");
    /// <summary>
    /// This name hides System.IO.File within the class, which is why the tests write that one out
    /// in full.
    /// </summary>
    private string File => Path.Combine(Folder, "chatMsgs.cpb");

    /// <summary>
    /// Builds a conversation whose line numbers start at a hundred times the partner's number:
    /// Talk(5, "a", "b") has 500 and 501, and so 501 as its newest. The times rise by a second with
    /// each line.
    /// </summary>
    private static SingleConvData Talk(int with, params string[] lines)
    {
        var talk = new SingleConvData();
        for (var i = 0; i < lines.Length; i++)
            talk.Add(ChatItemData.GetChatItemData(with, "Ann", "Oaks", "2_1_1:img5:img6", "crown",
                with * 100 + i, lines[i], 1_700_000_000 + i, "en", i == 0 ? "shareReport" : null));
        return talk;
    }

    private static string Told(IEnumerable<SingleConvData> talks) => string.Join(" | ", talks.Select(talk =>
        $"{talk.targetId} {talk.targetName} {talk.targetAvatar} {talk.targetAvatarFrame} {talk.newestChatId}: {string.Join(',', talk.chatDatas.Select(line => line.msgContent))}"));

    [Fact]
    public void WhatWasSaidComesBackWhateverStandsInIt()
    {
        // The limit of 4 cuts the oldest of five lines, "dropped". The others hold line breaks, a
        // backslash, a control character and nothing at all, which a file made of lines must keep
        // apart.
        ChatMsgDB.WriteData([Talk(5, "dropped", "two\nlines\r\\n", "\u0001", "", "last"), Talk(6, "9")], 4);
        var back = ChatMsgDB.ReadData();
        Assert.Equal("5 Ann 2_1_1 img5 504: two\nlines\r\\n,\u0001,,last | 6 Ann 2_1_1 img5 600: 9", Told(back));
        Assert.All(back, talk => Assert.False(talk.HasUnreadMsg));
        ChatMsgDB.DeleteDBFile();
        Assert.Empty(ChatMsgDB.ReadData());
    }

    /// <summary>The server tells what is newer than the highest number: what the player says himself may not hide an answer that was on its way.</summary>
    [Fact]
    public void OnesOwnLinesHideNoAnswer()
    {
        var talk = Talk(5, "one");
        talk.Add(ChatItemData.GetChatItemData("mine"));
        Assert.Equal("one,mine", string.Join(',', talk.chatDatas.Select(line => line.msgContent)));
        // His own line gets 700, yet the highest number known from the server stays 500, before
        // and after the file.
        talk.UpdateSendNewChatId(700);
        talk.MarkReaded();
        Assert.Equal((500, 500), (talk.newestChatId, talk.lastestReadedChatId));
        ChatMsgDB.WriteData([talk], 5);
        var back = ChatMsgDB.ReadData()[0];
        Assert.Equal((500, 500), (back.newestChatId, back.lastestReadedChatId));
        // The answer's 650 lies below the 700 of his own line, so it is put before that line
        // although it comes later.
        back.Add(ChatItemData.GetChatItemData(5, "Ann", "Oaks", "2_1_1:img5:img6", "crown", 650, "answer", 1_700_000_050, "en", null));
        Assert.Equal("one,answer,mine", string.Join(',', back.chatDatas.Select(line => line.msgContent)));
    }

    [Fact]
    public void AnAnswerStandsBehindALineThatWasNeverSent()
    {
        var talk = Talk(5, "one");
        talk.Add(ChatItemData.GetChatItemData("not sent"));
        // Here his own line has got no number from the server, and the answer goes behind it.
        talk.Add(ChatItemData.GetChatItemData(5, "Ann", "Oaks", "2_1_1:img5:img6", "crown", 650, "answer", 1_700_000_050, "en", null));
        Assert.Equal("one,not sent,answer", string.Join(',', talk.chatDatas.Select(line => line.msgContent)));
    }

    /// <summary>The server tells mails again, but nobody else has these.</summary>
    [Fact]
    public void WhoFetchesTheMailAnewKeepsHisConversations()
    {
        ChatMsgDB.WriteData([Talk(5, "one")], 5);
        // Stands for the mails' file, which has to go while the conversations beside it stay.
        SafeFile.Write(Path.Combine(Folder, "msgDB.sqdb"), "mails");
        Datas.Instance.clearMailAndReport();
        Assert.False(System.IO.File.Exists(Path.Combine(Folder, "msgDB.sqdb")));
        Assert.Equal("5 Ann 2_1_1 img5 500: one", Told(ChatMsgDB.ReadData()));
    }

    /// <summary>Each keeps what stands before the damage, and the file itself stays on the disk.</summary>
    [Theory]
    [InlineData("cut short", "5 Ann 2_1_1 img5 500: one")]
    [InlineData("foreign", "")]
    [InlineData("a huge count", "5 Ann 2_1_1 img5 500: one | 6 Ann 2_1_1 img5 600: two")]
    public void DamageCostsWhatFollowsIt(string damage, string left)
    {
        ChatMsgDB.WriteData([Talk(5, "one"), Talk(6, "two")], 5);
        var text = System.IO.File.ReadAllText(File);
        // Cutting 30 characters hits the second conversation, so the first is left. The huge count
        // promises two thousand million conversations where two follow: both are read, and the end
        // of the text must stop the reading.
        System.IO.File.WriteAllText(File, damage switch
        {
            "cut short" => text[..^30],
            "foreign" => "PK\u0003\u0004",
            _ => text.Replace("ver.0002\n2\n", "ver.0002\n2000000000\n", StringComparison.Ordinal),
        });
        Assert.Equal(left, Told(ChatMsgDB.ReadData()));
        Assert.False(System.IO.File.Exists(File));
        Assert.Single(Directory.GetFiles(Folder, "*damaged*"));
    }

    [Fact]
    public void WhatCannotBeReadIsNotWrittenOver()
    {
        ChatMsgDB.WriteData([Talk(5, "one")], 5);
        // The exclusive lock makes the reading fail, which has to give an empty list rather than
        // an exception.
        using (new FileStream(File, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Assert.Empty(ChatMsgDB.ReadData());
        // Writing now would destroy lines that nobody has read, so the old file must be put aside
        // first.
        ChatMsgDB.WriteData([Talk(6, "two")], 5);
        Assert.Contains("one", System.IO.File.ReadAllText(Assert.Single(Directory.GetFiles(Folder, "*damaged*"))), StringComparison.Ordinal);
    }

    [Fact]
    public void TheOldestLayoutIsReadOnce()
    {
        Directory.CreateDirectory(Folder);
        // The old layout has one value on each line and another file name. Of these values the
        // test checks 5, 41, "hello" and 77.
        System.IO.File.WriteAllText(Path.Combine(Folder, "chatMsgs.msgdb"), "1\n5\nAnn\n-1\n\n40\n41\n1\n41\none2one\n2\n5\nAnn\nhello\n14/11 10:13\n77\nOaks\n9\n6\n-1\n\n\n");
        var talk = Assert.Single(ChatMsgDB.ReadData());
        Assert.Equal((5, 41, "hello", 77), (talk.targetId, talk.newestChatId, talk.chatDatas[0].msgContent, talk.chatDatas[0].msgDateTimeHash));
        // A second reading must not bring the conversation in twice.
        Assert.Single(ChatMsgDB.ReadData());
        ChatMsgDB.DeleteDBFile();
        Assert.Empty(ChatMsgDB.ReadData());         // what the player deletes does not come back
    }
}
