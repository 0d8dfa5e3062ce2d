namespace Highmarch.Client;

/// <summary>A menu with a list of what is being trained.</summary>
public interface ITrainingMenu
{
    void SwitchToTrainList();
}
