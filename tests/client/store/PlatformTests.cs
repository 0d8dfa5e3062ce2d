/*
 * Checks which calls reach IPlatform when the game uses NativeCaller and its neighbours. The
 * constructor puts a Recorder on the test stage. From then on each question becomes a line of text
 * in Asked, and each owner looked up becomes an entry in Made. The tests call a service and
 * compare these lists with the expected text. Heard stands at the other end and shows where words
 * that come back from the platform arrive.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the game asks of the platform arrives there under its name, with its arguments in order.</summary>
public sealed class PlatformTests : IDisposable
{
    private readonly TestStage test = new();
    private readonly Recorder platform = new();

    public PlatformTests() => test.Stage.Set<IPlatform>(platform);

    private sealed class Recorder : IPlatform
    {
        /// <summary>
        /// Asked holds questions with their arguments. Made holds owners that were looked up,
        /// including those that were not found.
        /// </summary>
        public readonly List<string> Asked = [], Made = [];
        public string? Lacks;
        public bool IsAndroid { get; set; } = true;
        public object? Answer { get; set; } = "it";

        public object? Make(string owner)
        {
            // Noted before the throw, so a failed attempt counts too. The test of what is looked
            // for again rests on this.
            Made.Add(owner);
            return Lacks == owner ? throw new InvalidOperationException("There is no " + owner) : owner;
        }

        public object? Call(string owner, string method, params object?[] arguments)
        {
            // Answered without being noted, so the activity shows up only as an argument of other
            // calls.
            if (method == "currentActivity") return "activity";
            // Fetching a plug-in's one instance counts as making its owner and not as a question.
            if (method is "Instance" or "getInstance") return Make(owner);
            // An empty argument still leaves its space: "s  i activity" is four arguments, the
            // second one empty.
            Asked.Add($"{owner}.{method}({string.Join(' ', arguments.Select(_Global.GetString))})");
            return Answer;
        }
    }

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Each row holds the expected text and the call. The platform's order can differ from the
    /// caller's: the fifth argument of RechargeFinished arrives second. The rows that call twice
    /// expect one line, because the second call must not ask again, and an empty text means that
    /// nothing is asked.
    /// </summary>
    public static TheoryData<string, Action> Rows => new()
    {
        { "AndroidPlugin.SetRoleLevel(1234 30)", () => NativeCaller.SetRoleLevel(30, "1234") },
        { "AndroidPlugin.OnRecharge(t p a c h 1)", () => NativeCaller.RechargeFinished("t", "a", "c", "h", "p", 1) },
        { "AndroidPlugin.SendMail( come activity)", () => NativeCaller.SendShareStatus("come", AndroidNativeCaller.ShareType.ShareMail) },
        { "", () => NativeCaller.SendShareStatus("come", 5) },
        { "BillingInApp.BuyProduct(gems.1)", () => NativeCaller.BuyOfferProduct("gems.1", "somebody", 7) },
        { "AndroidPlugin.showRateDialog(activity a b c d e f g)", () => NativeCaller.OpenRaterAlert("a", "b", "c", "d", "e", "f", "g", "h") },
        { "AndroidPlugin.InitMobileAppTracker(s  i activity)",
            () => NativeCaller.InitMobileAppTracker(JSONParse.ParseStatic("""{"AdvertiserId":"s","AppKey":5,"SiteId_Android":"i"}""")) },
        { "AndroidPlugin.StartNewRelic()", () => { TVDS.StartNewRelic("1"); TVDS.StartNewRelic("2"); } },
        { "AndroidPlugin.GetCurrencySign(USD)", () => { NativeCaller.GetCurrencySign("USD"); NativeCaller.GetCurrencySign("USD"); } },
        { "ClipboardHelper.copyTextToClipboard(activity code)", () => ClipboardHelper.Copy("code") },
    };

    [Theory]
    [MemberData(nameof(Rows))]
    public void EachServiceIsAskedAsThePlatformKnowsIt(string asked, Action ask)
    {
        ask();
        Assert.Equal(asked, string.Join('\n', platform.Asked));
    }

    [Fact]
    public void WhatIsNeededIsLookedForOnceAndWhatIsMissingAgain()
    {
        (platform.Lacks, platform.Answer) = ("WYXApplication", "77");
        // With the owner missing both reads give 0, and each of them looks for it again.
        Assert.Equal((0, 0), (NativeCaller.GetApplicationInitTime(), NativeCaller.GetApplicationInitTime()));
        platform.Lacks = null;
        // Now it is found once and kept, and the answer "77" is read as a number.
        Assert.Equal((77, 77), (NativeCaller.GetApplicationInitTime(), NativeCaller.GetApplicationInitTime()));
        for (var i = 0; i < 2; i++)
        {
            NativeCaller.ItunesCheckPackages();
            NativeCaller.ShowLeaderboard();
        }
        new AndroidNativeCaller(platform).ShowLeaderboard();       // another owner has a plug-in of his own
        // Two failed attempts and one good one for WYXApplication, then one entry for each plug-in
        // despite the loop, and the last from the second caller.
        Assert.Equal("WYXApplication WYXApplication WYXApplication BillingInApp AndroidPlugin AndroidPlugin", string.Join(' ', platform.Made));
    }

    /// <summary>Their services are not there, but whoever calls them need not know that.</summary>
    [Fact]
    public void SomeServicesAskNobody()
    {
        NativeCaller.DoResetOtherLevelsAppKey("a", "b", "c", "d");
        NativeCaller.DoLinkOtherLevelsTrackingId("a", "1");
        NativeCaller.DoUnlinkOtherLevelsTrackingId("a", "1");
        NativeCaller.DoRestartOtherLevels();
        NativeCaller.SetAndroidPackageName("a.b");
        new AndroidNativeCaller(platform).Chartboost("a", "b");
        new AndroidNativeCaller(platform).ChartboostShow();
        Assert.Empty(platform.Asked.Concat(platform.Made));
    }

    [Fact]
    public void OtherDevicesAnswerByThemselves()
    {
        // The answers below must come from NativeCaller itself, since the recorder would have said
        // "it".
        platform.IsAndroid = false;
        Assert.Equal((true, false, 0L, 0.0, "", null), (NativeCaller.IsSMSServiceProvided(), NativeCaller.IsSignInGameServices(),
            NativeCaller.GetApplicationInitTime(), NativeCaller.GetCents("x"), NativeCaller.GetNames("x"), NativeCaller.GetShareLoginName(2)));
        Assert.Empty(platform.Asked);
    }

    /// <summary>
    /// Both overloads write to Last, and the bar between number and text tells which one was
    /// reached.
    /// </summary>
    private sealed class Heard(string name) : TvBaseMgr("Plug", name)
    {
        public string Last = "";

        public override void javaCallBack(string content) => Last = content;
        public override void javaCallBack(int type, string content) => Last = $"{type}|{content}";
        public void Take(string content) => _behaviour!.javaCallBack(content);
    }

    /// <summary>
    /// Only the first colon divides, and only a number before it leads to the overload with a type.
    /// With nothing before the colon the whole text is passed on, and with something that is no
    /// number nothing is heard.
    /// </summary>
    [Theory]
    [InlineData("12:abc", "12|abc")]
    [InlineData("5:", "5|")]
    [InlineData("7:a:b", "7|a:b")]
    [InlineData(":abc", ":abc")]
    [InlineData("abc", "abc")]
    [InlineData("x1:abc", "")]
    public void ThePlatformsWordsFindTheirWay(string told, string heard)
    {
        var manager = new Heard("receiver");
        manager.Take(told);
        Assert.Equal((heard, "Plug.setVeskParams(receiver javaCallBack)"), (manager.Last, platform.Asked[0]));
        manager.callAndroidAction(3, 7, "a");
        Assert.Equal(2, platform.Asked.Count);
    }

    [Fact]
    public void TheHelpDeskCanReadWhoAsks()
    {
        var settings = JSONParse.ParseStatic("""{"Vector":"0123456789abcdef","SSOKey":"key","Subdomain":"desk"}""")!;
        const string Who = """{"guid":"7","display_name":"Rowan"}""";
        // Undoes the two outer layers in reverse order: first the escaping for a link, then
        // Base64.
        var token = Convert.FromBase64String(Uri.UnescapeDataString(NativeCaller.createUserVoiceToken(Who, settings)));
        using var cipher = System.Security.Cryptography.Aes.Create();
        // SHA-1 gives 20 bytes, of which the first 16 make an AES-128 key.
        cipher.Key = System.Security.Cryptography.SHA1.HashData("keydesk"u8)[..16];
        var vector = "0123456789abcdef"u8.ToArray();
        var plain = cipher.DecryptCbc(token, vector);
        // CBC decryption has already mixed the vector into the first block once. The token's text
        // was mixed with it before encryption as well, so these 16 bytes need it a second time,
        // while later blocks are finished.
        for (var n = 0; n < 16; n++) plain[n] ^= vector[n];
        Assert.Equal(Who, System.Text.Encoding.UTF8.GetString(plain));
        Assert.DoesNotContain(test.Log.Lines, line => line.Text.Contains("key", StringComparison.Ordinal));
    }
}
