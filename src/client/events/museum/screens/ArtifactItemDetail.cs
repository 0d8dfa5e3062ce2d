/*
 * Shows one artifact as a card whose height follows the number of its pieces, and claims it. Init
 * fixes the upper part, SetData takes the artifact, and Reset does the rest: it fills the rows,
 * places the button below them and sets it by CanClaim. After a claim the bag is changed first,
 * and then MuseumBuilding resets its cards, so that they count what is left.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An artifact with all the pieces that it takes, and the button that puts them together.</summary>
public sealed class ArtifactItemDetail : UIObject
{
    private const int Width = 580, itemHeight = 100, Gap = 15;

    public Label lblBg = null!, lbl_x = null!, lblDes = null!, requireLabel = null!;
    public ItemPic lbl_icon = null!;
    public Button btnClaim = null!;
    public PieceItemDetail piece1 = null!, piece2 = null!, piece3 = null!, piece4 = null!, piece5 = null!;

    private Artifact? data;
    private float topPiece;

    /// <summary>
    /// The order matters: the index of a row is both its place on the card and the index of its
    /// piece.
    /// </summary>
    private PieceItemDetail[] Rows => [piece1, piece2, piece3, piece4, piece5];

    public override void Init()
    {
        lbl_icon.Init();
        lbl_icon.rect = new(15, 25, 110, 110);
        (lbl_x.rect.X, lbl_x.rect.Y) = (90, 100);
        lblBg.setBackground("square_blackorg", TextureType.DECORATION);
        lblBg.mystyle.Border = new(16, 16, 16, 16);
        requireLabel.setBackground("Brown_Gradients", TextureType.DECORATION);
        requireLabel.rect = new(0, lbl_icon.rect.Bottom + 10, Width, 30);
        requireLabel.txt = Datas.getArString("Common.Requirement");
        // The icon ends at 135; 10 of space and 30 for the label make 175. Reset stacks the rows
        // from here, so Init has to run before SetData.
        topPiece = requireLabel.rect.Bottom;
        btnClaim.txt = Datas.getArString("fortuna_gamble.win_claimButton");
    }

    /// <summary>
    /// Anything but an Artifact leaves data null; Reset then returns at once and the card keeps its
    /// last look.
    /// </summary>
    public void SetData(object? param)
    {
        data = param as Artifact;
        Reset();
    }

    /// <summary>Lays the card out anew.</summary>
    public void Reset()
    {
        if (data == null) return;
        var rows = Rows;
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].rect.Y = topPiece + i * itemHeight;
            rows[i].Init();
            // Past the last piece the row gets the default value, so it does not keep the piece of
            // an earlier artifact.
            rows[i].SetData(data.pieces.ElementAtOrDefault(i));
        }
        // With three pieces this is 175 + 300 + 15 = 490. The height of the card follows from the
        // button, and the background from the height.
        btnClaim.rect.Y = topPiece + itemHeight * data.pieces.Count + Gap;
        rect.Height = btnClaim.rect.Bottom + Gap;
        lblBg.rect = new(0, 0, Width, rect.Height);
        (lblBg.txt, lblDes.txt) = (Datas.getArString("itemName.i" + Text(data.category)), Datas.getArString("itemDesc.i" + Text(data.category)));
        lbl_icon.SetId(data.category);
        var can = data.CanClaim();
        lbl_x.setBackground(can ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON);
        btnClaim.disabled = !can;
        if (can) btnClaim.changeToBlueNew();
        else btnClaim.changeToGreyNew();
        btnClaim.OnClick = can ? Claim : null;
    }

    protected override object?[] Now => [.. data?.pieces.Select(piece => (object)piece.own) ?? []];

    protected override void ShowNow() => Reset();

    private void Claim()
    {
        // Holds on to the artifact, so the reply books the pieces of the one that was claimed even
        // if the card has been given another since.
        if (data is not { } claimed) return;
        VeskNet.ClaimArtifact(claimed.artifactId, reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            foreach (var (item, count) in reply["reward"] ?? []) MyItems.Instance.AddItem(_Global.INT32(item), _Global.INT64(count));
            foreach (var piece in claimed.pieces) MyItems.Instance.AddItem(piece.id, -piece.need);
            // Comes after the bag was changed, since the cards count their pieces again here. Any
            // other kind of menu is passed over.
            MenuMgr.Instance.getMenuAndCall("MuseumBuilding", menu => (menu as MuseumBuilding)?.resetArtifacts());
            MenuMgr.Instance.PushMessage(Datas.getArString("Common.actionSucess"));
        });
    }

    public override void Draw()
    {
        // Returns before BeginGroup, so groups stay paired.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[lblBg, lbl_icon, lbl_x, requireLabel]) part.Draw();
        foreach (var row in Rows) row.Draw();
        lblDes.Draw();
        btnClaim.Draw();
        Gui.Current.EndGroup();
    }
}
