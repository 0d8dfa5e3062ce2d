using System.Collections.Frozen;
using System.Globalization;
using System.Text;

namespace Highmarch.Realm;

/// <summary>What the eye sees of a name: letters of all alphabets that look alike are one, and so are small and large ones.</summary>
internal static class Looks
{
    private static readonly FrozenDictionary<Rune, string> table = Read();

    /// <summary>Fillers, joiners and variants of the letter before: nobody sees them, though their kind doesn't say so.</summary>
    private static readonly (int First, int Last)[] unseen =
    [
        (0x034F, 0x034F), (0x115F, 0x1160), (0x17B4, 0x17B5), (0x180B, 0x180F), (0x2800, 0x2800), (0x3164, 0x3164), (0xFE00, 0xFE0F), (0xFFA0, 0xFFA0), (0xFFFC, 0xFFFC),
        (0x1107F, 0x1107F), (0x16FE4, 0x16FE4), (0x1D159, 0x1D159), (0xE0100, 0xE01EF),
    ];

    /// <summary>The looks of the letters that stand in most names. PERF: the first who chooses a name is compared with 20,000 others.</summary>
    private static readonly string[][] common = [.. Enumerable.Range(0, 128).Select(letter => OfLetter(new(letter)))];

    /// <summary>The ways in which a name can be read. It passes for another one that shares one of them.</summary>
    public static IReadOnlyList<string> Of(string name)
    {
        StringBuilder[] seen = [new(), new(), new(), new(), new()];
        foreach (var letter in name.EnumerateRunes())
        {
            if (Rune.IsWhiteSpace(letter)) continue;
            var looks = letter.IsAscii ? common[letter.Value] : OfLetter(letter);
            for (var way = 0; way < seen.Length; way++) Add(seen[way], looks[way]);
        }
        return [.. seen.Select(way => way.ToString()).Distinct()];
    }

    /// <summary>
    /// A letter may look like one as it is written, and like another when it is small: "I" is an "l", and an "i".
    /// The last two are for names in capitals: "ALMlC" is "Almic", though "Ell" is not "Eli".
    /// </summary>
    private static string[] OfLetter(Rune letter)
    {
        var (large, small) = (Small(Face(letter)), Face(Rune.ToLowerInvariant(letter)));
        return [large, small == "i" ? small : large, small, Face(letter), Face(Rune.ToUpperInvariant(letter))];
    }

    /// <summary>Accents of one letter may come in any order.</summary>
    private static void Add(StringBuilder seen, string face)
    {
        foreach (var part in face)
        {
            var at = seen.Length;
            if (IsAccent(part))
                while (at > 0 && IsAccent(seen[at - 1]) && seen[at - 1] > part) at--;
            seen.Insert(at, part);
        }
    }

    /// <summary>Whether each letter can be seen, and none turns the direction of the others.</summary>
    public static bool ShowAll(string name)
    {
        for (var at = 0; at < name.Length;)
        {
            if (!Rune.TryGetRuneAt(name, at, out var letter) || Array.Exists(unseen, range => letter.Value >= range.First && letter.Value <= range.Last)
                || Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse
                    or UnicodeCategory.OtherNotAssigned or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator) return false;
            at += letter.Utf16SequenceLength;
        }
        return true;
    }

    private static bool IsAccent(char part) => part >= 0x0300 && char.GetUnicodeCategory(part) == UnicodeCategory.NonSpacingMark;

    private static string Small(string face) => string.Concat(face.EnumerateRunes().Select(letter => Face(Rune.ToLowerInvariant(letter))));

    private static string Face(Rune letter) => table.GetValueOrDefault(letter) ?? (letter.Value is >= 0xAC00 and < 0xD7A4 ? Parts(letter.Value - 0xAC00) : letter.ToString());

    /// <summary>A syllable of Hangul can also be written by its two or three parts.</summary>
    private static string Parts(int syllable) => string.Concat(
        new[] { 0x1100 + syllable / 588, 0x1161 + syllable % 588 / 28, 0x11A7 + syllable % 28 }
            .Where(part => part != 0x11A7)
            .Select(part => table.GetValueOrDefault(new Rune(part)) ?? new Rune(part).ToString()));

    private static FrozenDictionary<Rune, string> Read()
    {
        using var file = new StreamReader(typeof(Looks).Assembly.GetManifestResourceStream("lookalikes.txt")!);
        return file.ReadToEnd().Split('\n')
            .Select(line => line.Split('\t'))
            .Where(line => line.Length == 2)
            .SelectMany(line => line[1].EnumerateRunes().Select(letter => (letter, line[0])))
            .ToFrozenDictionary(pair => pair.letter, pair => pair.Item2);
    }
}
