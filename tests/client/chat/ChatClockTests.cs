namespace Highmarch.Client.Tests;

[CollectionDefinition("alone", DisableParallelization = true)]
public sealed class Alone;

/// <summary>A player who doesn't live by universal time. The test runs alone, for all tests have one time zone.</summary>
[Collection("alone")]
public sealed class ChatClockTests : PlayedScreensTest
{
    private static void LiveIn(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }

    [Fact]
    public void AnOpenConversationTellsThePlayersOwnTime()
    {
        var home = Environment.GetEnvironmentVariable("TZ");
        LiveIn("Europe/Berlin");
        try
        {
            GameRun.Current.timeKind = "local";
            ScreenStates.Show("ChatMenu", "conversation");
            Frames(200);
            Assert.Contains("Are you awake? I have timber to spare.", Shown);
            Assert.Contains("14/11 23:25", Shown);
        }
        finally
        {
            LiveIn(home);
        }
    }
}
