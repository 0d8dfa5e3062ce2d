/*
 * Opens confirm, error and event dialogs with fixed sample content, one method for each named
 * state. Confirm and event dialogs go through MenuScreens.Menus, errors through the Errors
 * property; both prepare the stage before they return a manager, so a state needs no setup call of
 * its own.
 */
namespace Highmarch.Client;

/// <summary>The standard dialogs, each alone.</summary>
internal static class DialogStates
{
    private const string Title = "Word from the border";
    private const string Long = "The messenger has ridden three days and three nights. Our allies hold the northern pass, but their stores are empty, " +
        "and the first snow lies on the road. Will you send them grain before the river freezes?";

    [ScreenState("ConfirmDialog", "full")]
    private static void Question() => MenuScreens.Menus.Ask(new(Long) { Title = Title });

    [ScreenState("ConfirmDialog", "brief")]
    private static void Brief() => MenuScreens.Menus.Ask(new("Shall the riders set out?"));

    /// <summary>
    /// Full draws its header from an object of its own, outside the menu stack, so the question is
    /// still pushed as in the other states.
    /// </summary>
    [ScreenState("ConfirmDialog", "over a screen")]
    private static void OverAScreen()
    {
        HeadStates.Full();
        Question();
    }

    [ScreenState("ConfirmDialog", "empty")]
    private static void NoQuestion() => MenuScreens.Menus.PushConfirmDialog("", "", null, null);

    [ScreenState("ConfirmDialog", "usual layout")]
    private static void UsualLayout()
    {
        MenuScreens.Menus.getConfirmDialog().setDefautLayout();
        MenuScreens.Menus.PushConfirmDialog(Long, Title, null, null);
    }

    [ScreenState("ConfirmDialog", "quit")]
    private static void Quit() => MenuScreens.Menus.PushQuitGameConfirmDailog();

    [ScreenState("ConfirmDialog", "item")]
    private static void Item() => MenuScreens.Menus.Ask(new("Open the chest with a key?") { Title = "A locked chest", Item = (1, 1), Shape = new(450, 120) });

    [ScreenState("ErrorDialog", "full")]
    private static void Error() => Errors.PushError("No answer from the realm", Long, true, "Try again", () => { });

    /// <summary>
    /// Three copies of Long make a text of about 600 characters; both buttons get handlers that do
    /// nothing.
    /// </summary>
    [ScreenState("ErrorDialog", "choice")]
    private static void Choice() => Errors.PushChoice($"{Long} {Long} {Long}", "Begin another ruler", () => { }, "Log in", () => { });

    [ScreenState("ErrorDialog", "empty")]
    private static void NoError() => Errors.PushError("", "", false);

    [ScreenState("ErrorDialog", "locked")]
    private static void Locked()
    {
        Errors.PushError("Closed for a while", "The gate opens again when the sand has run through.");
        // The lock ends 4521 seconds from now, which is 1 hour, 15 minutes and 21 seconds.
        Errors.m_errorDialog.lockScreen(true, GameMain.unixtime + 4521);
    }

    /// <summary>
    /// Icon and button are centred on the width of 590: 185 + 220 / 2 and 155 + 280 / 2 both give
    /// 295.
    /// </summary>
    [ScreenState("EventDoneDialog", "full")]
    private static void Done() => MenuScreens.Menus.PushEventDoneDialog(new("The new city stands. Its people wait for a name.")
    {
        Shape = new(590, 500, new(50, 260, 0, 100)) { Icon = new(185, 20, 220, 220), Button = new(155, 390, 280, 80) },
        IsShowCloseButton = true, BtnTxt = "Go there", MainIcon = "f1_0_4_1", DecrateIcon = "light_box",
    });

    /// <summary>
    /// The rows depend on each other: labels start every 40 units, the last ends at 210 + 34 = 244,
    /// and the second line follows at 256. Each of the three label texts has its own rectangle. The
    /// time left, 93784 seconds, is 1 day, 2 hours, 3 minutes and 4 seconds.
    /// </summary>
    [ScreenState("EventDoneDialog", "lines")]
    private static void Lines() => MenuScreens.Menus.PushEventDoneDialog(new("The season draws to its end.")
    {
        Shape = new(560, 460, new(50, 50, 0, 60))
        {
            Line1 = new(40, 110, 0, 8), ExtraLabels = [new(50, 130, 0, 34), new(50, 170, 0, 34), new(50, 210, 0, 34)],
            Line2 = new(40, 256, 0, 8), TimeRemaining = new(50, 274, 0, 40),
        },
        IsLine1Show = true, IsLine2Show = true, ExtraLabels = ["Rank: 12", "Points: 48,200", "Best day: the third"],
        TimeRemaining = GameMain.unixtime + 93784, BtnTxt = "Good",
    });

    [ScreenState("EventDoneDialog", "empty")]
    private static void NothingDone() => MenuScreens.Menus.PushEventDoneDialog(null);

    /// <summary>
    /// Prepare adds the object that steps and draws ErrorMgr, so it must run before an error is
    /// pushed. Locked reads this twice without harm, since Prepare returns early once MenuMgr
    /// exists.
    /// </summary>
    private static ErrorMgr Errors
    {
        get
        {
            MenuScreens.Prepare();
            return ErrorMgr.Instance;
        }
    }
}
