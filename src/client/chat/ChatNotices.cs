using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The notices that take turns above the chats.</summary>
public sealed class ChatNotices() : NoticeTurns("chatSales")
{
    public static ChatNotices Instance => Stage.Current.One<ChatNotices>();

    public void InitChatNotices() => Read();
}
