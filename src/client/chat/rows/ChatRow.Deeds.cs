using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// What can be done about a line, however a list shows it.
public sealed partial class ChatRow
{
    private const int Outbound = 1;
    private static readonly int[] Returning = [7, 8, 9];

    /// <summary>The picture of what was won, where the line tells of an award.</summary>
    public ITexture? ItemPicture => TextureMgr.Instance.FindPicture(Datas.Instance.getImageName(itemId) is { Length: > 0 } picture ? picture : "i" + _Global.ToString(itemId));

    /// <summary>Opens the profile of who has said the line.</summary>
    public void OpenProfile()
    {
        if (userid < 1 || ava) return;
        MenuMgr.Instance.PushMenu("PlayerProfile", new UserDetailInfo
        {
            userId = _Global.ToString(userid), userName = username, allianceId = _Global.ToString(allianceID),
            viewFrom = type == Constant.ChatType.CHAT_PRIVATE_ONE2ONE ? UserDetailInfo.ViewFromOne2OneChat : UserDetailInfo.ViewFromChat,
        }, "trans_zoomComp");
    }

    /// <summary>Friends have sent some of what the line asks for, or its city has moved: it offers what is still missing, and where. False when it is another line.</summary>
    internal bool Renew(AllianceRequest told)
    {
        if (request?.Id != told.Id) return false;
        request = told;
        if (!told.IsOver) message = told.ToString();
        return true;
    }

    /// <summary>A march to who has asked for troops or goods.</summary>
    public void SendMarch()
    {
        if (request == null) return;
        var isGoods = request.Type == Constant.AllianceRequestType.RESOURCE;
        var type = isGoods ? Constant.MarchType.TRANSPORT : Constant.MarchType.REINFORCE;
        if (!TileInfoPopUp.checkMarch(type)) return;        // else he would choose everything in vain
        MarchDataManager.Instance.SetData(new((request.city?.x ?? 0, request.city?.y ?? 0), type)
        {
            RequestUser = username, RequestId = request.Id, Goods = isGoods ? request.Res : [],
        });
    }

    /// <summary>Helps with a building, a study or a march. Told when there is nothing more to be done.</summary>
    public void GiveHelp(Action done)
    {
        if (help?.Type == HelpCall.March) HelpMarch(help, done);
        else if (help != null) VeskNet.reqGiveHelp([help.InviterId, help.CityId, help.Type, help.DataId, help.DataLv, help.DataType], reply =>
        {
            if (_Global.GetBoolean(reply["ok"])) Helped(help, done);
        }, error =>
        {
            if (VeskNet.RefusalOf(error.ElementAtOrDefault(1)) == Constant.ErrorCode.HelpedAlready) done();
            if (error is [{ Length: > 0 }, ..]) ErrorMgr.Instance.PushError("", VeskNet.Why(error));
        });
    }

    private static void Helped(HelpCall help, Action done)
    {
        done();
        ChatMenu.giveHelpSuccess(help);
    }

    /// <summary>The call names the march, how far it is, and when it began.</summary>
    private static void HelpMarch(HelpCall help, Action done)
    {
        var parts = help.DataId.Split('_');
        var march = Part(0);
        if (help.CityId == 0 || march == 0)
        {
            MenuMgr.Instance.PushMessage(Datas.getArString("Alliance.Request_March_Toaster"));
            return;
        }
        VeskNet.reqFetchMarch([march], reply =>
        {
            var (told, status) = (reply["march"], _Global.INT32(reply.At("march", "marchStatus")));
            var end = _Global.INT64(status == Outbound ? told?["destinationUnixTime"] : Returning.Contains(status) ? told?["returnUnixTime"] : null);
            TournamentManager.getInstance().setAllianceHelpCityMarch(help.CityId, (int)march, end);
            if (GameMain.unixtime >= end) MenuMgr.Instance.PushMessage(Datas.getArString("Alliance.Request_March_Toaster"));
            else MenuMgr.Instance.PushMenu("SpeedUpMenu4MarchHelp", new MarchHelpOffer(Part(4), end, _ => Helped(help, done), _ => done()), "trans_zoomComp");
        }, null);

        long Part(int at) => long.TryParse(parts.ElementAtOrDefault(at), CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
