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
    private const int Most = 20, MostOfOthers = 100;
    /// <summary>In the reader's own things. It once told of scouts alone, as "sender:number".</summary>
    internal const string Node = "scouts";

    /// <summary>Notes a new report. What others have cost the player goes only for more of that.</summary>
    /// <param name="there">The numbers of all that the player has.</param>
    /// <param name="isFull">Whether one of them must go.</param>
    /// <returns>The one whose place it takes; 0 when the oldest goes, or none; its own number when it finds no place.</returns>
    public long TakePlace(Player reader, IReadOnlyCollection<long> there, bool isFull)
    {
        var known = reader.Own.Text(Node).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Read).Where(cause => there.Contains(cause.Number)).ToList();
        var isOwn = Sender == reader.Id;
        var his = isOwn || Sender == 0 ? [] : known.FindAll(cause => (cause.Sender, cause.Kind, cause.Lost > 0) == (Sender, Kind, Lost > 0));
        // Of what many others have sent him, and what has cost him nothing.
        var idle = isOwn || Sender == 0 || Lost > 0 ? [] : known.FindAll(cause => cause.Sender != 0 && cause.Lost == 0);
        var gone = his.Count >= Most ? his.MinBy(cause => cause.Lost)!.Number       // of equal ones the oldest
            : idle.Count >= MostOfOthers ? idle.Min(cause => cause.Number)
            : isFull && Lost == 0 ? there.Except(known.Where(cause => cause.Lost > 0).Select(cause => cause.Number)).DefaultIfEmpty(isOwn ? 0 : Number).Min()
            : 0;
        if (!isOwn) known.Add(this);
        reader.Own.Set(string.Join(' ', known.Where(cause => cause.Number != gone)), Node);
        return gone;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Sender}:{Number}:{Kind}:{Lost}");

    private static ReportCause Read(string entry)
    {
        var parts = entry.Split(':').Select(part => long.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return parts.Length < 4 ? new((int)parts[0], Constant.MarchType.SCOUT, 0, parts[1]) : new((int)parts[0], (int)parts[2], parts[3], parts[1]);
    }
}
