using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The wheel of an event.</summary>
public static class WheelGameTurnplate
{
    public static void SetBackgroundColor(Color value) { }
}
