/*
 * Keeps each ruler's war skill levels in his seed, under "player", and lets him buy them one level
 * at a time. Learn makes its own checks first, then takes the price and only then writes the new
 * level. Level and the Row that takes a player read the same entry, so a bought level counts from
 * the next look.
 */
namespace Highmarch.Realm;

/// <summary>What a ruler learns for the war. Who has not begun has what the first level gives.</summary>
internal sealed class WarSkills : IArea
{
    public const string Kept = "avaSkillLevels";

    public void Open(Endpoints at)
    {
        at.AddState((tables, seed) =>
        {
            var none = tables.Get<GDS_AvaSkill>().GetItems().Select(row => row.TYPE).Distinct().Select(type => (Text(type), (object?)0));
            seed.Complete(Tree.Of(("player", Tree.Of((Kept, Tree.Of([.. none]))))));
            // Everybody knows how to lead a march.
            if (seed.Int("player", Kept, Text(WarRules.MarchSkill)) == 0) seed.Set(1, "player", Kept, Text(WarRules.MarchSkill));
        });
        at.Add("avaSkillUpgrade.php", Learn);
    }

    public static int Level(Player player, int type) => player.Seed.Int("player", Kept, Text(type));

    /// <summary>
    /// Level 0 is raised to 1 here, so buying level 1 still yields the same row; level 3 yields row
    /// 3.
    /// </summary>
    public static DataTable.AvaSkill? Row(Tables tables, Player player, int type) => Row(tables, type, Math.Max(1, Level(player, type)));

    private static DataTable.AvaSkill? Row(Tables tables, int type, int level) => tables.Get<GDS_AvaSkill>().GetItemById(Text(type), Text(level));

    private static HashObject Learn(Call call)
    {
        var (player, city) = (call.Player, call.Player.City(call.Form, "cityId"));
        // The ban lasts from Frozen until 300 seconds after End.
        if (War.Times(call.Turn, player.Id).IsOpen(call.Now)) throw new Refusal(Constant.ErrorCode.NoSkillsInWar, "Nobody learns while there is war.");
        var (type, level) = (call.Form.Int("skillType"), call.Form.Int("skillNextLevel"));
        // At level 2 only 3 passes, so the same request sent again after success is refused, not
        // paid twice. An unknown type or a level beyond the table has no row.
        if (level != Level(player, type) + 1 || Row(call.Realm.Tables, type, level) is not { } row) throw new Refusal(Refusal.NotNow, "There is nothing like that to learn now.");
        var band = Bands.Of(call.Turn, player.Id).Band;
        // Band 0 means no alliance, and is ruled out before the treasury is asked.
        if (band == 0 || Treasury.Level(call.Turn, band, Bands.Members(call.Turn, band).Count) < row.REQ_ALLIANCE_LEVEL)
            throw new Refusal(Refusal.NotNow, "Your alliance is not ready for this.");
        Gifts.Spend(player, row.REQ_EAP);
        foreach (var (resource, price) in new[] { (City.Gold, row.GOLD), (City.Food, row.FOOD), (City.Wood, row.WOOD), (City.Stone, row.STONE), (City.Ore, row.IRON) })
            if (price > 0) city.Spend(resource, price);
        var items = WarRules.Items(row);
        foreach (var (item, count) in items) player.SpendItem(item, count);
        player.Seed.Set(level, "player", Kept, Text(type));
        var spent = items.Count == 0 ? null : Tree.Of([.. items.Select(item => (Text(item.Key), (object?)item.Value))]);
        return Tree.Of(("skillType", type), ("level", level), ("deduct", Tree.Of(("eap", row.REQ_EAP), ("items", spent))));
    }
}
