using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A relic's picture, level and stars.</summary>
public sealed class RelicFace : UIObject
{
    public Label icon = null!;
    public Label? level;
    public StarRating stars = null!;

    public void Show(HeroRelicInfo relic)
    {
        (icon.useTile, icon.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(relic.IconName));
        level?.txt = LevelText(relic.Level);
        stars.Rate = relic.Tier;
    }

    public static string LevelText(int level) => "Lv " + Form.Text(level);

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        icon.Draw();
        level?.Draw();
        stars.Draw();
        Gui.Current.EndGroup();
    }
}
