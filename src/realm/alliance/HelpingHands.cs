namespace Highmarch.Realm;

/// <summary>
/// Members shorten one another's buildings and studies. Those who don't play come to a player who asks, one after the other; who plays helps by hand.
/// </summary>
internal sealed class HelpingHands : IArea
{
    private const int Building = 1, Study = 2;
    private const int Pace = 30, Soonest = 3, PartOfTheWait = 20, LeastSeconds = 60, PartOfTheWork = 100;
    private const string Calls = "calls", News = "helped", Lately = "helpedLately";

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) => seed.Set(1, "config", "allianceHelp"));
        at.Add("allianceHelp.php", call => (call.Form.Word("htype"), call.Form.Word("dtype")) switch
        {
            ("help", HelpCall.March) => MarchHelp.Ask(call),
            ("help", _) => Ask(call),
            ("giveHelp", _) => Help(call),
            _ => throw new Refusal(Refusal.BadRequest, "Nobody can help with that."),
        });
        at.AddQueue(player => player.Own.Children(Calls), asked => asked.Value.Long("next"), (turn, player, asked) => Come(turn, player, asked.Key, asked.Value), early: false);
    }

    /// <summary>
    /// What others have done for a player since he listened last, by city and work; null for nothing. It is told once, or again when the answer was lost,
    /// and not when the same building is at its next level by now: clients would take the old end for the new one.
    /// </summary>
    public static HashObject? Told(Player player)
    {
        if (player.Own.At("told", News) != null) player.Own.Remove(Lately);      // a lost answer takes this mark away
        player.Own["told"]?.Remove(News);
        foreach (var (city, works) in player.Own.Children(News))
            foreach (var (work, helps) in works.Children())
                foreach (var (_, help) in helps.Children()) player.Own.Make(Lately, city, work).Push(help);
        player.Own.Remove(News);
        if (player.Own[Lately] is not { } known) return null;
        player.Own.Set(1, "told", News);
        var news = Tree.Copy(known);
        foreach (var (city, works) in news.Children())
            foreach (var (work, helps) in works.Children())
            {
                var (kind, idKey) = work.StartsWith("b_", StringComparison.Ordinal) ? (Building, "bid") : (Study, "tid");
                // What runs only ever gets shorter.
                while (helps.RemoveElement(help => Work.Of(player, _Global.INT32(city["city".Length..]), kind, help.Int(idKey))?.End > help.Long("endTime"))) { }
                if (!helps.HasChildren) works.Remove(work);
            }
        return news;
    }

    private static HashObject? Ask(Call call)
    {
        var (turn, player) = (Membership.Of(call).Turn, call.Player);
        var work = Work.Of(player, player.City(call.Form).Id, call.Form.Int("dtype"), call.Form.Int("did"))
            ?? throw new Refusal(Constant.ErrorCode.HelpedAlready, "This is finished already.");
        // Who asks again is heard again: lines pass, and he may have other friends by now. Whoever has helped him there has done so once and for all.
        if (player.Own.At(Calls, work.Key) == null)
            player.Own.Set(Tree.Of(("city", work.City), ("kind", work.Kind), ("id", work.Id), ("next", turn.Now + FirstComes(work.End - turn.Now))), Calls, work.Key);
        HelpCall.Say(turn, player.Id, work.City, Text(work.Kind), work.Type, Text(work.Id), Text(work.Level));
        return null;
    }

    /// <summary>Somebody runs when the work is short: he would find it finished.</summary>
    private static long FirstComes(long left) => Math.Clamp(left / PartOfTheWait, Soonest, Pace);

    /// <summary>A player helps another one, once with each work.</summary>
    private static HashObject? Help(Call call)
    {
        var (own, form) = (Membership.Of(call), call.Form);
        var inviter = form.Int("inviterId");
        if (inviter == call.Player.Id || Bands.Of(call.Turn, inviter).Band != own.Band)
            throw new Refusal(Constant.ErrorCode.HasLeft, "He is no friend who has asked for help.");
        if (call.Turn.Player(inviter) is not { } friend)
        {
            if (!Neighbourly.Help(call.Turn, own.Band, inviter, form.Int("did"), call.Player.Id))
                throw new Refusal(Constant.ErrorCode.HelpedAlready, "He has helped there, or it is finished.");
            Deeds.Done(call.Turn, call.Player, Deed.Help);
            return null;
        }
        if (Work.Of(friend, form.Int("cid"), form.Int("dtype"), form.Int("did")) is not { IsHelped: true } work || friend.Own.At(Calls, work.Key) is not { } asked
            || asked.At("by", Text(call.Player.Id)) != null) throw new Refusal(Constant.ErrorCode.HelpedAlready, "He has helped there, or it is finished.");
        asked.Set(1, "by", Text(call.Player.Id));
        Shorten(call.Turn, friend, work, call.Player.Name);
        Deeds.Done(call.Turn, call.Player, Deed.Help);
        return null;
    }

    /// <summary>The next member who does not play lends a hand. A call is forgotten when its work has ended.</summary>
    private static void Come(Turn turn, Player player, string key, HashObject asked)
    {
        if (Work.Of(player, asked.Int("city"), asked.Int("kind"), asked.Int("id")) is not { } work || work.Key != key || work.End <= turn.Now)
        {
            player.Own[Calls]!.Remove(key);
            return;
        }
        asked.Set(turn.Now + Pace, "next");
        if (!work.IsHelped) return;
        var friends = Bands.Members(turn, Bands.Of(turn, player.Id).Band).Where(member => !Rulers.IsPlayer(member)).ToList();
        if (friends.Count > 0) Shorten(turn, player, work, Rulers.Find(turn, friends[(work.Helps + work.Id) % friends.Count])?.Name ?? "");
    }

    private static void Shorten(Turn turn, Player player, Work work, string helper)
    {
        work.Shorten(Math.Min(work.End - turn.Now, Math.Max(LeastSeconds, work.Seconds / PartOfTheWork)));
        player.Own.Make(News, "city" + Text(work.City), (work.Kind == Building ? "b_" : "t_") + Text(work.Id)).Push(Tree.Of(
            (work.Kind == Building ? "bid" : "tid", work.Id), ("beginTime", work.Begin),
            ("endTime", work.End), ("help_cur", work.Helps), ("help_max", work.Most),
            ("helperName", helper)));
    }

    /// <summary>A building or a study that a city is at work on.</summary>
    private readonly record struct Work(int City, int Kind, int Id, IJobRecord Job)
    {
        public int Type => Job.Type;
        public int Level => Job.Level;
        public long Begin => Job.Start;
        public long End => Job.End;
        public long Seconds => Job.Seconds;
        public int Helps => Job.Helps;
        public int Most => Job.MostHelps;
        public bool IsHelped => Helps < Most;
        public string Key => $"{Text(City)}_{Text(Kind)}_{Text(Id)}_{Text(Level)}";

        public static Work? Of(Player player, int city, int kind, int id) => kind is not (Building or Study) ? null : player.Seed
            .Children(kind == Building ? "queue_con" : "queue_tch", "city" + Text(city))
            .Select(job => (Work?)(kind == Building
                ? new(city, kind, _Global.INT32(job.Value.AsConstruction.Id), job.Value.AsConstruction)
                : new(city, kind, job.Value.AsStudy.Type, job.Value.AsStudy)))
            .FirstOrDefault(work => work!.Value.Id == id);

        public void Shorten(long seconds)
        {
            Job.Shorten(seconds);
            Job.Helps++;
        }
    }
}
