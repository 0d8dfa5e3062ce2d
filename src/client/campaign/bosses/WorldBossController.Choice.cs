namespace Highmarch.Client;

// Shows a beginner that the monster can be tapped, until he has attacked one.
public sealed partial class WorldBossController
{
    public void SelectBoss() => CurBlood?.SelectBoss();
    public void UnSelectBoss() => CurBlood?.UnSelectBoss();
    public void HideBossSelect() => CurBlood?.HideBossSelect();

    private WorldBossBlood? CurBlood => GetCurBoss() is { } boss && bossObjDic.GetValueOrDefault(boss.TileKey) is { Alive: true } figure
        ? figure.Child("blood")?.Get<WorldBossBlood>()
        : null;
}
