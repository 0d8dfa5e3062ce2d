/*
 * Puts sample chat rows into a scroll view, so that the look of each kind can be checked without a
 * running chat. The two screen states call Open, which makes the sheet, copies its template row
 * for each line and lays the copies out. After that the sheet only passes the frame and drawing
 * calls on to the view.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant.ChatType;

namespace Highmarch.Client;

/// <summary>Lines of each kind without balloons, as a list with such rows shows them.</summary>
internal sealed class ChatLinesSheet : ComposedUIObj
{
    public MessageItem row = null!;
    public ScrollView view = null!;

    [ScreenState("ChatLinesSheet", "full")]
    private static void Full()
    {
        // A fixed time instead of the clock gives the rows the same input on each run.
        const long Now = 1_700_000_700;
        // The same request goes into its row twice: as text in message, and as the object itself
        // in request.
        var request = new AllianceRequest { Type = 1, Res = [0, 5000, 0, 1200, 0], city = new() { x = 403, y = 398 } };
        SampleCity.Settle();
        Open(
            new() { type = CHAT_RULE },
            new() {
                type = CHAT_GLOBLE, username = "Osric", userid = 5, time = Now,
                message = "Fog over the lakes. My fishermen tell the tallest tales on such days.",
                allianceName = "Iron Oaks" },
            new() {
                type = CHAT_WHISPER, username = "Brenna of the Seven Hills and Valleys", userid = 6,
                time = Now, message = "Are you awake?", to = "Rowan", allianceName = "Oaks" },
            new() { type = CHAT_ALLIANCE, username = "Ysolde", userid = 7, time = Now, message = "Our walls are nearly done.", title = 1 },
            new() { type = CHAT_ALCREQUEST, username = "Ysolde", userid = 7, time = Now, message = request.ToString(), request = request, title = 2 },
            new() { type = HELP_HELPER_CONFIRM, username = "Osric", userid = 5, time = Now,
                message = "Please help me with Storehouse, level 5.", help = new(5, "Osric", 11, "1", 9, "4711", "5") },
            new() { type = CHAT_AWARD, message = "Osric has won a Golden Hourglass!", itemId = 5 },
            new() { type = CHAT_NO_USER, username = "The realm", time = Now, to = "Nobody" });
    }

    [ScreenState("ChatLinesSheet", "empty")]
    private static void Empty() => Open();

    /// <summary>
    /// Called without lines, it still makes the sheet and lays out an empty view.
    /// </summary>
    private static void Open(params ReadOnlySpan<ChatRow> lines)
    {
        var sheet = Stage.Current.Objects.Make("sheets/ChatLines")!.Get<ChatLinesSheet>()!;
        foreach (var told in lines)
        {
            // The row on the sheet is only the pattern. Without a copy, each line would overwrite
            // the one before it. Init comes before SetRowData, so the copy is set up when its data
            // arrives.
            var line = Copies.Of(sheet.row);
            line.Init();
            line.SetRowData(told);
            sheet.view.addUIObject(line);
        }
        // Laid out once, after the last row is in, because the rows are added without positions.
        sheet.view.AutoLayout();
    }

    protected override void OnCreate() => view.Init();
    protected override void OnFrame() => view.Update();

    protected override void OnGui()
    {
        _Global.setGUIMatrix();
        Draw();
        view.Draw();
    }
}
