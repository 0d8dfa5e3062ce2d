namespace Highmarch.Engine;

/// <summary>What the machine lends to a stage. A test puts its own in.</summary>
public sealed class Services
{
    public required ISettings Settings { get; init; }
    public required IWeb Web { get; init; }
    public required ISound Sound { get; init; }
    public required ILog Log { get; init; }
    public required IFiles Files { get; init; }
    public required IDesktop Desktop { get; init; }
}

/// <summary>Where things lie. Content is found by the game's own folder texts, without extension.</summary>
public interface IFiles
{
    /// <summary>The user's data folder; it has been created.</summary>
    string Data { get; }
    /// <summary>What may be thrown away and made again; it exists.</summary>
    string Cache { get; }
    /// <summary>The file that a built-in name such as "Data/s_en" or "Prefabs/menu/ErrorDialog" stands for, or null.</summary>
    string? Content(string name);
    /// <summary>All built-in names that begin with a folder's text.</summary>
    IEnumerable<string> ContentNames(string folder);
}

/// <summary>The window's surroundings. Its events come between two frames.</summary>
public interface IDesktop
{
    /// <summary>True when the window was minimised: no frame runs until it is back, which is false.</summary>
    event Action<bool>? Paused;
    /// <summary>The window got or lost the keyboard; frames go on.</summary>
    event Action<bool>? Focused;
    /// <summary>Raised after the last frame, before the program ends.</summary>
    event Action? Quitting;
    string Clipboard { get; set; }
    /// <summary>Opens an http or https address in the browser; anything else is refused with false.</summary>
    bool Open(string address);
    /// <summary>Text input from keyboard or input method for a field at that place in canvas units.</summary>
    void BeginText(RectF area);
    void EndText();
    /// <summary>Tells these in the window's title and in the task bar, as long as the window stays minimised. They take the place of earlier ones.</summary>
    void Remind(IEnumerable<Reminder> reminders);
    void Quit();
}
