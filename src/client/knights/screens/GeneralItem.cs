/*
 * Shows one knight in the list with his picture, strength, experience, lock and promotion state.
 * Init wires the buttons once, and their handlers read knightID when clicked, so they follow
 * whichever knight SetRowData last put in the row. SetRowData mixes the record from the seed with
 * the Knight object from the gear manager, which may be missing. Lock state is applied before
 * rank, because both set the promote button and the later one must win.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A knight of the city, with all that can be done for him.</summary>
public sealed partial class GeneralItem : GeneralReincarnationInfo
{
    public Label? backLabel;
    public Label experience = null!, separateLine = null!, flag = null!, mask = null!, promoteBtnLightImg = null!, promoteTagImg = null!;
    public PercentBar percentBar = null!;
    public Label attackIcon = null!, healthIcon = null!, healthContent = null!, troopCntIcon = null!;
    public Label? attackContent;
    public Button lockButton = null!, renameButton = null!, dressBtn = null!, promoteBtn = null!;
    /// <summary>
    /// The knight shown now; a delayed reply must compare its own id with this before it touches
    /// the row.
    /// </summary>
    public int knightID;
    public float flashSpeed = 5;
    public bool isShowPromote, isShowKnightTier;

    public override void Init()
    {
        base.Init();
        // The base class colours and draws the title under this name, which is why Draw doesn't
        // draw title itself.
        m_generalName = title;
        separateLine.setBackground("between line_list_small", TextureType.DECORATION);
        percentBar.Init(0, 1);
        if (icon != null) mask.rect = icon.rect;
        mask.setBackground("icon_lock", TextureType.ICON);
        SetButton(lockButton, "Knights.Unlock", OnUnLockClicked);
        SetButton(promoteBtn, "Knight.Promote_Button", OnShowKnightPromoteMenu);
        SetButton(btnSelect!, "Common.PlusExp_button", () => GenExpBoostMenu.Open(knightID));
        SetButton(dressBtn, "Gear.EquipBtn", OpenGear);
        renameButton.OnClick = OnRenameKnight;
        // The row starts out locked until a record says otherwise.
        Lock();
    }

    private static void SetButton(Button button, string text, Action act) => (button.txt, button.OnClick) = (Datas.getArString(text), act);

    /// <summary>Takes a knight's record.</summary>
    public override void SetRowData(object? data)
    {
        // Anything but a record is ignored, and the row keeps what it showed before.
        if (data is not HashObject record) return;
        var (model, level, order) = (General.Instance, _Global.INT32(record["knightLevel"]), GameMain.Instance.getCurCityOrder());
        knightID = _Global.INT32(record["knightId"]);
        var kid = _Global.GetString(knightID);
        SetData(Knight.IsStarLevel(level), _Global.INT32(record["legendKnightType"]));
        flag.ShowIcon(model.getPosition(kid) is var post and > 0 ? KnightPicture.OfPost(post) : "");
        icon.ShowIcon(model.getGeneralTextureName(_Global.GetString(record["knightName"]), order));
        title.ShowName(model.getKnightName(knightID));
        // Must follow SetData, which has already given this same label the star or plain colour;
        // here it is replaced by blue for a renamed knight and dark for another.
        title?.SetNormalTxtColor(model.isRenamedKnithtName(knightID) ? FontColor.New_KnightName_Blue : FontColor.Description_Dark);
        var knight = GearManager.Instance.GearKnights.GetKnight(knightID);
        ShowStrength(knight, level);
        description?.txt = Knight.GetShowerLevel(level);
        var learned = model.calcExpLvl(kid);
        // Label and bar use the same pair: with learned[0] at 30 and learned[2] at 120 the label
        // reads 30/120 and the bar is a quarter full.
        experience.txt = $"{_Global.NumFormat(learned[0])}/{_Global.NumFormat(learned[2])}";
        percentBar.Init(learned[0], learned[2]);
        if (_Global.INT32(record["knightLocked"]) == 1) Lock();
        else UnLock();
        ShowRank(knight);
    }

    /// <summary>
    /// Without a Knight object the troops show as 0, and the bare level stands in for attack and
    /// health.
    /// </summary>
    private void ShowStrength(Knight? knight, int level)
    {
        var gear = GearManager.Instance;
        troopCntIcon.txt = _Global.NumFormat(knight == null ? 0 : gear.GetKnightTroop(knight));
        if (attackContent == null) return;
        attackContent.txt = _Global.GetString(knight == null ? level : gear.GetShowKnightAttackLongVal(knight));
        healthContent.txt = _Global.GetString(knight == null ? level : gear.GetShowKnightLifeLongVal(knight));
    }

    private void ShowRank(Knight? knight)
    {
        // A locked or unknown knight is not offered promotion, even if his level would allow it.
        isShowPromote = knight is { Locked: false } && knight.IsCanPromoteKnight();
        isShowKnightTier = promoteTagImg.ShowTier(knight);
        // The light starts dark; Update raises it only while isShowPromote is set.
        promoteBtnLightImg.alpha = 0;
        promoteBtnLightImg.SetVisible(isShowPromote);
        promoteBtn.SetVisible(isShowPromote);
    }

    public void Lock() => Show(isLocked: true);
    public void UnLock() => Show(isLocked: false);

    private void Show(bool isLocked)
    {
        mask.SetVisible(isLocked);
        lockButton.SetVisible(isLocked);
        btnSelect?.SetVisible(!isLocked);
        promoteBtnLightImg.SetVisible(!isLocked);
        promoteBtn.SetVisible(!isLocked);
        // An unlocked knight gets the gear button only where the gear system is open.
        dressBtn.SetVisible(!isLocked && GearSysController.IsOpenGearSys());
    }

    /// <summary>The way to the next rank glows.</summary>
    public override void Update()
    {
        base.Update();
        // The sine runs from -1 to 1, so alpha runs from 0 to 1: a sine of 0 gives 0.5. At a
        // flashSpeed of 5 one pulse takes 2π / 5, about 1.26 on the clock.
        if (isShowPromote) promoteBtnLightImg.alpha = (MathF.Sin((float)(Stage.Current.Clock.Real * flashSpeed)) + 1) * 0.5f;
    }

    public override void Draw()
    {
        // Leaves before BeginGroup, so that each group begun is also ended.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        backLabel?.Draw();
        icon?.Draw();
        description?.Draw();
        percentBar.Draw();
        experience.Draw();
        separateLine.Draw();
        attackIcon.Draw();
        attackContent?.Draw();
        healthIcon.Draw();
        healthContent.Draw();
        troopCntIcon.Draw();
        prot_drawItems();
        if (isShowKnightTier) promoteTagImg.Draw();
        flag.Draw();
        // Promotion takes the place of the experience button, so only one of the two is drawn.
        if (isShowPromote)
        {
            promoteBtnLightImg.Draw();
            promoteBtn.Draw();
        }
        else btnSelect?.Draw();
        dressBtn.Draw();
        lockButton.Draw();
        renameButton.Draw();
        // Drawn after the picture, so that the lock lies over it.
        mask.Draw();
        Gui.Current.EndGroup();
    }
}
