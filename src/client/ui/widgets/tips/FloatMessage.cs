using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The toast: a ribbon in a translucent shade that slides in, rests, and slides back. A new message takes the place of the one that shows.</summary>
public sealed partial class FloatMessage : SimpleUIObj
{
    public Label? image;
    /// <summary>Lies opaque behind picture and text.</summary>
    public ITexture? ribbon;
    /// <summary>A stamp over the picture of a finished quest.</summary>
    public Label? questCompleteImage;
    /// <summary>How far the message moves in a fixed step.</summary>
    public int speed = 15;
    public float margin = 10;
    /// <summary>Called when a message begins to show.</summary>
    public Action? OnStartShow;
    /// <summary>Called in each step of the way back.</summary>
    public Action? OnFinishShow;

    private bool showing, showImage, showQuestCompleteImage;
    /// <summary>Seconds to rest; they run only while it rests.</summary>
    private float remainTime;
    private RectF startPos, endPos, txtRect;
    private float textHeight;

    /// <summary>How high the ribbon is at least, and by how much one at the lower edge hangs above its place: free of the bar that is there.</summary>
    private const float Ribbon = 76, Above = 78;
    private float Lift => endPos.Bottom < BelowCanvas ? 0 : Above * Math.Clamp((BelowCanvas - rect.Y) / endPos.Height, 0, 1);

    /// <summary>Changes the text of the message that shows.</summary>
    public void setMessage(string msg) => txt = msg;

    /// <summary>Lets the message slide back from its next step on.</summary>
    public void forceFinish() => remainTime = 0;

    public override void Update()
    {
        if (remainTime > 0 && rect.Y == endPos.Y) remainTime -= Stage.Current.Clock.Delta;
    }

    public override void FixedStep()
    {
        if (!showing) return;
        var goal = remainTime > 0 ? endPos.Y : startPos.Y;
        var step = speed * Stage.Current.Clock.Stride;
        rect.Y = rect.Y > goal ? Math.Max(goal, rect.Y - step) : Math.Min(goal, rect.Y + step);
        if (remainTime > 0) return;
        if (rect.Y == goal) showing = false;
        OnFinishShow?.Invoke();
    }

    public override void Draw()
    {
        if (!showing) return;
        var gui = Gui.Current;
        var color = gui.Color;
        var place = rect with { Y = rect.Y - Lift };
        gui.Color = new(1, 1, 1, 0.6f);
        if (background != null) gui.Picture(place, background);
        gui.Color = color;
        gui.BeginGroup(place);
        var high = Math.Max(Ribbon, textHeight + 34);
        if (ribbon != null) gui.Picture(new(-4, (place.Height - high) / 2, place.Width + 8, high), ribbon, border: ribbon.Border);
        gui.Label(txtRect, prot_getGUIContent(txt, null), mystyle);
        if (showImage) image?.Draw();
        if (showQuestCompleteImage) questCompleteImage?.Draw();
        gui.EndGroup();
    }
}
