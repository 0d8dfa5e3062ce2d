/*
 * Checks that pictures named by the game's tables, or found by a row's number, exist. Root finds
 * the repository, the tests read the tables from its content folder, and names are looked up in
 * the painting book. Missing names are gathered first and reported together, so one run shows the
 * whole list for a table.
 */
namespace Highmarch.Client.Tests;

public class PictureNamesInTablesTests
{
    /// <summary>Columns that name pictures, and what the game sets before the name.</summary>
    [Theory]
    [InlineData("building.tsv", "Icon")]
    [InlineData("HeroBasic.tsv", "ICON", "HEAD_ICON", "HEADBACKGROUND_ICON")]
    [InlineData("HeroSkin.tsv", "SKIN_IMG", "SKIN_HEAD_IMG")]
    [InlineData("HeroSkillFate.tsv", "ICON")]
    [InlineData("KnightBasic.tsv", "ICON")]
    [InlineData("Language.tsv", "flagicon")]
    [InlineData("PveBoss.tsv", "LEVEL_BOSS_ICON", "HIDDEN_BOSS_ICON", "BOSS_BG")]
    [InlineData("PveChapter.tsv", "ICON")]
    [InlineData("PveLevel.tsv", "ICON")]
    [InlineData("Relic.tsv", "PICTURE")]
    [InlineData("RecallQuest.tsv", "IMAGE")]
    [InlineData("gear.tsv", "pic", "smallPic", "tierPic", "tierSmallPic")]
    [InlineData("technology.tsv", "ICON")]
    [InlineData("ExpeditionLeader.tsv", "ICON", "HEAD_ICON", "HEADBACKGROUND_ICON")]
    [InlineData("ExpeditionBuff.tsv", "ICON")]
    [InlineData("AVABuffList.tsv", "ICON")]
    public void EveryPictureThatATableNamesIsThere(string table, params string[] columns)
    {
        string content = Path.Combine(Root(), "content");
        var lines = File.ReadAllLines(Path.Combine(content, "tables", table));
        var heads = lines[0].Split('\t');
        var book = PaintingBook.All();
        var art = new DirectoryInfo(Path.Combine(content, "art"));
        // The art folder may be absent, which leaves the set empty. Files are compared without
        // their extension, as the tables name pictures without one.
        var files = art.Exists ? art.EnumerateFiles("*", SearchOption.AllDirectories).Select(f => Path.GetFileNameWithoutExtension(f.Name)).ToHashSet() : [];
        var missing = new SortedSet<string>();
        foreach (var column in columns)
        {
            // A missing column fails at once; otherwise a renamed one would be left unchecked.
            int at = Array.IndexOf(heads, column);
            Assert.True(at >= 0, $"{table} has no column {column}");
            // The rows of data begin at the fourth line. A cell may name several pictures, so
            // "a:b" is checked as "a" and "b", while an empty cell or "0" names none.
            foreach (var name in lines.Skip(3).Where(l => l.Length > 0).SelectMany(l => l.Split('\t')[at].Split(':')))
                if (name is not ("" or "0") && book.Find(name) == null && !files.Contains(name)) missing.Add(name);
        }
        Assert.True(missing.Count == 0, $"{table} names pictures that nobody paints: {string.Join(", ", missing)}");
    }

    /// <summary>Pictures that are found by a row's number. Nothing is dressed by number 0.</summary>
    [Fact]
    public void WhateverHasANumberHasItsPicture()
    {
        var (book, missing) = (PaintingBook.All(), new List<string>());
        // The first character of an item's key is dropped and the rest put in place of #, so a key
        // that ends in 200 after its first character needs the picture "i200".
        Look("i#", JSONParse.ParseStatic(File.ReadAllText(Path.Combine(Root(), "content", "data", "game", "itemlist.json")))!.Select(item => item.Key[1..]));
        // The number is the first column of a row: 12 in CitySkin needs "skinres_12_c".
        foreach (var (table, name) in new[] { ("troop", "ui_#"), ("CitySkin", "skinres_#_c"), ("MarchSkin", "marchSkin_#") })
            Look(name, File.ReadLines(Path.Combine(Root(), "content", "tables", table + ".tsv")).Skip(3).Select(line => line.Split('\t')[0]));
        Assert.True(missing.Count == 0, $"nobody paints {string.Join(", ", missing)}");

        // Asks the painting book alone; a file in the art folder doesn't count here, unlike in the
        // test above.
        void Look(string name, IEnumerable<string> numbers) =>
            missing.AddRange(numbers.Where(number => number != "0").Select(number => name.Replace("#", number, StringComparison.Ordinal)).Where(picture => book.Find(picture) == null));
    }

    /// <summary>
    /// Climbs from the folder of the test program until one holds the solution file, so the tests
    /// don't depend on the working directory. It throws when the top is reached without finding it.
    /// </summary>
    static string Root()
    {
        for (var d = new DirectoryInfo(AppContext.BaseDirectory); d != null; d = d.Parent)
            if (File.Exists(Path.Combine(d.FullName, "Highmarch.slnx"))) return d.FullName;
        throw new DirectoryNotFoundException("No Highmarch.slnx above " + AppContext.BaseDirectory);
    }
}
