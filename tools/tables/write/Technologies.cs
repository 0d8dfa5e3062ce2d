/*
 * Turns three lists kept by hand into the rows of two tables and into the texts that go with them.
 * Write goes through them in turn: the studies give only texts, the technologies give a row for
 * each of their levels, made by Row, and a name and description each, and the layout gives one row
 * for each line of the trees as shown. The lists are tied together by ids alone. Nothing here
 * compares the layout with the technologies, so an id that is added or changed in one has to be
 * carried into the other by hand.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The technology of the Hall of Invention: two trees, war and wealth.</summary>
public static class Technologies
{
    /// <summary>
    /// A technology's Position counts from 1 and must stay within Positions, or Row fails with an
    /// index out of range. Broad Wagons stands on the last place, 32.
    /// </summary>
    const int Positions = 32, Hall = 23;
    const string File = "technology-names";

    /// <summary>The place of a technology's value in the list of effects, its top level, what a level adds (1/10000 or a count), and what must be known before.</summary>
    sealed record Technology(int Id, int Tree, int Position, int Levels, int Worth, int[] After, string Name, string About);

    /// <summary>
    /// Each id in After must itself stand in this list, since Row looks up its top level with
    /// First, which throws when nothing is found. Two technologies may share a Position, as both
    /// banners do with 12; each then writes only its own worth there.
    /// </summary>
    static readonly Technology[] all =
    [
        new(1019, 1, 5, 20, 1_000, [], "Order of March", "More troops in a march."),
        new(1020, 1, 6, 20, 200, [1019], "Drill Square", "Troops are trained faster."),
        new(1022, 1, 8, 15, 150, [1019], "Paved Roads", "Marches are faster."),
        new(1021, 1, 7, 15, 150, [1020], "Spare Arms", "Troops cost less."),
        new(1046, 1, 32, 15, 200, [1022], "Broad Wagons", "Troops carry more."),
        new(1026, 1, 12, 1, 1, [1022], "Second Banner", "One more march can be out."),
        new(1023, 1, 9, 5, 200, [1021], "Great Barracks", "Each training brings more troops."),
        new(1041, 1, 26, 15, 300, [1021], "Long Ward", "More beds in the hospital."),
        new(1040, 1, 25, 15, 250, [1041], "Clean Linen", "The wounded heal faster."),
        new(1039, 1, 24, 15, 200, [1041], "Herb Garden", "Healing costs less."),
        new(1048, 1, 31, 10, 400, [1040], "Many Hands", "More wounded are healed at once."),
        new(1027, 1, 12, 1, 1, [1026, 1046], "Third Banner", "One more march can be out."),
        new(1031, 2, 16, 20, 200, [], "Crop Rotation", "More food."),
        new(1028, 2, 13, 20, 200, [], "Frame Saw", "More wood."),
        new(1034, 2, 19, 20, 150, [1031, 1028], "Tower Crane", "Buildings rise faster."),
        new(1029, 2, 14, 20, 200, [1028], "Deep Quarry", "More stone."),
        new(1030, 2, 15, 20, 200, [1029], "Blast Furnace", "More ore."),
        new(1032, 2, 17, 15, 150, [1031], "Double Ledger", "More gold from taxes."),
        new(1033, 2, 18, 15, 300, [1034], "False Wall", "The storehouse protects more."),
        new(1035, 2, 20, 15, 200, [1034], "Great Library", "Studies of the academy are faster."),
        new(1036, 2, 21, 10, 250, [1035], "Bright Lamps", "Technology is found faster."),
        new(1037, 2, 22, 10, 300, [1032], "Field Accountants", "More goods from the campaign."),
    ];

    /// <summary>The trees as they are shown: five places in a row, 0 for an empty one.</summary>
    static readonly (int Tree, int[] Row)[] rows =
    [
        (1, [0, 0, 1019, 0, 0]), (1, [0, 1020, 0, 1022, 0]), (1, [0, 1021, 0, 1046, 1026]), (1, [1023, 1041, 0, 0, 1027]), (1, [1039, 1040, 0, 0, 0]), (1, [0, 1048, 0, 0, 0]),
        (2, [0, 1031, 0, 1028, 0]), (2, [1032, 0, 1034, 1029, 0]), (2, [1037, 1033, 1035, 1030, 0]), (2, [0, 0, 1036, 0, 0]),
    ];

    /// <summary>The academy's studies stand outside the tables; troops ask for some of them.</summary>
    static readonly (int Id, string Name, string About)[] studies =
    [
        (1, "Irrigation", "Each level: farms give {0}% more food."), (2, "Logging", "Each level: sawmills give {0}% more wood."),
        (3, "Stoneworking", "Each level: quarries give {0}% more stone."), (4, "Smelting", "Each level: mines give {0}% more ore."),
        (5, "Tactics", "Each level: troops are trained {0}% faster."),
        (6, "Stealth", "Scouts pass lower watchtowers unseen."), (8, "Steel", "Each level: troops strike {0}% harder."),
        (9, "Cast Iron", "Each level: troops endure {0}% more."),
        (10, "Weight Distribution", "Each level: troops carry {0}% more."), (11, "Roads", "Each level: marches are {0}% faster."),
        (12, "Horse Breeding", "Each level: riders are {0}% faster."), (13, "Springs", "Each level: archers and engines strike {0}% harder."),
        (14, "Storage", "Each level: the storehouse protects {0}% more."), (15, "Healing", "Each level: {0}% more of the fallen are only wounded."),
        (16, "Cranes", "Each level: buildings and defences rise {0}% faster."),
    ];

    public static void Write()
    {
        foreach (var (id, name, about) in studies)
        {
            Output.Text(File, "techName.t" + id, name);
            // The bonus of the first level is a fraction, shown as a whole percentage: .05 becomes
            // 5. Stealth has no placeholder, so its number is dropped, but Bonus is still asked
            // for it.
            Output.Text(File, "techDesc.t" + id, string.Format(CultureInfo.InvariantCulture, about, Math.Round(100 * ResearchRules.Bonus(id, 1))));
        }
        Output.Table("technology", all.SelectMany(technology => Enumerable.Range(1, technology.Levels).Select(level => Row(technology, level))));
        // The IDs run on through both trees: 1 to 6 for war, 7 to 10 for wealth. Each row must
        // have five places, as they are read by index.
        Output.Table("technologyShow", rows.Select((row, i) => new DataTable.TechnologyShow
        {
            ID = i + 1, SORT = row.Tree, NUM1 = row.Row[0], NUM2 = row.Row[1], NUM3 = row.Row[2], NUM4 = row.Row[3], NUM5 = row.Row[4],
        }));
        foreach (var technology in all)
        {
            Output.Text(File, "DivinationLab.SkillName_" + technology.Id, technology.Name);
            Output.Text(File, "DivinationLab.SkillDesc_" + technology.Id, technology.About);
        }
    }

    static DataTable.Technology Row(Technology technology, int level)
    {
        // Stretches any number of levels over steps that end at 20. With 15 levels, level 1 is
        // step 1, level 3 is step 4 and level 15 is step 20; a single level is step 20 at once.
        // Multiplying comes first, as the division drops the remainder.
        var step = level * 20 / technology.Levels;   // technologies with few levels are as dear as the later levels of the others
        var effects = new int[Positions];
        // The whole worth up to this level, not what the level adds: Drill Square at level 20 has
        // 200 * 20 = 4000 in the sixth place, and zeros elsewhere.
        effects[technology.Position - 1] = technology.Worth * level;
        // A required technology is asked for at level 3, or at its top level if that is lower: the
        // Third Banner needs "14_1026_1;14_1046_3". Roziri is asked only above half the levels, so
        // from level 8 of 15, and at once where there is one level. The item's count is 2 from
        // step 10, 3 from step 15 and 4 at step 20. The hall's level stays 1 up to step 4 and
        // reaches 17 at step 20.
        return new()
        {
            id = technology.Id,
            LEVEL = level,
            EXP = 10 * step,
            sort = technology.Tree,
            MAXLEVEL = technology.Levels,
            UNLOCKREQBUILD = $"1_{Hall}_1",
            UNLOCKREQTECH = technology.After.Length == 0 ? "0" : string.Join(';', technology.After.Select(id => $"14_{id}_{Math.Min(3, all.First(it => it.Id == id).Levels)}")),
            GOLD = Balance.TechnologyCost.At(step, .2 * Balance.GoldWorth[10 + step]),
            FOOD = Balance.TechnologyCost.At(step),
            WOOD = Balance.TechnologyCost.At(step),
            STONE = Balance.TechnologyCost.At(step, .6),
            ORE = Balance.TechnologyCost.At(step, .6),
            Roziri = level > technology.Levels / 2 ? Balance.TechnologyCost.At(step, .01) : 0,
            ITEM = step >= 10 ? $"4123_{step / 5}" : "0",
            TIME = Balance.TechnologySeconds.At(step),
            UPGRATEREQ = $"1_{Hall}_{Math.Max(1, step - 3)}",       // a new hall has enough to teach until it has grown
            EFFECT = string.Join('*', effects),
            MIGHT = 50 * step,
            ICON = "tech_" + technology.Id,
        };
    }
}
