/*
 * Checks the two ciphers, the unpacking of zipped packets and the time stamps that the client
 * exchanges with servers. The ciphers take their key from the current stage, so each test gets a
 * stage of its own and disposes of it. Throughout, a text or packet that cannot be read must not
 * stop the game: it comes back empty or unchanged.
 */
using System.Text;

namespace Highmarch.Client.Tests;

public sealed class CipherTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>Made with a command-line tool from the pass phrase "0123456789abcdef".</summary>
    [Fact]
    public void TheCipherIsTheOneThatServersExpect()
    {
        stage.Stage.Set(new Connection("subDomain=\nmainDomain=/\npassPhrase = 0123456789abcdef"));
        Assert.Equal("bCThOZSdfKIJ3d/83iJPzg==", DESHelper.DESEnCode_AES("{\"ok\":true}"));
    }

    [Fact]
    public void TextsComeBackAsAscii()
    {
        var text = string.Concat(Enumerable.Repeat("a line: 1\n", 20_000));
        Assert.Equal(text, DESHelper.DESDeCode_AES(DESHelper.DESEnCode_AES(text), ""));
        // Letters outside ASCII are lost on the way, so é returns as a question mark.
        Assert.Equal("caf?", DESHelper.DESDeCode_AES(DESHelper.DESEnCode_AES("café"), ""));
        // Sixteen bytes fill a block, and padding adds a whole one: 32 bytes make 44 characters of
        // Base64.
        Assert.Equal(44, DESHelper.DESEnCode_AES("0123456789abcdef").Length);
        Assert.Equal("", DESHelper.DESEnCode_AES("") + DESHelper.DESDeCode_AES("", ""));
        Assert.Empty(DESHelper.DESDeCodeBytes_AES(null));
    }

    [Theory, InlineData("no base64!"), InlineData("AAAA"), InlineData("AAAAAAAAAAAAAAAAAAAAAA==")]
    public void WhatCannotBeDecipheredIsLoggedWithItsAddressButNotItself(string text)
    {
        // The text version swallows the failure, returns "" and logs one line, while
        // DESDeCodeBytes_AES below throws for the same input.
        Assert.Equal("", DESHelper.DESDeCode_AES(text, "getSeed.php"));
        var line = Assert.Single(stage.Log.Lines).Text;
        Assert.Contains("getSeed.php", line);
        Assert.DoesNotContain(text, line);
        Assert.ThrowsAny<Exception>(() => DESHelper.DESDeCodeBytes_AES(text));
    }

    [Fact]
    public async Task WorkersEncipherWithTheirStagesKey()
    {
        var text = DESHelper.DESEnCode_AES("text");
        // The task runs on another thread and still has to find the key of this test's stage.
        Assert.Equal("text", await Task.Run(() => DESHelper.DESDeCode_AES(text, "")));
    }

    [Fact]
    public void TheOlderCipherSkipsLineFeeds()
    {
        var text = DESHelper.DESEnCode("Grüße");
        // "Grüße" has 7 bytes in UTF-8, which pad to one block of 8, or 16 hex digits.
        Assert.Matches("^[0-9A-F]{16}$", text);
        // The line feed is skipped, and so is the odd digit at the end, which makes no whole byte.
        Assert.Equal("Grüße", DESHelper.DESDeCode(text.Insert(5, "\n") + "7"));
        Assert.Equal("", DESHelper.DESDeCode("xyz"));
    }

    [Fact]
    public void DamagedPacketsComeBackUnchanged()
    {
        var text = Encoding.ASCII.GetBytes(string.Concat(Enumerable.Range(0, 5000)));
        var packed = GZipHelper.EncodeRaw(text);
        Assert.Equal(text, FileZip.UnZipStream(packed));
        Assert.Equal(text, GZipHelper.DecodeRaw(packed));
        // Assert.Same demands the very array that was passed in, for data that were never packed
        // as for those cut short or with one bit changed.
        Assert.Same(text, FileZip.UnZipStream(text));
        var cut = packed[..(packed.Length / 2)];
        Assert.Same(cut, FileZip.UnZipStream(cut));
        var changed = packed.ToArray();
        changed[packed.Length / 2] ^= 1;
        Assert.Same(changed, FileZip.UnZipStream(changed));
    }

    [Fact]
    public void APacketThatGrowsWithoutEndIsRefused()
    {
        // One byte more than FileZip.Largest once unpacked, though small when packed.
        var bomb = GZipHelper.EncodeRaw(new byte[FileZip.Largest + 1]);
        Assert.Same(bomb, FileZip.UnZipStream(bomb));
    }

    [Fact]
    public void TimeStampsAreRounded()
    {
        var moment = DateTime.UnixEpoch.AddMilliseconds(600);
        // 600 milliseconds round up to 1 second; with false the stamp is in milliseconds.
        Assert.Equal((1, 600), (GZipHelper.GetTimeStamp(true, moment), GZipHelper.GetTimeStamp(false, moment)));
    }
}
