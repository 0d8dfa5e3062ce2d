using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player chooses where his hero looks. Meanwhile the hero tells what he thinks.</summary>
public sealed class HeroExploreStatusNormal(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument, HeroExploreAnimation[] exploreAnimation)
    : HeroExploreStatus(main, control, argument)
{
    // The bubble: a longer speech stands on more lines.
    private const float Margin = 50, OneLine = 60, MoreLines = 85, Widest = 400;

    private float elapseTime;
    private int step;

    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Normal;
    protected override IEnumerable<UIObject> Parts =>
        [.. Things, .. control.item, .. Land, .. control.explore, .. control.exploreEffect, .. control.box, .. Hero, control.itemDescription, .. control.itemLight];

    public override void Init() => Speak();

    public override void Update()
    {
        elapseTime += Stage.Current.Clock.Delta;
        if (elapseTime >= argument.heroSpeakInterval)
        {
            elapseTime -= argument.heroSpeakInterval;
            step = (step + 1) % Math.Max(argument.heroSpeakCount, 1);
            Fade(control.message, 1, 0, Quick, Speak);
        }
        foreach (var animation in exploreAnimation) animation.Update();
    }

    /// <summary>The hero goes on with his next sentence.</summary>
    public void NextMessage() => elapseTime = argument.heroSpeakInterval;

    private void Speak()
    {
        control.message.txt = T("HeroHouse.Explore_Hero_Text", step + 1);
        var size = Bubble(_Global.GUICalcWidth(control.message.mystyle, control.message.txt));
        (control.message.rect.Width, control.message.rect.Height) = (size.X, size.Y);
        Fade(control.message, 0, 1);
    }

    /// <summary>The size of a speech that would be so wide on one line.</summary>
    public static System.Numerics.Vector2 Bubble(float wide) => wide * 0.5f + Margin is var half && half > Widest ? new(wide / 3 + Margin, MoreLines) : new(half, OneLine);
}
