namespace Highmarch.Client;

/// <summary>Coordinates in a report that lead to the map.</summary>
internal static class ReportPlace
{
    /// <summary>Shows the place on a button as wide as its text. What lies on no map, at 0 or below it, shows nothing.</summary>
    public static void Show(Button button, HashObject? x, HashObject? y)
    {
        var (column, row) = (_Global.INT32(x), _Global.INT32(y));
        button.SetVisible(column > 0 || row > 0);
        button.txt = $"({_Global.GetString(column)},{_Global.GetString(row)})";
        button.clickParam = (column, row);
        button.OnClickWithParam = GoTo;
        button.rect.Width = _Global.GUICalcWidth(button.mystyle, button.txt) + 6;
    }

    /// <summary>Leaves the report, the chat that may have shown it, and whatever it came over: the map would lie below.</summary>
    public static void GoTo(object? place)
    {
        var (x, y) = ((int, int))place!;
        var menus = MenuMgr.Instance;
        menus.PopMenu("");
        if (!GameMain.Instance.HasOwnOverlay) menus.SwitchMenu(menus.hasMenuByName("AvaMainChrome") ? "AvaMainChrome" : "MainChrom", null);
        Message.Instance.GoToMapFromReport(x, y);
    }

    /// <summary>Puts widgets of a line one behind the other, each as wide as its text.</summary>
    public static void Line(params ReadOnlySpan<SimpleUIObj> widgets)
    {
        var x = widgets[0].rect.X;
        foreach (var widget in widgets)
        {
            if (!widget.visible) continue;
            widget.SetFont();
            widget.rect.X = x;
            widget.rect.Width = _Global.GUICalcWidth(widget.mystyle, widget.txt) + 5;
            x = widget.rect.Right;
        }
    }
}
