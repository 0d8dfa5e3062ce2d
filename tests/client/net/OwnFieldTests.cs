/*
 * Pins down the fields that VeskNet's request methods send, and their order. Each row of Requests
 * joins an endpoint and its expected fields to a call; the theory makes the call, lets it settle
 * and compares the result with FakeServer.Own, which cuts off the fields common to all requests.
 * Many of these methods take a bare list, in which the meaning of a place can depend on the length
 * of the list or on an earlier value.
 */
using System.Collections;

namespace Highmarch.Client.Tests;

/// <summary>Requests whose fields depend on what is asked.</summary>
public sealed class OwnFieldTests : NetTest
{
    /// <summary>
    /// The rows hold calls to be made later, because they are built without a test instance, and
    /// VeskNet is set up only in its constructor. Several come in pairs around a choice: a fifth
    /// item for reqBuild adds bid, while a null leaves "type=" empty; seven items for
    /// reqGemsInstantSpeedUp put mid in fifth place; UseTroopItem omits a count of 1 but sends 0.
    /// Names can carry an index, as when [true, false, true] gives lockitem0 and lockitem2. The
    /// hero id 9000000000 doesn't fit into 32 bits, so it must stay a long all the way.
    /// </summary>
    public static TheoryData<string, string, Action<OkFunc>> Requests => new()
    {
        { "construct.php", "cid=1 pos=2 lv=3 type=4", ok => VeskNet.reqBuild([1, 2, 3, 4], ok) },
        { "construct.php", "cid=1 pos=2 lv=3 type= bid=5", ok => VeskNet.reqBuild([1, 2, 3, null, 5], ok) },
        { "allianceHelp.php", "htype=giveHelp inviterId=0 cid=1 dtype=2 dstype=5 did=3 dlv=4", ok => VeskNet.reqGiveHelp([0, 1, 2, 3, 4, 5], ok) },
        { "speedupMineMarch.php", "iid=2 cid=1 mid=3", ok => VeskNet.reqMarchApplyCollectResourceSpeedUp([1, 2, 3], ok) },
        { "speedupUseGems.php", "cid=1 act=2 gems=3 ilist=a directBuyflag=0 dollar=", ok => VeskNet.reqGemsInstantSpeedUp([1, 2, 3, "a", 0, ""], ok) },
        { "speedupUseGems.php", "cid=1 act=2 gems=3 ilist=a mid=9 directBuyflag=0 dollar=", ok => VeskNet.reqGemsInstantSpeedUp([1, 2, 3, "a", 9, 0, ""], ok) },
        { "addTroops.php", "iid=1 cid=2", ok => VeskNet.UseTroopItem(1, 2, 1, ok) },
        { "addTroopsBatchItem.php", "iid=1 cid=2 itemcount=0", ok => VeskNet.UseTroopItem(1, 2, 0, ok) },
        { "hospitalCure.php", "cid=1 u5=120", ok => VeskNet.reqDoHeal(1, 0, false, "x", [new(5, 120)], ok) },
        { "hospitalDismiss.php", "isInstance=1 gems=3 ilist=x direct=1 cid=1 isDismiss=isDismiss", ok => VeskNet.reqDoDismiss(1, 3, true, "x", [], ok) },
        { "march.php", "cid=1 userHeroIds=12,", ok => VeskNet.reqExecuteMarch(new Hashtable { ["cid"] = "1", ["h12"] = "1" }, ok) },
        { "knightGearMount.php", "uniqId=4 slot_1=42000", ok => VeskNet.knightGearMount(4, [0, 42000, 42400], ok) },
        { "gearTierResetSkill.php", "gearId=1 resetitem=2 resetitemcount=3 lockitem0=1 lockitem2=1", ok => VeskNet.reqGearGachaReset(1, 2, 3, [true, false, true], ok) },
        { "heroDestinyFlame.php", "action=unlockBuff position=1 userHeroId=9000000000 unlockBuffIds=7",
            ok => VeskNet.reqHeroDestinyFlameChangeBuffLockState(false, 1, 9000000000, "7", ok) },
        { "getLeaderboard.php", "action=1 page=2 type=4 date=5", ok => VeskNet.reqLeaderboardInfo([1, 2, "", 4, 5], ok) },
        { "getLeaderboard.php", "action=2 page=2 keyword= type=4 date=5", ok => VeskNet.reqLeaderboardInfo(["2", 2, "", 4, 5], ok) },
        { "getSeasonInfo.php", "type=class seasonId=3", ok => VeskNet.reqGetSeasonEventInfo(["class", "3"], ok) },
        { "allianceRequest.php", "action=sent fromCityId=3 requestType=1 gold=100 r1=0 r2=5", ok => VeskNet.AllianceResourceRequest(3, [100, 0, 5], ok) },
        { "sendChat.php", "ctype=1 additionalInfo= lang=en comment=hi ctypeId=7 nm= sid=12", ok => VeskNet.reqSendChat([1, -3, "hi", 7, "", 12], ok, null) },
        { "sendChat.php", "ctype=3 additionalInfo= lang=en name=Bo comment=hi ctypeId=7 nm=Bo sid=12", ok => VeskNet.reqSendChat([3, -5, "Bo", "hi", 7, "Bo", 12], ok, null) },
        { "sendChat.php",
            "ctype=2 additionalInfo=a lang=en name= comment=hi ctypeId=7 nm= sid=12 answertype=1 requestName=Bo difftime=9 rescount=50",
            ok => VeskNet.reqSendChat([2, -5, "", "hi", 7, "", 12, 1, "Bo", 9, 50], ok, null, "a") },
        { "sendChat.php",
            "ctype=2 additionalInfo=a lang=en recipient=44 comment=hi ctypeId=7 nm= sid=12 answertype=2 requestName=Bo difftime=9",
            ok => VeskNet.reqSendChat([2, 44, "", "hi", 7, "", 12, 2, "Bo", 9, 50], ok, null, "a") },
        { "tracking.php", "type=1500 pos=1", _ => VeskNet.SendDirectPaymentBI(1, -1, [1, 2, 3]) },
        { "tracking.php", "type=1500 pos=1 subType=2 oldGems=3 spendGems=4 spendDollars= directbuyflag=1", _ => VeskNet.SendDirectPaymentBI(1, 2, [3, 4, "", 1]) },
        { "paymentError.php", "productid=gems.5 currency= detail=x;productid:gems.5;y errorcode=e", _ => VeskNet.reportPaymentErrorToServer("e", "x;productid:gems.5;y") },
        { "allianceJoinRequest.php", "requestToAllianceId=5", _ => VeskNet.reqJoinAlliance(null, 5, null, null) },
        { "gds.php", "type=troop version=3 worldId=0", _ => VeskNet.checkGDS_Troop(["troop", 3], null, null) },
        { "showExpeditionShop.php", "", ok => VeskNet.reqMistExpeditionShop(ok) },
    };

    /// <summary>
    /// Order matters here as well as content, since Own joins the fields as they were sent: a field
    /// that is added, dropped or moved in VeskNet fails its row.
    /// </summary>
    [Theory]
    [MemberData(nameof(Requests))]
    public void FieldsStandInTheirOrder(string endpoint, string fields, Action<OkFunc> ask)
    {
        ask(Ok);
        Settle();
        // Own takes the last request to this endpoint and throws if there is none, so a call that
        // sends nothing, or sends it elsewhere, fails here too.
        Assert.Equal(fields, Server.Own(endpoint));
    }

    [Fact]
    public void WhatHasNothingToSayIsNotSent()
    {
        // A null gear, an empty list of slots and a null skill each have to end the call before a
        // request is made.
        VeskNet.KnightGearSave(null, Ok);
        VeskNet.knightGearMount(1, [], Ok);
        VeskNet.knightGearUnlockSkill(1, null, Ok);
        // Asked is read only after the frames have run, otherwise a request still waiting for its
        // turn would go unnoticed.
        Settle();
        Assert.Empty(Server.Asked);
    }
}
