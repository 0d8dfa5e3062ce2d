namespace Highmarch.Client;

// When heroes are to be had: the server opens them, and the player's level their house. Their list is fetched then.
public sealed partial class HeroManager
{
    private const int HeroHouse = Constant.Building.HERO;

    /// <summary>The server's switch. A manager that begins anew finds it in the player's state.</summary>
    private bool m_HeroEnable = IsOpen(GameMain.Instance.getSeed()["heroOpened"]);
    private bool m_CheckResult, isChecked;
    /// <summary>The list of all heroes has been asked for: it is here or on its way.</summary>
    private bool m_SendInitRequestFlag;
    private bool m_ReceiveInitResponseFlag;
    private (long Day, int Rank) listedFor;

    public bool GetHeroEnable => m_HeroEnable;
    /// <summary>The list of heroes was asked for and has come.</summary>
    public bool Ready => m_SendInitRequestFlag && m_ReceiveInitResponseFlag;
    /// <summary>The list of all heroes has been asked for and may still come.</summary>
    public bool IsListOnItsWay => m_SendInitRequestFlag && !m_ReceiveInitResponseFlag;

    public static bool IsOpen(HashObject? heroOpened) => _Global.INT32(heroOpened) > 0;

    /// <summary>Whether heroes can be had now. Then their house may be built, and their list is asked for if nobody has done so.</summary>
    public bool Check(bool tryAddBuilding)
    {
        isChecked = true;
        m_CheckResult = m_HeroEnable && GameMain.Instance.getPlayerLevel() >= GetHeroHouseOpenLevel();
        if (!m_CheckResult) return false;
        if (tryAddBuilding) GameMain.Instance.getCityController()?.addBuilding(HeroHouse, 0, 0);
        if (!m_SendInitRequestFlag)
        {
            m_ReceiveInitResponseFlag = false;
            RequestHeroHouseList(GameMain.Instance.getCurCityId());
        }
        return true;
    }

    public void SetHeroEnable(bool enable)
    {
        if (enable == m_HeroEnable && isChecked) return;
        m_HeroEnable = enable;
        Check(true);
    }

    public int GetHeroHouseOpenLevel() => GameMain.GdsManager.GetGds<GDS_HeroCommon>()?.GetItemById(1)?.PLAYER_LEVEL ?? int.MaxValue;

    /// <summary>Each day brings new explorations, and a rank brings more while it lasts: a list of an earlier day or of another rank is fetched again.</summary>
    public void RefreshExplorations()
    {
        if (Ready && listedFor != Today) RequestHeroHouseList(GameMain.Instance.getCurCityId());
    }

    /// <summary>The whole state has come anew, after an order whose answer was lost: who marches, was elevated or has learned is told by the list.</summary>
    public void Renew()
    {
        if (!Ready) return;
        forgetsSkills = true;
        RequestHeroHouseList(GameMain.Instance.getCurCityId());
    }

    private static (long Day, int Rank) Today => (GameMain.unixtime / (24 * 60 * 60), GameMain.Instance.GetVipOrBuffLevel());
}
