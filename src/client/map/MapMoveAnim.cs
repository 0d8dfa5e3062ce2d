namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The map's slide to another place.</summary>
public static class MapMoveAnim
{
    public static void avoidForceUpdateWorldMapWithinSecond(float seconds) { }
}
