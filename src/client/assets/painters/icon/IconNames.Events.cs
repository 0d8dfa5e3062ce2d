namespace Highmarch.Client;

internal static partial class IconNames
{
    /// <summary>The events: their classes and seasons. Badges of classes stand in the rows of ranks; the list has plates with them.</summary>
    const string Events = """
        EventSeasons trophy tile violet
        event_chompion2-2 crown round gold
        event_gem2-2 gem round sky
        event_platinum2-2 medal round sky
        event_gold2-2 medal round gold
        event_silver2-2 medal round grey
        event_bronze2-2 medal round brown
        event_ore2-2 ore round iron
        event_stone2-2 stones round grey
        event_wood2-2 logs round brown
        event_train soldier tile blue
        event_land flag tile green
        event_build hammer tile brown
        event_fight swords tile red
        event_spend gem tile sky
        event_gather wheat tile green
        wi2401 key bare gold
        i2402-2402 coin tile violet
        i20410-20410 scroll tile sand
        i20411-20411 helmet tile brown
        i20412-20412 trophy tile grey
        i20413-20413 crown tile red
        i20414-20414 amulet tile gold
        i20415-20415 ring tile violet
        i20416-20416 coin tile teal
        i20417-20417 cauldron tile iron
        i20418-20418 lute tile brown
        i20419-20419 book tile red
        i20420-20420 compass tile blue
        i20421-20421 egg tile green
        i4201-4201 lance tile red
        i4202-4202 lance tile grey
        i4203-4203 lance tile green
        i4204-4204 lance tile blue
        i4205-4205 arrows tile green
        i4206-4206 arrows tile blue
        i4207-4207 arrows tile violet
        i4208-4208 dragon tile blue
        i4209-4209 dragon tile violet
        i4210-4210 dragon tile gold
        """;
}
