/*
 * Shows one layer of the dungeon, a boss at a time, over the scene in which he moves. OnPush takes
 * the layer number, finds its data and begins at the fought boss; from then on presses, swipes,
 * notices and the tick of each second change the page. The scene and this menu talk in turns: the
 * menu starts an animation and the scene's notice of its end carries the move on. bossChangeType
 * tells whether such a move is running and holds back browsing, attacking and the boss's details.
 * Without layer data the page takes no notices and does not update.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>A layer of the dungeon from the inside: one boss after the other, and all that members do to the one who is fought.</summary>
public sealed partial class AllianceBossMenu : WYXMenu
{
    public enum BOSS_CHANGE_TYPE { LEFT, RIGHT, MIDDLE, SHAKE, NONE }

    private const float Swipe = 30;

    public DungeonFrame? frame;
    public Button? backBtn, infoBtn, bossBtn, attackBtn, speedUpBtn, leftBtn, rightBtn;
    public ScrollList? allianceBossList;
    public AllianceBossListItem? allianceBossItem;
    public Label? bossIndex, marchTime, staminaCost, tipsBg, disappearTip, disappearTimeBack, attackTimesTip, attackTimesBack;
    /// <summary>Lights that warn when time or attacks run short.</summary>
    public FlickerLabel? redWarning, disappearTime, attackTimes;
    public ChatBalloon? chatBalloon;
    public RiseTips? otherAttackInfo, damageTips;
    public float damageTipsSpeed1 = 60, damageTipsSpeed2 = 60, damageTipsPauseTime1 = 1, damageTipsPauseTime2 = 2;
    public AnimationLabel? animLabel;
    /// <summary>They move the countdowns out and in with the boss: to the left, and to the right.</summary>
    public Shake shake = new(), shake2 = new();

    private readonly Toucher toucher = new();
    private AllianceBossLayerInfo? curLayerData;
    /// <summary>
    /// Set in OnPush right after the layer data is found. Update, OnSecond and handleNotification
    /// check curLayerData first, so they do not reach it while it is still null.
    /// </summary>
    private PveMarchData marchData = null!;
    /// <summary>
    /// curSelectLevel is the id found in levelList at curSelectLevelIndex. The two differ only
    /// while a browsed boss is on his way out, between Browse and ShowChosen.
    /// </summary>
    private int curLayer, curSelectLevel, curSelectLevelIndex, levelUnlockCount;
    /// <summary>
    /// The shown boss's health as a share from 0 to 1, handed on to BossMenu by handleInfo.
    /// </summary>
    private float curHp;
    private UIObject?[]? middle;

    /// <summary>
    /// Setting it also locks the boss's own button, so each change must go through the property.
    /// Any value but NONE means a move is running.
    /// </summary>
    private BOSS_CHANGE_TYPE bossChangeType
    {
        get;
        set
        {
            field = value;
            bossBtn?.SetDisabled(value != BOSS_CHANGE_TYPE.NONE);
        }
    } = BOSS_CHANGE_TYPE.NONE;

    private static AllianceBossController Dungeon => AllianceBossController.Instance;
    private static AllianceBoss? Scene => GameMain.Instance.getAllianceBossController();

    public override void Init()
    {
        base.Init();
        frame?.Init();
        Dress(backBtn, "button_back2_normal", "button_back2_down", handleBack);
        Dress(infoBtn, "infor_icon", "infor_icon", handleInfo);
        // The lambdas drop the result, which only the swipe handlers need for their sound.
        Dress(leftBtn, "gear_button_flip_left_normal", "gear_button_flip_left_down", () => handleClickLeft());
        Dress(rightBtn, "gear_button_flip_right_normal", "gear_button_flip_right_down", () => handleClickRight());
        leftBtn?.isStep = true;
        rightBtn?.isStep = true;
        bossBtn?.OnClick = handleInfo;
        attackBtn?.txt = Datas.getArString("Common.Attack");
        attackBtn?.OnClick = handleAttack;
        speedUpBtn?.txt = Datas.getArString("Common.Speedup");
        speedUpBtn?.OnClick = handleSpeedUp;
        allianceBossItem?.Init();
        if (allianceBossItem != null) allianceBossList?.Init(allianceBossItem);
        DungeonFrame.Default(bossIndex, "hiddenbossname");
        DungeonFrame.Default(tipsBg, "pve-cave-Hexagon-bg");
        redWarning?.Init();
        redWarning?.setBackground("Attack_warning_red", TextureType.DECORATION);
        if (chatBalloon != null)
        {
            chatBalloon.Init();
            chatBalloon.SetMaxLength(Limits.LongestBossWord);
            chatBalloon.setOnInputFunction(SendMsg);
            chatBalloon.ShowDetailBtn(CanInput);
        }
        otherAttackInfo?.Init();
        // The text holds the attacker's name, which a player has chosen; marks in it are shown as
        // they are written and not read as formatting.
        otherAttackInfo?.bottomDesc?.mystyle.RichText = false;
        damageTips?.Init();
        animLabel?.Init("tongyongbaopo000", 6, AnimationLabel.LABEL_STATE.NONE);
        // Also gives shake2 its step handler, without which its countdowns would not be pushed on.
        RestShakes();
        toucher.Init(toucherLeft, toucherRight, null, null, Swipe);
        // The property's initial value does not pass through the setter; this assignment does, and
        // so enables bossBtn.
        bossChangeType = BOSS_CHANGE_TYPE.NONE;
        DisableSpeedUpBtn(false);
    }

    private static void Dress(Button? button, string normal, string down, Action click)
    {
        button?.setNorAndActBG(normal, down);
        button?.OnClick = click;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        curLayer = _Global.INT32(param);
        curLayerData = Dungeon.GetLayerData(curLayer);
        // A layer the controller does not know leaves the page inert, since the other entry points
        // check the same field.
        if (curLayerData == null) return;
        marchData = PveController.Instance.GetPveMarchInfo();
        PutBeside("Dungeon.Boss_Countdown", disappearTip, disappearTimeBack, disappearTime);
        PutBeside("Dungeon.Boss_Chance", attackTimesTip, attackTimesBack, attackTimes);
        // Must come before ShowCurrentBoss, which reads the index, the level id and the unlock
        // count set here.
        GetCurSelectLevel();
        ShowCurrentBoss();
        Scene?.ShowEffect();
        Scene?.ShowSecondBg();
    }

    /// <summary>A number stands behind its words, however long they are.</summary>
    private static void PutBeside(string key, Label? words, Label? number, FlickerLabel? warning)
    {
        words?.txt = Datas.GetFormattedString(key, "");
        warning?.Init();
        if (words == null) return;
        // Words at 20 that are 110 wide put the number at 135. The warning gets the same place, as
        // it lies exactly over the number.
        var x = words.rect.X + _Global.GUICalcWidth(words.mystyle, words.txt) + 5;
        number?.rect.X = x;
        warning?.rect.X = x;
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        allianceBossList?.Clear();
        chatBalloon?.OnPopOver();
        // When the player leaves the dungeon altogether the scene may be gone or going, so it is
        // tidied only while its level is loaded and the object is alive.
        if (GameMain.Instance.curSceneLev() != GameMain.ALLIANCE_BOSS_LEVEL || Scene is not { Alive: true } scene) return;
        scene.HideBoss();
        scene.HideEffect();
        scene.ShowFirstBg();
        scene.ClearBossHead();
    }

    public override void handleNotification(string? type, object? body)
    {
        // Notices can come although no layer was found, and the handlers below use its data
        // without asking.
        if (curLayerData == null) return;
        switch (type)
        {
            case Constant.Notice.PVE_UPDATE_MARCH_DATA: OnMarchChange(body); break;
            case Constant.Notice.ALLIANCE_BOSS_ANIMATION_NOTICE: OnBossAnimationOver(body as string); break;
            case Constant.Notice.ALLIANCE_BOSS_REPORT: frame?.reportBtn?.BeginShake(); break;
            case Constant.Notice.ALLIANCE_BOSS_MSG when body is Hashtable told: OnMsgChange(told); break;
            case Constant.Notice.ALLIANCE_BOSS_OTHER_ATTACK: OnOtherAttack(); break;
            case Constant.Notice.ALLIANCE_BOSS_REWARD_REFRESH: frame?.ShowNotice(); break;
            case Constant.Notice.ALLIANCE_BOSS_STATE_CHANGE:
                // A change of the event's state touches both the right to attack and the limits,
                // which are shown only while it runs.
                updateAttackBtn();
                RefreshDisappearTime();
                break;
            // What the page shows may no longer hold, so it closes, and the list of layers beneath
            // takes over.
            case Constant.Notice.ALLIANCE_BOSS_RESET or Constant.Notice.SOCKET_ERROR
                or Constant.Notice.SOCKET_RE_CONNECT
                or Constant.Notice.ALLIANCE_BOSS_ERROR: handleBack(); break;
        }
    }

    public override void Update()
    {
        if (curLayerData == null) return;
        frame?.Update();
        chatBalloon?.Update();
        toucher.Update();
        shake.Update();
        shake2.Update();
    }

    protected override void OnSecond()
    {
        if (curLayerData == null) return;
        // These two work from the end times and the present time, so a missed tick does not make
        // the clocks run late.
        UpdateDisappearTime();
        UpdateMarchTime();
        // Comes last, so that the button is grey once the event is over, even if the march has
        // time left.
        if (frame is { IsOver: true }) DisableSpeedUpBtn(true);
    }

    // The boards of a full screen would hide the scene.
    public override void DrawBackground() { }

    public override void DrawItem()
    {
        frame?.DrawStones(top: true);
        frame?.DrawStones(top: false);
        redWarning?.Draw();
        frame?.DrawHead();
        backBtn?.Draw();
        damageTips?.Draw();
        // The array is built at the first draw and kept. A widget assigned to one of these fields
        // afterwards would not be drawn.
        foreach (var part in middle ??= [allianceBossList, bossIndex, infoBtn, bossBtn, attackBtn, staminaCost, speedUpBtn, marchTime, chatBalloon, tipsBg]) part?.Draw();
        // Only the countdowns stand between the matrices, so only they move. The pairs are nested:
        // the one begun last is ended first.
        shake.ShakeMatrixBegin();
        shake2.ShakeMatrixBegin();
        foreach (var part in counts ??= [disappearTip, disappearTimeBack, disappearTime, attackTimesTip, attackTimesBack, attackTimes]) part?.Draw();
        shake2.ShakeMatrixEnd();
        shake.ShakeMatrixEnd();
        frame?.itemChat?.Draw();
        leftBtn?.Draw();
        rightBtn?.Draw();
        otherAttackInfo?.Draw();
        animLabel?.Draw();
        frame?.DrawButtons();
        frame?.topLine?.Draw();
    }

    private UIObject?[]? counts;

    public void handleBack() => MenuMgr.Instance.PopMenu("AllianceBossMenu");

    public void handleInfo()
    {
        if (bossChangeType != BOSS_CHANGE_TYPE.NONE || curLayerData == null) return;
        // CanAttack and curHp are handed over as they stand at the press; later blows do not
        // change them in the opened menu.
        MenuMgr.Instance.PushMenu("BossMenu", new LevelVisit(curSelectLevel) { Dungeon = new(curLayerData.factor, CanAttack, curHp) }, "transition_BlowUp");
    }

    public void handleAttack()
    {
        // Strength is asked for last, and so only when nothing else forbids the attack.
        if (bossChangeType == BOSS_CHANGE_TYPE.NONE && CanAttack && PveController.Instance.HasStrength(curSelectLevel))
            GameMain.Instance.SetMarchData(new((-1, -1), Constant.MarchType.ALLIANCEBOSS));
    }

    public void handleSpeedUp()
    {
        // A march to another goal is not this page's to hasten.
        if (marchData.isAllianceBoss) MenuMgr.Instance.PushMenu("SpeedUpMenu", March.Instance.getPveQueItem(), "trans_zoomComp");
    }

    public void handleClickTroopInfo() => Dungeon.ReqAllianceBossTroopInfo();

    /// <summary>Some offices may write on the walls.</summary>
    private static bool CanInput => Alliance.Instance.MyAllianceId() != 0 && Alliance.Instance.IsHaveRights(AllianceRights.RightsType.AllianceBossMsg);

    private void SendMsg(string text) => Dungeon.ReqAllianceBossMsg(text, curSelectLevel, curLayer + 1);

    private void OnMsgChange(Hashtable told)
    {
        // Words for another layer or boss are passed over, since the balloon belongs to the one
        // shown.
        if (_Global.INT32(told["layer"]) != curLayer || _Global.INT32(told["levelIndex"]) != curSelectLevelIndex) return;
        chatBalloon?.txt = told["msg"] as string;
        // A missing head becomes an empty text, as in ShowCurrentBoss.
        chatBalloon?.HeadTile = told["avatar"] as string ?? "";
    }
}
