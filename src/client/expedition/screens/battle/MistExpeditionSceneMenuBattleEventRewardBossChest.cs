/*
 * Shows the boss's chest growing, opening and sending out its rewards one by one. OnPush makes a
 * hidden copy of chestItem for each reward and gives it a start and a place; Update then leads
 * chestAnimeStep from Waits through Grows and Flies to Over. Each copy moves by itself and reports
 * its landing through animeCallback, and the last landing brings the confirm button. Confirming
 * settles the expedition and, when that is done, replaces this menu with the settlement.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The dragon's hoard: its chest opens, and what is in it flies out. It comes into the bag when the expedition is settled.</summary>
public sealed class MistExpeditionSceneMenuBattleEventRewardBossChest : WYXMenu
{
    private const int Over = -1, Waits = 0, Grows = 1, Flies = 2;
    /// <summary>
    /// Arrived is how near a scale must come to its goal to count as there. Halo is added on each
    /// side of the chest for its light: a chest 200 wide gets a light 300 wide.
    /// </summary>
    private const float Arrived = 0.001f, Halo = 50;

    public float showChestTime = 1, showChestItemSpanTime, mulSpeed = 1;
    public Vector2 chestFromScale = Vector2.One, chestToScale = Vector2.One, chestItemFromScale, chestItemToScale = Vector2.One, chestItemCenter, chestItemSpacing;
    public int chestItemColumnCount = 3;
    public Label back = null!, rays = null!, chest = null!, titleLabel = null!;
    public FlashLabel chestLight = null!;
    public MistExpeditionSceneMenuBattleEventRewardBossChestItem chestItem = null!;
    public BlowUpButton confirmBtn = null!;

    /// <summary>
    /// The copies made by OnPush; this menu owns them and destroys them in Forget.
    /// </summary>
    private readonly List<MistExpeditionSceneMenuBattleEventRewardBossChestItem> itemList = [];
    /// <summary>
    /// timer counts the seconds since the push, and chestItemAnimeTimer is the moment on it when
    /// the next thing may fly.
    /// </summary>
    private float timer, chestItemAnimeTimer;
    /// <summary>
    /// chestItemActiveIndex is the next thing to start, while itemCount is how many have yet to
    /// land. They differ because several can be in the air at once.
    /// </summary>
    private int chestAnimeStep, chestItemActiveIndex, itemCount;

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        foreach (var part in (UIObject[])[back, chest, titleLabel, chestLight, confirmBtn]) part.Init();
        titleLabel.txt = Datas.getArString("Expedition.BossChest_Title");
        confirmBtn.BeOnlyAnswer();
        confirmBtn.OnClick = OnConfirmBtnClick;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Forget();
        foreach (var (id, count) in Expedition.GetBossChestRewardData())
        {
            var made = Copies.Of(chestItem);
            made.Init();
            made.SetVisible(false);
            made.SetData(_Global.INT32(id), count);
            made.SetAnimeForm(chest.rect.Center, chestItemFromScale);
            made.animeCallback = OnItemAnimePlayFinish;
            itemList.Add(made);
        }
        // A second loop, because a place depends on how many things there are in all.
        for (var i = 0; i < itemList.Count; i++) itemList[i].SetAnimeTo(PlaceOf(i, itemList.Count), chestItemToScale);
        (itemCount, timer, chestAnimeStep, chestItemActiveIndex) = (itemList.Count, 0, Waits, 0);
        (chest.scaleX, chest.scaleY) = (chestFromScale.X, chestFromScale.Y);
        chest.setBackground("gamble_box", TextureType.BUTTON);
        setBoxDisable();
    }

    /// <summary>Rows around the middle, each with its own things around its middle.</summary>
    internal Vector2 PlaceOf(int index, int count)
    {
        // With 3 columns and 5 things there are (5 + 2) / 3 = 2 rows. Index 4 is in row 1, which
        // holds 5 - 3 = 2 things, so it lies half a spacing right of the centre and half a spacing
        // further along the rows. Without a positive column count, everything goes into one row.
        var across = chestItemColumnCount > 0 ? chestItemColumnCount : Math.Max(1, count);
        var (rows, row) = ((count + across - 1) / across, index / across);
        var inRow = Math.Min(across, count - row * across);
        return chestItemCenter + chestItemSpacing * new Vector2(Off(index % across, inRow), Off(row, rows));

        // Relies on whole-number division: 3 places give -1, 0, 1, and 2 places give -0.5, 0.5.
        static float Off(int place, int of) => place - of / 2 + (of % 2 == 0 ? 0.5f : 0);
    }

    public void setBoxDisable()
    {
        chest.SetVisible(false);
        chestLight.SetVisible(false);
    }

    public override void Update()
    {
        base.Update();
        timer += Stage.Current.Clock.Delta;
        if (chestAnimeStep == Waits && timer >= showChestTime)
        {
            chest.SetVisible(true);
            chestLight.SetVisible(true);
            chestLight.Begin(0.4f, 1, 1);
            chestAnimeStep = Grows;
        }
        else if (chestAnimeStep == Grows) DoChestAnime();
        else if (chestAnimeStep == Flies && timer >= chestItemAnimeTimer) NextItem();
        if (chestLight.visible)
        {
            // Follows the chest's rectangle in each frame while the light can be seen.
            chestLight.rect = new(chest.rect.X - Halo, chest.rect.Y - Halo, chest.rect.Width + 2 * Halo, chest.rect.Height + 2 * Halo);
            chestLight.Update();
        }
        foreach (var item in itemList) item.Update();
        confirmBtn.Update();
    }

    public void DoChestAnime()
    {
        // Each frame covers a share of the way that is left: at speed 1 and 0.1 seconds a frame, a
        // scale going from 1 to 2 becomes 1.1, then 1.19. The cap of 1 keeps a long frame from
        // overshooting.
        var part = Math.Min(1, mulSpeed * Stage.Current.Clock.Delta);
        (chest.scaleX, chest.scaleY) = (float.Lerp(chest.scaleX, chestToScale.X, part), float.Lerp(chest.scaleY, chestToScale.Y, part));
        // Such steps come ever closer without quite arriving, hence the tolerance. The width alone
        // decides when the chest opens.
        if (MathF.Abs(chest.scaleX - chestToScale.X) >= Arrived) return;
        chest.setBackground("gamble_box_open", TextureType.BUTTON);
        chestAnimeStep = Flies;
        chestItemAnimeTimer = timer + showChestItemSpanTime;
        // An empty chest has nothing that could land and report, so the button is called up here.
        if (itemList.Count == 0) OnItemAnimePlayFinish();
    }

    private void NextItem()
    {
        // One thing starts per call, so even with a span of 0 they leave one frame apart. The
        // chest disappears as soon as the last one has started, while that one is still flying.
        chestItemAnimeTimer = timer + showChestItemSpanTime;
        if (chestItemActiveIndex < itemList.Count) itemList[chestItemActiveIndex++].Active();
        if (chestItemActiveIndex < itemList.Count) return;
        chestAnimeStep = Over;
        setBoxDisable();
    }

    public void OnItemAnimePlayFinish()
    {
        if (--itemCount <= 0) confirmBtn.DefaultShow();
    }

    /// <summary>
    /// The menu closes and the settlement opens from the callback, so neither happens before Settle
    /// calls it.
    /// </summary>
    public void OnConfirmBtnClick() => Expedition.Settle(() =>
    {
        MenuMgr.Instance.PopMenu(menuName);
        MistExpeditionMenuManager.ShowSettlement();
    });

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        back.Draw();
        // The rays appear when the chest opens and stay after it has gone.
        if (chestAnimeStep is Flies or Over) rays.Draw();
        titleLabel.Draw();
        chestLight.Draw();
        chest.Draw();
        foreach (var item in itemList) item.Draw();
        confirmBtn.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        Forget();
    }

    private void Forget()
    {
        foreach (var item in itemList) TryDestroy(item);
        itemList.Clear();
    }
}

/// <summary>A thing that flies out of the chest to its place, where its name and count appear.</summary>
public sealed class MistExpeditionSceneMenuBattleEventRewardBossChestItem : UIObject
{
    private const float Arrived = 0.001f;

    public Label bg = null!, icon = null!, nameLabel = null!, countLabel = null!;
    public float mulSpeed = 10;
    public Vector2 nameLabelIntervalPos, countLabelIntervalPos;
    [Live] public Action? animeCallback { get; set; }

    /// <summary>
    /// at and scale are the present state, moved from the from values to the to values.
    /// SetAnimeForm and SetAnimeTo must both have been called before Active.
    /// </summary>
    private Vector2 fromPos, toPos, at, scale = Vector2.One, fromScale = Vector2.One, toScale = Vector2.One;
    private bool isActive;

    public void SetData(int id, int count)
    {
        nameLabel.txt = Datas.getArString("itemName.i" + _Global.ToString(id));
        countLabel.txt = _Global.Times(count);
        (icon.useTile, icon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(id));
        // Name and count start out invisible; DoAnime brings them in along the way.
        foreach (var label in new[] { nameLabel, countLabel }) (label.alphaEnable, label.alpha) = (true, 0);
    }

    public void SetAnimeForm(Vector2 pos, Vector2 size) => (fromPos, fromScale) = (pos, size);
    public void SetAnimeTo(Vector2 pos, Vector2 size) => (toPos, toScale) = (pos, size);

    public void Active()
    {
        (at, scale, isActive) = (fromPos, fromScale, true);
        SetVisible(true);
        // Puts the parts at the start at once, so that nothing is drawn at an old place before the
        // next Update.
        Put();
    }

    public override void Update()
    {
        if (isActive) DoAnime();
    }

    public void DoAnime()
    {
        var part = Math.Min(1, mulSpeed * Stage.Current.Clock.Delta);
        (at, scale) = (Vector2.Lerp(at, toPos, part), Vector2.Lerp(scale, toScale, part));
        // away is the larger of the two distances along the axes, far the straight way from start
        // to place. On a level flight of 200 with 50 left, the labels are at 1 - 50 / 200 = 0.75.
        // far is at least 1, so a start equal to the place doesn't divide by zero.
        var (away, far) = (MathF.Max(MathF.Abs(at.X - toPos.X), MathF.Abs(at.Y - toPos.Y)), MathF.Max(1, Vector2.Distance(fromPos, toPos)));
        Show(1 - Math.Min(1, away / far));
        // Near enough, it takes its exact place and stops. isActive is cleared before the
        // callback, so each flight reports its landing once.
        if (away < Arrived)
        {
            (at, scale, isActive) = (toPos, toScale, false);
            Show(1);
            animeCallback?.Invoke();
        }
        Put();

        void Show(float alpha) => nameLabel.alpha = countLabel.alpha = alpha;
    }

    private void Put()
    {
        foreach (var (label, off) in (ReadOnlySpan<(Label, Vector2)>)[(bg, default), (icon, default), (nameLabel, nameLabelIntervalPos), (countLabel, countLabelIntervalPos)])
        {
            (label.scaleX, label.scaleY) = (scale.X, scale.Y);
            // Centres each part on the thing's position plus its own offset; the offsets don't
            // grow with the scale.
            label.setXY(at.X + off.X - label.rect.Width / 2, at.Y + off.Y - label.rect.Height / 2);
        }
    }

    public override void Draw()
    {
        if (!visible) return;
        bg.Draw();
        icon.Draw();
        nameLabel.Draw();
        countLabel.Draw();
    }
}
