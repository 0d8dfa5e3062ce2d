/*
 * Spends an improver on finds that the player picks. OnPush works out how many picks are left and
 * offers the finds that this improver can better, each under a key of its own. The base class
 * keeps the choice; confirming turns the keys back into ids and sends them, and the reply updates
 * the manager, then the list of finds, and closes the menu.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>An improver is used: the player chooses which finds become better, each copy by itself.</summary>
public sealed class MistExpeditionSceneMenuBuffLevelUp : MistChoiceMenu
{
    private const int None = -1;

    public Label label_itemEmpty = null!, label_selectCount = null!;

    private int beUsedBuffID = None, selectMax;

    protected override int Most => selectMax;
    protected override bool CanGiveUp => true;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Expedition.Scene_BuffLevelup");
    }

    /// <summary>Takes the improver's record.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        beUsedBuffID = param is HashObject improver ? _Global.INT32(improver["id"]) : None;
        var use = Expedition.GetImproveBuffUseState(beUsedBuffID);
        // What is left of the limit: 3 allowed and 1 used leave 2. It has to be known before
        // Offer, which shows the count and asks whether the limit is reached.
        selectMax = _Global.INT32(use?["limitCount"]) - _Global.INT32(use?["usedCount"]);
        var tool = MistFindView.Row(beUsedBuffID);
        // An improver that the table doesn't know gives an empty list, and a find without a table
        // row is left out.
        var copies = Expedition.GetLevelUpBuffLst().FindAll(find => tool != null && MistFindView.Row(_Global.INT32(find["id"])) is { } row && MistRules.CanImprove(tool, row));
        // Two copies of 10012 at places 0 and 3 become "10012_0" and "10012_3". With the bare id,
        // choosing one would tick both.
        for (var i = 0; i < copies.Count; i++) copies[i]["itemid"] = new($"{_Global.INT32(copies[i]["id"])}_{i}");
        label_itemEmpty.SetVisible(copies.Count == 0);
        label_itemEmpty.txt = copies.Count == 0 ? Datas.getArString("Expedition.Scene_NoBuff") : "";
        Offer(copies);
    }

    protected override void ShowChoice()
    {
        base.ShowChoice();
        label_selectCount.txt = $"({Datas.getArStringWithParams("Expedition.Scene_Selected", Chosen.Count, selectMax)})";
    }

    public override void OnConfirmBtnClick()
    {
        if (beUsedBuffID == None || Chosen.Count == 0) return;
        // The place is cut off again, so two chosen copies send the same id twice.
        var ids = Chosen.ConvertAll(key => _Global.INT32(key.Split('_')[0]));
        VeskNet.reqMistExpeditionImproveBuff(beUsedBuffID, JsonHelper.ToJson(ids), Expedition.GetCurrentMapID(), reply =>
        {
            // Comes before the Refresh below, which reads the finds from the manager.
            Expedition.RefreshMistExpeditionMapInfo(reply.At("result", "data"));
            (MenuMgr.Instance.getMenu(MistExpeditionConst.SceneMenu_Buff) as MistExpeditionSceneMenuBuff)?.Refresh();
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.BlockSuccess"));
            OnCloseMenu();
        }, null);
    }

    public override void DrawItem()
    {
        base.DrawItem();
        label_itemEmpty.Draw();
        label_selectCount.Draw();
    }
}

/// <summary>A copy of a find: its key is the find's id and its place in the list.</summary>
public sealed class MistExpeditionSceneMenuBuffLevelUpItem : MistChoiceItem
{
    public string ItemKey => ItemID;

    protected override void ShowItem(HashObject row) => MistFindView.Show(MistFindView.Row(ItemID.Split('_')[0]), itemIcon, itemName, itemDescription);
}
