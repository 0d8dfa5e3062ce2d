/*
 * Starts and calls off the search of conquered land, and marks the chest found there as taken.
 * Both requests change the client only when the reply comes: they set the tile's inSurvey and the
 * march's record in the seed, then hand that record to addSeedMarchObj2Mgr. The reward side goes
 * through Taken, which finds marches by a condition and updates march and record together.
 */
using System.Collections;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Troops on conquered land search it, and bring a chest home.
public sealed partial class March
{
    public bool isSurveyOpen() => _Global.GetBoolean(GameMain.Instance.getSeed()["openSurvey"]);

    /// <summary>Whether the march has found something that the player has not collected yet.</summary>
    private static bool Waits(MarchVO march) => march is { isOpenedReward: false, surveyRewardId: not 0 };

    public void startSurvey(MarchVO mvo, int marchId, int type, int cityId, Action<HashObject>? errorFunc) => VeskNet.reqSurvey(Form(mvo, marchId, cityId), reply =>
    {
        // A refusal can come as an ordinary reply with an error_code, so it is caught here before
        // any state changes.
        if (reply["error_code"] != null)
        {
            errorFunc?.Invoke(reply);
            return;
        }
        if (RecordOf(cityId, marchId) is not { } record) return;
        (record["marchType"], record["marchStatus"], record["surveyStatus"]) = (reply["marchType"] ?? new(MarchType.SURVEY), new(MarchStatus.OUTBOUND), new(0));
        (record["returnUnixTime"], record["destinationUnixTime"], record["marchUnixTime"]) = (Time("returnTime"), Time("endTime"), Time("startTime"));
        WildernessMgr.Instance.setWilderinSurvey(mvo.toTileId, 1);
        // This comes last, as the record must hold the new type, status and times when it is
        // handed over.
        addSeedMarchObj2Mgr(cityId, record);

        HashObject Time(string key) => new(_Global.INT64(reply[key]));
    }, null);

    public void cancelSurvey(MarchVO mvo, int marchId, int type, int cityId, ErrorFunc? errorFunc) => VeskNet.reqCancelSurvey(Form(mvo, marchId, cityId), reply =>
    {
        // The tile is freed even when the march has no record any more; startSurvey marks it only
        // after finding one.
        WildernessMgr.Instance.setWilderinSurvey(mvo.toTileId, 0);
        if (RecordOf(cityId, marchId) is not { } record) return;
        (record["marchType"], record["marchStatus"]) = (reply["marchType"] ?? new(MarchType.ATTACK), new(MarchStatus.DEFENDING));
        addSeedMarchObj2Mgr(cityId, record);
    }, errorFunc);

    private static Hashtable Form(MarchVO march, int marchId, int cityId) => new()
    {
        ["xcoord"] = _Global.GetString(march.toXCoord), ["ycoord"] = _Global.GetString(march.toYCoord), ["tileid"] = _Global.GetString(march.toTileId),
        ["kid"] = _Global.GetString(march.knightId), ["cid"] = _Global.GetString(cityId), ["mid"] = _Global.GetString(marchId),
    };

    /// <summary>
    /// Opening the window changes no march here; openSurveyRewardDone is handed over to do that.
    /// </summary>
    public void openSurveyReward(MarchVO mvo, int marchId, int type, int cityId, Action<HashObject>? errorFunc) =>
        Treasure.Instance.openTreasurePopmenu(marchId, cityId, mvo.surveyRewardId, openSurveyRewardDone);

    public void openSurveyRewardDone(int marchId, int cityId) => Taken(march => march.fromCityId == cityId && march.marchId == marchId && !march.isOpenedReward);

    /// <summary>The land is given up: what was found there goes to the bag.</summary>
    public void addItemstoInventory(int tileId)
    {
        // WildernessMgr.abandonWilder calls this. The chest is refreshed once, however many
        // marches match, and not at all when none does.
        if (Taken(march => march is { marchType: MarchType.SURVEY, marchStatus: MarchStatus.RETURNING or MarchStatus.DEFENDING, surveyRewardId: not 0 }
            && march.toTileId == tileId))
            MyItems.Instance.updateTreasureChest();
    }

    private bool Taken(Predicate<MarchVO> which)
    {
        var any = false;
        foreach (var ((city, id), march) in marchHash)
        {
            if (!which(march)) continue;
            any = march.isOpenedReward = true;
            march.marchType = MarchType.SURVEY;
            // A missing record is passed over; the march itself is changed all the same.
            RecordOf(city, id)?["surveyStatus"] = new(0);
            march.calcRemainingTime();
        }
        return any;
    }

    /// <summary>
    /// Counts marches, not pieces: two that wait with the same item give 2. Item 0 gives 0, since
    /// Waits shuts out a surveyRewardId of 0.
    /// </summary>
    public int itemCountInSurveyList(int itemId) => Count(march => Waits(march) && march.surveyRewardId == itemId);
}
