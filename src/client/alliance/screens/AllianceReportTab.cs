namespace Highmarch.Client;

/// <summary>The tab with the alliance's wall.</summary>
public sealed class AllianceReportTab : BaseAllianceTab
{
    public AllianceWallCon? wallCon;

    public override void Init()
    {
        base.Init();
        wallCon?.Init();
        if (wallCon != null) nc!.push(wallCon);
    }

    public void showWall() => showRoot();

    public void Clear() => wallCon?.Clear();
}
