using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A star that swells, drops on its place with a ring, and then sends off sparks.</summary>
public sealed class PveResultStar : Label, PveMenuState
{
    public enum LABEL_STATE { NONE, BLOW_UP, REDUCE, ANIMATION, OVER }

    private const float Smallest = 0.001f;

    /// <summary>Where the star rests in the end.</summary>
    public RectF frameRect;
    /// <summary>How fast the star grows and shrinks, in units of its scale a second, and between which sizes.</summary>
    public float speedBlowUp = 9, speedReduce = 7, beginScale = 0.2f, maxScale = 2.4f;
    public float beginAlpha = 0.2f, endAlpha = 1;
    public Label? aniLabel;
    /// <summary>How often the sparks run, and how many steps each of their pictures stays.</summary>
    public int aniRepeatNum = 1, aniInterval = 1;

    private LABEL_STATE labelState;
    private Matrix3x2 trsMatrix = Matrix3x2.Identity, scaleMatrix = Matrix3x2.Identity;
    private string aniName = "";
    private int aniNum, curAni, curAniRepeatNum;
    private float mScale, alphaSpeed, curAlpha, beats;
    private Action? overFuntion;

    /// <summary>The pictures of the sparks are called by a name and their number.</summary>
    public void Init(string aniName, int aniNum)
    {
        base.Init();
        rect = new(0, 0, frameRect.Width, frameRect.Height);
        (this.aniName, this.aniNum, labelState) = (aniName, aniNum, LABEL_STATE.NONE);
        alphaSpeed = (endAlpha - beginAlpha) / ((maxScale - beginScale) / speedBlowUp + (maxScale - 1) / speedReduce);
        Rewind(Smallest);
    }

    private void Rewind(float scale)
    {
        (curAni, curAniRepeatNum, curAlpha, beats) = (-1, 0, beginAlpha, 0);
        aniLabel?.Background = null;
        Place(scale);
    }

    public void Begin()
    {
        labelState = LABEL_STATE.BLOW_UP;
        Rewind(beginScale);
    }

    public override void Update()
    {
        var time = Stage.Current.Clock.Delta;
        switch (labelState)
        {
            case LABEL_STATE.BLOW_UP:
                curAlpha += alphaSpeed * time;
                Place(mScale + speedBlowUp * time);
                if (mScale >= maxScale) labelState = LABEL_STATE.REDUCE;
                break;
            case LABEL_STATE.REDUCE:
                curAlpha += alphaSpeed * time;
                Place(Math.Max(1, mScale - speedReduce * time));
                if (mScale <= 1) End();
                break;
            case LABEL_STATE.ANIMATION:
                for (beats += 2 * Stage.Current.Clock.Beat; beats >= 1 && labelState == LABEL_STATE.ANIMATION; beats--) Spark();
                break;
        }
    }

    private void Spark()
    {
        if (++curAni / aniInterval < aniNum)
        {
            aniLabel?.setBackground(aniName + Text(curAni / aniInterval), TextureType.BUILD_ANIMATION);
            return;
        }
        curAni = 0;
        if (++curAniRepeatNum < aniRepeatNum) return;
        labelState = LABEL_STATE.OVER;
        aniLabel?.Background = null;
    }

    /// <summary>Ends the star's flight: what follows begins while the sparks fly.</summary>
    public void End()
    {
        SoundMgr.Instance.PlayEffect("wyx_pve_stars", TextureType.AUDIO_PVE);
        (labelState, curAlpha) = (LABEL_STATE.ANIMATION, endAlpha);
        overFuntion?.Invoke();
    }

    public void DefaultShow()
    {
        SetVisible(true);
        (labelState, curAlpha) = (LABEL_STATE.OVER, 1);
        Place(1);
    }

    public Action? GetOverFuncton() => overFuntion;
    public void SetOverFuncton(Action? action) => overFuntion = action;

    /// <summary>Scales the star about its middle.</summary>
    private void Place(float scale)
    {
        mScale = scale;
        scaleMatrix = Matrix3x2.CreateScale(scale);
        trsMatrix = Matrix3x2.CreateTranslation(frameRect.Position + (1 - scale) * frameRect.Size / 2);
    }

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        var gui = Gui.Current;
        var (matrix, color, corner) = (gui.Matrix, gui.Color, gui.ToCanvas(Vector2.Zero));
        gui.Color = color with { A = color.A * Math.Clamp(curAlpha, 0, 1) };
        gui.Matrix = Matrix3x2.CreateTranslation(-corner) * scaleMatrix * trsMatrix * Matrix3x2.CreateTranslation(corner) * matrix;
        base.Draw();
        (gui.Matrix, gui.Color) = (matrix, color);
        if (aniLabel?.Background != null) aniLabel.Draw();
    }
}
