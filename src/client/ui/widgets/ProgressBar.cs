using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How far a job or a count is. With the job's record it knows by itself when that is done.</summary>
public class ProgressBar : UIObject, IStyled
{
    public float minValue, maxValue, curValue;
    /// <summary>The part of the bar that is filled.</summary>
    public Label thumb = null!;
    /// <summary>How far the fill stays away from the bar's edges.</summary>
    public RectOffset border;
    public GuiStyle mystyle = new();

    private readonly GuiContent none = new();
    private BaseVO? data;
    private bool finished;

    public void Wear(GuiStyle style) => mystyle = style;

    public override void Init()
    {
        base.Init();
        (curValue, minValue, maxValue, finished) = (0, 0, 1, false);
    }

    public void Init(BaseVO? data, float min, float max)
    {
        thumb.Background ??= TextureMgr.Instance.LoadTexture("progress_bar2_rate", TextureType.DECORATION);
        (this.data, minValue, maxValue) = (data, min == max ? max - 1 : min, max);
        curValue = minValue;
        finished = max <= minValue;
    }

    public void SetCurValue(float v)
    {
        curValue = Math.Max(0, v);
        if (v >= maxValue) Finish();
    }

    public void SetRemainingValue(float v)
    {
        SetCurValue(maxValue - v);
        if (data == null || v <= 0 || v > maxValue) return;
        var end = data.GetReturnUnixTime();
        if (end == 0) end = data.GetDestinationUnixTime();
        if (end != 0 && GameMain.unixtime >= end) Finish();
    }

    private void Finish() => (curValue, finished) = (maxValue, true);

    public void SetMaxValue(float v)
    {
        maxValue = v;
        if (v <= curValue) curValue = v;
    }

    public float GetCurValue() => curValue;
    public float GetRestValue() => maxValue - curValue;
    public bool IsFinished() => finished;

    public void setBackground(string name, string kind) => mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(name, kind);

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        thumb.SetVisible(visible);
    }

    public override void OnPopOver()
    {
        thumb.OnPopOver();
        TryDestroy(this);
    }

    /// <summary>The filled part of a bar: once it has begun, it has room for its round ends.</summary>
    internal static RectF Filled(RectF whole, float part) =>
        whole with { Width = part > 0 ? Math.Min(whole.Width, Math.Max(whole.Width * part, whole.Height / 2)) : 0 };

    public override void Draw()
    {
        if (!visible) return;
        thumb.rect = Filled(border.Remove(rect), maxValue == minValue ? 0 : Math.Clamp((curValue - minValue) / (maxValue - minValue), 0, 1));
        Gui.Current.Label(rect, none, mystyle);
        thumb.Draw();
    }
}
