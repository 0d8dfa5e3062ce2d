using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>All who play here, one file each.</summary>
public sealed class Players
{
    private readonly string folder;
    private readonly SortedDictionary<int, Player> all = [];
    private int last;

    internal Players(string folder, Realm realm)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        foreach (var path in Directory.EnumerateFiles(folder))
        {
            // The number of a damaged file stays taken: its player may be mended later.
            if (!int.TryParse(Path.GetFileName(path).Split('.')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var id)) continue;
            last = Math.Max(last, id);
            if (!path.EndsWith(".json", StringComparison.Ordinal) || Document.Read(path, realm.Log) is not { } file) continue;
            all[id] = new(file);
            NewPlayer.Complete(realm, all[id].Seed, id);
        }
    }

    public IEnumerable<Player> All => all.Values;

    public Player? Find(int id) => all.GetValueOrDefault(id);

    /// <summary>The player of that device or account; null for a new one. Refuses an account with a wrong token.</summary>
    public Player? Find(Identity who)
    {
        if (who.AccountId <= 0 && who.MobileId.Length == 0) throw new Refusal(Refusal.BadRequest, "The request does not say who asks.");
        var player = all.Values.FirstOrDefault(player => player.Is(who));
        return player != null || who.AccountId <= 0 ? player : throw new Refusal(Refusal.LoginLost, "Please log in again.");
    }

    /// <summary>Makes the player of a device that was never here. He has no state yet, and no file.</summary>
    internal Player Add(Identity who, long now)
    {
        var id = last + 1;
        var tree = Tree.Of(("own", Tree.Of(("device", Player.Digest(who.MobileId)), ("settled", now))), ("seed", Tree.Of(("player", Tree.Of(("userId", id))))));
        return all[last = id] = new(Document.New(Path.Combine(folder, $"{id}.json"), tree));
    }

    internal void Remove(Player player)
    {
        var id = all.First(other => other.Value == player).Key;
        if (id == last) last--;
        all.Remove(id);
    }

    internal void Save()
    {
        foreach (var player in all.Values) player.File.Save();
    }
}
