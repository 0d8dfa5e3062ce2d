/*
 * Compares what different client orders tell about alliances, mostly with each other instead of
 * with fixed values. One test uses a demo realm, where the ruler already has an alliance and an
 * office, and checks seed, details, ranking and member lists for agreement. The other uses a plain
 * realm, where he belongs to none, and follows one listed alliance on to the search and to its
 * leader.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What rulers learn of alliances.</summary>
public sealed class AllianceTests
{
    [Fact]
    public async Task AnOfficerSeesHisAllianceAndItsMembers()
    {
        using var test = new TestRealm(options => options with { Demo = true });
        var client = await test.Ruler();
        var own = (await client.Ask("getSeed.php")).At("seed", "players", "u1");
        var info = await client.Ask("allianceGetInfo.php");
        Assert.Equal((own.Int("a"), own.Int("officerType")), (info.Int("allianceInfo", "allianceId"), info.Int("userOfficerType")));
        Assert.Contains(info["officers"]!, officer => officer.Value.Int("id") == 1 && officer.Value.Int("type") == own.Int("officerType"));
        // Searching for the alliance's own name should bring it up as the first entry, a0, whose
        // ranking can then be compared.
        var listed = await client.Ask("allianceGetOtherInfo.php", ("type", "level"), ("pageNo", 1), ("searchString", info.Text("allianceInfo", "allianceName")));
        Assert.Equal(listed.Int("otherAlliances", "a0", "ranking"), info.Int("allianceInfo", "ranking"));       // both tell one place

        // Add returns false for an id it already holds, so a member who appears on two pages fails
        // the test.
        var seen = new HashSet<int>();
        // Three pages are asked for in any case, but those beyond noOfPages are not counted. The
        // total below can therefore only agree while the alliance fits on three pages.
        for (var page = 1; page == 1 || page <= 3; page++)
        {
            var members = await client.Ask("allianceGetMembersInfo.php", ("pageNo", page));
            if (page <= members.Int("noOfPages")) Assert.All(members["memberInfo"]!, member => Assert.True(seen.Add(member.Value.Int("userId"))));
        }
        Assert.Equal(info.Int("allianceInfo", "members"), seen.Count);
        // The list of names is one shorter than the list of members.
        Assert.Equal(seen.Count - 1, (await client.Ask("allianceGetMemberNames.php"))["allianceMembers"]!.Count());
    }

    [Fact]
    public async Task AFreeRulerSeesWhomHeCouldJoin()
    {
        using var test = new TestRealm();
        var client = await test.Ruler();
        Assert.False(_Global.GetBoolean((await client.Ask("allianceGetInfo.php"))["inAlliance"]));
        var some = await client.Ask("allianceGetOtherInfo.php", ("pageNo", -1), ("searchString", ""));
        Assert.Equal(10, some["otherAlliances"]!.Count());
        Assert.Equal(1, some.Int("otherAlliances", "a0", "recrutingmode"));
        // Keeps the answer of the last round, the order by might, for the checks after the loop.
        HashObject strong = [];
        foreach (var type in (string[])["level", "league", "might"])
        {
            strong = (await client.Ask("allianceGetOtherInfo.php", ("type", type), ("pageNo", 2), ("searchString", "")))["otherAlliances"]!;
            // With ten entries a page, the second page must hold places 11 to 20, whichever order
            // was asked for.
            Assert.Equal(Enumerable.Range(11, 10), strong.Select(entry => entry.Value.Int("ranking")));     // the place in this order
        }

        var name = strong.Text("a0", "name");
        Assert.Contains((await client.Ask("allianceGetSearchResults.php", ("allianceName", name)))["alliancesMatched"]!, entry => entry.Value.Text("allianceName") == name);
        // The leader is looked up by the id from the list, so his alliance, office and emblem come
        // from another order and must still match the entry.
        var leader = (await client.Ask("getUserGeneralInfo.php", ("uid", strong.Int("a0", "leaderId")))).At("userInfo", "a0");
        Assert.Equal((name, 1, strong.Int("a0", "emblem", "curStyle")), (leader.Text("allianceName"), leader.Int("officerType"), leader.Int("allianceEmblem", "curStyle")));
    }
}
