using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What was chosen in the server picker, for this run of the program.</summary>
internal sealed class PickerChoice : IKept
{
    public string MobileId = "", NextMobileId = "", SubDomain = "", MainDomain = "";
    public bool IsProduct, ShowErrorTrigger, ShowErrorLog;
}
