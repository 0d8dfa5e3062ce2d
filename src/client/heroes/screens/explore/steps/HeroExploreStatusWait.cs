/*
 * Covers the screen and asks the realm what the hero finds, with the number of fires as the stake;
 * without a hero it goes straight to ShowFirst.
 */
namespace Highmarch.Client;

/// <summary>The hero sets out; the realm tells what lies on his way.</summary>
public sealed class HeroExploreStatusWait(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Wait;
    protected override IEnumerable<UIObject> Parts => [control.blankPanel];

    public override void Enter()
    {
        SetAlpha(control.blankPanel, 1);
        // Read before the cave is hidden, so that its change of status can't touch the number.
        // Without a cave it is 0.
        var fires = Cave?.GetSpeed() ?? 0;
        Cave?.ChangeStatus(HeroExploreController.Hidden);
        if (main.HeroInfo is not { } hero) main.ChangeStatus(HeroExploreStatusType.ShowFirst);
        else HeroManager.Instance.RequestInitHeroExplore(hero.Id, GameMain.Instance.getCurCityId(), fires);
    }
}
