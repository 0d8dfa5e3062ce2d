using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What stays when the wheel's screen is closed.</summary>
internal sealed class WheelSettings
{
    public static WheelSettings Instance => Stage.Current.One<WheelSettings>();

    /// <summary>The colour of the event behind the wheel.</summary>
    public Color? Background { get; set; }
    /// <summary>The player doesn't wait for the wheel to turn.</summary>
    public bool SkipsAnimation { get; set; }
}
