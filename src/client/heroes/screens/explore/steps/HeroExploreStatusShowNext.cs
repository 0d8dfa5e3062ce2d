/*
 * Uncovers the board and sends the items to their slots one by one. Enter fades the blank panel
 * away, then Fly calls itself from the end of each flight until no frame is left and ShowLast
 * follows.
 */
namespace Highmarch.Client;

/// <summary>The board appears, and one thing after the other flies to its slot.</summary>
public sealed class HeroExploreStatusShowNext(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.ShowNext;
    protected override IEnumerable<UIObject> Parts => [.. control.itemBackground, .. Land, .. Hero, control.blankPanel, .. control.itemTile, .. control.itemFrame];

    public override void Enter()
    {
        // The veils must be clear here, or the things would land unseen; HeroExploreStatusShowLast
        // draws them over the slots afterwards.
        foreach (var veil in control.itemAlpha) SetAlpha(veil, 0);
        PutFrames(argument.itemNext);
        Fade(control.blankPanel, 1, 0, Slow, () => Fly(0));
    }

    private void Fly(int slot)
    {
        // With three frames, Fly(3) finds nothing to move and ends the chain, without a sound. An
        // empty board ends at once in the same way.
        if (slot >= control.itemFrame.Length)
        {
            main.ChangeStatus(HeroExploreStatusType.ShowLast);
            return;
        }
        Move(control.itemFrame[slot], argument.itemNext[slot], argument.itemEnd[slot], Quick, () => Fly(slot + 1));
        Sound("wyx_hero_propswish");
    }

    public override void Update() => FollowFrames();
}
