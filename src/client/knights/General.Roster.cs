namespace Highmarch.Client;

// The lists of the current city's knights.
public sealed partial class General
{
    /// <summary>The current city's knights: those of a lesson first, then the highest.</summary>
    public HashObject[] getGenerals() =>
    [
        .. KnightsOf(City).Select(entry => entry.Value)
            .OrderByDescending(IsOfLesson).ThenByDescending(Level).ThenByDescending(Legend),
    ];

    /// <summary>The city's knights in the order in which the server sent them.</summary>
    public GeneralInfoVO[] getKinghtsList() => [.. KnightsOf(City).Select(entry => Shown(entry.Value))];

    /// <summary>What lists show of a knight; null when the current city has no such one.</summary>
    public GeneralInfoVO? getKinghtInfoBykid(int kid) => Record(City, kid) is { } knight ? Shown(knight) : null;

    /// <summary>The knights without a post.</summary>
    public HashObject[] getUnassignedGenerals() => [.. getGenerals().Where(knight => KnightPosts.Of(Seed, Key(City), Id(knight)) == 0)];

    /// <summary>The knights who can take a post or lead a march: at home, free, and without a post.</summary>
    public HashObject[] getIdleKinghtsList() =>
    [
        .. getGenerals().Where(knight => !IsOfLesson(knight) && KnightPosts.IsFree(Seed, Key(City), knight))
            .OrderByDescending(Level).ThenByDescending(knight => _Global.INT32(knight["experience"])).ThenByDescending(Legend),
    ];

    /// <summary>Whom the player can choose for a march.</summary>
    public List<GeneralInfoVO> getMarchAbleKinghtList(int selected = 0) => [.. getIdleKinghtsList().Select(Shown)];

    /// <summary>The ids in the order of the list, 0 for who is locked. Null when the city has no knights.</summary>
    public int[]? GetGeneralIDs() => getGenerals() is { Length: > 0 } knights ? [.. knights.Select(knight => IsLocked(knight) ? 0 : Id(knight))] : null;

    private static GeneralInfoVO Shown(HashObject knight)
    {
        var shown = new GeneralInfoVO { cityOrder = GameMain.Instance.getCurCityOrder() };
        shown.mergeDataFrom(knight);
        return shown;
    }

    private static int Id(HashObject knight) => _Global.INT32(knight["knightId"]);
    private static int Level(HashObject knight) => _Global.INT32(knight["knightLevel"]);
    private static int Legend(HashObject knight) => _Global.INT32(knight["legendKnightType"]);
    private static bool IsLocked(HashObject knight) => _Global.INT32(knight["knightLocked"]) == 1;
    private static bool IsOfLesson(HashObject knight) => knight.Contains(OfLesson);
}
