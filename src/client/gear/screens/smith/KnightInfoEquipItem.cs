/*
 * Draws one piece of gear with its values, stars and skills, and offers to lock, rename or
 * reinforce it. Setting Data fills the row, or shows the prompt of an empty place when there is no
 * piece. VisitSource then decides which buttons and marks the current screen gets, so it has to be
 * applied after Data. Clicks on the row go to handlerDelegate as named actions. Replies that
 * arrive later check that the row still shows the same piece.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece with all that it gives, and what can be done to it.</summary>
public sealed partial class KnightInfoEquipItem : ListItem
{
    /// <summary>The screen that it serves.</summary>
    public enum VisitSourceType { BlackSmith, GeneralHouse, Mount }

    public sealed record UIData(Arm arm, VisitSourceType source);

    /// <summary>
    /// The first three are sent with the row itself as parameter, OnReqLockAction with the new lock
    /// state as a bool.
    /// </summary>
    public const string OnInitAction = "GearEquip_OnInit", OnClickItemAction = "GearEquip_OnClickItem",
        OnClickBGBtnAction = "GearEquip_OnClickBGBtn", OnReqLockAction = "GearEquip_OnReqLock";

    public Button backgroundBtn = null!, lockBtn = null!, reinforceBtn = null!, renameBtn = null!;
    public Button? guideReinforceBtn, arrow_Button;
    public Label underLineLabel = null!, itemName = null!, itemPropLife = null!, itemPropAttack = null!, itemPropTroopsLimit = null!, nullItemPrompt = null!;
    public Label? backLabel, skillBGLabel;
    public KnightItemIcon itemIcon = null!;
    public ItemSkillProperty[] skillProps = [];
    public Label[] stars = [];

    private Arm? data;
    private VisitSourceType visitSource = VisitSourceType.GeneralHouse;
    private FontColor originColor;

    public override void Init()
    {
        base.Init();
        itemIcon.Init();
        // The delegate is read at the click, so it may be set after Init.
        backgroundBtn.OnClick = () => handlerDelegate?.handleItemAction(OnClickBGBtnAction, this);
        itemIcon.SetOnClickDelegate(() => handlerDelegate?.handleItemAction(OnClickItemAction, this));
        underLineLabel.setBackground("between line_list_small", TextureType.DECORATION);
        skillBGLabel?.setBackground("square_black", TextureType.DECORATION);
        lockBtn.OnClick = OnClickLockBtn;
        renameBtn.OnClick = OnClickrenameBtn;
        reinforceBtn.OnClick = OnClickReinforceBtn;
        reinforceBtn.txt = Datas.getArString("Forge.Open");
        guideReinforceBtn?.SetVisible(false);
        arrow_Button?.OnClick = OnArrowClick;
        arrow_Button?.SetVisible(false);
        (originColor, subtab) = (itemName.normalTxtColor, 0);
        SetStars(0);
    }

    [Live]
    public object? Data
    {
        get => data;
        set
        {
            // A value that is not an Arm counts as no piece.
            data = value as Arm;
            if (data != null) SetEquipItemData(data);
            else NullEquipItemData();
        }
    }

    public override void SetUIData(object? data)
    {
        if (data is UIData told) (Data, VisitSource) = (told.arm, told.source);
    }

    public override void SetRowData(object? data)
    {
        (Data, VisitSource) = (data, VisitSourceType.GeneralHouse);
        // Sent after both values are set, so that the receiver can read Data and replace the
        // source.
        handlerDelegate?.handleItemAction(OnInitAction, this);
    }

    [Live]
    public VisitSourceType VisitSource
    {
        get => visitSource;
        set
        {
            // Setting the same value again is useful: the visibilities below also depend on data,
            // so SetEquipItemData does just that.
            visitSource = value;
            // Hammers and stones wait for the forge.
            var canForge = GearSysController.IsCanArmOperate();
            // The blacksmith offers lock, rename and reinforce, the general's house rename and
            // reinforce, and Mount none. Without a piece all three are hidden.
            lockBtn.SetVisible(data != null && value == VisitSourceType.BlackSmith);
            renameBtn.SetVisible(data != null && value != VisitSourceType.Mount);
            reinforceBtn.SetVisible(data != null && value != VisitSourceType.Mount && canForge);
            skillBGLabel?.SetVisible(data != null && value == VisitSourceType.BlackSmith);
            if (value == VisitSourceType.Mount) ShowSkillsData(false);
            itemIcon.itemIsInKnight.SetVisible(value == VisitSourceType.BlackSmith);
        }
    }

    private void SetEquipItemData(Arm arm)
    {
        var gear = GearManager.Instance;
        itemIcon.Data = arm;
        SetStars(arm.Star);
        // A remark name was given by the player and is shown in blue.
        ShowItemName(gear.GetArmName(arm) ?? "", !string.IsNullOrEmpty(arm.RemarkName));
        ShowProp(itemPropLife, ItemPropertyKind.Life, GearManager.Plain(gear.GetShowData(gear.GetArmLife(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star))));
        ShowProp(itemPropAttack, ItemPropertyKind.Attack, GearManager.Plain(gear.GetShowData(gear.GetArmAttack(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star))));
        // Unlike life and attack, the troop limit doesn't take the tier into account.
        ShowProp(itemPropTroopsLimit, ItemPropertyKind.TroopsLimit, _Global.NumFormat(gear.GetArmTroop(arm.GDSID, arm.StarLevel, arm.Star)));
        ShowBaseData(true);
        ShowSkillsData(true);
        SetSkillData(arm);
        SetItemLocked(arm.Locked);
        nullItemPrompt.SetVisible(false);
        // Must stay last: ShowSkillsData has just shown the skills and their background, and the
        // setter hides them again where the screen doesn't want them.
        VisitSource = visitSource;
    }

    private static void ShowProp(Label label, int kind, string value) => (label.txt, label.Background) = (value, ItemPropertyKind.GetTextureByKind(kind));

    private void NullEquipItemData()
    {
        itemIcon.Data = null;
        // Prompt and picture depend on the place in the list, so they are set just for the
        // general's house and for an index that has an entry. Elsewhere the label keeps its text.
        if (visitSource == VisitSourceType.GeneralHouse && indexInList >= 0 && indexInList < GearSysHelpUtils.NullEquipPrompts.Length)
        {
            itemIcon.SetNullItemIcon(GearSysHelpUtils.NullEquipImageNames[indexInList]);
            nullItemPrompt.txt = Datas.getArString(GearSysHelpUtils.NullEquipPrompts[indexInList]);
        }
        itemName.txt = "";
        SetStars(0);
        ShowBaseData(false);
        ShowSkillsData(false);
        foreach (var button in (Button?[])[arrow_Button, lockBtn, reinforceBtn, renameBtn]) button?.SetVisible(false);
        nullItemPrompt.SetVisible(true);
    }

    private void ShowItemName(string name, bool isGiven)
    {
        itemName.ShowName(name);
        itemName.SetNormalTxtColor(isGiven ? FontColor.New_KnightName_Blue : originColor);
    }

    public void ShowBaseData(bool show)
    {
        foreach (var label in (Label[])[itemPropLife, itemPropAttack, itemPropTroopsLimit]) label.SetVisible(show);
    }

    /// <summary>More than there are marks for changes nothing.</summary>
    public void SetStars(int count)
    {
        // With five marks, a count of 3 shows the first three and 0 hides all, while 6 leaves the
        // marks as they were.
        if (count > stars.Length) return;
        for (var at = 0; at < stars.Length; at++) stars[at].SetVisible(at < count);
    }

    public void SetItemLocked(bool locked)
    {
        var picture = locked ? "Equipment_lock" : "Equipment_unlocked";
        lockBtn.setNorAndActBG(picture, picture);
    }

    private static Weaponry Store => GearManager.Instance.GearWeaponry;

    private void OnClickLockBtn()
    {
        if (data is not { } arm) return;
        // The new state is the opposite of the store's newest copy, since the piece in this row
        // may be out of date.
        var locked = !Store.Newest(arm).Locked;
        VeskNet.ReqGearLockEquip(new Hashtable { ["uniqId"] = arm.PlayerID, ["lock"] = locked ? 1 : 0 }, _ =>
        {
            // Looked up again, because the store may have changed while the request was under way.
            var newest = Store.Newest(arm);
            newest.Locked = locked;
            newest.SynSeed();
            // The row may be gone or show another piece by now. The store is updated in any case;
            // the picture changes just for the same piece.
            if (Alive && data == arm) SetItemLocked(locked);
            // On failure none of this runs: the lock stays as it was and a warning is logged.
            handlerDelegate?.handleItemAction(OnReqLockAction, locked);
        }, told => Stage.Current.Services.Log.Write(LogKind.Warning, "ReqLockEquipError.errorCode:" + told.ElementAtOrDefault(1)));
    }

    private void OnClickrenameBtn()
    {
        // Kept in a local so that the reply can be compared with the piece shown then.
        var arm = data;
        MenuMgr.Instance.PushMenu("RenameKnightMenu", new RenameKnightMenu.GearPiece(arm?.PlayerID ?? 0, itemName.txt, (name, isGiven) =>
        {
            if (Alive && data == arm) ShowItemName(name, isGiven);
        }), KnightViews.Zoom);
    }

    /// <summary>Opens the forge with this piece on its disc.</summary>
    public void OnClickReinforceBtn()
    {
        // The method is public, so it checks again what the button's visibility already implies.
        if (data is not { } arm || !GearSysController.IsCanArmOperate() || visitSource == VisitSourceType.Mount) return;
        // The forge gets its place in the array by IndexOf, so the piece must be the store's own
        // object and not an older copy.
        arm = Store.Newest(arm);
        // From the blacksmith the forge can turn through all pieces of the same category; from the
        // general's house, through what the current knight wears, with empty places dropped.
        Arm[] arms = visitSource == VisitSourceType.BlackSmith
            ? [.. Store.GetSortArmsByType(arm.Category)]
            : [.. (GearData.Instance.CurrentKnight?.Arms ?? []).OfType<Arm>()];
        // The last value is false for category 6, which the blacksmith's tabs list as rings.
        MenuMgr.Instance.PushMenu("ArmMenu", new ArmMenu.Argument(arms, Array.IndexOf(arms, arm), arm.Category != 6));
    }

    public override void Update()
    {
        base.Update();
        itemIcon.Update();
    }

    public override void Draw()
    {
        // Leaving before BeginGroup keeps the group calls paired.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        backLabel?.Draw();
        backgroundBtn.Draw();
        underLineLabel.Draw();
        itemIcon.Draw();
        foreach (var mark in stars) mark.Draw();
        foreach (var part in (ReadOnlySpan<Label?>)[itemName, itemPropLife, itemPropAttack, itemPropTroopsLimit, skillBGLabel]) part?.Draw();
        foreach (var skill in skillProps) skill.Draw();
        foreach (var button in (ReadOnlySpan<Button?>)[lockBtn, renameBtn, arrow_Button, reinforceBtn]) button?.Draw();
        nullItemPrompt.Draw();
        Gui.Current.EndGroup();
    }
}
