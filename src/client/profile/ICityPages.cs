namespace Highmarch.Client;

/// <summary>The page of the player's cities, for those who lead there.</summary>
public interface ICityPages
{
    void ViewCity(int citySequence);
}
