/*
 * Turns hooks and messages into lines of text in the list of the running test, then hands the same
 * text to Also, through which a test can act or throw in the middle of a hook.
 */
namespace Highmarch.Engine.Tests;

/// <summary>Writes down each hook that runs, with its object's name.</summary>
public class Journal : Component
{
    /// <summary>
    /// Flows with the running test, so tests that run side by side do not write into each other's
    /// lists. StageTest sets it; without a list nothing is written, but Also is still called.
    /// </summary>
    public static readonly AsyncLocal<List<string>> Lines = new();
    public Action<string>? Also;

    protected override void OnCreate() => Write("create");
    protected override void OnEnable() => Write("enable");
    protected override void OnStart() => Write("start");
    protected override void OnFixedStep() => Write("fixed");
    protected override void OnFrame() => Write("frame");
    protected override void OnDisable() => Write("disable");
    protected override void OnDestroy() => Write("destroy");

    protected override bool OnMessage(string message, object? value)
    {
        Write($"{message}={value}");
        return message != "unknown";
    }

    void Write(string hook)
    {
        if (Lines.Value is { } lines) lines.Add($"{Object.Name} {hook}");
        Also?.Invoke(hook);
    }
}
