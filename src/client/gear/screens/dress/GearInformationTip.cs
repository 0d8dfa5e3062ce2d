/*
 * Fills and paints a tip about one piece of gear. Assigning TheArm stores the piece and runs
 * OnArmChanged, which hides the labels kept for the previous piece, lets SetText work out the
 * texts and the picture, and sets the star marks. Draw paints the texts prepared then, so a change
 * to the piece shows once OnArmChanged has run again. Init must come first, as it empties the
 * stored piece and sets the fixed pictures. With no piece, Draw paints nothing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>All about a piece: what it gives, its skills, and its set.</summary>
public sealed partial class GearInformationTip : TipBar
{
    private static readonly RectF PictureArea = new(10, 40, 220, 220);

    public StarLevel star = null!;
    public Label image = null!, back = null!, armname = null!, attack = null!, attackText = null!, life = null!, lifeText = null!;
    public Label trooplimit = null!, trooplimitText = null!, description = null!, require = null!, knightName = null!;
    public Label[] stars = [];
    /// <summary>The painted page: places for the piece, its skills and its set.</summary>
    public Label? ground;
    public Button arrow_Button = null!;
    public SimpleButton? closeBtn;
    public bool IsShowRingBase;

    private readonly List<TargetLabel> created = [];
    private RectF createRect = new(0, 150, 640, 680);
    private Arm? data;
    private bool isCompareRequire, isShowCompare;

    /// <summary>
    /// Set this before TheArm: the flag is only stored here, and SetText reads it while it fills
    /// the tip.
    /// </summary>
    [Live] public bool CompareRequire { set => isCompareRequire = value; }
    [Live] public float OffsetY { get; set; }
    [Live] public bool IsPointOnBtn { get; set; }

    public override void Init()
    {
        base.Init();
        back.setBackground("square_black", TextureType.DECORATION);
        attack.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.Attack);
        life.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.Life);
        trooplimit.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.TroopsLimit);
        (data, isShowCompare, subtab) = (null, true, 0);
        arrow_Button.txt = Datas.getArString("Gear.Advanceshowstatus");
        arrow_Button.SetVisible(false);
        closeBtn?.OnClick = CloseShowGearTip;
        foreach (var label in targetLabels) label.Init();
    }

    public override RectF CreateRect() => createRect;
    public void SetRect() => createRect = new(0, 205, 640, 680);

    [Live]
    public Arm? TheArm
    {
        get => data;
        set
        {
            // The same piece is not filtered out, so assigning it again fills the tip anew after
            // its levels have changed.
            data = value;
            OnArmChanged();
        }
    }

    public void OnArmChanged()
    {
        if (data == null) return;
        isShowCompare = !data.IsArmed;
        DestroyResource();
        SetText(data);
        SetStars(data.Star);
    }

    public void SetIsShowCompare(bool show)
    {
        if (show == isShowCompare) return;
        isShowCompare = show;
        OnArmChanged();
    }

    private void SetText(Arm arm)
    {
        var (gear, knight) = (GearManager.Instance, GearData.Instance.CurrentKnight);
        SetSkillData(arm);
        gear.SetImage(image, gear.GetImageName(arm));
        // Comes after SetImage, because the shape is read from the tile's source picture.
        image.rect = WithinRect(PictureArea, image.tile?.SourceImage);
        knightName.ShowName(arm.GetKightNameString(knightName));
        armname.ShowName(gear.GetArmName(arm) ?? "");
        attackText.txt = GearManager.Plain(gear.GetShowData(gear.GetArmAttack(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star)));
        lifeText.txt = GearManager.Plain(gear.GetShowData(gear.GetArmLife(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star)));
        trooplimitText.txt = _Global.NumFormat(gear.GetArmTroop(arm.GDSID, arm.StarLevel));
        description.txt = gear.GetArmDescription(arm).Replace("{0}", _Global.GetString(arm.ToExperence));
        // StarLevel goes to the star widget, while the row of marks follows Star in SetStars; the
        // two are separate numbers.
        star.Level = arm.StarLevel;
        SetSuit(knight, arm);
        var needed = _Global.KnightLevel(Knight.GetShowerLevel(arm.ReqLevel), Knight.IsStarLevel(arm.ReqLevel));
        var compares = isCompareRequire && knight != null;
        require.txt = Datas.getArString("Gear.EquipmentRequireLevel") + "    " + (compares ? _Global.KnightLevel(knight!.ShowerLevel, knight.IsHaveStar) + " / " : "") + needed;
        // The colour is set in both cases, so that red from one piece doesn't stay for the next;
        // without a comparison it is never red.
        require.SetNormalTxtColor(compares && arm.Tag.isRed ? FontColor.Red : Written);
    }

    /// <summary>More than there are marks for changes nothing.</summary>
    public void SetStars(int count)
    {
        if (count > stars.Length) return;
        // With five marks, a count of 3 shows indexes 0 to 2 and hides 3 and 4; zero hides them
        // all.
        for (var at = 0; at < stars.Length; at++) stars[at].SetVisible(at < count);
    }

    /// <summary>The largest rectangle of that shape in the middle of an area.</summary>
    public static RectF WithinRect(RectF area, float width, float height)
    {
        // The smaller ratio wins, so neither side sticks out. A 440 by 220 picture in PictureArea
        // gets min(0.5, 1) = 0.5, thus 220 by 110 with its top left at (10, 95); a small picture
        // is enlarged.
        var scale = Math.Min(area.Width / width, area.Height / height);
        return _Global.CalculateLeftTopFromCenter(area.Center.X, area.Center.Y, width * scale, height * scale);
    }

    /// <summary>
    /// Both sides must be above zero, as they are divided by; no picture or an empty one gives an
    /// all-zero rectangle.
    /// </summary>
    public static RectF WithinRect(RectF area, ITexture? picture) => picture is { Size: { X: > 0, Y: > 0 } size } ? WithinRect(area, size.X, size.Y) : default;

    public void CloseShowGearTip() => MenuMgr.Instance.sendNotification(Constant.Notice.CloseShowGearTip, null);

    /// <summary>Opens the list of the skills that the piece's tier can bring.</summary>
    public void OnGearInfoButton() => GearTierSkillPopup.Show(data);

    public void DestroyResource()
    {
        foreach (var label in created) label.SetVisible(false);
        created.Clear();
    }

    public override void OnPopOver()
    {
        subtab = 0;
        DestroyResource();
    }

    public override void Draw()
    {
        // Leaves before BeginGroup, so that each group opened here is also closed by EndGroup.
        if (!visible || data == null) return;
        Gui.Current.BeginGroup(rect);
        back.rect = new(0, 0, rect.Width, rect.Height);
        Gui.Current.Cover(back.rect);
        back.Draw();
        ground?.Draw();
        image.Draw();
        knightName.Draw();
        foreach (var mark in stars) mark.Draw();
        star.Draw();
        foreach (var part in (ReadOnlySpan<Label>)[armname, attack, attackText, life, lifeText, trooplimit, trooplimitText, description, require]) part.Draw();
        DrawSet();
        if (data.IsShowBase) closeBtn?.Draw();
        arrow_Button.Draw();
        foreach (var row in skillProps) row.Draw();
        foreach (var label in targetLabels) label.Draw();
        Gui.Current.EndGroup();
    }
}
