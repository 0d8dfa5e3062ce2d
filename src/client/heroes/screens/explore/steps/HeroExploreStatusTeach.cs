/*
 * Leads through the seer's sentences, one for each tap, and then goes to Help. Enter starts the
 * arrow that asks for a tap, and Update counts the taps. The first sentence is already in place,
 * set by HeroExploreStatusLoad.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>At the first visit the seer explains his orb.</summary>
public sealed class HeroExploreStatusTeach(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    private const float Readable = 0.99f;

    private int step;

    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Teach;
    protected override IEnumerable<UIObject> Parts =>
        [control.npcTitle, .. Time, control.blackPanel, control.npcHead, control.npcBall, control.npcName, control.npcMessage, control.npcMessageArrow];

    public override void Enter()
    {
        // Noted at the beginning and not at the end, so a lesson that is broken off counts as seen
        // too.
        Stage.Current.Services.Settings.Set(Constant.Hero.HeroExploreOpenedFlag, 1);
        step = 0;
        Bounce();
    }

    /// <summary>
    /// The way back ends in Bounce again, so the arrow swings on and has no end of its own.
    /// </summary>
    private void Bounce() => Move(control.npcMessageArrow, argument.arrowFromPos, argument.arrowToPos, argument.arrowSpeed,
        () => Move(control.npcMessageArrow, argument.arrowToPos, argument.arrowFromPos, argument.arrowSpeed, Bounce));

    public override void Update()
    {
        // A tap counts only when the sentence is fully visible, so quick taps can't skip one that
        // is still fading in.
        if (control.npcMessage.alpha <= Readable || !IsTapped) return;
        // With three sentences the first tap says 2, the second says 3 and the third leads to
        // Help. With one or none the first tap does.
        if (++step >= argument.npcSpeakCount)
        {
            main.ChangeStatus(HeroExploreStatusType.Help);
            return;
        }
        Say(step + 1);
        Fade(control.npcMessageArrow, 1, 0, Quick, () => Fade(control.npcMessageArrow, 0, 1));
    }
}
