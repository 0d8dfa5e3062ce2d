using Highmarch.Engine;

namespace Highmarch.Client;

// How writing begins and ends, and what becomes of the text.
public partial class InputText
{
    private static KeyboardOwner Owner => Stage.Current.One<KeyboardOwner>();

    /// <summary>The keyboard that a field has opened.</summary>
    public static Keyboard? getKeyBoard() => Owner.Keyboard;

    /// <summary>The field that is being written in.</summary>
    public static InputText? GetActiveTarget() => Owner.Field;

    /// <summary>Closes the keyboard; its field finishes when it is next drawn.</summary>
    public static void closeActiveInput()
    {
        Owner.Keyboard?.Active = false;
        Stage.Current.Has<KBHook>()?.setKeyBoard(null);
    }

    /// <summary>Ends the writing at once: what is chosen by other means from now on holds.</summary>
    public static void FinishWriting()
    {
        if (Owner.Field is not { } field) return;
        closeActiveInput();
        field.finishInput(DT_FOCUSOUT);
    }

    /// <summary>For amounts: digits only, and nothing instead of 0.</summary>
    public static string FilterInputForNumber(string old, string text) => _Global.INT64(_Global.FilterStringToNumberStr(text)) is > 0 and var value ? _Global.ToString(value) : "";

    /// <summary>Opens the keyboard as a click does; who asks for the keyboard only keeps <see cref="handleTextClicked"/> out of it.</summary>
    public void openKeyboard(bool isKeyboardOnly) => inner_Click(!isKeyboardOnly);

    /// <summary>The next field that is drawn in this frame is written in from now on.</summary>
    internal static void PassOn() => Owner.PassedOn = Gui.Current.Event;

    private void TakeOver()
    {
        if (Owner.PassedOn is not { } key) return;
        Owner.PassedOn = null;
        if (key == Gui.Current.Event) openKeyboard(false);
    }

    public void setDone() => finishInput(DT_HIDE);

    public void setKeyboardTxt(string s)
    {
        if (IsActive) Owner.Keyboard?.Text = s;
    }

    /// <summary>Takes out what stands in it, also while it is written in: else what was written last would come back at the end.</summary>
    public void Empty()
    {
        if (IsActive) clearKeyboardTxt();
        txt = lastStr = "";
    }

    public void clearKeyboardTxt() => Owner.Keyboard?.Text = "";
    public void setKeyboardMultiLine() => isMultiLine = true;
    public void setReadEndEnable(bool on) => isReadEnd = on;
    public void SetTouchEnable() { }

    public int GetTxtHeight()
    {
        FontMgr.SetStyleFont(mystyle, font, FontType.BEGIN);
        return (int)_Global.CalcTextHeight(mystyle, txt, rect.Width);
    }

    public void Insert(string s)
    {
        lastStr = txt + s;
        txt = filterInput(lastStr);
    }

    public void DoBackspace()
    {
        if (txt.Length > 0) lastStr = txt = RichText.Cut(txt, txt.Length - 1, false);
    }

    /// <summary>Writes without a keyboard session, straight from the current event.</summary>
    public void SetInputForEditor()
    {
        var e = Gui.Current.Event;
        if (e.Kind != GuiEventKind.Key) return;
        if (e.Key == GuiKey.Backspace) DoBackspace();
        else if (e.Letter != "" && Gui.Current.Composing == "") Insert(e.Letter);
    }

    protected virtual void inner_Click(bool notifyClick)
    {
        if (IsActive && Owner.Keyboard is { Active: true }) return;
        if (IsActive) finishInput(DT_HIDE);     // what was written until the keyboard closed
        Face(clickBackground);
        startInput?.Invoke();
        Owner.Field?.finishInput(DT_FOCUSOUT);
        // What stands in the field already is what the player goes on from.
        lastStr = txt = filterInput(txt);
        Owner.Keyboard = TouchScreenKeyboardOpen(txt, type, true, isMultiLine);
        Owner.Keyboard?.HideInput = hidInput && type != Keyboard.NumberPad;
        KBHook.getInstance().setKeyBoard(Owner.Keyboard);
        if (notifyClick) handleTextClicked?.Invoke();
        (Owner.Field, lastVisible) = (this, false);
    }

    protected virtual Keyboard? TouchScreenKeyboardOpen(string text, int keyboardType, bool autocorrection, bool multiline) =>
        Stage.Current.Gui?.OpenKeyboard(text, keyboardType, multiline);

    protected virtual void finishInput(int reason)
    {
        lastVisible = false;
        Face(nomalBackground);
        (Owner.Field, Owner.Keyboard) = (null, null);
        lastStr = txt = inputDoneFunc?.Invoke(lastStr) ?? lastStr;
        endInput?.Invoke(txt);
    }

    private string filterInput(string? str)
    {
        str = RichText.Cut(str ?? "", maxChar, false);
        return filterInputFunc == null ? str : RichText.Cut(filterInputFunc(txt, str) ?? "", maxChar, false);
    }

    /// <summary>Who writes, on which keyboard.</summary>
    private sealed class KeyboardOwner
    {
        public int SID = 1;
        public Keyboard? Keyboard;
        /// <summary>The key that leads out of a field, until another one takes the keyboard.</summary>
        public GuiEvent? PassedOn;

        public InputText? Field { get => field is { Alive: true } ? field : null; set; }
    }
}
