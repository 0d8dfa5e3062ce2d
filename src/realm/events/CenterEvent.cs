using Kind = Highmarch.Rules.Constant.EventCenter.GameEventType;
using Reward = Highmarch.Rules.Constant.EventCenter.RewardType;

namespace Highmarch.Realm;

/// <summary>Ranks or levels that get the same prizes: "[item:count]".</summary>
internal sealed record Prizes(int From, int To, string Reward);

/// <summary>One of the event center's events: what it tells, and what it pays. When it takes place says <see cref="EventCalendar"/>.</summary>
internal sealed record CenterEvent(Kind Kind, string Pays, string Name, string Picture, string ScoreName, string About, string Rules, Prizes[] Ranks)
{
    /// <summary>The museum wants finds of all twelve kinds, so each event, and each place where rulers fight, pays with another one.</summary>
    private const int Chest = Constant.ItemId.TravellersChest, Trunk = Constant.ItemId.CaptainsTrunk, Piece = Constant.ItemId.ClayTablet;
    private const int Hourglass = Constant.ItemId.Hourglass, Day = Constant.ItemId.SilverHourglass, Gold = 1002, Food = 1013, Wood = 1023, Stone = 1033, Ore = 1043, Ink = 4123;

    /// <summary>Best first; whoever is behind them gets nothing.</summary>
    private static Prizes[] Bands(int piece, int goods) =>
    [
        new(1, 1, PrizeText.Of((Trunk, 2), (piece, 6), (Ink, 1), (goods, 5))),
        new(2, 3, PrizeText.Of((Trunk, 1), (piece, 4), (Ink, 1), (goods, 4))),
        new(4, 10, PrizeText.Of((Chest, 1), (piece, 3), (goods, 3))),
        new(11, 30, PrizeText.Of((piece, 1), (goods, 2))),
    ];

    public static readonly CenterEvent[] All =
    [
        new(Kind.TrainTroop, Reward.RANK_CERTAINPRIZE, "Drums of the drill yard", "event_train", "Might",
            "Who trains the mightiest army? Each soldier brings points, and strong ones bring more.",
            "Train troops in any of your cities.\n\nEach soldier brings his might in points when his training ends, and so do those whom a Drill Sergeant or a technology adds.\n\nYou compete with sixty rulers who are about as mighty as you.",
            Bands(Piece, Ore)),
        new(Kind.ExpandKingdom, Reward.RANK_CERTAINPRIZE, "Race for wild land", "event_land", "Points", "Wild land belongs to whoever takes it first. Be quick!",
            "Conquer wild land on the map.\n\nEach tile brings 40 points for each of its levels, at the moment when your banner rises there.", Bands(Piece + 1, Wood)),
        new(Kind.UpgradeBuilding, Reward.NORANK_CERTAINPRIZE, "Master builders", "event_build", "Points", "Raise your buildings: three gifts wait on the way.",
            "Build anything, or make it larger.\n\nA finished level brings 15 points for each level that the building has then.\n\nWhat you have reached is paid when the event ends.",
            []),
        new(Kind.Tournament, Reward.GROUPED_RANK_CERTAINPRIZE, "The great tournament", "event_fight", "Might felled",
            "Meet your foes in the field. The rulers nearest to your might are your rivals, and the best of each group are richly paid.",
            "Fight camps, wild land and other rulers.\n\nThe might that you fell brings as many points, whether you attack or defend.\n\nYour group follows from your level when you first take part.",
            Bands(Piece + 2, Stone)),
        new(Kind.SpendNGet, Reward.NORANK_CERTAINPRIZE, "Generous merchants", "event_spend", "Gems",
            "The merchants are in a good mood: spend gems on whatever you like, and they add a gift.",
            "Every gem that you spend counts, wherever you spend it.\n\nClaim each gift as soon as you have reached it. What you leave behind is sent to you when the event is over.",
            []),
        new(Kind.RoziriEvent, Reward.RANK_CERTAINPRIZE, "Gathering days", "event_gather", "Points",
            "The stores must be full before winter. Send your carriers out to the fields and mines.",
            "Gather goods on the map. Armies may do so from castle level 10 on.\n\nTwenty units bring a point when your army sets out for home with them.", Bands(Piece + 3, Food)),
        new(Kind.BossFight, Reward.RANK_CERTAINPRIZE, "The robber baron", "event_fight", "Might felled",
            "A robber baron has built a keep on the bog. Burn it down, again and again.",
            "Go to his keep on the map, and attack it.\n\nThe might of the robbers who fall brings as many points.\n\nHe answers each army with as many men as it deserves.",
            Bands(Piece + 4, Gold)),
    ];

    public static CenterEvent Of(int kind) => All.First(it => (int)it.Kind == kind);

    /// <summary>The points of three milestones for a ruler with such a castle, and what each brings.</summary>
    public static Prizes[] Milestones(int castle) =>
    [
        new(40 * castle, 0, PrizeText.Of((Hourglass, 1), (Gold, 2))),
        new(150 * castle, 0, PrizeText.Of((Day, 1), (Stone, 3), (Piece + 5, 2))),
        new(400 * castle, 0, PrizeText.Of((Chest, 1), (Trunk, 1), (Piece + 6, 3))),
    ];

    /// <summary>How many spent gems bring which item, and how many of it.</summary>
    public static readonly (int Gems, int Item, int Count)[] Gifts = [(100, Hourglass, 1), (300, Piece + 7, 3), (600, Chest, 1), (1000, Trunk, 2)];

    /// <summary>The tournament's groups by the rulers' levels. Higher ones are paid better.</summary>
    public static readonly (string Title, int Least, int Top)[] Groups =
    [
        ("Squires", 1, Chest),
        ("Knights", 10, Chest + 1),
        ("Barons", 20, Trunk),
        ("Princes", 30, Trunk + 1)
    ];

    /// <summary>What a group's ranks get: the chests are its own.</summary>
    public Prizes[] InGroup(int group) =>
        [.. Ranks.Select(band => band with
        {
            Reward = PrizeText.Of(PrizeText.Read(band.Reward).Select(prize => prize.Item == Trunk ? (Groups[group].Top, prize.Count) : prize))
        })];
}
