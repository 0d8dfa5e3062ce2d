/*
 * Drives the composite input widgets with a played pointer and keys: the chat-like InputBox, the
 * page chooser Input2Page and the growing InputTextArea. Tests set at.Draw to what is on screen,
 * play a track, then read focus, text and callbacks. Since the widgets react while they are drawn,
 * a frame has to pass between a change of the keyboard and its effect.
 */
namespace Highmarch.Client.Tests;

public sealed class InputBoxTests : IDisposable
{
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    /// <summary>
    /// The button starts with the text "old", so typing "er" must give "older"; a box that began
    /// empty would show up at once.
    /// </summary>
    private InputBox Box(float y)
    {
        var box = at.Make<InputBox>(new(10, y, 300, 50));
        box.button = at.Make<Button>(default, "old");
        box.Init();
        return box;
    }

    [Fact]
    public void ABoxTakesItsTextBackWhenAMenuComes()
    {
        var (box, other) = (Box(10), Box(100));
        var left = 0;
        box.OnOutInputBox = () => left++;
        at.Draw = () =>
        {
            // The group moves the boxes down by 500, so the click at 50,530 meets the box at
            // 10,10, and its text is painted at 510.
            at.Gui.BeginGroup(new(0, 500, 640, 400));
            box.Draw();
            other.Draw();
            at.Gui.EndGroup();
        };
        at.Pointer.Play("click 50,530 frames 30 type er frame");
        // While the box is written in, the button's own text is empty and GetText answers from the
        // field; the button gets the text back when focus ends.
        Assert.Equal((true, "older", ""), (box.OnFocus, box.GetText(), box.button!.txt));
        at.Painter.Calls.Clear();
        at.Pointer.Frame();
        Assert.Contains("text 10,510,300,50 older", at.Painter.Calls.Select(c => c.ToString()));
        other.SetVisible(false);   // an idle box has nothing to take back
        Assert.True(box.OnFocus);
        InputBox.OutInputBox_OnPop();
        // The second call finds no box in use, so OnOutInputBox is still counted once.
        InputBox.OutInputBox_OnPop();
        Assert.Equal((false, "older", 1), (box.OnFocus, box.button.txt, left));
        other.SetVisible(true);
        box.SetFocus();
        // Focus on the other box takes it from the first, whose text must survive that.
        other.SetFocus();
        Assert.Equal(("older", true), (box.GetText(), other.OnFocus));
        at.Pointer.Play("type er key Enter frames 3");
        Assert.Equal((false, "older"), (other.OnFocus, other.GetText()));
    }

    [Theory]
    [InlineData("key Enter", "older", true)]
    [InlineData("key Enter frames 30 type next key Enter", "older next", true)]
    [InlineData("key Enter frames 30 key Enter", "older", false)]
    [InlineData("key Escape", "", false)]
    public void ReturnSendsWhatWasWrittenAndThePlayerWritesOn(string keys, string sent, bool writes)
    {
        var (box, send, told) = (Box(10), at.Make<Button>(new(400, 10, 100, 50)), new List<string>());
        send.OnClick = () =>
        {
            told.Add(box.GetText());
            box.SetText("");
        };
        box.Sender = send;
        at.Draw = () =>
        {
            box.Draw();
            send.Draw();
        };
        at.Pointer.Play($"click 50,30 frames 30 type er frame {keys} frames 30");
        Assert.Equal((sent, writes), (string.Join(' ', told), box.OnFocus));
    }

    [Theory]
    [InlineData("12", 7)]
    [InlineData("0", 1)]
    [InlineData("", 1)]
    [InlineData("5", 5)]
    public void PagesAreChosenByNumber(string written, int page)
    {
        var pages = at.Make<Input2Page>(new(0, 0, 600, 60));
        (pages.btn_l1, pages.btn_l2, pages.btn_r1, pages.btn_r2, pages.b_go) = (Small(0), Small(80), Small(160), Small(240), Small(500));
        pages.it_page = at.Make<InputText>(new(400, 0, 80, 60));
        pages.Init();
        // It starts on page 3 of 7, which no case expects, so an ignored number would be noticed.
        // Numbers outside 1 to 7 go to the nearest end, 12 to 7 and 0 to 1, and an empty text
        // counts as page 1.
        pages.setPages(3, 7);
        var told = 0;
        pages.pageChangedHandler = to => told = to;
        at.Draw = pages.Draw;
        at.Pointer.Play("click 420,20 frames 60");
        // The text is put straight into the keyboard; the frame after it lets the field take it
        // over before the go button is clicked.
        InputText.getKeyBoard()!.Text = written;
        at.Pointer.Play("frame click 520,20 frames 30");
        Assert.Equal((page, page), (told, pages.curPage));

        Button Small(float x) => at.Make<Button>(new(x, 0, 80, 60));
    }

    [Theory]
    [InlineData(25, 600, true)]
    [InlineData(2, 280, false)]
    public void ATextAreaGrowsWithItsText(int lines, float height, bool scrolls)
    {
        var area = at.Make<InputTextArea>(new(0, 0, 400, 300));
        (area.scroll, area.Text) = (at.Make<ScrollView>(), at.Make<InputText>());
        area.Init();
        area.SetTextContent(string.Join('\n', Enumerable.Repeat("line", lines)));
        Assert.Equal((height, scrolls), (area.Text.rect.Height, area.scroll.scrollAble));
    }
}
