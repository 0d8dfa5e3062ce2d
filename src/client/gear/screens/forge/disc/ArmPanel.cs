/*
 * Shows one piece on the disc with its ring, its skill places and its text. Setting TheArm starts
 * it all: the picture is made, the thresholds are read, then the places and the ring are set from
 * what the piece has learned. The arrays for skills, connectors and blocks share the index of a
 * place, which is also the key into the piece's Skills. While the ring grows, OnExperenceChanged
 * repeats the last two steps with each new amount.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The forging disc: a piece in its middle, the ring of what it has learned, and the places of its skills, which the ring opens.</summary>
public sealed partial class ArmPanel : UIObject
{
    /// <summary>
    /// LevelExperence has one entry more than this, because its entry 0 is the start of the ring.
    /// </summary>
    private const int Places = 4;

    public Label centerBack = null!, centerFore = null!, experenceLabel = null!;
    public ArmSkillButton[] skills = [];
    /// <summary>Where the ring can't go on, and what leads from it to the places.</summary>
    public Label[] blocks = [], connectors = [];
    public RectF m_ringRect;
    public StarLevel star = null!;
    public ArmSkillTip tip = null!;

    private readonly RingPercentPainter m_ringPercent = new();
    /// <summary>
    /// maxSkillNumber counts the places with a skill up to the first gap, and is also the index of
    /// the last threshold the ring may reach. With skills in places 0, 1 and 3 it is 2.
    /// </summary>
    private int maxSkillNumber = Places, experence;
    private Arm? arm;

    public GearScrollViewItem? centerArm { get; private set; }
    [Live] public bool CanShowArm { get; set; }

    public override void Init()
    {
        base.Init();
        var gear = GearManager.Instance;
        gear.SetImage(centerBack, "Forging_disc_bg");
        gear.SetImage(centerFore, "Forging_disc");
        foreach (var button in skills) button.Init();
        for (var at = 0; at < blocks.Length; at++) gear.SetImage(blocks[at], "Forging_disc_stuck" + _Global.GetString(at));
        for (var at = 0; at < connectors.Length; at++) gear.SetImage(connectors[at], "Forging_out_" + _Global.GetString(at));
        m_ringPercent.Tex = TextureMgr.Instance.LoadTexture("progress_rate_red", TextureType.GEAR);
        m_ringPercent.Percent = 0;
        tip.Init();
        (CanShowArm, maxSkillNumber, LevelExperence, arm, centerArm) = (true, Places, [], null, null);
    }

    [Live]
    public Arm? TheArm
    {
        get => arm;
        set
        {
            // Null is ignored, so the last piece stays on the disc.
            if (value == null) return;
            arm = value;
            ShowPicture(value);
            // Needs to stand before the next two lines: both compare with the thresholds, and the
            // ring is cut off at maxSkillNumber.
            ReadThresholds(value);
            ShowPlaces(value.Experence);
            Experence = value.Experence;
        }
    }

    private void ShowPicture(Arm arm)
    {
        // The old picture is released first, since the next line drops the reference to it.
        centerArm?.OnPopOver();
        centerArm = GearItems.Instance?.CreateKnightArmItem(arm);
        var disc = centerFore.rect;
        // Fills three quarters of the disc. The panel's own position is added because Draw paints
        // the picture outside the panel's group.
        centerArm?.WithinRect(_Global.CalculateLeftTopFromCenter(disc.Center.X + rect.X, disc.Center.Y + rect.Y, disc.Width * 0.75f, disc.Height * 0.75f));
    }

    /// <summary>Boxes without a skill stay empty; the others wake with the ring.</summary>
    private void ShowPlaces(int learned)
    {
        for (var at = 0; at < skills.Length; at++)
        {
            var isEmpty = SkillAt(at) is not { ID: not ArmSkill.None };
            (skills[at].Skill, skills[at].IsDefault, skills[at].IsShowSkill) = (SkillAt(at), isEmpty, !isEmpty);
            if (at < connectors.Length) connectors[at].SetVisible(!isEmpty);
            // Place 0 opens at entry 1, place 1 at entry 2, and so on. An amount exactly at the
            // threshold is enough.
            skills[at].Active = !isEmpty && at + 1 < LevelExperence.Length && learned >= LevelExperence[at + 1];
        }
        // The block stands at the last place that can open: with 3 such places it is block 2, and
        // with none the index is -1 and no block shows.
        for (var at = 0; at < blocks.Length; at++) blocks[at].SetVisible(at == maxSkillNumber - 1);
    }

    private ArmSkill? SkillAt(int place) => arm?.Skills.GetValueOrDefault(place);

    private void ShowTexts()
    {
        // The level comes from the piece itself and not from the ring, and never exceeds the
        // places that can open.
        var level = Math.Min(arm?.StarLevel ?? 0, maxSkillNumber);
        star.Level = level;
        // A piece at level 1 of 3 shows its amount against entry 2. At level 3 there is no next
        // threshold, so the text for the maximum appears.
        experenceLabel.txt = level < maxSkillNumber && level + 1 < LevelExperence.Length
            ? $"{Datas.getArString("Gear.EquipmentEXP")}   {_Global.NumFormat(experence)}/{_Global.NumFormat(LevelExperence[level + 1])}"
            : Datas.getArString("Gear.EquipmentMaxAttribute");
    }

    public override void Update()
    {
        star.Update();
        foreach (var button in skills) button.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        centerBack.Draw();
        centerFore.Draw();
        foreach (var connector in connectors) connector.Draw();
        m_ringPercent.DrawTexture(m_ringRect);
        foreach (var button in skills) button.Draw();
        foreach (var block in blocks) block.Draw();
        experenceLabel.Draw();
        star.Draw();
        Gui.Current.EndGroup();
        // After EndGroup, because the picture's rect is in the coordinates around the panel.
        // CanShowArm hides the picture alone; the disc stays.
        if (CanShowArm) centerArm?.Draw();
    }

    public override void OnPopOver()
    {
        centerArm?.OnPopOver();
        centerArm = null;
        tip.OnPopOver();
    }
}
