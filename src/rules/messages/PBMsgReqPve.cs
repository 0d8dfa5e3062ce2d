using System.Globalization;

namespace Highmarch.Rules;

public sealed partial class PBMsgReqPve
{
    private const int TroopKinds = 30;

    /// <summary>
    /// Takes over what the march screens have put together: "kid", "cid" and "mid"; "u" and a kind of troop with its count;
    /// "h" and a hero with "1" when he goes along; "buffItems" with commas between them.
    /// </summary>
    public void TakeMarch(object form)
    {
        var counts = new SortedDictionary<int, int>();
        foreach (var (key, value) in HashObject.Entries(form))
        {
            if (key == "kid") knightId = _Global.INT32(value);
            else if (key == "cid") cityId = _Global.INT32(value);
            else if (key == "mid") marchId = _Global.INT32(value);
            else if (key == "buffItems") buffItemId.AddRange(_Global.GetString(value).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(item => _Global.INT32(item)));
            else if (Numbered(key, 'u') is { } kind) counts[(int)kind] = _Global.INT32(value);
            else if (Numbered(key, 'h') is { } hero && _Global.GetString(value) == "1") heroId.Add(hero);
        }
        var kinds = Math.Max(TroopKinds, counts.Keys.LastOrDefault());
        for (var kind = 1; kind <= kinds; kind++) units.Add(counts.GetValueOrDefault(kind));
    }

    /// <summary>A word that a member leaves at a level; its end is cut off when it is too long.</summary>
    public static string CutMessage(string text) =>
        text.Length <= Limits.LongestBossWord ? text : text[..(char.IsHighSurrogate(text[Limits.LongestBossWord - 1]) ? Limits.LongestBossWord - 1 : Limits.LongestBossWord)];

    private static long? Numbered(string key, char letter) =>
        key.StartsWith(letter) && long.TryParse(key.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number > 0 ? number : null;
}
