/*
 * Draws one paper texture as a background inside its own rect; Init loads the tile and sizes it
 * from that rect, so the rect must be set before Init.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A strip of paper to lay things on.</summary>
public class BottomPaper : UIObject
{
    private const string Paper = "ui_paper_bottom";

    public float bgStartY;

    private Tile? bgMiddleBodyPic;

    public override void Init()
    {
        base.Init();
        bgStartY = 0;
        bgMiddleBodyPic = TextureMgr.Instance.LoadTexture(Paper, TextureType.BACKGROUND) is { } paper ? TileSprite.CreateTile(paper, Paper) : null;
        // Starts at 0, 0 because Draw opens a group at rect, which already supplies the position.
        bgMiddleBodyPic?.rect = new(0, 0, rect.Width, rect.Height);
    }

    public override void Draw()
    {
        if (!IsPaint()) return;
        Gui.Current.BeginGroup(rect);
        bgMiddleBodyPic?.Draw();
        Gui.Current.EndGroup();
    }
}
