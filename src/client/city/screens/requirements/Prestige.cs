namespace Highmarch.Client;

/// <summary>Up to three stars before a level: its steps of prestige.</summary>
internal static class Prestige
{
    public const int STAR_WIDTH = 25, STAR_OFFSET = 14;

    /// <summary>The room that so many stars take, which overlap.</summary>
    public static int WidthOf(int prestige) => prestige < 1 ? 0 : STAR_WIDTH + (prestige - 1) * STAR_OFFSET;

    public static void Show(Label?[] stars, int prestige)
    {
        for (var i = 0; i < stars.Length; i++) stars[i]?.SetVisible(prestige > i);
    }

    /// <summary>The first star ends 5 left of that place, the others stand before it.</summary>
    public static void Place(Label?[] stars, float end)
    {
        if (stars[0] is not { } first) return;
        for (var i = 0; i < stars.Length; i++) stars[i]?.rect.X = end - 5 - first.rect.Width - i * STAR_OFFSET;
    }
}
