using System.Globalization;

namespace Highmarch.Realm;

/// <summary>How much an army has gathered by when. Its record tells the ruler's client the same, so that both count alike; boosts help while they last.</summary>
internal readonly struct GatherPace(HashObject record)
{
    private const string Speed = "roziriCollectSpeed", Boosts = "roziriBuffInfo";

    /// <summary>How much is gathered in a second, without boosts.</summary>
    public double Plain => double.Parse(record.Text(Speed), CultureInfo.InvariantCulture);

    /// <summary>All boosts that help this march to gather, or did.</summary>
    public IEnumerable<HashObject> Helpers => record.Children(Boosts).Select(boost => boost.Value);

    public void Begin(double speed)
    {
        record.Set(speed.ToString("0.###", CultureInfo.InvariantCulture), Speed);
        record[Boosts] = new();
    }

    /// <summary>A boost runs until then. One that is used again lasts longer. False when that changes nothing.</summary>
    public bool Help(long now, int type, double bonus, long end)
    {
        if (bonus <= 0 || end <= now) return false;
        var (boosts, last) = (record.Make(Boosts), record.Children(Boosts).LastOrDefault().Value);
        if (last != null && last.Long("endTime") > now)
        {
            if (last.Long("endTime") == end) return false;
            last.Set(end, "endTime");
            return true;
        }
        boosts["a" + record.Children(Boosts).Count().ToString(CultureInfo.InvariantCulture)] = Tree.Of(("buffType", type),
            ("startTime", now), ("endTime", end), ("bonus", bonus.ToString(CultureInfo.InvariantCulture)));
        return true;
    }

    public double At(long now)
    {
        var begun = record.Long("marchUnixTime");
        double seconds = now - begun;
        foreach (var (_, boost) in record.Children(Boosts))
        {
            var helped = Math.Max(0, Math.Min(boost.Long("endTime"), now) - Math.Max(boost.Long("startTime"), begun));
            seconds += double.Parse(boost.Text("bonus"), CultureInfo.InvariantCulture) * helped;
        }
        return seconds * Plain;
    }

    /// <summary>The first second at which so much is gathered.</summary>
    public long Until(double amount)
    {
        var first = record.Long("marchUnixTime") + 1;
        var last = first + (long)Math.Ceiling(amount / Plain);
        while (first < last)
        {
            var middle = first + (last - first) / 2;
            if (At(middle) >= amount) last = middle;
            else first = middle + 1;
        }
        return first;
    }
}
