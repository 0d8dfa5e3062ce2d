/*
 * Draws one label tinted through the GUI's shared colour, at the caller's alpha or else at
 * m_color's own.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The sheet that dims the screen behind a pop-up.</summary>
public sealed class BGMenu : WYXMenu
{
    public Label? bgLabel;

    public override void Init()
    {
        base.Init();
        bgLabel?.Init();
    }

    public override void Draw() => Draw(m_color.A);

    public void Draw(float alpha)
    {
        if (!visible || VerifyMenu.IsOpen) return;
        var gui = Gui.Current;
        var saved = gui.Color;
        gui.Color = m_color.WithAlpha(alpha);
        bgLabel?.Draw();
        // The colour outlives this call and would otherwise tint what is drawn next.
        gui.Color = saved;
    }
}
