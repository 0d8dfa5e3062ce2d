/*
 * Checks the hero records of the protocol from two sides. One test builds the bytes by hand and
 * reads them into several record types, so a field at a wrong tag shows up by name. The other
 * reads records through IHeroRecord, IHeroUpdate and IHeroSkillRecord, behind which the record
 * types look alike.
 */
using System.Globalization;

namespace Highmarch.Client.Tests;

public class HeroMessageTests
{
    /// <summary>
    /// A name's place in the list is its tag, counted from 1: level is 4, slot is 17. A "-" takes
    /// up a tag that isn't checked.
    /// </summary>
    private const string First = "userHeroId status heroId level renown nextRenown attack hp load skill fate might maxExplore explored sleepTime cityIndex slot";
    private const string Last = " crit critDMG isawake destinyFlameCount awakeRenown";

    /// <summary>The copies of the hero record differ in their tags: each field gets a number of its own, in the order of the record's tags.</summary>
    [Theory]
    [InlineData(typeof(PBMsgAddHero), First + " elevate" + Last)]
    [InlineData(typeof(PBMsgSyncPVEHero.PBMsgHero), First + " elevate" + Last)]
    [InlineData(typeof(PBMsgAssignHero.PBMsgHero), First + Last)]
    [InlineData(typeof(PBMsgUnassignHero.PBMsgHero), First + Last)]
    [InlineData(typeof(PBMsgHeroHouseList.PBMsgHero), First + " totalSleepTime elevate gear1 gear2 gear3 gear4" + Last + " - heroSkinId")]
    public void FieldsStandAtTheirTags(Type type, string fields)
    {
        var bytes = new List<byte>();
        var names = fields.Split(' ');
        for (var tag = 1; tag <= names.Length; tag++)
        {
            // These two are lists of messages, which a plain number cannot fill.
            if (names[tag - 1] is "-" or "skill" or "fate") continue;
            // Tags above 15 need a key of two bytes, low seven bits first: tag 17 gives 17 << 3 =
            // 136, written as 88 01.
            if (tag > 15) bytes.AddRange([(byte)(tag << 3 & 0x7F | 0x80), (byte)(tag >> 4)]);
            else bytes.Add((byte)(tag << 3));
            bytes.Add((byte)tag);
        }
        var hero = typeof(PBMessage).GetMethod(nameof(PBMessage.FromBytes))!.MakeGenericMethod(type).Invoke(null, [new ReadOnlyMemory<byte>([.. bytes])]);
        for (var tag = 1; tag <= names.Length; tag++)
            if (names[tag - 1] is not ("-" or "skill" or "fate"))
                Assert.Equal((names[tag - 1], tag), (names[tag - 1], Convert.ToInt32(type.GetProperty(names[tag - 1])!.GetValue(hero), CultureInfo.InvariantCulture)));
    }

    [Fact]
    public void ReadersSeeOneKindOfHero()
    {
        IHeroRecord hero = new PBMsgAddHero { level = 4, status = PBMsgAddHero.PBMsgHeroStatus.IN_CITY_SLEEP, skill = { new() { id = 3, effect = { "1.5", "-20" } } } };
        Assert.Equal((4, HeroStatus.Sleeping), (hero.level, hero.HeroStatus));
        Assert.Equal([1.5f, -20f], hero.Skills.Single().Parameters);
        Assert.Equal(HeroStatus.Locked, new PBMsgAddHero().HeroStatus);   // the server left it out

        IHeroUpdate update = new PBMsgAssignHero.PBMsgHero { userHeroId = 1, fate = { new() { id = 3 } } };
        Assert.Equal((false, false), (update.statusSpecified, update.Fates.Single().effectIdSpecified));
        // The effect is kept as text and becomes a number when Parameters is read, which is where
        // a bad one fails.
        Assert.Throws<FormatException>(() => ((IHeroSkillRecord)new PBMsgAddHero.PBMsgSkillActived { effect = { "many" } }).Parameters);
    }
}
