/*
 * Draws a decoration frame with an icon and two lines of text over it. The title and desc
 * properties keep no copy of their own but read and write the labels directly. Init loads the
 * frame picture, and the icon comes separately through SetIcon.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A framed block: a picture, a title and a few words.</summary>
public sealed class FlowerFrameItem : UIObject
{
    public Label flowerFrame = null!, icon = null!, itemTitle = null!, itemDesc = null!;

    [Live] public string title { get => itemTitle.txt; set => itemTitle.txt = value; }
    [Live] public string desc { get => itemDesc.txt; set => itemDesc.txt = value; }

    public override void Init()
    {
        base.Init();
        flowerFrame.setBackground("Quest_kuang", TextureType.DECORATION);
    }

    public void SetIcon(string name, string textureType) => icon.setBackground(name, textureType);

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // The frame goes first because later draws land on top; after the icon or the texts it
        // would cover them.
        flowerFrame.Draw();
        icon.Draw();
        itemTitle.Draw();
        itemDesc.Draw();
        Gui.Current.EndGroup();
    }
}
