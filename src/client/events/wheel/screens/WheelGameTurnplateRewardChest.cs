/*
 * Shows several prizes at once in a centred grid and tells the caller when the player has seen
 * them. OnPush takes a WheelPrizes and makes a copy of the item template for each prize. The
 * confirm button and the back button both run OnConfirmBtnClick, which closes the menu and then
 * calls CallBack. The copies belong to this menu and are destroyed on closing and before a new set
 * is shown.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Several prizes of the wheel at once, three in a row.</summary>
public sealed class WheelGameTurnplateRewardChest : WYXMenu
{
    private const int chestItemColumnCount = 3;

    public Label bg = null!;
    public WheelGameTurnplateRewardChestItem itemTemplate = null!;
    public Button confirmBtn = null!;
    public Vector2 chestItemCenter = new(320, 420), chestItemSpacing = new(190, 200);

    private readonly List<WheelGameTurnplateRewardChestItem> itemList = [];
    /// <summary>
    /// The prizes whose CallBack is still owed; null once the player has confirmed.
    /// </summary>
    private WheelPrizes? shown;

    public override void Init()
    {
        base.Init();
        confirmBtn.BeOnlyAnswer();
        confirmBtn.OnClick = OnConfirmBtnClick;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Clear();
        shown = param as WheelPrizes;
        if (shown == null) return;
        // Rounds up: 4 prizes need (4 + 2) / 3 = 2 rows.
        var rows = (shown.Items.Count + chestItemColumnCount - 1) / chestItemColumnCount;
        for (var i = 0; i < shown.Items.Count; i++)
        {
            var item = Copies.Of(itemTemplate);
            item.SetData(shown.Items[i].Item, shown.Items[i].Count);
            // A full row has three, the last one what is left over: of 5 prizes, the second row
            // has 5 - 3 = 2.
            var (row, inRow) = (i / chestItemColumnCount, Math.Min(chestItemColumnCount, shown.Items.Count - i / chestItemColumnCount * chestItemColumnCount));
            // Centres each row by itself and the rows as a whole. Of 5 prizes, the last has column
            // 1 - 0.5 and row 1 - 0.5, so its middle is at (415, 520) with the default centre and
            // spacing.
            var place = chestItemCenter + chestItemSpacing * new Vector2(i % chestItemColumnCount - (inRow - 1) / 2f, row - (rows - 1) / 2f);
            item.setXY(place.X - item.rect.Width / 2, place.Y - item.rect.Height / 2);
            itemList.Add(item);
        }
    }

    public override void Update()
    {
        foreach (var item in itemList) item.Update();
    }

    public override void DrawBackground() => bg.Draw();

    public override void DrawItem()
    {
        foreach (var item in itemList) item.Draw();
        confirmBtn.Draw();
    }

    public void OnConfirmBtnClick()
    {
        var seen = shown;
        // Cleared before the menu is popped, so a second press can't run CallBack again. CallBack
        // comes last and may therefore open another menu over a closed one.
        shown = null;
        MenuMgr.Instance.PopMenu(menuName);
        seen?.CallBack();
    }

    public override bool OnBackButton()
    {
        OnConfirmBtnClick();
        // True tells the caller that the press has been dealt with here.
        return true;
    }

    public override void OnPopOver()
    {
        Clear();
        base.OnPopOver();
    }

    private void Clear()
    {
        foreach (var item in itemList) TryDestroy(item);
        itemList.Clear();
    }
}

/// <summary>A prize in its glow.</summary>
public sealed class WheelGameTurnplateRewardChestItem : UIObject
{
    public Label iconImg = null!, countLabel = null!, nameLabel = null!;
    public FlashLabel picBox = null!;

    public void SetData(int id, long count)
    {
        (iconImg.useTile, iconImg.tile) = (true, TextureMgr.Instance.LoadTileOfItem(id));
        nameLabel.txt = MyItems.GetRowName(id);
        // A count of 0 means that no number is shown, for prizes that come without one.
        countLabel.SetVisible(count != 0);
        countLabel.txt = "x" + _Global.NumFormat(count);
        picBox.Init();
        picBox.setBackground("payment_light", TextureType.DECORATION);
        picBox.IsLoop = true;
        picBox.Begin(0.4f, 1, 1);
        SetVisible(true);
    }

    public override void Update() => picBox.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        picBox.Draw();
        iconImg.Draw();
        nameLabel.Draw();
        countLabel.Draw();
        Gui.Current.EndGroup();
    }
}
