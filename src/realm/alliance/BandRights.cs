namespace Highmarch.Realm;

/// <summary>What holders of an office may do, by the numbers that clients are told.</summary>
internal enum BandRight
{
    SendAway = 1, Promote, Describe, SetTerms, Accept, Invite, Diplomacy, Notice, CleanWall, Places,
    OfficialMail, ChooseBest, OfficersChat, BossWords, Emblem, Skills, Impeach, Deploy,
}

internal sealed class BandRights : IArea
{
    /// <summary>The rights of each post. The second do all but set the terms.</summary>
    private static readonly int[][] table =
    [
        [], [.. Enumerable.Range(1, 18)], [.. Enumerable.Range(1, 18).Where(right => right != (int)BandRight.SetTerms)],
        [5, 6, 9, 10, 11, 13, 14, 16, 17], [10, 13, 14, 18], [10, 13, 14, 18], [10],
    ];

    /// <summary>With these somebody decides for all, and elders go before him.</summary>
    private static readonly BandRight[] forAll =
        [BandRight.Describe, BandRight.Accept, BandRight.Diplomacy, BandRight.Notice, BandRight.ChooseBest, BandRight.Emblem, BandRight.Impeach];

    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) => seed["alliancePermission"] = Told(call));
        at.AddNews("alliancePermission", Told);
    }

    /// <summary>The rights of all posts; of his own the ruler reads what he may do now.</summary>
    private static HashObject Told(Call call)
    {
        var (turn, own) = (call.Turn, Bands.Of(call.Turn, call.Player.Id).Post);
        var elders = new Lazy<int[]>(() => [.. Elders.Here(turn, call.Player.Id)]);       // PERF: looked for once, and not for who has no such right
        return Tree.Of([.. Enumerable.Range(1, table.Length - 1).Select(post =>
            (Text(post), (object?)table[post].Where(right => post != own || !IsForAll((BandRight)right) || !Elders.Decide(turn, elders.Value, (BandRight)right)).ToArray()))]);
    }

    /// <summary>Whether the ruler may do that now: his office gives him the right, and no elder goes before him.</summary>
    public static bool Has(Turn turn, int ruler, BandRight right) =>
        IsGiven(turn, ruler, right) && !(IsForAll(right) && Elders.Decide(turn, Elders.Here(turn, ruler), right));

    private static bool IsForAll(BandRight right) => Array.IndexOf(forAll, right) >= 0;

    /// <summary>Whether his office gives it to him.</summary>
    public static bool IsGiven(Turn turn, int ruler, BandRight right) => Array.IndexOf(table[Bands.Of(turn, ruler).Post], (int)right) >= 0;

    /// <summary>Whether the ruler may take away what that member has written or shown to all.</summary>
    public static bool MayClean(Turn turn, int ruler, int maker) => maker == ruler || Has(turn, ruler, BandRight.CleanWall) && !Elders.Include(turn, maker, ruler);
}

/// <summary>The alliance and the office of who asks. Without an alliance he is refused.</summary>
internal readonly record struct Membership(Turn Turn, int Band, int Post)
{
    public static Membership Of(Call call)
    {
        var (band, post) = Bands.Of(call.Turn, call.Player.Id);
        return band > 0 ? new(call.Turn, band, post) : throw new Refusal(Constant.ErrorCode.NoMember, "You are in no alliance.");
    }

    /// <summary>Why nothing can be done for somebody who was a friend: one of the two has left.</summary>
    public static Refusal Parted(Call call) => Bands.Of(call.Turn, call.Player.Id).Band == 0
        ? new(Constant.ErrorCode.NoMember, "You are in no alliance.")
        : new(Constant.ErrorCode.HasLeft, "He is no member.");

    public static Membership With(Call call, BandRight right)
    {
        var own = Of(call);
        return BandRights.Has(call.Turn, call.Player.Id, right) ? own : throw new Refusal(Constant.ErrorCode.NoOffice, $"The office {own.Post} has no right to {right}.");
    }
}
