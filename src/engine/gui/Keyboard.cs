namespace Highmarch.Engine;

/// <summary>
/// One stretch of writing, as a touch screen's keyboard gives it: open until the player is done or it is closed.
/// Keys, input method and clipboard edit its text.
/// </summary>
public sealed class Keyboard
{
    /// <summary>The kind of keyboard that takes digits only.</summary>
    public const int NumberPad = 4;

    internal Keyboard(string text, int kind, bool multiLine, bool secure)
    {
        Kind = kind;
        Secure = secure;
        Editor = new() { MultiLine = multiLine, DigitsOnly = kind == NumberPad, Text = text };
        Editor.Select(kind == NumberPad ? 0 : text.Length, text.Length);      // a number is typed anew, a text goes on
    }

    public TextEditor Editor { get; }
    public string Text { get => Editor.Text; set => Editor.Text = value ?? ""; }
    /// <summary>Whether it is open. Setting it to false closes it.</summary>
    public bool Active { get; set; } = true;
    /// <summary>Whether the player ended the writing with Enter.</summary>
    public bool Done { get; private set; }
    public bool Visible => Active;
    public int Kind { get; }
    public bool MultiLine => Editor.MultiLine;
    /// <summary>Whether the text is hidden behind a mask, as a password.</summary>
    public bool Secure { get; }
    /// <summary>Asks for no line of its own above the keyboard; here the field shows what is written.</summary>
    public bool HideInput { get; set; }

    /// <summary>What is to be seen, with what the input method is composing at the caret.</summary>
    internal string Shown(string composing) =>
        Secure ? new('*', Editor.Text.Length) : composing.Length == 0 ? Editor.Text : Editor.Text.Insert(Editor.Start, composing);

    internal void Take(GuiEvent e, IDesktop? desktop)
    {
        if (e.Key == GuiKey.Letter) Editor.Insert(e.Letter);
        else if (e.Key == GuiKey.Enter && !MultiLine)
        {
            // Who holds the key has ended only the text in which he pressed it.
            if (!e.Again) (Done, Active) = (true, false);
        }
        else if (e.Key == GuiKey.Escape) Active = false;
        else if (Secure && e.Key is GuiKey.Copy or GuiKey.Cut || !Editor.Key(e.Key, e.Shift, desktop)) return;
        e.Use();
    }
}
