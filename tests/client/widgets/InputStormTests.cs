/*
 * Throws random actions at a text field, a password field and an InputBox, then brings them to
 * rest and checks that the keyboard is free and that each can still be written in. One hundred
 * runs share one stage, and each run makes its widgets and destroys them at the end, so the static
 * keyboard state has to survive the change of owners. The text and password fields report finished
 * texts to heard, while the box is asked through GetText.
 */
namespace Highmarch.Client.Tests;

/// <summary>Whatever keys, clicks, screens and menus did to the fields: afterwards nobody holds the keyboard, and each field can be written in.</summary>
public sealed class InputStormTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> heard = [];

    public void Dispose() => at.Dispose();

    private T Field<T>(float y) where T : InputText, new()
    {
        var field = at.Make<T>(new(100, y, 300, 50));
        field.Init();
        field.endInput = heard.Add;
        return field;
    }

    [Fact]
    public void FieldsOutliveEverything()
    {
        // The seed is fixed, so a failing sequence comes again when the test is repeated.
        var random = new Random(4);
        for (var run = 0; run < 100; run++)
        {
            // The draw lambda captures these variables, not their values; when word is replaced
            // below, the new field is drawn without setting at.Draw again.
            var (name, word, box) = (Field<InputText>(100), Field<PasswordField>(200), at.Make<InputBox>(new(100, 300, 300, 50)));
            box.button = at.Make<Button>(default);
            box.Init();
            var drawn = true;
            at.Draw = () =>
            {
                if (!drawn) return;
                name.Draw();
                word.Draw();
                box.Draw();
            };
            var log = "";
            for (var step = random.Next(40); step > 0; step--)
            {
                var does = random.Next(18);
                // Only the number of the action is noted; which field was clicked and how many
                // frames were waited must be got by running the seed again.
                log += $" {does}";
                // Next(1, 4) gives 1 to 3, so the click lands at 120, 220 or 320, one inside each
                // of the three widgets.
                if (does < 5) at.Pointer.Play($"click 150,{random.Next(1, 4) * 100 + 20}");
                else if (does < 9) at.Pointer.Play(does == 5 ? "key Enter" : does == 6 ? "key Escape" : "type ab");
                else if (does == 9) at.Pointer.Play($"frames {random.Next(70)}");
                else if (does == 10) InputText.closeActiveInput();
                else if (does == 11) InputText.GetActiveTarget()?.setDone();
                else if (does == 12) InputBox.OutInputBox_OnPop();
                else if (does == 13) drawn = !drawn;
                else if (does == 14) name.SetVisible(!name.visible);
                else if (does == 15) name.openKeyboard(true);
                else if (does == 16) box.SetVisible(!box.visible);
                else
                {
                    // The field is destroyed even while it may hold the keyboard, and a new one
                    // takes its place at once.
                    word.Object.Destroy();
                    word = Field<PasswordField>(200);
                }
            }
            // Bringing to rest has an order: all is shown again, the fade is waited for, both
            // kinds of input are closed, and 120 frames let the keyboard go before it is checked.
            drawn = true;
            name.SetVisible(true);
            box.SetVisible(true);
            at.Pointer.Play("frames 60");   // clicks come after their fade
            InputBox.OutInputBox_OnPop();
            InputText.closeActiveInput();
            at.Pointer.Play("frames 120");
            Assert.True(InputText.GetActiveTarget() == null && at.Gui.Keyboard == null, $"somebody still writes after{log}");
            heard.Clear();
            // Typing adds to what a field holds, so texts left by the storm would otherwise stand
            // in front of w120, w220 and w320.
            name.txt = word.txt = "";
            box.SetText("");
            foreach (var y in new[] { 120, 220, 320 }) at.Pointer.Play($"click 150,{y} frames 60 type w{y} key Enter frames 60");
            Assert.Equal(["w120", "w220", "w320"], [.. heard, box.GetText()]);
            // The next run puts its widgets in the same places, so these have to go first.
            foreach (var widget in new UIObject[] { name, word, box }) widget.Object.Destroy();
        }
    }
}
