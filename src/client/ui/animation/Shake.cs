using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Moves all that its owner draws between <see cref="ShakeMatrixBegin"/> and <see cref="ShakeMatrixEnd"/> along a path of
/// offsets. Path and pace come from the screen's file.
/// </summary>
public sealed class Shake : ICopied
{
    public enum END_TYPE { NOT_RECOVER, RECOVER }

    public enum NEXT_TYPE { NOT_PAUSE, PAUSE }

    /// <summary>Whether it comes back to rest after the last offset.</summary>
    public END_TYPE endType = END_TYPE.RECOVER;
    /// <summary>Whether it waits after each part of the way, until <see cref="RecoverShake"/>.</summary>
    public NEXT_TYPE nextType;
    public Vector2[] shakeLocation = [];
    /// <summary>How fast the widgets move, in units a second.</summary>
    public float speedShake;
    /// <summary>Runs of the whole path, and the seconds between them.</summary>
    public int repeatTime = 1;
    public float repeatInterval;

    private Vector2 endLocation, curLocation, speedTrans;
    private int curLocationIndex, curRepeatTime;
    private float curRepeatInterval;
    private bool isInShake, isInRepeatInterval;
    private Matrix3x2 matrix;
    private Action? endFunction;
    private Action<int>? nextFunction;

    public Matrix3x2 TrsMatrix { get; private set; } = Matrix3x2.Identity;

    public void Init()
    {
        Rest();
        (endFunction, nextFunction) = (null, null);
    }

    /// <summary>Puts all in its place. The function is called after the last run.</summary>
    public void Init(Action? endFunction)
    {
        Rest();
        this.endFunction = endFunction;
    }

    private void Rest()
    {
        TrsMatrix = Matrix3x2.Identity;
        (isInShake, isInRepeatInterval, curRepeatTime) = (false, false, 0);
    }

    public void SetEndFunction(Action? endFunction) => this.endFunction = endFunction;
    /// <summary>Told the number of each part of the way that begins, from 1 on.</summary>
    public void SetNextFunction(Action<int>? nextFunction) => this.nextFunction = nextFunction;
    public void SetNextType(NEXT_TYPE type) => nextType = type;

    public void Begin()
    {
        (isInShake, isInRepeatInterval, curLocationIndex, curLocation) = (true, false, 0, Vector2.Zero);
        Aim(shakeLocation.Length > 0 ? shakeLocation[0] : Vector2.Zero);
    }

    public void RecoverShake() => isInShake = true;

    private void Aim(Vector2 end)
    {
        endLocation = end;
        speedTrans = end == curLocation ? Vector2.Zero : Vector2.Normalize(end - curLocation) * speedShake;
    }

    public void Update()
    {
        if (!isInShake) return;
        var time = Stage.Current.Clock.Delta;
        if (isInRepeatInterval)
        {
            curRepeatInterval -= time;
            if (curRepeatInterval <= 0) Begin();
            return;
        }
        var step = speedTrans * time;
        var (across, down) = (Go(ref curLocation.X, endLocation.X, step.X), Go(ref curLocation.Y, endLocation.Y, step.Y));
        Place();
        if (!across || !down) return;
        if (nextType == NEXT_TYPE.PAUSE) isInShake = false;   // before anybody is told, for he may let it go on
        if (!Next(nextFunction)) EndRun();
    }

    /// <summary>Moves a value towards its end by one step. True when it has arrived.</summary>
    private static bool Go(ref float at, float end, float step)
    {
        var arrives = MathF.Abs(end - at) <= MathF.Abs(step);
        at = arrives ? end : at + step;
        return arrives;
    }

    private void Place() => TrsMatrix = Matrix3x2.CreateTranslation(curLocation);

    /// <summary>The next part of the way; false when there is none.</summary>
    private bool Next(Action<int>? told)
    {
        curLocation = endLocation;
        curLocationIndex++;
        if (curLocationIndex > shakeLocation.Length || curLocationIndex == shakeLocation.Length && endType == END_TYPE.NOT_RECOVER) return false;
        Aim(curLocationIndex < shakeLocation.Length ? shakeLocation[curLocationIndex] : Vector2.Zero);
        told?.Invoke(curLocationIndex);
        return true;
    }

    private void EndRun()
    {
        if (++curRepeatTime < repeatTime)
        {
            (isInRepeatInterval, curRepeatInterval) = (true, repeatInterval);
            return;
        }
        (isInShake, curRepeatTime) = (false, 0);
        endFunction?.Invoke();
    }

    /// <summary>Jumps to the next part of the way, and tells nobody.</summary>
    public void ForceNext()
    {
        Next(null);
        Place();
    }

    /// <summary>To be called around the drawing in each event, also at rest.</summary>
    public void ShakeMatrixBegin()
    {
        matrix = Gui.Current.Matrix;
        Gui.Current.Matrix = matrix * TrsMatrix;
    }

    public void ShakeMatrixEnd() => Gui.Current.Matrix = matrix;
}
