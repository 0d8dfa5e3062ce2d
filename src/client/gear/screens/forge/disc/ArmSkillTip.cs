/*
 * Shows one skill's effect on each of its targets as rows in a strip, built anew whenever Skill is
 * set. Build makes copies of the template labels through Made, which lists each in created; Draw
 * paints that list and DestroyResource empties it. TheArm goes first, because Build reads the
 * values from it once and does not follow later changes. Setting Skill does not show the strip:
 * Init hides it, and Draw does nothing until visible is set.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A strip that tells what a skill gives to each kind of troops.</summary>
public sealed class ArmSkillTip : TipBar
{
    private const int imageLeft = 30, targetLeft = 160, Wide = 640, High = 300, Top = 50, Row = 40;
    private static readonly RectF Unfolded = new(0, 330, Wide, High);

    public ArmSkillLabel skillLabel = null!;
    public TargetLabel targetLabel = null!;
    public Label label = null!;

    /// <summary>What a click on the strip does.</summary>
    public Action? OnPressed { get; set; }

    private readonly GuiStyle bare = new();
    private readonly GuiContent nothing = new();
    private readonly List<UIObject> created = [];
    private Arm? arm;

    public override void Init()
    {
        base.Init();
        OnLineOutFinish = OnOutFinish;
        visible = false;
    }

    public override RectF CreateRect() => Unfolded;

    /// <summary>Whose values are told; to be set before <see cref="Skill"/>.</summary>
    [Live] public Arm? TheArm { set => arm = value; }

    [Live]
    public ArmSkill? Skill
    {
        set
        {
            // Null keeps the rows that are already built.
            if (value == null) return;
            // The former skill's copies go first, or the new rows would be drawn over them.
            DestroyResource();
            Build(value);
        }
    }

    private void Build(ArmSkill of)
    {
        var gear = GearManager.Instance;
        // Made first because Draw follows the order of making, so the rows lie on top of it.
        var back = Made(label, new(0, 0, Wide, High));
        back.setBackground("black_Translucent", TextureType.DECORATION);
        back.mystyle.Border = new(8, 8, 8, 8);
        var picture = Made(skillLabel, new(imageLeft, 30, 115, 115));
        (picture.Skill, picture.Active) = (of, true);
        // A null list of targets counts as none and leaves only the backing and the picture.
        var targets = gear.GetTargets(of) ?? [];
        // Rows are 40 high while they fit into the 250 below Top. Six targets would allow 41 and
        // keep 40; seven get 250 / 7 = 35 by whole division. The Max avoids dividing by zero when
        // there are no targets.
        var pitch = Math.Min(Row, (High - Top) / Math.Max(1, targets.Length));
        for (var i = 0; i < targets.Length; i++)
        {
            var y = Top + pitch * i;
            // Leaves a gap of at least 2 between rows: 38 high at a pitch of 40, 33 at a pitch of
            // 35.
            var troops = Made(targetLabel, new(targetLeft, y, 115, Math.Min(38, pitch - 2)));
            troops.Tell(targets[i]);
            Text(425, y, 120, pitch, Datas.getArString(EffectKey(gear.GetIconSkill(of))));
            // Without a piece the value column stays blank while the name of the effect is still
            // told.
            Text(550, y, 80, pitch, arm == null ? "" : gear.GetSkillData(arm, of, of.Stone));
        }
    }

    private void Text(float x, float y, float wide, float high, string text)
    {
        var made = Made(label, new(x, y, wide, high));
        (made.txt, made.mystyle.Alignment, made.mystyle.Normal.TextColor) = (text, Align.MiddleLeft, Color.White);
    }

    private T Made<T>(T template, RectF place) where T : UIObject
    {
        var made = Copies.Of(template);
        // Set before Init because ArmSkillLabel works out the places of its parts from rect, and
        // again afterwards so that the given place holds whatever Init does to it.
        made.rect = place;
        made.Init();
        made.rect = place;
        created.Add(made);
        return made;
    }

    /// <summary>The text of what a skill with that icon raises.</summary>
    public static string EffectKey(string icon) => icon switch
    {
        "Attack" => "Gear.EquipmentAttributeAttack",
        "Life" => "Gear.EquipmentAttributeLife",
        "Speed" => "Gear.EquipmentAttributeSpeed",
        "Load" => "Gear.EquipmentAttributeLoad",
        "TroopLimit" => "Gear.EquipmentAttributeTroopLimit",
        "Atkdebuff" => "Gear.EquipmentAttributeDeAttack",
        "Lifdebuff" => "Gear.EquipmentAttributeDeLife",
        _ => icon,
    };

    public override void OnOutFinish()
    {
        visible = false;
        DestroyResource();
    }

    public void DestroyResource()
    {
        // The copies belong to this strip, so each is told to go before the list forgets it.
        foreach (var it in created) it.OnPopOver();
        created.Clear();
    }

    public override void OnPopOver()
    {
        visible = false;
        DestroyResource();
    }

    public override void Draw()
    {
        if (!visible) return;
        var (gui, whole) = (Gui.Current, rect with { X = 0, Y = 0 });
        gui.BeginGroup(rect);
        gui.Cover(whole);
        foreach (var it in created) it.Draw();
        // One button spans the strip, so a click anywhere on it counts, rows included.
        if (gui.Button(this, whole, nothing, bare))
        {
            GestureManager.Instance.ForgetClick();
            OnPressed?.Invoke();
        }
        gui.EndGroup();
    }
}
