/*
 * Checks what VeskNet puts on the wire, by reading the requests that FakeServer has kept. A test
 * sets the server's answer, sends something, calls Settle and then looks at the fields: their
 * order, the running numbers, the signature, and what reports leave out. Other tests cover sending
 * again after a lost answer, the choice of address, and the header of messages, which draws on the
 * same counters as forms.
 */
using System.Globalization;

namespace Highmarch.Client.Tests;

/// <summary>What travels.</summary>
public sealed class FormTests : NetTest
{
    /// <summary>
    /// Whatever was sent last counts, reports included, and each use looks anew; a test that needs
    /// an earlier request must keep it before sending the next.
    /// </summary>
    private Dictionary<string, string> Last => Server.Asked[^1].Fields;

    private static long Number(Dictionary<string, string> fields, string name) => long.Parse(fields[name], CultureInfo.InvariantCulture);

    [Fact]
    public void EachFormCarriesWhoAsksAndItsNumbers()
    {
        VeskNet.initGameNumber(1000);
        // The text contains the characters that separate and encode fields, and one outside ASCII;
        // all of them must come back unchanged.
        var form = new Form { { "cid", 5 }, { "text", "a b&c=d+é" } };
        VeskNet.shortRequest("a.php", form, null, null);
        Settle();
        // Neither tavik_id nor access_token is here, since the settings hold no value for them
        // yet; both are sent once they are set below.
        Assert.Equal("cid text naid gcuid gcunick mobileid platformid become_user_id become_password debug gver gameSlot theme newlang ta_device_id gameNumber gameKey",
            string.Join(' ', Last.Keys));
        Assert.Equal(("a b&c=d+é", "device-one", "203"), (Last["text"], Last["mobileid"], Last["platformid"]));

        Settings.Set("tavikid", "77");
        Settings.Set("access_token", "secret");
        var first = Last;
        VeskNet.shortRequest("a.php", form, null, null);        // the same form once more
        Settle();
        Assert.Equal("cid=5 text=a b&c=d+é", Server.Own("a.php"));
        // Each request takes one game number, 1000 and then 1001. Only the difference of the slots
        // is compared, because their start isn't set here.
        Assert.Equal(("77", "secret", 1000, 1001, 1),
            (Last["tavik_id"], Last["access_token"], Number(first, "gameNumber"), Number(Last, "gameNumber"), Number(Last, "gameSlot") - Number(first, "gameSlot")));
    }

    [Fact]
    public void TheSignatureCoversAllFieldsInAnyOrder()
    {
        var signed = VeskNet.Signature("b=Two+Words%26&a_1=x&a1=%3A&A=%C3%89");
        // Fields are decoded, put in lower case, sorted by name and joined, and the hash of the
        // key comes last. "Two+Words%26" becomes "two words&", but É keeps its case, which is why
        // %C3%89 and %C3%A9 give different signatures. Note that a_1 stands before a1, which
        // ordinal order would reverse.
        Assert.Equal(VeskNet.getMD5Hash("a=É&a_1=x&a1=:&b=two words&" + VeskNet.getMD5Hash(Connection.Instance.FormKey)), signed);
        Assert.Equal(signed, VeskNet.Signature("a1=%3a&b=TWO+WORDS%26&A=%C3%89&a_1=x"));
        Assert.NotEqual(signed, VeskNet.Signature("a1=%3a&b=TWO+WORDS%26&A=%C3%A9&a_1=x"));
    }

    /// <summary>The realm may have obeyed an order whose answer was lost; who has only looked has lost nothing.</summary>
    [Theory]
    [InlineData("changename.php", false, true)]
    [InlineData("changename.php", true, false)]
    [InlineData("heroSkin.php", false, true)]           // covers no screen, and changes something all the same
    [InlineData("getUserInformation.php", false, false)]
    [InlineData("updateSeed.php", false, false)]
    public void OnlyALostOrderIsMadeGood(string endpoint, bool quiet, bool isMadeGood)
    {
        Server.Answer = _ => FakeServer.Fails;
        VeskNet.shortRequest(endpoint, new(), Ok, _ => { }, quiet);
        Settle();
        // The flag is raised only if the lost request changes something and was not quiet:
        // changename.php raises it, the same request sent quietly doesn't, and neither does
        // getUserInformation.php.
        Assert.Equal(isMadeGood, GameMain.isUpdateSeed);
    }

    /// <summary>What is sent again has a new number and a new signature, and is the same otherwise.</summary>
    [Fact]
    public void ThePlayerMaySendAgain()
    {
        // Only build.php fails, so that anything the client asks by itself afterwards doesn't
        // bring further failures.
        Server.Answer = endpoint => endpoint == "build.php" ? FakeServer.Fails : "{}";
        // With no error handler given, the failure goes to the dialog, whose button sends the
        // request again.
        VeskNet.shortRequest("build.php", new() { { "name", "Ä b" } }, Ok, null);
        Settle();
        Assert.True(GameMain.isUpdateSeed);
        var first = Server.Asked.First(request => request.Endpoint == "build.php").Fields;
        Server.Answer = _ => """{"ok":true,"n":1}""";
        ErrorMgr.Instance.m_errorDialog.OnOkClick();
        Settle();
        Assert.Equal("ok 1", Heard);
        var again = Server.Asked.Last(request => request.Endpoint == "build.php").Fields;
        // The key signs the fields, so it changes along with the number. The slot stays the same,
        // whereas a fresh request would take a new one.
        Assert.Equal(["gameNumber", "gameKey"], again.Where(field => first[field.Key] != field.Value).Select(field => field.Key));
        Assert.Equal(first.Keys, again.Keys);
        Assert.Null(VeskNet.retryForm(true, new() { { "data", "nonsense" } }));     // never in clear
    }

    [Fact]
    public void ReportsTellNoSecrets()
    {
        // A refusal with an error code makes the client send a report to clientErrLogs.php. The
        // names of secret fields stay in it, but their values are emptied.
        Server.Answer = _ => """{"ok":false,"error_code":5}""";
        VeskNet.shortRequest("tavikId.php", new() { { "email", "a@b.c" }, { "password", "p" }, { "cid", "5" } }, Ok, Error);
        Settle();
        var told = Server.Asked.Last(request => request.Endpoint == "clientErrLogs.php").Fields["form_param"];
        Assert.StartsWith("email=&password=&cid=5&", told);
        Assert.DoesNotContain("device-one", told);

        // Who knows this installation's id can reckon out the guest's own.
        VeskNet.signup(-1, Ok, Error);
        VeskNet.RequestForGPB("pve.php", new PBMsgReqPve(), _ => { }, Error);
        Settle();
        var reports = Server.Asked
            .Where(request => request.Endpoint == "clientErrLogs.php")
            .Select(request => string.Join(' ', request.Fields["url"], request.Fields["form_param"], request.Fields["error_info"]))
            .ToList();
        Assert.Contains(reports, report => report.Contains("signup.php"));
        // A header travels encoded, so the search for the id below could not see into it; it has
        // to be empty as a whole.
        Assert.Contains(reports, report => report.Contains("pve.php") && report.Contains("header=&"));
        Assert.DoesNotContain(reports, report => report.Contains(Datas.InstallId));
    }

    [Fact]
    public void SomeAddressesAreOtherOnes()
    {
        VeskNet.setWorldId(12);
        Assert.Equal(("http://localhost/w12/ajax/", "http://localhost/w12/"), (VeskNet.getBaseURL(), Settings.Get("WORLD_URL", "")));
        // The null becomes an empty field and is not left out, so the fields after it keep their
        // places.
        VeskNet.reqSend(["a", "b", null, "d"]);
        Settle();
        Assert.Equal("emailTo=a subject=b message= requestType=d", Server.Own("getEmail.php"));

        VeskNet.initByServerSetting("http://elsewhere.example/w", "/");             // would send all that follows in clear
        Assert.Equal("http://localhost/w12/ajax/", VeskNet.getBaseURL());
        // An https address is taken over as it stands, without the world number 12 chosen before.
        VeskNet.initByServerSetting("https://elsewhere.example/w", "/");
        Assert.Equal("https://elsewhere.example/w/ajax/", VeskNet.getBaseURL());
    }

    [Fact]
    public void MessagesTakeTheSameNumbersAsForms()
    {
        VeskNet.initGameNumber(7);
        var form = new Form();
        // Each call builds a new header and so uses up a game number and a slot.
        PBMsgHeader Header() => _Global.DeserializePBMsgFromBytes<PBMsgHeader>(Convert.FromBase64String(VeskNet.AddMsgHeader(form, true)));
        Settings.Set("access_token", "of another account");
        var (first, slot) = (Header(), 0L);
        slot = first.gameSlot;
        // An ordinary form between the two headers takes number 8, so they get 7 and 9, and the
        // slot moves on by 2. The token is not sent because no tavikid goes with it.
        VeskNet.conPostData(null);
        var third = Header();
        Assert.Equal((7, 9, slot + 2, "0", ""), (first.gameNumber, third.gameNumber, third.gameSlot, third.tavikId, third.access_token));
    }
}
