/*
 * Sets a knight's panel before a background and a backlight. The two picture names must be filled
 * in before Init, which loads them once; after that only the knight changes, through TheKnight.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A knight with his gear before a ground and a light of their own.</summary>
public sealed class KnightViewPort : UIObject
{
    public KnightPanel panel = null!;
    public Label back = null!, backlight = null!;
    public string imageName = "", backlightName = "";

    [Live] public Knight? TheKnight { set => panel.TheKnight = value; }

    public override void Init()
    {
        base.Init();
        panel.Init();
        GearManager.Instance.SetImage(backlight, backlightName);
        back.setBackground(imageName, TextureType.DECORATION);
        // Starts at 0, 0 because Draw opens a group at this object's rectangle. The size is taken
        // once, so a later resize does not reach the background.
        back.rect = new(0, 0, rect.Width, rect.Height);
    }

    public override void Update() => panel.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        back.Draw();
        backlight.Draw();
        panel.Draw();
        Gui.Current.EndGroup();
    }
}
