/*
 * Turns key text into an array ordered by time and reads values back from it. Parse is the way in
 * from text and checks the order; the public constructor takes keys as they come, without text, so
 * its caller must sort them. At and TextAt share Last, which finds the key in force: At blends
 * from it to the next, TextAt returns its word. Both index the array and so need at least one key,
 * which IsEmpty tells.
 */
using System.Globalization;
using System.Numerics;

namespace Highmarch.Engine;

/// <summary>Values at their times: "0 1,1,1; 0.5 1.2,1.2,1" or, for pictures, "0 gate1; 0.1 gate2". A single number stands for all three.</summary>
public sealed class MotionKeys
{
    public static readonly MotionKeys None = new(Array.Empty<(float, Vector3)>());

    readonly (float At, Vector3 Value, string Text)[] keys;

    MotionKeys((float, Vector3, string)[] keys) => this.keys = keys;

    public MotionKeys(params (float At, Vector3 Value)[] keys) : this([.. keys.Select(k => (k.At, k.Value, ""))]) { }

    public float End => keys.Length == 0 ? 0 : keys[^1].At;
    public bool IsEmpty => keys.Length == 0;

    public static MotionKeys Parse(string text)
    {
        var keys = new List<(float, Vector3, string)>();
        foreach (var part in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var cut = part.IndexOf(' ');
            if (cut < 0 || !Number(part[..cut], out var at)) throw new FormatException($"\"{part}\" is no key: a time, a space and a value");
            // Equal times may follow each other and make a jump: in "0 1; 0.5 2; 0.5 3" the value
            // nears 2, then is 3 from 0.5 on.
            if (keys.Count > 0 && at < keys[^1].Item1) throw new FormatException($"the key at {part[..cut]} comes after a later one");
            var value = part[(cut + 1)..].Trim();
            var numbers = value.Split(',');
            var vector = Vector3.Zero;
            // A lone word such as gate1 fits no branch and throws nothing: its vector stays zero
            // and only the text counts.
            if (numbers.Length == 1 && Number(value, out var all)) vector = new(all);
            else if (numbers.Length == 3 && Number(numbers[0], out var x) && Number(numbers[1], out var y) && Number(numbers[2], out var z)) vector = new(x, y, z);
            else if (numbers.Length > 1) throw new FormatException($"\"{value}\" is neither one number nor three");
            keys.Add((at, vector, value));
        }
        return new([.. keys]);
    }

    static bool Number(string text, out float value) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    /// <summary>The value at a time; before the first key and after the last they hold.</summary>
    public Vector3 At(float time, MotionEase ease)
    {
        var i = Last(time);
        if (i < 0) return keys[0].Value;
        if (i == keys.Length - 1 || ease == MotionEase.Step) return keys[i].Value;
        // Last stopped at i, so the next key is later than time and the divisor is above zero.
        var t = (time - keys[i].At) / (keys[i + 1].At - keys[i].At);
        // Slow at both ends: 0.25 becomes 0.0625 * 2.5 = 0.156, while 0.5 stays.
        if (ease == MotionEase.Smooth) t = t * t * (3 - 2 * t);
        return Vector3.Lerp(keys[i].Value, keys[i + 1].Value, t);
    }

    public string TextAt(float time) => keys[Math.Max(0, Last(time))].Text;

    int Last(float time)
    {
        var i = keys.Length - 1;
        while (i >= 0 && keys[i].At > time) i--;
        return i;
    }
}
