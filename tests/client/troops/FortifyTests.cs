/*
 * Follows orders for wall defences through the queue, from request to end. Begin lays orders as
 * "type count start end", the server's answer is set by hand, and Settle lets it arrive before
 * anything is compared. List tells the queue as "slot: count of type start-end", in seconds from
 * the beginning of the test.
 */
namespace Highmarch.Client.Tests;

/// <summary>Wall defences are ordered, wait for each other, are called off and end.</summary>
public sealed class FortifyTests : TroopTest
{
    private static string List => Told(Defences.queue.GetTraiQueue());

    [Fact]
    public void DefencesAreBuiltOneOrderAfterTheOther()
    {
        Begin(walls: "53 5 0 100");
        // Starts at 100, where the order already queued ends, so the new one waits for it.
        Server.Answer = _ => $$"""{"ok":true,"initTS":{{Now + 100}},"timeNeeded":40,"ticksNeeded":40,"status":1,"canCancel":1,"fortifyId":2}""";
        Defences.trainDefense(55, 10, 0, null);
        Settle();
        Assert.Equal("cid=0 type=55 quant=10 items=0 fid=2", Server.Own("fortify.php"));
        Assert.Equal(("1: 5 of 53 0-100, 2: 10 of 55 100-140", 970, 85), (List, Resource.Instance.getCountForType(3, Home), Defences.getUnitCountForType(53)));
        Assert.Equal([340, 0, 0, 360, 20, 0], [.. Defences.spaceCalc(1), .. Defences.spaceCalc(2)]);
        Seconds(100);
        Assert.Equal("2: 10 of 55 100-140", List);
        Seconds(40);
        Assert.Equal("", List);
    }

    [Fact]
    public void ThoseBehindACancelledOrderMoveUp()
    {
        Begin(walls: "53 5 0 100,55 3 100 200,53 1 200 300");
        Seconds(40);
        // Called off at 40, so 60 seconds fall away and both later orders begin 60 earlier:
        // 100-200 becomes 40-140.
        Defences.removeFortifications(1, Home, 53, 5, Now + 100, Now, 100, null);
        Settle();
        Assert.Equal(
            $"requestType=CANCEL_FORTIFICATIONS cityId=0 typefrt=53 numtrpfrt=5 frtETA={Now + 100} frtTmp={Now} frtNeeded=100 frtid=1",
            Server.Own("cancelFortifications.php"));
        Assert.Equal(("2: 3 of 55 40-140, 3: 1 of 53 140-240", 1025), (List, Resource.Instance.getCountForType(3, Home)));
        // The times passed are zero, yet the third order still moves up to 40.
        Defences.removeFortifications(2, Home, 55, 3, 0, 0, 0, null);
        Settle();
        Assert.Equal(("3: 1 of 53 40-140", 96), (List, Defences.getUnitCountForType(53)));
    }

    [Fact]
    public void WithoutAFreePlaceNothingIsSent()
    {
        // Four orders fill the places, so the fifth must end in a dialog before any request.
        Begin(walls: "53 5 0 100,55 3 100 200,53 1 200 300,53 1 300 400");
        Defences.trainDefense(53, 1, 0, null);
        Settle();
        Assert.Equal((0, Datas.getArString("Wall.NoEnoughSlotError")), (Server.Asked.Count(request => request.Endpoint == "fortify.php"), Dialog));
    }
}
