namespace Highmarch.Client;

/// <summary>How far a relic is on its level, or would be after it has eaten others.</summary>
public sealed class RelicExperience : ProgressBarWithBg
{
    public override void Init()
    {
        base.Init();
        thumb.Background = TextureMgr.Instance.LoadTexture("payment_Progressbar_Orange", TextureType.DECORATION);
    }

    public void Show(HeroRelicInfo relic, IReadOnlyCollection<HeroRelicInfo> food)
    {
        var level = relic.GetCanUpgradedLevel(food);
        var (value, whole) = (relic.TotalExp + HeroRelicInfo.GetSelectTotalExp(food) - relic.GetCurLevelTotalExp(level), relic.GetCurLevelExp(level + 1));
        if (level >= relic.MaxLevel) value = whole;
        SetValue(value, whole);
        if (level >= relic.MaxLevel) SetTxt(Datas.getArString("HeroRelic.EXPMax"));
    }
}
