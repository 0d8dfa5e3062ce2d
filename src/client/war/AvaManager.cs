namespace Highmarch.Client;

/// <summary>The war of the alliances: what it consists of, and what concerns all of it.</summary>
public sealed partial class AvaManager
{
    private readonly List<AvaModule> m_AvaModules = [];
    private readonly HashSet<(Type, string)> faulty = [];

    /// <remarks>Each second they have their turn in this order: what tells the phase comes before all that asks for it.</remarks>
    public AvaManager()
    {
        Player = new(this);
        Alliance = new(this);
        Inventory = new(this);
        Event = new(this);
        TileShare = new(this);
        March = new(this);
        Seed = new(this);
        Units = new(this);
        RallyShare = new(this);
        PlayerSkill = new(this);
        Buff = new(this);
        SpeedUp = new(this);
        AvaScoreStats = new(this);
        ActivityLog = new(this);
    }

    public AvaPlayer Player { get; }
    public AvaAlliance Alliance { get; }
    public AvaInventory Inventory { get; }
    public AvaEvent Event { get; }
    public AvaTileShare TileShare { get; }
    public AvaMarch March { get; }
    public AvaSeed Seed { get; }
    public AvaUnits Units { get; }
    public AvaRallyShare RallyShare { get; }
    public AvaPlayerSkill PlayerSkill { get; }
    public AvaBuff Buff { get; }
    public AvaSpeedUp SpeedUp { get; }
    public AvaScoreStats AvaScoreStats { get; }
    public AvaActivityLog ActivityLog { get; }

    public void AddModule(AvaModule avaModule)
    {
        ArgumentNullException.ThrowIfNull(avaModule);
        m_AvaModules.Add(avaModule);
    }

    public void Init()
    {
        Each(nameof(Init), module => module.Init());
        Alliance.OnLevelChanged -= OnAllianceLevelChanged;
        Alliance.OnLevelChanged += OnAllianceLevelChanged;
        NewSocketNet.Instance.RegisterConnectedHandlers(AskAnew);
    }

    public void Update() => Each(nameof(Update), module => module.Update());

    public void ClearAll()
    {
        Each("Clear", module => module.Clear());
        m_AvaModules.Clear();
    }

    /// <summary>Calls each module. A faulty one costs itself, not the war and not the game; it is logged once.</summary>
    private void Each(string step, Action<AvaModule> call)
    {
        foreach (var module in m_AvaModules)
            try
            {
                call(module);
            }
            catch (Exception e)
            {
                if (faulty.Add((module.GetType(), step))) _GlobalLog.LogError($"{module.GetType().Name}.{step}: {e}");
            }
    }

    /// <summary>The player has left his alliance: all that he earned there is gone.</summary>
    public void OnLeaveAlliance()
    {
        Player.OnLeaveAlliance();
        Alliance.OnLeaveAlliance();
        UpdateSeed.Instance.update_seed_ajax();
    }

    /// <summary>All members hear of it; who has just joined one, or another one, does not.</summary>
    private void OnAllianceLevelChanged(long oldLevel, long newLevel)
    {
        // News put the new alliance into the state before its level, and tell the alliance's own record last.
        var isOther = _Global.INT32(GameMain.Instance.getSeed().At("player", "allianceId")) != Client.Alliance.Instance.MyAllianceId();
        if (oldLevel != 0 && newLevel > oldLevel && !isOther)
            MenuMgr.Instance?.PushMenu("AllianceLevelUpMenu", Datas.GetFormattedString("Alliance.AllianceUpgradeMessage", newLevel), "trans_immediate");
    }

    /// <summary>The whole state has come anew, after an order whose answer was lost.</summary>
    public void Renew()
    {
        Player.Init();
        if (Client.Alliance.Instance.MyAllianceId() is > 0 and var alliance) Alliance.GetSkillInfoFromServer(alliance, null, WarRequests.Quiet);
        AskAnew();
    }

    /// <summary>Asks anew for what a player who looks at the field may have missed: the line was broken, or an answer was lost.</summary>
    private void AskAnew()
    {
        if (GameMain.Instance.getScenceLevel() != GameMain.AVA_MINIMAP_LEVEL) return;
        Seed.ConnectedAvaSeed();
        Buff.RequestBuffList();
        March.RequestMarchList();
        Units.RequestAvaUnits();
        Units.RequestHideTroopsState();
    }

    /// <summary>Asks whom the alliance fights.</summary>
    public void RequestMatchMakingResult() => WarRequests.Ask<PBMsgAvaMatchMakingResult>(1, 5, null, OnGetMatchMakingResultOk, latest: "match");

    private void OnGetMatchMakingResultOk(PBMsgAvaMatchMakingResult? result)
    {
        if (result == null) return;
        Event.MatchResult = result;
        // The field has a bar that tells the same.
        if (GameMain.Instance.curSceneLev() != GameMain.AVA_MINIMAP_LEVEL && !GameMain.Instance.IsEnteringWar)
            MenuMgr.Instance?.PushMenu("AvaMatchResultTipsMenu", result, "trans_immediate");
        Seed.UpdateMatchResultIfNeeded(result);
    }
}
