using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The seasons of the alliances' leagues.</summary>
public sealed class SeasonLeagueMgr
{
    public static SeasonLeagueMgr Instance => Stage.Current.One<SeasonLeagueMgr>();

    public string GetLeagueIconName(int league) => "league_" + _Global.GetString(league);

    /// <summary>By how much a league shortens training, as a ratio.</summary>
    public float GetTrainTroopBuff(int league) => (GameMain.GdsManager.GetGds<GDS_SeasonLeague>()?.GetItemById(league)?.TRAINING_BUFF ?? 0) / 100f;
}
