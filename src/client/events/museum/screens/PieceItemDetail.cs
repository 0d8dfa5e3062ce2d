/*
 * Fills and draws one row for a piece of an artifact, which stays hidden from Init until SetData
 * gets a piece, and which shows by colour and icon whether the player has enough.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece that an artifact takes, and how many of it the player has.</summary>
public sealed class PieceItemDetail : UIObject
{
    public Label lblOwn = null!, lblDes = null!, lblName = null!, line = null!, iconState = null!;
    public ItemPic lblIcon = null!;
    public ITexture? satisfied, unsatisfied;

    public override void Init()
    {
        // Fixes the left edge and the size but keeps the Y that the row was given.
        rect = new(0, rect.Y, 580, 100);
        lblIcon.Init();
        SetVisible(false);
    }

    /// <summary>Shows a piece; null hides the row.</summary>
    public void SetData(Piece? piece)
    {
        SetVisible(piece != null);
        if (piece == null) return;
        // Having exactly the needed number is enough: 3 of 3 is white, 2 of 3 is red.
        var isShort = piece.own < piece.need;
        lblIcon.SetId(piece.id);
        lblOwn.txt = $"{Datas.getArString("Common.Owned")}: <color={(isShort ? "red" : "white")}>{Text(piece.own)}</color>/{Text(piece.need)}";
        (lblName.txt, lblDes.txt) = (piece.name, Datas.getArString("itemDesc.i" + Text(piece.id)));
        iconState.Background = isShort ? unsatisfied : satisfied;
    }

    public override void Draw()
    {
        if (!visible) return;
        // Parts are placed relative to the row's rect until EndGroup.
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[line, lblName, lblDes, lblOwn, lblIcon, iconState]) part.Draw();
        Gui.Current.EndGroup();
    }
}
