/*
 * Draws one tournament group as a pillar with a shield, its title and levels, and its top reward
 * above. Init fills a copy of the template from the group's data, and Place then sets the parts by
 * the given height and centre. userInGroup decides the look: the player's own group gets a white
 * pillar, a pulsing highlight and two frame animations, which Update moves on, while others are
 * tinted grey and stand still. A chest as reward also gets a button that opens its contents.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A group's pillar. That of the player's own group shines.</summary>
public sealed class EventPlayerGroupView : UIObject
{
    private const float IconGap = 12, ShieldY = 150, TextY = 74;
    private const float pillarHighlightMaxAlpha = 1, pillarHighlightMinAlpha = 0.8f, pillarHighlightPeriod = 1;
    private static readonly Color pillarColorPlayer = Color.White, pillarColorOther = new(0.72f, 0.72f, 0.78f, 1);

    public Label descLabel = null!, pillar = null!, pillarHighlight = null!, shield = null!, shieldEffect = null!,
        rewardIconDefaultBg = null!, rewardIcon = null!, rewardFrame = null!, rewardEffect = null!;
    public Button rewardInspectBtn = null!;

    private LabelFrameAnimator? shieldEffectAnim, rewardEffectAnim;
    private bool userInGroup, needInspectBtn;
    private float timeElapsed;
    private MyItems.Category rewardCategory;
    private int rewardId;

    /// <summary>The best group stands on the highest pillar.</summary>
    public readonly record struct GroupViewLayoutConfig(float PillarHeight, float XOffset)
    {
        /// <summary>
        /// Pillars grow evenly from 330 to 540 and stand in the middle of equal shares of 640. With
        /// four groups, index 0 gives 330 at x 80 and index 3 gives 540 at x 560; Math.Max keeps a
        /// single group from dividing by zero.
        /// </summary>
        public static GroupViewLayoutConfig Of(int index, int count) => new(330 + 210f * index / Math.Max(1, count - 1), 640f * (index + 0.5f) / count);
    }

    public void Init(GroupViewLayoutConfig layoutConfig, EventCenterGroupBasicInfo data, int groupIndex, bool userInGroup)
    {
        this.userInGroup = userInGroup;
        // int.MaxValue stands for no upper level, and then a plus follows the lower one.
        descLabel.txt = $"{data.Title}\n{_Global.Level(data.MinLevel)}" + (data.MaxLevel == int.MaxValue ? "+" : $" - {data.MaxLevel}");
        pillar.setBackground("league_Column", TextureType.DECORATION);
        pillarHighlight.setBackground("league_ColumnHighlight", TextureType.DECORATION);
        shield.setBackground(EventCenterUtils.ShieldOf(groupIndex), TextureType.DECORATION);
        (rewardIcon.useTile, rewardIcon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(data.TopRewardItemId));
        (rewardId, rewardCategory) = (data.TopRewardItemId, MyItems.GetItemCategoryByItemId(data.TopRewardItemId));
        needInspectBtn = rewardCategory is MyItems.Category.Chest or MyItems.Category.MystryChest or MyItems.Category.LevelChest or MyItems.Category.TreasureChest;
        rewardInspectBtn.OnClickWithParam = OnClickRewardInspectBtn;
        foreach (var part in (UIObject[])[pillarHighlight, rewardFrame, shieldEffect, rewardEffect]) part.SetVisible(userInGroup);
        if (userInGroup)
        {
            shieldEffectAnim = new(shieldEffect, TextureMgr.Instance.IconSpt, "EventPlayerGroupAnim_000", 8, 8);
            rewardEffectAnim = new(rewardEffect, TextureMgr.Instance.IconSpt, "xingxing_000", 8, 6);
            shieldEffectAnim.Play();
            rewardEffectAnim.Play();
        }
        Place(layoutConfig);
    }

    private void Place(GroupViewLayoutConfig layout)
    {
        rect.X = layout.XOffset - rect.Width / 2;
        // y grows downward, so the pillar's foot stays on the bottom edge: in a rect 800 high, a
        // pillar of 540 begins at 260.
        var top = rect.Height - layout.PillarHeight;
        pillar.rect = new((rect.Width - pillar.rect.Width) / 2, top, pillar.rect.Width, layout.PillarHeight);
        pillarHighlight.rect = pillar.rect;
        Center(shield, rect.Height - ShieldY - shield.rect.Height / 2);
        Center(shieldEffect, rect.Height - ShieldY - shieldEffect.rect.Height / 2);
        // The frame goes first, for the icon, its background, the effect and the button take their
        // places from it.
        Center(rewardFrame, top - IconGap - rewardFrame.rect.Height);
        var middle = rewardFrame.rect.Center;
        foreach (var part in (UIObject[])[rewardIconDefaultBg, rewardIcon, rewardEffect]) part.setXY(middle.X - part.rect.Width / 2, middle.Y - part.rect.Height / 2);
        rewardInspectBtn.rect = rewardFrame.rect;
        Center(descLabel, rect.Height - TextY);

        void Center(UIObject part, float y) => part.setXY((rect.Width - part.rect.Width) / 2, y);
    }

    public override void Update()
    {
        if (!userInGroup) return;
        shieldEffectAnim?.Update();
        rewardEffectAnim?.Update();
        timeElapsed += Stage.Current.Clock.Delta;
    }

    /// <summary>
    /// A cosine between the two alphas: 1 at the start, 0.8 after half a period, 1 again after a
    /// whole one.
    /// </summary>
    private float HighlightAlpha =>
        (pillarHighlightMaxAlpha + pillarHighlightMinAlpha)
            / 2 + (pillarHighlightMaxAlpha - pillarHighlightMinAlpha) / 2 * MathF.Cos(MathF.Tau * timeElapsed / pillarHighlightPeriod);

    public override void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        // The colour holds for whatever is drawn later, so it is kept here and put back before the
        // other parts, or the tint would spill onto them.
        var color = gui.Color;
        gui.Color = userInGroup ? pillarColorPlayer : pillarColorOther;
        pillar.Draw();
        gui.Color = Color.White.WithAlpha(HighlightAlpha);
        pillarHighlight.Draw();
        gui.Color = color;
        foreach (var part in (ReadOnlySpan<UIObject>)[descLabel, shieldEffect, shield, rewardIconDefaultBg, rewardIcon, rewardFrame, rewardEffect]) part.Draw();
        if (needInspectBtn)
        {
            // Asked for before drawing, because the click handler passes the centre of ScreenRect
            // to the chest menu.
            rewardInspectBtn.MakeNeedScreenRectOnce();
            rewardInspectBtn.Draw();
        }
        gui.EndGroup();
    }

    public void OnClickRewardInspectBtn(object? param) =>
        MenuMgr.Instance.PushMenu("ChestDetail", new ChestContents(rewardId, (int)rewardCategory), "trans_zoomComp", rewardInspectBtn.ScreenRect.Center);
}
