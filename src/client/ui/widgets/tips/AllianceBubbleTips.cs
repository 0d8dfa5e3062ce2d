using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A bubble with a line of text.</summary>
public sealed class AllianceBubbleTips : BubbleFrame
{
    public SimpleLabel lblTips = new();

    [Live]
    public string Text { get => lblTips.txt ?? ""; set => lblTips.txt = value; }

    public override void DrawItem() => lblTips.Draw();
}
