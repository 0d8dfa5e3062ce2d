using System.Globalization;

namespace Highmarch.Rules;

// Every conversion takes a plain value or a node of a tree, whose own value then counts. Nothing, a missing child for
// example, gives 0, "" or false. Texts are read in the invariant culture, numbers are rounded half to even.
public static partial class _Global
{
    private const NumberStyles DecimalText = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>Fails with a <see cref="FormatException"/> on a text that is no whole number, and logs it.</summary>
    public static int INT32(object? value)
    {
        switch (Plain(value))
        {
            case null or "": return 0;
            case double number: return Convert.ToInt32(number);
            case int number: return number;
            case string text: return ReadInt32(text);
            case var other: return Convert.ToInt32(other, CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Reads a decimal text too, and rounds it. Fails with a <see cref="FormatException"/> on any other text.</summary>
    public static long INT64(object? value)
    {
        switch (Plain(value))
        {
            case null or "": return 0;
            case double number: return Convert.ToInt64(number);
            case string text:
                return long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole)
                    ? whole
                    : Convert.ToInt64(double.Parse(text, DecimalText, CultureInfo.InvariantCulture));
            case var other: return Convert.ToInt64(other, CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Fails with a <see cref="FormatException"/> on a text that is no number.</summary>
    public static float FLOAT(object? value) => Plain(value) switch
    {
        null or "" => 0,
        string text => float.Parse(text, DecimalText, CultureInfo.InvariantCulture),
        var other => Convert.ToSingle(other, CultureInfo.InvariantCulture),
    };

    /// <summary>Turns a value into a number. A text that is none gives 0.</summary>
    public static double DOULBE64(object? value) => Plain(value) switch
    {
        null => 0,
        double number => number,
        string text => double.TryParse(text, DecimalText, CultureInfo.InvariantCulture, out var read) ? read : 0,
        var other => Convert.ToDouble(other, CultureInfo.InvariantCulture),
    };

    /// <summary>Seconds. Fails with a <see cref="FormatException"/> on a text that is no number.</summary>
    public static double parseTime(object? value) => Plain(value) switch
    {
        null or "" => 0,
        string text => double.Parse(text, DecimalText, CultureInfo.InvariantCulture),
        var other => Convert.ToDouble(other, CultureInfo.InvariantCulture),
    };

    /// <summary>Numbers with at most 15 digits (100, 1.5, 1E+15), flags as True and False.</summary>
    public static string GetString(object? value) => Plain(value) switch
    {
        null => "",
        string text => text,
        double number when number == (int)number => ((int)number).ToString(CultureInfo.InvariantCulture),
        double number => number.ToString("G15", CultureInfo.InvariantCulture),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        var other => other.ToString() ?? "",
    };

    public static string ToString(object? value) => GetString(value);

    /// <summary>Texts: true and false in any letter case, or a whole number. Any other text fails with a <see cref="FormatException"/>.</summary>
    public static bool GetBoolean(object? value)
    {
        if (Plain(value) is not { } plain) return false;
        if (plain is bool flag) return flag;
        if (value is not HashObject && plain is not string) return Convert.ToBoolean(plain, CultureInfo.InvariantCulture);
        var text = GetString(plain);
        if (text == "") return false;
        return bool.TryParse(text, out var read) ? read : int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) != 0;
    }

    public static int Bool2INT(bool flag) => flag ? 1 : 0;

    public static int CeilToInt(float number) => (int)MathF.Ceiling(number);

    public static int FloorToInt(float number) => (int)MathF.Floor(number);

    private static object? Plain(object? value) => value is HashObject node ? node.Value : value;

    private static int ReadInt32(string text)
    {
        try
        {
            return int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
        }
        catch (FormatException)
        {
            RuleLog.Error?.Invoke(">>>>>>>> object to INT 32 Error,origin data is:" + text);
            throw;
        }
    }
}
