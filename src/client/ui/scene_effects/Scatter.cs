using System.Numerics;

namespace Highmarch.Client;

/// <summary>Random places and turns, each as likely as any other.</summary>
internal static class Scatter
{
    /// <summary>A number by chance, anywhere from -most to most.</summary>
    public static float Around(float most) => (Random.Shared.NextSingle() * 2 - 1) * most;

    public static Vector3 Around(Vector3 most) => new(Around(most.X), Around(most.Y), Around(most.Z));

    public static Vector2 InCircle(float radius)
    {
        var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        return new Vector2(cos, sin) * (radius * MathF.Sqrt(Random.Shared.NextSingle()));
    }

    public static Vector3 InSphere(float radius)
    {
        Vector3 point;
        do point = Around(Vector3.One);
        while (point.LengthSquared() > 1);
        return point * radius;
    }
}
