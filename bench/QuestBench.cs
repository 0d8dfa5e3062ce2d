using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using Highmarch.Realm;
using Highmarch.Realm.Tests;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>All quests of the road at once, for a ruler of five cities with 40 buildings each.</summary>
public static class QuestBench
{
    /// <summary>After each claim and each turn to another city. Aim: 1 ms.</summary>
    public static Action Check()
    {
        Begin();
        return Quests.Instance.updateQuestData;
    }

    /// <summary>The list of them while nothing happens. Aim: 99 of 100 frames within 16.6 ms.</summary>
    public static Action Mission()
    {
        var (stage, surface) = Begin();
        MenuMgr.Instance.PushMenu("Mission", "", "trans_immediate");
        for (var i = 0; i < 120; i++) stage.Step(0.02f, surface.Canvas);
        return () => stage.Step(0.02f, surface.Canvas);
    }

    /// <summary>99 places of the season's map. Aim: nothing allocated.</summary>
    public static Action Season()
    {
        var (stage, surface) = Begin();
        ScreenStates.Show("PassMissionMenu", "full");
        for (var i = 0; i < 120; i++) stage.Step(0.02f, surface.Canvas);
        return () => stage.Step(0.02f, surface.Canvas);
    }

    /// <summary>A thousand jobs end at one login, and all tasks count them. Aim: 10 ms.</summary>
    public static Action Deeds()
    {
        var test = new TestRealm(options => options with { Demo = true });
        _ = test.Ruler().Result;
        return () => test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            for (var job = 0; job < 1000; job++) Realm.Deeds.Done(turn, player, Deed.Build, job % 20, job % 10);
        });
    }

    private static (Stage Stage, SKSurface Surface) Begin()
    {
        var stage = new TestStage().Stage;
        ContentObjects.Prepare(stage, new PaintedPictures().Find);
        stage.Gui = new(new SkiaPainter());
        SampleCity.Settle();
        var (seed, quests) = (GameMain.Instance.getSeed(), Datas.Instance.questlist()!);
        var buildings = string.Join(',', Enumerable.Range(0, 40).Select(slot => $"[{slot % 20},3,{slot},{slot}]"));
        seed["cities"] = JSONParse.ParseStatic($"[{string.Join(',', Enumerable.Range(0, 5).Select(city => $"[{city},\"Home\",400,400,1,0,{city + 1}]"))}]");
        seed["buildings"] = JSONParse.ParseStatic($"{{{string.Join(',', Enumerable.Range(0, 5).Select(city => $"\"city{city}\":[{buildings}]"))}}}");
        foreach (var (_, quest) in quests) quest["prerequisite"] = new("");
        seed["questdisplayorder"] = JSONParse.ParseStatic($"[{string.Join(',', quests.Select(quest => quest.Key[1..]).Where(id => !QuestRules.IsLevelGift(int.Parse(id))))}]");
        Quests.Instance.initQuestData();
        Quests.Instance.createDisplayInfor();
        return (stage, SKSurface.Create(new SKImageInfo(640, 960)));
    }
}
