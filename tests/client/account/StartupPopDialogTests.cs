/*
 * Shows the login's dialog in its several types and checks what is drawn, which buttons close it
 * and in which order its callbacks run. The constructor turns on recording and puts MainChrom
 * beneath it. Show pushes the dialog and lets frames pass; Shown then gives the drawn texts, while
 * done collects the callbacks in the order in which they come.
 */
namespace Highmarch.Client.Tests;

/// <summary>The dialogs that follow the login.</summary>
public sealed class StartupPopDialogTests : MenuTest
{
    private readonly List<string> done = [];

    public StartupPopDialogTests()
    {
        Stage.Gui!.Recording = true;
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
    }

    private void Show(int type, string text, params LoginPopupParam.ButtonParam[] buttons)
    {
        // The title is given for each type, so a test can also prove that a type leaves it out.
        Menus.PushMenu("StartupPopDialog",
            new LoginPopupParam { type = type, title = "News", content = text, btnParams = buttons, onPopMenu = () => done.Add("gone") },
            "trans_immediate");
        for (var i = 0; i < 10; i++) Player.Frame();        // it waits for its turn first
        Settle();
    }

    private string[] Shown => [.. Stage.Gui!.Drawn.Select(it => it.Text)];

    [Fact]
    public void OnlyItsButtonsCloseItAndWhatFollowsComesOnce()
    {
        Show(0, "Read this.", new() { txt = "Stay", closeAfterClick = false, onClick = () => done.Add("stayed") }, new() { txt = "Leave", onClick = () => done.Add("left") });
        // Intersect counts a text once, however many times it was drawn, so 4 means that each of
        // the four appeared.
        Assert.Equal(4, Shown.Intersect(["Read this.", "News", "Stay", "Leave"]).Count());
        // The back key must do nothing here: "Stay" can still be pressed after it.
        Menus.UpdateAndroidBackKey();
        Press("Stay");
        Assert.Equal("StartupPopDialog", Menus.GetCurMenuName());
        Press("Leave");
        Settle();
        // The button's own action comes before onPopMenu, and "gone" stands there once although
        // two buttons were pressed.
        Assert.Equal(("stayed left gone", false), (string.Join(" ", done), Menus.hasMenuByName("StartupPopDialog")));
    }

    /// <summary>The next one looks as it should, whatever the last one looked like.</summary>
    [Fact]
    public void TheSameDialogTellsLongAndShortTexts()
    {
        // A null marks a type that does not draw its text. The short text comes last, after a long
        // one and a type without text, to show that neither leaves traces in the dialog.
        foreach (var (type, text, shown) in ((int, string, string?)[])[
            (2, string.Concat(Enumerable.Repeat("A long text. ", 200)), "A long text."), (1, "Unseen", null),
            (2, "Short.", "Short.")])
        {
            Show(type, text);
            // For a null the text itself is searched for and must be missing. Only the beginning
            // is compared, as the long text has 2600 signs.
            Assert.Equal(shown != null, Shown.Any(it => it.StartsWith(shown ?? text, StringComparison.Ordinal)));
            Assert.DoesNotContain("News", Shown);
            Menus.PopMenu("StartupPopDialog");
            Settle();
        }
    }
}
