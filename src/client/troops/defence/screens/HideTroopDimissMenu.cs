namespace Highmarch.Client;

/// <summary>Who hides, and for how long. The player calls them back, or chooses others.</summary>
public sealed class HideTroopDimissMenu : PopMenu
{
    /// <summary>What it shows: how many of how many hide, for how long yet, and who.</summary>
    public sealed record Argument(string Size, string Time, List<BarracksBase.TroopInfo> Troops);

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

    /// <summary>Takes an <see cref="Argument"/>. It may come again, with another one.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var shown = (Argument)param!;
        size_label.txt = Datas.getArString("HideTroops.Text9") + shown.Size;
        time_label.txt = Datas.getArString("HideTroops.Text10") + shown.Time;
        scroll.SetData(shown.Troops);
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
