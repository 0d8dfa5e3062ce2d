/*
 * Lets the player set how many fragments go into a skill. A CountField ties slider and input
 * together in Init, and OnPush shows it with MostOfOne as its limit.
 */
namespace Highmarch.Client;

/// <summary>How many fragments become a skill.</summary>
public sealed class HeroDestinyFlameSkillSynthesisPopMenu : FlameFragmentsMenu
{
    public Label buffNameLabel = null!, minLabel = null!, maxLabel = null!;
    public Slider fragmentSlider = null!;
    public InputText numberInput = null!;

    private CountField fragments = null!;

    protected override UIObject[] Counters => [buffNameLabel, fragmentSlider, numberInput, minLabel, maxLabel];

    public override void Init()
    {
        base.Init();
        fragments = new(fragmentSlider, numberInput);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Show(fragments, maxLabel, MostOfOne);
    }
}
