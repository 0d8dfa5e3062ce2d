namespace Highmarch.Client;

// Beginning a study, and buying a level. Each reply changes the player's tree at once; the next refresh confirms it.
public sealed partial class Research
{
    /// <summary>Begins the study that leads to that level. Does nothing while the city studies. The screen looks at what it takes.</summary>
    public void upgrade(int line, int level)
    {
        var city = Game.getCurCityId();
        if (isQueueFull(city)) return;
        VeskNet.reqUpgradeResearch([city, level, line], reply =>
        {
            if (isQueueFull(city)) return;      // the order went out twice before the first answer
            var study = Study(line);
            Studies.Take(city, Costs(study, level));
            MyItems.Instance.subtractItem(ResearchRules.Ink, ResearchRules.InkCount(study, level));
            var record = Studies.Begun(line, level, reply);
            seed.Make("queue_tch", Key("city", city)).Table["a0"] = record;
            Add(record, city, []);
            SoundMgr.Instance.PlayEffect("start_research", TextureType.AUDIO);
        });
    }

    public void instantResearch(int line, int level) => instantResearch(line, level, null, 0);

    /// <summary>
    /// Buys a level. The price of missing resources is the caller's, in gems; that of the time is reckoned here. Opens the store
    /// when the player has too few, and asks before it spends many.
    /// </summary>
    public void instantResearch(int line, int level, Action? done, float resourceGems)
    {
        var (city, seconds) = (Game.getCurCityId(), getResearchAloneTime(line, level - 1));
        var gems = Studies.InstantPrice(SpeedUp.Instance.getTotalGemCost(seconds), resourceGems);
        if (!Payment.Instance.CheckGems(gems)) return;
        var items = SpeedUp.Instance.getItemListString(seconds);
        GemSpending.Confirm(gems, () => VeskNet.reqInstantResearch([city, level, line, gems, items], reply =>
        {
            Studies.Take(city, Costs(Study(line), level));
            SoundMgr.Instance.PlayEffect("start_research", TextureType.AUDIO);
            Studies.TakeGems(gems, reply);
            seed.Make("tech", Key("tch", line)).Value = Math.Max(level, getMaxLevelForType(line));
            updateTVO(line);
            MenuMgr.Instance?.sendNotification(Constant.Notice.RESEARCH_COMPLETE, null);
            Game.seedUpdateAfterQueue(true);
            done?.Invoke();
            Quests.Instance.checkForTechnology();
        }));
    }

    /// <summary>Doubled with each level, also beyond the tenth: the server tells the true price of that one.</summary>
    private static IEnumerable<(int, long)> Costs(HashObject? study, int level)
    {
        for (var resource = 0; resource <= Constant.ResourceType.IRON; resource++)
            yield return (resource, (long)(MathF.Pow(2, level - 1) * _Global.INT64(study?.At("c", "a" + resource))));
    }
}
