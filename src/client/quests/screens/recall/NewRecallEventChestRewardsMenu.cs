/*
 * Plays the opening of a claimed chest and shows what was in it. OnPush puts the chest's picture
 * where the chest stood and adds the rewards to the player's items. Update waits a moment and then
 * starts the flight; when that ends, OnPlayFinish hides the chest, lays out a copy of
 * rewardTemplate for each reward and shows the button that closes the menu. OnPopOver removes the
 * flight and the copies, whether or not the flight has ended.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A chest flies up from where it was pressed, and opens.</summary>
public sealed class NewRecallEventChestRewardsMenu : WYXMenu
{
    private const float Pause = 0.3f, Halo = 50;

    public SimpleLabel backLabel = null!;
    public Label picBoxesLabel = null!;
    public FlashLabel backlightFlashLabel = null!;
    public Button quitBtn = null!;
    public NewRecallEventReward rewardTemplate = null!;
    /// <summary>Where the chest flies to, and how.</summary>
    public RectF toBoxesRect;
    public float s, v = 1.8f, a = -1.35f;
    /// <summary>
    /// Must be above zero, since Places divides by it.
    /// </summary>
    public int chestItemColumnCount = 3;
    public Vector2 chestItemCenterPos, chestItemSpacingPos;

    private readonly List<NewRecallEventReward> rewardsComposeUIObjList = [];
    private NewRecallEventChestRewards? loginChstRewards;
    private LineGUIAnimation? flight;
    private float timer;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("RecallEvent.Claimed");
        // Copies left from an earlier showing would otherwise be drawn with the new ones.
        Clear();
        picBoxesLabel.setBackground("Beginners-offer_gamble", TextureType.ICON_ELSE);
        picBoxesLabel.SetVisible(false);
        backlightFlashLabel.setBackground("payment_light", TextureType.DECORATION);
        backlightFlashLabel.Init();
        backlightFlashLabel.Begin(0.4f, 1, 1);
        backlightFlashLabel.SetVisible(false);
        // Hidden until OnPlayFinish, so the button doesn't close the menu before the rewards are
        // seen.
        quitBtn.SetVisible(false);
        quitBtn.BeOnlyAnswer();
        quitBtn.OnClick = close;
        (timer, flight) = (0, null);
        SoundMgr.Instance.PlayEffect("rare_drop", TextureType.AUDIO);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        loginChstRewards = param as NewRecallEventChestRewards;
        if (loginChstRewards == null) return;
        // The picture is a square of the shorter side about the same centre: a form of 80 by 60
        // centred on (100, 100) gives a square of 60 from (70, 70).
        var (from, size) = (loginChstRewards.form.Center, Math.Min(loginChstRewards.form.Width, loginChstRewards.form.Height));
        picBoxesLabel.rect = new(from.X - size / 2, from.Y - size / 2, size, size);
        // They are his, whether he waits for the chest or not.
        foreach (var reward in loginChstRewards.rewards) MyItems.Instance.AddItem(reward.ItemId, reward.ItemCount);
    }

    public override void Update()
    {
        base.Update();
        // Once flight is set this doesn't run again, though the timer goes on counting.
        if ((timer += Stage.Current.Clock.Delta) >= Pause && flight == null)
        {
            picBoxesLabel.SetVisible(true);
            backlightFlashLabel.SetVisible(true);
            flight = GUIAnimationManager.Instance.CreateLineAnimation(OnPlayFinish, picBoxesLabel, picBoxesLabel.rect, toBoxesRect, s, v, a);
        }
        var chest = picBoxesLabel.rect;
        // Set anew each frame so that the light follows the flying chest, 50 wider on each side: a
        // chest of 60 has a light of 160.
        backlightFlashLabel.rect = new(chest.X - Halo, chest.Y - Halo, chest.Width + 2 * Halo, chest.Height + 2 * Halo);
        backlightFlashLabel.Update();
    }

    private void OnPlayFinish()
    {
        picBoxesLabel.SetVisible(false);
        backlightFlashLabel.SetVisible(false);
        // Without rewards from OnPush the list is empty, and only the button appears.
        InstantiateRewardsItem(loginChstRewards?.rewards ?? []);
        quitBtn.SetVisible(true);
    }

    private void InstantiateRewardsItem(List<SeasonPassMapReward> rewards)
    {
        foreach (var (i, place) in Places(rewards.Count, chestItemColumnCount).Index())
        {
            var shown = Copies.Of(rewardTemplate);
            shown.Init();
            shown.SetRowData(rewards[i]);
            shown.setXY(chestItemCenterPos.X + place.X * chestItemSpacingPos.X, chestItemCenterPos.Y + place.Y * chestItemSpacingPos.Y);
            rewardsComposeUIObjList.Add(shown);
        }
    }

    /// <summary>Where each reward stands, in cells from the middle: rows of so many, each centred. Full rows end on the middle line, others lie about it.</summary>
    internal static IEnumerable<(float X, float Y)> Places(int count, int columns)
    {
        // Five rewards in three columns make two rows, with above = 1 and down = 0.5. The first
        // row has X -1, 0, 1 at Y -0.5, and the second X -0.5, 0.5 at Y 0.5. Six make two full
        // rows, at Y -1 and 0.
        var (full, isFull) = (count / columns, count % columns == 0);
        var rows = isFull ? full : full + 1;
        var (above, down) = isFull ? (rows - 1, 0) : (rows / 2, rows % 2 == 0 ? 0.5f : 0);
        for (var i = 0; i < count; i++)
        {
            var (row, column) = (i / columns, i % columns);
            // The last row may be shorter, and is centred by its own width. An even width has no
            // middle cell, so it moves by half a cell.
            var wide = Math.Min(columns, count - row * columns);
            yield return (column - wide / 2 + (wide % 2 == 0 ? 0.5f : 0), row - above + down);
        }
    }

    public override void DrawItem()
    {
        if (!visible) return;
        title?.Draw();
        backLabel.Draw();
        backlightFlashLabel.Draw();
        picBoxesLabel.Draw();
        foreach (var reward in rewardsComposeUIObjList) reward.Draw();
        quitBtn.Draw();
    }

    private void Clear()
    {
        foreach (var reward in rewardsComposeUIObjList) TryDestroy(reward);
        rewardsComposeUIObjList.Clear();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // A flight cut short must not go on moving the picture of a closed menu, or call
        // OnPlayFinish.
        if (flight != null) GUIAnimationManager.Instance.Remove(flight);
        Clear();
    }
}
