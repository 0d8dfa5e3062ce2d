using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Drives the motions of widgets.</summary>
public sealed class GUIAnimationManager
{
    public static GUIAnimationManager Instance => Stage.Current.One<GUIAnimationManager>();

    public void AddAnimByComponent(IAnimation anim) { }
    public void RemoveAnimByComponent(IAnimation anim) { }
    public void Update() { }
}

/// <summary>Recognises long presses, clicks and slides over the whole screen.</summary>
public sealed class GestureManager
{
    public static GestureManager Instance => Stage.Current.One<GestureManager>();

    public bool Enable { get; set; } = true;
    public void Draw() { }
}

/// <summary>The fields that the player writes in.</summary>
public static class InputText
{
    public static Keyboard? getKeyBoard() => null;
    public static void closeActiveInput() { }
}

public static class InputBox
{
    public static void OutInputBox_OnPop() { }
}

/// <summary>A bar with a tip.</summary>
public sealed class NormalTipsBar : UIObject
{
    public void setInfoContent(string? content) { }
    public void Show() { }
    public bool IsShow() => false;
}
