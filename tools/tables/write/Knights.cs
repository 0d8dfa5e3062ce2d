/*
 * Writes the knights' base table and names, the items that bring, raise or free them, and the
 * tables of what levels cost. A knight is known by a number: his place in a city's row, or
 * FirstHired plus his place among the hired. The items go into the shared store of Items, so Write
 * has to run before Items.Write puts that store out.
 */
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The knights: sixteen names in each of the five cities, and knights that letters bring.</summary>
public static class Knights
{
    /// <summary>
    /// FirstHired starts the ids of both the hired knights and their letters; with eight names they
    /// run from 6001 to 6008. A long list of hired knights would reach the medal at 6051.
    /// </summary>
    const int FirstHired = 6001, Medal = 6051, Spur = 6052, Pardon = 6053;
    /// <summary>
    /// The two kinds of training in KnightTraining: one level more, or straight to the given level.
    /// </summary>
    const int OneLevel = 5, ToLevel = 4;
    const string File = "knight-names";

    /// <summary>
    /// A row is a city, and the place in it plus one is the knight's id, so moving a name gives it
    /// to another knight. KnightBasic counts only the first row: keep the rows equally long, or
    /// names and knights no longer match.
    /// </summary>
    static readonly string[][] names =
    [
        ["Aldous", "Berwin", "Cedric", "Dunstan", "Edmund", "Faramond", "Godric", "Hamelin", "Ivo", "Jocelin", "Kenric", "Leofric", "Milo", "Norbert", "Osmund", "Percival"],
        ["Quentin", "Roland", "Sigmund", "Thurstan", "Ulric", "Valerian", "Warin", "Yvain", "Anselm", "Baldwin", "Conrad", "Drogo", "Everard", "Fulk", "Gerard", "Hubert"],
        ["Isengrim", "Jordan", "Lambert", "Merek", "Neville", "Odo", "Philip", "Reynard", "Simon", "Tancred", "Umfrey", "Vivian", "Walter", "Alard", "Bertram", "Clement"],
        ["Denys", "Elias", "Florian", "Gilbert", "Harding", "Ingram", "Jerome", "Lucas", "Martin", "Nigel", "Oliver", "Pagan", "Ralf", "Savaric", "Theobald", "Urban"],
        ["Vauquelin", "Wymond", "Adelard", "Bruno", "Crispin", "Damian", "Eustace", "Ferrand", "Gervase", "Humbert", "Julian", "Laurence", "Maurice", "Noel", "Osbern", "Piers"],
    ];
    /// <summary>
    /// The place sets the id of knight and letter, so new names belong at the end.
    /// </summary>
    static readonly string[] hired = ["Red Roderic", "Silent Hugh", "One-Eyed Guy", "Lucky Matthew", "Black Aubrey", "Laughing Tom", "Iron Ysolt", "White Rosamund"];

    /// <summary>Levels that bound the tiers of promotion.</summary>
    static readonly int[] tiers = [100, 150, 200, 250, 300];

    /// <summary>Whether the item is a letter that brings a knight.</summary>
    public static bool Comes(int item) => item >= FirstHired && item < FirstHired + hired.Length;

    public static void Write()
    {
        // Local knights have type 1 and hired ones type 2. There is one row for an id, not one for
        // each city, and its name key points to the first city.
        Output.Table("KnightBasic", Enumerable.Range(1, names[0].Length).Select(id => Knight(id, $"gi1_{id}", $"Generals.city1_GenName{id}", 1))
            .Concat(hired.Select((_, i) => Knight(FirstHired + i, $"gi3_{i + 1}", $"Generals.city1_GenName{FirstHired + i}", 2))));
        for (var city = 0; city < names.Length; city++)
        {
            // The same numbers get a text under each city's prefix: knight 2 is Berwin in city1
            // and Roland in city2. Hired knights keep their name everywhere, so the next loop
            // repeats it for every city.
            for (var i = 0; i < names[city].Length; i++) Output.Text(File, $"Generals.city{city + 1}_GenName{i + 1}", names[city][i]);
            for (var i = 0; i < hired.Length; i++) Output.Text(File, $"Generals.city{city + 1}_GenName{FirstHired + i}", hired[i]);
        }
        // The letter has the same id as the knight it brings. Comes relies on this when it tells
        // letters by their range of ids.
        for (var i = 0; i < hired.Length; i++) Items.Add(FirstHired + i, Items.General, 600, $"Letter to {hired[i]}", $"{hired[i]} enters your service, in a city with fewer than {Buildings.MostKnights} knights.");
        Experience();
    }

    /// <summary>
    /// Tiers, requirements and coefficients are parallel lists joined by *, five values in each; a
    /// new tier needs a value in all of them. Requirements use the place of the tier, not its
    /// level: type 1 needs 5, 10, 15, 20 and 25 medals, type 2 twice as many, so its first entry is
    /// 6051_10.
    /// </summary>
    static DataTable.KnightBasic Knight(int id, string icon, string name, int type) => new()
    {
        ID = id,
        ICON = icon,
        NAME = name,
        TYPE = type,
        PROMOTIONTIER = string.Join('*', tiers),
        REQUIREMENTS = string.Join('*', tiers.Select((_, tier) => $"{Medal}_{(tier + 1) * 5 * type}")),
        EXPERIENCECOEF = "25*32*40*50*65",
        ATTACKCOEF = type == 1 ? "1.05*1.1*1.16*1.23*1.3" : "1.1*1.18*1.27*1.37*1.5",
        LIFECOEF = type == 1 ? "1.05*1.1*1.16*1.23*1.3" : "1.1*1.18*1.27*1.37*1.5",
        EQUIPELEVATE = "0",
        EQUIPCOEF = "0",
    };

    /// <summary>
    /// Adds the items first and then the two tables that refer to them by id. The accolades in
    /// raises feed both the items and KnightTraining, so that text and effect stay together.
    /// </summary>
    static void Experience()
    {
        Items.Add(361, Items.Combat, 15, "Training Sword", "A knight gains a little experience. One with a rank gains one level.");
        Items.Add(362, Items.Combat, 60, "Tournament Lance", "A knight gains experience. One with a rank gains one level.");
        Items.Add(363, Items.Combat, 250, "Chronicle of Battles", "A knight gains much experience. One with a rank gains one level.");
        Items.Add(Medal, Items.General, 80, "Medal of Valour", "Knights need it to rise in rank, and for each level above 200.");
        Items.Add(Spur, Items.General, 30, "Golden Spur", "Knights of rank need it for each level up to 200.");
        Items.Add(Pardon, Items.General, 0, "Royal Pardon", "Frees a knight from his cell, and he serves you.");
        (int Item, int Level, int Price, string Takes)[] raises = [(2300, 200, 700, "Golden Spurs"), (2350, 250, 700, "Medals of Valour")];
        foreach (var (item, level, price, takes) in raises)
            Items.Add(item, Items.General, price, $"Accolade of Level {level}", $"From level {level - 50} on: level {level} at once, for its {takes}.");
        // One level for knights below a level: 2201 below 205, 2202 below 210 ... 2210 below 250.
        for (var i = 1; i <= 10; i++) Items.Add(2200 + i, Items.General, 0, $"Veteran's Lesson {i}", $"A knight from level 99 to {199 + 5 * i} rises by one level.");
        // The bounds rise from row to row, and the item changes from spur to medal after 200. The
        // descriptions of both items name that bound, so change them together.
        Output.Table<DataTable.KnightLevelUpItems>("KnightLevelUpItems",
        [
            new() { MAX_KNIGHTLV = 150, ITEMID = Spur, PERLEVELCOUNT = 1 }, new() { MAX_KNIGHTLV = 200, ITEMID = Spur, PERLEVELCOUNT = 2 },
            new() { MAX_KNIGHTLV = 250, ITEMID = Medal, PERLEVELCOUNT = 1 }, new() { MAX_KNIGHTLV = 300, ITEMID = Medal, PERLEVELCOUNT = 2 },
            new() { MAX_KNIGHTLV = 350, ITEMID = Medal, PERLEVELCOUNT = 3 },
        ]);
        // For lessons MAXLEVEL is the first level that is too high: 2201 has 205, and its
        // description ends at 204. For accolades it is the level reached, 200 or 250.
        Output.Table("KnightTraining", Enumerable.Range(1, 10).Select(i => new DataTable.KnightTraining { ITEMID = 2200 + i, MAXLEVEL = 200 + 5 * i, TYPE = OneLevel })
            .Concat(raises.Select(raise => new DataTable.KnightTraining { ITEMID = raise.Item, MAXLEVEL = raise.Level, TYPE = ToLevel })));
    }
}
