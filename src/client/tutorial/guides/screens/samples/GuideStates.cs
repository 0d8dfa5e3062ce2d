/*
 * Starts one-step guides over two menus, so that the guide widgets named in the attributes can be
 * seen in a "full" and an "empty" state. Each marked method only supplies the step's JSON or the
 * indicator's text. OverHall and OverGear then settle the sample data, push their menu and hand
 * over to Show, which builds the guide and starts it. The menu must be pushed first, because a
 * step finds its target by a path that begins with the menu's name.
 */
namespace Highmarch.Client;

/// <summary>The marks of guides, over the knights' hall and over the gear.</summary>
internal static class GuideStates
{
    private const string Hall = "GeneralMenu", Gear = "GearMenu", Rows = Hall + ".generalTab.generalList";

    [ScreenState("NewFteDialog", "full")]
    [ScreenState("NewFteBGMask", "full")]
    private static void Told() => OverHall("""{"GuideAction": "ShowDialog", "HasDialog": true, "DialogContent": "Guide.Hall", "DialogLayout": "Bottom"}""");

    [ScreenState("NewFteDialog", "empty")]
    [ScreenState("NewFteBGMask", "empty")]
    private static void Silent() => OverHall("""{"GuideAction": "ShowDialog", "HasDialog": true, "DialogContent": "", "DialogLayout": "Top"}""");

    [ScreenState("NewFteGuideArrow", "full")]
    [ScreenState("NewFteHighlightBorder", "full")]
    private static void Shown() =>
        OverHall(
            $$"""{"GuideAction": "GuideButton", "HasHighlightBorder": true, "HasGuideArrow": true, "GuideArrowLayout": "Upwards", "TraceUIObject": "{{Rows}}.arrayItem0.dressBtn"}""");

    /// <summary>
    /// Points at the second row and leaves HasHighlightBorder out, where the full state points at
    /// the first row and sets it.
    /// </summary>
    [ScreenState("NewFteGuideArrow", "empty")]
    [ScreenState("NewFteHighlightBorder", "empty")]
    private static void ShownFromTheSide() =>
        OverHall($$"""{"GuideAction": "GuideButton", "HasGuideArrow": true, "GuideArrowLayout": "Rightwards", "TraceUIObject": "{{Rows}}.arrayItem1.dressBtn"}""");

    [ScreenState("NewFteFlagIcon", "full")]
    private static void Flag() => OverHall($$"""{"GuideAction": "ShowTabFlag", "TraceUIObject": "{{Hall}}.titleTab.arrayItem2"}""");

    [ScreenState("NewFteFlagIcon", "empty")]
    private static void FlagOnAButton() => OverHall($$"""{"GuideAction": "ShowTabFlag", "TraceUIObject": "{{Rows}}.arrayItem0.dressBtn"}""");

    [ScreenState("NewFteDragIndicator", "full")]
    private static void Dragged() => OverGear("Guide.Hold");

    [ScreenState("NewFteDragIndicator", "empty")]
    private static void DraggedWithoutAWord() => OverGear("");

    private static void OverHall(string step)
    {
        KnightStates.Settle();
        General.Instance.LastTab = 1;
        MenuMgr.Instance.PushMenu(Hall, Building.Instance.buildingInfo(4, Constant.Building.GENERALS_QUARTERS), "trans_immediate");
        Show(Hall, step);
    }

    /// <summary>
    /// The text goes unescaped into the JSON, so a quote or backslash in it would break the step.
    /// An empty one gives the indicator no words.
    /// </summary>
    private static void OverGear(string text)
    {
        GearStates.Settle(12);      // the knight wears nothing yet: a guide waits until a piece helps him
        MenuMgr.Instance.PushMenu(Gear, new object[] { 1, "back" }, "trans_immediate");
        Show(Gear, $$"""
            {"GuideAction": "GuideDragDrop", "HasHighlightBorder": true, "HasDragIndicator": true, "IndicatorText": "{{text}}",
             "TraceUIObject": "{{Gear}}.equipment.weaponsView.arrayItem0", "TraceDragDroppedTargetObj": "{{Gear}}.equipment.panel.nakedKnight"}
            """);
    }

    private static void Show(string menu, string step)
    {
        // Three dollar signs make only triple braces insert a value, so the two braces that close
        // the JSON stay plain text. OpenMenu names the menu that was just pushed.
        var guide = new NewFteData(JSONParse.ParseStatic($$$"""{"Id": 1, "UpdateMenu": "{{{menu}}}", "OpenConditions": {"OpenMenu": "{{{menu}}}"}}""")!);
        guide.LoadStepDatas([JSONParse.ParseStatic(step)!]);
        NewFteMgr.Instance.Enter();
        NewFteMgr.Instance.Start(guide);
    }
}
