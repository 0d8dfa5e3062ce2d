using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How strong a hero is: attack, health, load, and the two critical values, which only awakened heroes have.</summary>
public sealed class HeroStats : UIObject
{
    /// <summary>A picture and a number for each of the five values.</summary>
    public Label[] icons = [], values = [];
    /// <summary>The format of values that are percentages.</summary>
    public string format = "P0";

    public void Show(HeroInfo hero) => Show(hero.Attack, hero.Health, hero.Load, hero.Crit, hero.CritDmg, hero.isAwake);

    public void Show(int attack, int health, int load, int crit, int critDmg, bool isAwake)
    {
        string[] names = ["attack", "health", "load", isAwake ? "crit" : "crit_grey", isAwake ? "crit_dmg" : "crit_dmg_grey"];
        string[] texts = [_Global.NumFormat(attack), _Global.NumFormat(health), _Global.NumFormat(load), Percent(crit), Percent(critDmg)];
        for (var i = 0; i < icons.Length; i++)
        {
            (icons[i].useTile, icons[i].tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile("ui_hero_" + names[i]));
            values[i].txt = texts[i];
        }

        string Percent(int value) => isAwake ? HeroDestinyFlameTool.HeroDestinyFlameBuffValPercentage(value, format) : "0%";
    }

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        Gui.Current.BeginGroup(rect);
        foreach (var icon in icons) icon.Draw();
        foreach (var value in values) value.Draw();
        Gui.Current.EndGroup();
    }
}
