using System.Globalization;

namespace Highmarch.Client;

/// <summary>Texts of numbers that run while a slider is dragged: each number is written once, so that going back and forth leaves nothing to clear away.</summary>
public sealed class NumberTexts(Func<long, string> write)
{
    /// <summary>How many texts are kept: more than a slider has places.</summary>
    private const int Most = 2048;

    private readonly Dictionary<long, string> known = [];

    /// <summary>Writes numbers as plain digits.</summary>
    public NumberTexts() : this(number => number.ToString(CultureInfo.InvariantCulture)) { }

    public string this[long number]
    {
        get
        {
            if (known.TryGetValue(number, out var text)) return text;
            if (known.Count == Most) known.Clear();
            return known[number] = write(number);
        }
    }
}
