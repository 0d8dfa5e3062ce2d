using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A text that appears letter by letter.</summary>
public class TypingText : SimpleLabel
{
    protected enum Phase { Idle, Typing, Done }

    public string wholeText = "";
    /// <summary>How many letters appear in a second.</summary>
    public float numPerSec;
    /// <summary>Seconds for the whole text; 0 when the speed counts.</summary>
    public float totalTime;
    /// <summary>Seconds before the first letter.</summary>
    public float delayTime = 0.2f;
    /// <summary>Called when the whole text stands there.</summary>
    public Action<TypingText>? typeEndFunc;

    /// <summary>Seconds since the first letter; less than none before it.</summary>
    protected double dtime;
    protected Phase flag;

    /// <summary>Whether the text is being typed, and a tap may end that.</summary>
    public virtual bool canEndType => flag == Phase.Typing;

    public override void Init()
    {
        font = FontSize.Font_22;
        numPerSec = 100;
    }

    public virtual void startTyping()
    {
        (dtime, flag) = (-delayTime, Phase.Typing);
        txt = "";
    }

    public override void Update()
    {
        if (flag != Phase.Typing) return;
        dtime += Stage.Current.Clock.Delta;
        updateTxt();
    }

    public virtual void updateTxt()
    {
        if (dtime < 0) return;
        var letters = totalTime > 0 ? dtime / totalTime * wholeText.Length : numPerSec > 0 ? dtime * numPerSec : wholeText.Length;
        if (letters >= wholeText.Length) endTyping();
        else if ((int)letters is var count && count != txt.Length) txt = RichText.Cut(wholeText, count);
    }

    /// <summary>Shows the whole text at once.</summary>
    public virtual void endTyping()
    {
        if (flag != Phase.Typing) return;
        flag = Phase.Done;
        txt = wholeText;
        typeEndFunc?.Invoke(this);
    }
}
