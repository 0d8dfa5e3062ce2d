/*
 * Shows one piece with four texts that can fade from old to new. Show writes the texts at once,
 * while Change parks each differing text in pending and starts its label's flash. Update then
 * swaps a text in on a frame where its label is too faint to read, and the end of the flash swaps
 * in what is still parked. Both ways go through Turn, which empties the entry, so a text is
 * written once per change.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The piece that is raised, with its tier and numbers. Its picture shows which skills the tier can bring.</summary>
public sealed class GearTierLevelUpArmPanel : UIObject
{
    private const int BurstFrames = 6;
    /// <summary>Below this alpha nobody sees a text: then it may change.</summary>
    private const float Faint = 0.1f;

    public Label frame = null!, backgroundLabel = null!, hpPicture = null!, attackPicture = null!, soliderPicture = null!;
    public FlashLabel title = null!, hpDescription = null!, attackDescription = null!, soliderDescription = null!;
    public Button picture = null!;
    public AnimationLabel animation = null!;

    /// <summary>
    /// Texts that wait for their label to grow faint. A label has at most one entry, so a later
    /// change replaces the text that an earlier one left waiting.
    /// </summary>
    private readonly Dictionary<FlashLabel, string> pending = [];
    private Arm? arm;

    /// <summary>
    /// The order must match that of Told, since Show and Change pair labels with texts by position
    /// through Zip.
    /// </summary>
    private FlashLabel[] Texts => [title, hpDescription, attackDescription, soliderDescription];

    public override void Init()
    {
        base.Init();
        hpPicture.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.Life);
        attackPicture.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.Attack);
        soliderPicture.Background = ItemPropertyKind.GetTextureByKind(ItemPropertyKind.TroopsLimit);
        pending.Clear();
        foreach (var text in Texts)
        {
            text.Init();
            (text.From, text.alpha) = (1, 1);
            // Catches a flash that ends without Update having seen an alpha below Faint; without
            // it the old text could stay. Each handler captures its own label.
            text.Screenplay!.OnFinish = () => Turn(text);
        }
        picture.OnClick = ShowSkills;
        animation.Init("tongyongbaopo000", BurstFrames, AnimationLabel.LABEL_STATE.OVER);
        animation.aniRepeatNum = 1;
    }

    public void Show(Arm arm)
    {
        this.arm = arm;
        ShowPicture(arm);
        // Drops what an unfinished Change left waiting; otherwise the next faint frame would write
        // the former piece's text over this one.
        pending.Clear();
        foreach (var (label, text) in Texts.Zip(Told(arm))) label.txt = text;
    }

    private void Turn(FlashLabel label)
    {
        // Remove both fetches and deletes the entry, so further calls during the same faint
        // stretch, or at its end, do nothing.
        if (pending.Remove(label, out var text)) label.txt = text;
    }

    public void Change(Arm arm)
    {
        this.arm = arm;
        ShowPicture(arm);
        foreach (var (label, text) in Texts.Zip(Told(arm)))
        {
            // An unchanged text neither fades nor enters pending. When only the tier differs in
            // its text, the title alone flashes.
            if (label.txt == text) continue;
            // The text is parked before the flash begins, so that it is there however soon Turn is
            // called.
            pending[label] = text;
            label.Begin(1, 0, 1);
        }
        animation.Start();
    }

    private void ShowPicture(Arm arm)
    {
        GearSysHelpUtils.SetEquipItemIcon(backgroundLabel, arm);
        frame.Background = GearScrollViewItem.Frame(arm);
    }

    /// <summary>The texts of a piece: tier, life, attack and troops.</summary>
    private static string[] Told(Arm arm)
    {
        var gear = GearManager.Instance;
        return
        [
            Datas.getArStringWithParams("Common.Tier", arm.TierLevel) + " " + _Global.GetString(arm.TierLevel),
            GearManager.Plain(gear.GetShowData(gear.GetArmLife(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star))),
            GearManager.Plain(gear.GetShowData(gear.GetArmAttack(arm.GDSID, arm.StarLevel, arm.TierLevel, arm.Star))),
            _Global.NumFormat(gear.GetArmTroop(arm.GDSID, arm.StarLevel)),
        ];
    }

    private void ShowSkills() => GearTierSkillPopup.Show(arm);

    public override void Update()
    {
        foreach (var text in Texts)
        {
            text.Update();
            // Runs after the label's own Update, so the alpha tested is that of this frame.
            if (text.alpha < Faint) Turn(text);
        }
        picture.Update();
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        backgroundLabel.Draw();
        frame.Draw();
        picture.Draw();
        foreach (var label in (ReadOnlySpan<Label>)[title, hpPicture, attackPicture, soliderPicture, hpDescription, attackDescription, soliderDescription]) label.Draw();
        animation.Draw();
        Gui.Current.EndGroup();
    }
}
