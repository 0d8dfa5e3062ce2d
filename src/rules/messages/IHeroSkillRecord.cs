using System.Globalization;

namespace Highmarch.Rules;

/// <summary>A skill or a fate as the server tells it, in whatever message.</summary>
public interface IHeroSkillRecord
{
    int id { get; }
    bool actived { get; }
    int lv { get; }
    int effectId { get; }
    List<string> effect { get; }

    /// <summary>Fails with a <see cref="FormatException"/> when one is no number.</summary>
    List<float> Parameters => effect.ConvertAll(text => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture));
}

/// <summary>A skill or a fate that may have changed: what is not specified stays as it is.</summary>
public interface IHeroSkillUpdate : IHeroSkillRecord
{
    bool activedSpecified { get; }
    bool effectIdSpecified { get; }
}
