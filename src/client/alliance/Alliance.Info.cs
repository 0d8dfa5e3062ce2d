/*
 * Asks the server for the player's alliance and spreads the answer over the game. Know is the
 * centre: it notes the day, then either TakeInfo fills the alliance, applicants, officers and
 * relations, or Forget drops them, and listeners are told at the end. Small helpers turn reply
 * entries into view objects. The Ava methods copy the alliance's level and the player's points
 * into GameMain.Ava.
 */
using System.Globalization;

namespace Highmarch.Client;

// What the server tells of the player's alliance.
public sealed partial class Alliance
{
    public void reqAllianceInfo() => reqAllianceInfo(null);

    /// <summary>Asks for the alliance, its officers, applicants, friends and foes.</summary>
    /// <param name="quiet">The player hasn't asked for it: he may be clicking just now, so the screen isn't covered.</param>
    public void reqAllianceInfo(Action? funCallBack, bool quiet = false) => VeskNet.AllianceInfo(reply =>
    {
        // Runs before the callback, so the caller finds the new state in place.
        Know(reply);
        funCallBack?.Invoke();
    }, null, quiet);

    /// <summary>Takes over what the server tells.</summary>
    public void Know(HashObject reply)
    {
        (hasGetAllianceInfo, toldOn) = (true, Today);
        var isMember = _Global.GetBoolean(reply["inAlliance"]);
        // Gets 0 for a player without an alliance, and runs before the stored data are replaced or
        // dropped.
        LeaveBehind(isMember ? _Global.INT32(reply.At("allianceInfo", "allianceId")) : 0);
        if (isMember) TakeInfo(reply);
        else Forget();
        // Comes after both branches, so it works on the new alliance or on none; the notices
        // follow when the data are complete.
        UpdateMyAllianceDataFromVO();
        Tell(Constant.Notice.ALLIANCE_EMBLEM_CHANGED);
        Tell(Constant.Notice.ALLIANCE_INFO_LOADED);
    }

    private void TakeInfo(HashObject reply)
    {
        // An existing object is kept and merged into, so whoever holds it sees the new values;
        // after Forget a new one is made.
        _alliance ??= new();
        _alliance.mergeDataFromMy(reply["allianceInfo"] ?? []);
        if (_alliance.emblem != null) GameMain.Instance.allianceEmblemMgr.UpdateAllianceEmblem(_alliance.emblem, false);

        // An applicant's id is the key of the entry, so the key is passed along with the value;
        // officers are built from the value alone.
        _pendingApprovals = [.. (reply["pendingApprovals"] ?? []).Select(entry => Applicant(_Global.INT32(entry.Key), entry.Value))];
        _officers = [.. (reply["officers"] ?? []).Select(entry => Officer(entry.Value))];
        _alliance.setUserOfficerType(reply["userOfficerType"]);

        var relations = reply["diplomaticAlliances"];
        // The raw relations go into the seed as well, and Forget removes the same key. Without a
        // seed only _dipList is filled.
        if (seed != null) seed["allianceDiplomacies"] = relations;
        _dipList = [.. RelationsOf(relations).Select(it => Relation(it.Status, it.Other))];

        if (reply["allianceInfo"] is { } info) UpdateAvaAllianceInfo(info);
        if (reply["personalInfo"] is { } own) UpdateAvaPlayerInfo(own);
        Quests.Instance.checkForElse();
    }

    private void Forget()
    {
        // Without an alliance the object and its lists are null, not empty.
        _alliance = null;
        GameMain.Instance.allianceEmblemMgr.UpdateAllianceEmblem(null, false);
        (_officers, _pendingApprovals, _memberList, _dipList) = (null, null, null, null);
        seed?.Remove("allianceDiplomacies");
    }

    private static AllianceMemberVO Applicant(int id, HashObject entry)
    {
        var made = new AllianceMemberVO();
        made.mergeDataFromApproval(entry);
        // Set after the merge, so the id from the key stands.
        made.userId = id;
        return made;
    }

    private static AllianceMemberVO Officer(HashObject entry)
    {
        var made = new AllianceMemberVO();
        made.mergeDataFromOfficer(entry);
        return made;
    }

    /// <summary>Friends, foes and those whose answer is open, in the order of the page.</summary>
    private static IEnumerable<(int Status, HashObject Other)> RelationsOf(HashObject? told) =>
        from list in ((string Name, int Status)[])
            [("friendly", DipAllianceVO.Friendly), ("hostile", DipAllianceVO.Hostile), ("friendlyToThem", DipAllianceVO.Pending), ("friendlyToYou", DipAllianceVO.Pending)]
        from entry in told?[list.Name] ?? []
        select (list.Status, entry.Value);

    private static DipAllianceVO Relation(int status, HashObject entry)
    {
        var made = new DipAllianceVO { status = status };
        made.mergeDataFromDipView(entry);
        return made;
    }

    private static void UpdateAvaAllianceInfo(HashObject info)
    {
        var alliance = GameMain.Ava.Alliance;
        alliance.Take(info);
        alliance.Level = _Global.INT32(info["level"]);
    }

    private static void UpdateAvaPlayerInfo(HashObject own)
    {
        var player = GameMain.Ava.Player;
        player.UnclaimedPoint = _Global.INT32(own["unclaimed"]);
        player.AlliesPurchaseAp = _Global.INT32(own["alliespap"]);
        player.SelfPurchaseAp = _Global.INT32(own["selfpap"]);
        player.ExpendablePoint = _Global.INT64(own["eap"]);
        (player.StoneAp, player.OreAp, player.FoodAp) = (_Global.INT32(own["stoneAp"]), _Global.INT32(own["oreAp"]), _Global.INT32(own["foodAp"]));
        (player.WoodAp, player.GoldAp) = (_Global.INT32(own["woodAp"]), _Global.INT32(own["goldAp"]));
        // Without counts the old times stay; an empty counts object still clears them, and keys
        // that aren't whole numbers are skipped.
        if (own["count"] is not { } counts) return;
        player.ItemTimes.Clear();       // what the server leaves out was not given today
        foreach (var (item, count) in counts)
            if (int.TryParse(item, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id)) player.ItemTimes[id] = _Global.INT32(count);
    }
}
