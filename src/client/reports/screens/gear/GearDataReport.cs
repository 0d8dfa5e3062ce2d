namespace Highmarch.Client;

/// <summary>How much more the gear of the player's knight gave each kind of troops than that of the foe's.</summary>
public sealed class GearDataReport : TabContentUIObject
{
    public GearTroopTable table = null!;

    public override void Init()
    {
        base.Init();
        table.Init();
        KnightInformationPopMenu.ShowHeads(table);
    }

    public override void OnPush(object? param)
    {
        var report = GearReport.Instance;
        if (report is { Self: { } self, Enemy: { } enemy }) table.Datas = report.Minus(Of(self), Of(enemy));

        Dictionary<int, GearTroopItemData>? Of(Knight knight) => report.Format(report.Calculate(knight.Arms));
    }

    public override void Update() => table.Update();
    public override void Draw() => table.Draw();
    public override void OnPopOver() => table.DestroyResource();
}
