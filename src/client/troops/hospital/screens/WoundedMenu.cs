namespace Highmarch.Client;

/// <summary>The base of pop-ups about a city's wounded, who are chosen by kind and number.</summary>
public abstract class WoundedMenu : ChooseTroopsMenu
{
    private const int SlideAngle = 60;

    public Label m_titleBar = null!, nobody = null!;
    public ScrollList m_slWounded = null!;
    public TroopSelectionListItem m_healWoundedTemplate = null!;
    public Button m_btnHeal = null!;

    /// <summary>The wounded who are chosen.</summary>
    protected int m_needHealCount { get; private set; }
    /// <summary>The city whose hospital is shown.</summary>
    protected int m_cityId { get; private set; }

    protected override (ScrollList, TroopSelectionListItem) Widgets => (m_slWounded, m_healWoundedTemplate);

    public override void Init()
    {
        base.Init();
        m_slWounded.SetResposeAngle(SlideAngle);
        m_titleBar.setBackground("between line", TextureType.DECORATION);
        m_btnHeal.OnClick = priv_clickHeal;
        nobody.txt = Datas.getArString("Hospital.NoTroops");
    }

    public override void DrawItem()
    {
        m_slWounded.Draw();
        m_btnHeal.Draw();
        m_titleBar.Draw();
        if (m_slWounded.GetDataLength() == 0) nobody.Draw();
    }

    /// <summary>Takes the current city's wounded, or the id of a city.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var wounded = param as IReadOnlyList<HospitalMenu.WoundedInfo>;
        m_cityId = wounded != null ? GameMain.Instance.getCurCityId() : _Global.INT32(param);
        Show((wounded ?? HospitalMenu.GetWoundedInHospital(m_cityId)).Select(one => new HealWoundedInfo(one)));
    }

    /// <summary>A battle may end meanwhile, and bring more of them.</summary>
    protected override object?[] Now => [.. HospitalMenu.GetWoundedInHospital(m_cityId).Select(one => (object)(one.troopId, one.troopCount))];

    protected override void ShowNow()
    {
        var chosen = Rows.ToArray().ToDictionary(row => row.troopId, row => row.selectCount);
        Show(HospitalMenu.GetWoundedInHospital(m_cityId).Select(one => new HealWoundedInfo(one) { selectCount = Math.Min(chosen.GetValueOrDefault(one.troopId), one.troopCount) }));
    }

    /// <summary>The button that all of these pop-ups have.</summary>
    protected abstract void priv_clickHeal();

    /// <summary>Shows what it would take to do that with the chosen wounded.</summary>
    protected abstract void priv_updateHealInfo();

    protected override void ChoiceChanged() => CalcCost();

    public void CalcCost()
    {
        m_needHealCount = (int)Math.Min(int.MaxValue, ChosenTotal);
        priv_updateHealInfo();
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type is "speedup_items_updated" or Constant.Notice.HEAL_COMPLETED) CalcCost();
    }

    /// <summary>The server has accepted: these are no longer wounded. The pop-up closes when the costs are paid.</summary>
    protected void priv_doHealOK(int city, IReadOnlyCollection<KeyValuePair<int, int>> wounded, Action? pay = null)
    {
        HospitalMenu.DoneHealOK(city, wounded);
        MenuMgr.Instance.sendNotification(Constant.Notice.HOSPITAL_DATA_CHANGED, null);
        pay?.Invoke();
        close();
    }

    public sealed class HealWoundedInfo(HospitalMenu.WoundedInfo wounded) : TroopSelectionListItem.DisplayData(wounded.troopId, wounded.troopCount)
    {
        public int troopHealCount => (int)selectCount;
    }
}
