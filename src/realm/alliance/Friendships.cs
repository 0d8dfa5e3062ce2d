/*
 * Keeps the offers of friendship between alliances and the invitations to rulers, and carries out
 * the answers. An open offer stands twice, under Offered in the ledger of who makes it and under
 * Asking in the other's; Offer writes both and Forget removes both. Set settles enmity and
 * neutrality at once, while friendship goes through Offer and needs both sides. Where nobody can
 * answer, a planned event does it later and ends in the same Agree or Accept as a player's answer.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>How alliances stand to one another, and whom they invite. Those that nobody plays answer after a minute.</summary>
internal sealed class Friendships : IArea
{
    private const int AnswersAfter = 60, MostAtOnce = 50, LongestSubject = 200;
    /// <summary>Clients write about the alliance above what the player has typed.</summary>
    private const int LongestHead = 200;
    /// <summary>With so many friends an alliance finds no more among those that nobody plays: it would have no enemy left.</summary>
    private const int EnoughFriends = 10;
    private const string Offered = "offered", Asking = "asking", Invited = "invited";
    /// <summary>
    /// Packs two numbers into the id of an event: alliance 12 and other 345 give 12,000,345, which
    /// is divided into 12 and 345 again. The second number must stay below 1,000,000, or it would
    /// run into the first.
    /// </summary>
    private const long Places = 1_000_000;

    public void Open(Endpoints at)
    {
        at.Add("allianceSetDiplomacies.php", Set);
        at.AddEvent("friendship", (turn, id) =>
        {
            var (band, other) = ((int)(id / Places), (int)(id % Places));
            // Much can happen before the answer is due, so all is asked anew: the offer may be
            // gone, the two may be enemies, or the alliance may have found enough friends
            // elsewhere.
            if (Offers(turn, band).Contains(Text(other)) && Bands.Stance(turn, band, other) != Bands.Hostile && !HasFriends(turn, band)) Agree(turn, band, other);
        });
        at.AddEnd(Ending.Band, (turn, band, _) =>
        {
            // The list is taken beforehand because Forget removes entries from the ledgers that it
            // is read from. This works while the ledger still has its offers: Charters.End empties
            // it after the ending is told.
            foreach (var other in Named(turn, band, Offered).Concat(Named(turn, band, Asking)).Distinct().ToList())
            {
                Forget(turn, band, other);
                // Either of the two may have made the offer, so the events of both directions are
                // set.
                turn.Plan("friendship", band * Places + other, 0);
                turn.Plan("friendship", other * Places + band, 0);
            }
            Bands.ForgetStances(turn);
        });
        at.Add("allianceInvites.php", Invite);
        // An old letter lets nobody back in who was sent away since.
        at.AddEnd(Ending.Membership, (turn, ruler, band) => Charters.Ledger(turn, band)[Invited]?.Remove(Text(ruler)));
        at.AddEvent("invitation", (turn, id) =>
        {
            // The alliance may have grown since it sent the invitation. If it is large by now, the
            // guest stays away.
            if (!Recruits.IsLarge(turn, (int)(id / Places))) Accept(turn, (int)(id / Places), (int)(id % Places));
        });
    }

    /// <summary>Alliances to which this one has offered its friendship, without an answer yet.</summary>
    public static IEnumerable<int> OfferedBy(Turn turn, int band) => Named(turn, band, Offered).Where(other => Charters.Exists(turn, other));

    /// <summary>The alliances that wait for this one to answer their offer.</summary>
    public static IEnumerable<int> OfferedTo(Turn turn, int band) => Named(turn, band, Asking).Where(other => Charters.Exists(turn, other));

    private static IEnumerable<int> Named(Turn turn, int band, string list) =>
        Charters.Ledger(turn, band).Children(list).Select(offer => int.Parse(offer.Key, CultureInfo.InvariantCulture));

    private static HashObject Offers(Turn turn, int band) => Charters.Ledger(turn, band).Make(Offered);

    private static HashObject? Set(Call call)
    {
        var (turn, band, _) = Membership.With(call, BandRight.Diplomacy);
        var wanted = call.Form.Int("diplomacyStatus");
        if (wanted is < Bands.Neutral or > Bands.Hostile) throw new Refusal(Refusal.BadRequest, "Alliances are friends, enemies or neither.");
        foreach (var other in call.Form.List("allianceSelected", MostAtOnce))
        {
            if (other == band || !Charters.Exists(turn, other)) throw new Refusal(Refusal.Gone, "There is no such alliance.");
            if (wanted == Bands.Friendly) Offer(call, band, other);
            else
            {
                // Read before Settle overwrites it. From friend to neutral and from neutral to
                // enemy the others are told; from enemy to neutral they are not.
                var before = Bands.Stance(turn, band, other);
                Forget(turn, band, other);
                Bands.Settle(turn, band, other, wanted);
                if (before != wanted && (before == Bands.Friendly || wanted == Bands.Hostile)) Part(call, band, other, wanted);
            }
        }
        return null;
    }

    /// <summary>Those who speak for the other alliance, and play, read that it has lost a friend or has an enemy more.</summary>
    private static void Part(Call call, int band, int other, int stance)
    {
        var envoys = Envoys(call.Turn, other);
        // When Measure refuses, just the letters are left out: the stance has been settled by
        // then.
        if (envoys.Count == 0 || !Measure.Parting(call.Turn, call.Player.Id, -other)) return;
        var (subject, text) = stance == Bands.Hostile
            ? ("An enemy more", "{0} is your alliance's enemy from now on.")
            : ("A friend less", "{0} and your alliance are friends no more.");
        foreach (var envoy in envoys) Recruits.Tell(call.Turn, band, envoy, subject, text);
    }

    /// <summary>
    /// An empty list means that nobody there can answer for the alliance. Offer then plans the
    /// answer itself, and Part writes to nobody.
    /// </summary>
    private static List<int> Envoys(Turn turn, int band) =>
        [.. Bands.Members(turn, band).Where(member => Rulers.IsPlayer(member) && BandRights.Has(turn, member, BandRight.Diplomacy))];

    private static bool HasFriends(Turn turn, int band) => Bands.Ids(turn).Count(other => Bands.Stance(turn, band, other) == Bands.Friendly) >= EnoughFriends;

    private static void Offer(Call call, int band, int other)
    {
        var turn = call.Turn;
        if (Bands.Stance(turn, band, other) == Bands.Friendly) return;
        // The other has offered already, so this offer is the answer to it, and they are friends
        // without waiting.
        if (Offers(turn, other).Contains(Text(band)))
        {
            Agree(turn, other, band);
            return;
        }
        var envoys = Envoys(turn, other);
        // The limit on friends holds just towards alliances without envoys; where players decide,
        // they may agree to more.
        if (envoys.Count == 0 && HasFriends(turn, band)) throw new Refusal(Constant.ErrorCode.HasFriends, "They want friends who need them.");
        // Asked before the offer is written below. A repeated offer gets a new time, and without
        // envoys its answer is planned anew, but it brings the envoys no second letter.
        var isNew = !Offers(turn, band).Contains(Text(other));
        Offers(turn, band).Set(turn.Now, Text(other));
        // The mirror of the entry above: from it the other alliance reads who waits for its
        // answer.
        Charters.Ledger(turn, other).Set(turn.Now, Asking, Text(band));
        if (envoys.Count == 0) turn.Plan("friendship", band * Places + other, turn.Now + AnswersAfter);
        else if (isNew && Measure.Parting(turn, call.Player.Id, -other))
        {
            foreach (var envoy in envoys)
                Recruits.Tell(turn, band, envoy, "An offer of friendship", "{0} would like to be friends with your alliance. You find the offer, and can answer it, among your alliance's friends and foes.");
        }
    }

    private static void Agree(Turn turn, int band, int other)
    {
        Forget(turn, band, other);
        Bands.Settle(turn, band, other, Bands.Friendly);
    }

    private static void Forget(Turn turn, int band, int other)
    {
        // Both directions go, for each of the two may have offered. A ledger may lack either list,
        // hence the null checks.
        foreach (var (from, to) in ((int, int)[])[(band, other), (other, band)])
        {
            Charters.Ledger(turn, from)[Offered]?.Remove(Text(to));
            Charters.Ledger(turn, to)[Asking]?.Remove(Text(from));
        }
    }

    /// <summary>Notes whom an alliance has invited: it takes him in when he comes.</summary>
    internal static void Expect(Turn turn, int band, int guest) => Charters.Ledger(turn, band).Set(turn.Now, Invited, Text(guest));

    /// <summary>
    /// Serves both sides of an invitation: "send" comes from the alliance, and whatever else from
    /// the guest. From him "accept" takes it up, and any other word declines it.
    /// </summary>
    private static HashObject? Invite(Call call)
    {
        var (turn, form) = (call.Turn, call.Form);
        var action = form.Word("action");
        if (action == "send")
        {
            var (_, band, _) = Membership.With(call, BandRight.Invite);
            var guest = Rulers.Find(turn, form.Int("toUserId", 0))
                ?? Rulers.Named(turn, form.Text("emailTo", 0, LongestSubject)) ?? throw new Refusal(Refusal.BadRequest, "Nobody has this name.");
            Household.CheckIsHere(turn, guest.Id);
            if (guest.Band > 0) throw new Refusal(Constant.ErrorCode.HasJoined, "He is in an alliance.");
            if (!Ignores.Reads(turn, guest.Id, call.Player.Id) || (turn.Player(guest.Id) is { } asked && !ProfileRealm.TakesInvitations(asked)))
                throw new Refusal(Constant.ErrorCode.TakesNoMail, "He takes no invitations from there.");
            if (!Rulers.IsPlayer(guest.Id) && Recruits.IsLarge(turn, band)) throw new Refusal(Constant.ErrorCode.IsLarge, "He looks for a smaller alliance.");
            Measure.Letter(turn, call.Player.Id, guest.Id);
            // Noted before the letter goes out, as the guest's answer is checked against this note
            // and not against the letter.
            Expect(turn, band, guest.Id);
            if (Rulers.IsPlayer(guest.Id))
                Mail.Send(turn, call.Player.Id, guest.Id, form.Text("subject", 0, LongestSubject),
                    form.Text("msg", 0, LongestHead + Limits.LongestLetter, lines: true), null,
                    Tree.Of(("messageType", (int)Constant.MessageType.AllianceInvite), ("fromAllianceId", band)));
            else turn.Plan("invitation", band * Places + guest.Id, turn.Now + AnswersAfter);
            return null;
        }
        var from = form.Int("fromAllianceId");
        // The client names the alliance, so its ledger must confirm that this ruler is invited.
        // The alliance may also have ended since.
        if (!Charters.Exists(turn, from) || Charters.Ledger(turn, from).At(Invited, Text(call.Player.Id)) == null)
            throw new Refusal(Refusal.Gone, "The invitation holds no more.");
        if (action != "accept")
        {
            Charters.Ledger(turn, from)[Invited]!.Remove(Text(call.Player.Id));
            return null;
        }
        var old = Bands.Of(turn, call.Player.Id).Band;
        // He must be out of his old alliance before the new one takes him in. Who is in the
        // inviting alliance already isn't made to leave it.
        if (old > 0 && old != from) Recruits.Leave(call);       // he was asked whether he wants that
        if (!Accept(turn, from, call.Player.Id)) throw new Refusal(Constant.ErrorCode.IsMember, "You are in an alliance.");
        return null;
    }

    /// <summary>
    /// The last step for players and for the planned event alike. The note goes first, so an
    /// invitation isn't left for a second use, and the result says whether the guest was taken in.
    /// </summary>
    private static bool Accept(Turn turn, int band, int guest)
    {
        Charters.Ledger(turn, band)[Invited]?.Remove(Text(guest));
        return Recruits.TakeIn(turn, band, guest);
    }
}
