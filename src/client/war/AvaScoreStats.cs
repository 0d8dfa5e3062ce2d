namespace Highmarch.Client;

/// <summary>How both alliances stand. During the battle the scores run on by themselves between two news.</summary>
public sealed class AvaScoreStats(AvaManager avaEntry) : AvaModule(avaEntry)
{
    private double _userScore, _enemyScore;

    /// <summary>How many points the player's side earns in a second.</summary>
    public float MyIncreaseRate { get; set; }
    public float EnemyIncreaseRate { get; set; }
    public long UserScore { get; set; }
    /// <summary>The enemy's points; below 0 while they are not known.</summary>
    public long EnemyScore { get; set; } = -1;
    public float ownBigWonderNum { get; set; }
    public float ownSmallWonderNum { get; set; }
    public float enemyBigWonderNum { get; set; }
    public float enemySmallWonderNum { get; set; }

    public void SetUserScore(long score) => _userScore = UserScore = score;
    public void SetEnemyScore(long score) => _enemyScore = EnemyScore = score;

    public override void Update()
    {
        if (AvaEntry.Event.CurStatus != AvaEvent.AvaStatus.Combat) return;
        UserScore = (long)Math.Round(_userScore += MyIncreaseRate);
        EnemyScore = (long)Math.Round(_enemyScore += EnemyIncreaseRate);
        UpdateUI();
    }

    /// <summary>World, alliance and score; and how fast it grows, if that has changed.</summary>
    public void UpdateScoreStats(PBMsgAVASocket message)
    {
        if (message.para is not [var world, var alliance, var score, ..]) return;
        var rate = message.result.Find(pair => pair.key == "incRate")?.value;
        if (world == Datas.Instance.worldid() && alliance == Alliance.Instance.MyAllianceId())
        {
            SetUserScore(score);
            if (rate != null) AvaManager.Read(() => MyIncreaseRate = _Global.FLOAT(rate));
        }
        else
        {
            SetEnemyScore(score);
            if (rate != null) AvaManager.Read(() => EnemyIncreaseRate = _Global.FLOAT(rate));
        }
        UpdateUI();
    }

    /// <summary>Great wonders and wonders of both sides: "1:3" and "0:2".</summary>
    public void UpdateWonderTileNumChange(PBMsgAVASocket message)
    {
        if (message.result is not [var own, var enemy, ..]) return;
        AvaManager.Read(() => (ownBigWonderNum, ownSmallWonderNum) = Count(own.value));
        AvaManager.Read(() => (enemyBigWonderNum, enemySmallWonderNum) = Count(enemy.value));

        static (float, float) Count(string text) => text.Split(':') is [var great, var small, ..] ? (_Global.FLOAT(great), _Global.FLOAT(small)) : (_Global.FLOAT(text), 0);
    }

    public void UpdateUI()
    {
        if (MenuMgr.Instance?.getMenu("AvaMainChrome") is AvaMainChrome overlay) overlay.UpdateMarchScoreStats();
    }
}
