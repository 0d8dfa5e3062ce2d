/*
 * Feeds small seeds to WYXPlayer and Player and checks what they make of them: the name, the
 * might, the end of the truce and the right to buy works at once. The setters are also called
 * before there is a seed, which must do no harm.
 */
namespace Highmarch.Client.Tests;

/// <summary>The player's own summary.</summary>
public sealed class PlayerTests : IDisposable
{
    private readonly TestStage test = new();

    public void Dispose() => test.Dispose();

    private static HashObject Seed(string player) => JSONParse.ParseStatic($$$"""{"player": {{{player}}}}""")!;

    [Theory]
    [InlineData("""{"name": "Ada", "displayName": "Ada II"}""", "Ada")]
    [InlineData("""{"displayName": "Ada II"}""", "Ada II")]
    [InlineData("{}", "")]
    public void HisNameIsFoundWhereverItStands(string player, string name)
    {
        WYXPlayer.Instance.SetSeed(Seed(player));
        Assert.Equal(name, WYXPlayer.Instance.getName());
    }

    [Fact]
    public void OnlyKnownMightGrowsAndATruceIsAlwaysKept()
    {
        var player = WYXPlayer.Instance;
        player.setTruceExpireUnixTime(5);       // nobody is there yet
        player.SetSeed(new());
        player.setMight(7);
        player.setTruceExpireUnixTime(9);
        // The might of 7 is dropped because the seed has none to overwrite, while the truce is
        // written into the empty seed.
        Assert.Equal((0, 9), (player.getMight(), player.getTruceExpireUnixTime()));
        player.SetSeed(Seed("""{"might": 1}"""));
        // Three billion is more than an int holds (2,147,483,647), so might has to be kept as a
        // long.
        player.setMight(3_000_000_000);
        Assert.Equal(3_000_000_000, player.getMight());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void YoungRulersWaitForTheirWorks(int level, bool mayBuy)
    {
        // Before init there is no playerVO, and the answer must be no, not an exception.
        Assert.False(Player.Instance.CanBuyInstantBuildOrResearch);
        Player.Instance.init(Seed($$"""{"title": {{level}}}"""));
        Assert.Equal((level, mayBuy), (Player.Instance.playerVO!.level, Player.Instance.CanBuyInstantBuildOrResearch));
    }
}
