/*
 * Gives flowers and lessons to heroes with boostHero.php and reads the result from the realm. A
 * first test finds the largest number of gifts that is accepted, for a hero at home and for a
 * stranger still to be won. The other two check how lessons count: as renown for a stranger, and
 * as whole levels for a hero. Heroes are looked up again after a request, because the object from
 * before may be out of date.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>No gift is taken that does nothing for a hero.</summary>
public sealed class GiftTests
{
    private const int Edda = 101, Friend = 103, Wildflowers = 31000;

    /// <summary>
    /// For a stranger it is the renown that wins him, otherwise what leads to the highest level he
    /// may have now. It is the whole sum, right only for a hero who has no renown yet.
    /// </summary>
    private static readonly Func<Hero, int> Missing = hero => hero.IsStranger ? hero.Row.RENOWN_REQUIRED : hero.RenownOf(hero.Cap - 1);

    [Theory]
    [InlineData(Edda)]
    [InlineData(Friend)]
    public async Task TheLastOneMustBeOfUse(int type)
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Player.GiveItem(Wildflowers, 9999);
        var hero = Heroes.Add(test.Realm.Tables, test.Player, type, isStranger: type == Friend);
        var (id, had) = (hero.Id, test.Player.Items(Wildflowers));
        // A bunch brings 50 renown, and the last may be used in part: if 510 were missing, (510 +
        // 49) / 50 = 11 would be taken.
        var enough = (Missing(hero) + 49) / 50;
        // One bunch too many refuses the whole gift: neither flowers nor renown change.
        Assert.False(await Give(enough + 1));
        Assert.Equal((had, 0), (test.Player.Items(Wildflowers), Now().Renown));
        Assert.True(await Give(enough));
        Assert.Equal(had - enough, test.Player.Items(Wildflowers));
        Assert.True(type == Friend ? !Now().IsStranger : Now().Level == Now().Cap);

        Hero Now() => Heroes.Find(test.Realm.Tables, test.Player, id)!;

        async Task<bool> Give(int times) =>
            (await ruler.Send("boostHero.php", new PBMsgReqBoostHero { hid = id, iid = Wildflowers, utimes = times }.ToBytes())).Number(1) != 0;
    }

    /// <summary>He whom gifts are still to win learns, too: what a level takes counts as friendship, and nothing else is seen of it.</summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(150, 210)]
    [InlineData(300, 400)]
    [InlineData(450, 660)]
    public async Task ALessonBringsAFriendCloser(int before, int after)
    {
        const int lesson = 34001;
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        // The difference may be negative and then takes lessons away, so that he has exactly two
        // and one remains after use.
        test.Player.GiveItem(lesson, 2 - test.Player.Items(lesson));
        var hero = Heroes.Add(test.Realm.Tables, test.Player, Friend, isStranger: true);
        hero.Renown = before;
        await ruler.Send("boostHero.php", new PBMsgReqBoostHero { hid = hero.Id, iid = lesson, utimes = 1 }.ToBytes());
        var now = Heroes.Find(test.Realm.Tables, test.Player, hero.Id)!;
        Assert.Equal((1, after, after < 500), ((int)test.Player.Items(lesson), now.Renown, now.IsStranger));
        // A stranger is shown at level 1 however much he has learnt. Once won, with 660 of 500
        // renown, his level must be higher.
        Assert.Equal(now.IsStranger, now.Level == 1);
    }

    /// <summary>A lesson or a book brings whole levels: what gifts have brought on the present one is not lost with it.</summary>
    [Theory]
    [InlineData(34001, 6)]
    [InlineData(34011, 20)]
    public async Task ALessonTakesNothingAway(int lesson, int level)
    {
        const int earned = 90;
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Player.GiveItem(lesson, 1);
        var hero = Heroes.Add(test.Realm.Tables, test.Player, Edda);
        // Level 5 begins at RenownOf(4), and the hero is 90 beyond it.
        hero.Grow(hero.RenownOf(4) + earned);
        await ruler.Send("boostHero.php", new PBMsgReqBoostHero { hid = hero.Id, iid = lesson, utimes = 1 }.ToBytes());
        var now = Heroes.Find(test.Realm.Tables, test.Player, hero.Id)!;
        // The first item brings one level and the second fifteen. The 90 must be found again above
        // the start of the new level.
        Assert.Equal((level, earned), (now.Level, now.Renown - now.RenownOf(level - 1)));
    }
}
