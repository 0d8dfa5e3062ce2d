using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The clips whose events lead the game on. Until some of them come, the player can touch nothing: so they come even when a
/// clip or its whole file is missing.
/// </summary>
internal static class AwaitedClips
{
    /// <summary>Clips with their events in order. A star: the event removes the parent of the object that has the clip.</summary>
    private const string All = """
        UnlockChapter: OnEvent_UnlockChapter
        UnlockBoss: OnEvent_UnlockPveBoss
        IntoChapterMap: OnEvent_IntoChapter
        FogDisappear_2 guanbi: OnEvent_ScreenWhite
        FogDisappear_2 dakai: *OnEvent_ChapterCloudDisappearOnEnter
        black_dizi: *OnEvent_PveTipsOver
        FlagDown1: OnEvent_FlagDown
        FlagDown2: OnEvent_FlagDown
        FlagDown3: OnEvent_FlagDown
        UnlockLevel: OnEvent_UnlockPveLevel OnEvent_UnlockPveLevel2
        FogDisappear: OnEvent_FogDisappear
        LoadingCampaign: OnEvent_PveLoadingOver
        Loading_ava: GotoAVAMinimap
        GotoMistExpeditionCloudCloseAnime: OnEvent_GotoMistExpedition_CloudCloseAnimeMaskOver
        GotoMistExpeditionCloudOpenAnime: OnEvent_GotoMistExpedition_CloudOpenAnimeMaskOver
        ExitMistExpeditionCloudCloseAnime: OnEvent_ExitMistExpedition_CloudCloseAnimeMaskOver
        ExitMistExpeditionCloudOpenAnime: OnEvent_ExitMistExpedition_CloudOpenAnimeMaskOver
        pve-cave-bg-front_quxian: OnEvent_AllianceBossShakeOver
        pve-cave-bg-front_boss_left_in_quxi: OnEvent_AllianceBossAnimationOver
        pve-cave-bg-front_boss_left_out_quxi: OnEvent_AllianceBossLeftOutOver
        pve-cave-bg-front_boss_in_quxian: OnEvent_AllianceBossAnimationOver
        pve-cave-bg-front_boss_right_out_quxi: OnEvent_AllianceBossRingtOutOver
        pve-cave-bg-front_boss_die_quxian: OnEvent_AllianceBossDieOver
        """;

    internal readonly record struct Row(string Clip, string[] Events, bool InsideParent);

    internal static IEnumerable<Row> Rows => All.Split('\n').Select(line => line.Trim().Split(": ")).Select(parts =>
        new Row(parts[0], parts[1].TrimStart('*').Split(' '), parts[1][0] == '*'));

    public static void Tell(ClipSheet clips)
    {
        foreach (var row in Rows) clips.Expect(row.Clip, row.Events);
    }

    /// <summary>The file of an object that shows nothing and sends the clip's events; null for clips that nobody waits for.</summary>
    public static string? Empty(string clip)
    {
        var row = Rows.FirstOrDefault(row => row.Clip == clip);
        if (row.Clip == null) return null;
        var part = $"<object><ClipPlayer start=\"{clip}\"/><AnimationEvents/></object>";
        return row.InsideParent ? $"<object>{part}</object>" : part;
    }
}
