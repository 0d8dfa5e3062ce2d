using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>A client that hears messages of the server, with a menu in front that writes down what the menus are told.</summary>
public abstract class NewsTest : NetTest
{
    protected NewsTest()
    {
        Stage.Objects.Classes.Add(typeof(NewsTest).Assembly);
        Files["Prefabs/menu/Listener"] = "<Listener/>";
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.PushMenu("Listener", null, "trans_immediate");
        for (var i = 0; i < 20; i++) Stage.Step(0.02f);
        GameMain.unixtime = Now;
        _ = Told;
    }

    protected const long Now = 1_700_000_000;

    protected static HashObject Seed => GameMain.Instance.getSeed();

    protected static void Grow(string tree)
    {
        Seed.Table = JSONParse.ParseStatic(tree)!.Table;
        if (Seed.At("player", "allianceId") is { } alliance) Alliance.Instance.SetMyAlliance(_Global.INT32(alliance), null, Constant.Alliance.Member);
    }

    /// <summary>The names of what the menus were told since the last look.</summary>
    protected static string Told => Stage.Current.One<Listener.Notes>().Read();

    /// <summary>The last thing that the menus were told under a name.</summary>
    protected static T? About<T>(string name) => (T?)Stage.Current.One<Listener.Notes>().About.GetValueOrDefault(name);

    protected static long Has(int item) => MyItems.Instance.countForItem(item);

    /// <summary>A message as it comes in.</summary>
    protected static byte[] In(PBMessage message) => message.ToBytes();

    protected void Load<TTable, TRow>(params string[] rows) where TTable : GDS_Table<TRow> where TRow : DataRow<TRow>, new() =>
        TableText.Load<TTable, TRow>(GameMain.GdsManager.GetGds<TTable>()!, rows);
}

/// <summary>Opens like any menu and keeps what it hears.</summary>
public sealed class Listener : WYXMenu
{
    public sealed class Notes
    {
        private readonly List<string> names = [];

        public Dictionary<string, object?> About { get; } = [];

        /// <summary>How often a count of items has changed. So much changes them that they are not among the names.</summary>
        public int ItemChanges { get; set; }

        public void Add(string name, object? body)
        {
            if (name == Constant.Notice.UPDATE_ITEM)
            {
                ItemChanges++;
                return;
            }
            names.Add(name);
            About[name] = body;
        }

        public string Read()
        {
            var all = string.Join(' ', names);
            names.Clear();
            return all;
        }
    }

    public override void Init() { }
    public override void OnPush(object? param) { }
    public override void handleNotification(string? type, object? body) => Stage.Current.One<Notes>().Add(type ?? "", body);
}
