/*
 * Checks what the client keeps on disk between runs: device identity, texts, account and token,
 * error log, local cache and pictures. The constructor initialises Datas on a fresh stage. Tests
 * call Datas.free to play a restart, so that later reads come from storage and not from memory;
 * the cache tests use Reload for the same purpose.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class LocalStateTests : IDisposable
{
    private readonly TestStage stage = new();

    public LocalStateTests() => Datas.Instance.init();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TwoInstallationsAreTwoPlayersAndEachStaysItself()
    {
        var first = Datas.Instance.getDeviceInfo().mobileId;
        Datas.free();
        Assert.Equal(first, Datas.Instance.getDeviceInfo().mobileId);
        // Neither the device id nor the mac0 value may show up in the log.
        Assert.DoesNotContain(stage.Log.Lines, line => line.Text.Contains(first) || line.Text.Contains(Datas.Instance.getDeviceInfo().mac0));
        // An id given by the server replaces the generated one and is stored, as it outlives the
        // free below.
        Datas.Instance.SetServerMobileId("given");
        Datas.free();
        Assert.Equal("given", Datas.Instance.getDeviceInfo().mobileId);
        using var other = new TestStage();
        Assert.NotEqual(first, Datas.Instance.getDeviceInfo().mobileId);
    }

    [Fact]
    public void AnotherVersionFetchesItsTextsAnew()
    {
        var file = Datas.Instance.applicationTxtDir + "/d_12.txt";
        var theme = Datas.Instance.applicationTxtDir + "/1/s_en.txt";
        SafeFile.Write(file, "{}");
        SafeFile.Write(theme, "a:b");
        Datas.Instance.setCityScale(9);
        // With the version unchanged, init keeps both the files and the city scale.
        Datas.Instance.init();
        Assert.Equal((true, 9f), (File.Exists(file), Datas.Instance.getCityScale()));
        // A stored version other than the running one makes init delete d_12.txt and put the scale
        // back to 14, while the theme text in its subfolder stays.
        stage.Settings.Set("CVER", "0.0.1");
        Datas.Instance.init();
        Assert.Equal((false, true, 14f), (File.Exists(file), File.Exists(theme), Datas.Instance.getCityScale()));
    }

    [Fact]
    public void AReplyWithoutAccountStoresNothing()
    {
        Assert.Throws<FormatException>(() => Datas.Instance.SaveServerDataForClient(JSONParse.ParseStatic("""{"clientData":{"naid":"5","gcuid":""}}""")!));
        // The reply has no tavikid, and naid is still empty after the exception, so nothing was
        // stored before the check.
        Assert.Equal("", Datas.Instance.getNaid());
        // Sent as a string, the 17-digit id keeps all its digits; as a JSON number it would be
        // read as a double and rounded.
        Datas.Instance.SaveServerDataForClient(JSONParse.ParseStatic("""{"clientData":{"gcuid":"g","gcunick":"n","naid":"5","tavikid":"12345678901234567"}}""")!);
        Assert.Equal(("g", "5", 12345678901234567), (Datas.Instance.GetGameCenterPlayerId_Binded(), Datas.Instance.getNaid(), Datas.Instance.getTavikId()));
        Datas.Instance.setAccessToken("token");
        Datas.Instance.clearClientUserData();
        // Clearing the user data leaves the access token alone.
        Assert.Equal(("", 0, "token"), (Datas.Instance.getNaid(), Datas.Instance.getTavikId(), Datas.Instance.getAccessToken()));
    }

    [Fact]
    public void ACopyOfTheSettingsSignsNobodyIn()
    {
        stage.Settings.Set("access_token", "from an earlier version");
        // A token in plain text is still accepted, and this first read also replaces the stored
        // text, as the next check shows.
        Assert.Equal("from an earlier version", Datas.Instance.getAccessToken());
        Assert.DoesNotContain("earlier", stage.Settings.Get("access_token", ""));
        Datas.Instance.setAccessToken("secret");
        var stored = stage.Settings.Get("access_token", "");
        Datas.free();
        Assert.Equal(("secret", false), (Datas.Instance.getAccessToken(), stored.Contains("secret")));
        // The key lies in a file beside the data and not in the settings, so the settings alone do
        // not give the token back.
        var key = Path.Combine(stage.Files.Data, "token.key");
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(key));
        // The instance is dropped first so that it cannot answer from memory once the key is gone.
        // The stored token then reads as empty.
        Datas.free();
        File.Delete(key);
        Assert.Equal("", Datas.Instance.getAccessToken());
        // Storing a token after the loss makes a usable key again.
        Datas.Instance.setAccessToken("another");
        Datas.free();
        Assert.Equal("another", Datas.Instance.getAccessToken());
        // Text marked as sealed that cannot be opened gives an empty token; it is not mistaken for
        // an old plain one.
        stage.Settings.Set("access_token", "sealed:nonsense");
        Assert.Equal("", Datas.Instance.getAccessToken());
    }

    [Fact]
    public void WithoutAKeyASignInHoldsForThisRun()
    {
        // A folder in the key's place keeps the key file from being written. The token then lives
        // in memory, and nothing goes into the settings.
        Directory.CreateDirectory(Path.Combine(stage.Files.Data, "token.key"));
        Datas.Instance.setAccessToken("secret");
        Assert.Equal(("secret", ""), (Datas.Instance.getAccessToken(), stage.Settings.Get("access_token", "")));
    }

    [Theory]
    [InlineData("""{"tavikid":"77","mobileid":"another"}""")]
    [InlineData("""{"tavikid":"77"}""")]
    public void AGuestCanComeBackFromAnAccount(string account)
    {
        var guest = Datas.Instance.getDeviceInfo().mobileId;
        // The slice cuts the opening brace of account, so its fields join clientData and its
        // closing brace ends that object.
        Datas.Instance.SaveServerDataForClient(JSONParse.ParseStatic($$"""{"clientData":{"gcuid":"","gcunick":"",{{account[1..]}}}""")!);
        Datas.free();
        Datas.Instance.BackToGuest();
        // The guest's own id must return whether or not the account brought a mobileid, and even
        // though the instance was dropped in between.
        Assert.Equal((0, guest), (Datas.Instance.getTavikId(), VeskNet.mobileId));
        Datas.free();
        Assert.Equal(guest, Datas.Instance.getDeviceInfo().mobileId);
    }

    [Fact]
    public void TheReturningPlayersEventOpensOnALaterDay()
    {
        // One minute before midnight at the year's end: 50 seconds later it is still the same day,
        // two minutes later it is 1 January. The calendar day counts, not 24 hours.
        var late = new DateTime(2024, 12, 31, 23, 59, 0, DateTimeKind.Utc);
        Datas.Instance.SetNewLoginTime((long)(late - DateTime.UnixEpoch).TotalMilliseconds);
        Assert.False(Datas.Instance.IsOnpenNewReacllEventMenu(late.AddSeconds(50)));
        Assert.True(Datas.Instance.IsOnpenNewReacllEventMenu(late.AddMinutes(2)));
    }

    [Fact]
    public void AFullErrorLogDropsWhatComesLater()
    {
        Assert.Null(Datas.Instance.getErrorLog());
        Datas.Instance.saveErrorLog(new string('a', 10238));
        Datas.Instance.saveErrorLog(new string('b', 499));
        Datas.Instance.saveErrorLog("dropped");
        // The entries have 10238 + 499 = 10737 characters, and storing adds two. After the first
        // entry the log still took another; after the second it is full.
        Assert.Equal(10739, Datas.Instance.getErrorLog()!.Length);
        Datas.Instance.delErroLog();
        Assert.Null(Datas.Instance.getErrorLog());
        Directory.Delete(Datas.Instance.applicationTxtDir, true);
        // Deleting the log must not fail when its folder is gone.
        Datas.Instance.delErroLog();
    }

    [Fact]
    public void NeitherLogNorReportsQuoteAWholeReply()
    {
        // The message of this error ends with the whole text. The run of spaces puts "long" well
        // away from the failure at x, so a short excerpt around that place does not contain it.
        var error = Assert.Throws<JSONParseError>(() => JSONParse.ParseStatic("{\"long\":1,                        \"last\" x"));
        _GlobalLog.LogWarning("reply: " + error.Message);
        Datas.Instance.saveErrorLog(error.Message);
        Assert.DoesNotContain("long", Assert.Single(stage.Log.Lines, line => line.Text.Contains("reply: ")).Text);
        Assert.DoesNotContain("long", Datas.Instance.getErrorLog());
    }

    [Fact]
    public void TheResetLeavesNoPlayer()
    {
        Datas.Instance.SetBecomeUserPassword("secret");
        var data = GameMain.GetApplicationDataSavePath();
        // A file inside the user folder makes sure that clear also removes folders that are not
        // empty.
        SafeFile.Write(data + "/user_1/mail", "a letter");
        Datas.Instance.clear();
        Assert.Equal(("", false, false), (Datas.Instance.GetBecomeUserPassword(), Directory.Exists(data + "/user_1"), Directory.Exists(data + "/txt")));
    }

    [Fact]
    public void TheLocalCacheKeepsTypesAndAllLetters()
    {
        LocalCacheDataManager.SetFloat("scale", 14);
        LocalCacheDataManager.SetString("größe", "é\"\\\n😀");
        LocalCacheDataManager.SetInt("n", -3);
        LocalCacheDataManager.Save();
        // This empties the cache in memory after the save, and the file read below still holds the
        // saved entries.
        LocalCacheDataManager.DeleteAll();
        // The field t records the type: 0 for int, 1 for float, 2 for string. Letters outside
        // ASCII are written as escapes, the emoji as a surrogate pair.
        Assert.Equal("""{"scale":{"v":14.0,"t":1},"gr\u00f6\u00dfe":{"v":"\u00e9\"\\\n\ud83d\ude00","t":2},"n":{"v":-3,"t":0}}""",
            DESHelper.DESDeCode_AES(File.ReadAllText(stage.Files.Data + "/LocalCache"), ""));
        Reload();
        Assert.Equal((14f, "é\"\\\n😀", -3), (LocalCacheDataManager.GetFloat("scale", 0), LocalCacheDataManager.GetString("größe", ""), LocalCacheDataManager.GetInt("n", 0)));
        // The key exists but holds a string, so asking for an int gives the fallback.
        Assert.Equal(5, LocalCacheDataManager.GetInt("größe", 5));
        Assert.True(LocalCacheDataManager.HasKey("größe"));
    }

    [Theory, InlineData("nonsense"), InlineData(null)]
    public void ADamagedCacheIsSetAside(string? content)
    {
        var path = stage.Files.Data + "/LocalCache";
        // Without content the file is encrypted properly but contradicts itself: a text is marked
        // as type 0, an int.
        File.WriteAllText(path, content ?? DESHelper.DESEnCode_AES("""{"key":{"v":"text","t":0}}"""));
        Assert.Equal(5, LocalCacheDataManager.GetInt("key", 5));
        LocalCacheDataManager.SetInt("key", 6);
        LocalCacheDataManager.Save();
        Reload();
        // The bad file is kept under another name, and the cache takes and saves new values as
        // usual.
        Assert.Equal((6, true), (LocalCacheDataManager.GetInt("key", 5), File.Exists(path + ".damaged")));
    }

    [Fact]
    public void OnlyTheLastPictureOfTheScreenIsKept()
    {
        stage.Stage.Density = 2;
        using var picture = Datas.Instance.getScreenTexture(10, 20, 100, 50);
        // The size is given in units of the stage and multiplied by its density: 100 by 50 becomes
        // 200 by 100 pixels.
        Assert.Equal((200, 100), (picture.Width, picture.Height));
        GameMain.unixtime = 5;
        var first = Datas.Instance.saveScreenShort(picture);
        GameMain.unixtime = 6;
        // The second save, one tick later, goes to a path of its own and removes the first
        // picture.
        var second = Datas.Instance.saveScreenShort(picture);
        Assert.Equal((false, true), (File.Exists(first), File.Exists(second)));
    }

    /// <summary>A new stage over the same files.</summary>
    private void Reload() => Stage.Current = new() { Services = stage.Stage.Services };
}
