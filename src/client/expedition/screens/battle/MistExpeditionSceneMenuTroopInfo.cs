/*
 * Shows the expedition's leader, its kinds of troops and their total, for reading only. OnPush
 * takes all of it from MistExpeditionManager, so the menu is up to date each time it opens but
 * doesn't follow changes while it is open. The row class at the end also serves the march menu,
 * where isShowDetailInfo can add the chosen number.
 */
using static Highmarch.Rules.Constant;
using TroopInfo = Highmarch.Client.BarracksBase.TroopInfo;

namespace Highmarch.Client;

/// <summary>The leader, and who of the expedition is still on his feet.</summary>
public sealed class MistExpeditionSceneMenuTroopInfo : PopMenu
{
    public string langKey_Scene_Troops = "";
    public ScrollList scroll = null!;
    public MistExpeditionSceneMenuTroopItem ins_TroopsItem = null!;
    public Button btn_OK = null!, detail = null!;
    public Label leaderName = null!, head = null!, labelInfoIcon = null!, LabelFrame = null!, l_Line = null!, troopTotalCount = null!, troopTotalIcon = null!;

    /// <summary>
    /// Kept from OnPush so that the detail button opens the same leader that is shown; until then
    /// it is an empty object, not null.
    /// </summary>
    private MistExpeditionLeaderInfo leaderInfo = new();

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString(langKey_Scene_Troops);
        btn_OK.txt = Datas.getArString("Common.OK_Button");
        btn_OK.OnClick = OnBtnClick;
        detail.OnClick = OnDetailClick;
        l_Line.setBackground("between line", TextureType.DECORATION);
        scroll.Init(ins_TroopsItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var expedition = MistExpeditionManager.GetInstance();
        leaderInfo = expedition.GetCurrentLeaderInfo();
        (head.useTile, head.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(leaderInfo.Head));
        leaderName.txt = Datas.getArString(leaderInfo.Name);
        // The manager gives the order of the rows; the list shows them as they come.
        scroll.SetData(expedition.GetTroopsOnTheirFeetFirst());
        scroll.ResetPos();
        troopTotalCount.txt = _Global.NumSimlify(expedition.GetTroopTotalCount());
    }

    public void OnBtnClick() => MenuMgr.Instance.PopMenu(menuName);
    public void OnDetailClick() => MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_LeaderSkillInfo, leaderInfo);

    public override void Update()
    {
        base.Update();
        scroll.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[l_Line, LabelFrame, head, leaderName, labelInfoIcon, detail, troopTotalIcon, troopTotalCount, scroll, btn_OK]) part.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // Empties the list on closing; the next OnPush fills it again.
        scroll.Clear();
    }
}

/// <summary>A kind of troops and how many there are.</summary>
public sealed class MistExpeditionSceneMenuTroopItem : ListItem
{
    /// <summary>Whether the row tells how many of them are chosen, too.</summary>
    public bool isShowDetailInfo;
    public Label bgImg = null!, iconImg = null!, nameLabel = null!, countLabel = null!;

    /// <summary>
    /// Stays -1 until the row has been given its first troops.
    /// </summary>
    public int itemID { get; private set; } = -1;

    public override void SetRowData(object? data)
    {
        // Anything but a TroopInfo is ignored, and the row keeps what it showed before.
        if (data is not TroopInfo troop) return;
        itemID = troop.typeId;
        // With 20 chosen of 100 owned, the row shows "20/100" in detail and "100" otherwise.
        countLabel.txt = isShowDetailInfo ? $"{_Global.NumFormat(troop.selectNum)}/{_Global.NumFormat(troop.owned)}" : _Global.NumFormat(troop.owned);
        nameLabel.txt = troop.troopName;
        (iconImg.useTile, iconImg.tile) = (true, TextureMgr.Instance.UnitSpt.GetTile(troop.troopTexturePath));
    }

    public override void DrawItem()
    {
        bgImg.Draw();
        iconImg.Draw();
        nameLabel.Draw();
        countLabel.Draw();
    }
}
