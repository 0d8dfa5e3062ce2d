namespace Highmarch.Client;

/// <summary>Ratios of the flame as texts. They are stored in ten-thousandths.</summary>
public static class HeroDestinyFlameTool
{
    public const float BUFF_RATE = 10000;

    public static float HeroDestinyFlameBuffVal(float originVal) => originVal / BUFF_RATE;

    /// <summary>1500 with "P0" is written "15%".</summary>
    public static string HeroDestinyFlameBuffValPercentage(float originVal, string percentageType) => _Global.Percent(originVal / BUFF_RATE, percentageType);

    /// <summary>1234 with two digits gives 12.34.</summary>
    public static double HeroDestinyFlameBuffValToPercentageVal(float originVal, int digits) => FloatToPercentageVal(originVal / BUFF_RATE, digits);
    public static double FloatToPercentageVal(float originVal, int digits) => Math.Round((double)originVal, digits + 2) * 100;
}
