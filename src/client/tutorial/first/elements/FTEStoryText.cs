using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A text of a story card that comes and goes: its opacity runs straight from one point in time to the next.</summary>
public sealed class FTEStoryText : SimpleLabel
{
    private int[] timeArr = [], alphaArr = [];
    private double dtime;
    private bool runs;

    public void Init(ElementVO record) => (timeArr, alphaArr) = (Row(record, "timeArr"), Row(record, "alphaArr"));

    public void startEffect()
    {
        (runs, dtime) = (timeArr.Length > 0 && timeArr.Length == alphaArr.Length, 0);
        if (runs) alpha = alphaArr[0];
    }

    public void endEffect() => runs = false;

    public override void Update()
    {
        if (!runs) return;
        dtime += Stage.Current.Clock.Delta;
        var next = Array.FindIndex(timeArr, time => time >= dtime);
        if (next > 0) alpha = Effect.func_linear(alphaArr[next - 1], alphaArr[next], (float)(dtime - timeArr[next - 1]) / (timeArr[next] - timeArr[next - 1]));
        else if (next < 0) (runs, alpha) = (false, alphaArr[^1]);       // a trace of a text that has gone would lie under the next one
    }

    public override void Draw()
    {
        var gui = Gui.Current;
        var color = gui.Color;
        if (alpha < 0.9999f) gui.Color = Color.White.WithAlpha(alpha);
        base.Draw();
        gui.Color = color;
    }

    private static int[] Row(ElementVO record, string key) => (record.getValue(key) as HashObject)?.Value as int[] ?? [];
}
