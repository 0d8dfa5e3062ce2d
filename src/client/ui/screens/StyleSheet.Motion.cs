/*
 * Sets up the widgets that don't work by themselves once they are initialised. Group joins buttons
 * into choices and fills page changers and boxes, while Move starts animations, bubbles and
 * messages. Both search the sheet's components by type, so a sheet without a kind of widget mostly
 * skips its step. They must run after the widgets' own Init, which would put a started one back to
 * its beginning.
 */
namespace Highmarch.Client;

// What needs its owner: choices of which one counts, and what moves only when it is told to.
internal sealed partial class StyleSheet
{
    /// <summary>A row of the box: a name and what stands beside it.</summary>
    public sealed class Line : ListItem
    {
        public override void SetRowData(object? data) => (title!.txt, description!.txt) = ((string, string))data!;
    }

    /// <summary>The row of which the box's rows are copies.</summary>
    public Line? line;

    private readonly RadioButtonController radio = new();
    private readonly RadioGroup toggles = new();

    private IEnumerable<T> Those<T>() => component.OfType<T>();

    private void Group()
    {
        foreach (var button in Those<RadioButton>()) radio.Insert(button);
        radio.ChooseButton(Those<RadioButton>().FirstOrDefault());
        // What follows is set up on a sheet with radio buttons alone. Such a sheet needs a
        // ToggleButton too, since First throws when there is none.
        if (!Those<RadioButton>().Any()) return;
        foreach (var button in Those<ToggleButton>()) toggles.addButton(button);
        toggles.setSelectedButton(Those<ToggleButton>().First());
        foreach (var pages in Those<ChangePageObj>()) pages.setData(3, 12);
        foreach (var box in Those<VBox>())
        {
            box.Init(line!);
            box.dataProvider = [("Stone quarry", "Level 7"), ("Sawmill", "Level 4"), ("Iron mine", "Level 9")];
        }
    }

    private void Move()
    {
        foreach (var light in Those<FlashLabel>()) light.Begin(1, 0.2f, 1000);
        foreach (var label in Those<FloatingLabel>())
        {
            label.BackRect = label.rect;
            // Beginning again at its end keeps the label floating for as long as the sheet is
            // open.
            label.OnFinish = it => it.Begin();
            label.Begin();
        }
        foreach (var button in Those<BlowUpButton>())
        {
            button.OnClick = button.Init;
            button.Begin();
        }
        foreach (var bar in Those<InfoTipsBar>()) bar.Show();
        foreach (var bubble in Those<CommonTips>()) bubble.StartShow("A bubble points at a place.", 470, 836);
        foreach (var toast in Those<FloatMessage>()) toast.StartShow("The harvest is in.", new(0, 860, 640, 90), 1e6f);
        foreach (var bar in errors)
        {
            bar.Init();
            bar.Show();
        }
        foreach (var chest in chests)
        {
            // The chest calls its handler through a null check, so it can do without one. The
            // flash is switched on last because resetState hides it.
            chest.Init(null!);
            chest.resetState();
            chest.useStake();
        }
        // Any text but the shut one turns into the shut one, so the first change works whatever
        // the label says at the start.
        foreach (var text in Those<SwitchTips>()) Every(0, 3, () => text.txt = text.txt == "The gates are shut." ? "The gates are open." : "The gates are shut.");
    }

    protected override void OnFixedStep()
    {
        foreach (var toast in Those<FloatMessage>()) toast.FixedStep();
    }
}
