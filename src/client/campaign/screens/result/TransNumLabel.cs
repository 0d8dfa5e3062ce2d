/*
 * Flies a line of text along a path of points, counts its number up and then plays a row of
 * background pictures. Init stores the values and hides the label, and it reads transLocation,
 * speedTrans, numTime and the alphas, so these must be set before it; Begin shows the label and
 * starts the run. Update then takes labelState from TRANS through NUMADD and ANIMATION to OVER,
 * with one helper for each phase, and the last helper calls the end callback. DefaultShow and
 * NormalShow show the label without a run.
 */
using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A line that flies in along a path, counts its number up and sparkles.</summary>
public sealed class TransNumLabel : Label, PveMenuState
{
    /// <summary>
    /// Update acts on the three middle states only; in NONE and OVER the label stands still.
    /// </summary>
    public enum LABEL_STATE { NONE, TRANS, NUMADD, ANIMATION, OVER }

    private const int StepsASecond = 15;

    /// <summary>How fast the label travels, in units of the canvas a second.</summary>
    public float speedTrans = 900;
    /// <summary>The path: two points at least.</summary>
    public Vector2[] transLocation = [];
    /// <summary>Seconds that the number takes to count up.</summary>
    public float numTime = 1;
    public float beginAlpha, endAlpha = 1;
    public int aniRepeatNum = 1;
    public float aniIntervalTime = 0.1f;

    private LABEL_STATE labelState;
    private Vector2 endLocation, curLocation, velocity;
    private int curLocationIndex, stepNum, aniNum, curAni, curAniRepeatNum;
    private string strHead = "", aniName = "";
    private long curNum, beginNum, endNum;
    private float alphaSpeed, curAlpha, curAniIntervalTime, beats;
    private Matrix3x2 trsMatrix = Matrix3x2.Identity;
    private Action? overFuntion;

    /// <summary>An end below 0 shows no number.</summary>
    public void Init(string strHead, long beginNum, long endNum, string aniName, int aniNum)
    {
        base.Init();
        SetVisible(false);
        (this.strHead, this.beginNum, this.endNum, this.aniName, this.aniNum, labelState) = (strHead, beginNum, endNum, aniName, aniNum, LABEL_STATE.NONE);
        curNum = beginNum;
        // The step is cut to a whole number: 0 to 3000 in 1 second gives 3000 / 1 / 15 = 200. It
        // is at least 1, so that a short range still gets to its end.
        stepNum = Math.Max(1, (int)((endNum - beginNum) / numTime / StepsASecond));
        Background = null;
        txt = endNum < 0 ? strHead : string.Format(CultureInfo.InvariantCulture, strHead, _Global.NumSimlify(curNum));
        (curLocationIndex, curAni, curAniRepeatNum, curAniIntervalTime, curAlpha) = (0, -1, 0, 0, beginAlpha);
        // Alpha changes evenly over the whole flight. The floor of 0.001 avoids a division by zero
        // when the path has fewer than two points.
        alphaSpeed = (endAlpha - beginAlpha) / Math.Max(0.001f, GetTrainsTime());
        Place(transLocation.FirstOrDefault());
    }

    /// <summary>
    /// Adds up the lengths of the parts: (0,0), (300,0), (300,600) is 900 units, which takes 1
    /// second at a speed of 900.
    /// </summary>
    public float GetTrainsTime() => transLocation.Zip(transLocation.Skip(1)).Sum(part => Vector2.Distance(part.First, part.Second)) / speedTrans;

    private void Place(Vector2 at) => trsMatrix = Matrix3x2.CreateTranslation(curLocation = at);

    public void Begin()
    {
        SetVisible(true);
        (labelState, curNum, curLocationIndex, curAni, curAniIntervalTime, curAniRepeatNum, beats) = (LABEL_STATE.TRANS, beginNum, 0, -1, 0, 0, 0);
        ShowNumber();
        // The first point is made the target, so that Next places the label on it and aims at the
        // second.
        endLocation = transLocation.FirstOrDefault();
        Next();
    }

    /// <summary>The next part of the way; false after the last point.</summary>
    public bool Next()
    {
        Place(endLocation);
        if (++curLocationIndex >= transLocation.Length) return false;
        endLocation = transLocation[curLocationIndex];
        // Two equal points in a row have no direction, and normalizing a zero vector would give
        // NaN.
        velocity = endLocation == curLocation ? default : Vector2.Normalize(endLocation - curLocation) * speedTrans;
        return true;
    }

    private void ShowNumber() => txt = endNum < 0 ? strHead : string.Format(CultureInfo.InvariantCulture, strHead, _Global.NumFormat(curNum));

    public override void Update()
    {
        switch (labelState)
        {
            case LABEL_STATE.TRANS: Fly(Stage.Current.Clock.Delta); break;
            case LABEL_STATE.NUMADD:
                // Whole beats are counted and the rest is kept: 0.4 + 0.8 gives one count and
                // leaves 0.2. The state is tested too, because Count may reach the end while beats
                // are left.
                for (beats += Stage.Current.Clock.Beat; beats >= 1 && labelState == LABEL_STATE.NUMADD; beats--) Count();
                break;
            case LABEL_STATE.ANIMATION: Sparkle(Stage.Current.Clock.Delta); break;
        }
    }

    private void Fly(float time)
    {
        curAlpha += alphaSpeed * time;
        var step = velocity * time;
        Place(new(Go(curLocation.X, endLocation.X, step.X), Go(curLocation.Y, endLocation.Y, step.Y)));
        // Returns while the label is on its way or when Next has found another part, so the sound
        // and the change of state come once, at the last point.
        if (curLocation != endLocation || Next()) return;
        SoundMgr.Instance.PlayEffect("wyx_pve_score", TextureType.AUDIO_PVE);
        (labelState, curAlpha) = (LABEL_STATE.NUMADD, endAlpha);

        // Moves one axis without passing its end: from 290 with a step of 15 and an end of 300 it
        // returns 300.
        static float Go(float at, float end, float step) => MathF.Abs(end - at) <= MathF.Abs(step) || step == 0 ? end : at + step;
    }

    private void Count()
    {
        ShowNumber();
        // With 0 to 100 and a step of 6, the calls show 0, 6, 12 and so on; the call that starts
        // at 96 reaches 102 and shows 100 instead. An end below 0 finishes on the first call.
        if (endNum >= 0 && (curNum += stepNum) < endNum) return;
        curNum = endNum;
        ShowNumber();
        labelState = LABEL_STATE.ANIMATION;
    }

    private void Sparkle(float time)
    {
        curAniIntervalTime += time;
        if (curAni >= 0 && curAni < aniNum) setBackground(aniName + Text(curAni), TextureType.DECORATION);
        if (curAniIntervalTime < aniIntervalTime) return;
        curAniIntervalTime = 0;
        // curAni starts at -1, so one interval passes without a picture. With aniNum 3 the
        // pictures 0, 1 and 2 follow, and then a round is complete.
        if (++curAni < aniNum) return;
        curAni = 0;
        if (++curAniRepeatNum < aniRepeatNum) return;
        // The state is settled before the callback runs, so a callback that calls Begin is not
        // undone here.
        labelState = LABEL_STATE.OVER;
        Background = null;
        End();
    }

    public void End() => overFuntion?.Invoke();

    /// <summary>Shows the label at rest, at the end of its path.</summary>
    public void DefaultShow()
    {
        Rest();
        Place(transLocation.LastOrDefault());
    }

    /// <summary>Shows the label at rest, at its own place.</summary>
    public void NormalShow()
    {
        Rest();
        Place(default);
    }

    /// <summary>
    /// Stops a run in whatever phase it is; the text stays as it was and the end callback is not
    /// called.
    /// </summary>
    private void Rest()
    {
        SetVisible(true);
        (labelState, curAlpha) = (LABEL_STATE.OVER, 1);
    }

    public Action? GetOverFuncton() => overFuntion;
    public void SetOverFuncton(Action? action) => overFuntion = action;

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        // The path's offset is applied before the surrounding matrix, so the points are in the
        // units of the parent. Both values are put back after drawing, or what is drawn next would
        // be moved and faded too.
        var (matrix, color) = (gui.Matrix, gui.Color);
        (gui.Color, gui.Matrix) = (color with { A = color.A * Math.Clamp(curAlpha, 0, 1) }, trsMatrix * matrix);
        base.Draw();
        (gui.Matrix, gui.Color) = (matrix, color);
    }
}
