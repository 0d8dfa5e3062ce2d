namespace Highmarch.Client;

/// <summary>Something that is sold. Its back, which tells about it, is turned up with a tap; the page remembers which rows lie on their face.</summary>
public abstract class MistOfferItem : ListItem
{
    public Label back = null!, reverseBg = null!, inforIcon = null!, owned = null!, priceIcon = null!, priceLabel = null!;
    /// <summary>What it costs elsewhere, struck out.</summary>
    public Label? originPriceLabel, discountLine, timeLabel;
    public Button btnDetail = null!;
    public Button? btnPeekInside;

    private CombinationController combination = null!;
    private Turnover turnover = null!;
    private readonly List<Fade> fades = [];

    /// <summary>The rows of a page that lie on their face.</summary>
    protected abstract HashSet<int> Turned { get; }
    protected abstract void Buy();

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        fades.Clear();
        (turnover, combination) = (new(), new(CombinationController.CombinationType.SERIAL));
        turnover.init(null, reverseBg, true);
        combination.add(turnover);
        foreach (var (widget, type) in new[] {
            (inforIcon, EffectConstant.FadeType.FADE_OUT),
            (description!, EffectConstant.FadeType.FADE_IN),
            (btnPeekInside as UIObject, EffectConstant.FadeType.FADE_IN) })
        {
            if (widget == null) continue;
            var fade = new Fade();
            fade.init(widget, type);
            fades.Add(fade);
            combination.add(fade);
        }
        btnDetail.OnClick = TurnOver;
        btnSelect?.OnClick = Buy;
        btnSelect?.txt = Datas.getArString("Common.Buy");
    }

    protected void Tell(string name, string about, int price, int? elsewhere = null)
    {
        title?.txt = name;
        description?.txt = about;
        priceLabel.txt = _Global.ToString(price);
        originPriceLabel?.txt = elsewhere is { } dear ? _Global.ToString(dear) : "";
    }

    /// <summary>An item with its usual picture, name and text.</summary>
    protected void TellItem(int price, int elsewhere)
    {
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(ID));
        var id = "i" + _Global.ToString(ID);
        Tell(Datas.getArString("itemName." + id), Datas.getArString("itemDesc." + id), price, elsewhere);
    }

    /// <summary>The row shows another offer: with the side that was seen last, and without a motion.</summary>
    protected void ShowSide() => combination.resetEffectState(Turned.Contains(ID) ? EffectConstant.EffectState.END_STATE : EffectConstant.EffectState.START_STATE);

    private void TurnOver()
    {
        if (Turned.Remove(ID)) combination.revertEffect();
        else
        {
            Turned.Add(ID);
            combination.playEffect();
        }
    }

    /// <summary>How many can still be had.</summary>
    protected void ShowLeft(int limit, int purchased)
    {
        var left = Math.Max(0, limit - purchased);
        owned.txt = $"{Datas.getArString("Common.Limit")}: {left}";
        owned.SetNormalTxtColor(left == 0 ? FontColor.Red : FontColor.New_Time_Orange);
    }

    public override void Update() => combination.updateEffect();

    public override void DrawItem()
    {
        back.Draw();
        foreach (var part in (ReadOnlySpan<UIObject?>)[title, owned, timeLabel, originPriceLabel, discountLine, priceIcon, priceLabel]) part?.Draw();
        turnover.drawItems();
        icon?.Draw();
        foreach (var fade in fades) fade.drawItems();
        btnDetail.Draw();
        btnSelect?.Draw();
    }
}
