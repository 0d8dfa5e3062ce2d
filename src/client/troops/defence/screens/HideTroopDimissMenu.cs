using System.Collections;

namespace Highmarch.Client;

/// <summary>Who hides, and for how long. The player calls them back, or chooses others.</summary>
public sealed class HideTroopDimissMenu : PopMenu
{
    public Label size_label = null!, time_label = null!, bg = null!;
    public ScrollList scroll = null!;
    public RallyTroopItem troopItem = null!;
    public Button recall_btn = null!, Rearrange_btn = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("HideTroops.Text4");
        scroll.Init(troopItem);
        recall_btn.txt = Datas.getArString("HideTroops.Text11");
        recall_btn.OnClick = recall;
        Rearrange_btn.txt = Datas.getArString("HideTroops.Text12");
        Rearrange_btn.OnClick = Rearrange;
    }

    /// <summary>Takes a table with the texts "size" and "time", and the records "troopInfos". It may come again, with other ones.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var table = (Hashtable)param!;
        size_label.txt = Datas.getArString("HideTroops.Text9") + _Global.GetString(table["size"]);
        time_label.txt = Datas.getArString("HideTroops.Text10") + _Global.GetString(table["time"]);
        scroll.SetData((List<BarracksBase.TroopInfo>)table["troopInfos"]!);
        scroll.ResetPos();
    }

    public override void DrawItem()
    {
        size_label.Draw();
        time_label.Draw();
        bg.Draw();
        scroll.Draw();
        recall_btn.Draw();
        Rearrange_btn.Draw();
    }

    public override void Update()
    {
        base.Update();
        scroll.Update();
    }

    private void recall() => VeskNet.dismissCityHideTroop(reply =>
    {
        if (_Global.GetBoolean(reply["ok"])) MenuMgr.Instance.sendNotification("HideTroopInfo", null);
        close();
    });

    private static void Rearrange() => MenuMgr.Instance.sendNotification("DismissTroop", null);

    public override void OnPopOver()
    {
        base.OnPopOver();
        scroll.Clear();
    }
}
