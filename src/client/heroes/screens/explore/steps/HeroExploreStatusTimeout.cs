/*
 * Shows the cave's result and fades the seer out, after Play or Auto has ended, then goes to Wait.
 */
namespace Highmarch.Client;

/// <summary>The orb flashes, and the seer leaves.</summary>
public sealed class HeroExploreStatusTimeout(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Timeout;
    protected override IEnumerable<UIObject> Parts => Seer;

    public override void Enter()
    {
        Cave?.ChangeStatus(HeroExploreController.Result);
        // Only the title carries the callback, so the status changes once; the title must
        // therefore be one of the Seer parts.
        foreach (var part in Seer) Fade(part, 1, 0, Slow, part == control.npcTitle ? () => main.ChangeStatus(HeroExploreStatusType.Wait) : null);
        Sound("wyx_hero_orbzap");
    }
}
