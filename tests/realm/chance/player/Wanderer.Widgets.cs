using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

// Widgets by their names in the code: whoever moves or renames one is told by the compiler which deeds press it.
internal sealed partial class Wanderer
{
    /// <summary>That menu, if it is in front.</summary>
    public static T? At<T>() where T : WYXMenu => MenuMgr.Instance is { } menus ? menus.getMenu(menus.GetCurMenuName()) as T : null;

    /// <summary>Where a player could press that widget: nowhere when it is disabled, or something hides it.</summary>
    public GuiDrawn Seen(UIObject? widget) => widget == null ? default : Drawn.LastOrDefault(it => it.Widget == widget && it.Enabled);

    /// <summary>One of the parts of that kind on the screen, such as the rows of a list, whose widget can be pressed and is not cut: game.Pick&lt;GeneralItem>(row => row.promoteBtn).</summary>
    /// <param name="widget">Null for a part that is not meant.</param>
    public T? Pick<T>(Func<T, UIObject?> widget) where T : UIObject =>
        One(Drawn.Where(it => it.Enabled && IsWhole(it)).SelectMany(it => Owners<T>(it.Widget).Where(part => widget(part) == it.Widget)).Distinct());

    /// <summary>The widget of such a part.</summary>
    public GuiDrawn OneOf<T>(Func<T, UIObject?> widget) where T : UIObject => Pick(widget) is { } part ? Seen(widget(part)) : default;

    /// <summary>One of the buttons that a page has copied from that one.</summary>
    public GuiDrawn CopyOf(Button template) => One(Drawn.Where(it => it is { Widget: Button button, Text: "", Enabled: true } && button != template
        && (button.rect.Width, button.rect.Height) == (template.rect.Width, template.rect.Height)));

    /// <summary>The part of that kind on the screen, such as a page within a menu; null when nothing of it can be seen.</summary>
    public T? Part<T>() where T : UIObject => Drawn.SelectMany(it => Owners<T>(it.Widget)).LastOrDefault();

    /// <summary>The parts of that kind to which a widget belongs.</summary>
    private static IEnumerable<T> Owners<T>(object? widget) where T : class
    {
        for (var at = widget is Component { Alive: true } part ? part.Object : null; at != null; at = at.Parent)
            if (at.Get<T>() is { } owner) yield return owner;
    }
}
