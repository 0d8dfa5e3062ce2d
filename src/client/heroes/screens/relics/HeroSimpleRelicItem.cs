/*
 * Draws one relic as a list row and turns a tap into a message whose kind follows from the
 * manager's simpleRelicItemType at that moment. SetRowData binds the row to a relic and copies its
 * lock and selection. The row does not change the relic itself; the menus that receive the
 * messages do, and they set the marks through RelicSelect or Mark.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A relic in a list. What a tap does depends on the kind of list (<see cref="HeroRelicManager.simpleRelicItemType"/>).</summary>
public sealed class HeroSimpleRelicItem : ListItem
{
    public Button relicBack = null!;
    public RelicFace face = null!;
    public Label relicLock = null!, relicSelect = null!;

    private HeroRelicInfo? relicInfo;

    public HeroSimpleRelicItem() => useGroupDraw = false;

    /// <summary>
    /// The visibility of the mark is itself the state; there is no second flag to keep in step.
    /// </summary>
    [Live] public bool RelicSelect { get => relicSelect.visible; set => relicSelect.SetVisible(value); }

    public HeroRelicInfo? GetHeroRelicInfo() => relicInfo;

    /// <summary>Marks the visible row of one relic alone.</summary>
    public static void Mark(ScrollList rows, int relicId) => rows.ForEachItem(row =>
    {
        if (row is HeroSimpleRelicItem relic) relic.RelicSelect = relic.relicInfo?.RelicId == relicId;
        // The walk goes on past the match, so that marks on the other rows are cleared too.
        return true;
    });

    public override void Init()
    {
        base.Init();
        relicBack.OnClick = OnRelicClick;
        RelicSelect = false;
    }

    public override void SetRowData(object? data)
    {
        relicInfo = data as HeroRelicInfo;
        if (relicInfo == null) return;
        face.Show(relicInfo);
        relicLock.SetVisible(relicInfo.IsLocked);
        // Taken from the relic, so a row that is given another relic does not keep the old mark.
        RelicSelect = relicInfo.IsSelected;
    }

    private void OnRelicClick()
    {
        switch (HeroRelicManager.Instance.simpleRelicItemType)
        {
            case SimpleRelicItemType.EquipType: handlerDelegate?.handleItemAction(Constant.HeroRelic.RelicEquipSelect, this); break;
            case SimpleRelicItemType.UpgradeType:
                // The row leaves its own mark alone, because the upgrade menu may refuse the relic
                // at the level limit. Its Choose sets the mark once the choice stands.
                MenuMgr.Instance.sendNotification(RelicSelect ? Constant.HeroRelic.RelicRemoveUpgradeItem : Constant.HeroRelic.RelicAddUpgradeItem, relicInfo);
                break;
            case SimpleRelicItemType.WareHouseType:
                RelicSelect = true;
                MenuMgr.Instance.sendNotification(Constant.HeroRelic.RelicSelectWarehouseItem, relicInfo);
                break;
        }
    }

    public override void DrawItem()
    {
        relicBack.Draw();
        face.Draw();
        relicSelect.Draw();
        if (HeroRelicManager.Instance.simpleRelicItemType == SimpleRelicItemType.WareHouseType) relicLock.Draw();
    }
}
