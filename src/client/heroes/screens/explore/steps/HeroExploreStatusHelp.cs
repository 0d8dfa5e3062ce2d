/*
 * Repeats a hand's movement over the orb and lets the seer go through his sentences until a tap
 * starts Play. Update counts the time, and at each full interval it starts the hand and the next
 * sentence together.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hand shows how the orb is rubbed, until the player begins.</summary>
public sealed class HeroExploreStatusHelp(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    private float elapseTime;
    private int step;

    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Help;
    protected override IEnumerable<UIObject> Parts =>
        [control.npcTitle, .. Time, control.blackPanel, control.npcHead, control.npcBall, control.npcName, control.npcMessage, control.npcHand, control.npcHandTips];

    /// <summary>
    /// The clock starts full, so the hand appears at the first Update and not one interval later.
    /// </summary>
    public override void Enter() => (elapseTime, step) = (argument.handInterval, 0);

    public override void Update()
    {
        elapseTime += Stage.Current.Clock.Delta;
        if (elapseTime >= argument.handInterval)
        {
            elapseTime -= argument.handInterval;
            ShowHand();
            // With three sentences the numbers said are 2, 3, 1, 2 and so on. Math.Max keeps a
            // count of zero from dividing by zero.
            step = (step + 1) % Math.Max(argument.npcSpeakCount, 1);
            Say(step + 1);
        }
        if (IsTapped) main.ChangeStatus(HeroExploreStatusType.Play);
    }

    /// <summary>
    /// The hand goes there and back twice. A new round starts by the clock and doesn't wait for
    /// this one, so handInterval should be longer than four times handSpeed and both fades.
    /// </summary>
    private void ShowHand()
    {
        var (hand, from, to, time) = (control.npcHand, argument.handFromPos, argument.handToPos, argument.handSpeed);
        Fade(hand, 0, 1, Quick,
            () => Move(hand, from, to, time, () => Move(hand, to, from, time, () => Move(hand, from, to, time, () => Move(hand, to, from, time, () => Fade(hand, 1, 0))))));
    }
}
