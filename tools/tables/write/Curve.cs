namespace Highmarch.Tables;

/// <summary>A value by level, drawn through a few points: from one point to the next it grows by the same factor each level.</summary>
public sealed class Curve(params (int Level, double Value)[] points)
{
    public double this[int level]
    {
        get
        {
            var next = Math.Clamp(Array.FindIndex(points, p => p.Level >= level), 1, points.Length - 1);
            if (level > points[^1].Level) next = points.Length - 1;
            var (from, to) = (points[next - 1], points[next]);
            return from.Value * Math.Pow(to.Value / from.Value, (double)(level - from.Level) / (to.Level - from.Level));
        }
    }

    /// <summary>The value times the factor, rounded to two digits that read well.</summary>
    public int At(int level, double factor = 1) => Round(this[level] * factor);

    /// <summary>Two leading digits, the rest zeros; small numbers to the next fives.</summary>
    public static int Round(double value)
    {
        if (value < 20) return (int)Math.Round(value);
        var step = Math.Pow(10, Math.Floor(Math.Log10(value)) - 1);
        return (int)(Math.Round(value / step) * step);
    }
}
