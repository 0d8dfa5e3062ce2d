/*
 * Lets the player pick relics to feed to one relic and previews the level that the picked food
 * would give. Show is the single way to start over: it runs on opening and after a successful
 * upgrade, empties the choice and fills the list. Taps on rows come back as notifications, which
 * handleNotification turns into calls of Choose, and that ends in SetAdvanceadData to renew the
 * preview. The kind of list and the selection marks live in the shared HeroRelicManager, so
 * OnPopOver has to put them back.
 */
namespace Highmarch.Client;

/// <summary>A relic and what it could eat. The player chooses its food and sees what would come of it.</summary>
public sealed class HeroRelicUpgradePopMenu : PopMenu
{
    private const int ByHand = 1;

    public Label relicBack = null!, listBack = null!, relicLevelLeft = null!, relicLevelMid = null!, relicLevelRight = null!, noFood = null!;
    /// <summary>Signs that the chosen food would raise the relic, and that it would gain a skill on its way.</summary>
    public Label levelDeputyUpIcon = null!, relicDeputyUpIconSkill = null!;
    public RelicFace face = null!;
    public RelicSheet sheet = null!;
    public RelicExperience progressBar = null!;
    public Button btnUpgrade = null!, oneClickUpgrade = null!;
    public ScrollList relicScrollList = null!;
    public HeroSimpleRelicItem heroSimpleRelicItem = null!;

    /// <summary>
    /// The food chosen so far. It must agree with the select states kept by the manager, so Show
    /// empties both together and Choose changes both together.
    /// </summary>
    private readonly List<HeroRelicInfo> relicInfoUpgradeList = [];
    private HeroRelicInfo relicInfo = null!;
    /// <summary>
    /// The kind of list that was set before this menu opened. Rows of other screens read the same
    /// setting, so it is restored on closing.
    /// </summary>
    private SimpleRelicItemType preOnPushSimpleRelicItemType;

    private static HeroRelicManager Relics => HeroRelicManager.Instance;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("HeroRelic.Upgrade");
        (btnUpgrade.txt, oneClickUpgrade.txt, noFood.txt) =
            (Datas.getArString("HeroRelic.UpgradeBtn"), Datas.getArString("relicupgrade.quick"), Datas.getArString("HeroRelic.NoFood"));
        relicScrollList.Init(heroSimpleRelicItem);
        progressBar.Init();
        // The fields are read at the tap, not here, so the handler can be set before any relic is
        // known and follows later calls of Show.
        btnUpgrade.OnClick = () => Relics.UpgradeHeroRelic(relicInfo.RelicId, relicInfoUpgradeList, ByHand);
        oneClickUpgrade.OnClick = () => MenuMgr.Instance.PushMenu("HeroRelicOneClickUpgrade", relicInfo, "trans_zoomComp");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        preOnPushSimpleRelicItemType = Relics.simpleRelicItemType;
        Show(param as HeroRelicInfo ?? throw new ArgumentException("Open it with a relic."));
    }

    private void Show(HeroRelicInfo relic)
    {
        // Marks go before the list is filled, because a row copies its relic's IsSelected when it
        // receives its data.
        Relics.SetAllHeroRelicNoSelect();
        relicInfoUpgradeList.Clear();
        relicInfo = relic;
        face.Show(relic);
        sheet.Show(relic);
        relicLevelLeft.txt = RelicFace.LevelText(relic.Level);
        foreach (var button in (Button[])[btnUpgrade, oneClickUpgrade]) button.EnableBlueButton(relic.IsCanSelectUpgradeRelic());
        SetAdvanceadData();
        Relics.simpleRelicItemType = SimpleRelicItemType.UpgradeType;
        var food = Relics.GetUpgradeRelicsNoSelf(relic.RelicId);
        noFood.SetVisible(food.Count == 0);
        relicScrollList.Clear();
        relicScrollList.SetData(food);
        relicScrollList.ResetPos();
    }

    /// <summary>Shows what the relic would become with the chosen food.</summary>
    private void SetAdvanceadData()
    {
        var level = relicInfo.GetCanUpgradedLevel(relicInfoUpgradeList);
        relicLevelRight.txt = RelicFace.LevelText(level);
        levelDeputyUpIcon.SetVisible(relicInfo.IsCanUpgrade(relicInfoUpgradeList));
        relicDeputyUpIconSkill.SetVisible(relicInfo.IsCanUpgradeSkill(level));
        progressBar.Show(relicInfo, relicInfoUpgradeList);
    }

    public override void handleNotification(string? type, object? body)
    {
        if (body is not HeroRelicInfo relic) return;
        switch (type)
        {
            // This case must stand before the plain one, which would otherwise take every
            // addition. It looks at the food already chosen, without the new piece: with a limit
            // of 20, food that reaches 19 still admits one more relic, even one that overshoots,
            // and only the next is refused. Removal is not held back.
            case Constant.HeroRelic.RelicAddUpgradeItem when relicInfo.GetCanUpgradedLevel(relicInfoUpgradeList) >= relicInfo.MaxLevel:
                MenuMgr.Instance.PushMessage(Datas.getArString("HeroRelic.UpgradeLimitPop"));
                break;
            case Constant.HeroRelic.RelicAddUpgradeItem: Choose(relic, true); break;
            case Constant.HeroRelic.RelicRemoveUpgradeItem: Choose(relic, false); break;
            // Looks its own relic up again by id to get the current data, and takes the one from
            // the message if the manager finds none. Show then drops the chosen food and asks for
            // a new list.
            case Constant.HeroRelic.RelicUpgradeSuccess: Show(Relics.GetHeroRelicInfo(relicInfo.RelicId) ?? relic); break;       // another one may be shown by now
        }
    }

    private void Choose(HeroRelicInfo relic, bool isChosen)
    {
        if (isChosen) relicInfoUpgradeList.Add(relic);
        else relicInfoUpgradeList.Remove(relic);
        Relics.SetHeroRelicSelectState(relic.RelicId, isChosen);
        // Only the row that holds this very relic object changes, and false ends the walk there.
        // The list is not filled again, so it keeps its scroll position.
        relicScrollList.ForEachItem(row =>
        {
            if (row is not HeroSimpleRelicItem one || one.GetHeroRelicInfo() != relic) return true;
            one.RelicSelect = isChosen;
            return false;
        });
        SetAdvanceadData();
    }

    public override void Update()
    {
        base.Update();
        relicScrollList.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[
            relicBack, face, sheet, relicLevelLeft, relicLevelMid, relicLevelRight, levelDeputyUpIcon,
            relicDeputyUpIconSkill, progressBar, listBack, relicScrollList, noFood, btnUpgrade, oneClickUpgrade])
            part.Draw();
    }

    public override void OnPopOver()
    {
        relicScrollList.Clear();
        // The marks and the kind of list are shared state and would otherwise outlast this menu.
        Relics.SetAllHeroRelicNoSelect();
        Relics.simpleRelicItemType = preOnPushSimpleRelicItemType;
        base.OnPopOver();
    }
}
