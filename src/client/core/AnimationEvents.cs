/*
 * Turns the event names that clips send into calls on the game, the PvE controller, the sounds or
 * the menus. A message reaches OnMessage, which looks the name up in one static table and runs the
 * entry with this component, so that the entry can read or destroy the object it sits on. The
 * component keeps no state of its own. AwaitedClips lists many of the same names and builds empty
 * objects with this component on them, so both lists must spell a name alike.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What animations say at their marked frames, by name. Each moment goes on to whoever waits for it.</summary>
public sealed class AnimationEvents : Component
{
    /// <summary>
    /// Shared by all instances, hence the component as argument. A name entered twice raises no
    /// error: the later entry replaces the earlier.
    /// </summary>
    private static readonly Dictionary<string, Action<AnimationEvents>> events = new()
    {
        ["OnEvent_UnlockPveLevel"] = it => GameMain.Instance.UnlockPveLevel_Step2(it.LevelSlot),
        ["OnEvent_UnlockPveLevel2"] = it =>
        {
            SoundMgr.Instance.PlayEffect("wyx_pve_newrecord", TextureType.AUDIO_PVE);
            GameMain.Instance.UnlockPveLevel_Step3(it.LevelSlot);
        },
        ["OnEvent_UnlockPveBoss"] = _ => GameMain.Instance.UnlockPveBoss_Step2(),
        ["OnEvent_ChapterCloudDisappearOnEnter"] = it =>
        {
            PveController.Instance.OnEnterChapter();
            // The parent goes, and this object with it; without a parent nothing is removed.
            // AwaitedClips marks such events with a star and wraps its empty object in an outer
            // one for this.
            it.Object.Parent?.Destroy();
        },
        ["OnEvent_ScreenWhite"] = _ => GameMain.Instance.loadLevel(GameMain.CHAPTERMAP_SCENE_LEVEL),
        ["OnEvent_FogDisappear"] = it =>
        {
            // The object's name is read as the map's number, so an object named "3" unlocks map 3.
            // Renaming such objects breaks this.
            PveController.Instance.OnMapUnlock(_Global.INT32(it.Object.Name));
            it.Object.Destroy();
        },
        ["OnEvent_IntoChapter"] = it =>
        {
            it.Object.Destroy();
            GameMain.Instance.CreateScreenWhiteAnimation();
        },
        ["OnEvent_UnlockChapter"] = _ => GameMain.Instance.UnlockPveNextChapter_Step2(),
        ["OnEvent_FlagDown"] = _ => GameMain.Instance.PveChapterCheckUnlockLevel(),
        ["OnEvent_PveLoadingOver"] = _ => GameMain.Instance.CheckPveGds(),
        ["OnEvent_PveTipsOver"] = it => it.Object.Parent?.Destroy(),
        ["OnEvent_PlaySoundEffect"] = _ => SoundMgr.Instance.PlayEffect("open_rally_point", TextureType.AUDIO_OPENMENU),
        ["OnEvent_AllianceBossAnimationOver"] = _ => TellBoss("Over"),
        ["OnEvent_AllianceBossLeftOutOver"] = _ => TellBoss("LeftOut"),
        ["OnEvent_AllianceBossRingtOutOver"] = _ => TellBoss("RightOut"),
        ["OnEvent_AllianceBossShakeOver"] = _ => TellBoss("ShakeOver"),
        ["OnEvent_AllianceBossDieOver"] = _ => TellBoss("DieOver"),
        ["CreateAttackAnimation"] = _ => GameMain.Instance.CreateAllianceBossAttackAni(),
        ["DestroyCurAni"] = it => it.Object.Destroy(),
        ["GotoAVAMinimap"] = _ => GameMain.Instance.GotoAVAMinimap(),
        ["OnEvent_GotoMistExpedition_CloudCloseAnimeMaskOver"] = _ => GameMain.Instance.CheckGotoMistExpedition(),
        ["OnEvent_GotoMistExpedition_CloudOpenAnimeMaskOver"] = _ => GameMain.Instance.CheckMistExpeditionCloudAnimationOver(),
        ["OnEvent_ExitMistExpedition_CloudCloseAnimeMaskOver"] = _ => GameMain.Instance.CheckExitMistExpedition(),
        ["OnEvent_ExitMistExpedition_CloudOpenAnimeMaskOver"] = _ => GameMain.Instance.CheckMistExpeditionCloudAnimationOver(),
    };

    internal static IEnumerable<string> Names => events.Keys;

    /// <summary>The slot's number is the name of the object two levels above.</summary>
    private int LevelSlot => _Global.INT32(Object.Parent?.Parent?.Name);

    protected override bool OnMessage(string message, object? value)
    {
        // Names must match exactly, upper and lower case included. An unknown one runs nothing and
        // returns false.
        if (!events.TryGetValue(message, out var call)) return false;
        call(this);
        return true;
    }

    /// <summary>
    /// The boss events share one notification and differ only in its body:
    /// "OnEvent_AllianceBossLeftOutOver" sends "LeftOut". Notification and body are plain strings,
    /// so a changed spelling must be changed for the listeners too.
    /// </summary>
    private static void TellBoss(string what) => MenuMgr.Instance.sendNotification("allinace_boss_animation_notice", what);
}
