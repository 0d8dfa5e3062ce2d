/*
 * Shows a relic's picture, level and stars, taken from a relic or from plain values. Show only
 * fills the parts; Draw paints them inside the group of its own rectangle. The level label may be
 * missing, and is then skipped in both.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A relic's picture, level and stars.</summary>
public sealed class RelicFace : UIObject
{
    public Label icon = null!;
    public Label? level;
    public StarRating stars = null!;

    public void Show(HeroRelicInfo relic) => Show(relic.IconName, relic.Level, relic.Tier);

    public void Show(string picture, int height, int tier)
    {
        (icon.useTile, icon.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(picture));
        level?.txt = LevelText(height);
        stars.Rate = tier;
    }

    public static string LevelText(int level) => _Global.Level(level);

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
