using System.Globalization;
using System.Text;

namespace Highmarch.Client;

public sealed partial class Payment
{
    /// <summary>A price so many times as high, written as the price is: "$4.99" twice is "$9.98". Empty when there is no number in it.</summary>
    public static string getOriginalPrice(string curPrice, float multiple)
    {
        StringBuilder before = new(), number = new();
        var hasPoint = false;
        foreach (var letter in curPrice)
        {
            if (char.IsAsciiDigit(letter)) number.Append(letter);
            else if (number.Length == 0) before.Append(letter);
            else if (letter == '.' && !hasPoint)
            {
                hasPoint = true;
                number.Append(letter);
            }
        }
        if (number.Length == 0) return "";
        var worth = float.Parse(number.ToString(), CultureInfo.InvariantCulture) * (double)multiple;
        if (worth <= 0) return "";
        var text = worth.ToString("F2", CultureInfo.InvariantCulture);
        return before + (worth >= 1000 || text.EndsWith(".00", StringComparison.Ordinal) ? text[..^3] : text);
    }
}
