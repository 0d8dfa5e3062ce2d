using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece of what joins technologies: not there, grey or lit. Its style's "on" look is the lit one.</summary>
public sealed class TreeLine : UIObject, IStyled
{
    public GuiStyle mystyle = new();

    private readonly GuiContent none = new();

    /// <summary>Both technologies that it joins are lit.</summary>
    public bool lit { get; private set; }

    public void Wear(GuiStyle style) => mystyle = style;

    /// <summary>Lets another connection run through the piece. Once lit it stays lit.</summary>
    public void Join(bool lit)
    {
        this.lit = visible && this.lit || lit;
        visible = true;
    }

    public void Hide() => visible = lit = false;

    public override void Draw()
    {
        if (visible && IsPaint()) Gui.Current.Paint(rect, none, mystyle, lit ? StyleLook.On : StyleLook.Normal);
    }
}
