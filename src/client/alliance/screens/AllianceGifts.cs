namespace Highmarch.Client;

/// <summary>What both ways to give something have in common: who may, and what he is told afterwards.</summary>
internal static class AllianceGifts
{
    private const string Red = "<color=red>{0}</color>";

    /// <summary>Whether the player can give something now. If not, he is told why.</summary>
    public static bool CanDonate()
    {
        var player = GameMain.Ava.Player;
        string? missing = null;
        if (!player.PlayerLevelSatisfiedDonation(out var ruler)) missing = Datas.GetFormattedString("Error.err_4320", ruler);
        else if (!player.MightStatisfiedDonation(out var might)) missing = Datas.GetFormattedString("Error.err_4321", might);
        else if (!player.AllianceLevelStatisfiedDonation(out var alliance)) missing = Datas.GetFormattedString("Error.err_4319", alliance);
        else if (!player.BuildingLevelStatisfiedDonation(out var building, out var level))
            missing = Datas.GetFormattedString("Error.err_4322", Datas.getArString("buildingName.b" + _Global.GetString(building)), level);
        else if (!player.AllianceSkillLevelStatisfedDonation(out var skill, out level))
            missing = Datas.GetFormattedString("Error.err_4323", Datas.getArString("AllianceSkill.Name_s" + _Global.GetString(skill)), level);
        if (missing != null) ErrorMgr.Instance.PushError("", missing, true, "OK", null);
        return missing == null;
    }

    /// <summary>To be asked for before something is given; run afterwards, it tells what it has brought.</summary>
    public static Action Thanks()
    {
        var (points, level) = (GameMain.Ava.Player.ExpendablePoint, GameMain.Ava.Alliance.Level);
        return () =>
        {
            var (gained, now) = (GameMain.Ava.Player.ExpendablePoint - points, GameMain.Ava.Alliance.Level);
            var rises = now > level;
            var text = rises
                ? Datas.GetFormattedString("Alliance.APGainedAndAllianceUpgradeMessage", gained, gained, now)
                : Datas.GetFormattedString("Alliance.APGainedMessage", gained, gained);
            MenuMgr.Instance.Ask(new(text) { IsChoice = false, Shape = new(rises ? 320 : 310, 85) });
        };
    }

    /// <summary>Paints a text red when the player has too little of what it names.</summary>
    public static string Marked(string text, bool missing) => missing ? Red.Replace("{0}", text, StringComparison.Ordinal) : text;
}
