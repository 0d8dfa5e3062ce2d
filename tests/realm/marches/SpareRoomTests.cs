/*
 * Checks which of the chosen room items a march really uses up. Each row sends a given number of
 * troops beyond the army's own room and compares what is left in the bag and what the reply tells
 * the client to remove.
 */
namespace Highmarch.Realm.Tests;

/// <summary>A player may choose fewer troops after the items that make room for them.</summary>
public sealed class SpareRoomTests
{
    private const int Militia = 5, Everybody = MarchItems.Everybody, Call = MarchItems.GreatCall;

    /// <summary>One Great Call and two Endless Roads are chosen.</summary>
    [Theory]
    [InlineData(0, 1, 2)]
    [InlineData(1, 0, 2)]
    [InlineData(50_000, 0, 2)]
    [InlineData(50_001, 1, 1)]
    [InlineData(10_000_001, 0, 1)]
    [InlineData(10_050_001, 1, 0)]
    public async Task WhatTheArmyDoesNotNeedStaysInTheBag(long beyond, long calls, long roads)
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        var (target, room) = test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(1)!, 101);
            city.Player.Seed.Set(new[] { "12", "5", "9", "x" }, "buildings", "city101", "pos9");
            // Plenty of men, so that only the room can limit the march.
            new Army(test.Realm.Tables, city).Add(Militia, 30_000_000);
            city.Player.GiveItem(Call, 1);
            city.Player.GiveItem(Everybody, 2);
            var (x, y) = Land.Free(turn, 400, 400, 60)!.Value;
            NewPlayer.Found(turn, city.Player, 2, "Away", x, y);
            // Read before any item is in use, so beyond counts from the bare room.
            return ((X: x, Y: y), new Bonuses(test.Realm.Tables, city, turn.Now).MarchRoom);
        });
        var sent = await ruler.Ask("march.php", ("type", Constant.MarchType.REASSIGN), ("xcoord", target.X), ("ycoord", target.Y), ("cid", 101), ("mid", 10101),
            ("kid", 0), ("u5", room + beyond), ("buffItems", Text(Call)), ("itemCount", 2));
        // The rows show a Call making room for 50,000 and a road for 10,000,000: 50,001 takes one
        // road and spares the Call, while 10,000,001 needs both.
        Assert.Equal((0, calls, roads), (sent.Int("error_code"), test.Player.Items(Call), test.Player.Items(Everybody)));
        Assert.Equal((calls == 0 ? Text(Call) : "", 2 - roads), (sent.Text("buffItems"), sent.Long("itemCount")));      // what the client takes out of its bag
    }
}
