/*
 * Times the expedition's map, its troop slider and the realm's answer to a client that enters. The
 * client benchmarks call Begin for a test stage with painted pictures and a painter, then settle a
 * sample expedition, and then fetch the screen they work on. Answer needs no stage: it asks a test
 * realm directly. Road makes the replies that RefreshMap feeds to the manager by turns.
 */
using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using Highmarch.Realm;
using Highmarch.Realm.Tests;

namespace Highmarch.Bench;

/// <summary>The expedition into the mist.</summary>
public static class ExpeditionBench
{
    private const int Map = 1;

    /// <summary>The map after each event: the expedition moves on from the sixth floor to the seventh, and back. Aim: 2 ms.</summary>
    public static Action RefreshMap()
    {
        Begin();
        SampleExpedition.Settle(0);
        var map = Stage.Current.Load("scenes/MistExpedition").Get<MistExpeditionMapController>()!;
        // Both replies are made ahead, so the action times their handling and not their parsing.
        // Road reads the manager's map configuration, so it comes after Begin and Settle. Even
        // turns tell of six floors, odd ones of seven, and so the map has a change to show at
        // every call.
        HashObject[] told = [Road(6), Road(7)];
        var turn = 0;
        return () =>
        {
            MistExpeditionManager.GetInstance().HandleExpeditionInitData(told[turn++ % 2]);
            map.RefreshMap();
        };
    }

    /// <summary>A step of a slider among eighteen kinds of troops. Aim: nothing allocated.</summary>
    public static Action TroopSlider() => Slider(900, 100_000);

    /// <summary>The same where nobody else has room.</summary>
    public static Action FullTroopSlider() => Slider(5000, 100_000);

    /// <summary>What the realm tells a client that enters. Aim: 1 ms.</summary>
    public static Action Answer()
    {
        var test = new TestRealm(options => options with { Demo = true });
        // A ruler has to enter first, because the action takes it for granted that player 1
        // exists.
        test.Ruler().GetAwaiter().GetResult();
        return () => test.Realm.Do(turn => new Expedition(turn, turn.Player(1)!).Told().ToString());
    }

    /// <summary>
    /// Gives the ruler "owned" troops of each of the kinds 5 to 22 and moves the first row's slider
    /// through 200 neighbouring values: from 900 it runs 900 to 1099 and starts again, so
    /// consecutive calls pass different values.
    /// </summary>
    private static Action Slider(int from, int owned)
    {
        Begin();
        ScreenStates.Show(Constant.MistExpeditionConst.SceneMenu_BattleEventMarchChooseTroop, "full");
        for (var i = 0; i < 60; i++) Stage.Current.Step(0.02f);
        SampleExpedition.Settle(6, "{" + string.Join(',', Enumerable.Range(5, 18).Select(kind => $"\"{kind}\":{owned}")) + "}");
        foreach (var troop in MistExpeditionManager.GetInstance().GetTroopInfoList()) troop.selectNum = 0;
        var menu = (MistExpeditionSceneMenuBattleEventMarchChooseTroop)MenuMgr.Instance.getMenu(Constant.MistExpeditionConst.SceneMenu_BattleEventMarchChooseTroop)!;
        // Pushed by hand after the troops were settled and their selections set to 0. The slider
        // is fetched from the list after this call, so that it belongs to the rows now in use.
        menu.OnPush(null);
        var slider = ((MistExpeditionSceneMenuBattleEventMarchChooseTroopItem)menu.scrollList.GetItemLists()[0]).slider;
        var step = 0;
        return () => slider.valueChangedFunc!(from + step++ % 200);
    }

    private static void Begin()
    {
        var stage = new TestStage().Stage;
        ContentObjects.Prepare(stage, new PaintedPictures().Find);
        stage.Gui = new(new SkiaPainter());
    }

    /// <summary>
    /// Builds a reply in which the given number of floors is won and rewarded. The road changes
    /// sides: odd floors use slot 3 and even ones slot 2, so Road(7) is Road(6) with slot 3 of
    /// floor 7 added.
    /// </summary>
    private static HashObject Road(int floor)
    {
        var cells = MistExpeditionManager.GetInstance().GetMapConfigDataByMapID(Map)!.Select(cell => $"[{cell.ID},{cell.RANDOMID},{cell.RCORD},{cell.CCORD},{cell.TYPE},\"0\"]");
        var route = Enumerable.Range(1, floor).Select(at => $$"""{"pointId":{{new MistSlot(at, at % 2 == 1 ? 3 : 2).PointId(Map)}},"win":1,"reward":1,"rewardList":"" }""");
        // The buffs are a text that holds escaped JSON, whereas the surviving units are a nested
        // object.
        return JSONParse.ParseStatic($$"""
            {"towerMapId":{{Map}},"checkedPoint":0,"heroId":301,"buffs":"{\"10012\":2,\"10023\":1,\"20001\":1}","survivedPlayerUnits":{"17":2400,"18":1800,"12":900},
            "mapDetails":{{Object(cells)}},"towerRoute":{{Object(route)}} }
            """)!;

        // Writes a list as an object with its positions as keys: a and b become {"0":a,"1":b}.
        static string Object(IEnumerable<string> values) => "{" + string.Join(',', values.Select((value, i) => $"\"{i}\":{value}")) + "}";
    }
}
