/*
 * Follows the game's texts from a line to the screen: how WYXString parses them, and how Datas
 * loads, replaces, stores and restores them. Each test begins with a local file of version 7 and a
 * fresh Datas; Accept plays the server and brings version 8. Texts are there after
 * loadStringsFromLocal or an accepted answer, not after init alone. The tests for a restart call
 * init again, or open a second stage on the same folder.
 */
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class StringTableTests : IDisposable
{
    private readonly TestStage stage = new();

    public StringTableTests() => Begin(stage);

    private static void Begin(TestStage stage)
    {
        // The config line at the end carries the version that getStringVersion returns, so every
        // text handed to Datas here ends with one.
        stage.Files["Data/s_en"] = "Common.OK:OK\nconfig:{\"ok\":true,\"version\":\"7\"}\n";
        Datas.Instance.init();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>Columns: a line, its text for the reader of server texts, and for the reader of stored files.</summary>
    [Theory]
    [InlineData(@"a:b:c", "b:c", "b:c")]
    [InlineData(@"a:\u00e9\ud83d\ude00", "é😀", "é😀")]
    [InlineData(@"a:x\n\t\/\\\""\:", "x\n\t/\\\":", "x\n\t/\\\":")]
    [InlineData(@"a:\q", "q", "q")]
    [InlineData(@"a:\a\v", "av", "\a\v")]
    [InlineData(@"a:\x41\012", "x41012", "A\n")]
    [InlineData(@"a:\cA", "cA", "\u0001")]
    [InlineData(@"a:\u12xy", "xy", "12xy")]
    [InlineData(@"a:end\", "end", "a")]
    [InlineData(@"a:\xg", "xg", "a")]
    [InlineData(@"a", "a", "a")]
    [InlineData(@"a:", "", "")]
    public void BothReadersTakeTheirEscapes(string line, string fromServer, string fromFile)
    {
        var server = new WYXString();
        server.Init(line + "\r\n");
        var path = Path.Combine(stage.Files.Data, "texts");
        File.WriteAllText(path, line);
        var file = new WYXString();
        file.Init(new FileInfo(path));
        // The two readers differ. The server's drops the backslash of an escape it does not know
        // and keeps the letter, while the file's knows \a, \x41, octal and control characters.
        // Where the file's reader cannot make sense of an escape, it loses the line, and the key
        // "a" comes back.
        Assert.Equal((fromServer, fromFile), (server["a"], file["a"]));
    }

    [Fact]
    public void AnEscapeBeforeTheColonGoesToTheText()
    {
        var table = new WYXString();
        table.Init("x\\:y:z\nlast:lost");
        // The last line has no line break and is not taken, so its key is returned. The first
        // colon divides even behind a backslash, and later ones belong to the text.
        Assert.Equal(("y:z", "last"), (table["x"], table["last"]));
    }

    [Fact]
    public void MissingTextsShowTheirKey()
    {
        Assert.False(Datas.IsStringReady());
        Datas.Instance.loadStringsFromLocal();
        Assert.True(Datas.IsStringReady());
        Assert.Equal(("OK", "No.Such", "", "7"), (Datas.getArString("Common.OK"), Datas.getArString("No.Such"), Datas.getArString(null), Datas.Instance.getStringVersion()));
    }

    [Fact]
    public void ALanguageSpeaksEnglishWhereItLacksAText()
    {
        using var own = new TestStage();
        own.Files["Texts/de/start"] = "# a remark: no text\nCommon.OK:Gut";
        var table = new WYXString();
        table.Init(BuiltIn.Strings("de"));
        // The German file has no Common.Cancel, so the English text is used. The remark is no
        // entry although it holds a colon.
        Assert.Equal(("Gut", "Cancel", false), (table["Common.OK"], table["Common.Cancel"], table.Contains("# a remark")));
    }

    [Fact]
    public void ATextThatAsksForMoreThanItGetsStaysAsItIs()
    {
        Accept("two:{0} and {1}\n");
        Assert.Equal("1 and 2", Datas.getArStringWithParams("two", 1, 2));
        Assert.Equal("{0} and {1}", Datas.GetFormattedString("two", 1));
        // Must stand before the next call, which does log: GetFormattedString keeps quiet about a
        // missing value, getArStringWithParams names the key in an error.
        Assert.DoesNotContain(stage.Log.Lines, line => line.Kind == LogKind.Error);
        Assert.Equal("{0} and {1}", Datas.getArStringWithParams("two", 1));
        Assert.Contains(stage.Log.Lines, line => line.Kind == LogKind.Error && line.Text.Contains("key:two"));
    }

    [Fact]
    public void TextsFromTheServerAreStoredAndLoadedAtTheNextStart()
    {
        Accept("Common.OK:Fine\n");
        // Clearing the stage must leave the texts in place; only init, below, starts them afresh.
        stage.Stage.Clear();
        Assert.Equal("Fine", Datas.getArString("Common.OK"));   // the loading screen of a restart can speak
        Datas.Instance.init();
        Datas.Instance.loadStringsFromLocal();
        Assert.Equal(("Fine", "8"), (Datas.getArString("Common.OK"), Datas.Instance.getStringVersion()));
    }

    [Fact]
    public void WhatARealmOfAnOlderVersionLacksIsSaidAllTheSame()
    {
        Datas.Instance.loadStringsFromLocal();
        Accept("Common.Yes:Aye\n");
        Assert.Equal(("OK", "Aye"), (Datas.getArString("Common.OK"), Datas.getArString("Common.Yes")));
        // Opens the same folder, so the stored file is still there. Begin writes version 7 beside
        // it, and the stored version 8 must win.
        using var next = new TestStage(folder: Path.GetDirectoryName(stage.Files.Data));       // the game is started anew
        Begin(next);
        Datas.Instance.loadStringsFromLocal();
        Assert.Equal(("OK", "Aye", "8"), (Datas.getArString("Common.OK"), Datas.getArString("Common.Yes"), Datas.Instance.getStringVersion()));
    }

    [Theory]
    [InlineData("not even Base64")]
    [InlineData(null)]
    public void ADamagedAnswerKeepsTheOldTexts(string? answer)
    {
        Datas.Instance.loadStringsFromLocal();
        // Null stands for an answer that decrypts well but says ok is false; an attribute takes
        // constants only, so it is encrypted here.
        Datas.Instance.setStrings(null, answer ?? DESHelper.DESEnCode_AES("Common.OK:Bad\nconfig:{\"ok\":false}\n"), true, true);
        Assert.Equal(("OK", "7", false), (Datas.getArString("Common.OK"), Datas.Instance.getStringVersion(), Flags.Instance.NeedRestartForStrings));
    }

    [Theory]
    [InlineData("Common.OK:cut off in the mid")]
    [InlineData("Common.OK:Fire\nconfig:{\"ok\":true,\"version\":\"8\"}\n")]       // one letter is another than when it was written
    public void ADamagedStoredFileGivesWayToTheBuiltInTexts(string stored)
    {
        Accept("Common.OK:Fine\n");
        var path = Datas.Instance.getFullStrFilePath();
        // Accept has stored a good file first, so this overwrites the one that the next start
        // would read.
        SafeFile.Write(path, stored);
        Datas.Instance.loadStringsFromLocal();
        // A damaged file is deleted as well as passed over. The second case is complete and
        // readable, so good form alone does not get a file accepted.
        Assert.Equal(("OK", false), (Datas.getArString("Common.OK"), File.Exists(path)));
    }

    /// <summary>
    /// Each line given must end with a line break, or the config line would run on from the last
    /// text.
    /// </summary>
    private static void Accept(string lines) =>
        Datas.Instance.setStrings(null, DESHelper.DESEnCode_AES(lines + "config:{\"ok\":true,\"version\":\"8\",\"restartGame\":0}\n"), true, false);
}
