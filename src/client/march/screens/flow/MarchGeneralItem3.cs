namespace Highmarch.Client;

/// <summary>The knight who leads a march, to look at; nobody leaves the place empty.</summary>
public sealed class MarchGeneralItem3 : ListItem
{
    public Label l_bg = null!, l_img = null!, l_name = null!, l_lv = null!;

    public override void SetRowData(object? data)
    {
        var knight = data as GeneralInfoVO;
        l_img.useTile = true;
        l_img.tile = knight == null ? null : TextureMgr.Instance.GeneralSpt.GetTile(General.Instance.getGeneralTextureName(knight.knightName, knight.cityOrder));
        l_name.txt = knight == null ? "" : General.Instance.getKnightShowName(knight.knightName, knight.cityOrder);
        l_lv.txt = knight == null ? "" : _Global.GetString(knight.knightLevel);
    }

    public override void DrawItem()
    {
        l_bg.Draw();
        l_img.Draw();
        l_name.Draw();
        l_lv.Draw();
    }
}
