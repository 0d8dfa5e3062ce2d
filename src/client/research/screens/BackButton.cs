namespace Highmarch.Client;

/// <summary>The button that leads from a page back to its list.</summary>
internal static class BackButton
{
    private const int Usual = 75, Tall = 85, Height = 64;

    /// <summary>Makes the button as wide as the screen's shape wants it.</summary>
    public static void Fit(Button button, int large) =>
        (button.rect.Width, button.rect.Height) = (_Global.IsLargeResolution() ? large : _Global.isIphoneX() ? Tall : Usual, Height);
}
