/*
 * Leads the player through the opening of one chest on two pages: the ways to open it, at the
 * controller's root, and the prizes, pushed on top. The chest and its finds don't come as a
 * parameter but are read from Treasure, which sets them before it pushes this menu. A click in a
 * row arrives at handleItemAction, goes by way of Open to the server, and comes back to
 * successOpenChest only if the answer is ok. OnPopOver clears the list, and OnPush fills it again.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>A treasure chest waits to be opened. A second page shows what was in it.</summary>
public sealed class TreasurePopmenu : PopMenu, IEventHandler
{
    public const string USE_STAKE_OPEN_CHEST = "useStakeOpenChest", BOX_ANIMATION_FINISH = "boxAnimationFinish", OPEN_CHEST = "openChest", BUY_STAKE = "buyStake";

    public Label devideLine = null!, l_Line2 = null!, chestIcon = null!, chestDes = null!;
    public BoxContent boxC = null!;
    public StakeContent stakeC = null!;

    private readonly NavigatorController controller = new();
    private int chestId;

    public override void Init()
    {
        base.Init();
        boxC.Init();
        stakeC.Init(this);
        chestIcon.useTile = true;
        devideLine.setBackground("between line", TextureType.DECORATION);
        l_Line2.setBackground("between line_list_small", TextureType.DECORATION);
        controller.clear();
        controller.Init();
        controller.push(stakeC);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        controller.pop3Root();
        // A copy taken at each push; buyStake compares it to see whether the menu has gone on to
        // another chest.
        chestId = Treasure.Instance.chestId;
        chestDes.txt = Datas.getArString("itemName.i" + Text(chestId));
        chestIcon.tile = TextureMgr.Instance.LoadTileOfItem(chestId);
        title?.txt = Datas.getArString("MessagesModal.CollectedTreasure");
        stakeC.resetDisplay();
    }

    public void handleItemAction(string action, object? param)
    {
        switch (action)
        {
            case USE_STAKE_OPEN_CHEST: useStake(param); break;
            // 0 stands for no key: Treasure then takes only the chest from the bag.
            case OPEN_CHEST: Open(0); break;
            case BUY_STAKE: buyStake(param); break;
            case BOX_ANIMATION_FINISH: animationFinish(); break;
        }
    }

    private static int Stake(object? param) => _Global.INT32((param as Hashtable)?["itemId"]);

    private void useStake(object? param) => Open(Stake(param));

    /// <summary>A key that was just bought opens the chest at once.</summary>
    private void buyStake(object? param)
    {
        // Kept from before the purchase, since a dialog and the server's answer lie in between. If
        // this is 7 and chestId is 9 when the callback runs, nothing is opened.
        var chest = chestId;
        Shop.Instance.swiftBuy(Stake(param), () =>
        {
            // swiftBuy has put the key into the bag by now, so the rows must be worked out anew to
            // show it as owned.
            stakeC.resetDisplay();
            if (chest == chestId) useStake(param);      // else he looks at another one by now, and keeps the key
        });
    }

    /// <summary>
    /// The chest and the key leave the bag only when the server agrees; a refusal leaves the page
    /// as it is.
    /// </summary>
    private void Open(int stake) => Treasure.Instance.openTreasureChest(chestId, stake, successOpenChest);

    internal void successOpenChest(HashObject[] prizes)
    {
        // The prizes are in the bag already and are only shown here. boxC is filled before it is
        // pushed; an empty array gets the text for an empty chest.
        boxC.SetRowData(prizes);
        chestDes.txt = Datas.getArString(prizes.Length > 0 ? "Common.TreasureChestContains" : "Common.TreasureChestEmpty");
        title?.txt = Datas.getArString("Common.Chest");
        animationFinish();
    }

    public void handleAnimationFinished() => animationFinish();
    public void animationFinish() => controller.push(boxC);
    public void handleBack() => MenuMgr.Instance.PopMenu(menuName);

    public override void Update()
    {
        base.Update();
        controller.u_Update();
    }

    public override void FixedStep()
    {
        base.FixedStep();
        controller.u_FixedUpdate();
    }

    public override void DrawItem()
    {
        devideLine.Draw();
        l_Line2.Draw();
        chestIcon.Draw();
        chestDes.Draw();
        controller.DrawItems();
    }

    public override void OnPop()
    {
        base.OnPop();
        controller.pop2Root();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        stakeC.Clear();
    }
}
