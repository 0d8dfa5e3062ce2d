/*
 * The tests here check that boosts change the numbers an army fights with on the war field, and by
 * no more and no less than promised. Strength measures all figures for the same trial army, so two
 * calls around one change show what that change did; the first test does this for a long list of
 * boosts, the third for a hero's flames. The second sends a real army and reads the sums from its
 * report instead. Each test sends troops first and passes to frozenTime before it touches the
 * field, and works on ruler 1 of the alliance Band.
 */
using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

// What the alliance has learned, and what heroes can do, counts on the field.
public sealed partial class AllianceWarTests
{
    /// <summary>
    /// Level is the level at which skills are looked up and granted. Landlords is a skill that
    /// shows only while a tile is held, so it is measured together with the tiles and not by
    /// itself.
    /// </summary>
    private const int Level = 5, Landlords = 24;
    private static readonly int[] classes = [TroopActType.Supply, TroopActType.Hourse, TroopActType.Ground, TroopActType.Artillery];

    /// <summary>All that counts on the field, by what it is about and by class of troops; 0 stands for what is the same for all.</summary>
    private static Dictionary<(BuffTarget What, int Troops), double> Strength(Turn turn, IReadOnlyList<long> heroes)
    {
        var (field, player, table) = (Field.Of(turn, Band)!, turn.Player(1)!, turn.Realm.Tables.Get<GDS_Troop>());
        // The army is built but not sent, so it takes no march and no tile. Heroes are passed in,
        // as the flames are measured with one and the other boosts with none.
        var army = field.Strong(new(WarMarch.New(101, AvaMarchType.ATTACK, field.OutpostOf(1), 1, new Dictionary<int, long> { [Militia] = 300 }, Knight, heroes, turn.Now, 60)));
        var sums = new Dictionary<(BuffTarget, int), double>
        {
            // The limit is a plain number of troops, while the other figures are factors in which
            // 0.15 means 15 %.
            [(BuffTarget.CutAttack, 0)] = army.FoesAttack, [(BuffTarget.CutLife, 0)] = army.FoesLife, [(BuffTarget.Limit, 0)] = WarMarchRealm.Room(field, player, null),
        };
        // The first troop of each class in the table stands for its whole class.
        foreach (var troop in classes.Select(kind => table.GetItems().Cast<DataTable.Troop>().First(troop => troop.Type == kind)))
        {
            (sums[(BuffTarget.Attack, troop.Type)], sums[(BuffTarget.Life, troop.Type)]) = (army.AttackOf(troop), army.LifeOf(troop));
            // Dividing by the troop's own speed leaves a factor, which can be compared with a
            // promised percentage whatever the troop.
            sums[(BuffTarget.UnitSpeed, troop.Type)] = WarMarchRealm.Speed(field, player, new Dictionary<int, long> { [troop.ID] = 1 }, heroes, null) / troop.AVA_SPEED;
        }
        return sums;
    }

    /// <summary>Each skill of the alliance, each thing, each tile and each of the ruler's own skills, one after the other.</summary>
    [Fact]
    public async Task WhateverHelpsInTheWarHelpsThoseWhomItNames()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var faults = test.Realm.Do(turn =>
        {
            // Faults are gathered and returned, not asserted at once, so that one run names all
            // boosts that are wrong.
            var (field, player, tables, faults) = (Field.Of(turn, Band)!, turn.Player(1)!, turn.Realm.Tables, new List<string>());
            var (boosts, learned) = (tables.Get<GDS_Buff>(), Charters.Ledger(turn, Band).Make(BandSkills.Kept));
            foreach (var skill in tables.Get<GDS_AllianceSkill>().GetItems().Where(row => row.LEVEL == Level && row.ID != Landlords))
                Look("skill " + skill.ID, boosts.GetItemById(skill.BUFF_ID)!, () => learned.Set(Level, Text(skill.ID)), () => learned.Remove(Text(skill.ID)));
            // Taking back removes the whole warBoosts entry, so the next thing starts from
            // nothing.
            foreach (var item in tables.Get<GDS_AllianceShopItem>().GetItems().Where(item => item.BUFF_ID > 0))
                Look("thing " + item.ITEMTYPE, boosts.GetItemById(item.BUFF_ID)!, () => WarBoosts.Prolong(turn, player, item.BUFF_ID, 60), () => player.Own.Remove("warBoosts"));
            var lords = boosts.GetItemById(tables.Get<GDS_AllianceSkill>().GetItemById(Text(Landlords), Text(Level))!.BUFF_ID)!.VALUE / 100.0;
            // A boost with an ID below 100 belongs to the kind of tile with the same number.
            foreach (var tile in boosts.GetItems().Where(boost => boost.ID < 100))
            {
                var land = Enumerable.Range(1, WarLand.Tiles).FirstOrDefault(place => field.Kind(place) == tile.ID);
                if (land == 0) continue;        // some are only where the great wonder is fought for
                Look("tile " + tile.ID, tile, () => field.Take(land, 1), () => field.Take(land, 0));
                // The skill is learned before Look takes its first measure, so the rise seen is
                // that of taking the tile: its own value plus what the skill adds to it.
                learned.Set(Level, Text(Landlords));
                Look($"tile {tile.ID} of lords", tile, () => field.Take(land, 1), () => field.Take(land, 0), tile.VALUE + lords);
                learned.Remove(Text(Landlords));
            }
            // These skills have no row among the boosts, so one is made up for Look, and the worth
            // comes from the skill's single effect at this level.
            foreach (var (type, target) in new[] { (2, BuffTarget.Attack), (3, BuffTarget.Life), (4, BuffTarget.UnitSpeed) })
                Look("own skill " + type, new() { SCENE = (int)BuffScene.Ava, TARGET = (int)target, SUB_TARGET = "1_0", VALUE_TYPE = (int)BuffValueType.Percent },
                    () => player.Seed.Set(Level, "player", WarSkills.Kept, Text(type)), () => player.Seed.Set(0, "player", WarSkills.Kept, Text(type)),
                    WarRules.Effects(tables.Get<GDS_AvaSkill>().GetItemById(Text(type), Text(Level))).Values.Single());
            return faults;

            void Look(string name, DataTable.Buff boost, System.Action give, System.Action takeBack, double? worth = null)
            {
                // Boosts for other scenes are passed over before anything is given.
                if (boost.SCENE != (int)BuffScene.Ava) return;
                // The order matters: measure, give, measure, take back. All boosts share one
                // realm, and one left in place would spoil the measures after it.
                var before = Strength(turn, []);
                give();
                var now = Strength(turn, []);
                takeBack();
                // A percentage of 15 becomes 0.15; other values stay as they are. A subtarget of 0
                // means all classes.
                var (whom, amount) = (BuffSubtarget.Parse(boost.SUB_TARGET)!.Value.Id, (worth ?? boost.VALUE) / (boost.VALUE_TYPE == (int)BuffValueType.Percent ? 100.0 : 1));
                // Figures that the boost doesn't name must not move. If 15 % attack is promised to
                // one class, that figure must rise by 0.15 and the other 14 by 0.
                faults.AddRange(from figure in before
                                let promised = (int)figure.Key.What == boost.TARGET && (whom == 0 || whom == figure.Key.Troops) ? amount : 0
                                where Math.Abs(now[figure.Key] - figure.Value - promised) > 0.0001
                                select $"{name}: {figure.Key} rises by {now[figure.Key] - figure.Value:0.####}, promised {promised:0.####}");
            }
        });
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>What he has studied at home counts for nothing there, and his report says so.</summary>
    [Fact]
    public async Task ReportsTellWhatCountedOnTheField()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var way = test.Realm.Do(turn =>
        {
            var (field, player, learned) = (Field.Of(turn, Band)!, turn.Player(1)!, Charters.Ledger(turn, Band).Make(BandSkills.Kept));
            // These studies are there to be ignored: any that counted would push the report's
            // figures past those expected below.
            foreach (var study in new[] { Constant.Research.STEEL, Constant.Research.CAST_IRON, Constant.Research.ROADS, Constant.Research.WEIGHT_DIST, Constant.Research.HEALING }) player.Seed.Set(10, "tech", $"tch{study}");
            foreach (var (skill, level) in new[] { (2, 5), (3, 1), (4, 5) }) player.Seed.Set(level, "player", WarSkills.Kept, Text(skill));      // 10, 2 and 15 %
            foreach (var skill in new[] { 5, WarRules.TroopsOfAlliance }) learned.Set(Level, Text(skill));      // 15 % for soldiers on foot, 1,000 troops
            WarBoosts.Prolong(turn, player, WarItems.GreatDrum, 3600);
            field.Take(Enumerable.Range(1, WarLand.Tiles).First(place => field.Kind(place) == TileType.TILE_TYPE_AVA_LIFE), 1);
            var wonder = Enumerable.Range(1, WarLand.Tiles).First(place => field.Kind(place) == TileType.TILE_TYPE_AVA_WONDER && field.Holder(place) == 0);
            // The way is read back from the army, so the clock below follows what the field really
            // uses.
            return field.Send(WarMarch.New(101, AvaMarchType.ATTACK, field.OutpostOf(1), wonder, new Dictionary<int, long> { [Militia] = 300 }, Knight, [], turn.Now, 10)).Way;
        });
        // One second past arrival, the beat lets the army strike, and only then is there a report
        // to find.
        test.Clock.Pass(way + 1);
        test.Realm.Beat();
        var body = test.Realm.Do(turn => ReportShelf.Find(turn, 1, ReportShelf.NewestOfWar(turn.Player(1)!)))!["report"]!["boxContent"]!;
        var (army, march) = (body.At("playerBoost", "s1")!, body["newEmailInfo"]!);
        // Of the 45, his own skill gives 10 and the alliance's 15; of the 7, his own skill gives
        // 2. Load and cure show no gain although WEIGHT_DIST and HEALING stand at 10.
        Assert.Equal((45, 7, 15, -1, 1000, 0), (army.Int("atkBoost"), army.Int("lifeBoost"), march.Int("s1SpeedBoost"), march.Int("s1LoadBoost"), march.Int("s1MarchSizeBoost"),
            body.Int("side1CureRatio", "buff")));
    }

    /// <summary>They strike harder, and as at home the flames of all who are there make room, whoever goes or rests.</summary>
    [Fact]
    public async Task FlamesBurnOnTheFieldToo()
    {
        const int queen = 1301;
        // She is added as 301, but marches and the field know her as 1301.
        test.Realm.Do(turn => Heroes.Add(turn.Realm.Tables, turn.Player(1)!, 301).Move(101, 1));
        var (x, y) = test.Realm.Do(turn => turn.Player(1)!.City(101).Entry is var city ? (city.Int("a2"), city.Int("a3")) : default);
        // This march names her in userHeroIds, so she goes to the war with the 4,000.
        await client.Ask("march.php", ("type", 13), ("xcoord", x), ("ycoord", y), ("cid", 101), ("mid", Slot), ("kid", Knight), ("userHeroIds", queen), ($"u{Militia}", 4000));
        await PassTo(war => war.frozenTime);
        // The cold figures are taken with her in the army but not yet awake, so the later
        // difference is due to waking and flame alone.
        var (home, free, room, cold) = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var tile = Enumerable.Range(1, WarLand.Tiles).First(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0);
            return (field.OutpostOf(1), WarLand.Place(tile), WarRules.TroopLimit(WarSkills.Row(turn.Realm.Tables, turn.Player(1)!, WarRules.MarchSkill), 0, 0), Strength(turn, [queen]));
        });
        var warm = test.Realm.Do(turn =>
        {
            // The orders below go up to the limit and one beyond, so there must be troops enough
            // for the limit to decide.
            Deployed.Of(turn.Player(1)!).Single().Leave(Militia, 50_000);
            turn.Player(1)!.Own.Set(1, "heroes", Text(queen), "awake");
            turn.Player(1)!.Own.Set("203_0,303_0", "heroes", Text(queen), "flame", "flame1");      // 6 % more life, 3,000 more troops
            return Strength(turn, [queen]);
        });
        var (life, attack) = ((BuffTarget.Life, TroopActType.Ground), (BuffTarget.Attack, TroopActType.Ground));
        // Life must rise by exactly the flame's 6 %; for attack only the direction is checked.
        Assert.Equal(0.06, warm[life] - cold[life], 0.0001);
        Assert.True(warm[attack] > cold[attack], "She strikes critically.");
        async Task<int> Send(long troops) => await Refused(3, 1, request => request.reqMarchInfo = new()
        {
            marchType = AvaMarchType.ATTACK, toXCoord = free.X, toYCoord = free.Y, knightid = Knight, unitlist = { new() { unitId = Militia, count = (int)troops } },
        });
        IReadOnlyList<long> AtHome() => test.Realm.Do(turn => Field.Of(turn, Band)!.Defenders(home).Single().Party.Heroes);
        Assert.Equal([queen], AtHome());
        // The time given is when her rest ends, so from now until then she is missing from the
        // defenders.
        test.Realm.Do(turn => Field.Of(turn, Band)!.Wake(queen, turn.Now + Field.HeroRest));
        Assert.Empty(AtHome());        // she rests, and fights for nobody
        // She rests and isn't named in the order, yet her 3,000 still count. The order that is one
        // too many goes first: being refused, it uses up neither troops nor a march before the one
        // that must pass.
        Assert.Equal((Constant.ErrorCode.TooManyTroops, 0), (await Send(room + 3001), await Send(room + 3000)));
    }
}
