using System.Diagnostics.CodeAnalysis;

namespace Highmarch.Client;

/// <summary>Makes layout elements of what a screen has already. None of what is absent or destroyed.</summary>
public static class ObjToUI
{
    [return: NotNullIfNotNull(nameof(tile))]
    public static CUIWithTile? Cast(Tile? tile) => tile == null ? null : new(tile);

    [return: NotNullIfNotNull(nameof(element))]
    public static CUIWithUIElement? Cast(UIElement? element) => element == null ? null : new(element);

    public static CUIWithUIObject? Cast(UIObject? widget) => widget is { Alive: true } ? new(widget) : null;

    public static UINullElement CreateNullElement() => new();
}
