namespace Highmarch.Client;

internal static partial class IconNames
{
    /// <summary>The events: their classes and seasons. A class has a badge for the list and another for the rows.</summary>
    const string Events = """
        EventSeasons trophy tile violet
        event_chompion1-2 crown round gold
        event_gem1-2 gem round sky
        event_platinum1-2 medal round sky
        event_gold1-2 medal round gold
        event_silver1-2 medal round grey
        event_bronze1-2 medal round brown
        event_ore1-2 ore round iron
        event_stone1-2 stones round grey
        event_wood1-2 logs round brown
        event_train soldier tile blue
        event_land flag tile green
        event_build hammer tile brown
        event_fight swords tile red
        event_spend gem tile sky
        event_gather wheat tile green
        """;
}
