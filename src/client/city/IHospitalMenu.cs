namespace Highmarch.Client;

/// <summary>The hospital's screen, while it is open.</summary>
public interface IHospitalMenu
{
    /// <summary>The running healing was ended for gems.</summary>
    void OnSpeedupOK();
}
