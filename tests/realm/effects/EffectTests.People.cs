/*
 * Measures what heroes, their dresses, relics and flames, and the leading knight's gear do for a
 * ruler, against what their texts promise. Each test turns table rows into sources (a name, a step
 * that gives the thing, its promises) for ruler.Check, which measures before and after each and
 * then puts the state back. Tests of a hero's own figures run inside Led, so that he already leads
 * at the first measurement. The ruler is shared by the whole class, so a test must take away what
 * it added outside Check.
 */
using Highmarch.Client;
using Source = Highmarch.Realm.Tests.GrownRuler.Source;

namespace Highmarch.Realm.Tests;

// Heroes with what they know, wear and burn with, and the gear of the knight who leads with them.
public sealed partial class EffectTests
{
    /// <summary>Skills below that number are a hero's own strength, the others help his city and his marches.</summary>
    private const int ForOthers = 20_000;
    private const int Queen = 301, Top = 80, Relic = 11;

    /// <summary>
    /// He leads nothing until the caller puts his Id into ruler.Leaders.
    /// </summary>
    private static Hero Welcome(Turn turn, City city, int type)
    {
        var hero = Heroes.Add(turn.Realm.Tables, city.Player, type);
        (hero.Level, hero.Elevate) = (Top, 1);
        hero.Move(city.Id, 1);
        return hero;
    }

    /// <summary>Changes the hero who leads the march.</summary>
    private void With(Action<Hero> change) => ruler.Do((turn, city) => change(Heroes.Find(turn.Realm.Tables, city.Player, ruler.Leaders[0])!));

    /// <summary>
    /// Read anew in a turn of its own at each use, so it tells what the last change left. It needs
    /// at least one entry in ruler.Leaders and throws without one.
    /// </summary>
    private Hero Leader => ruler.Realm.Realm.Do(turn => Heroes.Find(turn.Realm.Tables, turn.Player(1)!, ruler.Leaders[0])!);

    /// <summary>A hero leads the marches from now on, until the test ends.</summary>
    private void Led(int type, Action test)
    {
        // This comes before the test because Check copies the leaders when it starts and puts that
        // copy back after each source.
        ruler.Do((turn, city) => ruler.Leaders.Add(Welcome(turn, city, type).Id));
        try
        {
            test();
        }
        finally
        {
            // Check restores a state in which he is already there, so he is removed here, even
            // when the test throws. The store goes first, as it still needs his Id from Leaders.
            ruler.Do((_, city) => city.Player.Own["heroes"]!.Remove(Text(ruler.Leaders[0])));
            ruler.Leaders.Clear();
        }
    }

    /// <summary>In the city where he lives and on the marches that he leads; also what his dress adds.</summary>
    [Fact]
    public void HeroesDoForOthersWhatTheySay()
    {
        // A hero without dresses finds an empty group here and is tried once, undressed; one with
        // two dresses makes three sources.
        var dresses = Tables.Get<GDS_HeroSkin>().GetItems().Cast<DataTable.HeroSkin>().ToLookup(dress => dress.HERO_ID);
        ruler.Check(Tables.Get<GDS_HeroBasic>().GetItems().Cast<DataTable.HeroBasic>().SelectMany(row => dresses[row.ID].Prepend(null).Select(dress => new Source(
            T(row.NAME) + (dress == null ? "" : ", " + T(dress.SKIN_STRING)), () => ruler.Do((turn, city) =>
            {
                var hero = Welcome(turn, city, row.ID);
                if (dress != null) hero.Skins.Set(dress.SKIN_ID, "a0");
                ruler.Leaders.Add(hero.Id);
            }),
            Says()))), figure => figure.Place == "");

        // An iterator, so its body waits until Check compares the figures. By then the source has
        // added its hero; run any earlier, Leader would find no leader and throw.
        IEnumerable<Promise> Says()
        {
            var hero = Leader;
            foreach (var skill in hero.Skills.Concat(hero.Fates).Where(skill => skill.IsActive && skill.Row.EFFECT >= ForOthers))
                yield return Promise.Of(Datas.GetFormattedString(skill.Row.DESCRIPTION, skill.Value));
            foreach (var dress in hero.Dresses)
                yield return Promise.Of(Datas.GetFormattedString(dress.SKIN_SKILL_DESC_STRING, hero.Dressed(_Global.INT32(dress.SKILL_EFFECT))));
        }
    }

    /// <summary>From the first level to the last. Whatever makes him stronger also lets him bring more of the fallen home.</summary>
    [Theory]
    [InlineData(Queen)]
    [InlineData(Queen + 1)]
    public void AHerosOwnSkillsDoWhatTheySay(int type) => Led(type, () => ruler.Check(Leader.Skills.Where(skill => skill.IsActive && skill.Row.EFFECT < ForOthers).Select(skill => new Source(
        T(skill.Row.NAME), () => With(hero => hero.Learn(skill.Id, 10)),
        Grown(skill))), figure => figure is { Place: "hero", What: not "rescue" }));

    /// <summary>
    /// The figures before already hold the skill at its first level, so only the growth is
    /// promised: from 5 to 50 it is 45. The body runs after the hero has learned, which is why the
    /// skill is looked up again by its Id.
    /// </summary>
    private IEnumerable<Promise> Grown(Hero.Skill skill)
    {
        var now = Leader.Skills.First(other => other.Id == skill.Id);
        yield return Promise.Of(Datas.GetFormattedString(skill.Row.DESCRIPTION, now.Value - skill.Value), place: "hero");
    }

    /// <summary>One for each main skill and for each further one, then two and four of each set.</summary>
    [Fact]
    public void RelicsDoWhatTheySay()
    {
        var (mains, kinds) = (Tables.Get<GDS_Relic>().GetItemById(Relic)!.MAIN_TYPE.Split('_').Select(main => _Global.INT32(main)).ToList(), Tables.Get<GDS_Relic>().GetItems().Cast<DataTable.Relic>());
        var skills = Tables.Get<GDS_RelicSkill>().GetItems().Cast<DataTable.RelicSkill>().Select(skill => skill.SKILL_ID);
        // Further skills and sets are tried on pieces with main skill 1, whose own effect Says
        // promises as well. Foes' figures are kept under "march", so the filter lets those two
        // through beside the hero's.
        Led(Queen, () => ruler.Check(mains.Select(main => Worn($"main skill {main}", Piece(Relic, main)))
            .Concat(skills.Select(skill => Worn($"further skill {skill}", Piece(Relic, 1, skill))))
            .Concat(kinds.Where(kind => kind.SET_ID > 0).GroupBy(kind => kind.SET_ID).SelectMany(set => new[] { 2, 4 }.Select(count =>
                Worn($"{count} of set {set.Key}", [.. set.Take(count).Select(kind => Piece(kind.RELIC_ID, 1))])))),
            figure => figure is { Place: "hero", What: not "rescue" } or { What: "foes' attack" or "foes' life", Place: "march" }));

        Source Worn(string name, params HashObject[] relics) => new(name, () => With(hero =>
        {
            // Slots count from 1, so four relics fill 1 to 4.
            for (var i = 0; i < relics.Length; i++) hero.PutOn(i + 1, relics[i]);
        }), Says(relics));

        // The id follows from the kind, 7011 for kind 11, so pieces worn together must be of
        // different kinds. A further skill of 0 means none, and Says passes over it.
        static HashObject Piece(int kind, int main, int further = 0) => Tree.Of(
            ("relicId", 7000 + kind), ("relicTypeId", kind), ("level", 1), ("tier", 5), ("mainSkill", main), ("lockSkill", 1), ("deputySkill1", further), ("deputySkill1Level", Level));

        IEnumerable<Promise> Says(HashObject[] relics)
        {
            var (worn, set) = (relics.Select(relic => new HeroRelicInfo(relic)).ToList(), Leader.RelicSet);
            foreach (var relic in worn) yield return Promise.Of(relic.MainSkillDesc, place: "hero");
            foreach (var skill in worn.SelectMany(relic => relic.DeputySkills).Where(skill => skill.Id > 0))
            {
                // Nobody strikes critically before his awakening.
                Assert.Equal(skill.Desc.StartsWith("Critical", StringComparison.Ordinal), skill.Desc.EndsWith("if awakened", StringComparison.Ordinal));
                yield return Promise.Of(skill.Desc, place: skill.Desc.StartsWith("Enemies", StringComparison.Ordinal) ? "march" : "hero");
            }
            // A set of four is promised both bonuses, a pair only the first. The number of pieces
            // really worn decides: a set with just two kinds gives two even where four were asked
            // for.
            if (worn.Count > 1) yield return Promise.Of(Datas.GetFormattedString("RelicSet.TwoBonus_" + Text(set.OneSetId), set.OneSetValue), place: "hero");
            if (worn.Count > 2) yield return Promise.Of(Datas.GetFormattedString("RelicSet.FourBonus_" + Text(set.TwoSetId), set.TwoSetValue), place: "hero");
        }
    }

    [Fact]
    public void FlamesDoWhatTheySay() => Led(Queen, () =>
    {
        // Awakened before Check starts, so that what the awakening itself changes is in the first
        // measurement and is not put down to a flame.
        With(hero => hero.IsAwake = true);
        ruler.Check(Tables.Get<GDS_HeroDestinyFlameBuff>().GetItems().Cast<DataTable.HeroDestinyFlameBuff>().Select(buff => new Source(
            $"{T(buff.KEY)} {buff.BUFFID}", () => ruler.Do((_, city) => city.Player.Own.Set(Text(buff.BUFFID) + "_0", "heroes", Text(ruler.Leaders[0]), "flame", "flame1")),
            Promise.Of(HeroDestinyFlameLighBufftItem.Told(buff), place: buff.BUFFTYPE is (int)FlameBuff.Critical or (int)FlameBuff.CriticalDamage ? "hero" : "march"))),
            figure => figure.Place is "hero" or "march" && (figure.What != "attack"));
    });

    /// <summary>Each skill on a piece that has no other, with and without the best stone. Critical blows make all blows stronger on the average.</summary>
    [Fact]
    public void GearDoesWhatItSays()
    {
        // The words are those that the promise's text is given for a class; "" names none, so the
        // promise is for all troops. A target missing here throws.
        var (table, classes) = (Tables.Get<GDS_GearSkill>(), new Dictionary<string, string> { ["All"] = "", ["Supply"] = "wagons", ["Horse"] = "riders", ["Ground"] = "on foot", ["Artillery"] = "archers" });
        var skills = table.GetItems().Cast<DataTable.GearSkill>().Where(skill => skill.type < (int)GearBonus.Critical && skill.rare == 1);
        var piece = Wear();
        // The best stone is the number after the last asterisk of the item text, so "7*12" gives
        // 12. Values in percent are kept in hundredths: 250 is written as 2.5%.
        ruler.Check(skills.SelectMany(skill => new[] { 0, _Global.INT32(skill.item.Split('*')[^1]) }.Select(stone => new Source(
            $"{skill.iconskill} for {skill.icontarget}, stone {stone}", () => Learn(skill.skillid, stone),
            Promise.Of($"{T("GearInfo.Set_Attribute" + Text(skill.type))} {classes[skill.icontarget]}",
                skill.isPercent == 1 ? Percent(GearRules.Value(table, skill.skillid, 1, stone) / 100.0) : Text(GearRules.Value(table, skill.skillid, 1, stone)), "march")))));
        ruler.Do((turn, city) => GearStore.Of(turn, city.Player).Remove(GearStore.Of(turn, city.Player).WornBy(GrownRuler.Knight).Single()));

        // The piece must be worn before Learn is called, which finds it by its knight. Learn(0, 0)
        // then empties its skills, so that the first measurement holds the bare piece.
        int Wear()
        {
            var id = 0;
            ruler.Do((turn, city) =>
            {
                var worn = GearStore.Of(turn, city.Player).Give(1_000_001);
                GearStore.Wear(worn, GrownRuler.Knight);
                id = worn.Int("uid");
            });
            Learn(0, 0);
            return id;
        }

        void Learn(int skill, int stone) => ruler.Do((turn, city) =>
        {
            var worn = GearStore.Of(turn, city.Player).WornBy(GrownRuler.Knight).Single();
            // All four places are written each time, so nothing of the skill before remains: the
            // first gets skill and stone, the others 0.
            worn["s"] = Tree.List(Enumerable.Range(1, 4).Select(at => Tree.Of(("i", at == 1 ? skill : 0), ("p", at), ("s", at == 1 ? stone : 0))));
            worn.Set(1, "ls");
        });
    }
}
