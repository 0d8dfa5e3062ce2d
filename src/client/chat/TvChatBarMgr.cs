namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The platform's own chat bar.</summary>
public static class TvChatBarMgr
{
    public static void closeChatBar() { }
}
