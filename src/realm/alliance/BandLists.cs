/*
 * Answers the client's pages about alliances and their members, and only reads. Each handler takes
 * the turn and the form from the call, gathers bands and rulers, and shapes them with BandForms or
 * a smaller tree of its own. Others and Members sort the whole list first, then clamp the page
 * number with Pages and cut out one page. Members and MemberNames share Everybody, which goes
 * through the caller's membership, while Own also has an answer for a ruler without an alliance.
 */
namespace Highmarch.Realm;

/// <summary>Alliances and their members, as their pages ask for them.</summary>
internal sealed class BandLists : IArea
{
    private const int AlliancesPerPage = 10, MembersPerPage = 20, LongestSearch = 30;

    public void Open(Endpoints at)
    {
        at.Add("allianceGetInfo.php", Own);
        at.Add("allianceGetOtherInfo.php", Others);
        at.Add("allianceGetSearchResults.php", Search);
        at.Add("allianceGetMembersInfo.php", Members);
        at.Add("allianceGetMemberNames.php", MemberNames);
        at.Add("getUserGeneralInfo.php", General);
    }

    private static HashObject Own(Call call)
    {
        var (turn, (id, post)) = (call.Turn, Bands.Of(call.Turn, call.Player.Id));
        // To be without an alliance is a normal answer here and no refusal.
        if (Bands.Find(turn, id) is not { } band) return Tree.Of(("inAlliance", false));
        var info = BandForms.Common(turn, band);
        var members = Bands.Members(turn, id);
        // Two figures come back: all points earned, sent as "cap", and those not yet spent, sent
        // as "eap".
        var (earned, left) = Treasury.Points(turn, id, members.Count);
        foreach (var (name, value) in (ReadOnlySpan<(string, object)>)
        [
            ("allianceName", band.Name), ("members", members.Count), ("founder", info.Text("leaderName")),
            ("eap", left), ("cap", earned), ("level", band.Level)
        ])
            info.Set(value, name);
        // Posts count downwards in rank, so every number below that of a plain member is an
        // officer. Members whose ruler can't be found drop out at OfType.
        var officers = members
            .Where(member => Bands.Of(turn, member).Post < Bands.Member)
            .Select(member => Rulers.Find(turn, member)).OfType<Ruler>()
            .Select(ruler => Tree.Of(
                ("id", ruler.Id), ("name", ruler.Name), ("genderAndName", ruler.Name),
                ("cities", ruler.Places.Count), ("might", ruler.Might), ("type", Bands.Of(turn, ruler.Id).Post)));
        return Tree.Of(
            ("inAlliance", true), ("allianceInfo", info), ("officers", officers),
            ("pendingApprovals", Applicants(turn, id)), ("userOfficerType", post),
            ("diplomaticAlliances", BandRealm.Diplomacies(call)), ("personalInfo", Gifts.Info(call)));
    }

    private static HashObject Applicants(Turn turn, int band)
    {
        var list = new HashObject();
        foreach (var ruler in Recruits.Applicants(turn, band))
            list[Text(ruler.Id)] = Tree.Of(("fbuid", ruler.Id), ("name", ruler.Name), ("genderAndName", ruler.Name), ("cities", ruler.Places.Count), ("might", ruler.Might));
        return list;
    }

    /// <summary>A page of all alliances in the order that is asked for; page -1 are some that the ruler may join, open ones first.</summary>
    private static HashObject Others(Call call)
    {
        var (turn, form) = (call.Turn, call.Form);
        var (page, search) = (form.Int("pageNo", 1), form.Has("searchString") ? form.Text("searchString", 0, LongestSearch) : "");
        var own = Rulers.Find(turn, call.Player.Id)!;
        // Ties are broken by the alliance's rank. The place is numbered before anything is
        // filtered, so an alliance that is 37th of all still says 37 when a search finds it alone.
        var all = ((form.Has("type") ? form.Word("type") : "") switch
        {
            "might" => Bands.All(turn).OrderByDescending(band => band.Might),
            "league" => Bands.All(turn).OrderBy(band => band.League),
            _ => Bands.All(turn).OrderByDescending(band => band.Level),
        }).ThenBy(band => Bands.Rank(turn, band.Id)).Select((band, place) => (Band: band, Place: place + 1));
        // Page -1 leaves the search text aside and keeps only alliances whose terms the ruler
        // meets. True sorts above false, so descending order puts open ones first, and the stable
        // sort keeps the order asked for within both groups.
        var order = (page == -1
            ? all.Where(at => BandForms.Asks(turn, at.Band.Id).Suits(own)).OrderByDescending(at => BandForms.Asks(turn, at.Band.Id).Open)
            : all.Where(at => at.Band.Name.Contains(search, StringComparison.OrdinalIgnoreCase))).ToList();
        // This must come after the choice above, because clamping turns -1 into 1. Suggestions
        // therefore have just their first page, and the answer calls it page 1.
        page = Math.Clamp(page, 1, Pages(order.Count, AlliancesPerPage));
        var shown = order.Skip((page - 1) * AlliancesPerPage).Take(AlliancesPerPage).ToList();
        return Tree.Of(
            ("otherAlliances", shown.Select(at => Placed(call, at.Band, at.Place))),
            ("allianceorder", shown.Select(at => at.Band.Id)), ("recordsPerPage", AlliancesPerPage),
            ("currentPage", page), ("noOfPages", Pages(order.Count, AlliancesPerPage)));
    }

    /// <summary>An alliance in a list, with its place in the order that was asked for. Who waits for its answer is told so.</summary>
    private static HashObject Placed(Call call, Band band, int place)
    {
        var entry = BandForms.Entry(call.Turn, band);
        // Replaces the rank by might and the like that Common has set under the same key with the
        // place in this list.
        entry.Set(place, "ranking");
        if (Recruits.Waits(call.Turn, band.Id, call.Player.Id)) entry.Set(1, "asked");
        return entry;
    }

    private static HashObject Search(Call call)
    {
        var (turn, own) = (call.Turn, Bands.Of(call.Turn, call.Player.Id).Band);
        var name = call.Form.Text("allianceName", 1, LongestSearch);
        // Hits keep the order of Bands.All and stop at 20; there are no further pages. The ruler's
        // own alliance is left out, as the answer tells how his stands to each.
        var found = Bands.All(turn)
            .Where(band => band.Id != own && band.Name.Contains(name, StringComparison.OrdinalIgnoreCase))
            .Take(MembersPerPage);
        return Tree.Of(("alliancesMatched", found.Select(band =>
        {
            var leader = Rulers.Find(turn, band.Leader)?.Name ?? "";
            return Tree.Of(
                ("allianceId", band.Id), ("allianceName", band.Name), ("relation", Bands.Stance(turn, own, band.Id)),
                ("membersCount", Bands.Members(turn, band.Id).Count), ("ranking", Bands.Rank(turn, band.Id)), ("might", band.Might),
                ("founderUserId", band.Leader), ("founder", leader), ("host", leader));
        })));
    }

    private static HashObject Members(Call call)
    {
        var (turn, id, post) = Membership.Of(call);
        // Officers come first, since lower posts rank higher, and the mightier first within a
        // post. The count sent below is that of the rulers found.
        var order = Everybody(call).OrderBy(ruler => Bands.Of(turn, ruler.Id).Post).ThenByDescending(ruler => ruler.Might).ToList();
        var page = Math.Clamp(call.Form.Int("pageNo", 1), 1, Pages(order.Count, MembersPerPage));
        return Tree.Of(
            ("currentPage", page), ("noOfPages", Pages(order.Count, MembersPerPage)),
            ("allianceId", id), ("allianceName", Charters.Name(turn, id)), ("memberCount", order.Count),
            ("userOfficerType", post),
            ("memberInfo", order.Skip((page - 1) * MembersPerPage).Take(MembersPerPage).Select(ruler => BandForms.Member(turn, ruler))));
    }

    /// <summary>The names of all members but the one who asks.</summary>
    private static HashObject MemberNames(Call call) => Tree.Of(("allianceMembers", Everybody(call)
        .Where(ruler => ruler.Id != call.Player.Id)
        .Select(ruler => Tree.Of(("userId", ruler.Id), ("displayName", ruler.Name), ("might", ruler.Might)))));

    /// <summary>
    /// The post beside the entry is that of the caller, not of the ruler he looks up; that one's
    /// post is inside userInfo, a list of one.
    /// </summary>
    private static HashObject General(Call call) => Rulers.Find(call.Turn, call.Form.Int("uid")) is { } ruler
        ? Tree.Of(("userOfficerType", Bands.Of(call.Turn, call.Player.Id).Post), ("userInfo", new[] { BandForms.Ruler(call.Turn, ruler, call.Player.Id) }))
        : throw new Refusal(Refusal.BadRequest, "Nobody has this number.");

    private static IEnumerable<Ruler> Everybody(Call call) =>
        Bands.Members(call.Turn, Membership.Of(call).Band).Select(member => Rulers.Find(call.Turn, member)).OfType<Ruler>();

    /// <summary>
    /// Rounds up and never gives less than 1: 0 and 10 entries at 10 a page make 1 page, 11 make 2.
    /// Math.Clamp relies on this, as it throws when the upper bound lies below the lower.
    /// </summary>
    private static int Pages(int count, int perPage) => Math.Max(0, count - 1) / perPage + 1;
}
