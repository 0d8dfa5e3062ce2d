using Highmarch.Engine;
using Highmarch.Tables;
using ProtoBuf;

namespace Highmarch.Client.Tests;

/// <summary>The tables that the game comes with.</summary>
public sealed class ContentTableTests
{
    [Fact]
    public void AllTablesAreSound() => Assert.Empty(TableCheck.Problems(Folders.Content));

    [Fact]
    public void EachTableLoadsWhole()
    {
        using var stage = new TestStage();
        foreach (var (_, gds) in GameMain.GdsManager)
        {
            var path = Path.Combine(Folders.Content, "tables", gds.FileName + ".tsv");
            using var reply = new MemoryStream();
            Serializer.Serialize(reply, new PBMsgGDS { type = gds.FileName, version = 1, data = File.ReadAllText(path) });
            gds.OKHandler(reply.ToArray());
            Assert.Equal(TableFile.Rows(path).Count(), gds.GetDT().GetCount());
        }
        Assert.True(GdsManagerHelper.GdsesAreAllReloaded(GameMain.GdsManager));
        Assert.Empty(stage.Log.Lines);
    }

    [Theory]
    [InlineData("gear", 5, "10203001", "10203099", "gear.tsv:5: skill: there is no gearSkill \"10203099\"")]
    [InlineData("gear", 6, "\t1:1:2:2:3\t", "\t1:1:2\t", "gear.tsv:6: tierExp: 5 entries beside the 3 of tierSlot")]
    [InlineData("technology", 5, "1019\t2\t", "1019\t3\t", "technology.tsv:5: 1019^3 follows on none")]
    [InlineData("technology", 5, "1019\t2\t", "1019\t1\t", "technology.tsv:5: 1019^1 stands in line 4 already")]
    [InlineData("PveBoss", 4, "Campaign.Level_101100001", "nobody", "PveBoss.tsv:4: NAME: there is no text \"nobody\"")]
    [InlineData("Vip", 7, "\t", " ", "Vip.tsv:7: 1 columns, not 23")]
    public void AFaultIsNamedWithItsFileAndLine(string table, int line, string right, string wrong, string told)
    {
        var content = Directory.CreateTempSubdirectory("highmarch").FullName;
        try
        {
            foreach (var folder in new[] { "tables", "texts/en", "data/game" })
            {
                Directory.CreateDirectory(Path.Combine(content, folder));
                foreach (var file in Directory.EnumerateFiles(Path.Combine(Folders.Content, folder))) File.Copy(file, Path.Combine(content, folder, Path.GetFileName(file)));
            }
            var path = Path.Combine(content, "tables", table + ".tsv");
            var lines = File.ReadAllLines(path);
            Assert.Contains(right, lines[line - 1]);
            lines[line - 1] = lines[line - 1].Replace(right, wrong);
            File.WriteAllLines(path, lines);
            Assert.Contains(TableCheck.Problems(content), problem => problem.Contains(told));
        }
        finally
        {
            Directory.Delete(content, true);
        }
    }
}
