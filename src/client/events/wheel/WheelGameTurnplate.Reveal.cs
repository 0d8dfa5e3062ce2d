/*
 * Shows a won prize and takes a won key to its lock, as a chain of steps that m_pfnUpdate runs
 * once a frame. ShowResult opens a prize menu, whose callback leads to priv_recvItemId or, after
 * nine rolls, to priv_resetStage, which hands over the queued keys one by one. From there come the
 * flight, the lock's colour and, if the key brought a grand prize, the door. Timed steps must be
 * started with Begin, since Passed counts from the moment it notes. The chain comes to rest
 * through priv_resetStage.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What was won is shown. A key flies into its lock; the last one opens the box.
public sealed partial class WheelGameTurnplate
{
    private const string Sounds = TextureType.AUDIO_WHEELGAME, OnePrize = "WheelGameChestPopMenu", ManyPrizes = "WheelGameTurnplateRewardChest", AtOnce = "trans_immediate";
    private const float m_moveKeyTime = 1, m_moveDoorTime = 0.7f;

    private Tile? m_moveKey;
    private RectF m_moveKeyStartRect, m_moveKeyEndRect;
    /// <summary>
    /// None while no lock is being filled; 0 would mean the first lock.
    /// </summary>
    private int m_openKeySlotIdx = None;
    /// <summary>
    /// Grows from 0 to half the height of m_keyArea; Show and priv_resetStage set it back to 0.
    /// </summary>
    private float m_doorDistance;

    private static void Play(string sound) => SoundMgr.Instance.PlayEffect(sound, Sounds);

    private void ShowResult()
    {
        // Otherwise priv_updateWaitForReview would call this again in the next frame and push a
        // second menu.
        m_pfnUpdate = null;
        Cancel(priv_beignOneTurnRoung);     // the prize was known before the wheel had begun to turn
        HideWinner();
        if (rollType == Nine) priv_popNineRollMenu();
        else if (m_wheelGamePrize is { } prize) priv_popOneRollMenu(prize);
        else priv_resetStage();
    }

    private void priv_popOneRollMenu(WheelGamePrize prize)
    {
        Play("Wyx_wheel_win2");
        MenuMgr.Instance.PushMenu(OnePrize,
            new WheelGameChestPopMenu.WheelGameParam(prize.itemid, prize.itemid == WheelRules.Key ? WheelGameChestPopMenu.Kind.Key : WheelGameChestPopMenu.Kind.Common, from =>
        {
            m_moveKeyStartRect = from;
            m_pfnUpdate = priv_recvItemId;
        }), AtOnce);
    }

    private void priv_popNineRollMenu() => MenuMgr.Instance.PushMenu(ManyPrizes, new WheelPrizes([.. wheelGameNineDatas!.Select(prize => (prize.itemid, 0L))], () =>
    {
        m_moveKeyStartRect = m_haveKeyCount.rect with { Width = 60, Height = 60 };
        wheelGameNineKeys.Clear();
        // With two keys among the nine the label reads "x 2"; priv_resetStage then takes the
        // first, and it reads "x 1".
        foreach (var prize in wheelGameNineDatas!)
            if (prize.keyslot.Length > 0) wheelGameNineKeys.Enqueue(prize);
        ShowLabels();
        m_pfnUpdate = priv_resetStage;
    }), AtOnce);

    private void priv_recvItemId()
    {
        m_pfnUpdate = null;
        // Other prizes have been in the bag since priv_wheelGameReward, so nothing is left to
        // play.
        if (m_wheelGamePrize is not { itemid: WheelRules.Key, keyslot: var locks })
        {
            priv_resetStage();
            return;
        }
        var known = m_wheelGameData.keySlot;
        // The first lock that differs is the one to fill: [0,1,0,0,0] against [0,1,1,0,0] gives 2.
        // Equal arrays, or an empty one, give None, and the flight is left out.
        m_openKeySlotIdx = Enumerable.Range(0, Math.Min(known.Length, locks.Length)).FirstOrDefault(i => known[i] != locks[i], None);
        // Stored at once, so that the next key of nine is compared with the locks as this one
        // leaves them.
        m_wheelGameData.keySlot = locks;
        if (m_openKeySlotIdx == None)
        {
            priv_resetStage();
            return;
        }
        m_moveKey = TextureMgr.Instance.IconSpt.GetTile("wi2401");
        m_moveKey?.rect = m_moveKeyStartRect;
        m_moveKeyEndRect = LockRect(m_openKeySlotIdx, new(40, 40), locks.Length);
        lockColor = EmptyLock;
        Begin(priv_moveKeyToLock);
    }

    private void priv_moveKeyToLock()
    {
        // S holds its result between 0 and 1, so a late last frame still puts the key exactly on
        // the lock.
        var (a, from, to) = (S(Passed / m_moveKeyTime), m_moveKeyStartRect, m_moveKeyEndRect);
        m_moveKey?.rect = new(from.X + (to.X - from.X) * a, from.Y + (to.Y - from.Y) * a, from.Width + (to.Width - from.Width) * a, from.Height + (to.Height - from.Height) * a);
        if (Passed <= m_moveKeyTime) return;
        m_moveKey = null;
        Play("Wyx_openLock");
        ShowLabels();
        Begin(priv_updateKeyColor);
    }

    private void priv_updateKeyColor()
    {
        lockColor = Blend(EmptyLock, FilledLock, S(Passed / m_moveDoorTime));
        priv_loadCtrl();
        if (Passed <= m_moveDoorTime) return;
        m_openKeySlotIdx = None;
        // The key has filled a lock, but brought no grand prize, so the door stays shut.
        if (m_wheelGamePrize!.prize < 1)
        {
            priv_resetStage();
            return;
        }
        Play("Wyx_openTrunk");
        Begin(priv_updateDoorDistance);
    }

    private void priv_updateDoorDistance()
    {
        // With a height of 200 this is 50 at half time and 100 at the end.
        m_doorDistance = S(Passed / m_moveDoorTime) * m_keyArea.rect.Height * 0.5f;
        priv_loadCtrl();
        if (Passed <= m_moveDoorTime) return;
        // The step must not run again while the menu or the server is awaited; GoOn sets the next
        // one.
        m_pfnUpdate = null;
        Play("Wyx_openTrunk_SuperGlow");
        var prize = m_wheelGamePrize!.prize;
        // Opened on the spot, the chest never enters the bag here, only its contents do. If that
        // fails, the inventory is loaded anew before the game goes on.
        if (m_IsForce) VeskNet.UseItemChest(prize, ShowContents, _ => MyItems.Instance.getInventoryData(GoOn));
        else MenuMgr.Instance.PushMenu(OnePrize, new WheelGameChestPopMenu.WheelGameParam(prize, WheelGameChestPopMenu.Kind.Grand, _ =>
        {
            MyItems.Instance.AddItem(prize);
            Owned.Instance.Settle();
            GoOn();
        }), AtOnce);
    }

    /// <summary>Shows what was in the grand prize, when its chest was opened on the spot.</summary>
    private void ShowContents(HashObject reply)
    {
        // Keys carry a leading i: "i15" with the value 3 becomes item 15, three times. A reply
        // without items gives an empty list.
        List<(int Item, long Count)> held = [.. (reply["items"] ?? []).Select(entry => (_Global.INT32(entry.Key.TrimStart('i')), _Global.INT64(entry.Value)))];
        foreach (var (item, count) in held) MyItems.Instance.AddItem(item, count);
        if (m_menuHead != null) MenuMgr.Instance.PushMenu(ManyPrizes, new WheelPrizes(held, GoOn), AtOnce);
    }

    /// <summary>Lets the game go on with empty locks.</summary>
    private void GoOn()
    {
        if (m_menuHead == null) return;
        m_wheelGameData.keySlot = new int[m_wheelGameData.keySlot.Length];
        m_pfnUpdate = priv_resetStage;
    }
}

/// <summary>Several prizes at once, and what follows when the player has seen them. A count of 0 is not shown.</summary>
public sealed record WheelPrizes(List<(int Item, long Count)> Items, Action CallBack);
