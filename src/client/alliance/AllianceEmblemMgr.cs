namespace Highmarch.Client;

// A stand-in for what is missing of this class, the choice of a new emblem: whoever builds it adds a file.
/// <summary>The emblem of the player's alliance.</summary>
public sealed partial class AllianceEmblemMgr
{
    public static AllianceEmblemMgr instance => GameMain.Instance.allianceEmblemMgr;

    /// <summary>Null without an alliance, and when it has no emblem.</summary>
    public AllianceEmblemData? playerAllianceEmblem { get; private set; }

    public void UpdateBySeed(HashObject seed) => UpdateAllianceEmblem(AllianceEmblemData.Of(seed["allianceEmblems"]), true);

    public void UpdateAllianceEmblem(AllianceEmblemData? emblem, bool notifyMenus)
    {
        playerAllianceEmblem = emblem is { IsEmpty: false } ? emblem : null;
        if (notifyMenus) MenuMgr.Instance?.SendNotification(Constant.Notice.ALLIANCE_EMBLEM_CHANGED, null);
    }
}
