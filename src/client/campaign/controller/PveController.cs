using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The campaign: its levels, the strength for them, the one march and its battle.</summary>
public sealed partial class PveController
{
    public const int MAX_PVE_STAMINA = 10, TIME_PVE_STAMINA = 120, MAX_LEVEL_STARS = 3, PVE_MIN_LEVEL = 3, AllianceBossResultTyp = 4;
    internal const int LevelsOfChapter = CampaignRules.LevelsOfChapter;

    private const string Endpoint = "pve.php", AllianceEndpoint = "pveAllianceBoss.php", MARCH_LEVEL_ID = "march_level_id";

    private readonly PveTotalData total = new();
    private readonly PveResultData result = new();
    private readonly PveMarchData march = new();

    public PveController() => FillHidenBossData();

    public static PveController Instance => Stage.Current.One<PveController>();

    /// <summary>The level that the next march goes to.</summary>
    public int curSelecteLevelID { get; set; }
    /// <summary>False from the beginning of a march until its result has come home.</summary>
    public bool IsTheFightOver { get; set; } = true;
    /// <summary>Normal or elite chapters are shown.</summary>
    public int PveType { get; set; } = Constant.PveType.NORMAL;

    public PveTotalData GetPveTotalInfo() => total;
    public PveResultData GetResultInfo() => result;
    public PveMarchData GetPveMarchInfo() => march;

    public void init()
    {
        nextLevelID = nextChapterID = 0;
        FillHidenBossData();
        PveType = Constant.PveType.NORMAL;
    }

    public void PveGDSOnReady() => FillHidenBossData();

    /// <summary>Called once a second.</summary>
    public void Update()
    {
        FollowDay();
        RefillByTime();
        CheckMarchEnd();
    }

    private static GDS_PveLevel? Levels => GameMain.GdsManager.GetGds<GDS_PveLevel>();
    private static GDS_PveChapter? Chapters => GameMain.GdsManager.GetGds<GDS_PveChapter>();
    private static int CostOf(int level) => Levels?.GetItemById(level)?.ENERGY ?? 0;

    private static void Tell(string news, object? about = null) => MenuMgr.Instance?.sendNotification(news, about);

    private static void Ask(Constant.PVE_REQ_Type type, GpbOk ok, bool quiet = false) => Ask(new PBMsgReqPve { type = (int)type }, ok, quiet);
    private static void Ask(PBMsgReqPve request, GpbOk ok, bool quiet = false) => VeskNet.RequestForGPB(Endpoint, request, ok, null, quiet);
}
