/*
 * Gives chat rows to one MessageItem and checks the texts it draws, the menu its background opens
 * and its help button. The constructor settles the player as Rowan, user 7, and turns on the
 * recording of drawn texts, which Show reads back after one repaint. Each test builds its row with
 * Row and may change fields before Show lays it out.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant.ChatType;

namespace Highmarch.Client.Tests;

/// <summary>Lines of a chat without balloons.</summary>
public sealed class MessageItemTests : NetTest
{
    private readonly Pointer player;
    private readonly MessageItem line;

    public MessageItemTests()
    {
        MenuMgr.Instance.InitMainMenu();
        SampleCity.Settle("""{"players": {"u7": {"n": "Rowan"}}}""");
        Datas.Instance.setTvuid(7);
        Stage.Gui!.Recording = true;
        player = new(Stage, 0.02f);
        line = Stage.Objects.Make("parts/MessageItem")!.Get<MessageItem>()!;
        line.Init();
    }

    /// <summary>
    /// The default sender, user 5, is not the player, user 7, so these rows come from somebody
    /// else.
    /// </summary>
    private static ChatRow Row(string type, int from = 5) =>
        new() { type = type, userid = from, username = "Osric", message = "Hello", time = 1_700_000_000, allianceName = "Oaks", to = "Rowan", help = new(
            5, "Osric", 11, "1", 9, "4711", "5"), request = new() { Type = 0, city = new() } };

    private string[] Show(ChatRow row)
    {
        line.SetRowData(row);
        Stage.Gui!.Pass(new(GuiEventKind.Repaint), line.Draw);
        // Texts with a colon are dropped along with the empty ones, so a name or message that
        // holds a colon would be missing from the result.
        return [.. Stage.Gui.Drawn.Select(it => it.Text).Where(text => text.Length > 0 && !text.Contains(':', StringComparison.Ordinal))];
    }

    [Theory]
    [InlineData(CHAT_GLOBLE, "", "Oaks Osric Hello", "PlayerProfile")]
    [InlineData(CHAT_ALLIANCE, "", "Osric Hello", "PlayerProfile")]
    [InlineData(CHAT_ALLIANCE, CHAT_ALCRQANSWER, "Alliance Hello", "PlayerProfile")]
    [InlineData(CHAT_ALCREQUEST, "", "Wants troops Osric Hello", "PlayerProfile")]
    [InlineData(CHAT_WHISPER, "", "Oaks Osric [To Rowan] Hello", "PlayerProfile")]
    [InlineData(HELP_HELPER_CONFIRM, "", "Oaks Osric Hello", "")]
    [InlineData(CHAT_NO_USER, "", "Osric Rowan is nobody's name here.", "")]
    [InlineData(CHAT_EXCEPTION, "", "Osric Hello", "")]
    public void EachKindTellsWhatItIsAndLeadsToItsSpeaker(string type, string additional, string shown, string opens)
    {
        var row = Row(type);
        row.additionalInfo = additional;
        Assert.Equal(shown, string.Join(' ', Show(row)));
        line.btnBackground.OnClick!();
        // Gives the click five frames to bring up its menu; an empty name then stands for no menu.
        for (var i = 0; i < 5; i++) player.Frame();
        Assert.Equal(opens, MenuMgr.Instance.GetCurMenuName() ?? "");
    }

    [Fact]
    public void AHelpedWorkCanBeHelpedOnce()
    {
        Server.Answer = _ => """{"ok":true}""";
        Show(Row(HELP_HELPER_CONFIRM));
        Assert.Equal(70, line.message.rect.Height);
        Assert.Equal(line.message.rect.Bottom + 10, line.rect.Height);
        line.helpBtn.OnClick!();
        Settle();
        Assert.Contains("htype=giveHelp", Server.Own("allianceHelp.php"));
        Assert.True(line.helpBtn.disabled);
    }

    [Fact]
    public void ALongNameGivesWayToWhomAWhisperWasFor()
    {
        var row = Row(CHAT_WHISPER);
        // Nineteen characters nine times make 171, too long for the line, so the name is cut with
        // dots while the addressee stays whole.
        row.username = string.Concat(Enumerable.Repeat("Osric of the Hills ", 9));
        Assert.Contains(Show(row), text => text.StartsWith("Osric", StringComparison.Ordinal) && text.EndsWith("... [To Rowan]", StringComparison.Ordinal));
    }
}
