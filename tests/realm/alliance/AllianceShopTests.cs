/*
 * Buys from the alliance shop and checks what each purchase costs, where it goes and when it is
 * refused. Join must run before a purchase can succeed, since it supplies the membership, the
 * alliance's earnings and the ruler's own points. Buy turns an answer without content into null,
 * so the tests read null as a refusal. One test follows price, bag and bonus over time, the other
 * walks the clock across the borders of a war.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What members get for their points.</summary>
public sealed class AllianceShopTests : IDisposable
{
    private const int Hourglass = 3, Ration = 6821;

    private readonly TestRealm test = new();
    private TestClient client = null!;

    public void Dispose() => test.Dispose();

    private async Task<PBMsgAllianceShopBuy?> Buy(int item, int count) =>
        (await client.Send("allianceShopBuy.php", new PBMsgReqAllianceShopBuy { itemId = item, itemCount = count, location = 1 }.ToBytes())).Bytes(4) is { Length: > 0 } bytes
            ? PBMessage.FromBytes<PBMsgAllianceShopBuy>(bytes)
            : null;

    /// <summary>
    /// Two separate stocks are filled: 10,000 earned for alliance 7 and 5,000 points of the ruler's
    /// own. The price is taken from the latter, as the eap in the answer shows.
    /// </summary>
    private void Join() => test.Realm.Do(turn =>
    {
        Bands.Join(turn, 1, 7);
        Treasury.Earn(turn, 7, 10_000);
        turn.Player(1)!.Own.Set(5_000, "gifts", "eap");
    });

    [Fact]
    public async Task ThingsCostPointsAndLastOrFillTheBag()
    {
        client = await test.Ruler();
        Assert.Null(await Buy(Hourglass, 1));               // without an alliance
        Join();
        var owned = test.Player.Items(Hourglass);
        // Two cost 120, so 4,880 remain. A refusal becomes the default pair (0, 0), which fails
        // the comparison with readable numbers.
        Assert.Equal((2, 5_000 - 120), (await Buy(Hourglass, 2) is { } bought ? (bought.itemCount, bought.eap) : default));
        Assert.Equal(owned + 2, test.Player.Items(Hourglass));
        // At 60 points apiece this would cost 3,600 of his 4,880, so it is not the price that
        // stops him.
        Assert.Null(await Buy(Hourglass, 60));              // more than he may hold
        Assert.Null(await Buy(Hourglass, -1));
        Assert.Null(await Buy(6900, 1));                    // not for sale
        Assert.Null(await Buy(10007, 7));                   // too dear

        // Builds the bonuses anew at the realm's present time, so a call after the clock has moved
        // shows whether the effect has run out.
        double Attack()
        {
            var attack = 0d;
            test.Realm.Do(turn => attack = new Bonuses(turn.Realm.Tables, new(turn.Player(1)!, 101), turn.Now).Attack);
            return attack;
        }
        var before = Attack();
        // A count of 0 in a successful answer means that nothing went into the bag: the ration
        // works at once.
        Assert.Equal(0, (await Buy(Ration, 1))!.itemCount);
        await Buy(Ration, 1);
        Assert.Equal(before + 0.1, Attack(), 3);
        // Two rations give 0.1 together, not 0.2, but last two days. The checks lie ten seconds
        // before and ten seconds after that end.
        test.Clock.Pass(2 * Day - 10);
        Assert.Equal(before + 0.1, Attack(), 3);            // the second one lasts after the first
        test.Clock.Pass(20);
        Assert.Equal(before, Attack(), 3);
        Assert.Null((await client.Ask("updateSeed.php"))["buff"]);
    }
    /// <summary>Else nobody would be held to what he may take into a battle. What is used at once helps at home alone.</summary>
    [Fact]
    public async Task NothingForTheBagIsSoldWhileAlliancesFight()
    {
        client = await test.Ruler();
        Join();
        var war = test.Realm.Do(turn => War.Times(turn, 1));
        // The ban includes the moment of Match and excludes End, so both borders are tried from
        // either side. The moments ascend because the clock is moved by the difference to the
        // present.
        foreach (var (when, isSold) in ((long, bool)[])[(war.Match - 1, true), (war.Match, false), (war.End - 1, false), (war.End, true)])
        {
            test.Clock.Pass(when - test.Realm.Now);
            // The ration is expected to sell at all four moments, which also shows that a refused
            // hourglass is not due to missing membership.
            Assert.Equal((isSold, true), (await Buy(Hourglass, 1) != null, await Buy(Ration, 1) != null));
        }
    }
}
