/*
 * Draws one row of a troop list from either a TroopInfo or a hero's id given as text. SetRowData
 * chooses by the type of the data and fills the labels, and Draw only paints what was last set.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A kind of troops who are together somewhere, and how many they are; or a hero among them, by his id.</summary>
public sealed class RallyTroopItem : ListItem
{
    public Label l_img = null!, l_content = null!, l_title = null!, l_bg = null!;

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

    public override void SetRowData(object? data)
    {
        l_img.useTile = true;
        l_title.SetFont(FontSize.Font_20, FontType.TREBUC);
        // A string can't be a TroopInfo too, so after a hero the next test ends the method.
        if (data is string hero) ShowHero(_Global.INT64(hero));
        if (data is not BarracksBase.TroopInfo troop) return;
        l_img.tile = TextureMgr.Instance.UnitSpt?.GetTile(troop.troopTexturePath);
        l_title.txt = troop.troopName;
        l_content.txt = _Global.NumFormat(troop.owned);
    }

    private void ShowHero(long id)
    {
        // When HeroManager has no hero for the id, the method ends before it touches a label.
        if (HeroManager.Instance.GetHeroInfo(id) is not { } hero) return;
        l_img.tile = TextureMgr.Instance.GetHeroSpt.GetTile(hero.HeadSmall);
        l_title.txt = hero.Name;
        l_content.txt = Datas.getArStringWithParams("HeroHouse.Detail_Might", _Global.NumFormat(hero.Might));
    }
}
