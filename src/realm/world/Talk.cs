using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>The chat's channels. From 0 comes what the realm itself says.</summary>
public static class Talk
{
    /// <param name="kind">Place 10 of a row; "1" is a call for help.</param>
    public static void Say(Turn turn, int channel, int from, string text, string kind = "") { }

    /// <summary>A row of channel 4: a member asks for troops or goods.</summary>
    public static void Ask(Turn turn, int from, HashObject request) { }
}
