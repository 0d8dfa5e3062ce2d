/*
 * Makes a sheet by name and runs it without an owner. OnCreate gives each component sample values
 * through Prepare, fills the bars and numbers held in arrays, and then lets Group and Move join
 * and start what needs it. From then on OnFrame updates and OnGui draws, first the sheet itself
 * and then the arrays. A widget in an array depends on these loops, so a new array needs its own
 * line in both where it moves and shows.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Widgets in every state, from a file of their own, to judge the look of the game by and to try by hand.</summary>
internal sealed partial class StyleSheet : ComposedUIObj
{
    public PercentBar[] percents = [];
    /// <summary>
    /// The array's type matters: ArtNums hides the inherited Draw with one of its own, which a call
    /// through UIObject would not reach. The same goes for the chests.
    /// </summary>
    public ArtNums[] numbers = [];
    public ErrorTipsBar[] errors = [];
    public BoxAnimation[] chests = [];

    [ScreenState("StyleSheet", "buttons")]
    private static void Buttons() => Open("Buttons");

    [ScreenState("StyleSheet", "amounts")]
    private static void Amounts() => Open("Amounts");

    [ScreenState("StyleSheet", "letters")]
    private static void Letters() => Open("Letters");

    [ScreenState("StyleSheet", "colours")]
    private static void Colours() => Open("Colours");

    [ScreenState("StyleSheet", "writing")]
    private static void Writing() => Open("Writing");

    [ScreenState("StyleSheet", "choices")]
    private static void Choices() => Open("Choices");

    [ScreenState("StyleSheet", "motion")]
    private static void Motion() => Open("Motion");

    private static void Open(string sheet) => Stage.Current.Objects.Make("sheets/" + sheet);

    /// <summary>Nobody owns the sheet: the engine calls it.</summary>
    protected override void OnCreate()
    {
        // This has to come before Group and Move, because Init takes a BlowUpButton back to its
        // waiting state and would undo its Begin.
        foreach (var child in component) Prepare(child);
        // The bars get 25, 75, 125 and so on out of 100, so from the third one on the value lies
        // beyond the maximum.
        for (var i = 0; i < percents.Length; i++) percents[i].Init(25 + 50 * i, 100, true);
        // Ten digits, with each of 0 to 9 appearing once, so that all the pictures can be judged.
        foreach (var number in numbers) number.SetNums(1234567890);
        Group();
        Move();
    }

    private static void Prepare(UIObject widget)
    {
        // The first case that fits wins, so a narrower type or pattern must stand above a wider
        // one. Whatever fits none gets a plain Init.
        switch (widget)
        {
            case SwitchButton it:
                it.SetDefaultInfo();
                it.SetOn(it.on);
                break;
            case Slider it:
                it.Init(100);
                it.SetCurValue(40);
                break;
            case ProgressBarWithBg it:
                it.Init();
                it.SetValue(7, 10);
                break;
            case ProgressBar it:
                it.Init(null, 0, 100);
                // The bar's name in the sheet chooses its state: one called full is filled to 100,
                // others stand at 35.
                it.SetCurValue(it.uiName == "full" ? 100 : 35);
                break;
            case StarRating it:
                it.Text = "Strength";
                it.Rate = 5;
                break;
            // A label is treated this way if it is named clip; other labels fall through to the
            // default.
            case Label { uiName: "clip" } it:
                it.SetTextClip(it.txt, " (12)");
                break;
            case Button4Page it:
                it.Init();
                it.setPages(3, 12);
                break;
            case NotifyBug it:
                it.SetCnt(7);
                break;
            case NormalTipsBar it:
                it.Init();
                it.Show();
                break;
            default:
                widget.Init();
                break;
        }
    }

    protected override void OnFrame()
    {
        // Animations advance first, so the widgets updated below already see this frame's state.
        GUIAnimationManager.Instance.Update();
        Update();
        foreach (var bar in percents) bar.Update();
        foreach (var bar in errors) bar.Update();
        foreach (var chest in chests) chest.Update();
    }

    protected override void OnGui()
    {
        _Global.setGUIMatrix();
        Draw();
        foreach (var bar in percents) bar.Draw();
        foreach (var number in numbers) number.Draw();
        foreach (var bar in errors) bar.Draw();
        foreach (var chest in chests) chest.Draw();
    }

    public override void DrawBackGround()
    {
        if (background != null) Gui.Current.Picture(rect, background);
    }
}
