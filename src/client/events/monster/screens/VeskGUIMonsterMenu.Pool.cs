using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The gems that the monster guards, and who else has won some.
public sealed partial class VeskGUIMonsterMenu
{
    private const float PoolStep = 0.2f, PoolRun = 4, AwardFirst = 2, AwardPause = 22.5f, AwardTime = 10;
    private const int Leap = 100, Stride = 5;

    public Label poolBack = null!, eventLabel = null!;
    public TweenText pool = null!;

    private int curPool, curTarget;
    private Tween poolTS, award;
    private bool poolBeats;
    /// <summary>The award that is being told has another pass before it.</summary>
    private bool isMid;

    private void InitPool()
    {
        (curPool, curTarget, poolTS, poolBeats, award, isMid, pool.value) = (0, 0, default, false, default, false, 0);
        eventLabel.SetVisible(false);
        eventLabel.mystyle.RichText = false;        // names of players stand in it
        Every(PoolStep, PoolStep, NewPoolTween);
        Every(AwardFirst, AwardPause, InvokeTweenEvent);
    }

    public void RefreshPool(int bossType, MonsterEventData data) => SetPool(curPool, data.Of(bossType).Pool);

    /// <param name="shown">From here it counts on.</param>
    public void SetPool(int shown, int target) => (curPool, curTarget) = (shown, target);

    /// <summary>Counts up from nothing, beating all the while.</summary>
    public void RefreshPoolCoutt(int count)
    {
        (pool.value, poolBeats) = (0, true);
        SetPool(count, count);
        TweenText.Begin(pool, PoolRun, count);
        Cancel(StopRefreshPool);
        After(PoolRun, StopRefreshPool);
    }

    private void StopRefreshPool() => (poolBeats, poolTS) = (false, default);

    /// <summary>The counter leaps close to the pool and walks the rest; a pool that was emptied jumps.</summary>
    private void NewPoolTween()
    {
        if (poolBeats) return;
        var next = Next(curPool, curTarget);
        if (next > curPool)
        {
            pool.value = curPool;
            TweenText.Begin(pool, PoolStep, next);
            poolTS = new(1, 0, PoolStep);
        }
        else if (pool.value != next) TweenText.Begin(pool, 0, next);
        curPool = next;
    }

    internal static int Next(int shown, int target) => shown + Leap < target ? target - Leap : shown < target ? Math.Min(target, shown + Stride) : target;

    /// <summary>Each award crosses the picture twice.</summary>
    private void InvokeTweenEvent()
    {
        if (!MonsterController.Instance.monsterEventList.TryDequeue(out var won)) return;
        eventLabel.txt = Datas.GetFormattedString("Chat.Labyrinth_Text1", won.serverName, won.playerName, won.gems);
        eventLabel.SetVisible(true);
        isMid = true;
        Pass();
    }

    private void Pass() => award = new(rect.Width, -eventLabel.rect.Width, AwardTime);

    private void TweenMid()
    {
        if (isMid) Pass();
        else TweenFinish();
        isMid = false;
    }

    private void TweenFinish() => eventLabel.SetVisible(false);

    private void MoveAward()
    {
        if (award.Step()) TweenMid();
        eventLabel.rect.X = award.Value;
    }

    /// <summary>Draws the pool of prizes, which beats like a heart as long as it grows.</summary>
    private void DrawPool()
    {
        var (gui, matrix) = (Gui.Current, Gui.Current.Matrix);
        poolTS.Step();
        if (poolBeats && poolTS.Done) poolTS = new(1, 0, PoolStep * 2);
        if (!poolTS.Done) gui.Matrix = Matrix3x2.CreateScale(1 + 0.12f * poolTS.Value, gui.ToCanvas(pool.rect.Center)) * matrix;
        pool.Draw();
        gui.Matrix = matrix;
    }
}
