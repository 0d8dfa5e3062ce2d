/*
 * Improves gear through the realm's endpoints in two ways: a piece learns from others that are fed
 * to it, or gains a star from a like piece and items. Ask sends the requests and creates the ruler
 * at its first call, so each test asks before it looks at the player. Piece and Change reach past
 * the endpoints into the realm's store, inside a turn of the realm.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The forge makes gear better, and takes what that costs.</summary>
public sealed class ForgeTests : IDisposable
{
    private const int Sword = 5001, Better = 5007, Ring = 5006;

    private readonly TestRealm realm = new();
    private TestClient ruler = null!;

    public void Dispose() => realm.Dispose();

    private async Task<HashObject> Ask(string endpoint, string form)
    {
        ruler ??= await realm.Ruler();
        // Each field needs a '=', so a request without content still sends "x=1". A field may end
        // in '=', which gives an empty value.
        return await ruler.Ask(endpoint, [.. form.Split(' ').Select(field => (field.Split('=')[0], (object)field.Split('=')[1]))]);
    }

    /// <summary>
    /// The piece leaves the turn through the captured variable; null means that it is gone.
    /// </summary>
    private HashObject? Piece(int id)
    {
        HashObject? found = null;
        realm.Realm.Do(turn => found = GearStore.Of(turn, realm.Player).Find(id));
        return found;
    }

    private void Change(int id, Action<HashObject> change) => realm.Realm.Do(turn => change(GearStore.Of(turn, realm.Player).Need(id)));

    /// <summary>It learns what each piece is worth, and no more than its skills need.</summary>
    [Fact]
    public async Task APieceLearnsFromOthersUntilItsSkillsAreAwake()
    {
        await Ask("knightGears.php", "x=1");
        var might = realm.Player.Seed.Long("player", "might");
        // Read before the feeding, because the piece is used up by it.
        var worth = Piece(5002)!.Int("te");
        var reply = await Ask("knightGearUnlockSkill.php", $"uniqId={Sword} uniqIdList=5002");
        Assert.Equal((worth, 0, Sword), (reply.Int("currentExp"), reply.Int("currentLevel"), reply.Int("uniqId")));
        reply = await Ask("knightGearUnlockSkill.php", $"uniqId={Sword} uniqIdList=5003,5004,5005");
        Assert.Equal((40, 1), (reply.Int("currentExp"), reply.Int("currentLevel")));
        Assert.Null(Piece(5003));
        Assert.True(Piece(Sword)!.Int("at") > Piece(Better)!.Int("at") && realm.Player.Seed.Long("player", "might") > might);
        // A piece that has learned all refuses more, and what was offered to it is not lost.
        Assert.Equal(Refusal.NotNow, (await Ask("knightGearUnlockSkill.php", $"uniqId={Sword} uniqIdList={Better}")).Int("error_code"));
        Assert.NotNull(Piece(Better));
    }

    [Theory]
    [InlineData("il", 1)]
    [InlineData("status", 1)]
    public async Task LockedAndWornPiecesAreNotFed(string key, int value)
    {
        await Ask("knightGears.php", "x=1");
        Change(Better, piece => piece.Set(value, key));
        // Either mark alone is enough for the refusal, which must leave both pieces as they were.
        Assert.Equal(Refusal.NotNow, (await Ask("knightGearUnlockSkill.php", $"uniqId={Ring} uniqIdList={Better}")).Int("error_code"));
        Assert.Equal((0, true), (Piece(Ring)!.Int("ce"), Piece(Better) != null));
    }

    /// <summary>Two swords of a kind make one with a star; a shield is no sword.</summary>
    [Fact]
    public async Task AStarTakesLikePiecesAndItems()
    {
        await Ask("knightGears.php", "x=1");
        Assert.Equal(Refusal.Missing, (await Ask("gearUpgradationStar.php", $"tgid={Sword} sourceGears={Better}")).Int("error_code"));
        // Tops up to exactly 10 whatever was there: with 4 in stock, 6 are given.
        foreach (var item in (int[])[5105, 5106]) realm.Player.GiveItem(item, 10 - realm.Player.Items(item));
        Assert.Equal(Refusal.BadRequest, (await Ask("gearUpgradationStar.php", $"tgid={Sword} sourceGears=5004")).Int("error_code"));
        // The refused shield has cost neither items nor the other sword.
        Assert.Equal((10, true), (realm.Player.Items(5105), Piece(Better) != null));
        Assert.Equal(0, (await Ask("gearUpgradationStar.php", $"tgid={Sword} sourceGears={Better}")).Int("error_code"));
        // The star took two of the one item, one of the other, and the second sword.
        Assert.Equal((1, 8, 9, true), (Piece(Sword)!.Int("star"), realm.Player.Items(5105), realm.Player.Items(5106), Piece(Better) == null));
        Assert.Equal(Refusal.BadRequest, (await Ask("gearUpgradationStar.php", $"tgid={Sword} sourceGears=")).Int("error_code"));
    }
}
