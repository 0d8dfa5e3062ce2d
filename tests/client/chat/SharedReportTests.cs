/*
 * Checks the one line that sums up a shared battle report. The first test shortens a report to
 * text with SharedReport.Of and reads it back with Read; the second starts from such texts and
 * also shows them in a MessageBalloon, which must give the same line.
 */
namespace Highmarch.Client.Tests;

public sealed class SharedReportTests : PlayedScreensTest
{
    /// <summary>A name stands for whoever has one.</summary>
    [Theory]
    [InlineData("""{"defnm": "Osric", "marchtype": 4, "tiletype": 51, "tilelv": 3}""", "Rowan has beaten Osric.")]
    [InlineData("""{"defnm": "Enemy", "marchtype": 4, "tiletype": 51, "tilelv": 3}""", "Rowan has beaten Barbarian Camp (Lv.3).")]
    [InlineData("""{"defnm": "Enemy", "marchtype": 4, "tiletype": 51, "tilelv": 12}""", "Rowan has beaten Raiders' Stronghold (Lv.2).")]
    [InlineData("""{"defnm": "Enemy", "marchtype": 4, "tiletype": 30, "tilelv": 4}""", "Rowan has beaten Hills (Lv.4).")]
    [InlineData("""{"defnm": "Enemy"}""", "Rowan has beaten Enemy.")]
    public void TheReportTellsWhoWasBeaten(string header, string line)
    {
        var report = JSONParse.ParseStatic(header)!;
        (report["atknm"], report["rid"], report["boxContent"]) = (new("Rowan"), new(12), JSONParse.ParseStatic("""{"winner": 1}"""));
        // The name "Enemy" gives way to the land if there is one: type 51 at level 3 reads as a
        // camp of level 3, at level 12 as a stronghold of level 2.
        Assert.Equal(line, SharedReport.Read(SharedReport.Of(report).Text)!.Line);
    }

    /// <summary>To others the realm tells it, which knows land by its number.</summary>
    [Theory]
    [InlineData("#51#12:Rowan:1:12", "Rowan has beaten Raiders' Stronghold (Lv.2).")]
    [InlineData("#30#4:Rowan:0:12", "Hills (Lv.4) has beaten Rowan.")]
    [InlineData("#61#2#1:Rowan:1:12", "Rowan has beaten Lair (Lv.2).")]
    [InlineData("#61#2:Rowan:1:12", "Rowan has beaten Treasure (Lv.2).")]
    [InlineData(":Rowan:1:12", "Rowan has beaten Enemy.")]
    public void OthersReadTheSame(string text, string line)
    {
        // After the land and the player comes 1 if the player won; with 0 the two change places in
        // the line.
        Assert.Equal(line, SharedReport.Read(text)!.Line);
        var row = Stage.Objects.Make("parts/MessageBalloon")!.Get<MessageBalloon>()!;
        row.Init();
        row.SetRowData(new() { type = Constant.ChatType.CHAT_GLOBLE, message = text, shareReport = true });
        Assert.Equal(line, row.reportShareItem.combatInfoDown.txt);
    }
}
