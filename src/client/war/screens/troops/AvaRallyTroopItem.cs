/*
 * Shows either a kind of troops with its count or a hero with his might, depending on the type of
 * the row's data. Both cases hand a picture, a title and a text to Show, so a row reused for the
 * other kind has all of them replaced.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A kind of troops of an army and their number, or a hero with his might.</summary>
public sealed class AvaRallyTroopItem : ListItem
{
    public Label l_img = null!, l_content = null!, l_title = null!, l_bg = null!;

    public override void SetRowData(object? data)
    {
        // The unit's number makes both keys: unit 3 uses the picture "ui_3" and the name
        // "unitName.u3". A unit then leaves at the type test below.
        if (data is PBMsgAvaTileTroops.Unit unit)
            Show(TextureMgr.Instance.UnitSpt?.GetTile("ui_" + _Global.GetString(unit.unitId)),
                Datas.getArString("unitName.u" + _Global.GetString(unit.unitId)), _Global.NumFormat(unit.count));
        if (data is not PBMsgAvaTileTroops.HeroInfo told) return;
        var hero = HeroManager.Instance.GetHeroInfo(told.heroId) ?? Stranger(told);
        Show(TextureMgr.Instance.GetHeroSpt.GetTile(hero.HeadSmall), hero.Name, Datas.getArStringWithParams("HeroHouse.Detail_Might", _Global.NumFormat(hero.Might)));
    }

    /// <summary>Of others' heroes only kind and level are known.</summary>
    private static HeroInfo Stranger(PBMsgAvaTileTroops.HeroInfo told)
    {
        var hero = new HeroInfo(0, 0) { Type = told.heroTypeId, Level = told.level };
        // Might is worked out from kind and level alone, and the cast drops any fraction.
        hero.Might = (int)hero.CalculateMight(told.level);
        return hero;
    }

    private void Show(Tile? picture, string name, string content)
    {
        (l_img.useTile, l_img.tile, l_title.txt, l_content.txt) = (true, picture, name, content);
        l_title.SetFont(FontSize.Font_20, FontType.TREBUC);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        l_bg.Draw();
        l_title.Draw();
        l_img.Draw();
        l_content.Draw();
        Gui.Current.EndGroup();
    }
}
