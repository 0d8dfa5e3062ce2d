namespace Highmarch.Client;

/// <summary>The orb waits for the player, or for his wish that it may light the fires itself.</summary>
public sealed class HeroExploreStatusReady(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Ready;
    protected override IEnumerable<UIObject> Parts => [.. Seer, .. Time, control.autoButton, control.autoHelpButton];

    public override void Leave() => FadeIn(control.blackPanel, control.npcHandTips);

    public override void Draw()
    {
        base.Draw();
        main.DrawBallBtn();
    }
}
