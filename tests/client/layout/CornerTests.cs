using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class CornerTests : MenuTest
{
    /// <summary>Beside the picture when the window has a column's room there, and back when it has none.</summary>
    [Theory]
    [InlineData("MainChrom")]
    [InlineData("PveMainChromMenu")]
    [InlineData("AvaMainChrome")]
    [InlineData("MistExpeditionSceneMenu")]
    public void TheChatStandsInTheWindowsCorner(string overlay)
    {
        ScreenStates.Show(overlay, "full");
        Settle();
        var inPicture = Chat();
        foreach (var (width, height, hasRoom) in new[] { (1280, 960, false), (1440, 960, true), (1920, 1080, true), (2560, 1080, true), (640, 960, false) })
        {
            Stage.Window = Fit.Into(width, height).Window;
            var chat = Chat();
            if (hasRoom) Assert.True(chat.Cut(Stage.Window) == chat && chat.Right <= 0 && chat.Bottom > 940, $"{width} x {height}: {chat}");
            else Assert.Equal(inPicture, chat);
        }

        RectF Chat()
        {
            ScreenPath.Place(overlay + ".chatText");        // from now on it is looked at
            Player.Frame();
            return ScreenPath.Place(overlay + ".chatText")!.Value;
        }
    }

    /// <summary>It has less room there, and what leads a new ruler must not be cut.</summary>
    [Fact]
    public void AQuestInTheCornerGrowsWithItsText()
    {
        ScreenStates.Show("MainChrom", "full");
        Stage.Window = Fit.Into(1440, 960).Window;
        Settle();
        var quest = Menus.mainChrom!.missionBalloon!;
        var (before, text) = (quest.rect, quest.balloon!);
        text.txt = string.Join(' ', Enumerable.Repeat("Search the map for land.", 5));
        Player.Frame();
        Assert.True(quest.rect.Height > before.Height + 40, $"{quest.rect}");
        Assert.Equal(before.Bottom, quest.rect.Bottom, 0.1f);
        text.txt = "";
        Player.Frame();
        Assert.Equal(before, quest.rect);
    }
}
