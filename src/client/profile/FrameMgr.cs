using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// What players put around their portraits and their lines in the chat. A frame is named like its picture, after the item that brings it:
/// "img47201". "img0" stands for none, and for the plain bubble.
/// </summary>
public sealed class FrameMgr
{
    private const string None = "img0", Stem = "img", Head = "avatar", Chat = "chat";

    // Each frame that there is, and whether the player has it; in the order in which he sees them.
    private readonly OrderedDictionary<string, bool> headFrames = [], chatFrames = [];

    public static FrameMgr Instance => Stage.Current.One<FrameMgr>();

    public string PlayerHeadFrame { get; private set; } = None;
    public string PlayerChatFrame { get; private set; } = None;

    public void init(HashObject seed)
    {
        Read(headFrames, seed["avatarUnlock"]);
        Read(chatFrames, seed["chatUnlock"]);
        PlayerHeadFrame = InUse(seed["avatarSet"]);
        PlayerChatFrame = InUse(seed["chatSet"]);

        static void Read(OrderedDictionary<string, bool> frames, HashObject? told)
        {
            frames.Clear();
            foreach (var (_, frame) in told ?? []) frames[_Global.GetString(frame["img"])] = _Global.INT32(frame["lockStatus"]) != 0;
        }

        static string InUse(HashObject? told) => _Global.GetString(told?["img"]) is { Length: > 0 } name ? name : None;
    }

    /// <summary>Whether the player has the frame, whatever the name says.</summary>
    public bool HeadFrameLock(string name) => headFrames.GetValueOrDefault(name);
    /// <inheritdoc cref="HeadFrameLock"/>
    public bool ChatFrameLock(string name) => chatFrames.GetValueOrDefault(name);

    /// <summary>The names of all frames, beginning with those that the player has.</summary>
    public List<string> GetHeadFrames() => OwnFirst(headFrames);
    /// <inheritdoc cref="GetHeadFrames"/>
    public List<string> GetChatFrames() => OwnFirst(chatFrames);

    private static List<string> OwnFirst(OrderedDictionary<string, bool> frames) => [.. frames.OrderByDescending(frame => frame.Value).Select(frame => frame.Key)];

    /// <summary>Puts a frame on: "avatar" around the portrait, "chat" around lines.</summary>
    public void decorationUpdate(string type, string frame) => VeskNet.decorationUpdate(type, _Global.INT32(frame.Replace(Stem, "", StringComparison.Ordinal)), _ =>
    {
        if (type == Head)
        {
            PlayerHeadFrame = frame;
            Toast("PlayerInfo.AvaterChange_Success");
        }
        else if (type == Chat)
        {
            PlayerChatFrame = frame;
            Toast("UserSetting.ChatBox_Success");
        }
        MenuMgr.Instance?.sendNotification(Constant.Notice.DecorationUpdate, null);
    }, Tell);

    /// <summary>Uses an item that brings a frame. Nothing happens for a frame that there is not; one that the player has is not taken twice.</summary>
    public void decorationUnlock(string type, int itemId, OkFunc? success, ErrorFunc? failure)
    {
        var name = Stem + itemId.ToString(CultureInfo.InvariantCulture);
        var frames = type switch { Head => headFrames, Chat => chatFrames, _ => null };
        if (frames?.ContainsKey(name) != true) return;
        if (frames[name])
        {
            ErrorMgr.Instance.PushError("", Datas.getArString(type == Head ? "Error.err_3500" : "Error.err_3501"));
            return;
        }
        VeskNet.decorationUnlock(type, itemId, reply =>
        {
            frames[name] = true;
            Toast(type == Head ? "PlayerInfo.AvatarUnlock_Success" : "UserSetting.ChatBoxUnlock_Success");
            success?.Invoke(reply);
        }, errors =>
        {
            Tell(errors);
            failure?.Invoke([errors.ElementAtOrDefault(0) ?? "", errors.ElementAtOrDefault(1) ?? ""]);
        });
    }

    private static void Toast(string key) => MenuMgr.Instance?.PushMessage(Datas.getArString(key));

    private static void Tell(string[] errors) => ErrorMgr.Instance.PushError("", VeskNet.Why(errors));
}
