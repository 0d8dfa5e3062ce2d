/*
 * Fills and draws the part of the tip that deals with sets. SetSuit decides from the kind of the
 * piece whether it belongs to one, and SetCurrentSuit then names the five pieces, counts those
 * present and writes the bonuses for three and for five. The star levels are kept in two fields,
 * which GetArmRampageStar must fill before the bonus lines are made. DrawSet paints the result.
 */
using System.Globalization;

namespace Highmarch.Client;

// The set that a piece belongs to: which of it the knight wears, and what it adds.
public sealed partial class GearInformationTip
{
    /// <summary>Colours that can be read on paper; what is missing is paler.</summary>
    private const FontColor Written = FontColor.New_Describe_Grey_1, Pale = FontColor.Description_Light, Lit = FontColor._Green_;
    /// <summary>
    /// TroopLimit is the number of the one bonus kind that Line writes as a plain count; the others
    /// are percentages.
    /// </summary>
    private const int Pieces = 5, SmallSet = 3, TroopLimit = 3;

    public Label rampageCount = null!, rampageThree = null!, rampageThreeResult = null!, rampageThreeMark = null!, rampageThreeResultPoint = null!, rampageThreeMarkPoint = null!;
    public Label rampageFive = null!, rampageFiveResult = null!, rampageFiveMark = null!, rampageFiveResultPoint = null!, rampageFiveMarkPoint = null!;
    public Label rampageSword = null!, rampageGreaves = null!, rampageHelmet = null!, rampageShield = null!, rampageBreastplate = null!;

    private int rampageThreeStar, rampageFiveStar;

    private Label[] Names => [rampageSword, rampageGreaves, rampageHelmet, rampageShield, rampageBreastplate];
    /// <summary>
    /// The order counts, here and in FiveParts: Light colours the first two as texts and gives the
    /// rest a point picture.
    /// </summary>
    private Label[] ThreeParts => [rampageThreeResult, rampageThreeMark, rampageThreeResultPoint, rampageThreeMarkPoint];
    private Label[] FiveParts => [rampageFiveResult, rampageFiveMark, rampageFiveResultPoint, rampageFiveMarkPoint];
    /// <summary>
    /// Built at the first use and then kept, so the labels must be assigned before that; one
    /// replaced later would not be seen.
    /// </summary>
    private Label[] SetParts => field ??= [rampageThree, rampageFive, .. ThreeParts, .. FiveParts, .. Names];

    private void SetSuit(Knight? knight, Arm arm)
    {
        // The pieces of a set differ in the first digit of their kinds, which is the category.
        var kind = arm.GDSID.ToString(CultureInfo.InvariantCulture);
        // At least seven digits are needed for the slice below. 3234567 passes, and its digits
        // after the first, 234567, stand for the set.
        var isOfSet = arm.Setid != "0" && kind.Length >= 7 && kind[0] is >= '1' and <= '5';
        // Without a set all these are hidden, and only rampageCount stays to say so.
        foreach (var part in SetParts) part.SetVisible(isOfSet);
        if (isOfSet) SetCurrentSuit(knight, arm, kind[1..7]);
        else rampageCount.txt = Datas.getArString("GearInfo.NoSetAttribute").Trim();
    }

    private void SetCurrentSuit(Knight? knight, Arm arm, string set)
    {
        var (gear, count) = (GearManager.Instance, 0);
        for (var at = 0; at < Pieces; at++)
        {
            // Puts each category before the digits of the set: with 234567 the third round gives
            // 3234567. Five categories and six digits always fit an int.
            var kind = int.Parse(_Global.GetString(at + 1) + set, CultureInfo.InvariantCulture);
            // A worn piece is counted together with the knight's others, each looked up in the
            // slot of its category. A piece from the store counts only itself, so its set never
            // reaches three. With no knight, a worn piece finds nothing.
            var worn = arm.IsArmed ? knight?.Arms[at] is { } piece && piece.GDSID == kind ? piece : null : arm.GDSID == kind ? arm : null;
            if (worn != null) count++;
            Names[at].ShowName(worn != null ? gear.GetArmName(worn) ?? "" : Datas.getArString("gearName.g" + _Global.GetString(kind)));
            Names[at].SetNormalTxtColor(worn != null ? Written : Pale);
        }
        rampageCount.txt = Datas.getArString("GearInfo.Set_Name" + arm.Setid).Trim().Replace("{0}", _Global.GetString(count));
        rampageThree.txt = Datas.getArString("GearInfo.3Set");
        rampageFive.txt = Datas.getArString("GearInfo.5Set");
        // Must come before the two Show calls, whose factors depend on the stars read here.
        GetArmRampageStar(knight?.Arms);
        // A factor of 0 means that too few pieces are worn. With four, the bonus of three gets its
        // factor and that of five gets 0.
        Show(arm.Threesetattribute, rampageThreeResult, rampageThreeMark, count >= SmallSet ? GearRules.OfThree(rampageThreeStar) : 0, ")");
        Show(arm.Fivesetattribute, rampageFiveResult, rampageFiveMark, count >= Pieces ? GearRules.OfFive(rampageFiveStar) : 0, "%)");
        Light(ThreeParts, count >= SmallSet);
        Light(FiveParts, count >= Pieces);
    }

    private static void Show(string? text, Label first, Label second, double factor, string endOfTwo)
    {
        // Two labels allow for two bonuses at most; a label left without one gets the NoSet text.
        var bonuses = GearRules.SetBonuses(text).Take(2).ToArray();
        var lines = Array.ConvertAll(bonuses, bonus => Line(bonus.What, bonus.Value, factor, bonuses.Length == 1 ? ")%" : endOfTwo));
        first.txt = lines.ElementAtOrDefault(0) ?? Datas.getArString("GearInfo.NoSet");
        second.txt = lines.ElementAtOrDefault(1) ?? Datas.getArString("GearInfo.NoSet");
    }

    /// <summary>Behind it stands how much it is with the advance stars of the set.</summary>
    private static string Line(GearBonus what, double value, double factor, string end)
    {
        var (isCount, name) = ((int)what == TroopLimit, Datas.getArString("GearInfo.Set_Attribute" + _Global.GetString((int)what)));
        // Percentages are stored a hundredfold, so 500 reads as 5%, while a troop count of 500
        // stays 500.
        var line = name + (isCount ? GearManager.Plain(value) : GearManager.Plain(value / 100) + "%");
        // Without a factor only the basic bonus is written, with no bracket behind it.
        if (factor == 0) return line;
        // A percentage is rounded to a whole number after the factor: 500 with a factor of 1.5 is
        // 7.5 and becomes 8. A count isn't rounded to a whole but written with up to seven digits.
        return line + "  (*" + (isCount ? ((float)(factor * value)).ToString("G7", CultureInfo.InvariantCulture) + ")" : GearManager.Plain(Math.Round(value / 100 * factor)) + end);
    }

    private static void Light(Label[] parts, bool on)
    {
        foreach (var text in parts[..2]) text.SetNormalTxtColor(on ? Lit : Pale);
        foreach (var point in parts[2..]) point.setBackground(on ? "icon_setpoint2" : "icon_setpoint1", TextureType.BUTTON);
    }

    /// <summary>
    /// No knight gives an empty row, and OfType leaves out empty slots, so only real pieces hand in
    /// their stars.
    /// </summary>
    private void GetArmRampageStar(IEnumerable<Arm?>? arms) =>
        (rampageThreeStar, rampageFiveStar) = GearRules.SetStars((arms ?? []).OfType<Arm>().Select(arm => arm.Star));

    private void DrawSet()
    {
        rampageCount.Draw();
        foreach (var part in SetParts) part.Draw();
    }
}
