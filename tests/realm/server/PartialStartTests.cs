/*
 * Replaces one share at a time with a copy that throws, lets a client run against the realm, then
 * puts the share back. Try gathers what goes wrong, so one stuck share does not hide those after
 * it, and that list must be empty at the end. One test restarts the client under each fault, the
 * other keeps it playing and makes it ask for news.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Each area's share of what a client is told fails once: a starting client reaches its city, a playing one plays on.</summary>
public sealed class PartialStartTests : GameRoad
{
    private const int ALittle = 1;

    public PartialStartTests() => realm.AreasMayFail = true;

    private static Exception OnPurpose => new InvalidOperationException("on purpose");

    /// <summary>Lets each fail in its turn.</summary>
    private void InTurn(List<Share> shares, Action<string> play)
    {
        // By index, since writing to the list while foreach walks it would make the next step
        // throw. No finally puts the share back, so play must not throw: both tests pass through
        // Try.
        for (var i = 0; i < shares.Count; i++)
        {
            var whole = shares[i];
            shares[i] = whole with { Add = (_, _) => throw OnPurpose };
            play(whole.Name);
            shares[i] = whole;
        }
    }

    private void Try(List<string> stuck, RunningGame game, string share, Action play)
    {
        try { play(); }
        catch (Exception e) { stuck.Add($"{share}: {e.Message.Split('\n')[0]} {game.LoggedFaults.LastOrDefault()}"); }
    }

    [Fact]
    public void AStartingClientReachesItsCity()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var stuck = new List<string>();
        foreach (var shares in new[] { realm.Realm.Endpoints.SignUps, realm.Realm.Endpoints.Seeds })
            InTurn(shares, share => Try(stuck, game, share, () =>
            {
                game.Restart();
                game.Play(ALittle);
            }));
        Assert.Empty(stuck);
    }

    [Fact]
    public void APlayingClientPlaysOn()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var (stuck, parts) = (new List<string>(), realm.Realm.Endpoints.News.Parts);
        InTurn(realm.Realm.Endpoints.Refreshes, Hear);
        for (var i = 0; i < parts.Count; i++)
        {
            var whole = parts[i];
            parts[i] = whole with { Now = _ => throw OnPurpose };
            Hear(whole.Key);
            parts[i] = whole;
        }
        Assert.Empty(stuck);
        Assert.Empty(game.Faults);

        void Hear(string share) => Try(stuck, game, share, () =>
        {
            var before = Asked("updateSeed.php");
            UpdateSeed.Instance.update_seed_ajax();
            // The count shows that a new request came, IsAsking that the client is done with it.
            game.Until("the news", () => Asked("updateSeed.php") > before && !UpdateSeed.Instance.IsAsking);
            // The one is from the start; a client that loaded its whole state anew after the fault
            // would make it two.
            Assert.Equal(1, Asked("getSeed.php"));
        });
    }
}
