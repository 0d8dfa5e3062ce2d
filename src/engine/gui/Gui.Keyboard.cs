namespace Highmarch.Engine;

public sealed partial class Gui
{
    RectF writing;
    IDesktop? desktop;

    /// <summary>The keyboard opened last, while it is open: keys go there before any widget sees them.</summary>
    public Keyboard? Keyboard { get; private set; }

    /// <summary>Clipboard and text input; the stage's unless set.</summary>
    public IDesktop? Desktop { get => desktop ?? Stage.Home?.Services?.Desktop; set => desktop = value; }

    /// <summary>Opens a keyboard for a text. The one before closes.</summary>
    public Keyboard OpenKeyboard(string text, int kind = 0, bool multiLine = false, bool secure = false)
    {
        if (Keyboard != null) Keyboard.Active = false;
        else if (Desktop != null) Desktop.Focused += Leave;
        writing = default;
        return Keyboard = new(text, kind, multiLine, secure);
    }

    void TakeKeys()
    {
        if (Keyboard is { Active: true } && Event.Kind == GuiEventKind.Key) Keyboard.Take(Event, Desktop);
        if (Keyboard is not { Active: false }) return;
        Keyboard = null;
        if (Desktop == null) return;
        Desktop.Focused -= Leave;
        Desktop.EndText();
    }

    /// <summary>Ends the writing when the player turns to another window.</summary>
    void Leave(bool focused)
    {
        if (!focused && Keyboard != null) Keyboard.Active = false;
    }

    /// <summary>Tells the input method where the text is written, so that its list of words stands beside it.</summary>
    void Write(RectF area)
    {
        if (area == writing) return;
        writing = area;
        Desktop?.BeginText(area);
    }
}
