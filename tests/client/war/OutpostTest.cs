/*
 * Base for the outpost tests: it puts a player with one city into a war at a chosen second and
 * opens the outpost menu. Open merges its values into the sample city's seed, sets the clock, adds
 * marches and alliance, reports the war and only then pushes the menu, so that the tabs find all
 * of it when they are built. The times in the report are offsets from Now, which lets a test pick
 * a phase by its second.
 */
namespace Highmarch.Client.Tests;

/// <summary>An outpost in a war of which the preparation begins at second 0, the pairing at 1000, the battle at 1300; at 4900 it ends.</summary>
public abstract class OutpostTest : NetTest
{
    protected const int Now = 1_700_000_000;

    /// <summary>Opens the outpost so long after troops could first be sent.</summary>
    protected static T Open<T>(int second, int levels = 25, string divisor = "", int alliance = 191, int sent = 1) where T : TabContentUIObject
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        SampleCity.Settle();
        var seed = GameMain.Instance.getSeed();
        // Each top-level entry replaces that of the sample city as a whole; the other entries
        // stay.
        foreach (var (key, node) in JSONParse.ParseStatic($$$"""
            {"player": {"userId": 7, "allianceId": {{{alliance}}}, "might": 5000}, "allianceMight": 0, "cities": [[12, "Home", 4, 4, 1, 0, 1]],
             "buildings": {"city12": {"pos1": ["12", "{{{levels}}}", "1", "9002"]}}, "serverSetting_ava": { {{{divisor}}} "minIndividualMight": 100} }
            """)!) seed[key] = node;
        // The clock is set before city, marches and menu, since the phase of the war depends on
        // it.
        GameMain.unixtime = Now + second;
        GameMain.Instance.ChooseCity();
        Building.Instance.init(seed);
        for (var id = 1; id <= sent; id++)
            March.Instance.addSeedMarchObj2Mgr(12,
                March.Instance.addToSeed(_Global.GetString(id), Now - 100, Now - 10, "4", "4", "13", "0", "1", "51", "3", 0, Constant.MarchStatus.DEFENDING, 0, 0));
        Alliance.Instance.SetMyAlliance(alliance, "", 1);
        GameMain.Ava.Event.OnAvaEventOK(new()
        {
            actId = 12, prepareTime = Now, matchTime = Now + 1000, startTime = Now + 1180, frozenTime = Now + 1300,
            endTime = Now + 4900, rewardTime = Now + 5500, mode = "0", isApply = "0", allianceRegion = "eu",
        });
        MenuMgr.Instance.PushMenu("OutpostMenu", null, "trans_immediate");
        // Single throws if the menu has no tab of the wanted type or more than one.
        return ((OutpostMenu)MenuMgr.Instance.getMenu("OutpostMenu")!).tabControl.Items.OfType<T>().Single();
    }
}
