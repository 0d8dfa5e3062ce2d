using System.Numerics;

namespace Highmarch.Engine;

/// <summary>Rotations as degrees: about z, then x, then y.</summary>
public static class Angles
{
    const float Degree = MathF.PI / 180;

    public static Quaternion Rotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Vector3 Of(Quaternion q)
    {
        var sin = 2 * (q.X * q.W - q.Y * q.Z);
        float x, y, z;
        if (MathF.Abs(sin) > 0.99999f)   // straight up or down: y and z turn about the same axis
        {
            x = MathF.CopySign(MathF.PI / 2, sin);
            y = MathF.Atan2(-2 * (q.X * q.Z - q.Y * q.W), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            z = 0;
        }
        else
        {
            x = MathF.Asin(sin);
            y = MathF.Atan2(2 * (q.X * q.Z + q.Y * q.W), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.X * q.Y + q.Z * q.W), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return Round(new Vector3(x, y, z) / Degree);
    }

    /// <summary>Turns each angle into the one from 0 up to 360 that looks the same.</summary>
    public static Vector3 Round(Vector3 degrees) => new(Round(degrees.X), Round(degrees.Y), Round(degrees.Z));

    static float Round(float degrees)
    {
        degrees %= 360;
        if (degrees < 0) degrees += 360;
        return degrees >= 360 ? 0 : degrees;
    }
}
