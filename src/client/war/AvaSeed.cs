using static Highmarch.Rules.Constant.Map;

namespace Highmarch.Client;

/// <summary>The player's own state in the war. Asking for it is the first step onto the field.</summary>
public sealed partial class AvaSeed(AvaManager avaEntry) : AvaModule(avaEntry)
{
    public const int RallyDetailDisplayLimitDefaultValue = 10;

    private PBMsgAVASeed m_Seed = new();
    /// <summary>The scene in which the player asked for the field.</summary>
    private int askedIn;

    /// <summary>The alliance for which the player came to the field; 0 for none.</summary>
    internal int FightsFor { get; set; }
    /// <summary>He has left that alliance since, was put out, or it has ended.</summary>
    internal bool IsStranger => FightsFor != 0 && FightsFor != Alliance.Instance.MyAllianceId();

    /// <summary>The tile of the player's outpost; 0 when he has none on the field.</summary>
    public int MyOutPostTileId => m_Seed.tileId;
    public int MyOutPostTileX => (m_Seed.tileId - 1) % AVA_MINIMAP_WIDTH + 1;
    public int MyOutPostTileY => (m_Seed.tileId - 1) / AVA_MINIMAP_WIDTH + 1;
    public int UserId => m_Seed.userId;
    public int AllianceId => m_Seed.allianceId;
    /// <summary>How many tiles the alliance may hold.</summary>
    public int OccupyTileLimit => m_Seed.occupyTileLimit;
    public int EagleEyeLevel => m_Seed.eagleEye?.level ?? 0;
    public int EmbassyLevel => m_Seed.embassy?.level ?? 0;
    public int WatchTowerLevel => m_Seed.watchTower?.level ?? 0;
    public bool CanSeeEnemyResearch => m_Seed.watchTower?.canSeeEnemyResearch ?? false;
    /// <summary>The knight who defends the outpost; 0 for nobody.</summary>
    public int AssignKnightId { get => m_Seed.defenseKnight; set => m_Seed.defenseKnight = value; }
    public int RallyDetailDisplayLimit => m_Seed.rallyDetailDisplayLimit < 1 ? RallyDetailDisplayLimitDefaultValue : m_Seed.rallyDetailDisplayLimit;
    public string EnemyAllianceName => m_Seed.enemyAllianceName;
    public PBMsgAVASeed.MatchMakingResult? MatchMakingResult => m_Seed.matchMakingResult;
    public List<PBMsgAVASeed.Item> ItemList => m_Seed.items;

    /// <summary>The enemy's emblem; null when he has none.</summary>
    public AllianceEmblemData? EnemyEmblemData => m_Seed.enemyEmblemInfo is { curStyle: not 0, curSymbol: not 0 } emblem
        ? new(emblem.curBanner, emblem.curStyle, emblem.curStyleColor, emblem.curSymbol, emblem.curSymbolColor) : null;

    public long UserAllianceInitScore => m_Seed.allianceScores.ElementAtOrDefault(0);
    public long EnemyAllianceInitScore => m_Seed.allianceScores.ElementAtOrDefault(1);
    public float UserAllianceIncRate => _Global.FLOAT(m_Seed.scoreIncRate.ElementAtOrDefault(0));
    public float EnemyAllianceIncRate => _Global.FLOAT(m_Seed.scoreIncRate.ElementAtOrDefault(1));

    public override void Init() => Game.Event?.RegisterHandler((int)EventId.AvaMoveTile, OnMoveTileSuccess);
    public override void Clear() => Game.Event?.UnregisterHandler((int)EventId.AvaMoveTile, OnMoveTileSuccess);

    /// <summary>Leads onto the field; who has no outpost there is told so.</summary>
    public void RequestAvaSeed()
    {
        askedIn = GameMain.Instance.getScenceLevel();
        WarRequests.Ask<PBMsgAVASeed>(1, 3, null, OnGetAvaSeedOk, WarRequests.Quiet, once: "enter");
    }

    /// <summary>The player is on the field, and may have missed news.</summary>
    public void ConnectedAvaSeed() => WarRequests.Ask<PBMsgAVASeed>(1, 3, null, OnConnectedGetAvaSeedOk, WarRequests.Quiet, once: "seed");

    private void OnGetAvaSeedOk(PBMsgAVASeed? seed)
    {
        // A second way in, by a link for instance: the loading picture would cover the field for ever.
        if (GameMain.Instance.getScenceLevel() == GameMain.AVA_MINIMAP_LEVEL || GameMain.Instance.IsEnteringWar)
        {
            OnConnectedGetAvaSeedOk(seed);
            if (MenuMgr.Instance is { } menus && menus.hasMenuByName("AvaMainChrome")) menus.pop2Menu("AvaMainChrome");
            return;
        }
        if (seed == null || !GameMain.Instance.CanBeCalledFrom(askedIn)) return;
        Take(seed);
        MenuMgr.Instance?.SendNotification(Constant.Notice.AvaGetSeedOK, null);
        if (seed.tileId != 0)
        {
            FightsFor = Alliance.Instance.MyAllianceId();
            InitAllianceIncRate();
            GameMain.Instance.LoadAVAAnimation();
            MenuMgr.Instance?.pop2Menu("MainChrom");        // the page from which he goes stays until the picture covers it
            MenuMgr.Instance?.getMenu("MainChrom")?.SetVisible(false);
        }
        else ErrorMgr.Instance.PushError("", Datas.getArString(Alliance.Instance.MyAllianceId() == 0 ? "AVA.JoinFirst" : "AVA.cannotgotominimap"));
        AskForSkills();
    }

    internal void OnConnectedGetAvaSeedOk(PBMsgAVASeed? seed)
    {
        if (seed == null) return;
        Take(seed);
        InitAllianceIncRate();
        AskForSkills();
    }

    private void Take(PBMsgAVASeed seed)
    {
        m_Seed = seed;
        var stats = AvaEntry.AvaScoreStats;
        (stats.ownBigWonderNum, stats.ownSmallWonderNum) = (seed.wonderCount?.superWonder ?? 0, seed.wonderCount?.wonder ?? 0);
        (stats.enemyBigWonderNum, stats.enemySmallWonderNum) = (seed.enemyWonderCount?.superWonder ?? 0, seed.enemyWonderCount?.wonder ?? 0);
        AvaEntry.TileShare.OwnTotalDataCount = seed.myTileCount;
    }

    private void InitAllianceIncRate()
    {
        var stats = AvaEntry.AvaScoreStats;
        (stats.MyIncreaseRate, stats.EnemyIncreaseRate) = (UserAllianceIncRate, EnemyAllianceIncRate);
        stats.SetUserScore(UserAllianceInitScore);
        stats.SetEnemyScore(EnemyAllianceInitScore);
    }

    private void AskForSkills()
    {
        if (_Global.INT32(GameMain.Instance.getSeed().At("player", "allianceId")) is > 0 and var alliance) AvaEntry.Alliance.GetSkillInfoFromServer(alliance, null);
    }

    /// <summary>The pairing has been told before the player came here.</summary>
    public void UpdateMatchResultIfNeeded(PBMsgAvaMatchMakingResult result) => m_Seed.matchMakingResult ??= new()
    {
        myAllianceName = result.myAllianceName, myAllianceScore = result.myAllianceScore, myAllianceRank = result.myAllianceRank,
        enemyAllianceName = result.enemyAllianceName, enemyAllianceScore = result.enemyAllianceScore, enemyAllianceRank = result.enemyAllianceRank,
    };

    private void OnMoveTileSuccess(object? sender, GameEventArgs e)
    {
        if (e is not AvaMoveTileEventArgs move) return;
        m_Seed.tileId = move.NewXCoord + (move.NewYCoord - 1) * AVA_MINIMAP_WIDTH;
        GameMain.Instance.onCityMoved(move.OldXCoord, move.OldYCoord, move.NewXCoord, move.NewYCoord);
    }
}
