/*
 * Lays out one row of the prestige list: stars on the left, caption and description to the right
 * of them. SetRowData places everything by the number of stars, and DrawItem only paints the
 * result.
 */
namespace Highmarch.Client;

/// <summary>What a level of the next prestige brings.</summary>
public sealed class PrestigeDescItem : ListItem
{
    private const int X_INIT = 45;

    public Label l_LvBonus = null!, l_DescTxt = null!;
    public Label? l_Star1, l_Star2, l_Star3;

    /// <summary>A row: the step, its caption, and what the level gives.</summary>
    public sealed record Bonus(int Prestige, string Caption, string Text);

    private Label?[] Stars => [l_Star1, l_Star2, l_Star3];

    public override void Init()
    {
        base.Init();
        foreach (var star in Stars) star?.setBackground("icon_quest_recommend", TextureType.ICON);
    }

    public override void SetRowData(object? data)
    {
        // Other data leaves the row as it was.
        if (data is not Bonus bonus) return;
        (l_LvBonus.txt, l_DescTxt.txt) = (bonus.Caption, bonus.Text);
        Prestige.Show(Stars, bonus.Prestige);
        for (var i = 0; i < Stars.Length; i++) Stars[i]?.rect.X = X_INIT + i * Prestige.STAR_OFFSET;
        l_LvBonus.rect.X = l_DescTxt.rect.X = X_INIT + Prestige.WidthOf(bonus.Prestige) + 5;
        // Uses the X set just above: in a row 500 wide with text at 110, the description gets 380,
        // which leaves 10 free on the right.
        l_DescTxt.rect.Width = rect.Width - l_DescTxt.rect.X - 10;
    }

    public override void DrawItem()
    {
        l_LvBonus.Draw();
        l_DescTxt.Draw();
        // Drawn from last to first, so that an earlier star lies over a later one where they
        // overlap.
        l_Star3?.Draw();
        l_Star2?.Draw();
        l_Star1?.Draw();
    }
}
