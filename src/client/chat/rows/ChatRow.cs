namespace Highmarch.Client;

/// <summary>A line of a chat, in the form in which lists show it.</summary>
public sealed partial class ChatRow
{
    /// <summary>What kind of line it is, one of <see cref="Constant.ChatType"/>.</summary>
    public string type = "";
    /// <summary>0 for the player's own line that has just been sent.</summary>
    public int chatId;
    public string username = "", message = "", badge = "", allianceName = "", additionalInfo = "", transLan = "";
    public int userid = -1, allianceID = -1, allianceLeague;
    /// <summary>When it was said, in Unix seconds; -1 where that is not known.</summary>
    public long time = -1;
    public ChatFace face = new("", ChatFace.NoFrame, ChatFace.NoFrame);
    public AllianceEmblemData? allianceEmblem;
    /// <summary>The speaker's office in his alliance; 6 for a member, 0 where that does not matter.</summary>
    public int title;
    public bool isMVP;
    /// <summary>To whom a whisper went.</summary>
    public string to = "";
    /// <summary>Says on which side the line stands, where the speaker's id does not.</summary>
    public bool? isMe;
    /// <summary>The message is a <see cref="SharedReport"/>, of the world or of the war.</summary>
    public bool shareReport, AVAshareReport;
    /// <summary>Whether the line was said in the chat of the alliances' war.</summary>
    public bool ava;
    /// <summary>What was won, where the line tells of an award.</summary>
    public int itemId;
    public HelpCall? help;
    public AllianceRequest? request;
    /// <summary>What happened in the war, in parts that "#" divides.</summary>
    public string activity_log = "";

    /// <summary>The player's name.</summary>
    public static string OwnName => _Global.GetString(GameMain.Instance.getSeed().At("players", "u" + _Global.ToString(Datas.Instance.tvuid()), "n"));

    /// <summary>A line that the realm itself says.</summary>
    public static ChatRow System(string kind, string message, string to = "") =>
        new() { type = kind, username = Datas.getArString("Chat.ExceptionName"), message = message, time = GameMain.unixtime, to = to };

    /// <summary>A line that the player has just said.</summary>
    public static ChatRow Own(string kind, string message) => new()
    {
        type = kind, message = message, time = GameMain.unixtime, userid = Datas.Instance.tvuid(), username = OwnName, face = ChatFace.Own, badge = AvatarMgr.Instance.PlayerBadge,
        allianceEmblem = kind is Constant.ChatType.CHAT_ALLIANCE or Constant.ChatType.CHAT_ALLIANCE_OFFICER ? null : AllianceEmblemMgr.instance.playerAllianceEmblem,
    };
}
