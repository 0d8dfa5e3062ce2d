/*
 * Ties the merge of worlds to what a player sees: a hint in seed and news, a message at sign-up, a
 * notice at refresh, and two requests that list his rulers and take his choice. All but the
 * greeting rests on the plan kept in the ruler's own things under Merges.Plan; without one there
 * is no hint, the list is empty and a choice is refused. Times and states are asked of Merges, and
 * nobody is carried over here.
 */
namespace Highmarch.Realm;

/// <summary>Tells of worlds that become one, and takes the choice of the ruler who lives on.</summary>
internal sealed class MergeRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) =>
        {
            if (Told(call) is { } told) seed["serverMerge"] = told;
        });
        at.AddNews("serverMerge", Told);
        at.AddSignUp((call, reply) =>
        {
            var player = call.Turn.Player(reply.Int("tvuid"))!;
            var own = player.Own;
            // Step 0 covers the first seconds after the start: with a start of 1000 and Moving at
            // 30, sign-ups from 1000 to 1029 get it, 1030 does not.
            if (own[Merges.Plan] is { } plan && Merges.IsUnderWay(plan, call.Now) && !Household.IsBound(call.Turn, player))
                reply["serverMergeMsg"] = Tree.Of(("serverMergeStep", 0), ("fromServerName", ""));
            else if (own.Contains(Merges.From))
                reply["serverMergeMsg"] = Tree.Of(("serverMergeStep", 1), ("fromServerName", own.Text(Merges.From)));
        });
        at.AddRefresh((call, _) =>
        {
            call.Player.Own.Remove(Merges.From);        // he has been greeted by now
            // A plan without a choice never counts as begun, because its start rolls on by days.
            // The mark set below keeps later refreshes from repeating the notice.
            if (call.Player.Own[Merges.Plan] is not { } plan || !Merges.HasBegun(plan, call.Now) || plan.Contains("told") || Household.IsBound(call.Turn, call.Player)) return;
            plan.Set(1, "told");
            Notices.Add(call.Player, Constant.ErrorCode.WorldsAreOne);
        });
        at.AddMessage<PBMsgReqMergeServer, PBMsgMergeServer>("mergeServerList.php", Roles.Prepare, List);
        at.AddMessage<PBMsgReqServerMergeChoice, PBMsgMergeServerChoice>("mergeServerSave.php", (call, choice) =>
        {
            // A choice of 0 passes: it takes back an earlier one, and the start rolls on again.
            if (choice.targetServerId != Merges.New || (choice.selectedServerId != 0 && !Merges.Old.Contains(choice.selectedServerId)))
                throw new Refusal(Refusal.BadRequest, "That ruler can't be kept.");
            var plan = call.Player.Own[Merges.Plan] ?? throw new Refusal(Refusal.NotNow, "His worlds stay apart.");
            // Choose changes nothing once the merge has begun, so the answer reads back the stored
            // choice instead of repeating the asked one.
            Merges.Choose(plan, choice.selectedServerId, call.Now);
            return new() { saveServerId = Merges.ChoiceOf(plan) };
        });
    }

    private static HashObject? Told(Call call) => call.Player.Own[Merges.Plan] is { } plan
        ? Tree.Of(("isOpened", Merges.IsAnnounced(plan, call.Now) ? 1 : 0), ("forceMerge", 0), ("startTime", Merges.StartOf(plan, call.Now))) : null;

    private static PBMsgMergeServer List(Call call, PBMsgReqMergeServer _, object? roles)
    {
        if (call.Player.Own[Merges.Plan] is not { } plan) return new();
        var (name, start) = (Worlds.Find(Merges.New)!.Name, Merges.StartOf(plan, call.Now));
        var mine = new PBMsgMergeServer.PBMsgMyMergeServerDetail { toServerName = name, toServerId = Merges.New, startTime = start, lastSaveServerId = Merges.ChoiceOf(plan) };
        var group = new PBMsgMergeServer.MergeServerUnit { toServerName = name, startTime = start };
        foreach (var role in Roles.From(roles).Where(role => Merges.Old.Contains(role.Place.Number)))
        {
            // The message holds an int but gems are a long, so 3,000,000,000 is told as
            // 2,147,483,647.
            mine.fromServerDetailList.Add(new() {
                serverId = role.Place.Number, serverName = role.Place.Name, might = role.Might,
                cityCount = role.Cities, returnGems = (int)Math.Min(int.MaxValue, role.AllGems),
                level = role.Level });
            group.fromServerMsgList.Add(new() { serverId = role.Place.Number, serverName = role.Place.Name });
        }
        var all = new PBMsgMergeServer.PBMsgMergeServerList();
        all.serverList.Add(group);
        return new() { mergerServerList = all, myMergeServerDetail = mine };
    }
}
