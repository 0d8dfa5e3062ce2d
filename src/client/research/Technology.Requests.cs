namespace Highmarch.Client;

// Raising a technology, and buying a level. Each reply changes the player's tree at once; the next refresh confirms it.
public sealed partial class Technology
{
    /// <summary>Begins to raise a technology to that level. Does nothing while another is being raised.</summary>
    public void upgradeTechnology(int skill, int level)
    {
        if (isTechnologyQueueFull) return;
        var city = Game.getCurCityId();
        VeskNet.reqUpgradeTechnology([city, level, skill], reply =>
        {
            if (isTechnologyQueueFull) return;      // the order went out twice before the first answer
            Studies.Take(city, TechnologyRules.Resources.Select(resource => (resource, (long)(Table?.getCostResource(skill, level, resource) ?? 0))));
            foreach (var (item, count) in TechnologyRules.Items(Table, skill, level)) MyItems.Instance.subtractItem(item, count);
            var record = Studies.Begun(skill, level, reply);
            addTechnologyQueue(record);
            SoundMgr.Instance.PlayEffect("start_research", TextureType.AUDIO);
        });
    }

    /// <summary>
    /// Buys a level. The price of missing resources is the caller's, in gems; that of the time is reckoned here. Opens the store when
    /// the player has too few, and asks before it spends many.
    /// </summary>
    public void instantTechnology(int skill, int level, Action? onCallBack, IReadOnlyCollection<Requirement>? requirements, float aditionGems)
    {
        var (city, seconds) = (Game.getCurCityId(), GetTechnologySkillById(skill)?.time ?? 0);
        var gems = Studies.InstantPrice(getInstantTechnologyGems(seconds), aditionGems);
        var items = SpeedUp.Instance.getTechSpeedUpItemListString(seconds);
        if (!Payment.Instance.CheckGems(gems)) return;
        GemSpending.Confirm(gems, () => VeskNet.reqInstantTechnology([city, level, skill, gems, items], reply =>
        {
            SoundMgr.Instance.PlayEffect("start_research", TextureType.AUDIO);
            Studies.TakeGems(gems, reply);
            Resource.Instance.UpdateRecInfo();
            seed.Make("technology", Key("tech", skill)).Value = Math.Max(level, TechnologyRules.Level(seed, skill));
            InitTechnologyList();
            MenuMgr.Instance?.sendNotification(Constant.Action.TECHNOLOGY_COMPLETE, null);
            Game.seedUpdateAfterQueue(true);
            onCallBack?.Invoke();
        }));
    }

    /// <summary>The gems for all resources that the rows of a level name, met or not. Parts of gems count.</summary>
    public float techCostResToGems(IEnumerable<Requirement> requirements, int level, int skill) =>
        Utility.Instance.ResourcesToGems(requirements, resource => Table?.getCostResource(skill, level, resource) ?? 0);

    public int getInstantTechnologyGems(int seconds) => SpeedUp.Instance.getTechGemCost(seconds);
}
