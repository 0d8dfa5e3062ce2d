using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The base of rows that show a knight of a march: who he is, how far he has come, and how strong his gear makes him.</summary>
public abstract class MarchGeneralItem : GeneralReincarnationInfo
{
    public Label? l_bg;
    public Label l_img = null!, labelStar = null!, l_name = null!, l_lv = null!, l_Line = null!;
    public Label attackIcon = null!, attackContent = null!, healthIcon = null!, healthContent = null!;
    public bool isShowKnightTier;

    protected GeneralInfoVO? data;

    public override void Init()
    {
        base.Init();
        m_generalName = l_name;
        l_Line.setBackground("between line_list_small", TextureType.DECORATION);
    }

    /// <summary>Shows the knight; null leaves the row empty. One who serves only in the alliance war is of another city.</summary>
    /// <returns>What he has learned: within his level, his level, and what that takes.</returns>
    protected int[] Show(GeneralInfoVO? row)
    {
        data = row;
        var (model, gear) = (General.Instance, GearManager.Instance);
        var order = row?.bAvaOnly == true ? row.cityOrder : GameMain.Instance.getCurCityOrder();
        var kid = _Global.GetString(row?.knightId);
        var learned = row == null ? [0, 0, 0] : row.bAvaOnly ? model.calcExpLvl(kid, GameMain.Instance.getCityIdByCityOrder(order)) : model.calcExpLvl(kid);
        var knight = row == null ? null : gear.GearKnights.GetKnight(row.knightId);
        l_name.ShowName(row == null ? "" : model.getKnightShowName(row.knightName, order));
        l_img.ShowIcon(row == null ? "" : model.getGeneralTextureName(row.knightName, order));
        l_lv.txt = row is { starLevel: not "" } ? row.starLevel : _Global.GetString(learned[1]);
        attackContent.txt = _Global.GetString(gear.GetShowKnightAttackLongVal(knight));
        healthContent.txt = _Global.GetString(gear.GetShowKnightLifeLongVal(knight));
        isShowKnightTier = labelStar.ShowTier(knight);
        SetData(row?.isStar == true, knight?.legendKnightType ?? 0);
        return learned;
    }

    public override void SetScrollPos(int pos, int listHeight)
    {
        var isInside = rect.Y - pos >= 0 && rect.Bottom - pos <= listHeight;
        l_img.drawTileByGraphics = labelStar.drawTileByGraphics = isInside && Gui.Current.Color.A == 1;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        l_bg?.Draw();
        l_img.Draw();
        if (isShowKnightTier) labelStar.Draw();
        l_lv.Draw();
        attackIcon.Draw();
        attackContent.Draw();
        healthIcon.Draw();
        healthContent.Draw();
        l_Line.Draw();
        prot_drawItems();
        DrawMore();
        Gui.Current.EndGroup();
    }

    /// <summary>Draws what lies over the portrait's frame.</summary>
    protected virtual void DrawMore() { }
}
