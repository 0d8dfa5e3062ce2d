using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows numbered pictures one after the other.</summary>
public class AnimationLabel : Label
{
    public enum LABEL_STATE { NONE, ANIMATION, OVER }

    private const string NoPicture = "None";

    /// <summary>What the pictures' names begin with; their numbers follow, from 0 on.</summary>
    public string aniName = "";
    public int aniNum;
    /// <summary>How often they run through; 0 runs on and on.</summary>
    public int aniRepeatNum;
    /// <summary>Seconds that each picture shows.</summary>
    public float aniIntervalTime = 0.1f;
    public string m_textureType = TextureType.BUILD_ANIMATION;
    /// <summary>Called each time that all pictures have been shown.</summary>
    public Action? OnAnimationOver;

    private LABEL_STATE labelState;
    private float curAniIntervalTime;
    private int curAniRepeatNum, curAni = -1, shownAni = int.MinValue;

    protected override void OnCreate()
    {
        base.OnCreate();
        Start();
    }

    public override void Init() => Reset(TextureType.BUILD_ANIMATION, LABEL_STATE.ANIMATION);

    public void Init(string aniName, int aniNum, LABEL_STATE status = LABEL_STATE.ANIMATION) => Init(aniName, aniNum, TextureType.BUILD_ANIMATION, status);

    public void Init(string aniName, int aniNum, string textureType, LABEL_STATE status)
    {
        base.Init();
        (this.aniName, this.aniNum) = (aniName, aniNum);
        Reset(textureType, status);
    }

    private void Reset(string textureType, LABEL_STATE status)
    {
        (m_textureType, labelState, curAni, curAniRepeatNum, curAniIntervalTime) = (textureType, status, -1, 0, 0);
        Put(NoPicture);
    }

    /// <summary>Begins with the first picture, unless the animation runs already.</summary>
    public override void Start()
    {
        if (labelState != LABEL_STATE.ANIMATION) (curAniRepeatNum, curAni, labelState) = (0, -1, LABEL_STATE.ANIMATION);
    }

    public void Stop()
    {
        if (labelState == LABEL_STATE.ANIMATION) (curAniRepeatNum, curAni, labelState) = (0, -1, LABEL_STATE.OVER);
    }

    public override void Draw()
    {
        if (!visible || labelState != LABEL_STATE.ANIMATION || aniNum <= 0 || !IsPaint()) return;
        Show(curAni);
        curAniIntervalTime += Stage.Current.Clock.Delta;
        if (curAniIntervalTime >= aniIntervalTime)
        {
            curAniIntervalTime -= aniIntervalTime;
            if (++curAni >= aniNum && !RunAgain()) return;
        }
        base.Draw();
    }

    /// <summary>Decides after the last picture whether all are shown once more.</summary>
    private bool RunAgain()
    {
        curAni = 0;
        var last = ++curAniRepeatNum >= aniRepeatNum && aniRepeatNum > 0;
        OnAnimationOver?.Invoke();
        if (labelState != LABEL_STATE.ANIMATION || curAni != 0) return false;   // stopped, or given others
        if (!last) return true;
        labelState = LABEL_STATE.OVER;
        Put(NoPicture);
        return false;
    }

    /// <summary>PERF: names are made when the picture changes, not in each frame.</summary>
    private void Show(int number)
    {
        if (number == shownAni) return;
        Put(aniName + number.ToString(CultureInfo.InvariantCulture));
        shownAni = number;
    }

    private void Put(string name)
    {
        shownAni = int.MinValue;
        if (name == NoPicture) Background = null;
        else setBackground(name, m_textureType);
    }
}
