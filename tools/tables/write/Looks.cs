/*
 * Writes the skins of city and marches, the items that grant them for a time and the bonuses they
 * bring. Write first makes the items, since the skin rows list their ids. While the two skin
 * tables are written, Buffs collects the bonus rows of both in one list, which becomes a table of
 * its own afterwards. The items also join the shared store, so this runs before Items.Write.
 */
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>Skins of the city and of marches: what grants them and what they bring.</summary>
public static class Looks
{
    const string File = "skin-names";
    /// <summary>The id by which the client knows the bonus that allows more marches against the great monster.</summary>
    const int BossMarches = 3;

    /// <summary>
    /// Value is a percentage, except for BossMarches, where it is a plain number. What narrows the
    /// target: for Production it is the resource, 1 for food and 2 for wood.
    /// </summary>
    sealed record Buff(string Text, SkinTarget Target, int Value = 5, int What = 0);

    /// <summary>
    /// The place plus one is the skin's id, and item and bonus ids are built from it. Add new skins
    /// at the end; 0 is the plain look, which has neither items nor bonuses.
    /// </summary>
    static readonly (string Name, Buff[] Buffs)[] city =
    [
        ("Winter Castle", [new("Food production +{0}", SkinTarget.Production, 5, 1), new("Build speed +{0}", SkinTarget.BuildSpeed)]),
        ("Harvest Castle", [new("Food production +{0}", SkinTarget.Production, 10, 1)]),
        ("Rose Castle", [new("Wood production +{0}", SkinTarget.Production, 5, 2), new("Troop attack +{0}", SkinTarget.Attack)]),
        ("Dragon Keep",
            [new("Troop attack +{0}", SkinTarget.Attack), new("Troop life +{0}", SkinTarget.Life), new("Marches against the great beast +{0}", SkinTarget.BossMarches, 1)]),
    ];
    /// <summary>The map knows one look of marches beside the plain one.</summary>
    static readonly (string Name, Buff[] Buffs)[] march = [("Siege March", [new("March speed +{0}", SkinTarget.MarchSpeed), new("Load +{0}", SkinTarget.Load, 10)])];
    static readonly int[] days = [1, 7, 30];

    public static void Write()
    {
        var buffs = new List<DataTable.CitySkinBuff>();
        // Items returns a finished list, not a lazy query. It is read several times below, and a
        // query would add the same items again at each reading, which Items.Add refuses.
        var cityItems = Items(city, 46001, "City");
        var marchItems = Items(march, 46101, "March");
        // Buffs fills the list as a side effect while Output.Table goes through the rows, once.
        // Going through them twice would double the bonuses.
        Output.Table("CitySkin", city.Select((skin, i) => new DataTable.CitySkin
        {
            ID = i + 1, TYPE = 1, SKIN_NAME = $"CitySkin.Name_{i + 1}", ITEM_IDS = Ids(cityItems, i + 1), BUFF_IDS = Buffs(buffs, skin.Buffs, i + 1),
        }).Prepend(new() { ID = 0, TYPE = 1, SKIN_NAME = "CitySkin.Name_0" }));
        // Marches count their bonuses from skin 11, so their ids begin at 111. City skins begin at
        // 11 and stay clear of them up to the tenth skin.
        Output.Table("MarchSkin", march.Select((skin, i) => new DataTable.MarchSkin
        {
            ID = $"{i + 1}", TYPE = "1", SKIN_NAME = $"MarchSkin.Name_{i + 1}", ITEM_IDS = Ids(marchItems, i + 1), BUFF_IDS = Buffs(buffs, skin.Buffs, i + 11),
        }).Prepend(new() { ID = "0", TYPE = "1", SKIN_NAME = "MarchSkin.Name_0" }));
        // Only complete once both skin tables above are written.
        Output.Table("CitySkinBuff", buffs);
        Output.Table("SkinItem", cityItems.Select((item, i) => new DataTable.SkinItem { ID = i + 1, SKINID = item.Skin, ITEMID = item.Id, VALIDITYTERM = item.Days }));
        Output.Table("MarchSkinItem",
            marchItems.Select((item, i) => new DataTable.MarchSkinItem { ID = $"{i + 1}", SKINID = $"{item.Skin}", ITEMID = $"{item.Id}", VALIDITYTERM = $"{item.Days}" }));
        Output.Text(File, "CitySkin.Name_0", "Old Castle");
        Output.Text(File, "MarchSkin.Name_0", "Plain March");
        for (var i = 0; i < city.Length; i++) Output.Text(File, $"CitySkin.Name_{i + 1}", city[i].Name);
        for (var i = 0; i < march.Length; i++) Output.Text(File, $"MarchSkin.Name_{i + 1}", march[i].Name);
    }

    /// <summary>
    /// Ten ids are set aside for a skin, and the place in days is added: Harvest Castle for 30 days
    /// is 46001 + 10 + 2 = 46013. This method's name hides the class Items, hence Tables.Items
    /// below.
    /// </summary>
    static List<(int Id, int Skin, int Days)> Items((string Name, Buff[] Buffs)[] skins, int first, string kind) =>
        [.. skins.SelectMany((skin, s) => days.Select((time, d) => (Item(first + s * 10 + d, time, $"{skin.Name}, {Time(time)}",
            $"{(kind == "City" ? "Your city" : "Your marches")} can look like this for {(time == 1 ? "a day" : $"{time} days")}."), s + 1, time)))];

    /// <summary>The skin screens write the keys of its texts with a capital.</summary>
    static int Item(int id, int time, string name, string about)
    {
        Output.Text(File, "ItemName.i" + id, name);
        Output.Text(File, "ItemDesc.i" + id, about);
        // The price is 50 gems a day without a discount: 7 days cost 350.
        return Tables.Items.Add(id, Tables.Items.Skin, 50 * time, name, about);
    }

    static string Time(int time) => time == 1 ? "1 Day" : $"{time} Days";

    static string Ids(IEnumerable<(int Id, int Skin, int Days)> items, int skin) => string.Join('_', items.Where(item => item.Skin == skin).Select(item => item.Id));

    /// <summary>
    /// Adds the rows to the shared list and returns their ids for the skin's own row. Dragon Keep,
    /// skin 4, gives 41_42_3.
    /// </summary>
    static string Buffs(List<DataTable.CitySkinBuff> all, Buff[] buffs, int skin)
    {
        var ids = new List<int>();
        foreach (var buff in buffs)
        {
            var plain = buff.Target == SkinTarget.BossMarches;
            // The client looks for the boss bonus by its fixed id, so a second skin with it would
            // add another row of id 3. The others number themselves within their skin.
            var id = plain ? BossMarches : skin * 10 + ids.Count + 1;
            ids.Add(id);
            all.Add(new() { ID = id, TYPE = 1, SUB_TYPE = 0, SCENE = "1", TARGET = (int)buff.Target, SUB_TARGET = $"{buff.What}", VALUE = $"{buff.Value}", ISPERCENT = plain
                ? "0"
                : "1" });
            Output.Text(File, "CastleSkin.Buff" + id, buff.Text);
        }
        return string.Join('_', ids);
    }
}
