using System.Globalization;

namespace Highmarch.Rules;

/// <summary>What a boost is about in particular: a class of troops, a building. Id 0 stands for all of a type, and is compared like any other.</summary>
public readonly record struct BuffSubtarget(BuffSubtargetType Type, int Id)
{
    /// <summary>Reads "UnitType_0" or "1_0"; none for anything else.</summary>
    public static BuffSubtarget? Parse(string text) =>
        text.Split('_') is [var type, var id, ..] && Enum.TryParse<BuffSubtargetType>(type, out var kind)
            ? new(kind, int.TryParse(id, CultureInfo.InvariantCulture, out var number) ? number : 0)
            : null;

    public override string ToString() => $"{Text((int)Type)}_{Text(Id)}";
}
