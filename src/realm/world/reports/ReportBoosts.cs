using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>What an army has for its one march, beside all that its city has: the items that it took along, and luck on the old road.</summary>
internal static class ReportBoosts
{
    /// <param name="Room">So many more march with it.</param>
    public static (ArmyPercents Army, long Room) Add(Turn turn, int marchType, Spot target, Party party, ArmyPercents city)
    {
        if (Outgoing.Find(turn, party.March) is not { } march) return (city, 0);
        var boss = FightsBoss(turn, marchType, target, march);
        var (items, luck) = (march.Items.Where(item => boss || !item.Bosses).ToList(), Luck.Of(turn, march));
        return (city with
        {
            Attack = city.Attack + Percent(items.Sum(item => item.Attack) + luck.Attack),
            Life = city.Life + Percent(items.Sum(item => item.Life) + luck.Life),
            // A song makes all that is fast already faster.
            Speed = city.Speed + Percent((1 + city.Speed / 100.0) * items.Sum(item => item.Speed)),
        }, items.Sum(item => (long)item.Room));

        static int Percent(double ratio) => (int)Math.Round(100 * ratio);
    }

    private static bool FightsBoss(Turn turn, int marchType, Spot target, Outgoing march)
    {
        if (marchType != MarchType.PVE) return marchType is MarchType.ALLIANCEBOSS or MarchType.EMAIL_WORLDBOSS || RobberHost.LivesOn(target);
        return GDS_PveChapter.IsOfBosses(turn.Realm.Tables.Get<GDS_PveChapter>().GetItemById(CampaignRules.ChapterOf(march.Record.Int(Campaign.Target)))?.TYPE);
    }
}
