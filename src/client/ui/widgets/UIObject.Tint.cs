using Highmarch.Engine;

namespace Highmarch.Client;

public partial class UIObject
{
    /// <summary>What pictures and texts of a grey widget are multiplied with.</summary>
    internal static readonly Color Greyed = new(0.3f, 0.3f, 0.3f);

    /// <summary>Puts the widget's own colour, its alpha and its grey into the GUI's colour. The caller sets the returned colour back.</summary>
    private protected Color Tint()
    {
        var gui = Gui.Current;
        var saved = gui.Color;
        gui.Color = saved * m_color;
        if (alphaEnable) gui.Color = gui.Color.WithAlpha(alpha);
        if (grey) gui.Color = Greyed.WithAlpha(gui.Color.A);
        return saved;
    }
}
