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

/// <summary>A bubble with an arrow.</summary>
public sealed class CommonTips : UIObject
{
    public void StartShow(string msg, float posx, float posy) { }
    public void Down() { }
    public void UpdateGUI() { }
}

/// <summary>A bar with a tip.</summary>
public sealed class NormalTipsBar : UIObject
{
    public void setInfoContent(string? content) { }
    public void Show() { }
    public bool IsShow() => false;
}

/// <summary>A message that slides in, rests and slides out.</summary>
public sealed class FloatMessage : SimpleUIObj
{
    public Action? OnStartShow, OnFinishShow;

    public void StartShow(string msg, RectF position, float showTime, bool showImage = true) => OnStartShow?.Invoke();
    public void StartShow(string msg, bool showImage, bool withSound, RectF startPosition, RectF endPosition, float showTime) => OnStartShow?.Invoke();
    public void StartShowWithImage(string msg, Tile tile, bool withSound, RectF startPosition, RectF endPosition, float showTime) => OnStartShow?.Invoke();
    public void StartShowForQuestReward(string msg, RectF end, int questId) => OnStartShow?.Invoke();
    public void StartShowForDailyQuestReward(string msg, RectF end, DailyQuestDataAbstract quest) => OnStartShow?.Invoke();
    public void setMessage(string msg) { }
    public void forceFinish() { }
}
