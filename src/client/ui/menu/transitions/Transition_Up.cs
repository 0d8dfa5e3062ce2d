namespace Highmarch.Client;

/// <summary>Slides up slowly, over a menu that stays visible. The scene may be touched meanwhile.</summary>
public sealed class Transition_Up : Transition
{
    private const float Time = 0.15f;

    protected override bool Come(UIObject menu) => SlideUp(menu, ref speed, Time);
    protected override bool Leave(UIObject menu) => SlideDown(menu, ref speed, Time);
    protected override void Arrive(UIObject? covered, UIObject? arrived) => arrived?.rect.Y = rectNextMenu.Y;
    protected override void Block(bool on) { }
}
