/*
 * Draws one row of a skill list, an icon and a count, from the record that SetRowData is given.
 */
namespace Highmarch.Client;

/// <summary>Fragments of a skill, and how many there are.</summary>
public sealed record HeroDestinyFlameSkillItemData(int ID, int ownCount);

public sealed class HeroDestinyFlameSkillItem : ListItem
{
    public Image iconImg = null!;
    public Label ownCountLabel = null!;

    public override void SetRowData(object? data)
    {
        // Data of another kind is passed over, and the row keeps the icon and count it had.
        if (data is not HeroDestinyFlameSkillItemData skill) return;
        (iconImg.useTile, iconImg.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(skill.ID)));
        ownCountLabel.txt = _Global.Times(skill.ownCount);
    }

    public override void DrawItem()
    {
        iconImg.Draw();
        ownCountLabel.Draw();
    }
}
