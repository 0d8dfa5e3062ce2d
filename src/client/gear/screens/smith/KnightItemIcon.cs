/*
 * Keeps the pictures of one gear square in step with its piece. The Data setter chooses frame,
 * icon, star and worn sign, or clears them for null, and Draw layers them inside the square's
 * group. Init takes the sizes from rect, so rect must be set first. An owner that wants a sign on
 * an empty square calls SetNullItemIcon after setting Data to null, since that setter wipes the
 * icon.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece as a square that can be clicked.</summary>
public sealed class KnightItemIcon : UIObject
{
    public Button itemBackgroundBtn = null!;
    public Label itemIcon = null!, itemStar = null!, itemIsInKnight = null!;
    public FlashLabel? hilight;

    private readonly SimpleLabel m_gearFrame = new();
    private Arm? data;

    public override void Init()
    {
        base.Init();
        itemBackgroundBtn.rect = new(0, 0, rect.Width, rect.Height);
        itemBackgroundBtn.setNorAndActBG("Equipment_bg", "Equipment_bg2");
        m_gearFrame.rect = itemBackgroundBtn.rect;
        // The highlight is optional: without one Init ends here, and Hilighten and Darken do
        // nothing.
        if (hilight == null) return;
        hilight.Init();
        hilight.setBackground("kuang1", TextureType.DECORATION);
        hilight.rect = itemBackgroundBtn.rect;
        hilight.SetVisible(false);
    }

    [Live]
    public Arm? Data
    {
        get => data;
        set
        {
            data = value;
            m_gearFrame.mystyle.Normal.Background = value == null ? null : GearScrollViewItem.Frame(value);
            var gear = GearManager.Instance;
            if (value == null)
            {
                foreach (var label in (Label[])[itemIcon, itemStar, itemIsInKnight]) gear.SetImageNull(label);
                return;
            }
            GearSysHelpUtils.SetEquipItemIcon(itemIcon, value);
            // Set again for each piece, because SetNullItemIcon leaves a smaller rectangle behind.
            // A square 100 wide gets an icon 84 wide, with a margin of 8 on either side.
            itemIcon.rect = new(8, 8, rect.Width - 16, rect.Height - 16);
            GearSysHelpUtils.ChangeLabelToTile(itemStar, GearSysHelpUtils.GetStarNameByArm(value));
            if (value.IsArmed) GearSysHelpUtils.ChangeLabelToTile(itemIsInKnight, GearSysHelpUtils.ImageNameIsDressed);
            else gear.SetImageNull(itemIsInKnight);
        }
    }

    public void SetOnClickDelegate(Action callback) => itemBackgroundBtn.OnClick = callback;

    /// <summary>Shows the small sign of an empty place: which piece belongs there.</summary>
    public void SetNullItemIcon(string imageName)
    {
        GearSysHelpUtils.ChangeLabelToTile(itemIcon, imageName);
        // The sign takes the middle three fifths: in a square of 100 by 100 it starts at 20, 20
        // and is 60 wide and high.
        itemIcon.rect = new(rect.Width * 0.2f, rect.Height * 0.2f, rect.Width * 0.6f, rect.Height * 0.6f);
    }

    public void Hilighten() => hilight?.SetVisible(true);
    public void Darken() => hilight?.SetVisible(false);
    public override void Update() => itemBackgroundBtn.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        itemBackgroundBtn.Draw();
        itemIcon.Draw();
        // The order is the layering: the frame goes over the icon, the highlight over the frame,
        // and star and worn sign stay on top of both.
        m_gearFrame.Draw();
        if (hilight is { visible: true }) hilight.Draw();
        itemStar.Draw();
        itemIsInKnight.Draw();
        Gui.Current.EndGroup();
    }
}
