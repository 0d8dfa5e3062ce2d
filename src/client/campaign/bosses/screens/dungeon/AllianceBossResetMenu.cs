/*
 * Offers the player an item to call the boss back. A click on the button just sends the request;
 * the page stays open until a reset notice with the body "first" arrives, which marks the page and
 * closes it. OnPopOver then passes the news on under the same notice with the body "second".
 * OnSecond counts the items and shows either the button or the notice below.
 */
namespace Highmarch.Client;

/// <summary>The boss has withdrawn: an item calls him back.</summary>
public sealed class AllianceBossResetMenu : PopMenu
{
    public Label? line, topDesc, bottomDesc, itemIcon, itemNum;
    public Button? buyBtn;

    /// <summary>Whether the boss was called back: then the pages below must hear of it when this one is gone.</summary>
    private bool isReset;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = handleBack;
        buyBtn?.changeToBlueNew();
        buyBtn?.txt = Datas.getArString("Common.Use_button");
        buyBtn?.OnClick = handleReset;
        line?.setBackground("between line", TextureType.DECORATION);
        title?.txt = Datas.getArString("Dungeon.Retry_Title");
        topDesc?.txt = Datas.getArString("Dungeon.Retry_Desc");
        bottomDesc?.txt = Datas.getArString("Dungeon.Retry_Notice");
        itemIcon?.useTile = true;
        itemIcon?.tile = TextureMgr.Instance.ItemSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(AllianceBossController.RESET_ITEM_ID));
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A mark left from an earlier showing must not count for this one.
        isReset = false;
    }

    protected override void OnSecond()
    {
        var owned = MyItems.Instance.countForItem(AllianceBossController.RESET_ITEM_ID);
        itemNum?.txt = _Global.Owned(owned);
        // With 0 items the notice shows, with 1 or more the button.
        buyBtn?.SetVisible(owned >= 1);
        bottomDesc?.SetVisible(owned < 1);
    }

    /// <summary>Whoever of the alliance has called him back, this page is no longer needed.</summary>
    public override void handleNotification(string? type, object? body)
    {
        // A body that is null or no string fails here too. So does "second", which keeps this page
        // from answering the notice it sends itself.
        if (type != Constant.Notice.ALLIANCE_BOSS_RESET || body as string != "first") return;
        // Marked before the pop, because OnPopOver reads it.
        isReset = true;
        handleBack();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        itemIcon?.tile = null;
        if (!isReset) return;
        isReset = false;
        MenuMgr.Instance.sendNotification(Constant.Notice.ALLIANCE_BOSS_RESET, "second");
    }

    public void handleReset() => AllianceBossController.Instance.ReqAllianceBossReset();
    public void handleBack() => MenuMgr.Instance.PopMenu("AllianceBossResetMenu");

    public override void DrawItem()
    {
        foreach (var part in parts ??= [line, topDesc, buyBtn, bottomDesc, itemIcon, itemNum]) part?.Draw();
    }

    private UIObject?[]? parts;
}
