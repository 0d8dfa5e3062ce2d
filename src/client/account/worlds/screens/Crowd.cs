/*
 * Writes a world's crowding as a coloured word directly behind its caption, for the levels 0 to 2.
 */
namespace Highmarch.Client;

/// <summary>How crowded a world is, behind its caption.</summary>
internal static class Crowd
{
    private const float Gap = 5;

    public static void Show(Label caption, Label value, int population)
    {
        caption.txt = Datas.getArString("ChangWorld.Capacity") + ":";
        // The caption's text must be set before this, since its width is measured here: a caption
        // at 20 that is 80 wide puts the value at 105.
        value.rect.X = caption.rect.X + caption.GetWidth() + Gap;
        // For a number outside the range the value label keeps the text and colour it had.
        if (population is < 0 or > 2) return;
        var (text, color) = population switch
        {
            0 => ("ChangWorld.CapacityLow", FontColor._Green_),
            1 => ("ChangWorld.CapacityMedian", FontColor.Yellow),
            _ => ("ChangWorld.CapacityHigh", FontColor.Red),
        };
        value.txt = Datas.getArString(text);
        value.SetNormalTxtColor(color);
    }
}
