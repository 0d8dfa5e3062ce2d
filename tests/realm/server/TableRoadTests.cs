/*
 * Runs a whole client against a realm with edited tables and follows each table from gds.php into
 * the client's cache folder and back at the next start. The proof is mostly in counts: Fetched
 * reads the realm's journal, which goes on while the game restarts, so its numbers add up over a
 * test. Rows shows what the client has in memory, and the files in Cache show what it will find
 * next time. Other tests spoil or delay answers on their way to see what the client then asks, of
 * the realm or of the player.
 */
using Highmarch.Client;
using ProtoBuf;

namespace Highmarch.Realm.Tests;

/// <summary>The game-data tables between the realm, the client's cache and the next start.</summary>
public sealed class TableRoadTests : IDisposable
{
    private readonly TestRealm realm = TestRealm.OfEditedTables();

    public void Dispose() => realm.Dispose();

    [Fact]
    public void TablesAreFetchedOnceAndAgainWhenTheyChangeOrTheirFilesAreDamaged()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        GdsManagerHelper.LoadGdsesOfCategory(GameMain.GdsManager, GdsCategory.Pve);   // as entering the campaign does
        game.Until("the campaign's tables", () => GdsManagerHelper.GdsesOfCategoryAreLoaded(GameMain.GdsManager, GdsCategory.Pve));
        var served = Rows();
        Assert.All(served, table => Assert.True(table.Rows > 0, table.Name));
        // One fetch and one file for each of the 65 tables. The later totals build on this: 66
        // after the edit, 68 after the two damaged files.
        Assert.Equal((65, 65, 65), (served.Count, Fetched(), Directory.GetFiles(Cache, "*_n.txt").Length));
        Assert.True(GdsManagerHelper.GdsesAreAllReloaded(GameMain.GdsManager));

        StartAnew(game);
        Assert.Equal(65, Fetched());                             // all came from the cache
        Assert.Equal(served, Rows());
        // IsReloaded tells fetched tables from cached ones: it held for all after the first start
        // and holds for none now.
        Assert.DoesNotContain(GameMain.GdsManager, table => table.Value.Load.IsReloaded);

        // While the game runs, a table is edited.
        var text = File.ReadAllText(Path.Combine(TestRealm.Content, "tables", "Vip.tsv"));
        var last = text.TrimEnd().Split('\n')[^1].Split('\t');
        var level = GameMain.GdsManager.GetGds<GDS_Vip>()!.GetVipMaxLevel() + 1;
        // The new row is the last one with its level raised by one. The text is trimmed first, so
        // that no blank row comes between them.
        realm.Edit("tables/Vip.tsv", text.TrimEnd() + '\n' + string.Join('\t', [$"{level}", .. last[1..]]) + '\n');
        game.Until("the new level", () => GameMain.GdsManager.GetGds<GDS_Vip>()!.GetVipMaxLevel() == level);
        Assert.Equal(66, Fetched());

        // Two files suffer between two starts.
        File.WriteAllText(Cached("building"), "");
        // One file is emptied and the other loses its last three characters, so that a cut file is
        // tested as well as an empty one. Each costs one fetch: 66 and 2 are 68.
        File.WriteAllText(Cached("troop"), File.ReadAllText(Cached("troop"))[..^3]);
        StartAnew(game);
        Assert.Equal(68, Fetched());
        Assert.Equal(level, GameMain.GdsManager.GetGds<GDS_Vip>()!.GetVipMaxLevel());
        // Vip is left out because it has gained a row since the first count.
        Assert.Equal(served.Where(table => table.Name != "Vip"), Rows().Where(table => table.Name != "Vip"));

        // A further start without a fetch shows that the repaired tables were written to the cache
        // again.
        StartAnew(game);
        Assert.Equal(68, Fetched());
        Assert.Empty(game.Faults);
    }

    /// <summary>Nothing that was changed on its way is used, now or at a later start.</summary>
    [Fact]
    public void ChangedAnswersAreAskedForAgain()
    {
        using var game = new RunningGame(realm);
        foreach (var endpoint in (string[])["upgrade.php", "gds.php"])
            game.Line.Change(endpoint, bytes =>
            {
                // One bit in the middle is flipped and the length stays the same, so only a check
                // of the content can notice it.
                bytes[bytes.Length / 2] ^= 1;
                return bytes;
            }, 2);
        game.Until("the question for the tables", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.UntilCity();
        // No campaign is entered here, so 59 tables are stored and not 65. The texts have no file
        // yet; the next start must bring it.
        Assert.Equal((59, 0), (Directory.GetFiles(Cache, "*_n.txt").Length, Directory.GetFiles(Cache, "s_*.txt", SearchOption.AllDirectories).Length));
        game.Restart();
        Assert.Single(Directory.GetFiles(Cache, "s_*.txt", SearchOption.AllDirectories));
    }

    [Fact]
    public void ATableThatArrivesLateCanStillAskForARestart()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        // The realm's own answer is held back for a minute, so that the test can hand over a reply
        // of its own first.
        realm.Realm.Troubles.Make("gds.php", Trouble.Delay, 1, TimeSpan.FromMinutes(1));
        GameMain.Instance.checkGDSReload(JSONParse.ParseStatic("""{"Vip":7}"""));
        game.Play(3);
        Assert.False(ErrorMgr.Instance.IsShowError());

        using var reply = new MemoryStream();
        // The data is empty, so the question below can only come from the restart mark.
        Serializer.Serialize(reply, new PBMsgGDS { type = "Vip", version = 7, data = "", restart = true });
        GameMain.GdsManager.GetGds<GDS_Vip>()!.Load.OKHandler(reply.ToArray());
        game.Until("the question", () => ErrorMgr.Instance.IsShowError(), 5);
        Assert.Equal(Datas.getArString("PopUpInfor.InGame_Restart_Content"), ErrorMgr.Instance.m_errorDialog.errorMsg!.txt);
    }

    private static string Cache => Path.Combine(GameMain.GetApplicationDataSavePath(), "txt");

    /// <summary>
    /// Fails unless exactly one file fits, so an old version left beside the new one would show
    /// here too.
    /// </summary>
    private static string Cached(string table) => Assert.Single(Directory.GetFiles(Cache, table + "_*.txt"));

    private int Fetched() => realm.Realm.Journal.Visits.Count(visit => visit.Endpoint == "gds.php");

    /// <summary>
    /// Name and row count are compared by value, which lets lists from two runs be set against each
    /// other.
    /// </summary>
    private static List<(string Name, int Rows)> Rows() => [.. GameMain.GdsManager.Select(table => (table.Value.FileName, table.Value.GetDT().GetCount()))];

    /// <summary>The next run, as far as the campaign.</summary>
    private static void StartAnew(RunningGame game)
    {
        game.Restart();
        GdsManagerHelper.LoadGdsesOfCategory(GameMain.GdsManager, GdsCategory.Pve);
        game.Until("the campaign's tables", () => GdsManagerHelper.GdsesOfCategoryAreLoaded(GameMain.GdsManager, GdsCategory.Pve));
    }
}
