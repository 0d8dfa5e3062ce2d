using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows numbered pictures, from 1 on, one after the other: there and back, or from the start again.</summary>
public sealed class Animation2D : Component
{
    /// <summary>Pictures a second. What stands in its file does not count: it starts with 15.</summary>
    public float frameRate = 15;
    public int frameCnt = 8;
    public string imgName = "b_ani1_";
    public bool backward = true;
    /// <summary>How often it runs on after the first time; -1 has no end.</summary>
    public int loopCnt = -1;

    private int curFrameIndex = 1, delta = 1;
    private float time;
    private bool isOver;
    private Sprite? mr;

    public bool isEnd() => isOver;

    public void restart() => (isOver, curFrameIndex, delta, time) = (false, 1, 1, 0);

    protected override void OnStart()
    {
        frameRate = 15;
        mr = Object.Get<Sprite>();
        Show();
    }

    protected override void OnFrame()
    {
        if (isOver) return;
        time -= Stage.Current.Clock.Delta;
        if (time >= 0) return;
        curFrameIndex += delta;
        if (curFrameIndex > frameCnt)
        {
            (delta, curFrameIndex) = backward ? (-1, frameCnt < 2 ? 1 : frameCnt - 1) : (1, 1);
            CountLoop();
        }
        else if (curFrameIndex < 1)
        {
            (delta, curFrameIndex) = (1, frameCnt < 2 ? 1 : 2);
            CountLoop();
        }
        time += 1 / frameRate;
        Show();
    }

    private void CountLoop()
    {
        if (loopCnt == 0) isOver = true;
        else if (loopCnt > 0) loopCnt--;
    }

    private void Show() => mr?.Picture = TextureMgr.Instance.LoadTexture(imgName + curFrameIndex.ToString(CultureInfo.InvariantCulture), TextureType.BUILD_ANIMATION);
}
