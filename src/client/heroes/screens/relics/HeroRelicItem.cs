using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hero's place for a relic, with the relic that lies there. A tap on it opens what could lie there instead.</summary>
public sealed class HeroRelicItem : UIObject
{
    public Button relicBack = null!, btnLevelUp = null!;
    /// <summary>What an empty place says.</summary>
    public Button emptyText = null!;
    public Label bigBack = null!, relicAdd = null!, relicSelect = null!;
    public RelicFace face = null!;
    public RelicSheet sheet = null!;

    private int relicIndex;
    private bool isOnEquipClicked;
    private HeroRelicInfo? heroRelicInfo;

    public override void Init()
    {
        base.Init();
        Refresh();
        relicBack.OnClick = emptyText.OnClick = OnEquip;
        btnLevelUp.OnClick = () => MenuMgr.Instance.PushMenu("HeroRelicUpgradePopMenu", heroRelicInfo, "trans_zoomComp");
    }

    /// <param name="relic">None for an empty place.</param>
    public void SetData(HeroRelicInfo? relic, int index)
    {
        (heroRelicInfo, relicIndex) = (relic, index);
        sheet.Show(relic);
        emptyText.txt = Datas.getArString("HeroRelic.Empty");
        relicAdd.SetVisible(relic == null);
        face.SetVisible(relic != null);
        if (relic != null) face.Show(relic);
        SetEquipState(true);
    }

    /// <summary>While a place is open only the faces are seen: what could lie there covers the rest.</summary>
    public void SetEquipState(bool isWhole)
    {
        foreach (var part in (UIObject[])[sheet, bigBack]) part.SetVisible(isWhole);
        emptyText.SetVisible(isWhole && heroRelicInfo == null);
        btnLevelUp.SetVisible(isWhole && heroRelicInfo != null);
    }

    /// <summary>Forgets that the place was tapped, and takes its mark away.</summary>
    public void Refresh()
    {
        relicSelect.SetVisible(false);
        isOnEquipClicked = false;
    }

    private void OnEquip()
    {
        MenuMgr.Instance.sendNotification(Constant.HeroRelic.RelicEquipRefresh, relicIndex);     // may have refreshed this place, too
        if (isOnEquipClicked) MenuMgr.Instance.sendNotification(Constant.HeroRelic.RelicEquipHide, null);
        else MenuMgr.Instance.sendNotification(Constant.HeroRelic.RelicEquipDisplay, relicIndex);
        isOnEquipClicked = !isOnEquipClicked;
        relicSelect.SetVisible(isOnEquipClicked);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bigBack.Draw();
        btnLevelUp.Draw();
        relicBack.Draw();
        face.Draw();
        relicAdd.Draw();
        relicSelect.Draw();
        sheet.Draw();
        emptyText.Draw();
        Gui.Current.EndGroup();
    }
}
