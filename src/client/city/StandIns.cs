namespace Highmarch.Client;

/// <summary>The academy's screen.</summary>
public sealed class AcademyBuilding : WYXMenu
{
    public ToolBar? toolBar;

    /// <summary>The page on which it opens next; -1 for the usual one.</summary>
    public static int gm_startPageIndex { get => -1; set { } }
}
