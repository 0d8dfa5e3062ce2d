namespace Highmarch.Client;

/// <summary>A screen that shows a running healing, or waits for its end.</summary>
public interface IHospitalMenu
{
    /// <summary>The running healing was ended for gems.</summary>
    void OnSpeedupOK();
}
