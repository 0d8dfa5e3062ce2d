namespace Highmarch.Client;

internal static class WidgetList
{
    /// <summary>
    /// Does something with each widget in order. Clicks and updates may change the list meanwhile: who left it is left out, who stays has its turn.
    /// </summary>
    public static void Walk(this List<UIObject> list, Action<UIObject> act)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var it = list[i];
            if (it == null) continue;
            act(it);
            if (i >= list.Count || list[i] != it) i = list.IndexOf(it) is >= 0 and var at ? at : i - 1;
        }
    }

    public static void Draw(this List<UIObject> list) => list.Walk(static it => it.DrawNow());
    public static void Update(this List<UIObject> list) => list.Walk(static it => it.Update());

    /// <summary>Whether the next widget of a grid begins a new line. With 0 columns all stand in one.</summary>
    public static bool StartsLine(int count, int columns) => columns == 0 ? count == 0 : count % columns == 0;
}
