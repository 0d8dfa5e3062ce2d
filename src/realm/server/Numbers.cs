namespace Highmarch.Realm;

/// <summary>
/// Which requests of a player have been here. Each request of a client bears a higher number than the one before, also when it is
/// repeated, so an old number is somebody's copy of what was sent then. It stays one when the realm starts again.
/// </summary>
internal sealed class Numbers(Player player)
{
    /// <summary>A client's requests may overtake one another, by less than this.</summary>
    private const int Window = 100;

    /// <summary>A player has seldom more devices. One that was forgotten signs up again.</summary>
    private const int MostDevices = 8;

    /// <summary>No client gets so far ahead of the clock, or of its last request.</summary>
    private const long Leap = 1_000_000_000;

    private readonly Dictionary<string, (long From, SortedSet<long> Seen)> devices = [];

    /// <summary>The last order of each device that an earlier run of the realm may have obeyed.</summary>
    private readonly Dictionary<string, long> ordersBefore = [];

    private HashObject Last => player.Own.Make("numbers");
    private HashObject Orders => player.Own.Make("orders");

    /// <summary>Notes a request. False for one that was here, or is long past.</summary>
    public bool Take(Letter letter, long now)
    {
        var (device, number) = (Key(letter), letter.Number);
        var last = LastOf(device);
        if (!devices.TryGetValue(device, out var known))
        {
            known = (last + 1, []);
            if (Orders.Contains(device)) ordersBefore[device] = Orders.Long(device);
        }
        if (number < known.From || number > Math.Max(last, now) + Leap || !known.Seen.Add(number)) return false;
        if (known.Seen.Count > Window)
        {
            known.From = known.Seen.Min + 1;
            known.Seen.Remove(known.Seen.Min);
        }
        devices[device] = known;
        if (number > last) Note(device, number);
        if (!Orders.Contains(device) || letter.Slot > Orders.Long(device)) Orders.Set(letter.Slot, device);
        return true;
    }

    /// <summary>Whether this is sent once more, and the realm has started again since: nobody knows any more whether it was obeyed.</summary>
    public bool IsOfEarlierRun(Letter letter) => ordersBefore.TryGetValue(Key(letter), out var last) && letter.Slot <= last;

    /// <summary>A client starts, and counts on from a number that it was just told. False for a copy of an earlier start.</summary>
    public bool Begin(Letter letter)
    {
        var device = Key(letter);
        var last = LastOf(device);
        if (letter.Number <= last) return false;
        devices[device] = (last + 1, []);
        ordersBefore.Remove(device);
        Orders.Remove(device);
        Note(device, letter.Number);
        return true;
    }

    /// <summary>In older realms the clock could go back: a number that it had told by then would keep the player out until it comes there again.</summary>
    public void ForgetFuture(long now)
    {
        foreach (var (device, _) in Last.Children().Where(known => known.Value.Long() > now)) Last.Remove(device);
    }

    /// <summary>The number that a starting client is told: the time, or more when he has just asked that much.</summary>
    public static long First(Realm realm, Letter letter) =>
        Math.Max(realm.NowMs, realm.Players.All.FirstOrDefault(player => player.Is(letter.Sender))?.Numbers.LastOf(Key(letter)) + 1 ?? 0);

    private static string Key(Letter letter) => Player.Digest(letter.Sender.MobileId)[..16];

    private long LastOf(string device) =>
        Last.Contains(device) ? Last.Long(device) : Last.Children() is { Count: >= MostDevices } all ? all.Min(known => known.Value.Long()) : -1;

    private void Note(string device, long number)
    {
        Last.Set(number, device);
        if (Last.Children() is not { Count: > MostDevices } all) return;
        var oldest = all.MinBy(known => known.Value.Long()).Key;
        Last.Remove(oldest);
        Orders.Remove(oldest);
        devices.Remove(oldest);
    }
}
