namespace Highmarch.Client;

/// <summary>How a speaker looks: his portrait, the frame around it, and that of his lines. They travel as one text, with ":" between them.</summary>
public readonly record struct ChatFace(string Avatar, string AvatarFrame, string ChatFrame)
{
    /// <summary>The frame's name for a speaker who has none.</summary>
    public const string NoFrame = "img0";

    public static ChatFace Read(string text) => text.Split(':') is [var avatar, var frame, var line] ? new(avatar, frame, line) : new(text, NoFrame, NoFrame);

    /// <summary>The player's own looks.</summary>
    public static ChatFace Own => new(AvatarMgr.Instance.PlayerAvatar, FrameMgr.Instance.PlayerHeadFrame, FrameMgr.Instance.PlayerChatFrame);
}
