/*
 * Calculates battles with MistFight alone, without a realm, from the tables in the content folder.
 * Each test builds an army and a set of finds, turns the finds into boosts with MistRules and
 * fights the guards whose row belongs to a kind and a floor. The ranges at the end are the balance
 * itself: a change to the tables or to the rules of battle that makes the mist too easy or too
 * hard fails here.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Plays armies against the guards that the game's own tables set in the mist.</summary>
public sealed class MistBalanceTests
{
    private const int Militia = 5, Fight = 1, HardFight = 2, Boss = 7;

    private readonly GDS_Troop troops = Table<GDS_Troop>();
    private readonly GDS_ExpeditionBattle battles = Table<GDS_ExpeditionBattle>();
    private readonly GDS_ExpeditionBuff finds = Table<GDS_ExpeditionBuff>();

    /// <summary>So a ruler of the first hour can go, too.</summary>
    [Theory]
    [InlineData(Fight)]
    [InlineData(HardFight)]
    public void AThousandMilitiamenGetThroughThreeFloors(int last)
    {
        var left = 1000L;
        var held = new Dictionary<int, int> { [20001] = 1 };
        for (var floor = 1; floor <= 3; floor++)
        {
            // The survivors of one floor are the army of the next, so losses add up. Only the
            // third floor has the kind under test.
            var battle = MistFight.Fight(troops, Army(new() { [Militia] = left }), MistRules.Boosts(held, finds), Guards(floor == 3 ? last : Fight, floor));
            Assert.True(battle.Won);
            left = battle.Attackers[0].Troops[Militia].Survived;
            // Adds one find after each victory: 10011, then 10021, then 10031. The last comes
            // after the final fight and changes nothing.
            held[10001 + 10 * floor] = 1;
        }
        Assert.InRange(left, 500, 950);
    }

    [Fact]
    public void AGrownRulerWithADozenFindsJustBeatsTheDragon()
    {
        var held = new Dictionary<int, int> {
            [20001] = 1, [10012] = 2, [10022] = 2, [10053] = 1, [10062] = 1, [10092] = 1,
            [10082] = 1, [10042] = 1, [10031] = 1, [10121] = 1, [10111] = 1 };
        // The finds also raise or set how many troops may go, so the limit is asked for before the
        // army is put together.
        var army = Grown(MistRules.TroopLimit(held, battles, finds));
        var battle = MistFight.Fight(troops, Army(army), MistRules.Boosts(held, finds), Guards(Boss, MistSlot.Floors));
        Assert.True(battle.Won);
        Assert.InRange((double)battle.Attackers[0].Troops.Values.Sum(kind => kind.Survived) / army.Values.Sum(), 0.2, 0.6);
    }

    private Party Guards(int kind, int floor) => MistFight.Guards(battles.GetItemById(MistRules.BattleRow(kind, floor)));

    /// <summary>
    /// Fills the limit from the highest tier down, with at most 10,000 divided by the tier of each
    /// kind: 2,500 of a fourth tier, 5,000 of a second. When the limit is used up, the remaining
    /// kinds get nothing and are left out.
    /// </summary>
    private Dictionary<int, long> Grown(long limit)
    {
        var sent = new Dictionary<int, long>();
        foreach (var kind in troops.OfKind("u").Where(kind => kind.TRAINABLE == 1 && kind.Type != 1).OrderByDescending(kind => kind.TIER))
        {
            var count = Math.Min(10_000 / kind.TIER, limit);
            if (count > 0) sent[kind.ID] = count;
            limit -= count;
        }
        return sent;
    }

    private static Party Army(Dictionary<int, long> troops) => new(1, 0, 0, 0, troops, 0, []);

    private static T Table<T>() where T : NewGDS, new()
    {
        var table = new T();
        table.Read(File.ReadAllText(Path.Combine(TestRealm.Content, "tables", table.FileName + ".tsv")));
        return table;
    }
}
