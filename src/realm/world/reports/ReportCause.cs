using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// Who has caused one of a player's reports, and what it cost the player. Anybody can send him one coin or one man, again and again: such reports
/// take the places of one another, not of all others.
/// </summary>
/// <param name="Sender">Whose march it tells of: it may be the reader's own. 0 for nobody's.</param>
/// <param name="Lost">What the reader's fallen were worth, and what was taken from him.</param>
internal sealed record ReportCause(int Sender, int Kind = 0, long Lost = 0, long Number = 0)
{
    private const int Most = 20;
    /// <summary>In the reader's own things. It once told of scouts alone, as "sender:number".</summary>
    private const string Node = "scouts";

    /// <summary>Notes a new report.</summary>
    /// <param name="there">The numbers of all that the player has.</param>
    /// <param name="isFull">Whether one of them must go.</param>
    /// <returns>The one whose place it takes; 0 when the oldest goes, or none.</returns>
    public long TakePlace(Player reader, IReadOnlyCollection<long> there, bool isFull)
    {
        var known = reader.Own.Text(Node).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Read).Where(cause => there.Contains(cause.Number)).ToList();
        var gone = IsMeasured(reader) ? Worn(known, there, isFull) : 0;
        if (IsMeasured(reader) || Lost > 0) known.Add(this);
        reader.Own.Set(string.Join(' ', known.Where(cause => cause.Number != gone)), Node);
        return gone;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Sender}:{Number}:{Kind}:{Lost}");

    private bool IsMeasured(Player reader) => Sender > 0 && Sender != reader.Id;

    private long Worn(List<ReportCause> known, IReadOnlyCollection<long> there, bool isFull)
    {
        var his = known.FindAll(cause => (cause.Sender, cause.Kind, cause.Lost > 0) == (Sender, Kind, Lost > 0));
        if (his.Count >= Most) return his.MinBy(cause => cause.Lost)!.Number;       // of equal ones the oldest
        if (!isFull || Lost > 0) return 0;
        var losses = known.Where(cause => cause.Lost > 0).Select(cause => cause.Number).ToHashSet();
        return there.Where(number => !losses.Contains(number)).DefaultIfEmpty().Min();
    }

    private static ReportCause Read(string entry)
    {
        var parts = entry.Split(':').Select(part => long.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return parts.Length < 4 ? new((int)parts[0], Constant.MarchType.SCOUT, 0, parts[1]) : new((int)parts[0], (int)parts[2], parts[3], parts[1]);
    }
}
