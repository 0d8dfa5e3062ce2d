/*
 * Reads an English sentence about an effect and works out what it does to a figure. Of finds the
 * subject, the troops and the place by word patterns, then takes the amount from the digits, or
 * from words such as "half" where there are none. Change turns the resulting record into a
 * difference for one figure: zero where figure, place or troops don't fit, else a percentage, the
 * way to a total, or the plain amount. For subject, place and share the first matching row wins,
 * so the order of rows matters.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Highmarch.Realm.Tests;

/// <summary>What a text promises: that figures rise by so much, by so many per cent, or to a total.</summary>
internal sealed partial record Promise(string[] Figures, string[] Troops, string Place, double Amount, bool IsPercent, bool IsTotal)
{
    /// <summary>What words are about, the more particular ones first.</summary>
    private static readonly (string Words, string Figure)[] all =
    [
        ("unseen", "stealth"), ("attack of .* against the great beast", "bosses"),
        ("great (monster|beast)", "beasts"), ("only wounded", "wounded"), ("goods from the campaign", "campaign goods"), ("storehouse", "storehouse"), ("beds", "beds"),
        ("heals? .* at once|healed at once", "healed at once"), ("wounded heal", "healing"), ("healing costs", "cheap healing"), ("troops cost", "cheap troops"),
        ("training brings", "more troops"), ("trained|training|trains|troops are ready", "training"),
        ("heroes' gifts", "gifts"), ("heroes (rest|sleep)", "rest"), ("tries on", "tries"), ("explorations", "explorations"), ("cost nobody", "revivals"),
        ("campaign arrive", "campaign way"), ("stamina for", "strength of a visit"), ("room for stamina", "strength"), ("free games", "free games"),
        ("armies kept", "presets"), ("searches on", "searches"), ("search of", "searches' finds"), ("campaign finds", "finds"), ("eat nothing", "free food"),
        ("technology", "technologies"), ("studies|research", "studies"), ("buildings and defences", "building+defences"), ("buildings?|build speed", "building"),
        ("fields and mines", "food+wood+stone+ore"), ("carmot", "carmot"), ("gather goods", "goods"), ("gathers", "gathering"),
        ("food", "food"), ("wood", "wood"), ("stone", "stone"), ("ore", "ore"), ("gold", "gold"),
        ("critical chance", "critical chance"), ("critical damage", "critical damage"), ("of the fallen", "rescue"),
        ("more march", "marches"), ("more troops|troop limit|takes .* troops", "room"), ("defend .* stronger", "attack+life"),
        ("(foes|enemies) strike|enem(y|ies').* attack|attack taken", "foes' attack"), ("(foes|enemies) endure|enem(y|ies').* (life|health)|health taken", "foes' life"),
        ("strikes?|attack", "attack"), ("endures?|life|health", "life"), ("carry|load", "load"), ("faster|moves|speed", "speed"),
    ];

    /// <summary>Whatever else there is, so many per cent of the plain strength are added.</summary>
    private static bool IsSum(Figure figure) => figure.What.StartsWith("critical", StringComparison.Ordinal)
        || figure.Place != "hero" && (figure.What is "attack" or "life" or "foes' attack" or "foes' life" || figure is { What: "load", Place: "march" });

    /// <summary>
    /// Of keeps every class that fits, not just the first. With none named the list stays empty,
    /// and Change then doesn't look at the troops.
    /// </summary>
    private static readonly (string Words, string Class)[] classes = [("wagons", "wagons"), ("riders", "riders"), ("on foot", "foot"), ("archers", "archers")];
    /// <summary>
    /// Neither row gives "hero". Change lets a hero's figure through only if the promise's place is
    /// "hero" too, so that one has to come in through Of's place argument.
    /// </summary>
    private static readonly (string Words, string Place)[] places = [("one march|marches of the campaign", "march"), ("defend the city", "home")];

    /// <summary>
    /// "One more" is a plain 1, not a percentage: Of tells them apart by Percent &gt; 1, so a row
    /// of one per cent would be misread.
    /// </summary>
    private static readonly (string Words, double Percent)[] shares =
        [("twice|doubles|arrive at once|nothing", 100), ("half", 50), ("quarter", 25), ("fifth", 20), ("one( thing)? more|one more", 1)];

    /// <param name="amount">Where the text itself names none.</param>
    /// <param name="place">Where only the page tells it.</param>
    public static Promise Of(string text, string? amount = null, string? place = null)
    {
        // Durations go first, or "for 3 days 10% more attack" would promise 3 instead of 10 per
        // cent.
        var said = Duration().Replace(amount ?? text, "");
        var what = all.FirstOrDefault(words => Says(text, words.Words)).Figure ?? throw new InvalidOperationException($"\"{text}\" is about nothing known.");
        // The inequality turns the choice round: "all troops but wagons" names wagons, yet yields
        // riders, foot and archers.
        string[] troops = [.. classes.Where(words => Says(text, words.Words) != Says(text, "all troops but")).Select(words => words.Class)];
        place ??= places.FirstOrDefault(words => Says(text, words.Words)).Place ?? "";
        // The first number counts, and a colon right before it makes it a total: "Beds: 1,500"
        // gives 1500, which Change turns into 300 where 1200 stood before.
        if (Number().Match(said) is { Success: true } number)
            return new(what.Split('+'), troops, place, double.Parse(number.Groups[1].Value.Replace(",", "", StringComparison.Ordinal), CultureInfo.InvariantCulture),
                number.Groups[2].Value == "%", said.Contains(": " + number.Value, StringComparison.Ordinal));
        var share = shares.FirstOrDefault(words => Says(said, words.Words));
        return share.Words == null ? throw new InvalidOperationException($"\"{said}\" names no number.") : new(what.Split('+'), troops, place, share.Percent, share.Percent > 1, false);
    }

    /// <summary>By how much a figure changes that stands at so much before.</summary>
    public double Change(Figure figure, double before) =>
        !Figures.Contains(figure.What) || Place != "" && Place != figure.Place || Troops.Length > 0 && !Troops.Contains(figure.Troops) || figure.Place == "hero" && Place != "hero" ? 0
        : IsPercent ? (IsSum(figure) ? 1 : before) * Amount / 100 : IsTotal ? Amount - before : Amount;

    /// <summary>
    /// Whole words only, so "ore" isn't found in "more". The brackets keep both borders valid for
    /// all alternatives of a pattern.
    /// </summary>
    private static bool Says(string text, string words) => Regex.IsMatch(text, $@"(?<!\w)({words})(?!\w)", RegexOptions.IgnoreCase);

    [GeneratedRegex(@"(\d[\d,]*(?:\.\d+)?)(%?)")]
    private static partial Regex Number();

    [GeneratedRegex(@"\bfor (an?|\d+|good) ?(day|week|hours)?", RegexOptions.IgnoreCase)]
    private static partial Regex Duration();
}
