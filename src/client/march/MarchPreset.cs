namespace Highmarch.Client;

/// <summary>An army that was put together once, to be sent again.</summary>
public sealed record MarchPreset(int Knight, (int Kind, long Count)[] Troops, long[] Heroes, int[] Boosts)
{
    /// <summary>The screen has room for no more, and what isn't seen isn't sent.</summary>
    private const int MostBoosts = 3;

    private static MarchDataManager March => MarchDataManager.Instance;

    /// <summary>Reads a composition as the server keeps it.</summary>
    public static MarchPreset Of(HashObject told) => new(
        _Global.INT32(told["knightId"]), [.. (told["unit"] ?? []).Where(unit => unit.Value.Value != null).Select(unit => (_Global.INT32(unit.Key), _Global.INT64(unit.Value)))],
        [.. (told["heroList"] ?? []).Select(hero => _Global.INT64(hero.Value)).Where(hero => hero > 0)],
        [.. (told["buffList"] ?? []).Select(item => _Global.INT32(item.Value)).Where(item => item > 0).Take(MostBoosts)]);

    /// <summary>The composition that the march screens show now.</summary>
    public static MarchPreset Current => new(March.item_general_data?.knightId ?? 0,
        [.. March.troopList.Where(troop => troop.selectNum > 0).Select(troop => (troop.typeId, troop.selectNum))], [.. March.marchHeroId],
        [.. BaseVO.getIntArrayFromString(March.oneTimeBuffs, ',').Where(item => item > 0)]);

    /// <summary>Composes it anew. What the city lacks by now is chosen all the same: the player is told when he sends it.</summary>
    public void Load()
    {
        March.item_general_data = General.Instance.getKinghtInfoBykid(Knight);
        foreach (var troop in March.troopList) troop.selectNum = 0;
        foreach (var (kind, count) in Troops)
        {
            var troop = March.troopList.Find(troop => troop.typeId == kind);
            if (troop == null) March.troopList.Add(troop = Barracks.Instance.creatTroopInfo(kind, 0));
            troop.selectNum = count;
        }
        March.ClearHero();
        foreach (var hero in Heroes) March.JoinHero(hero);
        March.oneTimeBuffs = string.Join(',', Boosts);
    }
}
