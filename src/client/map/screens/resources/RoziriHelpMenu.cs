/*
 * Shows a help text in a scrolling sheet, chosen by the key given to OnPush. Rules maps the key to
 * a title and a text; OnPush fills a label, lays it out in the emptied scroll view and fits the
 * sheet to it. OnPopOver empties the view again.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>The rules of something on the map, to be read in peace.</summary>
public sealed class RoziriHelpMenu : PopMenu
{
    public ScrollView scrollView = null!;
    public Label rulesContent = null!, bgLine = null!;

    /// <summary>
    /// Keys are matched by exact case: "camp" is found, "Camp" isn't.
    /// </summary>
    private static readonly Dictionary<string, (string Title, string Text)> Rules = new()
    {
        ["roziri"] = ("Newresource.tile_help_title", "Newresource.tile_help_content"),
        ["Newresource"] = ("Newresource.NewHelpTile", "Newresource.NewHelpContent"),
        ["migrate"] = ("Migrate.Help_Title", "Migrate.Help_Text"),
        ["camp"] = ("MapView.BarbarianCityHelpTitle", "MapView.BarbarianCityHelpText"),
        ["Impeach"] = ("Impeach.Help_Title", "Impeach.Help_Text"),
    };

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var about = Convert.ToString(param, CultureInfo.InvariantCulture) ?? "";
        // An unknown key or none opens the sheet with empty title and text instead of failing.
        var known = Rules.TryGetValue(about, out var rule);
        var seed = GameMain.Instance.getSeed();
        title?.txt = known ? Datas.getArString(rule.Title) : "";
        // The text on impeachment has three places, filled in this order from the seed.
        var text = !known ? "" : about == "Impeach"
            ? Datas.GetFormattedString(rule.Text, _Global.GetString(seed["chancellorInactiveTime"]), _Global.GetString(seed["deadLine"]), _Global.GetString(seed["joinTime"]))
            : Datas.getArString(rule.Text);
        scrollView.clearUIObject();
        var shown = Copies.Of(rulesContent);
        (shown.txt, shown.rect.X, shown.rect.Y, shown.rect.Width) = (text, 0, 0, scrollView.rect.Width);
        // The height depends on how the text wraps, so text and width must be set before it is
        // measured, and the layout comes after.
        shown.rect.Height = shown.GetTxtHeight();
        shown.SetVisible(true);
        scrollView.addUIObject(shown);
        scrollView.AutoLayout();
        scrollView.MoveToTop();
        EndSheetBelow(scrollView);
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void DrawItem()
    {
        scrollView.Draw();
        bgLine.Draw();
    }

    public override void OnPopOver()
    {
        scrollView.clearUIObject();
        base.OnPopOver();
    }
}
