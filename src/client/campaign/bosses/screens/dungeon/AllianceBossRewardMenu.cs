/*
 * Shows two sets of prizes in one list, switched by a bar with two tabs. OnPush takes both arrays
 * from its parameter and opens the first tab; SelectTab, which the bar also calls, refills the
 * list from the chosen array.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>What the ranks earn when the dungeon closes: those of alliances, and those of rulers.</summary>
public sealed class AllianceBossRewardMenu : PopMenu
{
    public Label? menuTitle, flowerFram, tipsDesc, line;
    public ToolBar? listbar;
    public ScrollList? rewardList;
    public AllianceBossRewardItem? rewardItem;

    private Hashtable[] allianceData = [], playerData = [];

    public override void Init()
    {
        base.Init();
        DungeonFrame.Default(flowerFram, "Quest_kuang");
        DungeonFrame.Default(menuTitle, "Decorative_strips2");
        DungeonFrame.Default(line, "between line");
        menuTitle?.txt = Datas.getArString("PVP.Event_Leaderboard_SubTitle4");
        tipsDesc?.txt = Datas.getArString("PVE.RewardDesc");
        listbar?.Init();
        listbar?.toolbarStrings = [Datas.getArString("PVP.Details_AllianceReward"), Datas.getArString("Event.IndividualRewards")];
        listbar?.indexChangedFunc = SelectTab;
        DungeonFrame.Dress(listbar);
        // The row is set up before the list receives it.
        rewardItem?.Init();
        if (rewardItem != null) rewardList?.Init(rewardItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        (allianceData, playerData) = param as DungeonPrizeBands ?? new([], []);
        listbar?.SelectTab(0);
        // Called directly as well, so that the list gets the new data even if the bar reports no
        // change because tab 0 was already chosen.
        SelectTab(0);
    }

    public void SelectTab(int index)
    {
        // 0 is alliances, 1 is rulers; another index leaves the list as it is.
        if (index is not (0 or 1) || rewardList == null) return;
        rewardList.Clear();
        rewardList.SetData(index == 0 ? allianceData : playerData);
        rewardList.UpdateData();
        // Otherwise the new rows could open at the place to which the others were scrolled.
        rewardList.MoveToTop();
    }

    public override void Update()
    {
        base.Update();
        rewardList?.Update();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        rewardList?.Clear();
    }

    public override void DrawItem()
    {
        foreach (var part in parts ??= [flowerFram, menuTitle, tipsDesc, line, listbar, rewardList]) part?.Draw();
    }

    private UIObject?[]? parts;
}
