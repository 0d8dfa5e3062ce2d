/*
 * Leaves its drawing to the picture, and draws nothing without one.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An animated label.</summary>
public sealed class AnimLabel : UIObject
{
    public int layer;
    public Label? picture;

    public override void Draw() => picture?.Draw();
}
