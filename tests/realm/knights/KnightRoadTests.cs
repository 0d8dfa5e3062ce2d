/*
 * Gives a knight a post through the client and compares working times before, during and after it.
 * The level is written on the realm and the game restarted, so that the client starts from the
 * changed state. Times measures one job for each of the three posts, and the client's bonuses are
 * then held against those the realm reckons from its own tables.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The client gives posts on a realm: work goes faster at once, and both sides reckon alike.</summary>
public sealed class KnightRoadTests : IDisposable
{
    private const int Home = 101, Riders = 4, Knight = 10103, Level = 60;

    private readonly TestRealm realm = new(options => options with { Demo = true });

    public void Dispose() => realm.Dispose();

    [Theory]
    [InlineData(General.POS_CONSTRUCTION)]
    [InlineData(General.POS_PRAETORIAN)]
    [InlineData(General.POS_ACADEMIC)]
    public void APostMakesWorkFaster(int post)
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Change(player => player.Seed.Set(Level, "knights", "city101", "knt" + Knight, "knightLevel"));
        game.Restart();
        Assert.Equal(16, General.Instance.getGenerals().Length);
        var before = Times();
        var done = false;
        General.Instance.assignJob(post, Knight, () => done = true);
        game.Until("the post", () => done);
        Assert.Equal(post, General.Instance.getPosition("10103"));
        var after = Times();
        // The post's distance from POS_CONSTRUCTION picks the one time that must fall by 5 to 50
        // in the hundred; the others must stay exactly as they were.
        for (var kind = 0; kind < before.Length; kind++)
            if (kind == post - General.POS_CONSTRUCTION) Assert.InRange(after[kind], before[kind] * 0.5, before[kind] * 0.95);
            else Assert.Equal(before[kind], after[kind]);
        Assert.Equal(Level * 20, General.Instance.getLeadersalarySum(Home));

        var bonuses = new Bonuses(realm.Realm.Tables, new City(realm.Player, Home), realm.Realm.Now);
        Assert.Equal((General.Instance.politicsBonus(), General.Instance.combatBonus()), (bonuses.OfBuilding.Politics, bonuses.OfTraining(0).Knight));

        game.Restart();
        // After a restart the client has only what the realm kept, so equal times show that the
        // post was stored.
        Assert.Equal(after, Times());
        done = false;
        General.Instance.unassignKnight(post, Knight, () => done = true);
        game.Until("the end of it", () => done);
        Assert.Equal(before, Times());
        Assert.Empty(game.Faults);
    }

    /// <summary>
    /// The order matters: index 0 belongs to POS_CONSTRUCTION, and the next two to the posts that
    /// follow it by number.
    /// </summary>
    private static long[] Times() =>
        [Building.Instance.getBuildTimeForLevel(0, 20), Barracks.Instance.trainTime(Riders, 1000), Research.getResearchAloneTime(Constant.Research.IRRIGATION, 9)];
}
