using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The server may want to know whether the player is one: he moves a piece into a picture.
public sealed partial class PveController
{
    private const int Verified = 1, Asked = 2, Later = 3;

    /// <summary>The player is being asked to verify himself.</summary>
    public bool isVerifing { get; private set; }
    public PBMsgVerifyPlayerStatus? VerifyStatus { get; private set; }

    /// <summary>A <see cref="PVE_VERIFY_REQ_Type"/>, and with an answer where the piece lies.</summary>
    public void ReqVerify(int type, int x)
    {
        _GlobalLog.LogWarning($"ReqVerify type {type}");
        VeskNet.RequestForGPB("verify.php", new PBMsgReqVerify { type = type, x = x }, data => OkMsgVerify(data, (PVE_VERIFY_REQ_Type)type));
    }

    public void OkMsgVerify(byte[]? data, PVE_VERIFY_REQ_Type type)
    {
        if (data == null) return;
        VerifyStatus = _Global.DeserializePBMsgFromBytes<PBMsgVerifyPlayerStatus>(data);
        if (VerifyStatus.status == Asked)
        {
            isVerifing = true;
            if (type == PVE_VERIFY_REQ_Type.VERIFY) ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_2103"));
            GameMain.Instance.Verify(_Global.GetString(VerifyStatus.x), _Global.GetString(VerifyStatus.y));
        }
        else if (VerifyStatus.status == Verified)
        {
            isVerifing = false;
            if (VerifyMenu.IsOpen) VerifyMenu.GetInstance()?.Close();
            if (!IsTheFightOver) ReqMarchResul();
        }
        else if (VerifyStatus.status == Later)
        {
            if (type != PVE_VERIFY_REQ_Type.GET_INFO) WaitVerify();
            MenuMgr.Instance?.After(1, () => ReqVerify((int)PVE_VERIFY_REQ_Type.GET_INFO, 0));
        }
    }

    /// <summary>Tells a player who answers too soon that he has to wait.</summary>
    public void WaitVerify() => ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_2102"));
}
