namespace Highmarch.Client;

// How many troops of each tier a hero brings home, as the skill's hint tells.
public partial class HeroSkillItem
{
    public int getTroopNum(int num) =>
        heroInfo is { } hero && heroSkill is { } skill ? HeroRescue.Saved(skill.SkillId, skill.Level, string.Join('*', hero.Troop_Type), hero.Strength, num) : 0;

    private void OnCLickTips()
    {
        var at = btnTips.ScreenRect.Center;
        MenuMgr.Instance.PushTips(
            Datas.GetFormattedString("HeroSkill.Tips_Effect1005", [.. Enumerable.Range(1, HeroRescue.Tiers).Select(tier => (object)getTroopNum(tier))]),
            at.X, at.Y);
    }
}
