/*
 * Takes the composed march from the player's order to the server request. SendMarch stops at the
 * first thing missing, asks at most one question of its own, and goes on to startAvaMarch or
 * startMarch. The latter refuses, warns, splits the march or calls excuteMarch, which trims the
 * goods, claims a slot, fills the form and sends it. TakeGoods may break off to ask; a yes then
 * enters again through DetermineExcuteMarch, with a flag that keeps it from asking twice.
 */
using System.Collections;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The march leaves: questions first, then the request.
public sealed partial class MarchDataManager
{
    /// <summary>
    /// FreeExcess is the smallest shortage of goods that raises a question, TopCamp the lowest camp
    /// level at which the remaining times count. Both world boss bounds belong to the range.
    /// </summary>
    private const int FreeExcess = 100, TopCamp = 11, WorldBossFirst = 60, WorldBossLast = 69;

    public void SendMarch()
    {
        if ((isAVA ? check2NextForAva() : check2Next()) is { Length: > 0 } missing)
        {
            // Without the hall the player is asked about that instead of being told what is
            // missing. Marches of war, carriers and marches without a type get the plain message.
            if (!isAVA && !Carries && march_type >= 0 && General.LacksHall) General.AskForHall();
            else ErrorMgr.Instance.PushError("", missing);
            return;
        }
        System.Action go = AvaMarch.IsAvaMarch(march_type) ? startAvaMarch : startMarch;
        if ((isAVA ? WhatIsLate : WhatItEnds) is { } question)
            MenuMgr.Instance.Ask(new(Datas.getArString(question), IfStill(go)) { Confirm = "Common.Yes", Cancel = "Common.No", Shape = QuestionShape.High });
        else go();
    }

    /// <summary>Asks about the player's own truce, or his protection as a new ruler, when an attack on another one ends it.</summary>
    private string? WhatItEnds =>
        Enemy <= 0 ? null
        : march_type is MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK
            ? GameMain.unixtime >= Math.Max(WYXPlayer.Instance.getTruceExpireUnixTime(), WYXPlayer.Instance.getBeginnerProtectionExpireUnixTime()) ? null
                : march_type == MarchType.RALLY_ATTACK ? "PeaceTime.RallyTips" : "PeaceTime.JoinTips"
        : GameMain.unixtime < WYXPlayer.Instance.getTruceExpireUnixTime() ? "PeaceTime.BreakTips"
        : march_type is not (MarchType.COLLECT or MarchType.COLLECT_RESOURCE) && GameMain.unixtime < WYXPlayer.Instance.getBeginnerProtectionExpireUnixTime()
            ? "PeaceTime.EndProtection" : null;

    private void startMarch()
    {
        // The test for Gatherer holds for all three types. Null counts as a possible fight; just a
        // known 0 rules it out.
        var attacks = march_type is MarchType.ATTACK or MarchType.COLLECT or MarchType.COLLECT_RESOURCE && cachedData?.Gatherer != 0;     // at free goods nobody fights
        var tile = MapMemCache.instance.World.getTileInfoData(tx, ty);
        // The order of the branches matters: a target that has changed is refused before anything
        // else. If beast was 0 when the place was chosen and robbers stand there now, BeastThere
        // gives -1 and the march stops.
        if (showErrorFlag || beast != BeastThere) ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_206"));
        else if (march_type is MarchType.REASSIGN or MarchType.GIANTTPWER) SendInParts();
        else if (attacks && RallyPoint.Instance.checkMarchWarn(tile, troopList) && _Global.INT32(tile!["tileType"]) is < WorldBossFirst or > WorldBossLast) Warn(tile);
        else if (march_type == MarchType.ATTACK && picCampTileLevel >= TopCamp && Datas.Instance.getPicCampRemainTimes() < 1)
            ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_258"));
        else excuteMarch();
    }

    /// <summary>Warns a beginner that his troops are too weak for the tile.</summary>
    private void Warn(HashObject tile)
    {
        // The level is part of the text's key: a city of level 3 reads "March.newUserPict3".
        var key = _Global.INT32(tile["tileType"]) == TileType.CITY ? "March.newUserPict" : "March.newUserWild";
        var text = Datas.getArString(key + _Global.GetString(tile["tileLevel"]));
        MenuMgr.Instance.PushMenu("MarchConfirmDialog", null, "trans_zoomComp");
        // A yes goes straight to excuteMarch; through startMarch the same warning would come
        // again.
        MenuMgr.Instance.getMenuAndCall("MarchConfirmDialog", menu => (menu as MarchConfirmDialog)?.SetContent(text, IfStill(excuteMarch)));
    }

    /// <summary>A question may lie below another march that was begun meanwhile: a yes to it doesn't send that one.</summary>
    private System.Action IfStill(System.Action go)
    {
        // Kept now, while the question is put. Is compares it by reference with the march that
        // stands here when the answer comes, and also says no once the war's battle has ended.
        var asked = cachedData;
        return () =>
        {
            if (Is(asked)) go();
        };
    }

    /// <summary>Sends the march as it stands, if the city has what it is to carry.</summary>
    public void excuteMarch()
    {
        // Must come before the goods are read below, since it lowers selectNum in the rows
        // themselves.
        if (!TakeGoods()) return;
        var goods = resourceList.Select(row => (row.id, row.selectNum)).ToArray();
        var knight = Carries ? 0 : item_general_data?.knightId ?? 0;
        // A record of what leaves. The reply comes later, when the fields here may already belong
        // to another march.
        var sent = new SentMarch(City, march_type, tx, ty, knight, Chosen(troopList), goods, picCampTileLevel, requestId, requestName);
        var form = Form(sent);
        foreach (var hero in marchHeroId) form["h" + hero] = "1";
        if (ClaimSlot() is not (> 0 and var slot)) return;
        form["mid"] = Text(slot);
        if (Boosts() is { Length: > 0 } boosts) form["buffItems"] = boosts;
        // A march that ends no truce names whom Seen tells. An attack names holder, but nobody
        // while destTilePlayer is still -1. A holder of 0 is sent as "0", which differs from
        // sending no owner.
        int? seen = !EndsTruce ? Seen : destTilePlayer != OwnerOpen ? holder : null;
        if (seen is { } ruler) form["owner"] = Text(ruler);
        if (EndsTruce) form["beast"] = Text(beast);         // 0, too: there may be robbers of whom no news have come yet
        if (cachedData?.Gatherer is { } gatherer) form["gatherer"] = Text(gatherer);
        MenuMgr.Instance.sendNotification(Constant.Notice.SEND_MARCH, null);
        // The first two types leave through their own controllers and return, so they never reach
        // Send below.
        switch (march_type)
        {
            case MarchType.PVE: PveController.Instance.ReqMarch(form); return;
            case MarchType.ALLIANCEBOSS: AllianceBossController.Instance.ReqMarch(form); return;
            case MarchType.RALLY_ATTACK when item_type_data is { rallyTime: > 0 and var time }: form["rallyTime"] = Text(time); break;
            case MarchType.JION_RALLY_ATTACK: form["rallyId"] = Text(rallyId); break;
        }
        // The consent to fewer goods holds for one order; the next shortage is asked about again.
        isDetermineExcuteMarch = false;
        Send(sent, form);
    }

    private void Send(SentMarch sent, Hashtable form) => March.Instance.executeMarch(form, reply => excuteMarchOK(sent, reply));

    private static Hashtable Form(SentMarch sent)
    {
        // Giants travel under the type of a reassignment, though the record keeps their own type
        // for the reply.
        var form = new Hashtable
        {
            ["type"] = Text(sent.Type == MarchType.GIANTTPWER ? MarchType.REASSIGN : sent.Type), ["xcoord"] = Text(sent.X), ["ycoord"] = Text(sent.Y),
            ["cid"] = Text(sent.City), ["alRequestId"] = Text(sent.Request),
        };
        foreach (var (kind, count) in sent.Troops) form["u" + kind] = Text(count);
        // Resource 0 has a name of its own, the others their number: 7 becomes "r7".
        foreach (var (resource, amount) in sent.Goods) form[resource == 0 ? "gold" : "r" + resource] = Text(amount);
        if (sent.Knight > 0) form["kid"] = Text(sent.Knight);
        return form;
    }

    /// <summary>Reduces the chosen goods to what the city has. When that is much less than was chosen, the player is asked first.</summary>
    private bool TakeGoods()
    {
        // In the order of resourceList, as the loops below pair them by index. Who carries nothing
        // gets zeros, which clears goods left in the rows.
        var there = resourceList.Select(row => Carries ? Resource.Instance.getCountForType(row.id, City) : 0).ToArray();
        // Of 500 chosen, a city with 401 sends 401 without a word, as 99 are missing; with 400 the
        // player is asked. The caller must stop on false, because the answer starts the sending
        // anew.
        if (Carries && !isDetermineExcuteMarch && resourceList.Where((row, i) => row.selectNum - there[i] >= FreeExcess).Any())
        {
            MenuMgr.Instance.Ask(new(Datas.getArString("TransportResouces.Text1"), IfStill(DetermineExcuteMarch)));
            return false;
        }
        for (var i = 0; i < there.Length; i++) resourceList[i].selectNum = Math.Min(resourceList[i].selectNum, there[i]);
        return true;
    }

    /// <summary>
    /// Repeats the choice of startMarch between parts and a single march, but not its checks.
    /// </summary>
    public void DetermineExcuteMarch()
    {
        isDetermineExcuteMarch = true;
        if (march_type is MarchType.REASSIGN or MarchType.GIANTTPWER) SendInParts();
        else excuteMarch();
    }

    /// <summary>A place for one more march; 0, and the player knows why, when there is none.</summary>
    private int ClaimSlot()
    {
        if (Attack.Instance.checkOverMarch() && March.Instance.getMarchId(City) is > 0 and var slot) return slot;
        Refuse();
        return 0;
    }

    private void Refuse()
    {
        const int top = 10;
        // An academy of exactly level 10 gets the text about the highest limit, another level the
        // ordinary one; troops sent to the war have their own.
        ErrorMgr.Instance.PushError("", Datas.getArString(march_type == MarchType.AVA_SENDTROOP ? "AVA.DeployChangeCityNotice"
            : Highmarch.Client.Building.Instance.getMaxLevelForType(Constant.Building.ACADEMY, City) == top ? "ModalAttack.MaxMarchLimit" : "ModalAttack.OverMarch"));
    }

    /// <summary>The items that serve for this march.</summary>
    private string Boosts()
    {
        // Also stores the size item in its field. With "12" in oneTimeBuffs and size item 30 the
        // result is "12,30"; with neither it is "", and the callers leave buffItems out.
        var size = AddMarchSizeData.getInstance().GetSelectedBuffItemId();
        oneTimeMarchSizeBuff = size == 0 ? "" : Text(size);
        return string.Join(',', new[] { oneTimeBuffs, oneTimeMarchSizeBuff }.Where(items => items != ""));
    }
}
