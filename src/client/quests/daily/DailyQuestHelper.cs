namespace Highmarch.Client;

/// <summary>Reads out of answers what the tasks of the day count.</summary>
public static class DailyQuestHelper
{
    private const int City = 51, Attack = 4;

    /// <summary>A piece of gear was hammered. What the guide shows by itself does not count.</summary>
    public static void CheckForgeGearProgress(HashObject? forgeGearResult)
    {
        if (forgeGearResult == null || _Global.GetBoolean(forgeGearResult["ByNewFte"])) return;
        DailyQuestManager.Instance.CheckQuestProgress(DailyQuestType.ForgeGear, new HashObject
        {
            { "gearType", _Global.INT32(forgeGearResult["gearType"]) }, { "currentLevel", _Global.INT32(forgeGearResult["currentLevel"]) },
        });
    }

    private sealed class FightWorldMapWinLoseData
    {
        public int fightPlayerWins, fightPlayerLosses, fightPictWins, fightPictLosses;
        /// <summary>There were fights of other kinds. Those for a ruler's land, against robbers and in rallies count, too.</summary>
        public bool others;

        public void Count(HashObject march)
        {
            if (march["winner"] is not { } winner) return;
            if (_Global.INT32(march["s0TileType"]) != City || _Global.INT32(march["marchType"]) != Attack)
            {
                others = true;
                return;
            }
            var won = _Global.INT32(winner) >= 1;
            if (_Global.INT32(march["s0PlayerId"]) != 0) _ = won ? fightPlayerWins++ : fightPlayerLosses++;
            else _ = won ? fightPictWins++ : fightPictLosses++;
        }
    }

    /// <summary>Fights are told with the marches of each city.</summary>
    public static void CheckFightWorldMapQuestProgress(HashObject? updateMarchNode)
    {
        if (updateMarchNode == null) return;
        var fights = new FightWorldMapWinLoseData();
        foreach (var (city, marches) in updateMarchNode)
            if (city.StartsWith('c'))
                foreach (var (march, told) in marches)
                    if (march.StartsWith('m')) fights.Count(told);
        Report(DailyQuestType.FightPict, fights.fightPictWins, fights.fightPictLosses);
        Report(DailyQuestType.FightPlayer, fights.fightPlayerWins, fights.fightPlayerLosses);
        if (fights.others) DailyQuestManager.Instance.Ask(DailyQuestType.FightPict, DailyQuestType.FightPlayer);
    }

    private static void Report(DailyQuestType kind, int wins, int losses) =>
        DailyQuestManager.Instance.CheckQuestProgress(kind, new HashObject { { "wins", wins }, { "losses", losses } });
}
