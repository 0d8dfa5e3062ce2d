/*
 * Builds a small content folder for a realm under test: two tab-separated tables, two JSON files,
 * a copied connection file and the army tables. Write is the way in: it makes the folders, fills
 * them from the Buildings constant and from inline text, leaves the troops to ArmyTables and hands
 * the same folder back.
 */
namespace Highmarch.Realm.Tests;

/// <summary>Content of few, round values, so that the game's own balance may change without a test.</summary>
internal static class TestTables
{
    /// <summary>Type, level, prestige, cities, five costs, people, seconds, experience, image, icon, needs, effects, carmot.</summary>
    public const string Buildings = """
        ID	LEVEL	PRESTIGE	City	Gold	Food	Wood	Stone	Iron	Population	Time	Exp	Image	Icon	REQUIREMENT	EFFECT	Roziri


        0	1		11111	0	0	0	0	0	0	10	1	x	x	0	3_1*4_2	0
        0	2		11111	0	1001	0	0	0	0	60	60	x	x	0	3_1*4_3	0
        1	1		11111	0	50	100	20	0	0	30	5	x	x	1_0_1	13_10*9_1000*14_10000	0
        1	2		11111	0	200	200	0	0	20	120	40	x	x	1_0_2*8_1_2	13_30*9_2500*14_20000	0
        5	1		11111	0	0	100	0	0	0	30	5	x	x	0	2_100	0
        7	1		10000	0	0	12000	0	0	0	600	5	x	x	0	0	0
        11	1		11111	0	0	100	0	0	0	30	5	x	x	0	0	0
        12	1		11111	0	0	100	0	0	0	30	5	x	x	0	8_20*15_1	0
        19	1		11111	0	0	100	0	0	0	30	5	x	x	0	6_1_10	0
        22	1		11111	0	0	100	0	0	0	30	5	x	x	0	18_20*19_50	0

        """;

    /// <summary>
    /// Needs a folder that holds no data/connection.txt yet: File.Copy does not overwrite, so a
    /// second call on the same folder throws.
    /// </summary>
    public static string Write(string folder)
    {
        // The folders come first because neither File.Copy nor WriteAllText makes one; "data/game"
        // brings its parent "data" with it.
        foreach (var part in new[] { "data/game", "tables" }) Directory.CreateDirectory(Path.Combine(folder, part));
        File.Copy(Path.Combine(TestRealm.Content, "data", "connection.txt"), Path.Combine(folder, "data", "connection.txt"));
        File.WriteAllText(Path.Combine(folder, "tables", "building.tsv"), Buildings);
        // Same layout as Buildings: a header, two blank lines, and data from the fourth line on.
        File.WriteAllText(Path.Combine(folder, "tables", "SkinItem.tsv"), "ID\tSKINID\tITEMID\tBGITEM\tVALIDITYTERM\n\n\n1\t2\t6001\t\t7\n");
        File.WriteAllText(Path.Combine(folder, "data", "game", "itemlist.json"),
            """{"i1": {"category": 2, "price": 1}, "i2": {"category": 2, "price": 5}, "i9": {"category": 1, "price": 10}, "i923": {"category": 1, "price": 50}, "i1202": {"category": 1, "price": 20}, "i4202": {"category": 1, "price": 18, "inBag": 2}, "i4301": {"category": 2, "price": 5}}""");
        File.WriteAllText(Path.Combine(folder, "data", "game", "buildCityReqs.json"),
            """{"c2": {"needItem": 1202, "buildLevel": 1, "unLockLevel": 0}}""");
        ArmyTables.Write(folder);
        return folder;
    }
}
