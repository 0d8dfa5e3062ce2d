/*
 * Holds two tabs, AvaInfo and AvaScoreRank, under one head. Init prepares both at once, so both
 * send their first requests even though one is in view. Update reaches only the selected tab.
 */
namespace Highmarch.Client;

/// <summary>How the war stands: both alliances side by side, and their rulers by what they have earned.</summary>
public sealed class AvaStatsMenu : ComposedMenu
{
    private const int HeadHeight = 150;

    public AvaInfo info = null!;
    public AvaScoreRank scoreRank = null!;

    public override void Init()
    {
        base.Init();
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_OUTPOST);
        titleTab?.toolbarStrings = [Datas.getArString("AVA.stats_AVAinfotitle"), Datas.getArString("AVA.chrome_stats_scoreranktitle")];
        info.Init();
        scoreRank.Init();
        // Same order as the toolbar strings above, since selectedTab is an index into this array.
        tabArray = [info, scoreRank];
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("AVA.stats_statstitle"));
        menuHead?.rect.Height = HeadHeight;
    }

    public override void Update()
    {
        base.Update();
        titleTab?.Update();
        tabArray?[selectedTab]?.Update();
    }

    protected override void OnDestroy()
    {
        // The menu can be destroyed without being popped, and info must still give up its event
        // handler. After a pop this clears it a second time.
        info.Clear();
        base.OnDestroy();
    }

    public override void OnPopOver()
    {
        info.Clear();
        scoreRank.Clear();
        base.OnPopOver();
    }
}
