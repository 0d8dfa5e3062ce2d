namespace Highmarch.Client;

/// <summary>The pages of help lie with the server, which tells where.</summary>
internal static class HelpAddress
{
    public const int Questions = 1, Contact = 2, Forum = 3;

    public static void Open(int type) => VeskNet.GetHelp(type, static reply => Linker.OpenUrl(_Global.GetString(reply["url"])), null);
}
