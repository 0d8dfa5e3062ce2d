/*
 * Holds the shipped content to its checks and then proves that the checks find faults. The first
 * tests load each table as if a server had sent it, and run ContentCheck and Output over the real
 * folder, expecting no problem. The others cause faults on purpose: Check writes a short quest
 * list to a temporary file, and AFaultIsNamedWithItsFileAndLine changes one line in a full copy of
 * the content. Both look for the problem under the right file and line, and remove what they wrote
 * even when an assertion fails.
 */
using Highmarch.Engine;
using Highmarch.Tables;
using ProtoBuf;

namespace Highmarch.Client.Tests;

/// <summary>The tables that the game comes with.</summary>
public sealed class ContentTableTests
{
    [Fact]
    public void EachTableLoadsWhole()
    {
        using var stage = new TestStage();
        foreach (var (_, gds) in GameMain.GdsManager)
        {
            var path = Path.Combine(Folders.Content, "tables", gds.FileName + ".tsv");
            using var reply = new MemoryStream();
            // The file is packed like a server's reply, so the table goes through its own
            // OKHandler and not through a shortcut.
            Serializer.Serialize(reply, new PBMsgGDS { type = gds.FileName, version = 1, data = File.ReadAllText(path) });
            gds.Load.OKHandler(reply.ToArray());
            // Fewer rows than the file has would mean that some were dropped or overwrote each
            // other, for example by a double key.
            Assert.Equal(TableFile.Rows(path).Count(), gds.GetDT().GetCount());
        }
        Assert.True(GdsManagerHelper.GdsesAreAllReloaded(GameMain.GdsManager));
        // A load that only complained in the log would pass the counts above, so the log has to be
        // empty too.
        Assert.Empty(stage.Log.Lines);
    }

    /// <summary>Texts, data files, screens, styles and layouts: one command tells all that is wrong.</summary>
    [Fact]
    public void AllContentIsSound() => Assert.Empty(ContentCheck.Problems(Folders.Content));

    /// <summary>A text that was changed only in a written file would be lost with the next run of the tool.</summary>
    [Fact]
    public void WrittenFilesAreWhatTheirListsAndWritersTell() => Assert.Empty(Output.Problems(Folders.Content));

    /// <summary>
    /// Eight parts, split at |. This is quest 5, which the faulty rows follow on, so it has to be
    /// sound itself.
    /// </summary>
    private const string Sound = "5 | city | building 5 1 | - | food 400, i1 2, u5 10, gems 3 | Roofs | Build one. | It rains.";

    /// <summary>
    /// The line under test is the fourth, after a remark, a blank line and Sound. For the sound row
    /// the third line stays empty, or quest 5 would be there twice. Quest 7 comes last, so "5,7"
    /// names a quest that exists but comes later.
    /// </summary>
    [Theory]
    [InlineData(Sound, "")]
    [InlineData("6 | city | bilding 5 1 | 5 | food 1 | a | b | c", "there is no goal \"bilding 5 1\"")]
    [InlineData("6 | city | building 5 x | 5 | food 1 | a | b | c", "there is no goal \"building 5 x\"")]
    [InlineData("6 | town | special 1 | 5 | food 1 | a | b | c", "there is no group \"town\"")]
    [InlineData("6 | city | special 1 | 5,7 | food 1 | a | b | c", "quest 7 comes later, or is this one")]
    [InlineData("6 | city | special 1 | 8 | food 1 | a | b | c", "there is no quest \"8\" to follow on")]
    [InlineData("6 | city | special 1 | 5 | i999999 1 | a | b | c", "there is no item \"999999\"")]
    [InlineData("6 | city | special 1 | 5 | u999 1 | a | b | c", "there is no troop \"999\"")]
    [InlineData("6 | city | special 1 | 5 | silver 1 | a | b | c", "\"silver 1\" is no gift")]
    [InlineData("6 | city | special 1 | 5 | food 1 | a | | c", "it has no objective")]
    [InlineData("6 | city | special 1 | 5 | food 1 | a | b", "7 parts, not eight")]
    public void AFaultyQuestIsNamedWithItsLine(string line, string told) =>
        Check(["# a remark", "", told == "" ? "" : Sound, line, "7 | city | special 2 | - | food 1 | a | b | c"], told);

    [Fact]
    public void NoQuestComesBetweenTheTutorials()
    {
        // Remarks and blank lines at the head are skipped, and the five lines behind them are
        // taken.
        var lessons = File.ReadLines(Output.ListAt("quests.txt")).SkipWhile(line => line is "" or ['#', ..]).Take(5).ToArray();
        Check([.. lessons[..3], Sound, .. lessons[3..]], "the first tutorial's quest 2011 has to come before it");
    }

    private static void Check(string[] lines, string told)
    {
        var list = Path.GetTempFileName();
        try
        {
            File.WriteAllLines(list, lines);
            // The whole result is compared, so a fault may not draw others after it.
            Assert.Equal(told == "" ? [] : [$"{list}:4: {told}"], QuestCheck.Problems(list, Folders.Content));
        }
        finally
        {
            File.Delete(list);
        }
    }

    /// <summary>
    /// Each row gives a file, the line to search from, the right text, the wrong one and what must
    /// be told. In technology 1019, turning level 2 into 3 leaves a gap and turning it into 1 makes
    /// a double.
    /// </summary>
    [Theory]
    [InlineData("tables/gear.tsv", 5, "10203001", "10203099", "skill: there is no gearSkill \"10203099\"")]
    [InlineData("tables/gear.tsv", 6, "\t1:1:2:2:3\t", "\t1:1:2\t", "tierExp: 5 entries beside the 3 of tierSlot")]
    [InlineData("tables/technology.tsv", 5, "1019\t2\t", "1019\t3\t", "1019^3 follows on none")]
    [InlineData("tables/technology.tsv", 5, "1019\t2\t", "1019\t1\t", "1019^1 stands in line 4 already")]
    [InlineData("tables/PveBoss.tsv", 4, "Campaign.Boss_101100001", "nobody", "NAME: there is no text \"nobody\"")]
    [InlineData("tables/Vip.tsv", 7, "\t", " ", "1 columns, not 23")]
    [InlineData("texts/en/menus.txt", 3, ":", " ", "\"Common.Lv Lv.\" is no key with a text")]
    [InlineData("texts/en/menus.txt", 3, "Common.Lv", "Common.GetMore", "Common.GetMore stands in")]
    [InlineData("texts/en/errors.txt", 21, "the level {0}", "the level {0", "Error.err_1933 has a brace without its other half")]
    [InlineData("data/game/itemlist.json", 3, ":", "", "Expected ':'")]
    [InlineData("objects/menu/ConfirmDialog.xml", 3, "<title", "<titel", "titel")]
    [InlineData("objects/menu/ConfirmDialog.xml", 4, "dialog.text", "dialog.txt", "dialog.txt")]
    [InlineData("layouts/NoticeBar.low.xml", 3, "ObjToUI", "ObjToUi", "Not found data type: ObjToUi")]
    public void AFaultIsNamedWithItsFileAndLine(string file, int line, string right, string wrong, string told)
    {
        var content = Directory.CreateTempSubdirectory("highmarch").FullName;
        try
        {
            // The whole content is copied because a fault may show only against another file, such
            // as a gear's skill that no other table has.
            foreach (var from in Directory.EnumerateFiles(Folders.Content, "*", SearchOption.AllDirectories))
            {
                var to = Path.Combine(content, Path.GetRelativePath(Folders.Content, from));
                Directory.CreateDirectory(Path.GetDirectoryName(to)!);
                File.Copy(from, to);
            }
            var path = Path.Combine(content, file);
            var lines = File.ReadAllLines(path);
            // The search goes down from the given line. When nothing is found, line becomes 0 and
            // the next statement throws, so a stale row fails instead of testing nothing.
            line = Array.FindIndex(lines, line - 1, text => text.Contains(right, StringComparison.Ordinal)) + 1;     // content grows
            // Replace changes every match in the line: in Vip.tsv all tabs go, and 23 columns
            // become 1.
            lines[line - 1] = lines[line - 1].Replace(right, wrong);
            File.WriteAllLines(path, lines);
            // Other problems may stand beside this one, since one fault can lead to more.
            Assert.Contains(ContentCheck.Problems(content), problem => problem.StartsWith($"{path}:{line}: ", StringComparison.Ordinal) && problem.Contains(told));
        }
        finally
        {
            Directory.Delete(content, true);
        }
    }
}
