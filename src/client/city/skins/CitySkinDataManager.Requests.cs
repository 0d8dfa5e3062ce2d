namespace Highmarch.Client;

// Each request is about the city that is shown when it is made.
public sealed partial class CitySkinDataManager
{
    private static int City => GameMain.Instance.getCurCityId();

    protected override void Keep(int cityId, HashObject state) => RefreshCitySkinData(cityId, state);
    public void UpdateCitySkinData(int cityId, HashObject reply, OkFunc? ok) => Take(cityId, reply, ok);

    public override void Fetch(OkFunc? ok, ErrorFunc? error) => VeskNet.reqCityReplaceSkinData(City, Taking(City, ok), error);
    public override void Wear(int skinId, OkFunc? ok, ErrorFunc? error) => VeskNet.reqCityReplaceSkinChangeNewSkin(City, skinId, Taking(City, ok), error);
    public override void UseItem(int itemId, OkFunc? ok, ErrorFunc? error) => VeskNet.reqCityReplaceSkinUseSkinProp(City, itemId, Taking(City, ok), error);

    public void NetReqCityReplaceSkinData(OkFunc? ok, ErrorFunc? error) => Fetch(ok, error);
    public void NetReqCityReplaceSkinChangeNewSkin(int skinId, OkFunc? ok, ErrorFunc? error) => Wear(skinId, ok, error);
    public void NetReqCityReplaceSkinUseSkinProp(int itemId, OkFunc? ok, ErrorFunc? error) => UseItem(itemId, ok, error);
    public void NetReqCheckLimitStateOfBuyCitySkinProp(int itemId, OkFunc? ok, ErrorFunc? error) => VeskNet.reqCityReplaceSkinCheckBuyLimitState(City, itemId, ok, error);
    public void NetReqCityReplaceSkinBuySkinProp(int itemId, int count, OkFunc? ok, ErrorFunc? error) => VeskNet.reqCityReplaceSkinBuySkinProp(City, itemId, count, ok, error);
    public void NetReqUpdateCitySkinProp(int itemId) => VeskNet.reqCityReplaceSkinUpdateProp(City, itemId);
}
