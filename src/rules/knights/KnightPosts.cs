namespace Highmarch.Rules;

/// <summary>The five posts of a city. Its leaders' record tells who holds each, "0" for nobody.</summary>
public static class KnightPosts
{
    public const int Urban = 11, Construction = 12, Praetorian = 13, Academic = 14, Defense = 15;

    /// <summary>In the order in which a knight's post is looked for.</summary>
    private static readonly (int Post, string Key)[] all =
    [
        (Construction, "politicsKnightId"), (Praetorian, "combatKnightId"), (Academic, "intelligenceKnightId"),
        (Urban, "resourcefulnessKnightId"), (Defense, "defenseKnightId"),
    ];

    /// <summary>The entry of a post's holder, null when there is no such post.</summary>
    public static string? Key(int post) => Array.Find(all, entry => entry.Post == post).Key;

    /// <summary>The knight who holds the post in that city ("city101"), 0 for nobody.</summary>
    public static int Holder(HashObject seed, string city, int post) => Key(post) is { } key ? _Global.INT32(seed.At("leaders", city, key)) : 0;

    /// <summary>The post that a knight holds in that city, 0 for none.</summary>
    public static int Of(HashObject seed, string city, int knight) =>
        knight < 1 || seed.At("leaders", city) is not { } leaders ? 0 : Array.Find(all, entry => _Global.INT32(leaders[entry.Key]) == knight).Post;

    /// <summary>At home, unlocked and without a post: he can take one, or lead a march.</summary>
    public static bool IsFree(HashObject seed, string city, HashObject knight) => _Global.INT32(knight["knightStatus"]) == Constant.GeneralStatus.IDLE
        && _Global.INT32(knight["knightLocked"]) != 1 && Of(seed, city, _Global.INT32(knight["knightId"])) == 0;

    /// <summary>The gold that the city pays its leaders each hour.</summary>
    public static long Salaries(HashObject seed, string city)
    {
        long levels = 0;
        foreach (var (post, _) in all) levels += _Global.INT32(seed.At("knights", city, "knt" + _Global.GetString(Holder(seed, city, post)), "knightLevel"));
        return levels * KnightRules.Salary;
    }
}
