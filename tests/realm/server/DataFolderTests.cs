using System.Text;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Each file of the data folder breaks while the game is away: it starts, the ruler is the same, and nobody mends anything by hand.</summary>
public sealed class DataFolderTests : IDisposable
{
    private readonly TestRealm realm = new();
    private readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose()
    {
        realm.Dispose();
        Directory.Delete(folder, true);
    }

    private static readonly string[] Damages = ["emptied", "cut", "random", "nonsense"];

    [Fact]
    public void TheGameStartsAndTheRulerIsTheSame()
    {
        Play(() =>
        {
            Datas.Instance.saveErrorLog("kept for later");
            LocalCacheDataManager.SetInt("kept", 5);
        });
        var files = Files().ConvertAll(file => (file, File.ReadAllBytes(file)));      // some go when they have been told
        foreach (var (number, (file, whole)) in files.Index())
            // A sealed file is not looked into when its digest does not fit, and the realm's have a test of their own: these suffer in one way, all others in every way.
            foreach (var damage in IsSealed(file) || IsRealms(file) ? [Damages[number % Damages.Length]] : Damages)
            {
                if (IsRealms(file)) realm.Restart(Damage);
                else Damage();
                try
                {
                    Play();
                }
                catch (Exception e)
                {
                    throw new InvalidDataException($"{file} was {damage}.", e);
                }

                void Damage() => File.WriteAllBytes(file, Damaged(file, whole, damage));
            }
    }

    /// <summary>All kinds of files; of the tables, painted pictures and digests, which are many of one kind, the first.</summary>
    private List<string> Files() =>
    [
        .. Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .DistinctBy(file => Array.Find([".sha256", "_n.txt", "pictures"], file.Contains) ?? file),
        // A ".new" one is only just being written.
        .. Directory.GetFiles(RealmFolder, "*.json*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".new", StringComparison.Ordinal)).Order(StringComparer.Ordinal),
    ];

    private static bool IsSealed(string file) => file.EndsWith(".sha256", StringComparison.Ordinal) || File.Exists(file + ".sha256");

    private string RealmFolder => Path.GetDirectoryName(Path.GetDirectoryName(realm.PlayerFile(1)))!;

    private bool IsRealms(string file) => file.StartsWith(RealmFolder, StringComparison.Ordinal);

    private void Play(Action? meanwhile = null)
    {
        using var game = new RunningGame(realm, folder: folder);
        game.UntilCity();
        Assert.Equal((1, 1), (GameMain.Instance.getUserId(), realm.Realm.Players.All.Count()));
        meanwhile?.Invoke();
        game.Client.Desktop.Close();
        game.Play(0.1);
    }

    private static byte[] Damaged(string file, byte[] whole, string damage)
    {
        var random = new byte[1000];
        new Random(1).NextBytes(random);
        return damage switch
        {
            "emptied" => [],
            "cut" => whole[..(whole.Length / 2)],
            "random" => random,
            _ => Encoding.UTF8.GetBytes(Nonsense(Path.GetFileName(file), Encoding.UTF8.GetString(whole)))
        };
    }

    /// <summary>What the reader of that file could take for true.</summary>
    private static string Nonsense(string name, string whole) => name switch
    {
        "ResourceList.txt" => "sword,shield:none__MD5__0123456789abcdef0123456789abcdef\n",
        "LocalCache" => DESHelper.DESEnCode_AES("""{"kept":{"v":"text","t":2}}"""),
        _ when name.StartsWith("settings", StringComparison.Ordinal)
            && name.EndsWith(".txt", StringComparison.Ordinal) => string.Join('\n', whole.Split('\n').Select(line => line.Split('\t') switch
        {
            [var key, "int", _] => key + "\tint\t7",
            [var key, "float", _] => key + "\tfloat\t-1",
            [var key, ..] => key + "\ttext\tnonsense",
            _ => line,
        })),
        _ when name.StartsWith("s_", StringComparison.Ordinal) => "Common.OK:No\nconfig:{\"ok\":true,\"version\":\"99999999999\"}\n",
        _ when name.StartsWith("d_", StringComparison.Ordinal) => """{"ok":true,"version":"99999999999","data":{"itemlist":{}}}""",
        _ when name.EndsWith("_n.txt", StringComparison.Ordinal) => DESHelper.DESEnCode_AES("a\nb\nc\n1\t2\t3\n"),
        _ => """{"a":[1,2,3]}""",
    };
}
