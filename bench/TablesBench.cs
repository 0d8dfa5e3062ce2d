/*
 * Sets up two benchmarks, one that loads a folder of enciphered table files and one that reads
 * values of gear. Each public method does its preparation at once and returns the action to be
 * measured, so the preparation stays out of the measurement. Start writes its own files through
 * Write, with made-up rows in the shape of each table's row type. Services builds the set of
 * services for a stage, and WidgetBench takes it from here too.
 */
using System.Diagnostics;
using System.Reflection;
using System.Text;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>The tables of a start: 59 enciphered cache files with 4 MB of text and 50,000 rows. Aim: 300 ms, the first time too.</summary>
public static class TablesBench
{
    /// <summary>
    /// Tables only serves to share out the rows: 50,000 / 59 + 1 gives 848 rows in each file, and
    /// 59 files then hold 50,032.
    /// </summary>
    const int Rows = 50_000, Tables = 59, Letters = 4_000_000;

    public static Action Start()
    {
        var folder = Directory.CreateTempSubdirectory("highmarch-bench").FullName;
        // The folder has to last as long as the process, since each run of the returned action
        // reads the files again.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
        var services = Services(folder);
        Stage.Current = new Stage { Services = services };
        foreach (var gds in GameMain.GdsManager.GetGdsesOfCategory(GdsCategory.Default)!) Write(folder, gds);
        // The first load is timed here, because by the time the returned action runs, the code it
        // needs has already run once.
        var first = Stopwatch.StartNew();
        Load();
        Console.WriteLine($"Tables.Start, the first time: {first.Elapsed.TotalMilliseconds:0} ms");
        return Load;

        void Load()
        {
            Stage.Current = new Stage { Services = services };
            GdsManagerHelper.LoadGdsesOfCategoryFromLocal(GameMain.GdsManager, GdsCategory.Default);
            // Guards the measurement against a load that quietly finds too little. With 848 rows
            // in each file, 58 tables give 49,184 rows and the run fails.
            if (GameMain.GdsManager.Sum(entry => entry.Value.GetDT().GetCount()) < Rows) throw new InvalidOperationException("Rows are missing.");
        }
    }

    /// <summary>A storage of 300 pieces opens: nine values of each.</summary>
    public static Action Gear()
    {
        Stage.Current = new Stage { Services = Services(Path.GetTempPath()) };
        var gear = GameMain.GdsManager.GetGds<GDS_Gear>()!;
        gear.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", "gear.tsv")));
        var ids = gear.GetItemDictionary().Keys.Select(int.Parse).ToArray();
        return () =>
        {
            for (var i = 0; i < 300; i++)
            {
                // Star runs from 0 to 4 and tier from 1 to 5, in step with each other: piece 7 has
                // star 2 and tier 3. The ids start over when there are fewer than 300.
                var (id, star, tier) = (ids[i % ids.Length], i % 5, 1 + i % 5);
                _ = gear.GetAttack(id, star, tier) + gear.GetLife(id, star, tier) + gear.GetMight(id, star, tier) + gear.GetSpeed(id, star) + gear.GetLoad(id, star)
                    + gear.GetTroop(id, star) + gear.GetExperence(id, star) + gear.GetColorIndex(id, tier) + gear.GetToExperence(id, tier);
            }
        };
    }

    internal static Services Services(string folder) => Services(new ContentFiles(Folders.Content, folder, folder));

    internal static Services Services(ContentFiles files)
    {
        var log = new NoLog();
        // Web and Desktop are null, so nothing that runs on such a stage may reach for them.
        return new() { Files = files, Log = log, Settings = new FileSettings(Path.Combine(files.Data, "settings"), log), Web = null!, Sound = new SilentSound(), Desktop = null! };
    }

    static void Write(string folder, NewGDS gds)
    {
        // The first generic type among the base types names the row type, and its public instance
        // fields are the columns.
        var type = gds.GetType();
        while (!type.IsGenericType) type = type.BaseType!;
        var columns = type.GetGenericArguments()[0].GetFields(BindingFlags.Public | BindingFlags.Instance);
        // A row has 80 letters to spend, and each column gives one of them to its tab or line end.
        // Ten columns get 80 / 10 - 1 = 7 letters each; with very many columns the width stays at
        // 2.
        var width = Math.Max(2, Letters / Rows / columns.Length - 1);
        // The first column is the row's number, so no key occurs twice in a file. A number column
        // takes the first digit of the row and fills up with fives: row 12 at width 7 gives
        // 1555555. Nine digits at most keep it within an int.
        var text = "\n\n\n" + string.Concat(Enumerable.Range(1, Rows / Tables + 1).Select(row => string.Join('\t', columns.Select((column, i) =>
            i == 0 ? row.ToString() : column.FieldType == typeof(int) ? row.ToString()[..1].PadRight(Math.Min(width, 9), '5') : new string('x', width))) + "\n"));
        Directory.CreateDirectory(Path.Combine(folder, "txt"));
        SealedFile.Write(Path.Combine(folder, "txt", gds.FileName + "_1_0_n.txt"), Encoding.ASCII.GetBytes(DESHelper.DESEnCode_AES(text)));
    }

    sealed class NoLog : ILog
    {
        public event Action<LogLine>? Written { add { } remove { } }
        public void Write(LogKind kind, string text, string stack = "") => Console.Error.WriteLine(text);
    }
}
