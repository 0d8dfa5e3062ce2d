/*
 * Supplies the deployment page with the player's marches that stand at the outpost, and with the
 * calls to recall one or look into it. The base class decides when these overrides run.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>Sent like any other march of a city, they stand at the outpost until the battle is over.</summary>
public sealed class OutpostTroopsDeployment : Models.OutpostTroopsDeployment
{
    /// <summary>
    /// The test of rawData for null has to stay before the read of marchStatus. A march still on
    /// its way isn't DEFENDING and so is left out.
    /// </summary>
    protected override List<MarchData> GetDeploymentMarches() =>
    [
        .. March.Instance.getMarchListByFilter(march => march.marchType == MarchType.AVA_SENDTROOP
                && march.rawData != null
                && _Global.INT32(march.rawData["marchStatus"]) == MarchStatus.DEFENDING)
            .Select(march => new MarchData
            {
                marchId = march.marchId, marchType = march.marchType, cityId = march.cityId, knightShowName = march.knightShowName, rawData = march.rawData!,
                knightTexName = AvaUtility.LeaderPicture(march.knightName, GameMain.Instance.getCityOrderWithCityId(march.cityId)),
            }),
    ];

    protected override void RecallMarch(MarchData march) => RallyPoint.Instance.recall(march.marchId, march.marchType, march.cityId, _ => UpdateData());

    protected override void RequestDataAndPushMarchDetail(MarchData march) => RallyPoint.Instance.viewMarch(march.marchId, reply =>
    {
        if (!_Global.GetBoolean(reply["ok"]) || reply["march"] is not { } told) return;
        // Stored in the march before the callback, since the detail page builds its rows from
        // heroData; a failed reply opens nothing.
        march.heroData = told;
        OnPushMarchDetail?.Invoke(march);
    });
}
