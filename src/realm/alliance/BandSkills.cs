/*
 * Tells clients the levels of an alliance's skills and raises one skill by one step at a time. The
 * levels stand in the alliance's ledger under Kept, where Level reads them and Learn writes them.
 * Learn goes through its refusals first, then pays from the treasury, writes the new level and
 * last renews the boosts of the members.
 */
namespace Highmarch.Realm;

/// <summary>What an alliance learns together.</summary>
internal sealed class BandSkills : IArea
{
    public const string Kept = "skills";
    private const int Allied = 1, Skill = 2;

    public void Open(Endpoints at)
    {
        at.AddMessage<PBMsgReqAllianceSkillInfo, PBMsgAllianceSkillInfo>("allianceSkillInfo.php", (call, _) =>
        {
            var reply = new PBMsgAllianceSkillInfo();
            // The table has a row for each level of a skill, so one row per ID is enough here.
            foreach (var row in call.Realm.Tables.Get<GDS_AllianceSkill>().GetItems().DistinctBy(row => row.ID))
                reply.skillList.Add(new() { skillId = row.ID, skillLevel = Level(call.Turn, Membership.Of(call).Band, row.ID) });
            return reply;
        });
        at.AddMessage<PBMsgReqAllianceSkillUpgrade, PBMessage>("allianceSkillUpgrade.php", Learn);
    }

    public static int Level(Turn turn, int band, int skill) => Charters.Ledger(turn, band).Int(Kept, Text(skill));

    private static PBMessage? Learn(Call call, PBMsgReqAllianceSkillUpgrade wanted)
    {
        var (turn, band, _) = Membership.With(call, BandRight.Skills);
        if (War.Times(turn, call.Player.Id).IsOpen(turn.Now)) throw new Refusal(Constant.ErrorCode.NoSkillsInWar, "Nobody learns while there is war.");
        var level = Level(turn, band, wanted.skillId);
        // At level 3 an order for 4 passes. Sent twice, the second finds level 4 and is refused
        // with that number, so the step isn't paid twice.
        if (wanted.skillNextLevel != level + 1) throw new Refusal(Constant.ErrorCode.SkillIsOutOfStep, Text(level));
        var row = turn.Realm.Tables.Get<GDS_AllianceSkill>().GetItemById(Text(wanted.skillId), Text(level + 1))
            ?? throw new Refusal(Refusal.BadRequest, "There is nothing more to learn.");
        // REQS of "1_5*2_7_3" ask for alliance level 5 and for skill 7 at level 3. Entries of
        // other kinds are passed over.
        foreach (var need in Fields(row.REQS))
            if (need is [Allied, var allied, ..]
                ? Treasury.Level(turn, band, Bands.Members(turn, band).Count) < allied
                : need is [Skill, var other, var least, ..] && Level(turn, band, other) < least)
                throw new Refusal(Refusal.NotNow, "The alliance is not ready for this.");
        var cost = Fields(row.COSTS).Where(cost => cost is [Allied, ..]).Sum(cost => cost[1]);
        // He may go beyond what he has brought himself as long as no elder who is here has this
        // right, too.
        if (cost > Gifts.Brought(call.Player) && Elders.Decide(turn, Elders.Here(turn, call.Player.Id), BandRight.Skills))
            throw new Refusal(Constant.ErrorCode.OthersPoints, "He may spend what he has brought himself.");
        Treasury.Spend(turn, band, cost);
        Gifts.Use(call.Player, cost);
        Charters.Ledger(turn, band).Set(level + 1, Kept, Text(wanted.skillId));
        foreach (var member in Bands.Members(turn, band))
            if (turn.Player(member) is { } player) BandBoosts.Renew(turn, player);
        return null;
    }

    private static IEnumerable<int[]> Fields(string text) => text
        .Split('*', StringSplitOptions.RemoveEmptyEntries)
        .Select(entry => entry.Split('_').Select(field => (int)Given.Long(field, "A skill's row")).ToArray());
}
