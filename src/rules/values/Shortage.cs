using System.Globalization;

namespace Highmarch.Rules;

/// <summary>What there is too little of, as the refusal <see cref="Constant.ErrorCode.Missing"/> tells it: "kind-id-amount".</summary>
/// <param name="Amount">How many are needed; of a building its level.</param>
public readonly record struct Shortage(int Kind, int Id, long Amount)
{
    public const int Building = 1, Troops = 3, Resource = 5, Item = 8;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Kind}-{Id}-{Amount}");

    /// <summary>Null when the text tells nothing of the kind.</summary>
    public static Shortage? Read(string text) => text.Split('-') is [var kind, var id, var amount, ..]
        && int.TryParse(kind, NumberStyles.None, CultureInfo.InvariantCulture, out var what)
        && int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var which)
        && long.TryParse(amount, NumberStyles.None, CultureInfo.InvariantCulture, out var many) ? new(what, which, many) : null;
}
