using System.Numerics;

namespace Highmarch.Client;

/// <summary>A tap, and the menu on which it came.</summary>
public sealed record ATData(Vector3 pos, string interfaceName)
{
    public override string ToString() => $"pos={Point},interfaceName={interfaceName}";

    internal string Point => FormattableString.Invariant($"({pos.X:F1}, {pos.Y:F1}, {pos.Z:F1})");
}
