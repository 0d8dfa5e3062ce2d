using System.Globalization;

namespace Highmarch.Client;

// How knights look.
public sealed partial class General
{
    /// <summary>Knights with a name of their own: the same sixteen numbers stand for other people in each city.</summary>
    private const int Named = 16, Half = 8;

    /// <summary>The picture of a knight by the number of his name, "" when nobody has that number.</summary>
    public string getGeneralTextureName(string? name, int cityOrder)
    {
        // Others' portraits tell the number too, and may tell anything.
        if (!int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var number) || number < 1) return "";
        if (cityOrder < 2 || number > Named) return GameMain.GdsManager.GetGds<GDS_KnightBasic>()?.GetKnightIcon(number) ?? "";
        var (set, picture) = (cityOrder, number) switch
        {
            (4, < Half) => (1, number + 9),
            (4, Half) => (1, 9),
            (4, _) => (2, number - Half),
            (_, <= Half) => (2, number),
            _ => (1, cityOrder % 2 == 0 ? number - Half : number),
        };
        return string.Create(CultureInfo.InvariantCulture, $"gi{set}_{picture}");
    }
}
