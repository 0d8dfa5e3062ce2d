/*
 * Lists the kinds of wall defences and shows how much of each tier's room is taken. Init reads and
 * sorts the kinds into troopDatas; checRequirement then marks the locked ones and hands the array
 * to the list. UpdateData refreshes the rows and the room without checking requirements again.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The kinds of wall defences that the city can build, and how much room they have.</summary>
public sealed class WallTroops : UIObject
{
    public Label? introBg;
    /// <summary>The labels for the room that each tier has.</summary>
    public Label limit1 = null!, limit2 = null!, limit3 = null!;
    public Label? limitDesc;
    public ScrollList troopList = null!;
    public WallTroopItem troopItem = null!;

    private Walls.TroopInfo[] troopDatas = [];

    public override void Init()
    {
        base.Init();
        // The row is set up before the list, which is given it to show its entries with.
        troopItem.Init();
        troopList.Init(troopItem);
        Read();
    }

    private void Read()
    {
        troopDatas = Walls.Instance.GetTroopListInCurCity();
        Array.Sort(troopDatas, BarracksBase.TroopInfo.CompareByLevelAndType);
    }

    /// <summary>Shows which kinds lack something.</summary>
    public void checRequirement()
    {
        foreach (var defence in troopDatas)
        {
            defence.requirements = Utility.Instance.checkreq(Constant.TroopType.FORT, defence.typeId, 1);
            defence.bLocked = !Utility.Instance.areRequimentsAllOk(defence.requirements);
        }
        // The data goes to the list after the loop, so that the rows find the locks already set.
        troopList.SetData(troopDatas);
        updateLimit();
    }

    /// <summary>Shows the counts anew.</summary>
    public void UpdateData()
    {
        troopList.UpdateData();
        updateLimit();
    }

    public void updateLimit()
    {
        var (walls, city) = (Walls.Instance, GameMain.Instance.getCurCityId());
        var used = walls.spaceCalc(1);
        for (var tier = 1; tier <= 3; tier++)
        {
            // The array counts from 0 while tiers count from 1: tier 2 reads used[1] and the key
            // "6_2".
            var (taken, room) = (used[tier - 1], walls.getWallSpace(city, "6_" + tier));
            var text = _Global.NumFormat(taken);
            // A full tier stays plain and an overfull one turns red: 500 of 500 is plain, 501 of
            // 500 is coloured.
            if (taken > room) text = $"<color=#f3143eFF>{text}</color>";
            (tier == 1 ? limit1 : tier == 2 ? limit2 : limit3).txt = $"{Datas.getArString("Wall.Limit" + tier)}: {text}/{_Global.NumFormat(room)}";
        }
        limitDesc?.txt = Datas.getArString("Wall.LimitDesc");
    }

    /// <summary>
    /// Empties the list but keeps troopDatas, so checRequirement can fill it again at the next
    /// opening.
    /// </summary>
    public void Clear() => troopList.Clear();

    public override void Update() => troopList.Update();

    public override void Draw()
    {
        // Leaving before BeginGroup keeps the pair of group calls balanced.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        introBg?.Draw();
        limit1.Draw();
        limit2.Draw();
        limit3.Draw();
        limitDesc?.Draw();
        troopList.Draw();
        Gui.Current.EndGroup();
    }
}
