/*
 * Turns the chosen hammer's chance into the picture of the stove. Choose sets selected, ShowRate
 * works out rate between 0 and 1, UpdateRate moves shownRate towards it on each update, and the
 * doors, the fill and the slider follow shownRate. ShowRate has to be called again when the
 * piece's level changes, because the chance depends on the next level.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// How likely the chosen hammer hits: the doors of the stove open as far, and a bar tells.
public sealed partial class StrengthenTab
{
    /// <summary>
    /// stovePlateMoveMax is how far each door slides at a rate of 1, and Near is the distance at
    /// which shownRate jumps to its goal.
    /// </summary>
    private const float stovePlateMoveMax = 70, Pace = 4, Near = 0.001f, Brightest = 0.8f;
    /// <summary>
    /// The table gives chances in ten-thousandths, so 4,500 is a rate of 0.45.
    /// </summary>
    private const double Whole = 10_000;

    public Label stoveLeftPlate = null!, stoveRightPlate = null!;
    /// <summary>The parts of the page in which the doors of the stove are seen while they slide.</summary>
    public RectF stoveLeftRangeMask, stoveRightRangeMask;
    public Label successRateBar = null!, successRateFill = null!, successRateSlider = null!, successRateLow = null!, successRateHigh = null!, successRate = null!;

    /// <summary>Shines around the piece while a hammer is chosen.</summary>
    public Label selectItemAnimLabel = null!;

    private float shownRate, rate;
    private StrengthenItem? selected;

    private void InitRate()
    {
        foreach (var door in (ReadOnlySpan<Label>)[stoveLeftPlate, stoveRightPlate]) door.setBackground("Stove_Door", TextureType.GEAR);
        successRateBar.setBackground("Success_rate", TextureType.GEAR);
        Gear.SetImage(successRateSlider, "Success_rate_cursors");
        successRateLow.txt = Datas.getArString("Gear.LowRate");
        successRateHigh.txt = Datas.getArString("Gear.MaxRate");
        (shownRate, rate) = (0, 0);
    }

    /// <summary>Chosen hammers are framed; a second one takes the place of the first.</summary>
    private void Choose(StrengthenItem? hammer)
    {
        // The cell chosen before may be gone by now, so it is only darkened while it is alive.
        if (selected is { Alive: true }) selected.Darken();
        selected = hammer;
        hammer?.Hilighten();
        selectItemAnimLabel.SetVisible(hammer != null);
        if (hammer == null) AlphaFlareAnim.StopAnim(selectItemAnimLabel, true);
        else AlphaFlareAnim.StartAnim(selectItemAnimLabel, -1, null).UpperLimit = Brightest;
        ShowRate(hammer);
    }

    /// <summary>
    /// The rate is 0 without a hammer or a piece and at the highest level, 1 for a master's hammer,
    /// and otherwise the table's chance for the next level. A missing table gives 0.
    /// </summary>
    private void ShowRate(StrengthenItem? hammer) =>
        rate =
            hammer == null || Current is not { IsMaxLevel: false } arm ? 0
            : hammer.IsMaxLevelUpRate() ? 1
            : (float)((Table?.GetItemShowRate(arm.GDSID, arm.SkillLevel + 1, hammer.GetHammerId()) ?? 0) / Whole);

    private void UpdateRate()
    {
        // Each update covers a share of the way that is left: with a delta of 0.05 the share is 2
        // * 4 * 0.05 = 0.4, so from 0 towards 0.5 it reaches 0.2. The clamp keeps a long frame
        // from overshooting, and Near ends an approach that would otherwise only creep closer.
        shownRate = MathF.Abs(rate - shownRate) < Near ? rate : float.Lerp(shownRate, rate, Math.Clamp(2 * Pace * Stage.Current.Clock.Delta, 0, 1));
        successRateFill.rect.Width = successRateBar.rect.Width * shownRate;
        // Centres the slider on the end of the fill, so the width has to be set first.
        successRateSlider.rect.X = successRateFill.rect.Right - successRateSlider.rect.Width / 2;
        // The number tells the goal at once, while the bar still moves.
        successRate.txt = rate > 0 ? _Global.Percent(rate, "P0") : "";
    }

    private void DrawDoors()
    {
        DrawDoor(stoveLeftPlate, stoveLeftRangeMask, -1);
        DrawDoor(stoveRightPlate, stoveRightRangeMask, 1);
    }

    private void DrawDoor(Label door, RectF mask, int way)
    {
        var closed = door.rect;
        Gui.Current.BeginGroup(mask);
        // The left door moves by -1 and the right by 1 times the way: at a shownRate of 0.5 each
        // has moved 35. The place is relative to the mask's group.
        door.rect.X += way * shownRate * stovePlateMoveMax;
        door.Draw();
        Gui.Current.EndGroup();
        // Without this the shift would add up from frame to frame.
        door.rect = closed;
    }

    private void DrawRate()
    {
        foreach (var part in (ReadOnlySpan<Label>)[successRateBar, successRateFill, successRateLow, successRateHigh, successRate, successRateSlider]) part.Draw();
    }
}
