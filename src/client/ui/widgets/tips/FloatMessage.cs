using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The toast: a translucent panel that slides in, rests, and slides back. A new message takes the place of the one that shows.</summary>
public sealed partial class FloatMessage : SimpleUIObj
{
    public Label? image;
    /// <summary>A stamp over the picture of a finished quest.</summary>
    public Label? questCompleteImage;
    /// <summary>Units a fixed step.</summary>
    public int speed = 15;
    public float margin = 10;
    /// <summary>A message begins.</summary>
    public Action? OnStartShow;
    /// <summary>Called in each step of the way back.</summary>
    public Action? OnFinishShow;

    private bool showing, showImage, showQuestCompleteImage;
    /// <summary>Seconds to rest; they run only while it rests.</summary>
    private float remainTime;
    private RectF startPos, endPos, txtRect;

    /// <summary>Changes the text of the message that shows.</summary>
    public void setMessage(string msg) => txt = msg;

    /// <summary>It slides back from its next step on.</summary>
    public void forceFinish() => remainTime = 0;

    public override void Update()
    {
        if (remainTime > 0 && rect.Y == endPos.Y) remainTime -= Stage.Current.Clock.Delta;
    }

    public override void FixedStep()
    {
        if (!showing) return;
        var goal = remainTime > 0 ? endPos.Y : startPos.Y;
        rect.Y = rect.Y > goal ? Math.Max(goal, rect.Y - speed) : Math.Min(goal, rect.Y + speed);
        if (remainTime > 0) return;
        if (rect.Y == goal) showing = false;
        OnFinishShow?.Invoke();
    }

    public override void Draw()
    {
        if (!showing) return;
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = new(1, 1, 1, 0.6f);
        if (background != null) gui.Picture(rect, background);
        gui.Color = color;
        gui.BeginGroup(rect);
        gui.Label(txtRect, prot_getGUIContent(txt, null), mystyle);
        if (showImage) image?.Draw();
        if (showQuestCompleteImage) questCompleteImage?.Draw();
        gui.EndGroup();
    }
}
