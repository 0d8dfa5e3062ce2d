namespace Highmarch.Client;

/// <summary>A store with relics of all sets; the hero 201 wears four of one, the hero 101 a single one.</summary>
internal static class SampleRelics
{
    private const int FirstId = 7001, Skills = 7;

    /// <param name="count">How many relics the player has in all.</param>
    public static void Settle(int count = 48)
    {
        SampleHeroes.Settle();
        SampleCity.Read<GDS_Relic>();
        SampleCity.Read<GDS_RelicSkill>();
        SampleCity.Read<GDS_RelicUpgrade>();
        SampleCity.Read<GDS_RelicSet>();
        for (var i = 0; i < count; i++) HeroRelicManager.Instance.Keep(Relic(i));
        Wear(201, 4);
        Wear(101, 1);
    }

    /// <summary>A relic that can't grow any further.</summary>
    public static HeroRelicInfo Grown() => new(new() { ["relicId"] = new(1), ["relicTypeId"] = new(11), ["level"] = new(20), ["tier"] = new(6), ["status"] = new(1) });

    /// <summary>A relic of the sample: kinds, tiers and levels take turns.</summary>
    private static HeroRelicInfo Relic(int index)
    {
        var (kind, tier, level) = ((index / 4 % 6 + 1) * 10 + index % 4 + 1, index < 4 ? 5 : index / 4 * 5 % 6 + 1, index % 3 == 0 ? 1 + index % 17 : 1);
        var table = GameMain.GdsManager.GetGds<GDS_RelicUpgrade>()!;
        var relic = new HashObject
        {
            ["relicId"] = new(FirstId + index), ["relicTypeId"] = new(kind), ["level"] = new(level),
            ["lockSkill"] = new(1), ["exp"] = new(table.getExpList(kind)[level - 1] + 30 * (level > 1 ? 1 : 0)),
            ["mainSkill"] = new(index % 6 + 1), ["tier"] = new(tier), ["status"] = new(index % 7 == 5 ? HeroRelicManager.Locked : HeroRelicManager.Free),
        };
        for (var place = 1; place <= tier - 2; place++)
        {
            relic["deputySkill" + Text(place)] = new((index + place) % Skills + 1);
            relic[$"deputySkill{Text(place)}Level"] = new(place % 2 + 1);
        }
        return new(relic);
    }

    /// <summary>The first relics of the store go to him.</summary>
    private static void Wear(int type, int count)
    {
        var hero = SampleHeroes.Of(type);
        for (var place = 0; place < count; place++)
        {
            if (HeroRelicManager.Instance.GetEquipRelics(place + 1).MaxBy(relic => (relic.Tier == 5, -relic.RelicId)) is not { } relic) continue;
            relic.UserHeroId = (int)hero.Id;
            hero.Relic[place] = relic.RelicId;
        }
    }
}
