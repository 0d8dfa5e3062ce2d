using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public sealed class ChatNotices
{
    public void InitChatNotices() { }
    public Notice? UrgentNotice => null;
    public List<Notice>? GetNoticesList() => null;
    public static ChatNotices Instance => Stage.Current.One<ChatNotices>();

    public void Update(double seconds) { }
}
