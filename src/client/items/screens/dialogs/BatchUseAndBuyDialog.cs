namespace Highmarch.Client;

/// <summary>The player chooses how many of an item he buys, or uses at once.</summary>
public sealed partial class BatchUseAndBuyDialog : PopMenu
{
    /// <summary>What the dialog is opened with.</summary>
    public sealed class BatchBuyAndUseParam
    {
        public int itemId;
        /// <summary>Whether the item is bought; otherwise it is used.</summary>
        public bool isBuy;
        /// <summary>The price of one item.</summary>
        public int price;
        /// <summary>The item is a chest that may hold gear.</summary>
        public bool mayGropGear;
        /// <summary>Whether the caller uses the items himself.</summary>
        public bool useDelegateOnUse;
        /// <summary>Hears how many, and for how many gems: -1 when they are used.</summary>
        public Action<int, int>? myDelegateOnUse;
        /// <summary>No more can be used; -1 for as many as there are.</summary>
        public int upperBoundsNumber = -1;
        /// <summary>The shop of an expedition sells only <see cref="maxCount"/>, and its screen does the buying.</summary>
        public string type = "";
        public long maxCount;

        internal bool IsExpedition => isBuy && type == "MistExpeditionMenu";
    }

    private static readonly long[] Presets = [1, 10, 20, 50, 100];

    public Label m_splice = null!, m_itemIcon = null!, m_itemName = null!, m_itemDesc = null!, m_owned = null!;
    public Label m_lbGems = null!, m_lbGemsFrame = null!, m_relic = null!;
    public InputText m_inputEditor = null!;
    public Button[] m_lbRes = [];
    public Button m_btnUse = null!, m_btnBuy = null!, m_btnBuyAndUse = null!, m_MistExpeditionBuy = null!;
    /// <summary>Buying goes by the five preset counts, everything else by ones.</summary>
    public Slider m_sliderForBuy = null!, m_sliderForUse = null!;

    private BatchBuyAndUseParam m_inputParam = new();
    private CountField count = null!;
    private int inShop;

    private bool IsStepped => m_inputParam is { isBuy: true, IsExpedition: false };
    private bool IsRelic => !m_inputParam.isBuy && HeroRelicManager.Instance.IsShopProp(m_inputParam.itemId);
    private long Gems => count.Value * m_inputParam.price;

    public override void Init()
    {
        base.Init();
        m_splice.setBackground("between line", TextureType.DECORATION);
        m_itemIcon.useTile = true;
        for (var i = 0; i < m_lbRes.Length; i++)
        {
            var index = i;
            m_lbRes[i].OnClick = () => priv_clickButton(index);
        }
        foreach (var buy in (Button[])[m_btnBuy, m_btnBuyAndUse, m_MistExpeditionBuy]) buy.changeToGreenNew();
        count = new(m_sliderForUse, m_inputEditor) { Min = 1, Changed = _ => ShowCount() };
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        m_inputParam = param as BatchBuyAndUseParam ?? throw new ArgumentException("Open it with a BatchBuyAndUseParam.");
        var (id, isBuy) = (m_inputParam.itemId, m_inputParam.isBuy);
        title?.txt = Datas.getArString(isBuy ? "BatchPurchase.PurchaseTitle" : "BatchPurchase.UseTitle");
        m_itemIcon.tile = TextureMgr.Instance.LoadTileOfItem(id);
        m_itemName.txt = MyItems.GetItemName(id);
        m_itemDesc.txt = MyItems.Instance.generateItemDesc(id);
        m_relic.txt = IsRelic ? $"Possession of relics ({HeroRelicManager.Instance.GetHeroRelicCount()}/1000)" : "";
        SetRange();
        ShowButtons();
        ShowCount();
        inShop = Shop.Instance.PriceInShop(id);
    }

    /// <summary>A day may end while he thinks about it, and with it what was cheap.</summary>
    protected override void OnSecond()
    {
        if (!IsStepped || Shop.Instance.PriceInShop(m_inputParam.itemId) is var now && (now == inShop || now == 0)) return;
        m_inputParam.price = inShop = now;
        ShowCount();
    }

    protected override object?[] Now => [MyItems.Instance.countForItem(m_inputParam.itemId)];

    protected override void ShowNow()
    {
        var chosen = count.Value;
        if (m_inputParam.isBuy) priv_updateItemCnt();
        else SetRange();
        count.Choose(chosen);
    }

    /// <summary>How many can be chosen.</summary>
    private void SetRange()
    {
        var owned = priv_updateItemCnt();
        var bound = m_inputParam.upperBoundsNumber;
        var isBounded = !m_inputParam.isBuy && bound != -1 && owned > bound;
        var most = IsStepped ? Limits.MostAtOnce : m_inputParam.isBuy ? m_inputParam.maxCount : isBounded ? bound : owned;
        count.Show(Math.Min(most, Limits.MostAtOnce), 1);
        if (IsStepped)
        {
            m_sliderForBuy.Init(Presets.Length - 1);
            m_sliderForBuy.SetCurValue(0);
            m_sliderForBuy.valueChangedFunc = step => priv_useIndexChanged((int)step);
        }
        m_sliderForBuy.SetVisible(IsStepped);
        m_sliderForUse.SetVisible(!IsStepped);
        ShowPresets(isBounded);
    }

    /// <summary>Only those that can be chosen, side by side.</summary>
    private void ShowPresets(bool isBounded)
    {
        var places = m_lbRes.Select(preset => preset.rect.X).Order().ToArray();
        var shown = m_lbRes.Where((_, i) => i is 0 or 4 || IsStepped || Presets[i] < count.Max || Presets[i] == count.Max && !isBounded).ToList();
        foreach (var preset in m_lbRes) preset.SetVisible(shown.Contains(preset));
        foreach (var (preset, place) in shown.Concat(m_lbRes.Except(shown)).Zip(places)) preset.rect.X = place;
        for (var i = 0; i < m_lbRes.Length; i++)
            m_lbRes[i].txt = i == 4 && !m_inputParam.isBuy && !isBounded ? Datas.getArString("Common.All") : Text(priv_getCountByIdx(i));
    }

    /// <summary>Shows how many there are. Gives how many can be used at once.</summary>
    private long priv_updateItemCnt()
    {
        var owned = MyItems.Instance.countForItem(m_inputParam.itemId);
        m_owned.txt = _Global.Owned(owned);
        return IsRelic ? Math.Min(owned, Limits.MostRelicsAtOnce) : owned;
    }

    private long priv_getCountByIdx(int index) => index < 4 || IsStepped ? Presets[index] : count.Max;

    private void priv_clickButton(int index)
    {
        priv_useIndexChanged(index);
        if (IsStepped) m_sliderForBuy.SetCurValue(index);
    }

    private void priv_useIndexChanged(int index)
    {
        count.Choose(priv_getCountByIdx(index));
        ShowCount();
    }

    private void ShowCount()
    {
        m_lbGems.txt = _Global.NumFormat(Gems);
        for (var i = 0; i < m_lbRes.Length; i++)
            m_lbRes[i].mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(IsStepped && count.Value == Presets[i] ? "light_box2" : "type_box", TextureType.DECORATION);
    }

    public override void DrawItem()
    {
        m_splice.Draw();
        m_itemIcon.Draw();
        m_itemName.Draw();
        m_itemDesc.Draw();
        m_owned.Draw();
        m_inputEditor.Draw();
        m_relic.Draw();
        foreach (var preset in m_lbRes) preset.Draw();
        m_sliderForBuy.Draw();
        m_sliderForUse.Draw();
        m_lbGemsFrame.Draw();
        m_lbGems.Draw();
        m_btnBuy.Draw();
        m_btnBuyAndUse.Draw();
        m_MistExpeditionBuy.Draw();
        m_btnUse.Draw();
    }
}
