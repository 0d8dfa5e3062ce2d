namespace Highmarch.Realm;

/// <summary>Leading an alliance: its offices, its terms and its words.</summary>
internal sealed class Offices : IArea
{
    private const int Seconds = 2, Longest = 999;
    private const int EveryFourth = 4;
    /// <summary>How long a leader must have been away before others may want his office, and how long he can still answer then.</summary>
    public const int Away = 10 * Day, TimeToAnswer = 600;
    private const string Best = "mvp", Falls = "impeached";
    private static readonly string[] titles = ["", "the Chancellor", "a Vice Chancellor", "an Officer", "the Minister of Defence", "the Deputy of Defence"];

    public void Open(Endpoints at)
    {
        at.Add("alliancePosition.php", call => call.Form.Int("mvp", 0) == 1 ? ChooseBest(call) : Promote(call));
        at.Add("allianceRemoveMember.php", SendAway);
        at.Add("allianceNewChancellor.php", HandOver);
        at.Add("allianceSetJoinLimit.php", SetTerms);
        at.Add("allianceSetLanguage.php", SetLanguage);
        at.Add("changeAllianceDescription.php", Describe);
        at.Add("addInpeachChancellor.php", Impeach);
        at.AddEvent("overthrow", Overthrow);
        at.AddEnd(Ending.Membership, (turn, ruler, band) =>
        {
            if (Charters.Ledger(turn, band).Int(Falls, "by") == ruler) Rest(turn, band);
            Succeed(turn, band);
        });
        at.AddEnd(Ending.Band, (turn, band, _) => turn.Plan("overthrow", band, 0));
    }

    public static bool IsBest(Turn turn, int band, int ruler) => ruler > 0 && Charters.Ledger(turn, band).Int(Best) == ruler;

    /// <summary>When a ruler was last seen. Every fourth alliance has a leader who has not been there for long.</summary>
    public static long Seen(Turn turn, Ruler ruler) =>
        !Rulers.IsPlayer(ruler.Id) && ruler.Band % EveryFourth == 0 && Bands.Of(turn, ruler.Id).Post == Bands.Leader
            ? Math.Min(ruler.LastSeen, turn.Now - Away)
            : ruler.LastSeen;

    public static bool MayFall(Turn turn, Ruler ruler) => Bands.Of(turn, ruler.Id).Post == Bands.Leader && Seen(turn, ruler) <= turn.Now - Away;

    /// <summary>Whether none of the players who lead the alliance, or could ask for the lead, has been seen for long.</summary>
    public static bool AreAway(Turn turn, IEnumerable<int> members) => members
        .Where(member => Rulers.IsPlayer(member) && BandRights.Has(turn, member, BandRight.Impeach))
        .Select(member => Rulers.Find(turn, member)).OfType<Ruler>().All(ruler => Seen(turn, ruler) <= turn.Now - Away);

    /// <summary>Whether the player may ask for his leader's office: the leader stays away, and nobody has asked yet.</summary>
    public static bool CouldOverthrow(Call call) =>
        Bands.Of(call.Turn, call.Player.Id) is (> 0 and var band, _) && BandRights.Has(call.Turn, call.Player.Id, BandRight.Impeach) && FallsAt(call.Turn, band) == 0
        && Bands.Find(call.Turn, band) is { } found && Rulers.Find(call.Turn, found.Leader) is { } leader && MayFall(call.Turn, leader);

    /// <summary>When the leader loses his office; 0 while nobody wants that.</summary>
    public static long FallsAt(Turn turn, int band) => Charters.Ledger(turn, band).Long(Falls, "at");

    private static HashObject? ChooseBest(Call call)
    {
        var (turn, band, _) = Membership.With(call, BandRight.ChooseBest);
        Charters.Ledger(turn, band).Set(Fellow(call, "memberId", band), Best);
        return null;
    }

    private static HashObject? Promote(Call call)
    {
        var (turn, band, own) = Membership.With(call, BandRight.Promote);
        var (member, post) = (Fellow(call, "memberId", band), call.Form.Int("newOfficerType"));
        if (post is < Bands.Leader or > Bands.Member) throw new Refusal(Refusal.BadRequest, "There is no such office.");
        if (own != Bands.Leader && (post <= own || Bands.Of(turn, member).Post <= own))
            throw new Refusal(Constant.ErrorCode.NoOffice, "That is above your office.");
        if (member == call.Player.Id) throw new Refusal(Refusal.NotNow, "Nobody gives himself an office.");
        if (Elders.Of(turn, call.Player.Id).Any(elder => Bands.Of(turn, elder).Post is < Bands.Member and var held && (elder == member || held == post && HasOneHolder(post))))
            throw new Refusal(Constant.ErrorCode.NoOffice, "Who was there before him keeps his office.");
        if (Rulers.IsPlayer(member) && Bands.Of(turn, member).Post != post) Measure.Letter(turn, call.Player.Id, member);     // he reads of each change
        Appoint(turn, band, member, post);
        return null;
    }

    private static bool HasOneHolder(int post) => post is Bands.Leader or Constant.Alliance.DefenseMinister or Constant.Alliance.DeputyDefenseMinister;

    /// <summary>Some offices have one holder, who steps back for the new one.</summary>
    private static void Appoint(Turn turn, int band, int member, int post)
    {
        var holders = Bands.Members(turn, band).Where(other => other != member && Bands.Of(turn, other).Post == post).ToList();
        if (post == Constant.Alliance.ViceChancellor && holders.Count >= Seconds) throw new Refusal(Constant.ErrorCode.SeatsAreTaken, "Both seats are taken.");
        if (HasOneHolder(post))
            foreach (var holder in holders)
                if (post == Bands.Leader) Bands.Join(turn, holder, band);       // he has handed over himself, or reads who overthrew him
                else Seat(turn, holder, band, Bands.Member);
        if (post == Bands.Leader) Lead(turn, member, band);
        else Seat(turn, member, band, post);
    }

    /// <summary>A member has another office from now on, and reads of it.</summary>
    internal static void Seat(Turn turn, int member, int band, int post)
    {
        if (Bands.Of(turn, member).Post == post) return;
        Bands.Join(turn, member, band, post);
        Recruits.Tell(turn, band, member, "Your office has changed",
            post == Bands.Member ? "You hold no office in {0} any more, and are a member as others are." : $"From now on you are {titles[post]} of {{0}}. Your alliance's page tells what you may do.",
            Constant.MessageType.AllianceChangePosition);
    }

    /// <summary>When nobody leads, the highest of those who are there does; among equals who has been there longest.</summary>
    internal static void Succeed(Turn turn, int band)
    {
        var members = Bands.Members(turn, band).Where(member => Rulers.Find(turn, member) != null).ToList();
        if (members.Count > 0 && !members.Exists(member => Bands.Of(turn, member).Post == Bands.Leader))
            Lead(turn, members.MinBy(member => (Bands.Of(turn, member).Post, Bands.Since(turn, member))), band);
    }

    /// <summary>Whoever wanted the office of the one before him wants nothing from the new leader.</summary>
    private static void Lead(Turn turn, int member, int band)
    {
        Rest(turn, band);
        Seat(turn, member, band, Bands.Leader);
    }

    /// <summary>Nobody wants the leader's office any more.</summary>
    private static void Rest(Turn turn, int band)
    {
        Charters.Ledger(turn, band).Remove(Falls);
        turn.Plan("overthrow", band, 0);
    }

    private static HashObject? SendAway(Call call)
    {
        var (turn, band, own) = Membership.With(call, BandRight.SendAway);
        var member = Fellow(call, "memberId", band);
        if (Bands.Of(turn, member).Post <= own || Elders.Keep(turn, member, call.Player.Id))
            throw new Refusal(Constant.ErrorCode.NoOffice, "He stands above you.");
        if (War.IsIn(turn, member, band)) throw new Refusal(Constant.ErrorCode.Fights, "He would lose what he has won there.");
        Dismissal.Give(turn, member);
        Recruits.Tell(turn, band, member, "You have been sent away",
            "{0} has sent you away. You can ask again, or join another alliance. Your points are still yours, and so is your part of the prizes for which you have fought.");
        return null;
    }

    private static HashObject? HandOver(Call call)
    {
        var (turn, band, own) = Membership.Of(call);
        var next = Fellow(call, "newChancellorId", band);
        if (own != Bands.Leader || next == call.Player.Id) throw new Refusal(Constant.ErrorCode.NoOffice, "Only the leader gives the lead to somebody else.");
        Appoint(turn, band, next, Bands.Leader);
        return null;
    }

    private static HashObject? SetTerms(Call call)
    {
        var (turn, band, _) = Membership.With(call, BandRight.SetTerms);
        var (level, might, open) = (call.Form.Int("levelLimit"), call.Form.Long("mightLimit"), call.Form.Int("recurtemode"));
        if (level is < 1 or > Limits.HighestLevelAsked || might is < 0 or > Limits.HighestMightAsked || open is not (0 or 1))
            throw new Refusal(Refusal.BadRequest, "Nobody could join.");
        var charter = Charters.Change(turn, band);
        charter.Set(level, "level");
        charter.Set(might, "might");
        charter.Set(open, "open");
        return null;
    }

    private static HashObject SetLanguage(Call call)
    {
        var (turn, band, post) = Membership.Of(call);
        var language = call.Form.Int("language");
        if (post != Bands.Leader) throw new Refusal(Constant.ErrorCode.NoOffice, "The leader chooses the language.");
        if (turn.Realm.Tables.Get<GDS_Alliancelanguage>().GetItemById(language) == null)
            throw new Refusal(Refusal.BadRequest, "Nobody speaks this language.");
        Charters.Change(turn, band).Set(language, "language");
        return Tree.Of(("languageId", language));
    }

    /// <summary>Changes the alliance's description, or its word of welcome. What another officer has written since this one looked is told to him first.</summary>
    private static HashObject? Describe(Call call)
    {
        var (turn, band, _) = Membership.With(call, BandRight.Describe);
        if (call.Form.Int("allianceId") != band) throw new Refusal(Refusal.BadRequest, "That is another alliance.");
        var (text, isWelcome) = (call.Form.Text("description", 0, Longest, lines: true), call.Form.Int("strtype") == 1);
        var kept = isWelcome ? BandForms.Welcome(turn, band) : BandForms.Description(turn, band);
        if (call.Form.Has("seen") && call.Form.Text("seen", 0, Longest, lines: true) != kept && text != kept) return Tree.Of(("newer", kept));
        Charters.Ledger(turn, band).Set(text, isWelcome ? Charters.Welcome : Charters.Description);
        return null;
    }

    private static HashObject Impeach(Call call)
    {
        var (turn, band, _) = Membership.With(call, BandRight.Impeach);
        if (Bands.Find(turn, band) is not { } found || Rulers.Find(turn, found.Leader) is not { } leader || !MayFall(turn, leader))
            throw new Refusal(Constant.ErrorCode.LeaderIsHere, "The leader is here.");
        if (FallsAt(turn, band) == 0)
        {
            Charters.Ledger(turn, band)[Falls] = Tree.Of(("at", turn.Now + TimeToAnswer), ("by", call.Player.Id));
            turn.Plan("overthrow", band, turn.Now + TimeToAnswer);
        }
        return Tree.Of(("impeachTime", FallsAt(turn, band)));
    }

    /// <summary>Gives the lead to the member who asked for it, unless the old leader has come back, or somebody who goes before him.</summary>
    private static void Overthrow(Turn turn, long id)
    {
        var band = (int)id;
        var next = Charters.Ledger(turn, band).Int(Falls, "by");
        Charters.Ledger(turn, band).Remove(Falls);
        if (Bands.Of(turn, next).Band != band || Bands.Find(turn, band) is not { } found || Rulers.Find(turn, found.Leader) is not { } leader || !MayFall(turn, leader)
            || Elders.Decide(turn, Elders.Here(turn, next), BandRight.Impeach)) return;
        Appoint(turn, band, next, Bands.Leader);
        Recruits.Tell(turn, band, leader.Id, "Another leads now",
            $"You were away for long, and {{0}} needed a chancellor. {Rulers.Find(turn, next)?.Name} has your office.",
            Constant.MessageType.AllianceChangePosition);
    }

    private static int Fellow(Call call, string field, int band)
    {
        var member = call.Form.Int(field);
        return Bands.Of(call.Turn, member).Band == band ? member : throw Membership.Parted(call);
    }
}
