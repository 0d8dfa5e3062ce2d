namespace Highmarch.Client;

/// <summary>The names of pictures about knights.</summary>
internal static class KnightPicture
{
    /// <summary>The small flag of a post, and its emblem.</summary>
    public static string OfPost(int post) => $"position{Number(post)}-1";
    public static string EmblemOf(int post) => "li" + Number(post);

    private static string Number(int post) => _Global.GetString(post - KnightPosts.Urban + 1);
}
