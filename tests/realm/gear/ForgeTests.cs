/*
 * Sends forge orders to the realm's endpoints as a client would and checks the replies against
 * what the realm then holds. Tests that use endpoints ask for knightGears.php first and then work
 * on pieces by their fixed ids. Ask sends an order, Piece reads a piece and Change edits one
 * directly to set up a state. Refusals are often checked between successful orders, so the counts
 * that follow also show that a refused order took nothing. One test goes round the endpoints and
 * draws from the store itself.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The forge makes gear better, and takes what that costs.</summary>
public sealed class ForgeTests : IDisposable
{
    /// <summary>
    /// These are ids of pieces, not of items: the hammer test uses 5001 again as an item. Better is
    /// of the same kind as Sword, which the star test relies on.
    /// </summary>
    private const int Sword = 5001, Better = 5007, Ring = 5006;

    private readonly TestRealm realm = new();
    private TestClient ruler = null!;

    public void Dispose() => realm.Dispose();

    /// <summary>
    /// The form is written as "uniqId=5001 uniqIdList=5002", one space between fields, so a value
    /// can hold neither a space nor an equals sign. A field may be empty, as in "sourceGears=", but
    /// needs its sign. The ruler is fetched on the first call and kept for the rest of the test.
    /// </summary>
    private async Task<HashObject> Ask(string endpoint, string form)
    {
        ruler ??= await realm.Ruler();
        return await ruler.Ask(endpoint, [.. form.Split(' ').Select(field => (field.Split('=')[0], (object)field.Split('=')[1]))]);
    }

    /// <summary>
    /// Null means that the store has no such piece, which the tests take as proof that it was used
    /// up.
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
        // Read now, since the meal removes the piece; the reply must name this as the experience
        // gained.
        var worth = Piece(5002)!.Int("te");
        // A stone is put into the piece to be eaten, to see that it returns to the bag instead of
        // vanishing with it.
        Change(5002, piece => piece.Set(42001, "s", "a0", "s"));
        var stones = realm.Player.Items(42001);
        var reply = await Ask("knightGearUnlockSkill.php", $"uniqId={Sword} uniqIdList=5002");
        Assert.Equal((worth, 0, Sword), (reply.Int("currentExp"), reply.Int("currentLevel"), reply.Int("uniqId")));
        Assert.Equal(stones + 1, realm.Player.Items(42001));
        reply = await Ask("knightGearUnlockSkill.php", $"uniqId={Sword} uniqIdList=5003,5004,5005");
        // Three pieces are eaten at once, and the experience stops at 40 when the stage reaches 1.
        Assert.Equal((40, 1), (reply.Int("currentExp"), reply.Int("currentLevel")));
        Assert.Null(Piece(5003));
        Assert.True(Piece(Sword)!.Int("at") > Piece(Better)!.Int("at") && realm.Player.Seed.Long("player", "might") > might);
        // With its skills awake the sword refuses more food, and the piece offered must survive
        // the refusal.
        Assert.Equal(Refusal.NotNow, (await Ask("knightGearUnlockSkill.php", $"uniqId={Sword} uniqIdList={Better}")).Int("error_code"));
        Assert.NotNull(Piece(Better));
    }

    /// <summary>
    /// Each flag is set alone, so either must be enough to refuse the meal; neither the eater's
    /// experience nor the offered piece may change.
    /// </summary>
    [Theory]
    [InlineData("il", 1)]
    [InlineData("status", 1)]
    public async Task LockedAndWornPiecesAreNotFed(string key, int value)
    {
        await Ask("knightGears.php", "x=1");
        Change(Better, piece => piece.Set(value, key));
        Assert.Equal(Refusal.NotNow, (await Ask("knightGearUnlockSkill.php", $"uniqId={Ring} uniqIdList={Better}")).Int("error_code"));
        Assert.Equal((0, true), (Piece(Ring)!.Int("ce"), Piece(Better) != null));
    }

    /// <summary>Two swords of a kind make one with a star; a shield is no sword.</summary>
    [Fact]
    public async Task AStarTakesLikePiecesAndItems()
    {
        await Ask("knightGears.php", "x=1");
        // The offered sword is right, so what is missing here is the items.
        Assert.Equal(Refusal.Missing, (await Ask("gearUpgradationStar.php", $"tgid={Sword} sourceGears={Better}")).Int("error_code"));
        // Giving the difference sets the count to exactly 10 whatever the bag held; a negative
        // difference takes the surplus away.
        foreach (var item in (int[])[5105, 5106]) realm.Player.GiveItem(item, 10 - realm.Player.Items(item));
        Assert.Equal(Refusal.BadRequest, (await Ask("gearUpgradationStar.php", $"tgid={Sword} sourceGears=5004")).Int("error_code"));
        Assert.Equal((10, true), (realm.Player.Items(5105), Piece(Better) != null));
        Assert.Equal(0, (await Ask("gearUpgradationStar.php", $"tgid={Sword} sourceGears={Better}")).Int("error_code"));
        // The star cost two of 5105 and one of 5106, from ten each, besides the second sword.
        Assert.Equal((1, 8, 9, true), (Piece(Sword)!.Int("star"), realm.Player.Items(5105), realm.Player.Items(5106), Piece(Better) == null));
        Assert.Equal(Refusal.BadRequest, (await Ask("gearUpgradationStar.php", $"tgid={Sword} sourceGears=")).Int("error_code"));
    }

    /// <summary>The realm's own table tells what a tier takes; the third one brings a recruit's ring another skill.</summary>
    [Fact]
    public async Task ATierTakesItsItemsAndMayBringASkill()
    {
        await Ask("knightGears.php", "x=1");
        foreach (var item in (int[])[5105, 5106]) realm.Player.GiveItem(item, 9 - realm.Player.Items(item));
        // The order claims a count of 0 for both items, yet the realm takes its own amounts: the
        // first reply names 3 of item 5105.
        const string Order = "requireitem1=5105 requirecount1=0 requireitem2=5106 requirecount2=0";
        var first = await Ask("gearTierLevelUp.php", $"gearId={Ring} {Order}");
        Assert.Equal((2, 5105, 3, 2), (first.Int("currentLevel"), first.Int("requireitem1"), first.Int("requirecount1"), Awake()));
        var second = await Ask("gearTierLevelUp.php", $"gearId={Ring} {Order}");
        // The ring has three skills awake out of four places, one more than after the first tier.
        Assert.Equal((3, 3, 4), (second.Int("currentLevel"), Awake(), second.Children("s").Count()));
        Assert.Equal(Refusal.Missing, (await Ask("gearTierLevelUp.php", $"gearId={Ring} {Order}")).Int("error_code"));
        // From nine each, the two tiers took 3 and then 6 of item 5105 and 3 of item 5106 in all.
        // None of 5105 is left for a third, and the refusal changes nothing.
        Assert.Equal((3, 0L, 6L), (Piece(Ring)!.Int("tier"), realm.Player.Items(5105), realm.Player.Items(5106)));

        int Awake() => Piece(Ring)!.Children("s").Count(skill => skill.Value.Int("i") != GearStore.NoSkill);
    }

    /// <summary>A master's hammer never fails. What is missing is bought; less than its price is refused.</summary>
    [Fact]
    public async Task AHammerTakesWhatItNeedsAndGemsForTheRest()
    {
        const int Master = 5111, Copper = 5001, Charcoal = 5101;
        await Ask("knightGears.php", "x=1");
        // One sure hammer and no charcoal, so the blow can succeed only if the charcoal is paid
        // for in gems.
        foreach (var (item, count) in ((int, int)[])[(Master, 1), (Copper, 0), (Charcoal, 0)]) realm.Player.GiveItem(item, count - realm.Player.Items(item));
        realm.Player.GiveGems(1000);
        var gems = realm.Player.Gems();
        string Blow(int hammer, int paid) => $"uniqId={Sword} hammerItemId={hammer} costHammerCnt=1 costItemId={Charcoal} costItemCnt=0 gems={paid}";
        // The price is 5 gems, so an offer of 4 is refused before anything is taken.
        Assert.Equal(Constant.ErrorCode.OtherPrice, (await Ask("gearStrengthen.php", Blow(Master, 4))).Int("error_code"));
        // Charcoal is no hammer, however many gems are offered.
        Assert.Equal(Refusal.BadRequest, (await Ask("gearStrengthen.php", Blow(Charcoal, 400))).Int("error_code"));
        var reply = await Ask("gearStrengthen.php", Blow(Master, 5));
        Assert.Equal((2, 5, 1, 0, 1), (reply.Int("currentLevel"), reply.Int("costGems"), reply.Int("costHammerCnt"), reply.Int("costItemCnt"), reply.Int("gearType")));
        Assert.Equal((2, 0L, gems - 5), (Piece(Sword)!.Int("cl"), realm.Player.Items(Master), realm.Player.Gems()));
        // The only such hammer is spent, and 400 gems do not make up for it: gems replace the
        // material, not the hammer.
        Assert.Equal(Refusal.Missing, (await Ask("gearStrengthen.php", Blow(Master, 400))).Int("error_code"));

        // Materials are given in plenty so that the forty blows depend on luck and hammers alone.
        foreach (var item in (int[])[Charcoal, 5102, 5103]) realm.Player.GiveItem(item, 500);
        realm.Player.GiveItem(Copper, 40);
        var hits = 0;
        // The level stands at 2 + hits before a blow, so a higher one in the reply is a hit: after
        // three hits it is 5, and a reply of 6 counts as the fourth.
        for (var blow = 0; blow < 40; blow++) hits += (await Ask("gearStrengthen.php", Blow(Copper, 0))).Int("currentLevel") > 2 + hits ? 1 : 0;
        // About 24 of 40 are expected; the wide range keeps chance from failing the test.
        Assert.InRange(hits, 10, 34);       // about six in ten
        // Failed blows use up their hammer too, so none of the forty is left.
        Assert.Equal((2 + hits, 0L), (Piece(Sword)!.Int("cl"), realm.Player.Items(Copper)));
    }

    /// <summary>The first draws of a day are free, keeping a skill never is; the next day begins anew.</summary>
    [Fact]
    public async Task SkillsAreDrawnAnewButForThoseThatAreKept()
    {
        const int Seal = 5107, Salt = 5104;
        await Ask("knightGears.php", "x=1");
        foreach (var (item, count) in ((int, int)[])[(Seal, 2), (Salt, 1)]) realm.Player.GiveItem(item, count - realm.Player.Items(item));
        var (attack, life) = (Skill(0), Skill(1));
        // The order offers one salt every time, also when the draw is free; the realm decides
        // whether to take it.
        string Draw(string kept) => $"gearId={Ring} resetitem={Salt} resetitemcount=1{kept}";
        // The ring has two skills awake, and keeping both would leave nothing to draw.
        Assert.Equal(Refusal.BadRequest, (await Ask("gearTierResetSkill.php", Draw(" lockitem0=1 lockitem1=1"))).Int("error_code"));
        var reply = await Ask("gearTierResetSkill.php", Draw(" lockitem0=1"));
        // Keeping one skill costs both seals, though the draw itself is free.
        Assert.Equal((1, 2, 6, 1, 0), (reply.Int("resetcount"), reply.Int("lockitemcount"), reply.Int("geartype"), reply.Int("lockitem", "a0"), reply.Int("lockitem", "a1")));
        // The kept skill is as before, the drawn one is the one the reply names, and the sleeping
        // third place stays asleep.
        Assert.Equal((attack, Skill(1), GearStore.NoSkill), (Skill(0), reply.Int("skill", "a1"), Skill(2)));
        Assert.NotEqual(life, Skill(1));
        // The seals are gone. This refusal does not count as a draw, or the free ones below would
        // run out sooner.
        Assert.Equal(Refusal.Missing, (await Ask("gearTierResetSkill.php", Draw(" lockitem0=1"))).Int("error_code"));
        for (var free = 2; free <= 3; free++) await Ask("gearTierResetSkill.php", Draw(""));
        // Three draws are done and the salt is untouched; the fourth takes it, and the fifth is
        // refused for want of it.
        Assert.Equal(1, realm.Player.Items(Salt));
        await Ask("gearTierResetSkill.php", Draw(""));
        Assert.Equal(0, realm.Player.Items(Salt));
        Assert.Equal(Refusal.Missing, (await Ask("gearTierResetSkill.php", Draw(""))).Int("error_code"));
        realm.Clock.Pass(86400);
        // No salt is left, so this draw succeeds only because a new day has set the count back.
        Assert.Equal(1, (await Ask("gearTierResetSkill.php", Draw(""))).Int("resetcount"));
        // A ring with a stone in it cannot be drawn anew.
        Change(Ring, piece => piece.Set(42001, "s", "a0", "s"));
        Assert.Equal(Refusal.NotNow, (await Ask("gearTierResetSkill.php", Draw(""))).Int("error_code"));

        int Skill(int place) => Piece(Ring)!.Children("s").ElementAt(place).Value.Int("i");
    }

    /// <summary>A draw is luck, but what a ring began with can be won again, and nothing that is drawn is simpler than the ring.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(8)]
    public async Task WhatARingBeganWithCanBeDrawnAgain(int set)
    {
        await realm.Ruler();
        realm.Realm.Do(turn =>
        {
            var (store, skills) = (GearStore.Of(turn, realm.Player), realm.Realm.Tables.Get<GDS_GearSkill>());
            var ring = store.Give(6_000_000 + set);
            // Only places that begin awake are drawn for.
            var places = ring.Children("s").Select(place => place.Value).Where(place => place.Int("i") != GearStore.NoSkill).ToList();
            // Kinds are compared, not skill ids: a stronger or weaker skill of the same type and
            // subtype counts as the same.
            var (began, drawn) = (places.Select(place => Kind(place.Int("i"))).ToList(), new HashSet<(int, string)>());
            // With 300 draws for each place, a kind that can be drawn is very unlikely to be
            // missed by chance.
            for (var draw = 0; draw < 300; draw++)
                foreach (var place in places)
                {
                    place.Set(store.Draw(ring, place.Int("p")), "i");
                    Assert.True(skills.GetRare(place.Int("i")) >= ring.Int("r"));
                    drawn.Add(Kind(place.Int("i")));
                }
            // What remains after Except are starting kinds that never came up in any place.
            Assert.Empty(began.Except(drawn));

            (int, string) Kind(int skill) => (skills.GetType(skill), skills.GetItemById(skill)!.subtype);
        });
    }

    /// <summary>Only skills that are awake take stones, each its own kind; what is taken out lies in the bag again.</summary>
    [Fact]
    public async Task StonesMoveBetweenBagAndPiece()
    {
        // Better is a stone in this test and hides the class's constant for the second sword.
        const int Ruby = 42001, Better = 42002, Sapphire = 42201;
        await Ask("knightGears.php", "x=1");
        foreach (var stone in (int[])[Ruby, Better, Sapphire]) realm.Player.GiveItem(stone, 1 - realm.Player.Items(stone));
        // The first skill still sleeps and takes no stone, not even the right one; the stage set
        // next wakes it.
        Assert.Equal(Refusal.BadRequest, (await Ask("knightGearMount.php", $"uniqId={Ring} slot_0={Ruby}")).Int("error_code"));
        Change(Ring, piece => piece.Set(2, "ls"));
        Assert.Equal(Refusal.BadRequest, (await Ask("knightGearMount.php", $"uniqId={Ring} slot_0={Sapphire}")).Int("error_code"));
        await Ask("knightGearMount.php", $"uniqId={Ring} slot_0={Ruby} slot_1={Sapphire}");
        Assert.Equal("0 1 0", Bag());
        // The bag has no 42202, so the whole order fails, and the exchange in the first slot is
        // not made either.
        Assert.Equal(Refusal.Missing, (await Ask("knightGearMount.php", $"uniqId={Ring} slot_0={Better} slot_1=42202")).Int("error_code"));
        Assert.Equal("0 1 0", Bag());
        // The order names the first slot only, so the second is emptied: Ruby and Sapphire come
        // back and the new stone leaves the bag, which gives "1 0 1".
        await Ask("knightGearMount.php", $"uniqId={Ring} slot_0={Better}");
        Assert.Equal("1 0 1", Bag());

        string Bag() => string.Join(' ', new[] { Ruby, Better, Sapphire }.Select(stone => realm.Player.Items(stone)));
    }
}
