using System.Collections;

namespace Highmarch.Client;

// Help among members, what the game says for the player, and what he does about others.
public sealed partial class ChatMenu
{
    private const string Answer = Constant.ChatType.CHAT_ALCRQANSWER;

    /// <summary>Tells the player who has helped him, which the chats' news bring.</summary>
    internal static void TakeHelp(HashObject? data)
    {
        if (data?["helpObj"] is not { } help) return;
        helpInforOfOthers(help);
        Alliance.Instance.updateAllianceHelpData(help);
    }

    /// <summary>Members have helped the player's works: a toast for each.</summary>
    public static void helpInforOfOthers(HashObject helpObj)
    {
        foreach (var (city, jobs) in helpObj)
            foreach (var (job, helps) in jobs)
            {
                HashObject[] told = [.. helps.Select(entry => entry.Value)];
                if (told.Length == 0 || Work(job, city, told[0]) is not var (name, level)) continue;
                var (helper, progress) = (_Global.Plain(_Global.GetString(told[0]["helperName"])), $"({_Global.GetString(told[^1]["help_cur"])}/{_Global.GetString(told[^1]["help_max"])})");
                MenuMgr.Instance.PushMessage(told.Length == 1
                    ? Datas.getArStringWithParams("ToastMsg.Received_Alliance_Help_OK", helper, level + 1, name, progress)
                    : Datas.getArStringWithParams("ToastMsg.Received_Multiple_Alliance_Help_OK", helper, told.Length - 1, level + 1, name, progress));
            }
    }

    /// <summary>What is worked on, and its level so far; null when it is gone.</summary>
    private static (string Name, int Level)? Work(string job, string city, HashObject help)
    {
        if (!job.Contains("b_", StringComparison.Ordinal))
        {
            var study = _Global.INT32(help["tid"]);
            return (T("techName.t" + _Global.ToString(study)), Research.Instance.getMaxLevelForType(study));
        }
        return Building.Instance.getBuildingObjById(city, _Global.INT32(help["bid"])) is { } building
            ? (T("buildingName.b" + _Global.GetString(building["a0"])), _Global.INT32(building["a1"])) : null;
    }

    /// <summary>The player has asked for help: his own chat tells it at once. The table holds the level and the name of the work.</summary>
    public void helpInviterItem(Hashtable work)
    {
        if (!IsReady) return;
        var key = _Global.INT32(work["dlv"]) == 0 ? "AllianceHelp.RequestToPullDownSent" : "AllianceHelp.RequestSent";
        var row = ChatRow.Own(Constant.ChatType.HELP_FOUNDER_INITIATE, Datas.getArStringWithParams(key, work["dlv"], work["dName"]));
        (row.title, row.isMVP) = (Alliance.Instance.MyOfficerType(), Alliance.Instance.MyIsMVP);
        Tell(row, members);
    }

    /// <summary>The player has helped somebody.</summary>
    public static void giveHelpSuccess(HelpCall help) => MenuMgr.Instance.PushMessage($"{_Global.Plain(help.InviterName)}: {T("AllianceHelp.YouHaveHelped")}");

    /// <summary>What the game says to the alliance in the player's name stands in his own chat at once. Nothing is sent.</summary>
    public void sendAllianceChat(string message, string kind = Constant.ChatType.CHAT_ALLIANCE)
    {
        if (!IsReady) return;
        var row = ChatRow.Own(kind, message);
        (row.title, row.isMVP) = (userTitle = Alliance.Instance.MyOfficerType(), Alliance.Instance.MyIsMVP);
        Tell(row, members);
    }

    /// <summary>Tells the alliance that the player has answered a call: with troops (0), of which the count says how many, or with goods (1), whose amounts "_" divides.</summary>
    public void AllianceRequestAnswer(int answerType, string requestName, int minutes, string count, string message) =>
        VeskNet.reqSendChat([ChatDataTypeAlliance, ToNamed, "", message, 1, "", Datas.Instance.worldid(), answerType, requestName, minutes, count], reply =>
        {
            if (_Global.GetBoolean(reply["ok"])) sendAllianceChat(message, Answer);
        }, null, Answer);

    /// <summary>Asks first, and then tells the realm of a ruler who behaves badly.</summary>
    public static void reportUser(int userId, int channel, int chatId) =>
        Ask("Common.reportUserConfirm", "Common.reportUserConfirmTitle", dialog => VeskNet.reqReportUser([userId, channel, chatId], reply =>
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        if (MenuMgr.Instance.ShowsOnTop(dialog)) dialog.Close();
        Toast("Common.actionSucess");
    }, null));

    /// <summary>Asks first. From then on nothing of this ruler is shown.</summary>
    public static void ignoreUser(int userId, string userName, OkFunc? callback) =>
        Ask("Common.ignoreConfirm", "Common.ignoreConfirmTitle", dialog => UserSetting.Instance.IgnoreUser(userId, userName, reply =>
        {
            if (MenuMgr.Instance.ShowsOnTop(dialog)) dialog.Close();
            if (MenuMgr.Instance.getChatMenu() is { IsReady: true } chat)
                foreach (var list in (ChatList[])[chat.global, chat.members, chat.officers]) list.Drop(userId);
            callback?.Invoke(reply);
        }));

    /// <summary>The dialog stays until the server has answered.</summary>
    private static void Ask(string text, string title, Action<ConfirmDialog> agreed)
    {
        ConfirmDialog dialog = null!;
        dialog = MenuMgr.Instance.Ask(new(T(text), () => agreed(dialog)) { Title = T(title), Shape = QuestionShape.OfPeople, StaysOpen = true });
    }
}
