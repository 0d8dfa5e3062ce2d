/*
 * Sends a demo realm messages whose number, text and nested fields repeat one number, then checks
 * that no failure was logged and that no holding went below zero. The test walks the table of
 * endpoints against the numbers, lets Filled build a message by reflection, and overwrites the
 * order fields so that different orders are reached. Filled and Value call each other for nested
 * messages. One ruler takes the whole run, so what one message changes is still there for the
 * next, and the checks come after the last.
 */
using System.Collections;
using System.Reflection;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Messages whose every field holds the same strange number: the realm does what can be done with
/// that or refuses, never fails, and nobody owns less than nothing afterwards.</summary>
public sealed class HostileMessageTests
{
    /// <summary>
    /// Filled puts this into fields named cityId or cid instead of the strange number, so that a
    /// message is not refused for its city before its other fields are read.
    /// </summary>
    private const int City = 101;
    /// <summary>
    /// They are zero, its neighbours and both ends of int, so the cast to int in Value loses
    /// nothing, and long fields get no larger values than int fields.
    /// </summary>
    private static readonly long[] numbers = [0, 1, -1, int.MaxValue, int.MinValue];

    /// <summary>Endpoints with their messages, and the fields that name the order, with how many there are.</summary>
    private static readonly (string Endpoint, Type Kind, string Order, int Orders, string Detail, int Details)[] all =
    [
        ("ava.php", typeof(PBMsgReqAVA), "cmd", 9, "subcmd", 12),
        ("worldmap.php", typeof(PBMsgReqWorldMap), "cmd", 4, "subcmd", 11),
        ("pve.php", typeof(PBMsgReqPve), "type", 40, "", 0),
        ("pveAllianceBoss.php", typeof(PBMsgReqPve), "type", 40, "", 0),
        ("pveLeaderboard.php", typeof(PBMsgReqLeaderboard), "leaderboardType", 9, "", 0),
        ("pveReward.php", typeof(PBMsgReqLeaderboardReward), "leaderboardType", 9, "", 0),
        ("heroLeaderboard.php", typeof(PBMsgReqHeroLeaderboard), "leaderboardType", 3, "", 0),
        ("leagueSeason.php", typeof(PBMsgReqAVALeagueLeaderboard), "act", 5, "", 0),
        ("verify.php", typeof(PBMsgReqVerify), "type", 3, "", 0),
        ("avaBuffItemUse.php", typeof(PBMsgReqAVAItemUse), "itemId", 1, "", 0),
        ("avaRelocate.php", typeof(PBMsgReqAVARelocate), "itemId", 1, "", 0),
        ("allianceShopBuy.php", typeof(PBMsgReqAllianceShopBuy), "location", 2, "", 0),
        ("allianceDonate.php", typeof(PBMsgReqAllianceDonate), "type", 2, "", 0),
        ("sellItem.php", typeof(PBMsgReqSellItem), "itemId", 3, "", 0),
        ("mergeServerSave.php", typeof(PBMsgReqServerMergeChoice), "targetServerId", 5, "", 0),
    ];

    [Fact]
    public async Task StrangeNumbersAreRefusedOrHarmless()
    {
        using var test = new TestRealm(options => options with { Demo = true });
        var client = await test.Ruler();
        // Both bounds are included, so orders run from 0 to the count in the table. For ava.php
        // that is 10 values of cmd times 13 of subcmd, or 130 messages for one number and 650 for
        // the five.
        foreach (var (endpoint, kind, order, orders, detail, details) in all)
            foreach (var number in numbers)
                for (var i = 0; i <= orders; i++)
                    for (var k = 0; k <= details; k++)
                    {
                        // The order is set after filling, because Filled has written the strange
                        // number there too. A name in the table that the message type lacks ends
                        // the test with a null reference.
                        var message = Filled(kind, number);
                        kind.GetProperty(order)!.SetValue(message, i);
                        if (detail.Length > 0) kind.GetProperty(detail)!.SetValue(message, k);
                        await client.Send(endpoint, ((PBMessage)message).ToBytes());
                    }
        // The answers are not looked at, as a refusal is as good as obedience here. A failure
        // inside the realm shows by this text in its log.
        Assert.DoesNotContain(test.Log, line => line.Contains(" failed: "));
        Assert.True(test.Player.Gems() >= 0);
        foreach (var node in new[] { "items", "units", "resources" }) Assert.All(Leaves(test.Player.Seed[node]!), count => Assert.True(count >= 0));
    }

    /// <summary>Only the city is his own, so that the others are looked at, too.</summary>
    private static object Filled(Type kind, long number)
    {
        var message = Activator.CreateInstance(kind)!;
        // Names ending in Specified are passed over and keep their state. A property that holds a
        // list is filled in place and needs no setter. One whose type Value does not know, or that
        // cannot be written, keeps its default.
        foreach (var field in kind.GetProperties(BindingFlags.Public | BindingFlags.Instance).Where(field => !field.Name.EndsWith("Specified", StringComparison.Ordinal)))
            if (field.GetValue(message) is IList list)
            {
                if (Value(field.PropertyType.GetGenericArguments()[0], number) is not { } value) continue;
                // The same value goes in twice, so the realm also meets lists with duplicates. For
                // nested messages both entries are one object.
                list.Add(value);
                list.Add(value);
            }
            else if (field.CanWrite && Value(field.PropertyType, field.Name is "cityId" or "cid" ? City : number) is { } value) field.SetValue(message, value);
        return message;
    }

    /// <summary>
    /// Null means that the type is not handled, and the caller then leaves the field alone. A
    /// nested message is filled with the same number, so a message type that contained itself would
    /// never come to an end.
    /// </summary>
    private static object? Value(Type type, long number) =>
        type == typeof(int)
            ? (int)number
            : type == typeof(long)
            ? number
            : type == typeof(string)
            ? number.ToString(System.Globalization.CultureInfo.InvariantCulture)
            : typeof(PBMessage).IsAssignableFrom(type)
            ? Filled(type, number)
            : null;

    /// <summary>
    /// A node without children counts as a leaf and gives its own value. The others are followed
    /// down to any depth.
    /// </summary>
    private static IEnumerable<long> Leaves(HashObject node) => node.HasChildren ? node.Children().SelectMany(child => Leaves(child.Value)) : [node.Long()];
}
