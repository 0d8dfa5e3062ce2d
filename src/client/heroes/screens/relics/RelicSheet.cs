using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a relic is called and does: its main skill, and up to five others.</summary>
public sealed class RelicSheet : UIObject
{
    public Label? name;
    /// <summary>Without a place of its own the caption stands before the value.</summary>
    public Label? mainTitle;
    public Label mainValue = null!, deputyTitle = null!;
    public Label[] deputies = [];

    /// <param name="isGuarded">Further skills that are not revealed yet stay hidden.</param>
    public void Show(HeroRelicInfo? relic, bool isGuarded = false)
    {
        var caption = relic == null ? "" : Datas.getArString("HeroRelic.MainValue");
        name?.txt = relic == null ? "" : $"{relic.RelicName}  {RelicFace.LevelText(relic.Level)}";
        mainTitle?.txt = caption;
        mainValue.txt = relic == null ? "" : mainTitle == null ? $"{caption} {relic.MainSkillDesc}" : relic.MainSkillDesc;
        var isTold = relic != null && (isGuarded ? relic.LockSkill != 0 : relic.DeputySkills[0].Id != 0);
        deputyTitle.txt = isTold ? Datas.getArString("HeroRelic.DeputyValue") : "";
        for (var i = 0; i < deputies.Length; i++)
            deputies[i].txt = relic != null && (isTold || !isGuarded) && relic.DeputySkills[i] is { Id: not 0 } skill ? skill.Desc : "";
    }

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        Gui.Current.BeginGroup(rect);
        name?.Draw();
        mainTitle?.Draw();
        mainValue.Draw();
        deputyTitle.Draw();
        foreach (var line in deputies) line.Draw();
        Gui.Current.EndGroup();
    }
}
