/*
 * Moves a text from height fy to ty within ftime and its opacity from fa to ta within atime, both
 * on the one clock dtime. Init reads the record, startTyping shows the whole text at once, and
 * updateTxt sets both values until the longer time is over. Then endTyping sets the end values and
 * reports.
 */
namespace Highmarch.Client;

/// <summary>A text that rises and fades while it shows.</summary>
public sealed class FloatText : TypingText
{
    public float fy, ty, ftime, fa, ta, atime;

    public override bool canEndType => flag == Phase.Typing;

    public void Init(ElementVO record)
    {
        Init();
        (fy, ty, ftime) = (record.getFloat("fy"), record.getFloat("ty"), record.getFloat("ftime"));
        (fa, ta, atime) = (record.getFloat("fa"), record.getFloat("ta"), record.getFloat("atime"));
        delayTime = record.getFloat("delayTime");
    }

    public override void startTyping()
    {
        (flag, dtime) = (Phase.Typing, -delayTime);
        txt = wholeText;
        Fade(fa);
    }

    public override void updateTxt()
    {
        // The clock starts at minus delayTime; until it reaches zero the shares are negative and
        // get clamped to the start values.
        setFloatPercent(Share(ftime));
        setAlphaPercent(Share(atime));
        if (dtime >= ftime && dtime >= atime) endTyping();
    }

    public override void endTyping()
    {
        // Makes a second call harmless: typeEndFunc runs once for each start.
        if (flag != Phase.Typing) return;
        flag = Phase.Done;
        rect.Y = ty;
        Fade(ta);
        typeEndFunc?.Invoke(this);
    }

    public void setFloatPercent(float p) => rect.Y = func_linear(fy, ty, Math.Clamp(p, 0, 1));
    public void setAlphaPercent(float p) => Fade(func_linear(fa, ta, Math.Clamp(p, 0, 1)));
    public static float func_linear(float from, float to, float p) => Effect.func_linear(from, to, p);

    /// <summary>
    /// A time of zero counts as complete, which also avoids dividing by it.
    /// </summary>
    private float Share(float time) => time > 0 ? (float)dtime / time : 1;
    private void Fade(float alpha) => m_color = m_color.WithAlpha(alpha);
}
