namespace Highmarch.Client;

// How guide files name what they point at.
public sealed partial class NewFteMgr
{
    private const string ArrayItemFlag = "arrayItem";

    /// <summary>
    /// Goes from a loaded menu along its members: "GearMenu.equipment.weaponsView.arrayItem0". A part with "arrayItem" is an element of an
    /// array, a row of a list, or one tab of a bar, which leads to the bar itself. None where a part leads to nothing.
    /// </summary>
    public static UIObject? GetMenuMemberObject(string path) => GetMenuMemberObject(path, null);

    /// <summary>With the lists on the way, whose rows must not slide away while somebody points at them.</summary>
    public static UIObject? GetMenuMemberObject(string path, ICollection<UIObject>? lists)
    {
        var parts = path.Split('.');
        object? current = MenuMgr.Instance?.getMenu(parts[0]);
        foreach (var part in parts.Skip(1))
        {
            if (current is ScrollList or ScrollView) lists?.Add((UIObject)current);
            if (current != null) current = GetClassMemberObject(current, part);
        }
        return current as UIObject is { Alive: true } found ? found : null;
    }

    public static object? GetClassMemberObject(object parent, string name)
    {
        if (!name.Contains(ArrayItemFlag, StringComparison.Ordinal)) return UtilityTools.GetClassMemberObject(parent, name);
        var index = UtilityTools.GetNumberInt(name);
        return index < 0 ? null : parent switch
        {
            Array all => index < all.Length ? all.GetValue(index) : null,
            ScrollView view => view.getUIObjectAt(index),
            ScrollList list => index < list.GetDataLength() ? list.GetItem(index) : null,
            ToolBar bar => bar,
            _ => null,
        };
    }
}
