/*
 * Opens the chest at the current place and brings what was in it to a slot of the board. Enter
 * shows the chest and lets the icon fly to the middle, Win sends it on to its slot and lifts the
 * veil there, and Back returns to Normal. The steps hang on each other through the callbacks of
 * Move, Fade and Wait, so the status changes only when the last of them has ended.
 */
namespace Highmarch.Client;

/// <summary>A chest has been found: what was in it flies to its slot.</summary>
public sealed class HeroExploreStatusFlag(HeroExplore main, HeroExploreControl control,
    HeroExploreArgument argument, HeroExploreAnimation[] exploreAnimation, HeroExploreAnimation[] itemAnimation)
    : HeroExploreStatus(main, control, argument)
{
    private const float Fly = 0.3f, Rest = 0.5f;

    /// <summary>The slot that opens next in a visit without a hero.</summary>
    private int tempIndex;

    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Flag;
    protected override IEnumerable<UIObject> Parts =>
        [.. Things, .. control.itemEffect, .. control.item, .. Land, .. control.explore, .. control.box, .. Hero, control.itemDescription, .. control.itemLight];

    public override void Enter()
    {
        main.ShowTries();
        // A negative item index means that no slot was named; then the slots open in turn, 0, 1, 2
        // and so on.
        var (place, slot) = (main.CurrentExploreIndex, main.CurrentExploreItemIndex < 0 ? tempIndex : main.CurrentExploreItemIndex);
        // The slot is tested only upwards, since tempIndex has replaced a negative one. Win uses
        // the same slot for itemEnd, itemAlpha and itemAnimation, so these must be at least as
        // long as boxIcon.
        if (place < 0 || place >= control.explore.Length || slot >= control.boxIcon.Length)
        {
            Wait(0, Back);                                                          // won, but there is no slot for it here
            return;
        }
        control.explore[place].SetDisabled(true);
        control.box[place].SetVisible(true);
        exploreAnimation[place].animActive = false;
        // Update of this status drives only itemAnimation, so the animation just stopped must be
        // brought up to date here by hand.
        exploreAnimation[place].Update();
        var (icon, from) = (control.boxIcon[slot], argument.explorePos[place] + argument.boxPosOffset);
        icon.SetVisible(true);
        Fade(icon, 0.5f, 1);
        Move(icon, from, argument.itemCenter, Quick, () =>
        {
            control.lightBackground.SetVisible(true);
            Wait(Slow, () => Win(slot));
        });
        Sound("wyx_hero_chestopen");
    }

    private void Win(int slot)
    {
        control.lightBackground.SetVisible(false);
        Fade(control.boxIcon[slot], 1, 0, Fly);
        Move(control.boxIcon[slot], argument.itemCenter, argument.itemEnd[slot], Fly);
        Fade(control.itemAlpha[slot], 1, 0, Fly, () =>
        {
            itemAnimation[slot].animActive = true;
            if (main.HeroInfo == null) tempIndex++;
            Wait(Rest, Back);
        });
        Sound("wyx_hero_proplight");
    }

    private void Back() => main.ChangeStatus(HeroExploreStatusType.Normal);

    public override void Update()
    {
        foreach (var animation in itemAnimation) animation.Update();
        control.effectRotate.updateEffect();
    }

    public override void Draw()
    {
        base.Draw();
        control.effectRotate.drawItems();
        // The icons are not among the Parts. Drawn last, they fly above the board and the chests.
        foreach (var icon in control.boxIcon) icon.Draw();
    }
}
