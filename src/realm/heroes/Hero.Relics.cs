namespace Highmarch.Realm;

// What he wears lies with him, and in no store.
internal sealed partial class Hero
{
    public const int RelicPlaces = 4;
    private const string Worn = "relics";

    public IReadOnlyList<HashObject> Relics => [.. record.Children(Worn).Select(relic => relic.Value)];

    /// <summary>What the worn relics make of the hero and of his army.</summary>
    public RelicGains RelicGains => new(
        [.. Relics.Select(relic => new WornRelic(
            relic.Int("relicTypeId"), relic.Int("level"), relic.Int("tier"), relic.Int("mainSkill"),
            [.. Enumerable.Range(1, RelicStore.Skills).Select(place => (relic.Int(RelicStore.Skill(place)), relic.Int(RelicStore.SkillLevel(place))))]))],
        tables.Get<GDS_Relic>(), tables.Get<GDS_RelicUpgrade>(), tables.Get<GDS_RelicSkill>(), tables.Get<GDS_RelicSet>());

    public HeroRelicSet RelicSet => RelicGains.SetOf(Strength);

    /// <summary>The id of the relic in a place, from 1; 0 for none.</summary>
    public int RelicAt(int place) => record.Int(Worn, Text(place), "relicId");

    public void PutOn(int place, HashObject relic)
    {
        relic.Set(Id, "userHeroId");
        record.Make(Worn)[Text(place)] = relic;
    }

    /// <summary>Takes the relic off a place, and returns it; null when there was none.</summary>
    public HashObject? TakeOff(int place)
    {
        if (record.At(Worn, Text(place)) is not { } relic) return null;
        record.At(Worn)!.Remove(Text(place));
        relic.Set(0, "userHeroId");
        return relic;
    }
}
