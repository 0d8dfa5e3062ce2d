using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An alliance as the pages of friends and enemies show it.</summary>
public sealed class DipAllianceVO : AllianceVO
{
    public const int Friendly = 1, Hostile = 2, Pending = 3;

    /// <summary>The relation's number as the server tells it.</summary>
    public int relation;
    /// <summary>The list from which it comes, and that list's name.</summary>
    public int status;
    public string? statusStr;

    /// <summary>What the lists of friends, enemies and open questions are called.</summary>
    public static string[] SS => Stage.Current.One<Names>().Of;

    public static void SInit() =>
        (SS[Friendly], SS[Hostile], SS[Pending]) = (Datas.getArString("Alliance.relationFriendly"),
            Datas.getArString("Alliance.relationHostile"), Datas.getArString("Alliance.statusPending"));

    /// <summary>Takes over an entry of one of the lists; <see cref="status"/> says which.</summary>
    public void mergeDataFromDipView(HashObject src)
    {
        Merge(src, "rank", "founderUserName");
        statusStr = SS[status];
    }

    /// <summary>Takes over what a search has found.</summary>
    public void mergeDataFromSearch(HashObject src)
    {
        Merge(src, "ranking", "founder");
        founderUserId = getInt("founderUserId");
    }

    private void Merge(HashObject src, string rank, string founder)
    {
        mergeDataFrom(src);
        (allianceId, name, relation, membersCount) = (getInt("allianceId"), getString("allianceName"), getInt("relation"), getInt("membersCount"));
        (ranking, might, founderName, host) = (getInt(rank), getLong("might"), getString(founder), getString("host"));
    }

    private sealed class Names
    {
        public string[] Of { get; } = ["", "Friendly", "Hostile", "Pending"];
    }
}
