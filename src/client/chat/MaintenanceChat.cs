using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The talk of those who wait until the server is back: who the player is there, and what he has heard already.</summary>
public sealed class MaintenanceChat
{
    /// <summary>The portrait of players who have chosen none.</summary>
    public const string PlainAvatar = "1001";

    private string m_Author = GameMain.Instance.getUserName(), m_MaxChatId = "", m_Avatar = AvatarMgr.Instance.PlayerAvatar, m_Badge = "";
    private int m_WorldId = Datas.Instance.worldid();

    public static MaintenanceChat getInstance() => Stage.Current.One<MaintenanceChat>();

    public string Author => m_Author;

    public void setWorldId(int worldId) => m_WorldId = worldId;

    /// <summary>Notes the last line that was heard; a smaller id changes nothing.</summary>
    public void setMaxChatId(string id)
    {
        if (_Global.INT32(id) > _Global.INT32(m_MaxChatId)) m_MaxChatId = id;
    }

    public void reqGetMaintenanceChat(Action<HashObject> resultFunc) =>
        VeskNet.reqGetMaintenanceChat(["get", m_Author, World, m_MaxChatId, Avatar, m_Badge], reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            setMaxChatId(_Global.GetString(reply["chatId"]));
            (m_Author, m_WorldId) = (_Global.GetString(reply["author"]), _Global.INT32(reply["serverId"]));
            (m_Avatar, m_Badge) = (_Global.GetString(reply["portraitname"]), _Global.GetString(reply["badge"]));
            resultFunc(reply);
        });

    public void reqSendMaintenanceChat(string content, Action? resultFunc, Action? failed = null) =>
        VeskNet.reqSendMaintenanceChat(["send", m_Author, World, content, Avatar, m_Badge], reply =>
        {
            if (_Global.GetBoolean(reply["ok"])) resultFunc?.Invoke();
        }, _ => failed?.Invoke());

    private string World => m_WorldId.ToString(CultureInfo.InvariantCulture);
    private string Avatar => m_Avatar == "" ? PlainAvatar : m_Avatar;
}
