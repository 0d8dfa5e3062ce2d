using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Joining and leaving alliances. Free rulers ask to be taken into those that have players, and officers who don't play answer by themselves.</summary>
internal sealed class Recruits : IArea
{
    internal const int Embassy = Constant.Building.EMBASSY;
    private const int OfficerAnswers = 60, OfficerSteps = 600, FirstComes = 60, NextComes = 600, ComeTogether = 2, Enough = 40, Tries = 200;
    private const int LongestText = 999, MostAnswers = 100;
    private const string Waiting = "applicants";
    /// <summary>An event's id holds an alliance and a ruler.</summary>
    private const long Places = 1_000_000;

    public void Open(Endpoints at)
    {
        at.Add("allianceCreate.php", Found);
        at.Add("allianceJoinRequest.php", Ask);
        at.Add("alliancePendingAction.php", Answer);
        at.Add("allianceLeave.php", Leave);
        at.AddEnd(Ending.Membership, (turn, _, band) =>
        {
            var members = Bands.Members(turn, band);
            if (members.Count == 0 && Charters.Exists(turn, band)) Charters.End(turn, band);
            else if (members.Any(Rulers.IsPlayer)) Expect(turn, band);
        });
        at.AddEnd(Ending.Band, (turn, band, _) =>
        {
            turn.Plan("applicant", band, 0);
            foreach (var (ruler, _) in Charters.Ledger(turn, band).Children(Waiting))
                turn.Plan("entry", band * Places + int.Parse(ruler, CultureInfo.InvariantCulture), 0);
        });
        at.AddEvent("applicant", (turn, band) => Come(turn, (int)band));
        at.AddEvent("entry", (turn, id) =>
        {
            var (band, ruler) = ((int)(id / Places), (int)(id % Places));
            if (!StillWaits(turn, band, ruler)) return;
            var asked = Pending(turn, band)[Text(ruler)]!;
            // A player who has become an officer meanwhile finds him waiting.
            if (Officers(turn, band).Exists(Rulers.IsPlayer) && asked.Long() + OfficerSteps > turn.Now)
                turn.Plan("entry", id, asked.Long() + OfficerSteps);
            else TakeIn(turn, band, ruler);
        });
    }

    /// <summary>Who wants to join, the first one first, with the second at which each asked.</summary>
    public static HashObject Pending(Turn turn, int band) => Charters.Ledger(turn, band).Make(Waiting);

    /// <summary>Those who want to join and are still here, the first one first.</summary>
    public static IEnumerable<Ruler> Applicants(Turn turn, int band) =>
        Pending(turn, band).Children()
            .Select(asked => int.Parse(asked.Key, CultureInfo.InvariantCulture))
            .Where(ruler => Waits(turn, band, ruler))
            .Select(ruler => Rulers.Find(turn, ruler)).OfType<Ruler>();

    /// <summary>Whether the ruler has asked that alliance, has no answer yet, has belonged to no other since, and is still in this world.</summary>
    public static bool Waits(Turn turn, int band, int ruler) => Charters.Ledger(turn, band).At(Waiting, Text(ruler)) is { } asked
        && Bands.Of(turn, ruler).Band == 0 && asked.Long() >= Bands.Since(turn, ruler) && !Household.HasMoved(turn, ruler);

    /// <summary>The same; who waits no more is forgotten.</summary>
    private static bool StillWaits(Turn turn, int band, int ruler)
    {
        if (Waits(turn, band, ruler)) return true;
        Pending(turn, band).Remove(Text(ruler));
        return false;
    }

    /// <summary>An alliance with a player is asked by others.</summary>
    public static void Expect(Turn turn, int band)
    {
        if (!turn.IsPlanned("applicant", band)) turn.Plan("applicant", band, turn.Now + FirstComes);
    }

    /// <summary>Whether the alliance has so many members that rulers who don't play look for a smaller one.</summary>
    public static bool IsLarge(Turn turn, int band) => Bands.Members(turn, band).Count >= Enough;

    /// <summary>Takes a ruler in, unless he has joined elsewhere meanwhile.</summary>
    public static bool TakeIn(Turn turn, int band, int ruler)
    {
        if (!Charters.Exists(turn, band)) return false;
        Pending(turn, band).Remove(Text(ruler));
        if (Rulers.Find(turn, ruler) == null || Household.HasMoved(turn, ruler) || Bands.Of(turn, ruler).Band != 0) return false;
        Bands.Join(turn, ruler, band);
        if (Rulers.IsPlayer(ruler) && Bands.Find(turn, band) is { } joined && BandForms.Welcome(turn, band) is { Length: > 0 } welcome)
            Mail.Send(turn, joined.Leader, ruler, "Welcome to " + joined.Name, welcome);
        return true;
    }

    /// <summary>Lets a player know what an alliance has decided about him.</summary>
    /// <param name="text">{0} stands for the alliance's name.</param>
    public static void Tell(Turn turn, int band, int ruler, string subject, string text, Constant.MessageType? kind = null)
    {
        if (Bands.Name(turn, band) is { Length: > 0 } name) Mail.Send(turn, 0, ruler, subject, text.Replace("{0}", name, StringComparison.Ordinal), more: Kind(kind));
    }

    private static HashObject? Kind(Constant.MessageType? kind) => kind == null ? null : Tree.Of(("messageType", (int)kind));

    private static HashObject? Found(Call call)
    {
        var (turn, form) = (call.Turn, call.Form);
        call.Player.City(form, "cityId");
        CheckFree(call);
        var name = form.Text("allianceName", 0, LongestText).Trim();
        if (name.Length is < Limits.ShortestName or > Limits.LongestName || !Looks.ShowAll(name))
            throw new Refusal(Constant.ErrorCode.NoAllianceName, "The name is too short or too long, or has invisible letters.");
        if (Bands.IsLikeAnother(turn, name)) throw new Refusal(Constant.ErrorCode.AllianceNameTaken, "Another alliance has this name.");
        var language = form.Int("languageId", 0);
        if (language != 0 && turn.Realm.Tables.Get<GDS_Alliancelanguage>().GetItemById(language) == null)
            throw new Refusal(Refusal.BadRequest, "Nobody speaks this language.");
        Bands.Join(turn, call.Player.Id, Charters.Found(turn, name, form.Text("allianceDescription", 0, LongestText, lines: true), language), Bands.Leader);
        return null;
    }

    private static HashObject Ask(Call call)
    {
        var (turn, band, own) = (call.Turn, call.Form.Int("requestToAllianceId"), call.Player.Id);
        CheckFree(call);
        if (!Charters.Exists(turn, band)) throw new Refusal(Refusal.Gone, "There is no such alliance.");
        var terms = BandForms.Asks(turn, band);
        if (!terms.Suits(Rulers.Find(turn, own)!)) throw new Refusal(Constant.ErrorCode.TooWeak, "They want stronger rulers.");
        if (terms.Open) TakeIn(turn, band, own);
        else
        {
            if (!StillWaits(turn, band, own)) Write(call, band);
            Wait(turn, band, own);
        }
        return Tree.Of(("selfalliance", terms.Open ? 1 : 0));
    }

    /// <summary>The officers who play get the letter that came with the player's request.</summary>
    private static void Write(Call call, int band)
    {
        var (turn, own) = (call.Turn, call.Player.Id);
        var (subject, text) = (call.Form.Line("subject", Limits.LongestSubject), call.Form.Text("message", 0, Limits.LongestLetter, lines: true));
        var readers = Officers(turn, band).Where(officer => Rulers.IsPlayer(officer) && Ignores.Reads(turn, officer, own)).ToList();
        if (readers.Count > 0) Measure.Letter(turn, own, -band);
        foreach (var officer in readers) Mail.Send(turn, own, officer, subject, text, more: Kind(Constant.MessageType.AllianceRequestJoin));
    }

    private static void Wait(Turn turn, int band, int ruler)
    {
        var (isFirst, officers) = (!Applicants(turn, band).Any(), Officers(turn, band));
        Pending(turn, band).Set(turn.Now, Text(ruler));
        if (officers.TrueForAll(Rulers.IsPlayer))
        {
            // Players write for themselves. Of all others one letter tells, until they have their answers.
            if (isFirst && !Rulers.IsPlayer(ruler))
                foreach (var officer in officers)
                    Tell(turn, band, officer, "Somebody wants to join", "Rulers would like to join {0}. They wait for your answer on your alliance's page.", Constant.MessageType.AllianceRequestJoin);
            return;
        }
        turn.Plan("entry", band * Places + ruler, turn.Now + (officers.Exists(Rulers.IsPlayer) ? OfficerSteps : OfficerAnswers));
    }

    /// <summary>Who may take others in.</summary>
    private static List<int> Officers(Turn turn, int band) =>
        [.. Bands.Members(turn, band).Where(member => BandRights.Has(turn, member, BandRight.Accept))];

    private static HashObject? Answer(Call call)
    {
        var (turn, band, _) = Membership.With(call, BandRight.Accept);
        var accept = call.Form.Word("actionType") switch
        {
            "approve" => true,
            "reject" => false,
            _ => throw new Refusal(Refusal.BadRequest, "Applicants are approved or rejected."),
        };
        foreach (var ruler in call.Form.List("targetUserIds", MostAnswers))
        {
            if (!StillWaits(turn, band, ruler)) continue;      // another officer was quicker, or another alliance
            if (accept) TakeIn(turn, band, ruler);
            else
            {
                Pending(turn, band).Remove(Text(ruler));
                Tell(turn, band, ruler, "Not this time", "{0} has not taken you in. You can ask again, or join another alliance.");
            }
            turn.Plan("entry", band * Places + ruler, 0);
        }
        Expect(turn, band);
        return null;
    }

    internal static HashObject? Leave(Call call)
    {
        var (turn, band, post) = Membership.Of(call);
        if (call.Form.Int("allianceId", 0) is > 0 and var asked && asked != band) throw new Refusal(Refusal.Over, "He belongs to another alliance by now.");
        if (post == Bands.Leader && Bands.Members(turn, band).Count > 1) throw new Refusal(Constant.ErrorCode.MustHandOver, "A leader hands over first.");
        Bands.Join(turn, call.Player.Id, 0);
        return null;
    }

    private static void CheckFree(Call call)
    {
        if (Bands.Of(call.Turn, call.Player.Id).Band > 0) throw new Refusal(Constant.ErrorCode.IsMember, "You are in an alliance.");
        if (!HasEmbassy(call.Player)) throw new Refusal(Constant.ErrorCode.NoEmbassy, "An embassy is needed.");
    }

    private static bool HasEmbassy(Player player) => player.Cities.Any(city => new City(player, city).Level(Embassy) > 0);

    /// <summary>Whether the player could be in an alliance, and is in none.</summary>
    public static bool IsAlone(Call call) => Bands.Of(call.Turn, call.Player.Id).Band == 0 && HasEmbassy(call.Player);

    /// <summary>Somebody asks to be taken in: two the first time, then one after the other until there are enough.</summary>
    private static void Come(Turn turn, int band)
    {
        var members = Bands.Members(turn, band);
        if (!Charters.Exists(turn, band) || !members.Any(Rulers.IsPlayer)) return;
        var ledger = Charters.Ledger(turn, band);
        var waiting = Pending(turn, band).Children().Count(asked => StillWaits(turn, band, int.Parse(asked.Key, CultureInfo.InvariantCulture)));
        var (terms, room) = (BandForms.Asks(turn, band), Enough - members.Count - waiting);
        for (var wanted = Math.Min(room, ledger.Int("asked") == 0 ? ComeTogether : 1); wanted > 0; wanted--)
        {
            if (FreeRuler(turn, band, terms, ledger.Add(1, "asked")) is not { } ruler) break;
            if (terms.Open) TakeIn(turn, band, ruler);
            else Wait(turn, band, ruler);
        }
        if (room > 0) turn.Plan("applicant", band, turn.Now + NextComes);
    }

    private static int? FreeRuler(Turn turn, int band, BandForms.Terms terms, long visit)
    {
        for (var i = 0; i < Tries; i++)
        {
            var home = Block.Home(1 + Chance.Below(Block.Count, (band * 10_000L + visit) * Tries + i, 96));
            if (home.City < 0 || Bands.OfBlock(home) > 0) continue;
            var id = Rulers.FirstOther + home.Id;
            if (Bands.Of(turn, id).Band == 0
                && !Pending(turn, band).Contains(id.ToString(CultureInfo.InvariantCulture))
                && Rulers.Find(turn, id) is { } ruler
                && terms.Suits(ruler))
                return id;
        }
        return null;
    }
}
