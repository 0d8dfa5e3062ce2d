/*
 * Runs the countdown while the player rubs the orb: Enter notes the start and wakes the cave,
 * Update shows what is left and goes to Timeout when it is used up.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player rubs the orb as long as the time runs.</summary>
public sealed class HeroExploreStatusPlay(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    private double startTime;

    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Play;
    protected override IEnumerable<UIObject> Parts => [.. Seer, .. Time];

    public override void Enter()
    {
        startTime = Stage.Current.Clock.Real;
        Cave?.ChangeStatus(HeroExploreController.Play);
        Sound("wyx_hero_countdown");
        Sound("wyx_hero_orbglow");
    }

    public override void Update()
    {
        // The time left is reckoned anew from the start and not summed up from frames, so rounding
        // doesn't add up. The subtraction is done in double and only its result becomes a float.
        var left = GameTime - (float)(Stage.Current.Clock.Real - startTime);
        if (left < 0)
        {
            // The last frame would fall a little below zero; text and bar, which are still set
            // below, then show exactly 0.
            left = 0;
            main.ChangeStatus(HeroExploreStatusType.Timeout);
        }
        control.gameProgressText.txt = Seconds(left);
        control.gameProgress.Init(left * 1000, GameTime * 1000);
    }
}
