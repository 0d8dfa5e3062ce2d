/*
 * Lets the player divide the expedition's troop limit among the kinds of troops. A row writes its
 * count into its TroopInfo and reports it through handleItemAction; the menu passes it to
 * MistExpeditionManager, works out the room that is left, and gives that room back to the rows as
 * their new limits. Closing by any of the buttons or the back key ends in OnCloseBtnClick, which
 * refreshes the march menu underneath. The choice is stored at each change, so closing has nothing
 * to save.
 */
using TroopInfo = Highmarch.Client.BarracksBase.TroopInfo;

namespace Highmarch.Client;

/// <summary>The player chooses how many of each kind fight; there is room for so many in all.</summary>
public sealed class MistExpeditionSceneMenuBattleEventMarchChooseTroop : PopMenu, IEventHandler
{
    private const float Warns = 0.5f;

    public string langKey_menuTitle = "";
    public Label line = null!, troopIcon = null!, totalLabel = null!, emptyTips = null!;
    public ScrollList scrollList = null!;
    public MistExpeditionSceneMenuBattleEventMarchChooseTroopItem item = null!;
    public Button nextBtn = null!;

    private MistExpeditionSceneMenuBattleEventMarch? battleEventMarch;
    /// <summary>
    /// isSliderUpdate is true from Slider_Down to Slider_Up, and Update stops the list from
    /// updating for that time.
    /// </summary>
    private bool isHaveTroop, isSliderUpdate;
    /// <summary>
    /// troopLimitCount is read once for each push. limitValue is what is left of it and falls below
    /// zero if more are chosen than the limit allows.
    /// </summary>
    private long troopLimitCount, limitValue;
    /// <summary>How many are chosen, of how many.</summary>
    private NumberTexts totals = new();
    /// <summary>For how many seconds the total stays red yet.</summary>
    private float warns;

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString(langKey_menuTitle);
        btnClose?.OnClick = OnCloseBtnClick;
        nextBtn.txt = Datas.getArString("Common.Next_Button");
        nextBtn.OnClick = OnNextBtnClick;
        emptyTips.txt = Datas.getArString("Expedition.NoTroopTips");
        line.setBackground("between line", TextureType.DECORATION);
        scrollList.Init(item);
        scrollList.itemDelegate = this;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // With a parameter of another type this is null, and closing then refreshes nothing.
        battleEventMarch = param as MistExpeditionSceneMenuBattleEventMarch;
        troopLimitCount = Expedition.GetTroopTotalCount();
        var limit = "/" + _Global.NumSimlify(troopLimitCount);
        // The limit is built into the function that makes the texts, so each push needs a new
        // table; an old one would go on showing the old limit.
        totals = new(total => _Global.NumSimlify(total) + limit);
        var troops = Expedition.GetTroopsOnTheirFeetFirst();
        isHaveTroop = troops.Length > 0;
        scrollList.SetData(troops);
        scrollList.ResetPos();
        isSliderUpdate = false;
        // This comes after SetData because it hands the room to the list's rows. If the limit is
        // already used up, the total is red from the start.
        OnHandleItemSliderChanged();
    }

    public long GetLimitCount() => troopLimitCount - Expedition.GetChooseTroopCount();

    public void handleItemAction(string action, object? param)
    {
        switch (action)
        {
            case "slider_update" when param is TroopInfo troop:
                // The manager must know the new count first, since the next call asks it how many
                // are chosen.
                Expedition.UpdateTroopInfo(troop);
                OnHandleItemSliderChanged();
                break;
            case "Slider_Down": isSliderUpdate = true; break;
            case "Slider_Up":
                OnHandleItemSliderChanged();
                isSliderUpdate = false;
                break;
        }
    }

    /// <summary>Each kind can grow only by the room that is left.</summary>
    // PERF: it runs at each step of a slider, so no text is made twice.
    public void OnHandleItemSliderChanged()
    {
        // With a limit of 1000 and rows at 300 and 500, 200 are left: the rows may now go up to
        // 500 and 700, and the total shows 800. A negative rest counts as no room, so a row's
        // limit is never set below its present count.
        limitValue = GetLimitCount();
        var room = Math.Max(0, limitValue);
        var rows = scrollList.GetItemLists();
        for (var i = 0; i < rows.Count; i++) (rows[i] as MistExpeditionSceneMenuBattleEventMarchChooseTroopItem)?.SetRoom(room);
        totalLabel.txt = totals[troopLimitCount - limitValue];
        // With room for at least one more, a red total is left to run out its time in Update. With
        // none, each further step starts that time anew.
        if (limitValue >= 1) return;
        totalLabel.SetNormalTxtColor(FontColor.Red);
        warns = Warns;
    }

    private void Calm()
    {
        warns = 0;
        totalLabel.SetNormalTxtColor(FontColor.TabNormal);
    }

    public void OnCloseBtnClick()
    {
        MenuMgr.Instance.PopMenu(menuName);
        battleEventMarch?.UpdateChooseTroopList();
    }

    public void OnNextBtnClick() => OnCloseBtnClick();

    public override bool OnBackButton()
    {
        OnCloseBtnClick();
        return true;
    }

    public override void Update()
    {
        base.Update();
        // The first test keeps Calm from running in each frame once the time is over.
        if (warns > 0 && (warns -= Engine.Stage.Current.Clock.Delta) <= 0) Calm();
        scrollList.updateable = !isSliderUpdate;
        scrollList.Update();
    }

    public override void DrawItem()
    {
        line.Draw();
        if (isHaveTroop) scrollList.Draw();
        else emptyTips.Draw();
        troopIcon.Draw();
        totalLabel.Draw();
        nextBtn.Draw();
    }

    public override void OnPopOver()
    {
        // Takes the red away in case the menu closes before its time is over.
        Calm();
        base.OnPopOver();
        scrollList.Clear();
    }
}

/// <summary>One kind of troops, with a slider, a field to write into, and a button for all.</summary>
public sealed class MistExpeditionSceneMenuBattleEventMarchChooseTroopItem : ListItem
{
    public string langKey_troopName = "";
    public InputText numInputText = null!;
    public Slider slider = null!;
    public Label minLabel = null!, maxLabel = null!, line = null!;

    private TroopInfo? troopInfoData;
    private CountField count = null!;

    public override void Init()
    {
        base.Init();
        count = new(slider, numInputText) { Changed = OnSliderValueChangedFunc };
        slider.onMouseFunc = down => handlerDelegate?.handleItemAction(down ? "Slider_Down" : "Slider_Up", null);
        btnSelect?.OnClick = OnMaxBtnClick;
        minLabel.txt = "0";
        line.setBackground("mail_Split-line", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the row as it was.
        if (data is not TroopInfo troop) return;
        troopInfoData = troop;
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.UnitSpt.GetTile(troop.troopTexturePath));
        title?.txt = Datas.getArString(langKey_troopName + _Global.ToString(troop.typeId));
        maxLabel.txt = _Global.NumSimlify(troop.owned);
        // Lifts the limit set for the row's earlier data, which could otherwise cut the new count.
        // SetRoom below puts the real one in place, and it needs the new count to do so.
        count.Limit = long.MaxValue;
        var expedition = MistExpeditionManager.GetInstance();
        // The slider ends at the smaller number: with a limit of 1000, a kind with 300 owned ends
        // at 300 and one with 5000 at 1000.
        count.Show(Math.Min(expedition.GetTroopTotalCount(), troop.owned), troop.selectNum);
        SetRoom(Math.Max(0, expedition.GetTroopTotalCount() - expedition.GetChooseTroopCount()));     // it may scroll in after others were chosen
    }

    /// <summary>Sets how many more may come from this kind.</summary>
    public void SetRoom(long room) => count.Limit = count.Value + room;

    public void OnMaxBtnClick()
    {
        // Asks for all that are owned, or for 0 before the row has data. The Slider_Up that
        // follows makes the menu work out the room again, as after a drag.
        count.Choose(troopInfoData?.owned ?? 0);
        handlerDelegate?.handleItemAction("Slider_Up", null);
    }

    private void OnSliderValueChangedFunc(long val)
    {
        if (troopInfoData == null) return;
        // The count is written before the event is sent, because the menu passes this same object
        // on to the manager.
        troopInfoData.selectNum = val;
        handlerDelegate?.handleItemAction("slider_update", troopInfoData);
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[line, slider, minLabel, maxLabel, numInputText]) part.Draw();
    }
}
