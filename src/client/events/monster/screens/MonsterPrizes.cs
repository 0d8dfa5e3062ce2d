/*
 * Keeps the latest prizes as a row that can be dragged, and shows a new one twice for a while: as
 * a copy that flies from the monster and as a row that moves into the strip. Init fills the row
 * from the controller's monsterRewardList, Add puts new ones in front, and Update moves rows,
 * flying copies and the drag. The controller's list has its newest prize at the end, so it is read
 * backwards, and it must hold the new prizes before Add is called.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The strip of what the monsters have dropped, the newest first: it can be dragged. New prizes fly there from the monster.</summary>
public sealed class MonsterPrizes : UIObject
{
    private const int Step = 100;

    public Label rewardBG = null!, emptyNote = null!;
    public RewardListItem rewardTemplate = null!, tweenReward = null!;

    /// <summary>The prizes in the strip, the newest first.</summary>
    private readonly List<RewardListItem> itemList = [];
    private readonly List<RewardListItem> tweeenItemList = [];
    private readonly PanelMotion motion;

    public MonsterPrizes() => motion = new(() => rect) { Vertical = false, moveThreshold = 6, s_fAcceloration = 1000 };

    /// <summary>A prize was pressed, which lies there on the screen.</summary>
    public Action<int, RectF>? OnPrize { get; set; }

    private static List<(int Item, int Count)> rewardList => MonsterController.Instance.monsterRewardList;

    public override void Init()
    {
        // Clears the rows first, so a second Init does not show the prizes twice.
        OnPopOver();
        emptyNote.txt = Datas.getArString("Labyrinth.NoPrizes");
        motion.Stop();
        motion.m_nOffSet = 0;
        for (var i = 0; i < rewardList.Count; i++) itemList.Add(Row(i, rewardList.Count, null, false));
        MoveOn(rewardList.Count);
    }

    /// <summary>The newest ones come in from the left, where they wait until those that fly have landed.</summary>
    public void Add(int count)
    {
        // The controller remembers 11 prizes at most: if a throw wins 13, only 11 can be read, and
        // a higher index from the end would throw.
        count = Math.Min(count, rewardList.Count);
        // Counts down so that the newest goes in last and ends up in front: for 3 prizes the
        // entries ^3, ^2, ^1 are inserted, and the strip begins with ^1.
        for (var i = count - 1; i >= 0; i--)
        {
            RewardListItem? oldest = null;
            // A full strip gives up its last row, which Row fills anew instead of making another
            // copy, so the strip stays at 11.
            if (itemList.Count >= MonsterController.MostRewards)
            {
                oldest = itemList[^1];
                itemList.RemoveAt(itemList.Count - 1);
            }
            itemList.Insert(0, Row(i, count, oldest, true));
            var flying = Copies.Of(tweenReward);
            flying.SetRowData(rewardList[^(i + 1)], false);
            flying.InitTweenPosition(GetX(count, i), GetXTo(i));
            tweeenItemList.Add(flying);
        }
        motion.Stop();
        motion.m_nOffSet = 0;
        MoveOn(count);
    }

    /// <summary>
    /// Spreads the starting places evenly about 300, 160 apart: one prize starts at 300, three at
    /// 140, 300 and 460.
    /// </summary>
    internal static int GetX(int count, int index) => index * 160 + (count - 1) * -80 + 300;
    internal static int GetXTo(int index) => index * Step;

    private RewardListItem Row(int index, int count, RewardListItem? used, bool later)
    {
        var row = used ?? Copies.Of(rewardTemplate);
        row.SetRowData(rewardList[^(index + 1)], later);
        // Of 3 new rows, row 0 gets 3 places and row 2 gets 1; MoveOn(3) then moves every row by
        // 300, the old ones too, which makes room in front.
        row.InitPosition(count - index, Step);
        // The place is worked out at the press, not here, because dragging changes m_nOffSet and
        // the rows move.
        row.OnClick = () => OnPrize?.Invoke(row.Item, row.rect with { X = rect.X + row.rect.X + motion.m_nOffSet, Y = rect.Y });
        return row;
    }

    private void MoveOn(int places)
    {
        foreach (var row in itemList) row.TweenPositionBegin(places * Step);
        // 11 rows take 1100, less the width of the strip. With few rows that would be 0 or
        // negative, so the limit is kept at 1 or more.
        motion.m_nMaxOffset = Math.Max(1, itemList.Count * Step - rect.Width);
        emptyNote.SetVisible(itemList.Count == 0);
    }

    public override void Update()
    {
        foreach (var row in itemList) row.Update();
        // Goes backwards because RemoveAt shifts the later ones down, and a forward loop would
        // skip one.
        for (var i = tweeenItemList.Count - 1; i >= 0; i--)
        {
            tweeenItemList[i].Update();
            if (!tweeenItemList[i].IsGone) continue;
            TryDestroy(tweeenItemList[i]);
            tweeenItemList.RemoveAt(i);
        }
        var input = Stage.Current.Input;
        // A drag must begin with a press inside the strip; a finger that slides in while held down
        // does not start one.
        motion.m_bTouch = rect.Contains(PanelMotion.GetTouchPos()) && (input.Down() || motion.m_bTouch && input.Held());
        motion.Step();
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        rewardBG.Draw();
        emptyNote.Draw();
        if (IsPaint() || motion.State == PanelMotion.Idle)
        {
            gui.BeginGroup(new(motion.m_nOffSet, 0, rect.Width - motion.m_nOffSet, rect.Height));
            foreach (var row in itemList) row.Draw();
            gui.EndGroup();
        }
        gui.EndGroup();
        motion.TakeWheel(rect);
    }

    /// <summary>Draws the prizes that fly, over all else on the screen.</summary>
    public void DrawFlying()
    {
        foreach (var prize in tweeenItemList) prize.Draw();
    }

    public override void OnPopOver()
    {
        // Rows and flying copies alike were made by Copies.Of and belong to this strip, so both
        // are destroyed before the lists forget them.
        foreach (var row in itemList.Concat(tweeenItemList)) TryDestroy(row);
        itemList.Clear();
        tweeenItemList.Clear();
    }
}
