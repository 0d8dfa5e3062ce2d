namespace Highmarch.Client;

/// <summary>The knights who led both sides of a battle: what they wore, and how much more the player's gear gave than the foe's.</summary>
public sealed class GearReportPopMenu : PopMenu
{
    public KnightPhoto selfPhoto = null!, enemyPhoto = null!;
    public TabControl tabControl = null!;
    public Label line = null!;
    /// <summary>What all cells are copied from.</summary>
    public GearScrollViewItem item = null!;

    private GearItems? cells;

    public override void Init()
    {
        base.Init();
        cells = new(item);
        cells.Init();
        line.setBackground("between line_list_small", TextureType.DECORATION);
        selfPhoto.Init();
        enemyPhoto.Init();
        tabControl.Init();
        tabControl.ToolBarNames = [Datas.getArString("Gear.BattleReportOurGeneral"), Datas.getArString("Gear.BattleReportEnemyGeneral")];
    }

    /// <summary>The knights are those of the report that was read last.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        tabControl.OnPush(param);
        tabControl.toolBar.SelectTab(0);
        if (GearReport.Instance is not { Self: { } self, Enemy: { } enemy }) return;
        enemy.isMyKnight = false;
        (selfPhoto.TheKnight, enemyPhoto.TheKnight) = (self, enemy);
    }

    public override void Update()
    {
        base.Update();
        tabControl.Update();
    }

    public override void DrawItem()
    {
        tabControl.Draw();
        selfPhoto.Draw();
        enemyPhoto.Draw();
        line.Draw();
    }

    public override void OnPop()
    {
        base.OnPop();
        tabControl.OnPop();
    }

    public override void OnPopOver()
    {
        tabControl.OnPopOver();
        cells?.OnPopOver();
        cells = null;
        base.OnPopOver();
    }
}
