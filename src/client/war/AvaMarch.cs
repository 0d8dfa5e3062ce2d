using static Highmarch.Client.Constant;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Marches of the war.</summary>
public sealed class AvaMarch
{
    private const string Url = "ava.php";

    public static bool IsAvaMarch(int type) => type is >= AvaMarchType.ATTACK and <= AvaMarchType.RALLYREINFORCE;

    /// <summary>The most troops of one march, led by that knight or by nobody.</summary>
    public long GetMaxTroops(Knight? knight) => March.Instance.getTroopMax(GameMain.Instance.getCurCityId(), knight, false);

    /// <summary>Armies march only while there is war.</summary>
    public void RequestMarch(PBMsgReqAVA.ReqMarchInfo march)
    {
        if (GameMain.Ava.Event.CurStatus == AvaEvent.AvaStatus.Combat) VeskNet.RequestForGPB(Url, new PBMsgReqAVA { cmd = 3, subcmd = 1, reqMarchInfo = march }, null);
    }

    public void RequestMarchList() { }
    public void RequestHeroList() { }
    public void RequestIncommingAttackList() { }
}
