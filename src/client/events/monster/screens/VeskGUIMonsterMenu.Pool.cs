using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The gems that the monster guards, and who else has won some.
public sealed partial class VeskGUIMonsterMenu
{
    private const float PoolStep = 0.2f, AwardFirst = 2, AwardPause = 22.5f, AwardTime = 10;
    private const int Leap = 100, Stride = 5;

    public Label poolBack = null!, eventLabel = null!;
    public TweenText pool = null!;

    private int curPool, curTarget;
    private Tween poolTS, award;
    /// <summary>The award that is being told has another pass before it.</summary>
    private bool isMid;

    private void InitPool()
    {
        (curPool, curTarget, poolTS, award, isMid, pool.value) = (0, 0, default, default, false, 0);
        eventLabel.SetVisible(false);
        eventLabel.mystyle.RichText = false;        // names of players stand in it
        Every(PoolStep, PoolStep, NewPoolTween);
        Every(AwardFirst, AwardPause, InvokeTweenEvent);
    }

    public void RefreshPool() => curTarget = Boss.Pool;

    /// <summary>The counter leaps close to the pool and walks the rest; a pool that was emptied jumps.</summary>
    private void NewPoolTween()
    {
        var next = Next(curPool, curTarget);
        if (next > curPool)
        {
            pool.value = curPool;
            pool.Begin(PoolStep, next);
            poolTS = new(1, 0, PoolStep);
        }
        else if (pool.value != next) pool.Begin(0, next);
        curPool = next;
    }

    internal static int Next(int shown, int target) => shown + Leap < target ? target - Leap : shown < target ? Math.Min(target, shown + Stride) : target;

    /// <summary>Each award crosses the picture twice.</summary>
    private void InvokeTweenEvent()
    {
        if (!MonsterController.Instance.monsterEventList.TryDequeue(out var won)) return;
        eventLabel.txt = Datas.GetFormattedString("Chat.Labyrinth_Text1", won.ServerName, won.PlayerName, won.Gems);
        eventLabel.SetVisible(true);
        isMid = true;
        Pass();
    }

    private void Pass() => award = new(rect.Width, -eventLabel.rect.Width, AwardTime);

    private void TweenMid()
    {
        if (isMid) Pass();
        else eventLabel.SetVisible(false);
        isMid = false;
    }

    private void MoveAward()
    {
        if (award.Step()) TweenMid();
        eventLabel.rect.X = award.Value;
    }

    /// <summary>It beats as long as it grows.</summary>
    private void DrawPool()
    {
        var (gui, matrix) = (Gui.Current, Gui.Current.Matrix);
        poolTS.Step();
        if (!poolTS.Done) gui.Matrix = Matrix3x2.CreateScale(1 + 0.12f * poolTS.Value, gui.ToCanvas(pool.rect.Center)) * matrix;
        pool.Draw();
        gui.Matrix = matrix;
    }
}
