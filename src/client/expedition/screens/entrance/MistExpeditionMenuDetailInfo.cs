/*
 * Shows the rules and the countdown, and takes the player into the expedition scene. SetData fills
 * the page from what the manager knows and asks the server once after Init; the answer passes
 * through Show, which refreshes the texts and the button, and then calls the menu's lock callback.
 * A tap on the button leads to Enter, directly or by way of BlowHorn, which spends a horn. Enter
 * fetches the map, and GotoMistExpeditionScene opens the scene or offers another try. Update keeps
 * the countdown and the closed state current.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The rules, the time left, and the button that begins an expedition or goes on with the one under way.</summary>
public sealed class MistExpeditionMenuDetailInfo : UIObject
{
    public string langKey_time = "", langKey_ruleDesc = "", langKey_expeditionBtn = "",
        langKey_expeditionBtnFree = "", langKey_expeditionBtnContinue = "", langKey_dailyLimit = "",
        langKey_horns = "";
    public Label themeDescBG = null!, themeImg = null!, timeBG_Back = null!, timeBG_Front = null!,
        timeLabel = null!, descLabel = null!, expeditionConditionLabel = null!, expeditionLimitLabel = null!;
    public ScrollView scroll = null!;
    public Button expeditionBtn = null!;

    /// <summary>The scene in which the player wanted to set out.</summary>
    private int askedIn;
    /// <summary>
    /// Copies of the manager's counts, renewed by RefreshExpeditionLimitLabel; a limit of -1 means
    /// no limit.
    /// </summary>
    private int expeditionCount, expeditionLimitCount;
    private long endTime;
    private string limitLabelPreStr = "";
    /// <summary>
    /// isUpdateTimer holds whether the menu was closed in the last frame, and isHaveRefreshOnce
    /// whether the server has been asked since Init.
    /// </summary>
    private bool isHaveRefreshOnce, isFreeTicket, isUpdateTimer;
    private Action? updateLock;

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    public override void Init()
    {
        base.Init();
        (isHaveRefreshOnce, isUpdateTimer) = (false, false);
        scroll.Init();
        expeditionBtn.txt = Datas.getArString(langKey_expeditionBtn);
        expeditionBtn.OnClick = OnExpeditionBtnClickHandler;
        expeditionConditionLabel.SetNormalTxtColor(FontColor._RedOrange2_);          // a red that can be read on wood
        descLabel.txt = Datas.getArString(langKey_ruleDesc);
        // The height is measured only after the text is set, as it depends on the text; 50 is
        // added as room below.
        descLabel.rect.Height = descLabel.GetTxtHeight() + 50;
        themeImg.Background = TextureMgr.Instance.LoadTexture("mistexpedition_detail_theme_img", TextureType.MISTEXPEDITION);
    }

    public void SetData(object? data)
    {
        limitLabelPreStr = Datas.getArString(langKey_time);
        // Data that is not an Action leaves the earlier callback in place.
        updateLock = data as Action ?? updateLock;
        endTime = Expedition.GetExpeditionRefreshTime();
        RefreshExpeditionLimitLabel();
        // The list is emptied first, or descLabel would be added again at each return to this tab.
        scroll.clearUIObject();
        scroll.addUIObject(descLabel);
        scroll.AutoLayout();
        scroll.MoveToTop();
        // This comes last because RefreshExpeditionLimitLabel above also sets the button's state
        // and would undo the grey of a pending request.
        RequestMistExpeditionMapInfo();
    }

    /// <summary>Asks once for each opening of the menu. Until the answer comes nobody sets out: what is known may be from before the last expedition.</summary>
    public void RequestMistExpeditionMapInfo()
    {
        // Both are needed: data left from an earlier opening does not count until this opening has
        // asked too.
        if (Expedition.IsHaveExpeditionEntranceData() && isHaveRefreshOnce) Told();
        else
        {
            isHaveRefreshOnce = true;
            expeditionBtn.changeToGreyNew();
            // Told brings the button back by way of Show and RefreshBtnText; the second callback
            // only works out the button's state again, from the counts already held.
            Expedition.RequestMistExpeditionEntranceInfo(_ => Told(), RefreshExpeditionBtnState);
        }

        void Told()
        {
            Show();
            updateLock?.Invoke();
        }
    }

    public void RequestMistExpeditionInfo() => Expedition.RequestMistExpeditionEntranceInfo(_ => Show());

    private void Show()
    {
        isFreeTicket = Expedition.GetExpeditionFreeTicket();
        RefreshBtnText();
        endTime = Expedition.GetExpeditionRefreshTime();
        expeditionConditionLabel.txt = Datas.getArStringWithParams(langKey_horns, Expedition.GetExpeditionHornHaveCount());
    }

    public void RefreshBtnText()
    {
        // An expedition under way goes before a free ticket, so a player who has both reads
        // "continue".
        expeditionBtn.txt = Datas.getArString(
            Expedition.IsMistExpeditionContinue() ? langKey_expeditionBtnContinue
            : Expedition.GetExpeditionFreeTicket() ? langKey_expeditionBtnFree
            : langKey_expeditionBtn);
        RefreshExpeditionLimitLabel();
    }

    public void RefreshExpeditionLimitLabel()
    {
        (expeditionCount, expeditionLimitCount) = (Expedition.GetExpeditionCount(), Expedition.GetExpeditionLimitCount());
        expeditionLimitLabel.txt = Datas.getArStringWithParams(langKey_dailyLimit, expeditionCount, expeditionLimitCount);
        RefreshExpeditionBtnState();
    }

    /// <summary>
    /// With a limit of 3, a count of 2 enables the button and a count of 3 does not, unless an
    /// expedition is under way, which can be continued at any count. It reads the stored counts, so
    /// these must be renewed first.
    /// </summary>
    public void RefreshExpeditionBtnState() =>
        expeditionBtn.EnableBlueButton(expeditionCount < expeditionLimitCount || expeditionLimitCount == -1 || Expedition.IsMistExpeditionContinue());

    public override void Update()
    {
        UpdateLimitTime();
        var closed = Expedition.GetMistExpeditionMenuUpdateTime();
        if (closed)
        {
            // While closed, the button is greyed and the remaining rest is written every frame,
            // over whatever an answer may have set in between.
            expeditionBtn.changeToGreyNew();
            expeditionLimitLabel.txt = Datas.getArStringWithParams("Expedition.Menu_Rests", _Global.timeFormatStr(MistExpeditionManager.RestLeft));
        }
        else if (isUpdateTimer) RefreshExpeditionLimitLabel();
        // Remembering this frame's state makes the refresh above run once on reopening: for
        // closed, closed, open, open it runs in the third frame only.
        isUpdateTimer = closed;
        scroll.Update();
    }

    /// <summary>
    /// After the end the time stays at 0: an end of 1000 at time 1010 gives 0, not -10.
    /// </summary>
    public void UpdateLimitTime() => timeLabel.txt = limitLabelPreStr + _Global.timeFormatStr(Math.Max(0, endTime - GameMain.unixtime));

    public override void Draw()
    {
        if (!visible) return;
        foreach (var part in (ReadOnlySpan<UIObject>)[themeDescBG, timeBG_Back, themeImg, timeBG_Front, timeLabel, scroll]) part.Draw();
        if (!isFreeTicket && !Expedition.IsMistExpeditionContinue()) expeditionConditionLabel.Draw();
        expeditionLimitLabel.Draw();
        expeditionBtn.Draw();
    }

    public void OnExpeditionBtnClickHandler()
    {
        // The scene is noted before any request, so that Enter can compare it when the map
        // arrives. The horn purchase gets BlowHorn as its parameter.
        askedIn = GameMain.Instance.curSceneLev();
        if (Expedition.GetExpeditionFreeTicket() || Expedition.IsMistExpeditionContinue()) Enter();
        else if (Expedition.GetExpeditionHornHaveCount() < 1)
            MenuMgr.Instance.PushMenu(Constant.MistExpeditionConst.SceneMenu_ExpeditionBuyHorn, (Action)BlowHorn, "trans_zoomComp");
        else BlowHorn();
    }

    private void BlowHorn() => VeskNet.reqMistExpeditionSceneEntranceInfo(reply =>
    {
        // A refusal ends here: the horn count stays as it is and no map is asked for. The local
        // count drops only after the server has agreed.
        if (!_Global.GetBoolean(reply["result"]))
        {
            MistExpeditionMenuManager.Refused(reply);
            return;
        }
        Expedition.AddHorns(-1);
        Enter();
    }, null);

    private void Enter() => Expedition.RequestMistExpeditionMapInfo(reply =>
    {
        // The map may arrive after the player has gone elsewhere; then the answer is dropped.
        if (GameMain.Instance.CanBeCalledFrom(askedIn)) GotoMistExpeditionScene(reply);
    });

    public void GotoMistExpeditionScene(HashObject? result)
    {
        // A map counts if it has children or is a text that is not empty; a missing result or node
        // leads to the dialog.
        if (result?.At("result", "mapDetails") is { } map && (map.HasChildren || _Global.GetString(map).Length > 0))
        {
            GameMain.Instance.GotoMistExpeditionScene();
            return;
        }
        PopupConfirmDialog("Expedition.Scene_EmptyMap_Title", "Expedition.Scene_EmptyMap_Text", "FTE.Retry", "", Align.UpperLeft, false, _ =>
        {
            MistExpeditionMenuManager.CloseDialog();
            // The retry asks for the map alone and does not pass through BlowHorn, so it costs no
            // second horn.
            Enter();
        }, _ =>
        {
            MistExpeditionMenuManager.CloseDialog();
            RequestMistExpeditionInfo();
        });
    }

    public void PopupConfirmDialog(string titleStrKey, string tipsInfoStrKey, string okBtnStrKey,
        string cancelBtnStrKey, Align msgAlignment, bool cancelAble, Action<object?>? okFunc, Action<object?>? cancelFunc)
    {
        var dialog = MistExpeditionMenuManager.PopupConfirmDialog(Datas.getArString(titleStrKey), Datas.getArString(tipsInfoStrKey),
            Datas.getArString(okBtnStrKey), Datas.getArString(cancelBtnStrKey), true, true, msgAlignment, okFunc, cancelFunc, cancelAble);
        // The close button runs the cancel action, so that closing the empty-map dialog also
        // refreshes the page.
        dialog.btnClose?.OnClick = () => cancelFunc?.Invoke(null);
    }
}
