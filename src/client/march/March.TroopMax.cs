namespace Highmarch.Client;

// How many can go.
public sealed partial class March
{
    /// <summary>The most troops that one march from the city can take, led by that knight or by nobody. The alliance war allows more.</summary>
    public long getTroopMax(int cityId, Knight? knight, bool isAvaDeploy) => OwnSources.Of(cityId).MarchRoom
        + (knight == null ? 0 : GearManager.Instance.GetKnightTroop(knight))
        + (isAvaDeploy ? _Global.INT64(GameMain.Instance.getSeed()["avaBarrackEffect"]) : 0);
}
