/*
 * Follows single text fields and FormFields chains through keys, clicks and direct calls, with the
 * shared keyboard passing between them. Fields puts two fields on the stage and notes each
 * finished text in heard as "name=text", so one joined string shows what was told, how often and
 * in which order. Without FormFields a field waits for the keyboard to be ready again; fields
 * joined by FormFields hand it on at once. The frame counts in the tracks decide which side of
 * that wait a click falls on.
 */
namespace Highmarch.Client.Tests;

/// <summary>Fields written in with keys. The keyboard answers clicks again 0.8 s after it came or went: 50 frames.</summary>
public sealed class InputTextTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> heard = [];
    private InputText first = null!, second = null!;

    public void Dispose() => at.Dispose();

    /// <summary>
    /// Has to run first in each test that uses first or second, since they are null until then. The
    /// first field covers y 100 to 150 and the second 200 to 250, which is what clicks at 120 and
    /// 220 aim at.
    /// </summary>
    private void Fields<T>() where T : InputText, new()
    {
        T Make(string name, float y)
        {
            var field = at.Make<T>(new(100, y, 300, 50));
            field.Init();
            field.endInput = text => heard.Add($"{name}={text}");
            return field;
        }
        (first, second) = (Make("first", 100), Make("second", 200));
        at.Draw = () =>
        {
            first.Draw();
            second.Draw();
        };
    }

    [Theory]
    [InlineData("click 150,120 type Aldermoor key Enter frames 60", "first=Aldermoor")]
    [InlineData("click 150,120 type Aldermoor frames 60 key Enter frames 60", "first=Aldermoor")]
    [InlineData("click 150,120 type Aldermoor frames 60 key Escape frames 60", "first=Aldermoor")]
    [InlineData("click 150,120 frames 60 type ab click 150,220 frames 60 type cd", "first=ab")]                  // a click on another field only closes the keyboard
    [InlineData("click 150,120 frames 60 type ab click 150,220 frames 60 click 150,220 frames 60 type cd key Enter frames 60", "first=ab second=cd")]
    [InlineData("click 150,120 frame click 150,220 frames 60 type x key Enter frames 60", "first=x")]            // refused: the keyboard has just come
    public void AFieldTellsItsTextOnce(string track, string told)
    {
        Fields<InputText>();
        at.Pointer.Play(track);
        Assert.Equal(told, string.Join(' ', heard));
    }

    /// <summary>A refused password is taken out while its field is still open.</summary>
    [Fact]
    public void WhatWasTakenOutDoesNotComeBack()
    {
        Fields<InputText>();
        FormFields.Init(null, first, second);
        at.Pointer.Play("click 150,120 frames 60 type secret frame");
        // The keyboard still holds "secret" at this moment. Closing it through the click on the
        // second field must not write that text back.
        first.Empty();
        at.Pointer.Play("frame click 150,220 frames 60");
        Assert.Equal("", first.txt);
    }

    [Fact]
    public void APageThatOpensAnewShowsNoTextOfTheLastTime()
    {
        Fields<InputText>();
        at.Pointer.Play("click 150,120 type old");
        var draw = at.Draw;
        at.Draw = () => { };
        InputText.closeActiveInput();
        // Thirty frames are fewer than the 50 of the keyboard's wait, so the page opens anew while
        // the last closing is still fresh; "old" must not overwrite the text set after Init.
        at.Pointer.Play("frames 30");
        first.Init();
        first.txt = first.LastStr = "new";
        at.Draw = draw;
        at.Pointer.Play("frames 60");
        Assert.Equal("new", first.txt);
    }

    /// <summary>However soon he clicks, and whether he clicks at all.</summary>
    [Theory]
    [InlineData("click 150,120 type ab click 150,220 type cd key Enter frames 60")]
    [InlineData("click 150,120 frames 60 type ab click 150,220 frames 60 type cd key Enter frames 60")]
    [InlineData("click 150,120 type ab key Enter click 150,220 type cd key Enter frames 60")]
    [InlineData("click 150,120 frames 5 type ab key Tab frames 5 type cd key Enter frames 60")]
    public void AFormIsFilledInWithoutAStop(string track)
    {
        Fields<InputText>();
        // Joined as a form, the second field opens on the first click even while the keyboard has
        // just come, and Tab does the same without a click. Separate fields need a second click
        // there.
        FormFields.Init(null, first, second);
        at.Pointer.Play(track);
        Assert.Equal("first=ab second=cd", string.Join(' ', heard));
    }

    [Fact]
    public void WhoHasJustClosedTheKeyboardOpensItAgain()
    {
        Fields<InputText>();
        FormFields.Init(null, first);
        first.startInput = () => heard.Add("begins");
        at.Pointer.Play("click 150,120 frames 5 type a key Escape frames 5 click 150,120 frames 5 type b frame");
        // Five frames after escape the field opens again, well inside the 50. The matching
        // background shows that it is drawn as being written in.
        Assert.Equal(("begins first=a begins", first.clickBackground), (string.Join(' ', heard), first.mystyle.Normal.Background));      // the first writing ends before the second
        at.Pointer.Play("key Enter frames 60");
        Assert.Equal("ab", first.txt);
    }

    /// <summary>Each amount of a list is a form of its own.</summary>
    [Fact]
    public void TabLeadsFromOneAmountToTheNext()
    {
        Fields<InputText>();
        // Two forms of one field each, so Tab has to look beyond its own form. From the last field
        // it leads nowhere and must not end the writing: "cd" and "e" arrive together as "cde".
        FormFields.Init(null, first);
        FormFields.Init(null, second);
        at.Pointer.Play("click 150,120 frames 5 type ab key Tab frames 5 type cd key Tab frames 5 type e key Enter frames 60");
        Assert.Equal("first=ab second=cde", string.Join(' ', heard));
    }

    [Theory]
    [InlineData(false, "first=ab second=cd made")]
    [InlineData(true, "first=ab second=cd")]
    public void ReturnLeadsThroughAFormToItsButton(bool isGrey, string told)
    {
        Fields<InputText>();
        var (fields, make) = (at.Draw, at.Make<Button>(new(100, 300, 100, 50)));
        make.OnClick = () => heard.Add("made");
        make.SetDisabled(isGrey);
        at.Draw = () =>
        {
            make.Draw();
            fields();
        };
        FormFields.Init(make, first, second);
        // A held return must count as one press. If its repeats counted, the second field would be
        // ended empty before "cd" is typed. The last return comes when all is closed and must not
        // press the button again, so "made" is heard once, or not at all when the button is grey.
        at.Pointer.Play("click 150,120 frames 5 type ab key Enter held Enter frames 5 held Enter type cd key Enter frames 60 key Enter frames 60");
        Assert.Equal((told, null), (string.Join(' ', heard), InputText.GetActiveTarget()));
    }

    [Fact]
    public void AnotherFieldTakesTheKeyboardOver()
    {
        Fields<InputText>();
        first.txt = "Old name";
        first.openKeyboard(true);
        second.openKeyboard(true);   // before anything was typed: the text is not lost
        // Opening the second field ends the first immediately, without a frame in between, and
        // tells the text it already had.
        Assert.Equal(("first=Old name", second, "Old name"), (heard[0], InputText.GetActiveTarget(), first.txt));
        InputText.closeActiveInput();
        at.Pointer.Play("frames 60");
        Assert.Null(InputText.GetActiveTarget());
    }

    [Fact]
    public void AQuickSecondTextIsNotLost()
    {
        Fields<InputText>();
        at.Pointer.Play("click 150,120 frames 60 type ab key Enter frame");
        // Only one frame has passed since return. The first ending must still be told as "ab", and
        // the new writing goes on from there to "abcd".
        first.openKeyboard(true);   // a chat goes on writing
        at.Pointer.Play("type cd");
        Assert.Equal("abcd", first.txt);
        at.Pointer.Play("key Enter frames 60");
        Assert.Equal(["first=ab", "first=abcd"], heard);
    }

    [Fact]
    public void TextsAreCutAndFilteredWhileTheyAreWritten()
    {
        Fields<InputText>();
        first.maxChar = 5;
        at.Pointer.Play("click 150,120 frames 60 type abcdefgh frame");
        // The cut text goes back into the keyboard as well; otherwise the surplus letters would
        // return with the next frame.
        Assert.Equal(("abcde", "abcde"), (first.txt, InputText.getKeyBoard()!.Text));
        // Four letters and a character of two UTF-16 units make six, one over the limit of five.
        // Cutting at five would leave half a character, so the whole of it is dropped.
        InputText.getKeyBoard()!.Text = "abcd\U0001F3F0";   // a castle takes two
        at.Pointer.Play("frame");
        Assert.Equal("abcd", first.txt);
        first.filterInputFunc = InputText.FilterInputForNumber;
        // The filter works during writing and turns "a1b2" into "12"; inputDoneFunc runs once at
        // the end, and its result is both told and kept in the field.
        first.inputDoneFunc = text => text + "!";
        InputText.getKeyBoard()!.Text = "a1b2";
        at.Pointer.Play("frame key Enter frames 60");
        Assert.Equal(("first=12!", "12!"), (string.Join(' ', heard), first.txt));
    }

    [Theory]
    [InlineData("a1b2", "12")]
    [InlineData("0", "")]
    [InlineData("", "")]
    [InlineData("1234567890123456789012345", "123456789012345678")]
    public void AmountsAreDigits(string typed, string left) => Assert.Equal(left, InputText.FilterInputForNumber("", typed));

    [Fact]
    public void PasswordsAreNeverPainted()
    {
        Fields<PasswordField>();
        at.Pointer.Play("click 150,120 frames 60 type secret frame");
        // Six stars stand for six letters, both while writing and after it, whereas txt keeps the
        // real text for the code that sends it.
        Assert.Contains("text 100,100,300,50 ******", at.Paint(first.Draw));
        at.Pointer.Play("key Enter frames 60");
        Assert.Contains("text 100,100,300,50 ******", at.Paint(first.Draw));
        Assert.Equal("secret", first.txt);
    }
}
