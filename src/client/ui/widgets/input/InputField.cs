/*
 * Draws a foldable debug window with one text field, and only while Active is set. Instance
 * returns the component that OnCreate has registered with the stage, or makes one under the
 * stage's Kept object; OnDestroy takes the registration back.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A small window with a field, for builds for ourselves.</summary>
public sealed class InputField : Component
{
    private readonly DebugWindow window = new("input field", new(0, 0, 150, 70));
    private string message = "";
    private bool isShink = true;

    public static InputField Instance
    {
        get
        {
            if (Stage.Current.Has<InputField>() is { Alive: true } there) return there;
            var home = new SceneObject("inputField");
            home.Attach(Stage.Current.Kept, Keep.Local);
            return home.Add<InputField>();
        }
    }

    public bool Active { get; set; }

    /// <summary>What was written; "" while the window is folded.</summary>
    public string GetMessage() => isShink ? "" : message;

    protected override void OnCreate() => Object.Stage.Set(this);
    protected override void OnDestroy() => Object.Stage.Set<InputField>(null);

    protected override void OnGui()
    {
        if (!Active) return;
        // The size is chosen before the button is drawn, so a click on it shows in the next OnGui.
        window.Size = isShink ? new(40, 30) : new(150, 70);
        window.Draw(() =>
        {
            // Folding skips only the field: message keeps its text for when the window opens
            // again.
            if (!isShink) message = window.TextField("message", new(30, 30, 100, 30), message);
            if (window.Button("fold", new(5, 5, 22, 22), isShink ? "+" : "-")) isShink = !isShink;
        });
    }
}
