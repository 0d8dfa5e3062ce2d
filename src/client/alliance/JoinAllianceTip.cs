using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>After a new level the server may want rulers without an alliance to be shown what one is good for.</summary>
public sealed class JoinAllianceTip
{
    private bool isPopupTip;

    public static JoinAllianceTip getInstance() => Stage.Current.One<JoinAllianceTip>();

    public void setJoinAllianceTipEnable(bool isPop) => isPopupTip = isPop;

    /// <summary>Shows the tip once when the server has wanted it, but not too often.</summary>
    public void popupJoinAllianceTip()
    {
        if (isPopupTip && !hasJoinAlliance()) MenuMgr.Instance.PushMenu("JoinAlliancePopupMenu", null, "trans_zoomComp", true);
        isPopupTip = false;
    }

    public bool hasJoinAlliance() => Alliance.Instance.MyAllianceId() > 0;

    /// <summary>"createAlli" and "joinAlli" lead to the pages of the alliance's screen.</summary>
    public void handleOperation(string opName)
    {
        if (opName is not ("createAlli" or "joinAlli")) return;
        if (hasAllianceBuilding() is > 0 and var embassies) MenuMgr.Instance.PushMenu("AllianceMenu", new AllianceVisit(embassies, opName));
        else Building.Instance.AskFor(Constant.Building.EMBASSY, "Alliance.BuildAnEmbassy");
    }

    public void openCreateAllianceMenu() => handleOperation("createAlli");
    public void openJoinAllianceMenu() => handleOperation("joinAlli");

    /// <summary>How many embassies the first city with one has.</summary>
    public int hasAllianceBuilding() => (GameMain.Instance.getSeed()["cities"] ?? [])
        .Select(city => Building.Instance.getCountForType(Constant.Building.EMBASSY, city.Value.AsCity.Id)).FirstOrDefault(count => count > 0);
}
