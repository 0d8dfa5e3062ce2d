/*
 * Shows the wall as a menu, giving TrainingMenu its page, order row, jobs and list of kinds. The
 * list is a WallTroops, which holds the defences and the room per tier; this menu passes on the
 * calls to check, update and clear it. Changes in the number of defences arrive as a notice or
 * through OnDismissOk and refresh the counts.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>The wall: the building, the defences that can be built, and those that are being built.</summary>
public sealed class WallMenu : TrainingMenu
{
    public WallTroops wallTroops = null!;
    public WallTrainItem trainItem = null!;
    public WallTrainTroop menuTrainTroop = null!;

    protected override TrainPage Page => menuTrainTroop;
    protected override TrainingRow OrderRow => trainItem;
    protected override IList Jobs => Walls.Instance.queue.GetTraiQueueList();
    protected override UIObject Kinds => wallTroops;
    protected override string KindsTitle => "Wall.TrainDefenses";

    public override void Init()
    {
        // checRequirement walks the array that this call reads, so before it the list would have
        // no rows to show.
        wallTroops.Init();
        base.Init();
    }

    protected override void CheckKinds() => wallTroops.checRequirement();
    protected override void UpdateKinds() => wallTroops.Update();

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A menu that is opened again starts at the top of the list, not where the player last
        // scrolled.
        wallTroops.troopList.ResetPos();
    }

    public override void UpdateData()
    {
        wallTroops.UpdateData();
        menuTrainTroop.UpdateData();
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type == Constant.Notice.WALL_UNITS_CNT_UP) wallTroops.UpdateData();
    }

    public void OnDismissOk()
    {
        if (GetTopSubMenu() != null) menuTrainTroop.UpdateData();
        wallTroops.UpdateData();
    }

    public override void OnPopOver()
    {
        wallTroops.Clear();
        base.OnPopOver();
    }
}
