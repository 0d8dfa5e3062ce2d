namespace Highmarch.Engine;

/// <summary>Finds what somebody probably meant.</summary>
public static class NearNames
{
    /// <summary>" Did you mean "rect"?", or nothing when no name is near.</summary>
    public static string Hint(string name, IEnumerable<string> known)
    {
        string? best = null;
        var least = Math.Max(2, name.Length / 3) + 1;
        foreach (var one in known)
        {
            if (Math.Abs(one.Length - name.Length) >= least && !one.EndsWith(name, StringComparison.OrdinalIgnoreCase)) continue;
            var distance = one.EndsWith(name, StringComparison.OrdinalIgnoreCase) ? 0 : Distance(name, one);
            if (distance < least) (best, least) = (one, distance);
        }
        return best == null ? "" : $" Did you mean \"{best}\"?";
    }

    /// <summary>How many letters must be changed, added, dropped or swapped; a letter's case counts nothing.</summary>
    static int Distance(string a, string b)
    {
        var rows = new int[a.Length + 1, b.Length + 1];
        for (var i = 0; i <= a.Length; i++) rows[i, 0] = i;
        for (var j = 0; j <= b.Length; j++) rows[0, j] = j;
        for (var i = 1; i <= a.Length; i++)
            for (var j = 1; j <= b.Length; j++)
            {
                var same = Same(a[i - 1], b[j - 1]);
                rows[i, j] = Math.Min(Math.Min(rows[i - 1, j], rows[i, j - 1]) + 1, rows[i - 1, j - 1] + (same ? 0 : 1));
                if (i > 1 && j > 1 && Same(a[i - 1], b[j - 2]) && Same(a[i - 2], b[j - 1])) rows[i, j] = Math.Min(rows[i, j], rows[i - 2, j - 2] + 1);
            }
        return rows[a.Length, b.Length];
    }

    static bool Same(char a, char b) => char.ToLowerInvariant(a) == char.ToLowerInvariant(b);
}
