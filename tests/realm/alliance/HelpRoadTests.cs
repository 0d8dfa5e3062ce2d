using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Friends help with a work, and the client hears of it by the chat, some time later.</summary>
public sealed class HelpRoadTests : IDisposable
{
    private const int Hourglass = 1, Building = 1, Study = 3;

    private readonly TestRealm realm = new(options => options with { Demo = true });

    public void Dispose() => realm.Dispose();

    /// <summary>The client would go on with the work for as long as the friend has saved: it held a study for unfinished that had ended.</summary>
    [Theory, InlineData(Building), InlineData(Study)]
    public void WhoHurriesAWorkBeforeHeHearsOfHelpKnowsItsTrueEnd(int kind)
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var city = GameMain.Instance.getCurCityId();
        realm.Realm.Do(turn =>
        {
            var slot = new City(turn.Player(1)!, city).Building(0).AsSlot;
            new City(turn.Player(1)!, city).Jobs["a0"] = ConstructionRecord.Begin(slot.Type, slot.Level + 1, Text(slot.Id), turn.Now, 90_000, 0, 10, 0, slot.Level);
        });
        game.Restart();
        game.Play(25);          // the chat has been asked
        var work = Mine()!;
        var begun = work.endTime;
        Alliance.Instance.reqAllianceHelp(work, null);
        game.Until("the call", () => realm.Player.Own["calls"] is { HasChildren: true });
        MenuMgr.Instance.PushMenu("InventoryMenu", null);       // which asks for no chat
        game.Until("help", () => Theirs() < begun);
        Assert.Equal(begun, work.endTime);
        var used = false;
        SpeedUp.Instance.apply(kind, Hourglass, work.id, work, () => used = true);
        game.Until("the hourglass", () => used);
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        game.Until("the chat", () => Mine()!.help_cur > 0);
        Assert.Equal(Theirs(), Mine()!.endTime);
        Assert.Empty(game.Faults);

        QueueItem? Mine() => kind == Building ? BuildingQueueMgr.instance.first(city) : Research.Instance.getItemAtQueue(0, city);
        long Theirs() => kind == Building
            ? realm.Player.Seed.At("queue_con", "city" + Text(city), "a0").AsConstruction.End
            : realm.Player.Seed.At("queue_tch", "city" + Text(city), "a0").AsStudy.End;
    }
}
