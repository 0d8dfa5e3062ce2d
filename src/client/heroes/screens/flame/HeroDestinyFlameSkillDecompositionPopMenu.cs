/*
 * Lets the player set two counts of fragments, one for a certain skill and one for fragments that
 * fit any. Init ties each slider to its number input in a CountField, and OnPush hands each pair
 * to Show with its label and its upper limit. The limits differ: MostOfOne for the first, 9999999
 * for the second.
 */
namespace Highmarch.Client;

/// <summary>How many fragments of a skill, and how many that fit any, are given away.</summary>
public sealed class HeroDestinyFlameSkillDecompositionPopMenu : FlameFragmentsMenu
{
    private const long MostOfAny = 9999999;

    public Image specifiedBuffImg = null!, genericBuffImg = null!;
    public Label specifiedBuffNameLabel = null!, specifiedMinLabel = null!, specifiedMaxLabel = null!,
        genericBuffNameLabel = null!, genericMinLabel = null!, genericMaxLabel = null!;
    public Slider specifiedFragmentSlider = null!, genericFragmentSlider = null!;
    public InputText specifiedNumberInput = null!, genericNumberInput = null!;

    /// <summary>
    /// Both are made in Init from the slider and the input, so OnPush must not run before it.
    /// </summary>
    private CountField specified = null!, generic = null!;

    protected override UIObject[] Counters =>
    [
        specifiedBuffImg, specifiedBuffNameLabel, specifiedFragmentSlider, specifiedNumberInput, specifiedMinLabel, specifiedMaxLabel,
        genericBuffImg, genericBuffNameLabel, genericFragmentSlider, genericNumberInput, genericMinLabel, genericMaxLabel,
    ];

    public override void Init()
    {
        base.Init();
        (specified, generic) = (new(specifiedFragmentSlider, specifiedNumberInput), new(genericFragmentSlider, genericNumberInput));
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Show(specified, specifiedMaxLabel, MostOfOne);
        Show(generic, genericMaxLabel, MostOfAny);
    }
}
