using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A row of the bag or the shop. It has a back with the item's description: a tap on the row turns it over, and the screen
/// remembers which rows lie on their face.
/// </summary>
public abstract class InventoryObjBase : ListItem
{
    public Label owned = null!, reverseBg = null!, inforIcon = null!, blackFrame = null!;
    /// <summary>The frame that the pictures of chests have.</summary>
    public Label frame = null!;
    /// <summary>Around the item for which the screen was opened.</summary>
    public Label flashFrame = null!;
    public Button btnDetail = null!, btnPeekInside = null!;

    private CombinationController combination = null!;
    private Turnover turnover = null!;
    private int titleSize;
    private Fade iconInforFade = null!, nameFade = null!, desFade = null!, btnPeekFade = null!;

    protected InventoryMenu? Menu => handlerDelegate as InventoryMenu;
    protected abstract bool IsInShop { get; }

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        icon?.useTile = true;
        if (titleSize == 0) titleSize = title!.mystyle.FontSize;
        btnPeekInside.txt = Datas.getArString("Common.LookInside");
        btnPeekInside.OnClick = handlePeekInside;
        btnDetail.OnClick = handleDetail;
        (turnover, combination) = (new(), new(CombinationController.CombinationType.SERIAL));
        turnover.init(null, reverseBg, true);
        combination.add(turnover);
        iconInforFade = Faded(inforIcon, EffectConstant.FadeType.FADE_OUT);
        nameFade = Faded(title!, EffectConstant.FadeType.FADE_IN);
        desFade = Faded(description!, EffectConstant.FadeType.FADE_IN);
        btnPeekFade = Faded(btnPeekInside, EffectConstant.FadeType.FADE_IN);
    }

    private Fade Faded(UIObject widget, EffectConstant.FadeType type)
    {
        var fade = new Fade();
        fade.init(widget, type);
        combination.add(fade);
        return fade;
    }

    /// <summary>The row shows another item: with the face that was seen last, and without a motion.</summary>
    protected void ShowFace() =>
        combination.resetEffectState(Menu?.hasSelectedId(IsInShop, ID) == true ? EffectConstant.EffectState.END_STATE : EffectConstant.EffectState.START_STATE);

    private void handleDetail()
    {
        if (Menu is not { } menu) return;
        if (menu.hasSelectedId(IsInShop, ID))
        {
            combination.revertEffect();
            menu.delSelectedId(IsInShop, ID);
        }
        else
        {
            combination.playEffect();
            menu.addSelectedId(IsInShop, ID);
        }
    }

    protected abstract void handlePeekInside();

    /// <summary>Long names are written smaller.</summary>
    protected void ShowTitle(string name)
    {
        const int Smallest = 15;
        var (label, style) = (title!, title!.mystyle);
        (label.txt, style.FontSize) = (name, titleSize);
        while (style.FontSize > Smallest && label.GetWidth() > label.rect.Width) style.FontSize--;
    }

    protected void SetOwnedCnt(long count) => owned.txt = _Global.Owned(count);

    protected void ShowChestFrame(bool isChest) => frame.SetVisible(isChest);

    public override void Update() => combination.updateEffect();

    /// <summary>What only one kind of row has on its front, and on its picture.</summary>
    protected abstract void DrawFront();
    protected abstract void DrawMark();

    /// <summary>Puts the description beside the button, where there is one.</summary>
    protected void PlaceDescription()
    {
        if (description is not { } text) return;
        var right = btnPeekInside.visible ? btnPeekInside.rect.X - 6 : reverseBg.rect.Right - 8;
        text.rect.Width = right - text.rect.X;
    }

    public override void DrawItem()
    {
        blackFrame.Draw();
        prot_showFlashFrame();
        title?.Draw();
        DrawFront();
        owned.Draw();
        turnover.drawItems();
        nameFade.drawItems();
        desFade.drawItems();
        frame.Draw();
        icon?.Draw();
        DrawMark();
        iconInforFade.drawItems();
        btnPeekFade.drawItems();
        btnSelect?.Draw();
        btnDetail.Draw();
    }

    private void prot_showFlashFrame()
    {
        if (Menu?.HighlightOf(ID) is not (> 0 and var alpha)) return;
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = color.WithAlpha(color.A * alpha);
        flashFrame.Draw();
        gui.Color = color;
    }
}
