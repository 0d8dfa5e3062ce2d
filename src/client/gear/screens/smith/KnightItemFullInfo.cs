/*
 * Setting Data fills the whole card in one go: the setter hands the piece to the icon, then writes
 * the name, the three numbers and the skill badges. Init must have run before, as it initialises
 * the icon and stretches the background over the card. After that Draw only paints what the setter
 * left, and a null piece empties the card without hiding it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece with its numbers and skills on a card, which a tap puts away.</summary>
public sealed class KnightItemFullInfo : UIObject
{
    public Button backgroundBtn = null!;
    public Label backgroundLabel = null!, itemName = null!, itemPropLife = null!, itemPropAttack = null!, itemPropTroopsLimit = null!;
    public KnightItemIcon itemIcon = null!;
    public ItemSkillProperty[] skillProps = [];

    private Arm? data;

    public override void Init()
    {
        base.Init();
        itemIcon.Init();
        backgroundBtn.rect = backgroundLabel.rect = new(0, 0, rect.Width, rect.Height);
        backgroundBtn.OnClick = () => SetVisible(false);
    }

    [Live]
    public Arm? Data
    {
        get => data;
        set
        {
            itemIcon.Data = data = value;
            itemName.ShowName(value == null ? "" : GearManager.Instance.GetArmName(value) ?? "");
            // A piece with a remark name is written in blue; one without, or no piece at all, gets
            // the plain light colour.
            itemName.SetNormalTxtColor(string.IsNullOrEmpty(value?.RemarkName) ? FontColor.Description_Light : FontColor.New_KnightName_Blue);
            foreach (var (label, kind, number) in ((Label, int, int)[])
                [(itemPropLife, ItemPropertyKind.Life, value?.HP ?? 0),
                    (itemPropAttack, ItemPropertyKind.Attack, value?.Attack ?? 0),
                    (itemPropTroopsLimit, ItemPropertyKind.TroopsLimit, value?.TroopLimit ?? 0)])
            {
                GearSysHelpUtils.SetItemProp(label, kind, number);
                label.SetVisible(value != null);
            }
            var skills = value?.ArmSkills.Values.ToArray() ?? [];
            // The number of badges is fixed, so skills are matched to them by position. With three
            // badges and two skills, the third gets null and is hidden; a fourth skill would have
            // no badge. ArmData is assigned before Data because the badge's Data setter reads it
            // for the value text.
            for (var i = 0; i < skillProps.Length; i++)
            {
                (skillProps[i].ArmData, skillProps[i].Data) = (value, skills.ElementAtOrDefault(i));
                skillProps[i].SetVisible(i < skills.Length);
            }
        }
    }

    public override void Update() => itemIcon.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[backgroundLabel, itemIcon, itemName, itemPropLife, itemPropAttack, itemPropTroopsLimit]) part.Draw();
        foreach (var skill in skillProps) skill.Draw();
        backgroundBtn.Draw();
        Gui.Current.EndGroup();
    }
}
