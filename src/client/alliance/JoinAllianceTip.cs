using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>After a new level the server may want rulers without an alliance to be shown what one is good for.</summary>
public sealed class JoinAllianceTip
{
    private bool isPopupTip;

    public static JoinAllianceTip getInstance() => Stage.Current.One<JoinAllianceTip>();

    public void setJoinAllianceTipEnable(bool isPop) => isPopupTip = isPop;

    /// <summary>Shows it when it is wanted; not too often.</summary>
    public void popupJoinAllianceTip()
    {
        if (isPopupTip && !hasJoinAlliance()) MenuMgr.Instance.PushMenu("JoinAlliancePopupMenu", null, "trans_zoomComp", true);
        isPopupTip = false;
    }

    public bool hasJoinAlliance() => Alliance.Instance.MyAllianceId() > 0;
}
