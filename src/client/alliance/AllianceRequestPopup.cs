using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Asks the alliance for help.</summary>
public sealed class AllianceRequestPopup
{
    private int city;

    /// <summary>The city that is to be helped.</summary>
    public static int curCityIdForRequest
    {
        get => Stage.Current.One<AllianceRequestPopup>().city;
        set => Stage.Current.One<AllianceRequestPopup>().city = value;
    }
}
