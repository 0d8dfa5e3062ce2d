using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The gear that knights wear: six pieces to each set.</summary>
public static class GearPieces
{
    public const int Stars = 4, Tiers = 5, TopStrengthen = 50, AdvanceStars = 6;
    const string File = "gear-names";

    /// <summary>A piece's id is its category and six digits that its set's pieces share.</summary>
    public static readonly string[] Categories = ["", "Sword", "Greaves", "Helmet", "Shield", "Cuirass", "Ring"];

    /// <summary>Rarity 1 to 6, the knight level from which the set is worn, and what three and five pieces add: a skill type and 1/10000.</summary>
    sealed record Set(int Number, string Name, int Rare, int Level, string Three, string Five);

    static readonly Set[] sets =
    [
        new(1, "Recruit's", 1, 1, "1_200", "2_300"),
        new(2, "Hunter's", 2, 10, "5_300", "1_500"),
        new(3, "Guardian's", 2, 20, "2_400", "2_600"),
        new(4, "Wolf", 3, 35, "1_500", "1_700:5_300"),
        new(5, "Iron Crown", 4, 60, "2_700", "2_900:1_500"),
        new(6, "Griffin", 5, 90, "1_900:5_400", "1_1200:4_400"),
        new(7, "Dawn", 6, 130, "2_1200:1_600", "2_1500:1_1000"),
        new(8, "Highmarch", 6, 180, "1_1500:2_1000", "1_2000:6_1500"),
    ];

    public static int Id(int category, int set) => category * 1_000_000 + set;
    public static int Rare(int set) => sets[set - 1].Rare;
    public static IEnumerable<(int Category, int Set)> All => sets.SelectMany(set => Enumerable.Range(1, 6).Select(category => (category, set.Number)));

    public static void Write()
    {
        Output.Table("gear", All.Select(piece => Piece(piece.Category, sets[piece.Set - 1])));
        Output.Table("gearLevelUp", All.SelectMany(piece => Enumerable.Range(1, TopStrengthen).Select(level => Strengthening(Id(piece.Category, piece.Set), level))));
        Output.Table("gearAdvance", All.SelectMany(piece => Enumerable.Range(1, AdvanceStars).Select(star => Advance(piece.Category, piece.Set, star))));
        Output.Table<DataTable.GearSysUnlock>("gearSysUnlock",
        [
            new() { key = "dressRequire", value = "7-2/15-1", type = 1, comment = "wearing gear" },
            new() { key = "starUpRequire", value = "15-2/7-3", type = 1, comment = "feeding a piece" },
            new() { key = "levelUpRequire", value = "15-4/7-4", type = 1, comment = "strengthening a piece" },
            new() { key = "mountRequire", value = "15-6/7-6", type = 1, comment = "mounting stones" },
            new() { key = "resetRequire", value = "15-9/7-9", type = 1, comment = "new skills and tiers" },
        ]);
        Output.Table("gearItemChest",
            new[] { (5101, 10021), (5102, 10022), (5103, 10023) }.Select(source => new DataTable.GearItemChest { itemId = source.Item1, chestList = $"{source.Item2}" }));
        // The usual hammers, and those that serve up to a level.
        Output.Data("gearlevelupitemlist", [("a0", "[5001, 5002, 5003, 5004]"), .. Enumerable.Range(1, 5).Select(tens => ($"a{tens * 10}", $"[{5110 + tens}]"))]);
        foreach (var set in sets)
        {
            Output.Text(File, "GearInfo.Set_Name" + set.Number, set.Name + " Set ({0}/5)");
            for (var category = 1; category <= 6; category++)
            {
                Output.Text(File, "gearName.g" + Id(category, set.Number), $"{set.Name} {Categories[category]}");
                Output.Text(File, "gearDesc.g" + Id(category, set.Number), $"Worn by knights from level {set.Level}.");
            }
        }
    }

    static DataTable.Gear Piece(int category, Set set)
    {
        var (worth, power) = (Balance.GearWorth.At(set.Rare), Balance.GearPower.At(set.Rare));
        var picture = $"gear{category}_{set.Number}";
        string ByStar(double share) => Rising(worth * share);
        string Power(double share) => Rising(power * share);
        string Rising(double first) => string.Join('*', Enumerable.Range(0, Stars + 1).Select(star => Curve.Round(first * (1 + .35 * star))));
        string ByTier(Func<int, object> value) => string.Join(':', Enumerable.Range(1, Tiers).Select(value));
        // One more than there are tiers: lists show a kind at the tier that equals its rarity.
        var pictures = string.Join(':', Enumerable.Repeat(picture, Tiers + 1));
        return new()
        {
            gearid = Id(category, set.Number),
            pic = picture,
            smallPic = picture,
            rare = set.Rare,
            type = category,
            req = $"1_{set.Level}",
            skill = string.Join('*', Skills(category, set.Rare).Take(Slots(category, set.Rare, 1))),
            baseTarget = "99",
            defaultToExp = Curve.Round(worth * .5),
            lv_attack = Power(category is 1 or 6 ? 1 : .3),
            lv_hp = Power(category is 1 or 6 ? .3 : 1),
            lv_limit = ByStar(category == 3 ? 2 : .5),
            lv_load = Power(.2),
            lv_speed = Power(category == 2 ? .1 : .02),
            lv_exp = string.Join('*', Enumerable.Range(0, Stars + 1).Select(star => Curve.Round(worth * star * star))),
            lv_might = ByStar(3),
            colorIndex = set.Rare,
            tierPic = pictures,
            tierSmallPic = pictures,
            tierSlot = ByTier(tier => Slots(category, set.Rare, tier)),
            tierExp = ByTier(tier => Curve.Round(worth * (tier - 1))),
            tierMight = ByTier(tier => Curve.Round(worth * 2 * (tier - 1))),
            tierHP = ByTier(tier => Curve.Round(power * .1 * (tier - 1))),
            tierAttack = ByTier(tier => Curve.Round(power * .1 * (tier - 1))),
            tierColor = ByTier(tier => Math.Min(6, set.Rare + tier - 1)),
            setid = category == 6 ? "0" : $"{set.Number}",
            threesetattribute = category == 6 ? "" : set.Three,
            fivesetattribute = category == 6 ? "" : set.Five,
        };
    }

    /// <summary>So many skills a piece has. Only rings can be raised to higher tiers, so they begin with one more.</summary>
    static int Slots(int category, int rare, int tier) => Math.Min(4, (rare + tier) / 2 + (category == 6 ? 1 : 0));

    /// <summary>Its own first, then what everybody can use.</summary>
    static int[] Skills(int category, int rare) => category == 6
        ? [GearSkills.Id(1, 0, rare), GearSkills.Id(2, 0, rare), GearSkills.Id(3, 0, rare), GearSkills.Id(4, 0, rare)]
        : [GearSkills.Id(category % 2 == 1 ? 1 : 2, 1 + category % 4,
            rare), GearSkills.Id(category % 2 == 1 ? 2 : 1, 0, rare), GearSkills.Id(category % 3 == 0 ? 3 : 4, 0, rare), GearSkills.Id(5, 0, rare)];

    /// <summary>What the attempt to reach a level takes. Four hammers, each surer than the one before; no level is out of reach.</summary>
    static DataTable.GearLevelUp Strengthening(int gear, int level)
    {
        var rates = new[] { .5, .7, .9, 1.2 }.Select(hammer => Math.Clamp((int)(10_000 * hammer * (1.3 - level * .02)), 300, 10_000)).ToList();
        return new()
        {
            gearid = gear,
            level = level,
            mightSucc = 10 + level * 4,
            mightFail = 1,
            BaseItem = level <= 15 ? 5101 : level <= 35 ? 5102 : 5103,
            BaseItemCount = 1 + level / 5,
            item = "5001*5002*5003*5004",
            num = "1*1*1*1",
            rate = string.Join('*', rates),
            showRate = string.Join('*', rates),
        };
    }

    /// <summary>A star takes pieces of the same kind; recruits' pieces of the category do as well.</summary>
    static DataTable.GearAdvance Advance(int category, int set, int star)
    {
        const string NoMarchGetsIt = "0";                   // clients reckon room, speed and load without stars
        var point = 5_000 * (1 + sets[set - 1].Rare);       // 10,000 are one point on the screen
        string Bonus(int eachStar) => $"{eachStar * star}";
        return new()
        {
            GEARID = $"{Id(category, set)}",
            STAR = star,
            NEEDGEAR = $"{Id(category, set)}",
            ITEM = $"5105_{star * 2};5106_{Math.Max(1, star - 2)}",
            GENERALGEAR = set == 1 ? "0" : $"{Id(category, 1)}",
            NUM = star,
            GEARATK = point * star,
            GEARHP = $"{point * star}",
            GEARAATKLIMIT = NoMarchGetsIt,
            ATK = Bonus(100),
            LIFE = Bonus(100),
            SPEED = NoMarchGetsIt,
            LOAD = NoMarchGetsIt,
            LIMIT = NoMarchGetsIt,
            CRITICAL = Bonus(30),
            CRITICALDMG = Bonus(80),
            SACRIFICENUM = $"{star + 1}",
        };
    }
}
