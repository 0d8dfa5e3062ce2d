/*
 * Draws a page of controls straight through the Gui, with no widget objects between. The controls
 * hold no values here: each call gets the current value from a field and returns the next one,
 * which is stored for the following call. The number beside this in each key tells the controls of
 * one sheet apart, so it must stay unique.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Every control in its usual look, to be tried by hand.</summary>
internal sealed class SkinSheet : Component
{
    private string name = "Aldermoor";
    private double amount = 40;
    private bool on = true;
    private int tab;

    [ScreenState("SkinSheet", "all")]
    private static void All() => new SceneObject("SkinSheet").Add<SkinSheet>();

    protected override void OnGui()
    {
        var (gui, skin) = (Gui.Current, Gui.Current.Skin);
        gui.Label(new(0, 0, 640, 960), new(), skin.Box);
        gui.Label(new(40, 30, 560, 50), new("Controls"), skin.Title);
        gui.Label(new(60, 90, 520, 90),
            new("A label <b>wraps</b> where its line ends, and knows <color=#A03020>colours</color>, <size=28>sizes</size> and heavy letters."),
            skin.Label);
        // Ten more for a click, but no more than the slider's end: 95 becomes 100. The slider and
        // the text below already use the new amount in this same call.
        if (gui.Button((this, 1), new(60, 200, 250, 64), new("Train"), skin.Button)) amount = Math.Min(100, amount + 10);
        on = gui.Toggle((this, 2), new(330, 200, 250, 64), on, new(on ? "On" : "Off"), skin.Toggle);
        tab = gui.ToolBar((this, 3), new(60, 290, 520, 56), tab, [new("City"), new("Fields"), new("World")], skin.Toggle);
        name = gui.TextField((this, 4), new(60, 372, 520, 56), name, 20, skin.Field);
        amount = gui.Slider((this, 5), new(60, 460, 520, 40), amount, 0, 100, skin.Slider, skin.Thumb);
        gui.Label(new(60, 520, 520, 40), new($"{name}: {amount:0} of 100"), skin.Label);
    }
}
