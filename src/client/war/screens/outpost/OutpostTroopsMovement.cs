using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's marches on the field, and the way to a new one.</summary>
public sealed class OutpostTroopsMovement : UIObject, IEventHandler
{
    public OutpostStatusLabel lbTime = null!;
    public Label lbFrame = null!, lbDesc = null!, lbCount = null!, lbNoMarchesDesc = null!;
    public Button btnMarch = null!;
    public ScrollList scrollList = null!;
    public OutpostTroopsMovementListItem listItem = null!;

    public Action<AvaBaseMarch>? OnPushMarchDetail;

    public override void Init()
    {
        base.Init();
        lbTime.Init();
        lbFrame.setBackground("square_blackorg", TextureType.DECORATION);
        btnMarch.EnableBlueButton(true);
        (btnMarch.txt, btnMarch.OnClick) = (Datas.getArString("OpenRallyPoint.MarchTroops"), OnMarchButtonClick);
        scrollList.Init(listItem);
        scrollList.itemDelegate = this;
    }

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        lbDesc.txt = Datas.getArString("AVA.outpost_troopsmovement_marchdesc");
        lbNoMarchesDesc.txt = Datas.getArString("AVA.Outpost_deploytroops_nonetroopsmovementdesc");
        UpdateData();
    }

    public void UpdateData()
    {
        var marches = GameMain.Ava.March.GetMyMarchList();
        var limit = WarRules.MarchLimit(GameMain.Ava.PlayerSkill.Row(WarRules.MarchSkill));
        lbCount.txt = $"{_Global.GetString(marches.Count)}/{_Global.GetString(limit)}";
        btnMarch.EnableBlueButton(marches.Count < limit);
        lbNoMarchesDesc.SetVisible(marches.Count == 0);
        scrollList.SetData(marches);
        scrollList.ResetPos();
    }

    private static void OnMarchButtonClick() => GameMain.Instance.SetMarchData(new Hashtable { ["ava"] = 1 });

    public void handleItemAction(string action, object? param)
    {
        if (action == OutpostTroopsMovementListItem.Chosen && param is AvaBaseMarch march) OnPushMarchDetail?.Invoke(march);
    }

    public override void Update()
    {
        base.Update();
        lbTime.Update();
        scrollList.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbTime.Draw();
        lbFrame.Draw();
        lbDesc.Draw();
        btnMarch.Draw();
        lbCount.Draw();
        lbNoMarchesDesc.Draw();
        scrollList.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
    }
}
