namespace Highmarch.Client;

/// <summary>The panel that shows all features at once.</summary>
public interface IFeaturePanel
{
    void UpdateGambleAnimation(bool isPlay);
}
