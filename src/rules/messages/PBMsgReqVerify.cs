namespace Highmarch.Rules;

public sealed partial class PBMsgReqVerify
{
    /// <summary>Where the loose piece of the picture lies, for a slider between 0 and 1: what the server wants to know.</summary>
    public static int Answer(double slider, double offset = 20, double width = 300) => (int)(offset + slider * (width - offset) - 0.5 * width);
}
