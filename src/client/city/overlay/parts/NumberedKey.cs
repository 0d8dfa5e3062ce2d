using System.Globalization;

namespace Highmarch.Client;

/// <summary>The name of a node that bears a number, "u17": made anew only for another number.</summary>
internal sealed class NumberedKey(string prefix)
{
    private int number;
    private string? key;

    public string this[int n]
    {
        get
        {
            if (key == null || n != number) (number, key) = (n, prefix + n.ToString(CultureInfo.InvariantCulture));
            return key;
        }
    }
}
