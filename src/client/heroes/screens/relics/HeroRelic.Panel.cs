/*
 * Runs the panel in which the player changes the relic of one place. A tapped HeroRelicItem leads
 * by notification to OpenPanel, which shows the worn relic on the left and lists the candidates. A
 * chosen row comes back through handleItemAction and fills the right side, and the buttons then
 * hand the ids and the slot to HeroRelicManager. Turn switches heroRelicState, which the other
 * half of HeroRelic reads to decide whether the panel is drawn and its list updated.
 */
namespace Highmarch.Client;

public enum HeroRelicState
{
    /// <summary>
    /// No place is open, so the panel is not drawn and its list stands still.
    /// </summary>
    MainType,
    /// <summary>The player has opened a place and chooses a relic for it.</summary>
    EquipType,
}

// The open place: what lies there, what could lie there, and the difference.
public sealed partial class HeroRelic
{
    public Label relicEquipBack = null!, relicEquipBackArrow = null!, equipArrow = null!, marchtipTxt = null!, noRelics = null!, chooseOne = null!;
    public Button equipBtn = null!, unloadBtn = null!;
    public RelicSheet left = null!, right = null!;
    public ScrollList relicScrollList = null!;
    public HeroSimpleRelicItem heroSimpleRelicItem = null!;
    /// <summary>The buttons that choose relics by their stars, from one star to six.</summary>
    public ToggleButton[] stars = [];

    private HeroRelicState heroRelicState;
    /// <summary>
    /// An id of 0 means that no relic is chosen or worn, and switches the matching button off. The
    /// slot counts from 0, the stars from 1; currentStar is -1 after a place has been opened and no
    /// star chosen.
    /// </summary>
    private int selectEquipRelicId, selectBodyRelicId, slot, currentStar;
    /// <summary>
    /// All candidates for the open place. The star filter reads from this list and never shortens
    /// it, so the player can go from one star to another.
    /// </summary>
    private List<HeroRelicInfo> heroRelicInfoStar = [];

    private bool IsAway => heroInfo.Status is HeroStatus.Locked or HeroStatus.Marching;

    private void InitPanel()
    {
        relicScrollList.Init(heroSimpleRelicItem);
        relicScrollList.itemDelegate = this;
        (equipBtn.txt, unloadBtn.txt) = (T("HeroRelic.Change"), T("HeroRelic.Unload"));
        (marchtipTxt.txt, noRelics.txt, chooseOne.txt) = (T("Herorelic.marchtip"), T("HeroRelic.NoneForPlace"), T("HeroRelic.ChooseOne"));
        // The ids and the slot are read when the button is tapped, not here, so the actions follow
        // the current choice.
        equipBtn.OnClick = () => IfAtHome(() => HeroRelicManager.Instance.EquipAndReplaceHeroRelic(selectEquipRelicId, heroInfo.Id, slot));
        unloadBtn.OnClick = () => IfAtHome(() => HeroRelicManager.Instance.RemoveHeroRelic(selectBodyRelicId, heroInfo.Id, slot));
        for (var i = 0; i < stars.Length; i++) (stars[i].index, stars[i].valueChangedFunc3) = (i + 1, StarValueChangedFunc);
        CloseMarchtip();
    }

    /// <summary>
    /// A tapped place sends this before it asks to open or close. If it is another place than the
    /// open one, all places forget their taps and the chosen ids fall to 0. If it is the same, its
    /// tap must be remembered, or a second tap would open it again instead of closing it.
    /// </summary>
    private void Refresh(int place)
    {
        if (place != slot) RefreshHeroRelicItemSelect();
        RefreshButtonState();
    }

    private void OpenPanel(int place)
    {
        // No star has the index -1, so each star button is let go and no list is shown yet. It
        // also makes a star chosen for the last place count as new for this one.
        StarValueChangedFunc(-1, false);
        slot = place;
        // A place beyond the end of the hero's list gives the id 0.
        var worn = HeroRelicManager.Instance.GetHeroRelicInfo(heroInfo.Relic.ElementAtOrDefault(place));
        selectBodyRelicId = worn?.RelicId ?? 0;
        left.Show(worn, true);
        right.Show(null);
        var item = heroRelicItems[place].rect;
        // Sets the arrow at half the height of the place: for a place at 200 that is 100 high, an
        // arrow of 40 goes to 230.
        relicEquipBackArrow.rect.Y = item.Y + (item.Height - relicEquipBackArrow.rect.Height) / 2;
        foreach (var each in heroRelicItems) each.SetEquipState(false);
        // Must be cleared before Turn, which sets the buttons by the two ids.
        selectEquipRelicId = 0;
        // Places count from 0 here but from 1 in this call, so place 0 asks for 1.
        heroRelicInfoStar = HeroRelicManager.Instance.GetEquipRelics(place + 1);
        Turn(HeroRelicState.EquipType);
        ShowCandidates(heroRelicInfoStar);
    }

    private void ClosePanel() => Turn(HeroRelicState.MainType);

    private void Turn(HeroRelicState state)
    {
        RefreshButtonState();
        HeroRelicManager.Instance.SetAllHeroRelicNoSelect();
        heroRelicState = state;
        TipsDown();
    }

    private void ShowCandidates(List<HeroRelicInfo> relics)
    {
        HeroRelicManager.Instance.simpleRelicItemType = SimpleRelicItemType.EquipType;
        noRelics.SetVisible(relics.Count == 0);
        relicScrollList.Clear();
        relicScrollList.SetData(relics);
        relicScrollList.ResetPos();
    }

    /// <summary>Lists only the relics with so many stars. A second tap on the same star only changes how its button looks.</summary>
    private void StarValueChangedFunc(int index, bool selected)
    {
        if (index == currentStar) return;
        currentStar = index;
        for (var i = 0; i < stars.Length; i++) stars[i].SetSelected(selected && i + 1 == index);
        // A star that no candidate has gives an empty list, for which ShowCandidates shows
        // noRelics.
        if (selected) ShowCandidates(heroRelicInfoStar.FindAll(relic => relic.Tier == index));
    }

    public void handleItemAction(string action, object? param)
    {
        if (action != Constant.HeroRelic.RelicEquipSelect || param is not HeroSimpleRelicItem row || row.GetHeroRelicInfo() is not { } relic) return;
        selectEquipRelicId = relic.RelicId;
        HeroSimpleRelicItem.Mark(relicScrollList, relic.RelicId);
        right.Show(relic, true);
        RefreshButtonState();
        // First all marks are taken away, then one is set, so the manager holds no second chosen
        // relic.
        HeroRelicManager.Instance.SetAllHeroRelicNoSelect();
        HeroRelicManager.Instance.SetHeroRelicSelectState(relic.RelicId, true);
    }

    private void RefreshHeroRelicItemSelect()
    {
        foreach (var item in heroRelicItems) item.Refresh();
        selectEquipRelicId = selectBodyRelicId = 0;
    }

    private void RefreshButtonState()
    {
        unloadBtn.EnableBlueButton(selectBodyRelicId != 0);
        equipBtn.EnableBlueButton(selectEquipRelicId != 0);
    }

    /// <summary>
    /// Runs the change only for a hero who is neither locked nor marching; otherwise the tip is
    /// shown for TipTime. The earlier timer is cancelled first, or a second tap after 0.9 seconds
    /// would see its tip vanish after 0.1.
    /// </summary>
    private void IfAtHome(Action change)
    {
        if (!IsAway)
        {
            TipsDown();
            change();
            return;
        }
        marchtipTxt.SetVisible(true);
        Cancel(CloseMarchtip);
        After(TipTime, CloseMarchtip);
    }

    private void CloseMarchtip() => marchtipTxt.SetVisible(false);

    private void DrawPanel()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[relicEquipBack, relicEquipBackArrow, left, right, unloadBtn, equipBtn, relicScrollList, noRelics]) part.Draw();
        foreach (var star in stars) star.Draw();
        // The arrow needs a chosen relic. The request to choose one appears only if the place has
        // candidates at all, whatever the star filter shows.
        if (selectEquipRelicId != 0) equipArrow.Draw();
        else if (heroRelicInfoStar.Count > 0) chooseOne.Draw();
        marchtipTxt.Draw();
    }
}
