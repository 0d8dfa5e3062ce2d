using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Takes a widget from one rectangle to another.</summary>
public sealed class LineGUIAnimation : IGUIAnimation
{
    public RectF From { get; set; }
    public RectF To { get; set; }

    public override void SetDefault(bool isDefault)
    {
        base.SetDefault(isDefault);
        if (isDefault) Screenplay = new ArcOutScreenplay();
    }

    public override bool IsValid() => From != To && base.IsValid();

    public override void OnUpdate()
    {
        if (!IsValid()) return;   // the screenplay may just have ended it
        var s = Screenplay!.data.S;
        TheObject!.SetRect(new(At(From.X, To.X), At(From.Y, To.Y), At(From.Width, To.Width), At(From.Height, To.Height)));

        float At(float from, float to) => from + s * (to - from);
    }
}
