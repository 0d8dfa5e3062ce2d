namespace Highmarch.Client;

/// <summary>A screen on which the tutorial turns to a page for the player.</summary>
public interface IGuidedMenu
{
    void ShowPage(int thing);
}
