namespace Highmarch.Client;

/// <summary>A ranking by damage to the alliance's monster. Each page tells of all four of them whether a reward waits.</summary>
public sealed class AllianceBossDamageLeaderBoard : LeaderBoardInfoBase
{
    public enum ADD_DATA_INDEX { CUR_AL_REWARD, LAST_AL_REWARD, CUR_PER_REWARD, LAST_PER_REWARD, MAX_COUNT }

    public bool curAlReward, lastAlReward, curPerReward, lastPerReward;

    public bool AnyReward => curAlReward || lastAlReward || curPerReward || lastPerReward;

    /// <summary>The flag of the ranking that is shown.</summary>
    private ref bool Own
    {
        get
        {
            switch (leaderBoardType)
            {
                case LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_ALLIANCE_LASTTIME: return ref lastAlReward;
                case LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_PERSONAL_CURRENT: return ref curPerReward;
                case LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_PERSONAL_LASTTIME: return ref lastPerReward;
                default: return ref curAlReward;
            }
        }
    }

    public void HasReward() => hasReward |= Own;

    internal void Claimed() => hasReward = Own = false;

    /// <summary>False, and nothing changed, when not all four are told.</summary>
    internal bool Take(List<int> flags)
    {
        if (flags.Count < (int)ADD_DATA_INDEX.MAX_COUNT) return false;
        (curAlReward, lastAlReward, curPerReward, lastPerReward) = (flags[0] != 0, flags[1] != 0, flags[2] != 0, flags[3] != 0);
        return true;
    }

    /// <summary>The places that are the player's, or his alliance's.</summary>
    internal IEnumerable<LeaderBoardItemInfo> Mine(int player, int alliance) =>
        leaderBoardList.Where(leaderBoardType >= LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_PERSONAL_CURRENT
            ? place => place.userID == player
            : place => place.allianceId == alliance);
}
