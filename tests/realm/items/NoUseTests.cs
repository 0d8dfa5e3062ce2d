namespace Highmarch.Realm.Tests;

public sealed class NoUseTests
{
    /// <summary>Who presses a second time while the first answer is on its way, or comes a second too late, pays nothing for nothing.</summary>
    [Theory]
    [InlineData("fertilizePeople.php", "itemid", 351, Constant.ErrorCode.CityIsFull)]
    [InlineData("hypnotize.php", "iid", Constant.ItemId.BardsSong, Constant.ErrorCode.PeopleAreHappy)]
    [InlineData("antiscouting.php", "iid", 1, Constant.ErrorCode.HiddenAlready)]
    [InlineData("speedupSleepingHero.php", "iid", 1, Constant.ErrorCode.HeroIsAwake)]
    public async Task WhatChangesNothingCostsNothing(string endpoint, string field, int item, int code)
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        var client = await realm.Ruler();
        realm.Change(player =>
        {
            player.GiveItem(item, 3);
            var people = player.City(101).Stats.Make("pop");
            people.Set(people.Long("a1") - 1, "a0");
            people.Set(50, "a2");
            Heroes.All(realm.Realm.Tables, player).First().Sleep(realm.Realm.Now, 30);
        });
        var hero = Heroes.All(realm.Realm.Tables, realm.Player).First().Id;
        (string, object)[] order = [("cid", 101), (field, item), ("mid", hero)];
        Assert.Equal(0, (await client.Ask(endpoint, order)).Int("error_code"));
        var (gems, left) = (realm.Player.Gems(), realm.Player.Items(item));
        Assert.Equal(code, (await client.Ask(endpoint, order)).Int("error_code"));
        Assert.Equal((gems, left), (realm.Player.Gems(), realm.Player.Items(item)));
    }
}
