/*
 * Draws one row with picture, name and a line of text for either a kind of troops or a hero.
 * SetRowData passes its data on to SetUIData, which tells the two apart by type and fills the
 * labels through Show.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A kind of troops of the war and their number, or a hero among them, by his id.</summary>
public sealed class OutpostTroopItem : ListItem
{
    public Label lbFrame = null!, lbIcon = null!, lbTitle = null!, lbContent = null!;

    public override void SetRowData(object? data) => SetUIData(data);

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        // Troops show the number owned. A string is read as a hero's id, looked up among the war's
        // units first and in HeroManager only if not found there. With an unknown id or other data
        // the labels keep what they had.
        if (data is BarracksBase.TroopInfo troop) Show(TextureMgr.Instance.UnitSpt?.GetTile(troop.troopTexturePath), troop.troopName, _Global.NumFormat(troop.owned));
        else if (data is string id && (GameMain.Ava.Units.GetHeroInfo(_Global.INT64(id)) ?? HeroManager.Instance.GetHeroInfo(_Global.INT64(id))) is { } hero)
            Show(TextureMgr.Instance.GetHeroSpt.GetTile(hero.HeadSmall), hero.Name, _Global.Level(hero.Level));
    }

    private void Show(Tile? picture, string name, string amount)
    {
        (lbIcon.useTile, lbIcon.tile) = (true, picture);
        (lbTitle.txt, lbContent.txt) = (name, amount);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbFrame.Draw();
        lbIcon.Draw();
        lbTitle.Draw();
        lbContent.Draw();
        Gui.Current.EndGroup();
    }
}
