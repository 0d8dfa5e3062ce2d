namespace Highmarch.Client;

// Tiles of the alliance war.
public sealed partial class TileInfoPopUp
{
    // A stand-in: the war fills in its tiles' details here.
    private bool ShowWarTile(int type)
    {
        if (!TileTypes.IsWar(type)) return false;
        setTopRightBtn(TOP_RIGHT_MARCHLINE, true);
        labelCoor.txt = $"{detailInfo.x},{detailInfo.y}";
        (label1Btn.txt, label1Btn.visible) = (detailInfo.userName, detailInfo.userName != "");
        Tell(label1, detailInfo.userName == "" ? Datas.getArString("Common.Unoccupied") : "");
        return true;
    }

}
