/*
 * Shows the outcome of one battle or the settlement of the whole expedition, and leads on from
 * there. OnPush reads the flags, and ShowStatement or ShowBattle then sets isVictory and the
 * texts; pictures, colours, the animation and the way of drawing all follow from isVictory. After
 * a victory the confirm button comes at the end of the steps, after a defeat at once.
 * OnConfirmBtnClick, which the back key calls too, either leaves the expedition scene or opens the
 * menu that fits the battle's outcome.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>
/// How a fight ended, or what the whole expedition has brought. It is told with three flags, "0_1_1": the server has to make the map anew,
/// the expedition is over, and it ended with the dragon's defeat.
/// </summary>
public sealed partial class MistExpeditionSceneMenuBattleEventResult : WYXMenu
{
    public Color maskColor = new(0, 0, 0, 0.5f), headImageDefeatColor = Color.White;
    public float rotateSpeed = 1;
    public string langKey_victory = "", langKey_defeat = "", langKey_descVictory = "",
        langKey_descDefeat = "", langKey_descVictoryBoss = "", langKey_descDefeatBoss = "",
        langKey_descSettlement = "";
    public Label light = null!, paper = null!, frame = null!, headImage = null!, resultTitle = null!,
        desc = null!, line = null!, rewardTitle = null!, coinIcon = null!, coinLabel = null!;
    public BlowUpLabel flowerL = null!, flowerR = null!;
    public BlowUpButton confirmBtn = null!;
    /// <summary>Above a victory, and above a defeat.</summary>
    public ITexture? victoryImage, defeatImage;
    public Shake shake = new();

    private readonly Rotate turning = new();
    /// <summary>
    /// In a settlement isVictory is a copy of isExpeditionFinished; after a battle it comes from
    /// the battle's result.
    /// </summary>
    private bool isVictory, isNeedReset, isTotalStatement, isExpeditionFinished;

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        foreach (var part in (UIObject[])[light, paper, frame, headImage, resultTitle, desc, line, rewardTitle, coinIcon, coinLabel, confirmBtn]) part.Init();
        flowerL.Init();
        flowerR.Init();
        confirmBtn.BeOnlyAnswer();
        confirmBtn.OnClick = OnConfirmBtnClick;
        // The light behind a victory turns clockwise from 0 to 360 degrees in a loop; Update moves
        // it on and DrawItem draws it through this effect.
        turning.init(light, EffectConstant.RotateType.LOOP, Rotate.RotateDirection.CLOCKWISE, 0, 360);
        turning.rotateMultiple = rotateSpeed;
        turning.playEffect();
        shake.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A place that is missing or holds anything but "1" counts as false: "0_1_1" gives false,
        // true, true, while "1" alone asks for a reset and is otherwise shown as a battle.
        var flags = _Global.GetString(param).Split('_');
        (isNeedReset, isTotalStatement, isExpeditionFinished) = (Flag(0), Flag(1), Flag(2));
        // Either method sets isVictory, so this has to come before the lines that read it.
        if (isTotalStatement) ShowStatement();
        else ShowBattle();
        headImage.Background = isVictory ? victoryImage : defeatImage;
        resultTitle.txt = Datas.getArString(isVictory ? langKey_victory : langKey_defeat);
        resultTitle.SetNormalTxtColor(isVictory ? FontColor.TabDown : FontColor.Sale_Gray);
        // The coin row belongs to a single battle; a settlement names its coins in the
        // description.
        foreach (var icon in new[] { coinIcon, coinLabel }) icon.SetVisible(!isTotalStatement);
        if (isVictory)
        {
            CreateStateDictionary();
            MenuStateBegin();
        }
        else confirmBtn.DefaultShow();

        bool Flag(int place) => flags.ElementAtOrDefault(place) == "1";
    }

    private void ShowStatement()
    {
        isVictory = isExpeditionFinished;
        rewardTitle.txt = Datas.getArString(langKey_descSettlement);
        var left = Expedition.GetCurrentExpeditionResidueCoinCount();
        // The coins that are left go to the player's items here, so a second call would add them
        // again. The same number is then told in the description, next to the coins that were
        // spent.
        MyItems.Instance.AddItem(MistRules.Coin, left);
        Owned.Instance.Settle();
        Expedition.SetMistExpeditionSceneMenuUpdateTime(0);
        desc.txt = Datas.getArStringWithParams(isVictory ? langKey_descVictoryBoss : langKey_descDefeatBoss, Expedition.GetCurrentExpeditionConsumeCoinCount(), left);
    }

    private void ShowBattle()
    {
        // The battle is found by the event point the expedition stands on now, not by the menu's
        // parameter.
        var result = Expedition.GetBattleResultDataByEventId(Expedition.GetExpeditionCurrentEventPointId());
        isVictory = _Global.GetBoolean(result["victory"]);
        rewardTitle.txt = Datas.getArString("Common.Rewards");
        desc.txt = Datas.getArString(isVictory ? langKey_descVictory : langKey_descDefeat);
        coinLabel.txt = _Global.ToString(_Global.INT32(result["coin"]));
    }

    /// <summary>The back key does what the button does, the only way on from here: an expedition that is over can't be played.</summary>
    public override bool OnBackButton()
    {
        OnConfirmBtnClick();
        return true;
    }

    public void OnConfirmBtnClick()
    {
        if (isTotalStatement)
        {
            // If the map has to be made anew, the menu stays until the answer to the request calls
            // Leave; otherwise it leaves at once.
            if (isNeedReset) VeskNet.reqMistExpeditionMapInitData(_ => Leave(), null);
            else Leave();
            return;
        }
        MenuMgr.Instance.PopMenu(menuName);
        // The boss is tested first because a win over it is a victory too and would otherwise lead
        // to the plain reward. A defeat leads to the question of revival only when no troops are
        // left; with troops left, the menu just closes.
        if (isVictory && Expedition.IsBossBattle()) MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_BattleEventRewardBossChest, null, "trans_zoomComp");
        else if (isVictory) MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_BattleEventReward, Expedition.GetExpeditionCurrentEventPointId(), "trans_zoomComp");
        else if (!Expedition.IsHaveTroop()) MistExpeditionMenuManager.AskForRevival(Expedition.GetExpeditionCurrentEventPointId(), Align.UpperCenter);
    }

    private void Leave()
    {
        MenuMgr.Instance.PopMenu(menuName);
        GameMain.Instance.ExitMistExpeditionScene();
    }

    public override void Update()
    {
        base.Update();
        turning.updateEffect();
        shake.Update();
        flowerL.Update();
        flowerR.Update();
        confirmBtn.Update();
    }

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        if (isVictory)
        {
            // The light is drawn before the shaking begins, and the confirm button after it ends,
            // so both stay still. ShakeMatrixBegin and ShakeMatrixEnd must stay paired under the
            // same condition.
            turning.drawItems();
            shake.ShakeMatrixBegin();
        }
        foreach (var part in (ReadOnlySpan<UIObject>)[paper, frame, resultTitle, desc, line, rewardTitle, coinIcon, coinLabel]) part.Draw();
        if (isVictory)
        {
            flowerL.Draw();
            flowerR.Draw();
            headImage.Draw();
            shake.ShakeMatrixEnd();
        }
        else
        {
            // The colour belongs to the shared Gui, so it is put back after the head; otherwise
            // the button and whatever is drawn later would be tinted too.
            var (gui, before) = (Gui.Current, Gui.Current.Color);
            gui.Color = headImageDefeatColor;
            headImage.Draw();
            gui.Color = before;
        }
        confirmBtn.Draw();
    }
}
