using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The open menus.</summary>
public sealed class MenuMgr
{
    public static MenuMgr? Instance => Stage.Current.Has<MenuMgr>();

    public string GetCurMenuName() => "";
    public object? getMenu(string menuClassName) => null;
}

public enum FontColor { Default = -1 }

/// <summary>The fonts and their colours.</summary>
public static class FontMgr
{
    public static Color GetColorFromTextColorEnum(FontColor color) => Color.White;
}

/// <summary>How widgets reach the menus.</summary>
public sealed class MenuAccessorImpl
{
    public static void Install() { }
}
