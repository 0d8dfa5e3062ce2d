using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece that an exchange asks for, with what the player has of it. Where one of several is given it can be picked.</summary>
public sealed class MuseumExchangePieceItem : UIObject
{
    /// <summary>Tells the owner that this row was picked.</summary>
    public const string Picked = "piece_item_changed";

    public SimpleLabel back = new();
    public ToggleButton toggleButton = null!;
    public Button areaButton = null!;
    public ItemPic piecePic = null!;
    public Label pieceName = null!, pieceDes = null!, numDes = null!, iconState = null!;
    /// <summary>Told when the row is picked.</summary>
    public IEventHandler? handleDelegate;

    private EventEntity.EventPiece? piece;

    public int getId => piece?.id ?? 0;
    public bool IsSatisfied => piece is { IsEnough: true };

    [Live]
    public bool selected
    {
        get => toggleButton.selected;
        set => toggleButton.selected = value;
    }

    public override void Init()
    {
        toggleButton.Init();
        piecePic.Init();
        areaButton.rect = new(0, 0, rect.Width, rect.Height);
        areaButton.OnClick = onAreaButtonClicked;
        toggleButton.valueChangedFunc = toggleValueChangedFunc;
        setToggleVisible(false);
    }

    public void setData(EventEntity.EventPiece piece)
    {
        piecePic.SetId(piece.id);
        (pieceName.txt, pieceDes.txt) = (MyItems.GetRowName(piece.id), MyItems.GetItemDesc(piece.id));
        resetDisplay(piece);
    }

    /// <summary>Shows anew how many pieces the player has; picture and name stay.</summary>
    public void resetDisplay(EventEntity.EventPiece piece)
    {
        this.piece = piece;
        numDes.txt = $"{Datas.getArString("Common.Owned")}: <color={(piece.IsEnough ? "#3b2415" : "#CF6548")}>{piece.ownNum}</color>/{piece.needNum}";
        iconState.setBackground(piece.IsEnough ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON);
    }

    protected override object?[] Now => [piece?.ownNum];

    protected override void ShowNow() => resetDisplay(piece!);

    public void setToggleVisible(bool visible)
    {
        toggleButton.SetVisible(visible);
        areaButton.SetVisible(visible);
    }

    /// <summary>Picks the piece. A second press does not let go of it.</summary>
    public void onAreaButtonClicked() => selected = true;

    public void toggleValueChangedFunc(bool val)
    {
        if (val) handleDelegate?.handleItemAction(Picked, this);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        back.Draw();
        areaButton.Draw();
        piecePic.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[iconState, pieceDes, pieceName, numDes]) part.Draw();
        if (IsPaint()) toggleButton.Draw();
        Gui.Current.EndGroup();
    }
}
