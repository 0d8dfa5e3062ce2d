using System.Globalization;

namespace Highmarch.Client;

/// <summary>The number that the translation service wants with each text. It is made of the text and of a seed that the service's page tells.</summary>
internal static class TransToken
{
    /// <summary>The token for a text; null for a seed without its second part.</summary>
    public static string? GetTK(string text, string seed)
    {
        if (seed.Split('.') is not [var first, var second, ..]) return null;
        long b0 = Number(first), b1 = Number(second), a = b0;
        foreach (var unit in Bytes(text)) a = Mix(a + unit, "+-a^+6");
        a = Mix(a, "+-3^+b+-f") ^ b1;
        if (a < 0) a = (uint)a;
        a %= 1_000_000;
        return string.Create(CultureInfo.InvariantCulture, $"{a}.{a ^ b0}");
    }

    /// <summary>The low 32 bits; 0 for what is no number.</summary>
    private static int Number(string text) => long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? (int)number : 0;

    /// <summary>UTF-8, but half a pair counts as a letter, and zeros are left out.</summary>
    private static IEnumerable<byte> Bytes(string text)
    {
        foreach (var rune in text.EnumerateRunes())
        {
            if (rune.Value == 0) continue;
            var bytes = new byte[4];
            for (var i = 0; i < rune.EncodeToUtf8(bytes); i++) yield return bytes[i];
        }
    }

    /// <summary>Takes three signs at a time: how to join, which way to shift, how far.</summary>
    private static int Mix(long a, string how)
    {
        for (var i = 0; i + 2 < how.Length; i += 3)
        {
            var far = how[i + 2] >= 'a' ? how[i + 2] - 87 : how[i + 2] - '0';
            var shifted = how[i + 1] == '+' ? a >> far : a << far;
            a = how[i] == '+' ? (uint)(a + shifted) : a ^ shifted;
        }
        return (int)a;
    }
}
