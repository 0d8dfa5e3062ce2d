using Highmarch.Client;
using Source = Highmarch.Realm.Tests.GrownRuler.Source;

namespace Highmarch.Realm.Tests;

/// <summary>
/// Each thing that strengthens a ruler is given to him alone: the figures that its text names change by the number that it tells, for the
/// realm and for his client, and no others do. The tables say what there is, so whatever is new in them is looked at, too.
/// </summary>
public sealed partial class EffectTests : IClassFixture<GrownRuler>
{
    private const int Level = 3;

    private readonly GrownRuler ruler;

    public EffectTests(GrownRuler ruler)
    {
        this.ruler = ruler;
        ruler.Game.Do(() => { });       // what this thread asks of the client is asked of his
    }

    private static string Percent(double amount) => FormattableString.Invariant($"{amount:0.##}%");

    [Fact]
    public void StudiesDoWhatTheySay() => ruler.Check(ResearchRules.Lines.Select(line => new Source(
        T("techName.t" + Text(line)), () => ruler.Do((_, city) => city.Player.Seed.Set(Level, "tech", "tch" + Text(line))),
        Promise.Of(T("techDesc.t" + Text(line)), line == Constant.Research.STEALTH ? Text(Level) : Percent(100 * ResearchRules.Bonus(line, Level))))));

    [Fact]
    public void TechnologiesDoWhatTheySay()
    {
        var table = ruler.Realm.Realm.Tables.Get<GDS_Technology>();
        ruler.Check(table.GetItems().Cast<DataTable.Technology>().GroupBy(row => row.id).Select(rows => rows.Last()).Select(row =>
        {
            var place = table.getEffectIndex(row.id, row.LEVEL);
            return new Source(
                T("DivinationLab.SkillName_" + Text(row.id)), () => ruler.Do((_, city) => city.Player.Seed.Set(row.LEVEL, "technology", "tech" + Text(row.id))),
                Promise.Of(T("DivinationLab.SkillDesc_" + Text(row.id)), TechnologyGain.Text(place, table.getEffectString(row.id, row.LEVEL, place))));
        }));
    }

    [Fact]
    public void RanksDoWhatTheySay() => ruler.Check(Enumerable.Range(1, VIPBenefits.Highest).Select(rank => new Source(
        "Rank " + Text(rank), () => ruler.Do((_, city) => city.Player.Seed.Set(rank, "vip", "vipLevel")), VIPBenefits.Of(rank).Select(benefit => Promise.Of(benefit.content)))));

    /// <summary>Out of the bag, as the player uses them.</summary>
    [Fact]
    public void BoostsDoWhatTheySay()
    {
        ItemAction[] boosts = [
            ItemAction.ResourceBoost, ItemAction.CombatBoost, ItemAction.GatherBoost, ItemAction.MarchSize, ItemAction.Healing, ItemAction.Rations, ItemAction.CampaignLuck, ItemAction.MapLuck];
        ruler.Do((_, city) => city.Player.Seed.Set(Constant.TileType.PLAIN, "wilderness", city.Key, "t2", "tileType"));       // a horseshoe is for who has land
        ruler.Check(Datas.Instance.itemlist()!.Select(item => _Global.GetIdFromKey(item.Key)).Where(item => boosts.Contains(ItemActions.Of(item, MyItems.Instance))).Select(item => new Source(
            T("itemName.i" + Text(item)), () =>
            {
                ruler.Realm.Change(player => player.GiveItem(item, 1));
                MyItems.Instance.Use(item);
                ruler.Game.Until("the use of " + Text(item), () =>
                {
                    ruler.Game.Agree();     // to the end of a weaker one
                    return ruler.Realm.Player.Items(item) == 0;
                }, 5);
            },
            Promise.Of(T("itemDesc.i" + Text(item))))));
    }

    /// <summary>The client writes them beside the march's own figures.</summary>
    [Fact]
    public void WhatAMarchTakesAlongDoesWhatItSays() => ruler.Check(Datas.Instance.itemlist()!
        .Select(item => _Global.GetIdFromKey(item.Key))
        .Where(item => MarchItems.Find(item) != null)
        .Select(item => new Source(T("itemName.i" + Text(item)), () => ruler.Item = item, Promise.Of(T("itemDesc.i" + Text(item)), place: "march"))), isShown: false);
}
