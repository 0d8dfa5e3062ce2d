using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

// What the alliance has learned, and what heroes can do, counts on the field.
public sealed partial class AllianceWarTests
{
    private const int Level = 5, Landlords = 24;
    private static readonly int[] classes = [TroopActType.Supply, TroopActType.Hourse, TroopActType.Ground, TroopActType.Artillery];

    /// <summary>All that a fight asks of an army: by class of troops, then what it does to its enemies.</summary>
    private static double[] Strength(Turn turn, IReadOnlyList<long> heroes)
    {
        var (field, troops) = (Field.Of(turn, Band)!, turn.Realm.Tables.Get<GDS_Troop>().GetItems().Cast<DataTable.Troop>().ToList());
        var army = field.Strong(new(WarMarch.New(101, AvaMarchType.ATTACK, field.OutpostOf(1), 1, new Dictionary<int, long> { [Militia] = 300 }, Knight, heroes, turn.Now, 60)));
        var kinds = classes.Select(kind => troops.First(troop => troop.Type == kind)).ToList();
        return [.. kinds.Select(army.AttackOf), .. kinds.Select(army.LifeOf), army.FoesAttack, army.FoesLife];
    }

    [Fact]
    public async Task EachSkillOfTheAllianceHelpsThoseWhomItNames()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var faults = test.Realm.Do(turn =>
        {
            var (field, boosts) = (Field.Of(turn, Band)!, turn.Realm.Tables.Get<GDS_Buff>());
            var land = Enumerable.Range(1, WarLand.Tiles).Where(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_ATTACK).Take(2).ToList();
            foreach (var tile in land) field.Take(tile, 1);
            var (plain, learned, faults) = (Strength(turn, []), Charters.Ledger(turn, Band).Make(BandSkills.Kept), new List<string>());
            foreach (var skill in turn.Realm.Tables.Get<GDS_AllianceSkill>().GetItems().Where(row => row.LEVEL == Level))
            {
                if (boosts.GetItemById(skill.BUFF_ID) is not { SCENE: (int)BuffScene.Ava } boost || (BuffTarget)boost.TARGET is BuffTarget.Limit or BuffTarget.UnitSpeed) continue;
                learned.Set(Level, Text(skill.ID));
                var more = Strength(turn, []).Zip(plain, (now, before) => Math.Round(now - before, 4)).ToArray();
                learned.Remove(Text(skill.ID));
                var (worth, whom) = (skill.ID == Landlords ? land.Count * boost.VALUE / 10000.0 : boost.VALUE / 100.0, BuffSubtarget.Parse(boost.SUB_TARGET)!.Value.Id);
                var promised = classes.Select(kind => Of(BuffTarget.Attack, kind)).Concat(classes.Select(kind => Of(BuffTarget.Life, kind)))
                    .Append(Of(BuffTarget.CutAttack, 0)).Append(Of(BuffTarget.CutLife, 0));
                if (!more.SequenceEqual(promised)) faults.Add($"{skill.ID}: {string.Join(' ', more)}, promised {string.Join(' ', promised)}");

                double Of(BuffTarget target, int kind) => boost.TARGET == (int)target && (whom == 0 || whom == kind) ? Math.Round(worth, 4) : 0;
            }
            return faults;
        });
        Assert.Empty(faults);
    }

    /// <summary>They strike harder, and as at home the flames of all who could go make room, whoever goes.</summary>
    [Fact]
    public async Task FlamesBurnOnTheFieldToo()
    {
        const int queen = 1301;
        test.Realm.Do(turn => Heroes.Add(turn.Realm.Tables, turn.Player(1)!, 301).Move(101, 1));
        var (x, y) = test.Realm.Do(turn => turn.Player(1)!.City(101).Entry is var city ? (city.Int("a2"), city.Int("a3")) : default);
        await client.Ask("march.php", ("type", 13), ("xcoord", x), ("ycoord", y), ("cid", 101), ("mid", Slot), ("kid", Knight), ("userHeroIds", queen), ($"u{Militia}", 4000));
        await PassTo(war => war.frozenTime);
        var (home, free, room, cold) = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var tile = Enumerable.Range(1, WarLand.Tiles).First(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0);
            return (field.OutpostOf(1), WarLand.Place(tile), WarRules.TroopLimit(WarSkills.Row(turn.Realm.Tables, turn.Player(1)!, WarRules.MarchSkill), 0, 0), Strength(turn, [queen]));
        });
        var warm = test.Realm.Do(turn =>
        {
            Deployed.Of(turn.Player(1)!).Single().Leave(Militia, 50_000);
            turn.Player(1)!.Own.Set(1, "heroes", Text(queen), "awake");
            turn.Player(1)!.Own.Set("203_0,303_0", "heroes", Text(queen), "flame", "flame1");      // 6 % more life, 3,000 more troops
            return Strength(turn, [queen]);
        });
        Assert.Equal(0.06, warm[classes.Length] - cold[classes.Length], 0.0001);
        Assert.True(warm[0] > cold[0], "She strikes critically.");
        async Task<int> Send(long troops) => await Refused(3, 1, request => request.reqMarchInfo = new()
        {
            marchType = AvaMarchType.ATTACK, toXCoord = free.X, toYCoord = free.Y, knightid = Knight, unitlist = { new() { unitId = Militia, count = (int)troops } },
        });
        Assert.Equal((Constant.ErrorCode.TooManyTroops, 0), (await Send(room + 3001), await Send(room + 3000)));
    }
}
