/*
 * Shows what a knight's promotion takes and sends the order for it. OnPush gets the knight's id,
 * fills the labels and works out requireItemID and requireNum; ShowNow compares these with the
 * player's stock and sets the single row of the list and the button. A click sends the order, and
 * its callback closes the menu and refreshes whatever shows the knight. OnPopOver sets both ids
 * back to 0, which the click handler takes as nothing to order.
 */
namespace Highmarch.Client;

/// <summary>Raises a knight in rank: what it brings, and what it takes.</summary>
public sealed class KnightPromoteMenu : PopMenu
{
    public Label titleLabel = null!, titleLineImg = null!, descLabel = null!, bgImg = null!, levelImg = null!, knightNameLabel = null!, promoteTierLabel = null!;
    public Label maxLevelLabel = null!, lineImg = null!, skillImg = null!, skillLabel = null!, requireTitleLabel = null!;
    public ScrollList scrollReq = null!;
    public KnightPromoteRequireItem requireItem = null!;
    public Button promoteBtn = null!;
    public int knightID, requireItemID, requireNum;

    public override void Init()
    {
        base.Init();
        scrollReq.Init(requireItem);
        titleLineImg.setBackground("between line", TextureType.DECORATION);
        lineImg.setBackground("between line_list_small", TextureType.DECORATION);
        titleLabel.txt = Datas.getArString("Knight.Promote_Title");
        descLabel.txt = Datas.getArString("Knight.Promote_Desc");
        levelImg.txt = Datas.getArString("Hero.Elevate_Detail_Maximum");
        skillImg.txt = Datas.getArString("Hero.Elevate_Detail_Skill");
        requireTitleLabel.txt = Datas.getArString("Hero.Elevate_Requirement_Title");
        (promoteBtn.txt, promoteBtn.OnClick) = (Datas.getArString("Knight.Promote_Button"), OnKnightPromoteBtnClick);
    }

    /// <param name="param">The knight.</param>
    public override void OnPush(object? param)
    {
        // Anything but an int returns before the base call, so the fields keep their earlier
        // values.
        if (param is not int kid) return;
        base.OnPush(param);
        knightID = kid;
        if (knightID == 0) return;
        var knight = GearManager.Instance.GearKnights.GetKnight(knightID);
        knightNameLabel.ShowName(General.Instance.getKnightName(knightID));
        // GetKnight may give null for an id; both numbers then show as 0.
        promoteTierLabel.txt = Datas.getArStringWithParams("Knight.Promote_Text1", knight?.GetKnightTargetTier() ?? 0);
        maxLevelLabel.txt = Datas.getArStringWithParams("Knight.Promote_Text2", knight?.GetKnightTargetTierMaxStarLevel() ?? 0);
        skillLabel.txt = Datas.getArString("Knight.Promote_Skill0");
        (requireItemID, requireNum) = knight == null ? default : KnightRules.Requirement(GameMain.GdsManager.GetGds<GDS_KnightBasic>(), knight.Name, knight.Level);
        // ShowNow reads requireItemID and requireNum, so both must be set first. Without a knight
        // they are 0, which gives an empty list and a disabled button.
        ShowNow();
        scrollReq.ResetPos();
    }

    protected override object?[] Now => [MyItems.Instance.countForItem(requireItemID)];

    protected override void ShowNow()
    {
        var owned = (int)MyItems.Instance.countForItem(requireItemID);
        scrollReq.SetData(requireItemID == 0 ? [] : new[] { new KnightPromoteRequireItemData { ID = requireItemID, currentNum = owned, requireNum = requireNum } });
        // With 20 needed, 4 owned disables the button and 20 enables it. The test for id 0 is
        // needed because requireNum is 0 as well then, and owning 0 would pass.
        promoteBtn.EnableBlueButton(requireItemID != 0 && owned >= requireNum);
    }

    public void OnKnightPromoteBtnClick()
    {
        if (requireItemID == 0 || knightID == 0) return;
        // The callback runs later, when OnPopOver may have set knightID to 0, so it works with
        // this copy.
        var kid = knightID;
        General.Instance.KnightPromote(requireItemID, kid, () =>
        {
            MenuMgr.Instance.PopMenu(nameof(KnightPromoteMenu));
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.General_AddExpOk").Replace("%1$s", _Global.Plain(General.Instance.getKnightName(kid))));
            KnightViews.Refresh(kid);
        }, null);
    }

    public override void Update()
    {
        base.Update();
        scrollReq.Update();
    }

    public override void DrawItem()
    {
        titleLabel.Draw();
        titleLineImg.Draw();
        descLabel.Draw();
        bgImg.Draw();
        levelImg.Draw();
        knightNameLabel.Draw();
        promoteTierLabel.Draw();
        maxLevelLabel.Draw();
        lineImg.Draw();
        skillImg.Draw();
        skillLabel.Draw();
        requireTitleLabel.Draw();
        scrollReq.Draw();
        promoteBtn.Draw();
    }

    public override void OnPopOver()
    {
        (knightID, requireItemID) = (0, 0);
        scrollReq.Clear();
        base.OnPopOver();
    }
}
