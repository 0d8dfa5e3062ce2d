/*
 * Runs the page on which hammers raise the level of the Current piece. Show takes a piece and
 * fills the page through ShowLevel, for level and skills, and UpdateItemData, for materials and
 * hammers; a booked blow calls both again. Update drives the rate and the swing, and the fields
 * carried, swinging and selected tie these steps together. Leaving the page drops what is carried
 * and ends the swing, but a blow that is still unanswered is booked when its reply comes.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The stove: hammers raise a piece level by level, and its skills with it, when they hit.</summary>
public sealed partial class StrengthenTab : ForgeTab, IEventHandler
{
    private const int Flames = 7;
    private const float FlameSeconds = 0.15f;
    /// <summary>
    /// Centred on a page 640 wide: 234.5 + 171 / 2 = 320. The hammer and the material fly to this
    /// place, and its top edge is also where the stove begins for LetGo.
    /// </summary>
    private static readonly RectF armPlace = new(234.5f, 339, 171, 151);

    public Label nextLevel = null!, maxLevelPrompt = null!, tipHelp2 = null!;
    public ItemSkillProperty[] currProps = [];
    /// <summary>What each skill gains with the next level.</summary>
    public Label[] incProps = [];
    public Label stoveBGLabel = null!, strengthenItemFireBG = null!, stoveExterior = null!;
    public AnimationLabel[] stoveFireAnims = [];
    public Label needItemIconBG = null!, needItemIcon = null!, needItemCount = null!;
    public Button needItemEventBtn = null!, skillButton = null!;
    public Label strengthenItemsBG = null!;
    public ScrollList strengthenItemsView = null!;
    public StrengthenItem strengthenItem = null!;
    public Label hammerAnimLabel = null!, toastText = null!;
    public FlashLabel tipHelp = null!;
    public StrengthenSuccFail succFailDialog = null!;

    /// <summary>
    /// Made by Show for each piece and released here, when the next one comes or the page closes.
    /// </summary>
    private GearScrollViewItem? centerArm;

    protected override UIObject? Leaf => centerArm;
    /// <summary>
    /// Turning to another piece is held back while a hammer is in hand or swinging.
    /// </summary>
    protected override bool MayTurn => carried == null && swinging == null;

    private static GDS_GearLevelUp? Table => GameMain.GdsManager.GetGds<GDS_GearLevelUp>();
    /// <summary>
    /// Null at the highest level or without a table; callers take that as no material needed.
    /// </summary>
    private static DataTable.GearLevelUp? NextRow(Arm arm) => arm.IsMaxLevel ? null : Table?.GetArmLevelData(arm.GDSID, arm.SkillLevel + 1);

    public override void Init()
    {
        base.Init();
        Gear.SetImage(strengthenItemFireBG, "Stove_light");
        Gear.SetImage(stoveBGLabel, "Stove");
        Gear.SetImage(stoveExterior, "Stove_exterior");
        Gear.SetImage(needItemIconBG, "Accelerant_panel");
        foreach (var flame in stoveFireAnims)
        {
            flame.Init("Fire", Flames, TextureType.GEAR, AnimationLabel.LABEL_STATE.ANIMATION);
            flame.aniIntervalTime = FlameSeconds;
        }
        (selectItemAnimLabel.tile, selectItemAnimLabel.useTile) = (TextureMgr.Instance.IconSpt.GetTile("city_background2"), true);
        selectItemAnimLabel.SetVisible(false);
        maxLevelPrompt.txt = Datas.getArString("Gear.EquipmentMaxLvPopDesc");
        needItemEventBtn.OnClick = ShowSources;
        skillButton.OnClick = () => MenuMgr.Instance.PushMenu("SkillInformationMenu", SkillInformationMenu.MenuType.Strenthen, "trans_horiz");
        strengthenItemsBG.setBackground("tool bar_bottom", TextureType.BACKGROUND);
        strengthenItemsView.Init(strengthenItem);
        // The page is the list's delegate and takes actions in handleItemAction.
        strengthenItemsView.itemDelegate = this;
        Touch(strengthenItemsView);
        tipHelp.Init();
        tipHelp.txt = Datas.getArString("Gear.HelpForge");
        (tipHelp.alpha, tipHelp.Accelerate) = (0, MathF.PI / 16);
        tipHelp2.txt = Datas.getArString("Gear.UpgradeTip");
        toastText.SetVisible(false);
        hammerAnimLabel.SetVisible(false);
        succFailDialog.Init();
        InitRate();
        (carried, fuel, swinging, selected) = (null, null, null, null);
    }

    public override void OnSelect()
    {
        tipHelp.Begin(0, 1, 1);
        base.OnSelect();
    }

    protected override void Show(Arm arm)
    {
        centerArm?.OnPopOver();
        centerArm = GearItems.Instance?.CreateKnightArmItem(arm);
        centerArm?.WithinRect(armPlace);
        // Done before UpdateItemData refills the list, so that the frame and the rate of a hammer
        // chosen for the former piece do not stay.
        Choose(null);
        ShowLevel(arm);
        UpdateItemData();
    }

    private void ShowLevel(Arm arm)
    {
        var isTop = arm.IsMaxLevel;
        maxLevelPrompt.SetVisible(isTop);
        nextLevel.txt = isTop ? Datas.getArString("Gear.EquipmentMaxLvDesc") : $"{Datas.getArString("Gear.EquipmentNextLvDesc")}: {_Global.GetString(arm.SkillLevel + 1)}";
        for (var at = 0; at < currProps.Length; at++)
        {
            // A place without an entry and one that holds the None skill are both treated as
            // empty.
            var skill = arm.Skills.GetValueOrDefault(at) is { ID: not ArmSkill.None } there ? there : null;
            (currProps[at].ArmData, currProps[at].Data) = (arm, skill);
            // Places count from 0, so a StarLevel of 2 lights places 0 and 1.
            currProps[at].SetPropLabelLight(at < arm.StarLevel);
            // There may be fewer gain labels than skills. A gain is blank for an empty place and
            // at the highest level, where no next level exists.
            if (at < incProps.Length) incProps[at].txt = skill == null || isTop ? "" : Gain(arm, skill);
        }
    }

    /// <summary>What a skill gains with the next level, as a percentage where the skill is one.</summary>
    private static string Gain(Arm arm, ArmSkill skill)
    {
        // The gain is the difference between the values at the next level and at this one. For a
        // percentage skill these are ten-thousandths: a difference of 150 is 0.015, or 1.5
        // percent.
        var more = Gear.GetSkillPercentage(skill.ID, arm.SkillLevel + 1) - Gear.GetSkillPercentage(skill.ID, arm.SkillLevel);
        return "+" + (Gear.IsPercent(skill.ID) ? _Global.Percent(more / 10000.0, "P2") : _Global.GetString(more));
    }

    /// <summary>Materials and hammers are counted anew.</summary>
    public void UpdateItemData()
    {
        // Notices call this too, possibly when no piece is shown.
        if (Current is not { } arm) return;
        var row = NextRow(arm);
        // False for a null row as well, which is why row can be used without a check below.
        var needs = row is { BaseItem: > 0 };
        foreach (var part in (ReadOnlySpan<UIObject>)[needItemIcon, needItemCount, needItemIconBG, needItemEventBtn]) part.SetVisible(needs);
        if (needs)
        {
            var (owned, need) = (MyItems.Instance.countForItem(row!.BaseItem), row.BaseItemCount);
            // The owned count is coloured when it falls short: with 3 of 5 the 3 is marked, with 5
            // of 5 nothing is.
            needItemCount.txt = owned >= need
                ? $"{_Global.GetString(owned)}/{_Global.GetString(need)}"
                : $"<color=#ef1639FF>{_Global.GetString(owned)}</color>/{_Global.GetString(need)}";
            GearSysHelpUtils.SetMyItemIcon(needItemIcon, row.BaseItem);
        }
        ListHammers(arm, row);
    }

    private void ListHammers(Arm arm, DataTable.GearLevelUp? row)
    {
        // Without a row both become -1, which StrengthenItem takes as no material to count or pay
        // for.
        var (item, count) = (row?.BaseItem ?? -1, row?.BaseItemCount ?? -1);
        var (master, level) = MastersHammer(arm);
        // One cell for each hammer id except -1, then a last cell for the master's hammer. That
        // last one is added even when there is none, and is then an empty cell with id -1.
        strengthenItemsView.SetData(GearSysHelpUtils.getStrengthenItemIds().Where(hammer => hammer != -1).Select(hammer => new StrengthenItem.Data(hammer, item, count))
            .Append(new(master, item, count, level)).ToList());
    }

    /// <summary>The first that the player has, of the lowest level that serves; -1 for none.</summary>
    private static (int Hammer, int Level) MastersHammer(Arm arm)
    {
        if (arm.IsMaxLevel) return (-1, 0);
        var top = Table?.GetArmMaxLevel(arm.GDSID) ?? 0;
        // Searches upwards from the present level: at level 7, with hammers for 9 and 12 owned,
        // the one for 9 is returned. Without a table the top is 0, and a piece above level 0 finds
        // none.
        for (var level = arm.SkillLevel; level <= top; level++)
            foreach (var hammer in GearSysHelpUtils.getChaseHammerIdsForLevel(level))
                if (hammer != -1 && MyItems.Instance.countForItem(hammer) > 0) return (hammer, level);
        return (-1, 0);
    }

    private void ShowSources()
    {
        // The material's id is the parameter that StrengthenMatMenu.OnPush expects. Nothing opens
        // when the next level needs no material.
        if (Current is { } arm && NextRow(arm) is { BaseItem: > 0 } row) MenuMgr.Instance.PushMenu("StrengthenMatMenu", row.BaseItem, KnightViews.Zoom);
    }

    public override void HandleNotification(string? action, object? data)
    {
        // Chests may have been opened or hammers bought in that menu, so the counts and the prices
        // in gems are worked out again.
        if (action == Constant.Notice.TOP_MENU_CHANGE && data is string[] and ["StrengthenMatMenu", _, "pop", ..]) UpdateItemData();
        else if (action == Constant.Notice.TOP_MENU_CHANGE && data is string[] and ["ArmMenu", _, "push", ..]) FinishBlow();        // below another page nothing swings
        else if (action == Constant.Notice.STATE_COMES && swinging?.Reply != null) FinishBlow();
    }

    public override void OnInActive()
    {
        // Dropped rather than flown back, and cleared here, so that no hammer in hand blocks the
        // next pick-up.
        carried?.Drop();
        fuel?.Drop();
        carried = fuel = null;
        // Books an answer that has come; one that has not is left to the callbacks in Strike.
        FinishBlow();
    }

    public override void OnPop() => OnInActive();

    public override void Update()
    {
        base.Update();
        // The list stands still while a hammer is carried, so the drag does not scroll it.
        if (carried == null) strengthenItemsView.Update();
        centerArm?.Update();
        UpdateRate();
        UpdateBlow();
        foreach (var part in (ReadOnlySpan<UIObject>)[skillButton, needItemEventBtn, tipHelp]) part.Update();
    }

    protected override void DrawPage()
    {
        nextLevel.Draw();
        foreach (var skill in currProps) skill.Draw();
        foreach (var gain in incProps) gain.Draw();
        strengthenItemFireBG.Draw();
        stoveBGLabel.Draw();
        foreach (var flame in stoveFireAnims) flame.Draw();
        // Drawn between the stove with its flames and the exterior, so the doors uncover the fire
        // as they slide and the exterior lies over them.
        DrawDoors();
        stoveExterior.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[maxLevelPrompt, needItemIconBG, needItemIcon, needItemEventBtn, needItemCount]) part.Draw();
        DrawRate();
        tipHelp2.Draw();
        strengthenItemsBG.Draw();
        strengthenItemsView.Draw();
        selectItemAnimLabel.Draw();
        centerArm?.Draw();
        skillButton.Draw();
    }

    /// <summary>
    /// The flying and swinging things come after the page, so they pass over it; the toast and the
    /// result lie on top of them.
    /// </summary>
    protected override void DrawAbove()
    {
        tipHelp.Draw();
        fuel?.dragedItem.Draw();
        carried?.dragedItem.Draw();
        hammerAnimLabel.Draw();
        toastText.Draw();
        succFailDialog.Draw();
    }

    public override void OnPopOver()
    {
        // Has to come first: ending a swing can book a reply, which fills the hammer list that is
        // cleared below.
        OnInActive();
        centerArm?.OnPopOver();
        centerArm = null;
        strengthenItemsView.Clear();
        base.OnPopOver();
    }
}
