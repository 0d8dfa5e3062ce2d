namespace Highmarch.Client;

/// <summary>All files of client and screens know <see cref="T"/> by its short name.</summary>
public static class ShownText
{
    /// <summary>The text of a key in the player's language.</summary>
    public static string T(string? key) => Datas.getArString(key);
}
