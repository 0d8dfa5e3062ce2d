using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What layouts place and draw, whatever stands behind it. What has no text ignores the rest.</summary>
public interface IUIElement
{
    /// <summary>The widget, light element or tile behind it.</summary>
    object? RealObj { get; }
    RectF rect { get; set; }
    void Draw();
    /// <summary>Whether the element shows. Touches go through one that doesn't.</summary>
    bool IsShow { get; }
    FontSize FontSizeEnum { set { } }
    FontType FontTypeEnum { set { } }
    FontColor NormalTextColorEnum { set { } }
    Align Alignment { get => Align.MiddleCenter; set { } }
    string? Text { get => null; set { } }
}
