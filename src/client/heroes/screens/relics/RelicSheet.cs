using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a relic is called and does: its main skill, and up to five others.</summary>
public sealed class RelicSheet : UIObject
{
    public Label? name;
    /// <summary>The caption of the main value; without this label it stands in one text with the value.</summary>
    public Label? mainTitle;
    public Label mainValue = null!, deputyTitle = null!;
    public Label[] deputies = [];

    /// <param name="isGuarded">Further skills that are not revealed yet stay hidden, and their caption with them.</param>
    public void Show(HeroRelicInfo? relic, bool isGuarded = false)
    {
        if (relic == null) Show("", "", []);
        else
        {
            Show($"{relic.RelicName}  {RelicFace.LevelText(relic.Level)}", relic.MainSkillDesc,
                isGuarded && relic.LockSkill == 0 ? [] : [.. relic.DeputySkills.Select(skill => skill.Id == 0 ? "" : skill.Desc)]);
            if (isGuarded && relic.LockSkill != 0) deputyTitle.txt = Datas.getArString("HeroRelic.DeputyValue");
        }
    }

    /// <param name="skills">The further ones.</param>
    public void Show(string title, string main, string[] skills)
    {
        var caption = main == "" ? "" : Datas.getArString("HeroRelic.MainValue");
        name?.txt = title;
        mainTitle?.txt = caption;
        mainValue.txt = mainTitle == null && main != "" ? $"{caption} {main}" : main;
        deputyTitle.txt = skills is ["", ..] or [] ? "" : Datas.getArString("HeroRelic.DeputyValue");
        for (var i = 0; i < deputies.Length; i++) deputies[i].txt = skills.ElementAtOrDefault(i) ?? "";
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
