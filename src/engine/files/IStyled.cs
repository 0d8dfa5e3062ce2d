namespace Highmarch.Engine;

/// <summary>What takes a style from a file's style attribute. The style is its own copy.</summary>
public interface IStyled
{
    void Wear(GuiStyle style);
}
