namespace Highmarch.Client;

/// <summary>The player chooses wounded to heal, sees what that takes, and starts it or pays gems to have them well at once.</summary>
public sealed partial class HospitalHealPopMenu : WoundedMenu, IHospitalMenu
{
    /// <summary>The resources in the order in which they are shown.</summary>
    public enum ResourceType { ResourceFood, ResourceOre, ResourceStone, ResourceRoziri, ResourceWood, ResourceGold }

    private static ReadOnlySpan<int> ResourceIds => [1, 4, 3, Constant.ResourceType.ROZIRI, 2, 0];
    private const int Slots = 6;

    public Label m_resourceBar = null!, m_resourceTitleBar = null!;
    public Label[] m_resourceListes = [];
    /// <summary>What the healing costs, and what the city has: a number for each resource, and a caption.</summary>
    public Label[] m_resourceCost = [], m_resourceOwner = [];
    /// <summary>How many are chosen and how many may be, how long it takes, and the gems for which it takes no time.</summary>
    public Label m_healCount = null!, m_healTime = null!, m_healGems = null!;
    public Button m_btnInstantHeal = null!;

    private readonly HealBill bill = new();
    private readonly long[] owned = new long[Constant.ResourceType.ROZIRI + 1];
    private readonly ShownNumbers shown = new();
    private float timeFactor;
    private int time, inHealing;

    /// <summary>Whether the city has all that the healing costs.</summary>
    private bool m_calcedCacheIsHaveEnoughResource;
    private int m_calcedCacheGemsCost;
    /// <summary>The running healing is being ended for gems, and this one is to follow.</summary>
    private bool m_isNeedCreateNewHealQueue;

    /// <summary>How many more wounded can be in healing.</summary>
    private int Free => HospitalMenu.GetAllWorkSlotCountForHeal(m_cityId) - (inHealing = HealQueue.Instance.GetTotalInHealCountInCity(m_cityId));

    private static HashObject Seed => GameMain.Instance.getSeed();

    public override void Init()
    {
        base.Init();
        m_btnInstantHeal.OnClick = priv_clickInstantHeal;
        m_btnInstantHeal.changeToGreenNew();
        m_resourceTitleBar.setBackground("square_black2", TextureType.DECORATION);
        m_resourceBar.setBackground("square_black2", TextureType.DECORATION);
        for (var slot = 0; slot < Slots; slot++) m_resourceListes[slot].Background = Resource.Instance.getResourceTexure(ResourceIds[slot]);
        m_btnHeal.txt = Datas.getArString("Hospital.Healbutton");
        m_btnInstantHeal.txt = Datas.getArString("Hospital.InstantHealbutton");
        m_resourceCost[Slots].txt = Datas.getArString("Common.Required");
        m_resourceOwner[Slots].txt = Datas.getArString("Common.youOwn");
        shown.Forget();
        m_isNeedCreateNewHealQueue = false;
    }

    public override void OnPush(object? param)
    {
        timeFactor = 0;
        base.OnPush(param);
    }

    protected override void OnSecond()
    {
        for (var slot = 0; slot < Slots; slot++)
            if (Resource.Instance.getCountForType(ResourceIds[slot], m_cityId) is var there && shown.Changes(m_resourceOwner[slot], there, out _))
                m_resourceOwner[slot].txt = _Global.NumSimlify(there);
    }

    /// <summary>A healing counts until the second in which it ends is over, so its end alone tells too little.</summary>
    public override void Update()
    {
        base.Update();
        if (inHealing != HealQueue.Instance.GetTotalInHealCountInCity(m_cityId) || ShortageHasChanged()) CalcCost();
    }

    /// <summary>Gems stand for what the city lacks, and the server refuses a price that has become too low.</summary>
    private bool ShortageHasChanged()
    {
        foreach (var resource in ResourceIds)
        {
            var now = Resource.Instance.getCountForType(resource, m_cityId);
            if (now != owned[resource] && Math.Min(now, owned[resource]) < bill[resource]) return true;
        }
        return false;
    }

    // PERF: runs at each step of a slider. Only texts whose number has changed are made anew.
    protected override void priv_updateHealInfo()
    {
        if (timeFactor == 0) timeFactor = HealRules.TimeFactor(Seed, m_cityId);
        SumUp();
        m_calcedCacheIsHaveEnoughResource = true;
        for (var slot = 0; slot < Slots; slot++)
        {
            var (label, cost, isThere) = (m_resourceCost[slot], bill[ResourceIds[slot]], owned[ResourceIds[slot]] >= bill[ResourceIds[slot]]);
            m_calcedCacheIsHaveEnoughResource &= isThere;
            if (shown.Changes(label, cost, out _)) label.txt = _Global.NumSimlify(cost);
            label.SetNormalTxtColor(isThere ? FontColor.Milk_White : FontColor.Red);
        }
        var free = Free;
        if (shown.Changes(m_healCount, (long)m_needHealCount << 32 | (uint)free, out _))
        {
            var (chosen, room) = (_Global.NumFormat(m_needHealCount), _Global.NumFormat(free));
            m_healCount.txt = m_needHealCount > free ? $"<color=red>{chosen}</color><color=#9a6431>/{room}</color>" : $"<color=#9a6431>{chosen}/{room}</color>";
        }
        if (shown.Changes(m_healTime, time, out _)) m_healTime.txt = _Global.timeFormatStr(time);
        if (shown.Changes(m_healGems, m_calcedCacheGemsCost, out _)) m_healGems.txt = _Global.NumFormat(m_calcedCacheGemsCost);
        m_btnInstantHeal.EnableGreenButton(m_needHealCount != 0);
        m_btnInstantHeal.IsAbout(m_calcedCacheIsHaveEnoughResource, m_calcedCacheGemsCost);        // else gems go for the goods, too
        m_btnHeal.EnableBlueButton(m_needHealCount != 0 && m_calcedCacheIsHaveEnoughResource);
        m_btnHeal.OnClick = HealQueue.Instance.First(m_cityId) != null ? priv_directHeal : priv_clickHeal;
    }

    /// <summary>Costs, time and price of the choice, and what the city has.</summary>
    private void SumUp()
    {
        var (bonuses, table) = (OwnSources.Of(m_cityId), GameMain.GdsManager.GetGds<GDS_Troop>()!);
        bill.Start(bonuses.HealingSaved);
        foreach (var row in Rows)
            if (row.selectCount > 0) bill.Add(table.GetItemById(row.troopId), row.selectCount);
        time = bill.Seconds(timeFactor, bonuses.HealingSpeed);
        foreach (var resource in ResourceIds) owned[resource] = Resource.Instance.getCountForType(resource, m_cityId);
        m_calcedCacheGemsCost = HealRules.InstantPrice(bill, owned, _Global.FLOAT(Seed["r7togem"]), SpeedUp.Instance.getTotalGemCost(time));
    }

    public override void DrawItem()
    {
        m_resourceTitleBar.Draw();
        m_resourceBar.Draw();
        foreach (var icon in m_resourceListes) icon.Draw();
        foreach (var label in m_resourceCost) label.Draw();
        foreach (var label in m_resourceOwner) label.Draw();
        base.DrawItem();
        m_btnInstantHeal.Draw();
        m_healCount.Draw();
        m_healTime.Draw();
        m_healGems.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        m_isNeedCreateNewHealQueue = false;
    }
}
