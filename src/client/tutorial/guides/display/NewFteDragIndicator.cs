using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows what to drag, and where to: it goes the way over and over.</summary>
public sealed class NewFteDragIndicator : UIObject
{
    private const float CaptionMargin = 10, Overlap = 5;

    public Label indicator = null!, textLabel = null!;

    public void SetIndicateText(string text)
    {
        textLabel.txt = text;
        textLabel.SetVisible(text != "");           // its dark ground would show alone
        textLabel.SetFont();
        textLabel.rect.Width = _Global.GUICalcWidth(textLabel.mystyle, text) + CaptionMargin;
    }

    public override void Draw()
    {
        if (!visible) return;
        var middle = rect.Center;
        indicator.rect = _Global.CalculateLeftTopFromCenter(middle.X, middle.Y, indicator.rect.Width, indicator.rect.Height);
        var caption = textLabel.rect;
        // Near the edge of the screen the words stay on it.
        textLabel.rect = caption with { X = Math.Clamp(middle.X - caption.Width / 2, 0, Math.Max(0, 640 - caption.Width)), Y = indicator.rect.Y - caption.Height + Overlap };
        indicator.Draw();
        textLabel.Draw();
    }
}
