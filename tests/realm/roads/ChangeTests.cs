using Highmarch.Client;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>Films how one screen gives way to another: what is there leaves when what comes is ready.</summary>
public sealed class ChangeTests : Road
{
    [Fact]
    public void NothingBlinksWhereOneScreenGivesWayToAnother()
    {
        using var game = Play(demo: true);
        game.WaitForLog("Playing on");
        game.WaitFor(game.ShowsHome, "city");
        game.Film("the city", () => game.Pass(3));          // the window has become a wide one, and the land comes into it
        var faults = new List<string>();

        Change("a page comes", () => game.TapSlot(19), () => game.Shows("Train troops"));
        game.Press("Train troops");
        game.Press("Archer");
        game.Hold("train.php", 0.2);
        Change("an order", () => game.Tap("Train"), () => !game.Shows("Train"));
        Change("a page goes", () => game.Click(36, 34), game.ShowsHome);
        Change("a question comes", () => game.Key("Escape"), () => game.Shows("Cancel"));
        Change("a question goes", () => game.Tap("Cancel"), () => !game.Shows("Cancel"));
        Change("to the fields", () => game.Click(50, 920), game.ShowsHome, 3);
        Change("to the map", () => game.Click(50, 920), () => !game.ShowsHome(), 3);
        Change("to the city", () => game.Click(50, 920), game.ShowsHome, 3);

        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
        Assert.Equal(0, game.Close());

        void Change(string what, Action change, Func<bool> hasCome, double seconds = 1.2)
        {
            faults.AddRange(game.Film(what, () =>
            {
                change();
                game.Pass(seconds);
            }));
            if (!hasCome()) faults.Add($"{what}: it has not come, there are {string.Join(" | ", game.Texts.Select(it => it.Text).Distinct())}");
        }
    }

    [Fact]
    public void TheWayIntoAnotherLandAndBackIsWhole()
    {
        using var game = Play(demo: true);
        game.WaitForLog("Playing on");
        game.WaitFor(game.ShowsHome, "city");
        game.Film("the city", () => game.Pass(3));
        var faults = new List<string>();

        Way("into the campaign", () => game.Tap("Campaign"), GameMain.CAMPAIGNMAP_SCENE_LEVEL, isNew: true);
        Way("into the cave", () => game.Click(158, 490), GameMain.ALLIANCE_BOSS_LEVEL);
        Way("out of the cave", () => game.Key("Escape"), GameMain.CAMPAIGNMAP_SCENE_LEVEL, isNew: true);
        Way("out of the campaign", () => game.Key("Escape"), GameMain.CITY_SCENCE_LEVEL, isNew: true);
        MenuMgr.Instance.PushMenu("MistExpeditionMenu", null);
        game.Pass(2);
        Way("into the mist", () => game.Tap(Datas.getArString("Expedition.Menu_Continue")), GameMain.MISTEXPEDITION_LEVEL, isNew: true);
        Way("out of the mist", () => game.Key("Escape"), GameMain.CITY_SCENCE_LEVEL, isNew: true);

        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
        Assert.Equal(0, game.Close());

        void Way(string what, Action go, int level, bool isNew = false)
        {
            game.PaintSlowly(isNew ? 2 : 0);
            faults.AddRange(game.Film(what, () =>
            {
                game.Pass(0.1);
                go();
                game.WaitFor(() => GameMain.Instance.curSceneLev() == level, what);
                if (what.EndsWith("mist", StringComparison.Ordinal) && !GameMain.Instance.AreCloudsThere) faults.Add($"{what}: the clouds have opened too early");
                game.Pass(isNew ? 3.5 : 1.5);
            }));
            game.PaintSlowly(0);
        }
    }
}
