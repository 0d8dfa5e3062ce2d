/*
 * Sends requests through VeskNet to a fake server and checks who learns of the outcome: the
 * caller's callbacks, the dialog on the screen, or the error report that goes to
 * clientErrLogs.php. A test sets what the server gives back, starts a request, lets Settle carry
 * it to its end and then compares Heard, Dialog and Reports. Heard grows with what Ok and Error
 * are told, so two answers in one test stand side by side in it. Timeouts are played by stepping
 * the stage's clock, not by waiting.
 */
using System.Text;

namespace Highmarch.Client.Tests;

/// <summary>Who hears of an answer: the caller, the player, the server.</summary>
public sealed class ReplyTests : NetTest
{
    private const string Fatal = "Something went wrong. The game has to start again.";
    private const string NoAnswer = "The realm does not answer. Please look at your connection.";
    private const string Default = "That did not work. Please try again.";

    /// <summary>
    /// With an error callback no dialog is expected in any row. The callback gets message, code and
    /// feedback, joined here by bars: msg "no", code 103 and feedback "x" are heard as "no|103|x".
    /// A refusal without a code becomes UNKNOWN, and an answer that is empty, unreadable or cut off
    /// becomes NET_ERROR. Code 1605 is kept from the caller of build.php but not from the caller of
    /// tavikId.php.
    /// </summary>
    [Theory]
    [InlineData("build.php", """{"ok":true,"n":5}""", "ok 5", "", "")]
    [InlineData("build.php", """{"ok":false,"msg":"no","error_code":103,"feedback":"x"}""", "error no|103|x", "", "103")]
    [InlineData("build.php", """{"ok":false}""", "error |UNKNOWN|", "", "UNKNOWN")]
    [InlineData("build.php", """{"ok":false,"error_code":1605}""", "", "", "1605")]      // the account is lost: the login opens by itself
    [InlineData("tavikId.php", """{"ok":false,"error_code":1605}""", "error |1605|", "", "1605")]
    [InlineData("build.php", """{"ok":false,"error_code":1618}""", "error |1618|", "", "1618")]          // so does the form for a changed password
    [InlineData("build.php", """{"n":5}""", "error The answer can't be read.|NET_ERROR|", "", "NET_ERROR")]
    [InlineData("build.php", """{"ok":"perhaps"}""", "error The answer can't be read.|NET_ERROR|", "", "NET_ERROR")]
    [InlineData("build.php", "{{{", "error The answer can't be read.|NET_ERROR|", "", "NET_ERROR")]
    [InlineData("build.php", FakeServer.Fails, "error The cable is cut.|NET_ERROR|", "", "NET_ERROR")]
    [InlineData("build.php", "", "error |NET_ERROR|", "", "NET_ERROR")]
    [InlineData("payments.php", """{"ok":true,"n":5}""", "ok 5", "", "")]
    public void WithAnErrorCallbackTheCallerHears(string endpoint, string answer, string heard, string dialog, string reports)
    {
        Settings.Set("tavikid", "77");
        // Other endpoints, the error log among them, get an empty answer, so that a row's text
        // reaches just the request under test.
        Server.Answer = asked => asked == endpoint ? answer : "";
        VeskNet.shortRequest(endpoint, null, Ok, Error);
        Settle();
        Assert.Equal((heard, dialog, reports), (Heard, Dialog, Reports));
    }

    /// <summary>
    /// Without an error callback the code picks the dialog: 1 is fatal, 123456 is unknown and gets
    /// the default text, 2101 stays silent. Failures of the line and unreadable answers share one
    /// text, while getChat.php shows nothing either way.
    /// </summary>
    [Theory]
    [InlineData("build.php", """{"ok":false,"error_code":1}""", Fatal)]
    [InlineData("build.php", """{"ok":false,"error_code":2101}""", "")]
    [InlineData("build.php", """{"ok":false,"error_code":123456}""", Default)]
    [InlineData("build.php", FakeServer.Fails, NoAnswer)]
    [InlineData("build.php", "{{{", NoAnswer)]
    [InlineData("payments.php", "<html>", NoAnswer)]
    [InlineData("getChat.php", FakeServer.Fails, "")]
    [InlineData("getChat.php", """{"ok":false}""", "")]
    public void WithoutOneThePlayerDoes(string endpoint, string answer, string dialog)
    {
        Server.Answer = asked => asked == endpoint ? answer : asked == "verify.php" ? """{"ok":true}""" : "";
        VeskNet.shortRequest(endpoint, null, Ok, null);
        Settle();
        Assert.Equal(("", dialog), (Heard, Dialog));
        // Silence towards the player is not silence towards the server: the rows with an empty
        // dialog must leave a report too.
        Assert.NotEqual("", Reports);
    }

    /// <summary>By its slot the server knows an order that it has obeyed already.</summary>
    [Fact]
    public void AnOrderWithoutAReadableAnswerIsSentOnceMore()
    {
        // The error log gets an empty answer here, while the order itself gets one that can't be
        // parsed.
        Server.Answer = asked => asked == "clientErrLogs.php" ? "" : "{{{";
        VeskNet.RequestForGPB("gate_proto.php", null, _ => { });
        Settle();
        Assert.Equal(NoAnswer, Dialog);
        // The good answer has to be in place before the click, for the click sends the order
        // again; another bad one would ask the player a second time.
        Server.Answer = _ => """{"ok":true}""";
        ErrorMgr.Instance.m_errorDialog.OnOkClick();
        Settle();
        // The header is a protobuf message, put into Base64 and then encrypted, so it is undone in
        // the reverse order.
        var orders = Server.Asked.Where(request => request.Endpoint == "gate_proto.php")
            .Select(request => PBMessage.FromBytes<PBMsgHeader>(Convert.FromBase64String(DESHelper.DESDeCode_AES(request.Fields["header"], "")))).ToList();
        Assert.Equal(2, orders.Count);
        // The slot stays the same, which marks the repetition as the same order, while the number
        // goes up with the second sending.
        Assert.Equal(orders[0].gameSlot, orders[1].gameSlot);
        Assert.True(orders[0].gameNumber < orders[1].gameNumber);
    }

    /// <summary>A caller that fails over its answer ends the game, but in the chats.</summary>
    [Theory]
    [InlineData("build.php", "", Fatal)]
    [InlineData("getChat.php", "error System.InvalidOperationException: oops", "")]
    public void ACallerMayFail(string endpoint, string heard, string dialog)
    {
        VeskNet.shortRequest(endpoint, null, _ => throw new InvalidOperationException("oops"), Error);
        Settle();
        // The text of an exception may run over several lines, so the first is compared, without
        // the carriage return that some platforms leave.
        Assert.Equal((heard, dialog), (Heard.Split('\n')[0].TrimEnd('\r'), Dialog));
        VeskNet.shortRequest("other.php", null, _ => throw new InvalidOperationException("oops"), null);
        Settle();
        // Splitting gives one piece more than there are reports, and dropping the first leaves one
        // for each. A lone "CLIENT_EXCEPTION" leaves one empty piece and passes; no report at all
        // leaves nothing and fails.
        Assert.Single(Reports.Split("CLIENT_EXCEPTION")[1..], "");                // the first exception silences all later ones
    }

    [Fact]
    public void PackedAndPlainBytesReadAlike()
    {
        // The header stays set for the second request, whose bytes are not packed. Both must be
        // read, so the header alone can't decide whether to unpack.
        Server.Headers["content-encoding"] = "GZIP";
        // Encrypted first and packed afterwards: the client has to unpack before it decrypts.
        Server.Bytes = GZipHelper.EncodeRaw(Encoding.ASCII.GetBytes(DESHelper.DESEnCode_AES("""{"ok":true,"n":1}""")));
        VeskNet.shortRequest("build.php", null, Ok, Error);
        Settle();
        Server.Bytes = Encoding.ASCII.GetBytes(DESHelper.DESEnCode_AES("""{"ok":true,"n":2}"""));
        VeskNet.shortRequest("build.php", null, Ok, Error);
        Settle();
        Assert.Equal("ok 1ok 2", Heard);
    }

    [Fact]
    public void TheMapHasItsOwnCipher()
    {
        GameMain.Instance.encrypt = true;
        Datas.Instance.SetDecodeKey("key");
        // Two layers lie over the map's answer: the usual encryption inside, and RC4 with the key
        // from Datas outside.
        var packed = VeskNet.rc4Code("key", Encoding.ASCII.GetBytes(DESHelper.DESEnCode_AES("""{"ok":true,"n":3}""")));
        // rc4Code returns a string in which a character stands for a byte. Latin1 keeps the values
        // 0 to 255 as they are; ASCII would turn those above 127 into question marks.
        Server.Bytes = Encoding.Latin1.GetBytes(packed);
        VeskNet.shortRequest("fetchMapTiles.php", null, Ok, Error);
        Settle();
        Assert.Equal("ok 3", Heard);
        // A widely known test value for RC4, which shows that the cipher is the standard one and
        // not merely its own inverse.
        Assert.Equal("bbf316e8d940af0ad3", Convert.ToHexStringLower(Encoding.Latin1.GetBytes(VeskNet.rc4Code("Key", "Plaintext"u8.ToArray()))));
    }

    [Fact]
    public void ALateAnswerIsNone()
    {
        Server.Answer = endpoint => endpoint == "build.php" ? FakeServer.Hangs : """{"ok":true}""";
        VeskNet.shortRequest("build.php", null, Ok, Error);
        Assert.True(MenuMgr.Instance.netBlock);
        // After 89 steps of a second the limit of 90 is not reached, so nothing may be heard yet;
        // the Settle that follows carries the clock over it. The screen stays blocked until then
        // and must be free afterwards.
        for (var i = 0; i < 89; i++) Stage.Step(1);
        Assert.Equal("", Heard);
        Settle(1);
        Assert.Equal(("error |NET_ERROR|", false), (Heard, MenuMgr.Instance.netBlock));
        Assert.Equal("NET_TIMEOUT (Limit:90s)", Server.Asked.Last(request => request.Endpoint == "clientErrLogs.php").Fields["error_info"]);
    }

    /// <summary>A large file may take long over a thin line, but not stand still.</summary>
    [Theory]
    [InlineData(true, "3 bytes")]
    [InlineData(false, "error NET_TIMEOUT (Limit:90s)|0|")]
    public void ADownloadLastsAsLongAsItMoves(bool moves, string end)
    {
        var (body, heard) = (new SlowBody(), "");
        Server.Body = body;
        VeskNet.shortDownload("upgrade.php", null, (bytes, _) => heard = $"{bytes.Length} bytes", error => heard = "error " + string.Join('|', error));
        // Three rounds of 60 seconds make 180, twice the limit, yet with a byte in each round no
        // pause reaches 90. Without bytes the limit passes in the second round.
        for (var i = 0; i < 3; i++)
        {
            if (moves) body.Give(1);
            // The clock may go on only when the client has taken the byte in and waits again;
            // otherwise the seconds could be counted before the byte.
            body.Taken();
            for (var second = 0; second < 60; second++) Stage.Step(1);
        }
        Server.Body = null;
        if (moves) body.Give(0);
        // The body is read beside the test, so the end is awaited in real time, about 20 seconds
        // at most.
        for (var i = 0; i < 4000 && heard == ""; i++, Thread.Sleep(5)) Stage.Step(0.01f);
        Assert.Equal(end, heard);
    }

    [Fact]
    public void HooksSeeGoodAnswersOnly()
    {
        var seen = "";
        void Hook(string url, HashObject reply) => seen += url[(url.LastIndexOf('/') + 1)..] + " ";
        VeskNet.RegisterResultHook((_, _) => throw new InvalidOperationException("This one fails, the next sees it all the same."));
        VeskNet.RegisterResultHook(Hook);
        // A request without callbacks reaches the hooks as well.
        VeskNet.shortRequest("a.php", null, null, null);
        Settle();
        Server.Answer = _ => """{"ok":false}""";
        VeskNet.shortRequest("b.php", null, Ok, Error);
        Settle();
        VeskNet.UnregisterResultHook(Hook);
        Server.Answer = _ => """{"ok":true}""";
        VeskNet.shortRequest("c.php", null, Ok, Error);
        Settle();
        // a.php is seen although the hook before it throws, b.php was refused, and c.php came
        // after the hook was taken out. Error reports pass through the hooks too and are removed
        // before comparing.
        Assert.Equal("a.php ", seen.Replace("clientErrLogs.php ", ""));
    }

    [Fact]
    public void ARestartForgetsAll()
    {
        VeskNet.shortRequest("build.php", null, Ok, Error);
        // Freed while the first request is still under way: its answer must not reach the
        // callback, nor does a request made afterwards.
        VeskNet.free();
        Settle();
        VeskNet.shortRequest("build.php", null, Ok, Error);
        Settle();
        Assert.Equal("", Heard);
    }

    /// <summary>Only while the merge goes on does the player wait outside.</summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "ok 5")]
    public void WorldsThatAreBeingMergedLetNobodyIn(int step, string heard)
    {
        // The space between the last two braces is needed: with two dollar signs, two braces
        // together would be read as the end of an inserted value.
        Server.Answer = _ => $$"""{"ok":true,"n":5,"serverMergeMsg":{"serverMergeStep":{{step}},"fromServerName":"Old"} }""";
        VeskNet.signup(-1, Ok, Error);
        Settle();
        Assert.Equal((heard, heard == ""), (Heard, Dialog == Datas.getArString("MergeServer.Confirm_Wait")));
    }
}
