/*
 * Builds one large JSON seed and a long list of texts, and times how the client parses, writes,
 * ciphers and looks them up. Each public method does its preparation first and returns an action,
 * so what stands before the return stays out of the repeated work. The seed is made once for the
 * class and shared. The cipher benchmarks go through Connect, which replaces the current stage.
 */
using System.Text;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>What every reply goes through: deciphering and reading. A grown account's seed has about a million letters.</summary>
public static class CoreBench
{
    private static readonly string Seed = MakeSeed(1_000_000);

    public static Action ParseSeed()
    {
        var parser = new JSONParse();
        return () => parser.Parse(Seed);
    }

    public static Action ReadSeed()
    {
        var seed = new JSONParse().Parse(Seed)!;
        return () =>
        {
            // Entry i of the queue keeps its object under "city" + i % 9, so a path with city7
            // exists for a7 and a16 but not for a8: found and missing paths are both timed. The
            // 500 entries are read twice per call.
            for (var i = 0; i < 1000; i++) _Global.INT32(seed.At("queue", "a" + i % 500, "city7", "id"));
        };
    }

    public static Action WriteSeed()
    {
        var seed = new JSONParse().Parse(Seed)!;
        return () => seed.ToString();
    }

    public static Action EncipherSeed()
    {
        Connect();
        return () => DESHelper.DESEnCode_AES(Seed);
    }

    public static Action DecipherSeed()
    {
        Connect();
        // Enciphered here, outside the action, so that deciphering alone is timed.
        var text = DESHelper.DESEnCode_AES(Seed);
        return () => DESHelper.DESDeCode_AES(text, "");
    }

    /// <summary>As they come from the server.</summary>
    public static Action LoadTexts() => () => new WYXString().Init(Texts);

    /// <summary>As they were stored by an earlier run.</summary>
    public static Action LoadStoredTexts()
    {
        var file = new FileInfo(Path.Combine(Directory.CreateTempSubdirectory("bench").FullName, "s_en.txt"));
        File.WriteAllText(file.FullName, Texts);
        // The action reads the file on every call, so the folder has to live until the process
        // ends.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => file.Directory!.Delete(true);
        return () => new WYXString().Init(file);
    }

    /// <summary>What a busy screen asks for in every frame: a thousand texts, the city and the time as often.</summary>
    public static Action LookUps()
    {
        WidgetBench.New(new SkiaPainter());
        Datas.Instance.loadStringsFromLocal();
        _ = GameMain.Instance;
        return () =>
        {
            var sum = 0L;
            for (var i = 0; i < 1000; i++) sum += Datas.getArString("Common.OK_Button").Length + GameMain.Instance.getCurCityId() + GameMain.unixtime;
            // Keeps the sum in use, so that the JIT can't drop the look-ups as dead code.
            GC.KeepAlive(sum);
        };
    }

    /// <summary>
    /// A property: the 15,000 lines are joined anew at every read. The doubled backslash leaves a
    /// literal \n inside the text, while the last \n ends the line, and {{0}} comes out as {0}.
    /// </summary>
    private static string Texts =>
        string.Concat(Enumerable.Range(0, 15_000).Select(i => $"Area{i % 40}.Text_{i}:What the button number {i} tells\\n its player, {{0}} times\n"));

    private static void Connect()
    {
        Stage.Current = new();
        Stage.Current.Set(new Connection("subDomain =\nmainDomain =\npassPhrase = 0123456789abcdef"));
    }

    private static string MakeSeed(int length)
    {
        var text = new StringBuilder("{\"ok\":true,\"queue\":[");
        // The length is checked before an entry is added, so the result ends slightly above it.
        // Entry 42 sits under city6 and has "end":1700000042, since the eight padded digits follow
        // the 17.
        for (var i = 0; text.Length < length; i++)
            text.Append(i == 0
                ? ""
                : ",")
                .Append(
                    $$$"""{"city{{{i % 9}}}":{"id":{{{i}}},"type":"{{{i % 60}}}","name":"Ruler {{{i}}}","x":{{{i % 800}}},"y":{{{i * 7 % 800}}},"gold":[{{{i * 1234L}}},{{{i % 100}}}.5,"{{{i * 17}}}"],"end":17{{{i:00000000}}},"done":false,"note":null}}""");
        return text.Append("]}").ToString();
    }
}
