/*
 * Sends the player's march skin requests and takes in their replies. Fetch, Wear and UseItem wrap
 * the caller's callback with Taking, so a reply marked "ok" first renews the item counts and the
 * skin state, which makes the records anew, and only then reaches the caller. The NetReq methods
 * of those three merely forward to them.
 */
namespace Highmarch.Client;

// The requests bear no city: VeskNet takes one only for the sake of its twins.
public sealed partial class MarchSkinDataManager
{
    private const int NoCity = 0;

    /// <summary>
    /// The city is dropped, because a single state serves the marches of all cities.
    /// </summary>
    protected override void Keep(int cityId, HashObject state) => RefreshPlayerMarchSkinData(state);
    public void UpdateMarchSkinData(HashObject reply, OkFunc? ok) => Take(NoCity, reply, ok);

    public override void Fetch(OkFunc? ok, ErrorFunc? error) => VeskNet.reqMarchReplaceSkinData(NoCity, Taking(NoCity, ok), error);
    public override void Wear(int skinId, OkFunc? ok, ErrorFunc? error) => VeskNet.reqMarchReplaceSkinChangeNewSkin(NoCity, skinId, Taking(NoCity, ok), error);
    public override void UseItem(int itemId, OkFunc? ok, ErrorFunc? error) => VeskNet.reqMarchReplaceSkinUseSkinProp(NoCity, itemId, Taking(NoCity, ok), error);

    public void NetReqMarchReplaceSkinData(OkFunc? ok, ErrorFunc? error) => Fetch(ok, error);
    public void NetReqMarchReplaceSkinChangeNewSkin(int skinId, OkFunc? ok, ErrorFunc? error) => Wear(skinId, ok, error);
    public void NetReqMarchReplaceSkinUseSkinProp(int itemId, OkFunc? ok, ErrorFunc? error) => UseItem(itemId, ok, error);
    /// <summary>
    /// The caller's callback goes in bare here and in the purchase below, so neither reply passes
    /// through Take.
    /// </summary>
    public void NetReqCheckLimitStateOfBuyMarchSkinProp(int itemId, OkFunc? ok, ErrorFunc? error) => VeskNet.reqMarchReplaceSkinCheckBuyLimitState(NoCity, itemId, ok, error);
    public void NetReqMarchReplaceSkinBuySkinProp(int itemId, int count, OkFunc? ok, ErrorFunc? error) => VeskNet.reqMarchReplaceSkinBuySkinProp(NoCity, itemId, count, ok, error);
    public void NetReqUpdateMarchSkinProp(int itemId) => VeskNet.reqMarchReplaceSkinUpdateProp(NoCity, itemId);
}
