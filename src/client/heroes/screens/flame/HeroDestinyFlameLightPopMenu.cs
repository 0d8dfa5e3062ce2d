/*
 * Shows the buffs of a burning place, lets the player lock them, opens the page for a new drawing
 * and shows the place for a skill if there is one. OnPush fills the sheet from the manager's data
 * for the selected hero. A tap on a lock goes to the realm, and the row follows the answer; a
 * finished drawing arrives as a notification and fills the list again. RefreshScrollList and
 * ShowRoom decide together whether the button for drawing is seen and can be used.
 */
namespace Highmarch.Client;

/// <summary>A place that burns: what it gives, what of it shall stay when it is drawn anew, and the skill that it opens.</summary>
public sealed class HeroDestinyFlameLightPopMenu : FlamePopMenu
{
    private const float TipSeconds = 1;

    /// <summary>How high the sheet is with a place for a skill, and without.</summary>
    public float normalHeight, smallHeight;
    public HeroDestinyFlameLighBufftItem buffItem = null!;
    public HeroDestinyFlameEquippedSkillItem skillItem = null!;
    public Button refreshBtn = null!;
    public Image noRefreshImg = null!;
    public Label descLabel = null!, refreshCountLabel = null!;
    public ErrorTipsBar skillTips = null!;

    /// <summary>
    /// The hero selected when the sheet was pushed. If there was none, the locks and the button for
    /// drawing do nothing.
    /// </summary>
    private HeroInfo? heroInfo;

    protected override UIObject[] Parts => [descLabel, scrollList, skillItem, refreshBtn, noRefreshImg, refreshCountLabel];
    protected override ListItem Row => buffItem;

    public override void Init()
    {
        base.Init();
        // The tips are not among the Parts, so this class must start, update and draw them itself.
        skillTips.Init();
        skillTips.SetTipBarStopTime(TipSeconds);
        refreshBtn.txt = T("Destinyflame.buff7");
        refreshBtn.OnClick = OnRefreshBtnClick;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        heroInfo = Flame.currentSelectedHeroInfo;
        descLabel.txt = T(HeroDestinyFlameManager.GetHeroFlamePositionGDSDataByPositionIndex(positionIndex).descKey);
        RefreshScrollList();
        // An index of -1 means that the flame opens no skill here. This must come before the
        // height, which is chosen by isShow.
        skillItem.SetShwoState(equipedSkillIndex != -1);
        // The block button shrinks with the sheet, so a tap just below a small sheet reaches the
        // closing button.
        bgImg.rect.Height = bgBlockBtn.rect.Height = composedUIObj.rect.Height = skillItem.isShow ? normalHeight : smallHeight;
        if (Flame.GetCurrentHeroEquipedSkillStateData(equipedSkillIndex) is not { } skill) return;
        skillItem.btnClickCallback = () => OnEquipSkillClick(skill.skillIndex);
        skillItem.SetSkillState(skill);
    }

    public void RefreshScrollList()
    {
        if (positionIndex == -1) return;
        // A buff without a row in the table would have no text, so it is left out.
        Fill(Flame.GetCurrentHeroFlamePositionBuffStateDataLst(positionIndex).Where(buff => HeroDestinyFlameManager.GetDestinyFlameBuffGDSData(buff.buffID) != null).ToList());
        // The rows must get their callback after Fill, which has set the data they stand for.
        foreach (var row in scrollList.GetItemLists().OfType<HeroDestinyFlameLighBufftItem>()) row.OnStateBtnAction = OnStateBtnClick;
        var state = Flame.GetCurrentHeroDestinyFlameStateData();
        refreshCountLabel.txt = $"{_Global.GetString(state.buffRefreshedCount)}/{_Global.GetString(state.buffRefreshLimitCount)}";
        // At 2/3 the button is there; at 3/3 the other image takes its place.
        refreshBtn.SetVisible(state.buffRefreshedCount < state.buffRefreshLimitCount);
        noRefreshImg.SetVisible(!refreshBtn.visible);
        ShowRoom();
    }

    /// <summary>Where all is locked nothing can be drawn.</summary>
    private void ShowRoom() => refreshBtn.EnableBlueButton(FlameRules.HasRoom(GameMain.GdsManager.GetGds<GDS_HeroDestinyFlameBuff>(),
        HeroDestinyFlameManager.GetHeroFlamePositionGDSDataByPositionIndex(positionIndex), Flame.GetCurrentHeroFlamePositionBuffStateDataLst(positionIndex)));

    public void OnRefreshBtnClick()
    {
        // Only the place is handed over; the page takes the hero from the manager when the player
        // confirms.
        if (positionIndex != -1 && heroInfo != null)
            MenuMgr.Instance.PushMenu("HeroDestinyFlameBuffRefreshPopMenu", new FlamePlace(positionIndex), "trans_zoomComp");
    }

    public void OnEquipSkillClick(int equipedIndex)
    {
        skillTips.setInfoContent(T("Destinyflame.buff11"));
        skillTips.Show();
    }

    /// <summary>A lock makes the next drawing dearer, so it is asked for first.</summary>
    public void OnStateBtnClick(HeroDestinyFlameLighBufftItem buff, HeroDestinyFlamePositionBuff buffData)
    {
        if (positionIndex == -1 || heroInfo is not { } hero) return;
        // Unlocking makes nothing dearer, so it goes to the realm without a question.
        if (buffData.isLock) Ask(false);
        else MenuMgr.Instance.Ask(new(T("Destinyflame.buff9"), () => Ask(true)));

        void Ask(bool isToLock) => VeskNet.reqHeroDestinyFlameChangeBuffLockState(isToLock, positionIndex, hero.Id, _Global.GetString(buffData.buffID), reply =>
        {
            // Without an ok and the details of the flame, the row keeps the state it had.
            if (!_Global.GetBoolean(reply["ok"]) || reply["heroDestinyFlameDetail"] is not { } detail) return;
            Flame.TakeFlame(hero, detail);
            // The state is read back from the manager after TakeFlame, so the row shows what the
            // realm has settled and not what was asked for.
            buff.SetLockBtnShowSatate(Flame.GetCurrentHeroDestinyFlameBuffLockState(positionIndex, buffData.buffID));
            // Locking the last free buff leaves nothing to draw, and unlocking one makes room
            // again, so the button is judged anew.
            ShowRoom();
        });
    }

    public override void handleNotification(string? type, object? body)
    {
        // Sent by HeroDestinyFlameBuffRefreshPopMenu once a drawing has succeeded; the buffs, the
        // count and the button all have to follow.
        if (type == Constant.Hero.HeroDestinyFlameBuffRefreshOK) RefreshScrollList();
    }

    public override void Update()
    {
        base.Update();
        skillTips.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        // Drawn after the sheet, so that the tip lies on top of it.
        skillTips.Draw();
    }
}
