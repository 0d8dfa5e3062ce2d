using System.Globalization;

namespace Highmarch.Realm;

/// <summary>All who play here, one file each.</summary>
public sealed class Players
{
    private readonly string folder;
    private readonly SortedDictionary<int, Player> all = [];
    private readonly bool isFirst;
    private int last;

    /// <summary>A file was beyond repair when the realm started. Its device will come as a new one.</summary>
    private bool isOneLost;

    internal Players(string folder, Realm realm)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        isFirst = realm.Number == Worlds.First;
        foreach (var id in Directory.EnumerateFileSystemEntries(folder).Select(Number).OfType<int>().Distinct().Order().ToList())
        {
            // The number of a damaged file stays taken: its player may be mended later.
            last = id;
            var wasThere = Document.Exists(PathOf(id));
            var file = Document.Read(PathOf(id), realm.Log, tree => SavedRuler.IsWhole(tree, id), Works);
            if (file == null || !Works(file.Tree))
            {
                if (file != null) realm.Log($"player {id} can't be read; his file is left as it is");
                isOneLost |= wasThere;
                continue;
            }
            all[id] = new(file);
            if (all[id].LastSeen == 0) all[id].LastSeen = all[id].SettledTo - Day;      // older realms have not kept it
            if (realm.BeganBefore(1)) all[id].Numbers.ForgetFuture(realm.NowMs);
            if (file.IsRestored) Notices.Add(all[id], Constant.ErrorCode.CityIsRestored);

            bool Works(HashObject tree) => SavedRuler.Works(tree, id, realm);
        }
    }

    public IEnumerable<Player> All => all.Values;

    public Player? Find(int id) => all.GetValueOrDefault(id);

    /// <summary>Whose file that is; null for all other files.</summary>
    internal Player? Of(Document file) => Number(file.Path) is { } id && Find(id) is { } player && player.File == file ? player : null;

    /// <summary>The player of that device or account; null for a new one. Refuses an account with a wrong token.</summary>
    public Player? Find(Identity who, bool isPlaying = false)
    {
        if (who.AccountId <= 0 && who.MobileId.Length == 0) throw new Refusal(Refusal.BadRequest, "The request does not say who asks.");
        var player = all.Values.FirstOrDefault(player => player.Is(who));
        if (player != null || who.AccountId <= 0) return player;
        throw isPlaying && all.Values.Any(player => player.HadToken(who))
            ? new Refusal(Constant.ErrorCode.PasswordChanged, "The password is another one now.") : new Refusal(Refusal.LoginLost, "Please log in again.");
    }

    /// <summary>Makes the player of a device that was never here. He has no state yet, and no file.</summary>
    internal Player Add(Identity who, long now)
    {
        var id = isFirst ? last + 1 : (int)who.AccountId;       // each person has one number in all worlds
        if (id >= Rulers.FirstOther) throw new Refusal(Constant.ErrorCode.WorldIsFull, "There is no land left for another ruler.");
        var tree = Tree.Of(("own", Tree.Of(("device", Player.Digest(who.MobileId)), (Player.Settled, now))), ("seed", Tree.Of(("player", Tree.Of(("userId", id))))));
        var player = new Player(Document.New(PathOf(id), tree)) { LastSeen = now };
        if (isOneLost) Notices.Add(player, Constant.ErrorCode.CityIsLost);
        isOneLost = false;
        last = Math.Max(last, id);
        return all[id] = player;
    }

    internal void Remove(Player player)
    {
        var id = all.First(other => other.Value == player).Key;
        if (id == last) last--;
        all.Remove(id);
    }

    private string PathOf(int id) => Path.Combine(folder, $"{id}.json");

    private static int? Number(string path) =>
        int.TryParse(Path.GetFileName(path).Split('.')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : null;

    internal void Save()
    {
        foreach (var player in all.Values) player.File.Save();
    }
}
