using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// How the wheel turns: by a flick or by itself, on and on until the prize is known, and then to it.
public sealed partial class WheelGameTurnplate
{
    private const float SlotAngle = MathF.PI / 4, WeakestFlick = MathF.PI / 8, WeakestRoll = MathF.PI / 2;
    private const float gm_stopTime = 1.5f, gm_minSpeed = MathF.PI, gm_waitMinTime = 2,
        gm_waitForReviewTime = 1, FlickTime = 0.1f, m_beginStartColorTurnTime = 0.6f, delayTurnTime = 1;
    private const float oneTurnAngleSpeed = 15, wheelPanelARound = 4;
    private const int LockBox = 9, None = -1;

    private double m_startRollTime;
    private float m_startAngleSpeed, m_startAngle, m_startClickAngle, m_lastSpeed, m_stopOnItemTime, slowing;
    private int m_lastClickIdx = None, stopSlot;
    /// <summary>Where the hand was in the last moment: in the very last frame a mouse often rests.</summary>
    private readonly Queue<(double At, Vector2 Point)> hand = [];

    private static Input Pointer => Stage.Current.Input;
    private static float S(float x) => (x = Math.Clamp(x, 0, 1)) * x * (3 - 2 * x);

    private float Passed => (float)(Stage.Current.Clock.Now - m_startRollTime);

    private void Begin(Action step)
    {
        m_startRollTime = Stage.Current.Clock.Now;
        m_pfnUpdate = step;
    }

    /// <summary>At rest: who presses a prize, or the great box, reads about it.</summary>
    private void priv_checkForClickWheel()
    {
        if (Pointer.Down())
        {
            m_lastClickIdx = IsOnRing(TouchPoint) ? SlotAt(TouchPoint) : m_keyArea.rect.Contains(TouchPoint) ? LockBox : None;
            return;
        }
        if (m_lastClickIdx == None || Pointer.Held()) return;
        var pressed = m_lastClickIdx;
        m_lastClickIdx = None;
        if (pressed == LockBox)
        {
            if (m_keyArea.rect.Contains(TouchPoint)) ShowPrize(m_wheelGameData.prizeInboxId, WheelGameEnumType.GrandPrize);
        }
        else if (SlotAt(TouchPoint) == pressed && pressed < m_wheelGameData.itemsId.Length) ShowPrize(m_wheelGameData.itemsId[pressed], m_wheelGameData.TypeOf(pressed));
    }

    private void ShowPrize(int item, WheelGameEnumType type)
    {
        if (item < 1) return;
        MenuMgr.Instance.PushMenu("ChestDetail", new ChestContents(item, (int)MyItems.GetItemCategoryByItemId(item))
        {
            WheelPrize = item == WheelRules.Key ? null : (int)type,
        }, Zoom);
    }

    /// <summary>Goes on once a roll, or nine, are paid: straight to the prize, or by turning the wheel.</summary>
    public void SkipTheAnimation(int count)
    {
        var byHand = m_IsSpin;
        m_IsSpin = false;
        if (Skips) priv_wheelGameReward(count);
        else if (byHand) AwaitHand();
        else
        {
            priv_wheelGameReward(count);
            priv_readyOneTurnRoundValid();
        }
    }

    /// <summary>The player is to turn the wheel. He may also leave: the paid roll is there when he comes back.</summary>
    private void AwaitHand()
    {
        m_menuHead?.wheelGameRollEnd();
        priv_beginValid();
    }

    private void priv_readyOneTurnRoundValid()
    {
        priv_beginValid();
        After(delayTurnTime, priv_beignOneTurnRoung);
    }

    private void priv_beignOneTurnRoung()
    {
        if (m_wheelPanel == null) return;
        m_wheelPanel.Round = wheelPanelARound;
        priv_turnRound(oneTurnAngleSpeed);
    }

    private void priv_beginValid()
    {
        shownLights = 1;
        Begin(priv_updateStartValid);
    }

    private void priv_updateStartValid()
    {
        Brighten(S(Passed / m_beginStartColorTurnTime));
        if (Passed > m_beginStartColorTurnTime) m_pfnUpdate = priv_waitForTouch;
    }

    /// <summary>The text above blinks until the player has taken hold of the wheel.</summary>
    private void priv_waitForTouch()
    {
        tabTheChest.txt = Datas.getArString("WheelGame.TurnIt");
        (tabTheChest.alphaEnable, tabTheChest.alpha) = (true, Stage.Current.Clock.Now % 1 < 0.5 ? 0.6f : 1);
        if (!Pointer.Down() || !IsOnRing(TouchPoint)) return;
        (m_startClickAngle, m_startAngle) = (AngleOf(TouchPoint), m_wheelPanel!.Round);
        hand.Clear();
        tabTheChest.alphaEnable = false;
        m_pfnUpdate = priv_waitForReleaseTouch;
    }

    private void priv_waitForReleaseTouch()
    {
        var now = Stage.Current.Clock.Now;
        while (hand.Count > 2 && now - hand.Peek().At > FlickTime) hand.Dequeue();
        if (Pointer.Held())
        {
            hand.Enqueue((now, TouchPoint));
            m_wheelPanel!.Round = AngleOf(TouchPoint) - m_startClickAngle + m_startAngle;
            return;
        }
        var speed = FlickSpeed();
        if (MathF.Abs(speed) >= WeakestFlick) priv_turnRound(speed);
        else m_pfnUpdate = priv_waitForTouch;
    }

    private float FlickSpeed()
    {
        if (hand.Count < 2) return 0;
        var (first, last) = (hand.Peek(), hand.Last());
        return MathF.IEEERemainder(AngleOf(last.Point) - AngleOf(first.Point), MathF.Tau) / (float)Math.Max(0.001, last.At - first.At);
    }

    /// <summary>A weak flick wins nothing: the wheel comes to rest, and can be taken hold of again.</summary>
    internal void priv_turnRound(float angleSpeed)
    {
        (m_startAngleSpeed, m_startAngle) = (angleSpeed, m_wheelPanel!.Round);
        if (MathF.Abs(angleSpeed) < WeakestRoll)
        {
            Begin(priv_updateStopSlowly);
            return;
        }
        ShowWhatPays();
        if (isOneRoll) priv_wheelGameReward(1);
        m_menuHead?.wheelGameRollStart();
        m_lastSpeed = angleSpeed;
        Begin(priv_gotoWheelWaitForResult);
    }

    private void priv_updateStopSlowly()
    {
        if (Passed >= gm_stopTime)
        {
            m_pfnUpdate = priv_waitForTouch;
            return;
        }
        m_wheelPanel!.Round = m_startAngle + m_startAngleSpeed * Passed * (1 - 0.5f * Passed / gm_stopTime);
        priv_waitForTouch();
    }

    private void priv_gotoWheelWaitForResult()
    {
        ShowLights();
        var (u, m) = (m_startAngleSpeed, MathF.CopySign(gm_minSpeed, m_startAngleSpeed));
        var v = Passed <= gm_waitMinTime ? u + Passed * (m - u) / gm_waitMinTime : m;
        m_wheelPanel!.Round += (v + m_lastSpeed) * Stage.Current.Clock.Delta * 0.5f;
        m_lastSpeed = v;
        if (Passed <= gm_waitMinTime || (rollType == Nine ? wheelGameNineDatas?.FirstOrDefault() : m_wheelGamePrize) is not { } prize) return;
        stopSlot = priv_getStopPos(prize);
        m_startAngle = m_wheelPanel.Round;
        (m_stopOnItemTime, slowing) = priv_getStopDistance(m_lastSpeed, stopSlot, m_startAngle, Random.Shared.NextSingle());
        Begin(priv_tryStop);
    }

    /// <summary>Where the prize lies on the wheel, whatever slot was told.</summary>
    private int priv_getStopPos(WheelGamePrize prize)
    {
        var items = m_wheelGameData.itemsId;
        if (prize.slot >= 0 && prize.slot < items.Length && items[prize.slot] == prize.itemid) return prize.slot;
        return Array.IndexOf(items, prize.itemid) is >= 0 and var slot ? slot : prize.slot is >= 0 and < 8 ? prize.slot : 0;
    }

    /// <summary>How long the wheel takes to come to rest with the slot below the pointer, not quite in its middle, and how it slows down.</summary>
    internal static (float Time, float Slowing) priv_getStopDistance(float speed, int slot, float from, float chance)
    {
        var way = (chance * 0.7f - 0.35f + 8 - slot) * SlotAngle - from;
        if (speed >= 0 && way < MathF.Tau) way += MathF.Tau;
        else if (speed < 0 && way > -MathF.Tau) way -= MathF.Tau;
        return (2 * way / speed, speed * speed / (-4 * way));
    }

    private void priv_tryStop()
    {
        ShowLights();
        var t = Math.Min(Passed, m_stopOnItemTime);
        m_wheelPanel!.Round = m_startAngle + t * (m_lastSpeed + t * slowing);
        if (Passed < m_stopOnItemTime) return;
        ShowWinner(stopSlot);
        Begin(priv_updateWaitForReview);
    }

    private void priv_updateWaitForReview()
    {
        ShowLights();
        Brighten(1 - S(Passed / gm_waitForReviewTime));
        if (Passed >= gm_waitForReviewTime) ShowResult();
    }

    /// <summary>Back to rest, unless a key of nine rolls still waits for its lock.</summary>
    private void priv_resetStage()
    {
        if (rollType == Nine && wheelGameNineKeys.TryDequeue(out var key))
        {
            m_wheelGamePrize = key;
            ShowLabels();
            m_pfnUpdate = priv_recvItemId;
            return;
        }
        (m_lastClickIdx, m_doorDistance, shownLights) = (None, 0, 0);
        tabTheChest.alphaEnable = false;
        Brighten(0);
        HideWinner();
        priv_loadCtrl();
        ShowLabels();
        priv_updateButtonState();
        m_pfnUpdate = priv_checkForClickWheel;
    }

    private Vector2 TouchPoint => PanelMotion.GetTouchPos() - rect.Position;

    /// <summary>The angle at which a point lies on the wheel, clockwise from the top.</summary>
    private float AngleOf(Vector2 point)
    {
        var from = point - lbWheelPanel.rect.Center;
        return MathF.Atan2(from.X, -from.Y);
    }

    /// <summary>Between the button in the middle and the rim.</summary>
    private bool IsOnRing(Vector2 point) => Vector2.Distance(point, lbWheelPanel.rect.Center) is var far && far <= lbWheelPanel.rect.Width / 2 && far >= btnSpin.rect.Width / 2;

    private int SlotAt(Vector2 point)
    {
        var turns = (AngleOf(point) + SlotAngle / 2 - m_wheelPanel!.Round) / MathF.Tau;
        return (int)((turns - MathF.Floor(turns)) * 8) % 8;
    }
}
