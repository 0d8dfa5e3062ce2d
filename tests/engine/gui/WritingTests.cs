/*
 * Plays scripted mouse and key input to three text fields and compares the strings that come back.
 * The constructor gives Pointer a callback that draws the fields, and each field's result is
 * stored in the string from which it is drawn next time, so an edit lasts from one pass to the
 * next. Desk takes the place of the desktop: it keeps the clipboard and the area being written in,
 * and lets a test raise a change of focus. The last test works on a TextEditor alone, without
 * fields.
 */
namespace Highmarch.Engine.Tests;

/// <summary>Letters are 10 units wide, so the caret before letter n of a field at 0 stands at 10 n.</summary>
public class WritingTests
{
    readonly Gui gui = new(new RecordingPainter()) { Desktop = new Desk() };
    readonly Pointer pointer;
    readonly GuiStyle style = new();
    string first = "hello world", second = "", secret = "abc";

    public WritingTests() => pointer = new(gui, () =>
    {
        first = gui.TextField("first", new(0, 0, 200, 20), first, 14, style);
        second = gui.TextField("second", new(0, 50, 200, 80), second, 99, new() { WordWrap = true }, multiLine: true);
        secret = gui.TextField("secret", new(0, 200, 200, 20), secret, 99, style, secret: true);
    });

    /// <summary>
    /// Pausing and quitting are never raised here, so their handlers are dropped; Focus(bool)
    /// raises the one event that a test needs.
    /// </summary>
    sealed class Desk : IDesktop
    {
        event Action<bool>? IDesktop.Paused { add { } remove { } }
        public event Action<bool>? Focused;
        public void Focus(bool on) => Focused?.Invoke(on);
        event Action? IDesktop.Quitting { add { } remove { } }
        public string Clipboard { get; set; } = "";
        /// <summary>
        /// Set while a field is being written in and null otherwise, so a test can see both where
        /// the caret stands and that writing has ended.
        /// </summary>
        public RectF? Writing { get; private set; }
        public bool Open(string address) => false;
        public void BeginText(RectF area) => Writing = area;
        public void EndText() => Writing = null;
        public void Remind(IEnumerable<Reminder> reminders) { }
        public void Quit() { }
    }

    /// <summary>
    /// Each track starts from "hello world". A click at 52 is nearest to 50, the caret before
    /// letter 5, so the comma lands behind "hello". In the row with WordLeft the caret goes 11, 6,
    /// types an o to stand at 7, then 6, 0 and 6 again, where Delete takes the o: WordRight stops
    /// at the start of the next word, not at the end of this one.
    /// </summary>
    [Theory]
    [InlineData("type x", "hello world")]                                        // nobody writes yet
    [InlineData("click 199,5 type !", "hello world!")]
    [InlineData("click 52,5 type ,", "hello, world")]
    [InlineData("click 199,5 type 12345", "hello world123")]                     // 14 letters at most
    [InlineData("down 62,5 drag 300,5 up 300,5 type you", "hello you")]
    [InlineData("click 2,5 key Delete key Delete type J", "Jllo world")]
    [InlineData("click 199,5 key Home key Right key Backspace key End key Backspace", "ello worl")]
    [InlineData("click 2,5 key SelectAll key Cut key Paste key Paste", "hello worldhel")]
    [InlineData("click 199,5 key WordLeft type o key WordLeft key WordLeft key WordRight key Delete", "hello world")]
    [InlineData("click 199,5 key Enter type x", "hello world")]                  // done
    [InlineData("click 199,5 click 300,300 type x", "hello world")]              // left
    [InlineData("click 199,5 key Escape type x", "hello world")]
    public void KeysEditTheFieldThatWasPressed(string track, string expected)
    {
        pointer.Play(track);
        // The other two fields are compared as well, so a key that reaches a field nobody pressed
        // fails the test.
        Assert.Equal((expected, "", "abc"), (first, second, secret));
    }

    [Fact]
    public void ASecondClickSelectsTheWord()
    {
        pointer.Play("click 82,5");
        // The second press is passed by hand because it must carry Clicks = 2. It falls on letter
        // 8, inside "world", and what is typed after the release replaces that word.
        gui.Pass(new(GuiEventKind.Down, new(82, 5)) { Clicks = 2 }, () => first = gui.TextField("first", new(0, 0, 200, 20), first, 14, style));
        pointer.Play("up 82,5 type you");
        Assert.Equal("hello you", first);
    }

    [Fact]
    public void SeveralLinesWrapAndTakeEnter()
    {
        pointer.Play("click 5,55 type ab key Enter type cd key Left");
        Assert.Equal("ab\ncd", second);
        // After Left the caret stands before the d: one letter in is x 10, and one line of 20
        // below the field's top at 50 is y 70.
        Assert.Equal(new RectF(10, 70, 2, 20), ((Desk)gui.Desktop!).Writing);   // the input method's window stands at the caret
        pointer.Play("click 300,300");
        Assert.Null(((Desk)gui.Desktop!).Writing);
    }

    [Theory]
    [InlineData("key Up type x", "abcxdef\nab\nabcdef")]        // as far from the left as it was
    [InlineData("key Up key Up type x", "abcxdef\nab\nabcdef")]
    [InlineData("key Down type x", "abcdef\nabx\nabcdef")]      // no further than the line goes
    [InlineData("key Down key Down key Down type x", "abcdef\nab\nabxcdef")]
    public void ArrowsLeadFromLineToLine(string track, string expected)
    {
        second = "abcdef\nab\nabcdef";
        // The click sets the caret before letter 3 of the first line. Going down through "ab" cuts
        // it to 2, and it goes on from there: the third line gets its x at 2, not at 3. Up on the
        // first line and Down on the last leave it where it is.
        pointer.Play("click 31,55 " + track);
        Assert.Equal(expected, second);
    }

    [Fact]
    public void ASecretIsNeverPaintedNorCopied()
    {
        var painter = (RecordingPainter)gui.Painter;
        pointer.Play("frame click 199,205 type d key SelectAll key Copy");
        Assert.Equal("abcd", secret);
        Assert.Equal("", gui.Desktop!.Clipboard);
        // Neither of the other fields holds an a, so one found in any painted text could only come
        // from the secret.
        Assert.DoesNotContain(painter.Texts, t => t.Contains('a'));
        Assert.Contains("****", painter.Texts);
    }

    [Fact]
    public void WhatIsBeingComposedShowsAtTheCaretAndIsNoTextYet()
    {
        pointer.Play("click 52,5");
        gui.Composing = "한";
        // Composing is set between frames, so another frame has to run before it is painted.
        pointer.Frame();
        Assert.Contains("hello한 world", ((RecordingPainter)gui.Painter).Texts);
        Assert.Equal("hello world", first);
    }

    [Fact]
    public void AKeyboardIsOpenUntilDoneOrClosed()
    {
        var keyboard = gui.OpenKeyboard("12", Keyboard.NumberPad);      // a number is typed anew
        // The a is refused by the number pad, and the 3 replaces the whole "12".
        pointer.Play("type a3");
        Assert.Equal(("3", true, false), (keyboard.Text, keyboard.Visible, keyboard.Done));
        keyboard.Text = "99";                       // a field's filter writes back
        // Typing has begun by now, so the 1 is added to "99" and does not replace it.
        pointer.Play("type 1 key Enter");
        Assert.Equal(("991", false, true), (keyboard.Text, keyboard.Visible, keyboard.Done));
        var next = gui.OpenKeyboard("");
        var last = gui.OpenKeyboard("");
        // Opening a keyboard closes the one that was open before.
        Assert.Equal((false, true), (next.Visible, last.Visible));
    }

    [Fact]
    public void TurningToAnotherWindowEndsWriting()
    {
        pointer.Play("click 199,5 type !");
        ((Desk)gui.Desktop!).Focus(false);
        pointer.Play("type x");
        Assert.Equal(("hello world!", null), (first, gui.Keyboard));
    }

    [Fact]
    public void ANumberThatChangesBeforeItIsTypedAnewIsStillReplaced()
    {
        var keyboard = gui.OpenKeyboard("39951", Keyboard.NumberPad);
        keyboard.Text = "39950";                    // news have lowered it
        // Setting Text before the first key does not use up the replacing, or this would end as
        // "3995012".
        pointer.Play("type 12");
        Assert.Equal("12", keyboard.Text);
    }

    [Fact]
    public void TheCaretMovesOverWholeLetters()
    {
        var editor = new TextEditor { Text = "a👨‍👩‍👧e\u0301" };
        // The text has 11 UTF-16 units, so 99 lies beyond it and counts as its end. Backspace then
        // takes the e together with its accent, and Left selects all 8 units of the family as one
        // letter.
        editor.Select(99, 99);
        editor.Key(GuiKey.Backspace, false, null);
        Assert.Equal("a👨‍👩‍👧", editor.Text);
        editor.Key(GuiKey.Left, true, null);
        Assert.Equal("👨‍👩‍👧", editor.Selected);
        editor.Insert("b");
        Assert.Equal("ab", editor.Text);
    }
}
