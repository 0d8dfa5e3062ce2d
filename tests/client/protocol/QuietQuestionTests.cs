/*
 * Fires three requests that the client makes without a click and checks that none of them sets
 * MenuMgr's netBlock. The theory picks the action by its endpoint name, then makes sure that the
 * request really reached the fake server.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the client asks by itself comes while the player may be clicking.</summary>
public sealed class QuietQuestionTests : NewsTest
{
    private static readonly Dictionary<string, Action> questions = new()
    {
        ["allianceGetInfo.php"] = () =>
        {
            Alliance.Instance.Know(new());
            Alliance.Instance.updateSeed(new() { { "player", new HashObject { { "allianceId", 9 }, { "officerType", 3 } } } });
        },
        ["heroDestinyFlameEffect.php"] = () => HeroManager.Instance.UpdataAwakedHeroDestinyFlameBuffEffect(),
        ["eventcenter.php"] = () => EventCenter.Instance.reqGetEventList(null, quiet: true),
    };

    [Theory]
    [InlineData("allianceGetInfo.php")]
    [InlineData("heroDestinyFlameEffect.php")]
    [InlineData("eventcenter.php")]
    public void TheyCoverNoScreen(string endpoint)
    {
        questions[endpoint]();
        // Read before Settle, since an answered request may already have lifted the block.
        var isCovered = MenuMgr.Instance.netBlock;
        Settle();
        Assert.False(isCovered);
        Assert.Contains(Server.Asked, request => request.Endpoint == endpoint);
    }
}
