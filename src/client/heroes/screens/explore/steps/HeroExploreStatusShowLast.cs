/*
 * Veils the items on the board and lets the places on the map appear. The end of the first veil
 * starts Hint, which shows the tip for a while and then goes to Normal; Leave makes the places
 * ready to be chosen.
 */
namespace Highmarch.Client;

/// <summary>The things are veiled: they lie somewhere on the map, whose places appear.</summary>
public sealed class HeroExploreStatusShowLast(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument, HeroExploreAnimation[] exploreAnimation)
    : HeroExploreStatus(main, control, argument)
{
    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.ShowLast;
    protected override IEnumerable<UIObject> Parts => [.. Things, control.itemAlphaTips, .. control.item, .. Land, .. control.explore, .. Hero];

    public override void Enter()
    {
        PutFrames(argument.itemEnd);
        // One veil carries the callback, so Hint runs once and not once for each slot.
        foreach (var veil in control.itemAlpha) Fade(veil, 0, 1, Slow, veil == control.itemAlpha[0] ? Hint : null);
        foreach (var place in control.explore) Fade(place, 0, 1, Slow);
    }

    /// <summary>
    /// From Enter to Normal it takes three times Slow and the delay of the tip: the veil, the tip
    /// coming, the tip going.
    /// </summary>
    private void Hint() => Fade(control.itemAlphaTips, 0, 1, Slow,
        () => Wait(argument.itemAlphaTipsDelay, () => Fade(control.itemAlphaTips, 1, 0, Slow, () => main.ChangeStatus(HeroExploreStatusType.Normal))));

    public override void Leave()
    {
        // HeroExploreStatusLoad has disabled the places. They are freed only here, so none can be
        // chosen while the tip is still shown.
        foreach (var place in control.explore) place.SetDisabled(false);
        foreach (var animation in exploreAnimation) animation.animActive = true;
    }
}
