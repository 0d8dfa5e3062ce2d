using System.Collections;

namespace Highmarch.Client;

// The building comes with a tale, when the main city's castle is large enough.
public sealed partial class Technology
{
    private const int Slot = TechnologyRules.Slot;

    /// <summary>The server wants the tale told.</summary>
    private bool isTechnologyPopUp;
    /// <summary>Whether the tale waits for a quiet moment, or is being told.</summary>
    private bool isTechnologyPopUping;
    private int secondTimes;

    /// <summary>How many seconds the player is left alone before the tale begins.</summary>
    public int IntervalTime { get; } = 2;

    /// <summary>Looks at each answer of the server.</summary>
    public void updateSeed(HashObject reply)
    {
        if (reply["isTechnologyPopUp"] is not { } told || !Game.isMainCity()) return;
        isTechnologyPopUp = _Global.INT32(told) != 1;
        ShowTechWizardMenu();
    }

    public void ShowTechWizardMenu()
    {
        if (isTechnologyPopUp && !isTechnologyPopUping && isCanShowTechBuilding() && Game.curSceneLev() == GameMain.CITY_SCENCE_LEVEL) isTechnologyPopUping = true;
    }

    /// <summary>One second. Only those count in which the player looks at his city.</summary>
    public void Update()
    {
        if (!isTechnologyPopUping || MenuMgr.Instance?.GetCurMenuName() != "MainChrom" || ++secondTimes <= IntervalTime) return;
        secondTimes = 0;
        Game.SetCityCameraPos(2, 2);
        MenuMgr.Instance.PushMenu("RoziriIntroDialog", 2, "trans_pop");
    }

    /// <summary>The tale has been told to its end: the building appears.</summary>
    public void checkTechPopUp()
    {
        isTechnologyPopUping = false;
        VeskNet.reqCheckTechPopUp([1, Game.getCurCityId()], reply =>
        {
            SetBuildings(reply);
            Game.buildingTechnology(Slot, Constant.Building.TECHNOLOGY_TREE, 1);
            Game.seedUpdateAfterQueue(true);    // the server says that once is enough
        });
    }

    /// <summary>Gives cities the building that they lack.</summary>
    public void SetBuildings(HashObject reply)
    {
        var told = reply["buildingIds"];
        for (var i = 0; i < told?.Table.Count; i++)
        {
            if (told[Key("a", i)] is not { } building) continue;
            var city = _Global.INT32(building["cityId"]);
            if (HasBuilding(city)) continue;
            seed.Make("buildings", Key("city", city)).Table[Key("pos", Slot)] = new(new Hashtable
            {
                ["a0"] = "23", ["a1"] = "1", ["a2"] = "37", ["a3"] = building["buildingId"] is { Value: not null } id ? _Global.GetString(id) : null,
            });
        }
    }

    private static bool isCanShowTechBuilding() =>
        Game.isMainCity() && Building.Instance.getMaxLevelForType(Constant.Building.PALACE, Game.getCurCityId()) >= TechnologyRules.CastleNeeded;

    public bool isHaveTechBuildingData() => HasBuilding(Game.getCurCityId());
    public bool isTechOpen() => HasBuilding(Game.getMainCityId());

    private bool HasBuilding(int city) => seed.At("buildings", Key("city", city), Key("pos", Slot)) is { HasChildren: true };
}
