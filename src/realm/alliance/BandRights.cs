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

    public void Open(Endpoints at) => at.AddSeed((_, seed) =>
        seed["alliancePermission"] = Tree.Of([.. table
            .Select((rights, post) => (Post: post, Rights: rights))
            .Skip(1)
            .Select(row => (Text(row.Post), (object?)row.Rights))]));

    public static bool Has(int post, BandRight right) => Array.IndexOf(table[post], (int)right) >= 0;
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
        return BandRights.Has(own.Post, right) ? own : throw new Refusal(Constant.ErrorCode.NoOffice, $"The office {own.Post} has no right to {right}.");
    }
}
