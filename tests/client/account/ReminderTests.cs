/*
 * Checks the notices that a minimised game hands to the desktop, first as one string and then as
 * reminders read back from it. The constructor fixes the clock before it builds the city and keeps
 * the seed, whose push switches and times the tests change. Entries have the form
 * seconds|text|code and are joined by "@".
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>A minimised game knows what will be done in the meantime.</summary>
public sealed class ReminderTests : NetTest
{
    private readonly HashObject seed;
    private const int Now = 1_700_000_000;

    public ReminderTests()
    {
        GameMain.unixtime = Now;
        seed = SampleCity.Settle("""{"push": {"city_set": 1, "march_set": 1, "mail_set": 1}}""");
    }

    /// <summary>
    /// Read again after a change to the seed, it gives the notices for the new switches.
    /// </summary>
    private static string Told => PushNotification.getInstance().noticesStr;

    [Fact]
    public void TheEarliestComesFirst()
    {
        SampleCity.Work(2, 5, 5, 4, seconds: 500);
        // March 7 arrives in 40 seconds. March 8 arrived 5 seconds ago and must give no notice.
        foreach (var (id, left) in ((int, int)[])[(7, 40), (8, -5)])
            March.Instance.addSeedMarchObj2Mgr(0,
                March.Instance.addToSeed(_Global.GetString(id), Now - 100, Now + left, "4", "6", "4", "0", "1", "51", "3", 0, Constant.MarchStatus.OUTBOUND, 0, 0));
        seed.Make("player", "beginnerProtectionExpireUnixTime").Value = Now + 90;
        Assert.Equal(
            "40|A march from Highmarch has reached (4,6)|2005@90|Your protection ends: look after your walls|1005@500|Cottage has reached level 5 in Highmarch|1001",
            Told);
        // With both switches off the notices at 40 and 500 go, while the one for the protection
        // depends on neither and stays.
        seed.Make("push", "city_set").Value = 0;
        seed.Make("push", "march_set").Value = 0;
        Assert.Equal("90|Your protection ends: look after your walls|1005", Told);
    }

    /// <summary>The third switch is for the wars of the alliances, and for nothing else.</summary>
    [Theory]
    [InlineData(0, 1, "50|The alliances prepare for war|1008")]
    [InlineData(1, 0, "")]
    public void WarsHaveASwitchOfTheirOwn(int others, int wars, string told)
    {
        // Only the preparation, 50 seconds ahead, is told; the later times of the same event add
        // no entries.
        GameMain.Ava.Event.OnAvaEventOK(new() { prepareTime = Now + 50, matchTime = Now + 60, startTime = Now + 200, frozenTime = Now + 300, endTime = Now + 400 });
        foreach (var (path, value) in ((string, int)[])[("city_set", others), ("march_set", others), ("mail_set", wars)]) seed.Make("push", path).Value = value;
        seed.Make("serverSetting", "avaEventNotification").Value = 1;
        seed.Make("allianceDiplomacies", "allianceId").Value = 7;
        Assert.Equal(told, Told);
    }

    // Signs that part the entries may stand in the names of cities.
    [Theory]
    [InlineData("", "")]
    [InlineData("5|Ready in A@B|1001", "5 Ready in A@B")]
    [InlineData("-3|Home|2005@0|x|y|1006@7|1@2|3|1003", "-3 Home, 0 x|y, 7 1@2|3")]
    public void TheDesktopReadsWhatItIsTold(string notices, string read)
    {
        PushPlugin.getInstance().ActivatePushNotification(notices);
        // The first bar ends the seconds and the last one begins the code, so "0|x|y|1006" reads
        // as 0 and "x|y". An "@" within a text, as in "A@B", parts nothing. Seconds of zero or
        // less are passed on as they are.
        Assert.Equal(read, string.Join(", ", ((TestDesktop)Stage.Services.Desktop).Reminders.Select(reminder => $"{_Global.GetString(reminder.Seconds)} {reminder.Text}")));
    }
}
