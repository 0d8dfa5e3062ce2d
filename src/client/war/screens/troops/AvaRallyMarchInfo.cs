/*
 * Details one march on a tile: leader, status, owner, and a list of its heroes and troops.
 * AvaTileTroopMenu calls Init once with its navigator, then showMarchInfo before pushing this page
 * for a tapped march. The march is kept in dataItem for the recall button, while the tile's
 * position is read from the March module's TileTroopInfo. Going back pops the page from the shared
 * navigator, whereas recalling closes the whole menu.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>An army on a tile, with heroes and troops. The player can call his own back.</summary>
public sealed class AvaRallyMarchInfo : ComposedUIObj
{
    private const string Transport = "icon_transport";

    public Button btn_back = null!, btn_recall = null!, btn_speedup = null!;
    public Label l_title = null!, l_img = null!, l_name = null!, l_status = null!, l_owner = null!, l_surving = null!, l_time = null!, seperateLine = null!, line = null!;
    public ScrollList scroll_troop = null!;
    public AvaRallyTroopItem ins_troopItem = null!;

    /// <summary>
    /// Replaced in Init by the menu's navigator; the back button must act on that one, as it holds
    /// this page.
    /// </summary>
    private NavigatorController nc = new();
    private PBMsgAvaTileTroops.MarchInfo dataItem = new();

    public void Init(NavigatorController pages)
    {
        nc = pages;
        component = [l_title, l_img, l_name, l_status, l_owner, l_surving, l_time, seperateLine, line, scroll_troop, btn_back, btn_recall, btn_speedup];
        btn_back.OnClick = () => nc.pop();
        (btn_recall.txt, btn_recall.OnClick) = (Datas.getArString("Common.Recall"), Recall);
        scroll_troop.Init(ins_troopItem);
        seperateLine.setBackground("between line", TextureType.DECORATION);
        line.setBackground("between line", TextureType.DECORATION);
        foreach (var part in (UIObject[])[l_surving, l_time, btn_speedup]) part.SetVisible(false);
    }

    public void showMarchInfo(object? param)
    {
        if (param is not PBMsgAvaTileTroops.MarchInfo march) return;
        dataItem = march;
        // Transports and reassignments are shown without a knight: a transport icon for the
        // portrait and "-" for the name.
        var carries = march.marchType is MarchType.TRANSPORT or MarchType.REASSIGN;
        (l_img.useTile, l_img.tile) = (true, TextureMgr.Instance.GeneralSpt.GetTile(carries ? Transport : AvaUtility.LeaderPicture(march.knightName, march.cityOrder)));
        l_name.txt = $"{Datas.getArString("Common.General")}: {(carries ? "-" : AvaTileTroopItem.KnightOf(march))}";
        // A survey march on its way out reads as surveying; all others are named by their status
        // alone.
        l_status.txt =
            $"{Datas.getArString("Common.Status")}: {(march is { marchType: MarchType.SURVEY, marchStatus: AvaMarchStatus.OUTBOUND } ? Datas.getArString("Common.Surveying") : AvaMarch.getMarchStatusString(march.marchStatus))}";
        l_owner.txt = $"{Datas.getArString("Common.Owner")}: {_Global.Plain(march.fromPlayerName)}";
        // This is the tile being looked at. The march's own From coordinates tell where it set
        // out, and the two are compared below to decide on the recall button.
        var there = GameMain.Ava.March.TileTroopInfo;
        l_title.txt = $"{AvaMarch.getMarchTypeString(march.marchStatus)}({_Global.GetString(there.xCoord)},{_Global.GetString(there.yCoord)})";
        scroll_troop.Clear();
        // Heroes come first, then troops, in one list: 2 heroes and 5 kinds of troops make 7 rows.
        // AvaRallyTroopItem tells them apart by type, hence the object array.
        scroll_troop.SetData((object[])[.. march.heroList, .. march.unitList]);
        scroll_troop.ResetPos();
        // Who is at the player's own outpost has come home already.
        btn_recall.SetVisible(march.fromPlayerId == Datas.Instance.tvuid() && (there.xCoord, there.yCoord) != (march.fromXCoord, march.fromYCoord));
    }

    private void Recall()
    {
        if (!Payment.IsMeant) return;
        // The march is looked up afresh by its id, since it may have ended while the page was
        // open. If it is not found nothing is called home, but the menu closes all the same.
        if (GameMain.Ava.March.GetMarchById(dataItem.marchId) is { } march) GameMain.Ava.March.CallHome(march);
        MenuMgr.Instance.PopMenu("AvaTileTroopMenu");
    }

    public void Clear() => scroll_troop.Clear();
}
