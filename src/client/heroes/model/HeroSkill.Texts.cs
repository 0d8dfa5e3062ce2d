namespace Highmarch.Client;

// What the player reads of a skill.
public partial class HeroSkill
{
    private const int MostValues = 10;

    public string Name => Datas.getArString(Row?.NAME);
    public string Description => Described(Row?.DESCRIPTION, EffectParam);
    /// <summary>Whether a button beside the skill tells more of it.</summary>
    public bool ShowTips => Row?.TIPS == 1;

    /// <summary>What it will do one level higher; nothing at its highest, or without its hero.</summary>
    public string GetNextLevelDescription() =>
        GetItemById(Type, Level + 1) is { } next && Row is { } row && Owner is { } hero
            ? Datas.GetFormattedString(row.DESCRIPTION, HeroRules.Value(next.PARAMS, row.EFFECT, hero.Strength)) : "";

    /// <summary>Tells what must hold before the skill is in force.</summary>
    public string ActiveMessage => ConditionType switch
    {
        HeroSkillConditionType.Level => Datas.GetFormattedString("HeroHouse.Detail_SkillRequire", ConditionParam),
        HeroSkillConditionType.Hero => GameMain.GdsManager.GetGds<GDS_HeroBasic>()?.GetItemById(ConditionParam) is { } other
            ? Datas.GetFormattedString("HeroHouse.Detail_FateRequire", Datas.getArString(other.NAME)) : Datas.getArString("HeroHouse.HeroNotExist"),
        HeroSkillConditionType.Gear => Datas.GetFormattedString("HeroHouse.Detail_GearRequire", "Undefined"),
        _ => "",
    };

    /// <summary>The text with the values; a value that nobody has reckoned reads "???".</summary>
    protected static string Described(string? key, List<float> values) =>
        Datas.GetFormattedString(key, values.Count > 0 ? [.. values.Select(value => (object)value)] : [.. Enumerable.Repeat<object>("???", MostValues)]);
}
