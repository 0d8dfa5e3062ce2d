/*
 * Adds an optional highlight beneath a button's own drawing; without the label, Highlight reads
 * false and setting it does nothing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lies over a skill that can be explained.</summary>
public sealed class GearGachaSkillButton : Button
{
    public Label? lblHighlight;

    public override void Init()
    {
        base.Init();
        lblHighlight?.setBackground("kuang1", TextureType.DECORATION);
        Highlight = false;
    }

    [Live]
    public bool Highlight { get => lblHighlight is { visible: true }; set => lblHighlight?.SetVisible(value); }

    public override void Draw()
    {
        if (visible) lblHighlight?.Draw();
        base.Draw();
    }
}
