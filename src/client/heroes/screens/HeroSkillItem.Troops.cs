namespace Highmarch.Client;

// How many troops of each tier a hero brings home, as the skill's hint tells.
public partial class HeroSkillItem
{
    private const int Tiers = 7;
    private const float Step = 1.22f, BeyondTable = 11;

    private static readonly float[] paramsArr = [1, 2, 4, 6, 9, 11, 13, 15, 17, 19];

    private static bool IsEffectSkill(int skillId) => skillId is 10701 or 10702 or 10801 or 10802;

    public int getTroopNum(int num)
    {
        if (heroInfo is not { } hero || heroSkill is not { } skill) return 0;
        var (level, isSpecial) = (skill.Level, IsEffectSkill(skill.SkillId));
        if (num > level && !(isSpecial && level != 1) || isSpecial && num > level + 1) return 0;
        var factor = level switch { <= 5 => 1, 6 => isSpecial ? Step : 1, _ => isSpecial ? Step * Step : Step };
        int[] strength = [hero.Attack, hero.Health, hero.Load];
        var troops = hero.Troop_Type.Take(strength.Length).Select((type, i) => factor * (Part(type, 1) + Part(type, 2) * strength[i])).Sum();
        var reach = isSpecial && level != 1 ? level + 1 : level;
        return (int)(troops * (reach > paramsArr.Length ? BeyondTable : paramsArr[reach - 1]) / paramsArr[num - 1]);

        static int Part(string type, int place) => Cells.Int(Cells.Entry(type, '_', place));
    }

    private void OnCLickTips()
    {
        var at = btnTips.ScreenRect.Center;
        MenuMgr.Instance.PushTips(Datas.GetFormattedString("HeroSkill.Tips_Effect1005", [.. Enumerable.Range(1, Tiers).Select(tier => (object)getTroopNum(tier))]), at.X, at.Y);
    }
}
