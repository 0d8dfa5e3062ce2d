/*
 * Plays a demo game through changes of screen and films each one with game.Film, whose faults are
 * gathered in a list. The tests wrap their steps in local functions (Go, Change, To, Way) that act
 * inside the film and let time pass before it ends. The list is judged after the last step, so one
 * run names all the faults it met instead of stopping at the first. Each test first waits for the
 * city to stand there, and films it once without keeping the result.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>Films how one screen gives way to another: what is there leaves when what comes is ready.</summary>
public sealed class ChangeTests : Road
{
    [Fact]
    public void WhoGoesFarSeesWhereHeIsUntilHeIsThere()
    {
        // A game of its own founds the second city in a turn of the realm and is closed again. The
        // filmed game then starts with two cities, without which there would be no city 2 to go
        // to.
        using (var first = Play(demo: true))
        {
            first.WaitForLog("Playing on");
            first.WaitFor(first.ShowsHome, "city");
            first.Realm.Realm.Do(turn => NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", 440, 440));
            Assert.Equal(0, first.Close());
        }
        using var game = Play(demo: true);
        game.WaitForLog("Playing on");
        game.WaitFor(game.ShowsHome, "city");
        game.Film("the city", () => game.Pass(3));
        var faults = new List<string>();

        game.OpenSlot(99, "Hero house");
        game.Press("Invite", () => game.Shows("Invite a hero"));
        game.Press("Invite", () => !game.Shows("Invite a hero"));
        game.Pass(1);
        // The place is looked up before the film starts, so that the filmed action is nothing but
        // a click.
        var (x, y) = game.Texts.First(shown => shown is { IsOn: true, Text: "Explore" }).Middle;
        Go("to the seer", () => game.Click(x, y), () => game.Shows("The seer's cave"));
        Go("from the seer", () => game.Key("Escape"), () => game.Shows("Hero house"));
        game.GoHome();

        // Away first and then back: the ruler starts in city 1, and going there at once would
        // change nothing.
        foreach (var order in (int[])[2, 1])
        {
            MenuMgr.Instance.mainChrom!.OpenCities();
            game.Pass(1.5);
            Go($"to city {order}", () => ClickCity(order), () => HasCome(order), isStraight: false);       // its list leaves the land dark for a while
        }

        MenuMgr.Instance.PushMenu("AvAEventMenu", null);
        game.Pass(2);
        game.Hold("ava.php", 0.3);
        Go("to the war", () => game.Tap(Datas.getArString("AVA.battle_intobattlebtn")), () => GameMain.Instance.IsEnteringWar);
        // Nothing is done here, because the tap before has already set off the whole way. That
        // film ended when the entering began; this one takes the rest, until the field's scene is
        // reached.
        Go("onto the field", () => { }, () => GameMain.Instance.curSceneLev() == GameMain.AVA_MINIMAP_LEVEL);

        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
        Assert.Equal(0, game.Close());

        // The tenth of a second before the action puts the old screen into the first frame, and
        // the 1.5 seconds after the arrival put the new one, at rest, into the last. Film.Faults
        // measures what lies between against these two, so neither pause can go.
        void Go(string where, Action go, Func<bool> isThere, bool isStraight = true) => faults.AddRange(game.Film(where, () =>
        {
            game.Pass(0.1);
            go();
            game.WaitFor(isThere, where);
            game.Pass(1.5);
        }, isStraight));

        // More than a question: it also notes a fault when the city has become the current one
        // before it is painted. It answers true even then, so that the wait ends and the other
        // changes are still filmed.
        bool HasCome(int order)
        {
            if (GameMain.Instance.getCurCityOrder() != order) return false;
            if (!GameMain.Instance.IsPainted(GameMain.Instance.getCurCityId())) faults.Add($"to city {order}: it comes before it is painted");
            return true;
        }

        // Needs the open list of cities. First throws if no row has that order; rows without a
        // cityInfo are passed over.
        void ClickCity(int order)
        {
            var row = MenuMgr.Instance.getMenu<Cities>()!.cityList.GetItemLists().OfType<NewcityItem>().First(item => item.cityInfo?.citySequence == order);
            var at = row.btnSelect!.GetAbsoluteRect().Center;
            game.Click((int)at.X, (int)at.Y);
        }
    }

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
        // The same click leads on from city to fields, to map and back to the city. ShowsHome is
        // expected to hold in the fields as well as in the city, but not on the map.
        Change("to the fields", () => game.Click(50, 920), game.ShowsHome, 3);
        Change("to the map", () => game.Click(50, 920), () => !game.ShowsHome(), 3);
        Change("to the city", () => game.Click(50, 920), game.ShowsHome, 3);

        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
        Assert.Equal(0, game.Close());

        // Waits a fixed time, not for the arrival, and asks only after the film whether the screen
        // has come. The question is needed because a film in which nothing happens has no faults
        // either.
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
    public void APageIsSeenUntilTheNextOneLiesOverIt()
    {
        using var game = Play(demo: true);
        game.WaitForLog("Playing on");
        game.WaitFor(game.ShowsHome, "city");
        game.Film("the city", () => game.Pass(3));
        var faults = new List<string>();

        game.OpenSlot(4, "Knights");
        game.Press("Knights", () => game.Shows("Gear"));
        To("GearMenu", () => game.Tap("Gear"));
        To("ArmMenu", () => MenuMgr.Instance.PushMenu("ArmMenu", new ArmMenu.Argument(GearManager.Instance.GearWeaponry.GetArms(), 0)));
        To("SkillInformationMenu", () => MenuMgr.Instance.PushMenu("SkillInformationMenu", 1, "trans_horiz"));
        // The three escapes go back through the pages in reverse order.
        To("ArmMenu", () => game.Key("Escape"));
        To("GearMenu", () => game.Key("Escape"));
        To("GeneralMenu", () => game.Key("Escape"));
        game.GoHome();

        game.OpenSlot(99, "Hero house");
        game.Pass(1);
        HeroDestinyFlameManager.Open(HeroManager.Instance.GetHeroInfoByType(304)!);
        game.WaitFor(() => MenuMgr.Instance.GetCurMenuName() == "HeroDestinyFlameMenu" && GameMain.Instance.getCityController()!.IsPainted, "mountain, and the city behind it");
        game.Pass(1.5);
        To("HeroMenu", () => game.Key("Escape"));

        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
        Assert.Equal(0, game.Close());

        // The name of the page that is left must be read before the action, while it is still the
        // current one. Since isPageOnPage is set, Film.Faults does not count heads: two are right
        // while one page slides over another.
        void To(string page, Action go)
        {
            var what = $"from {MenuMgr.Instance.GetCurMenuName()} to {page}";
            faults.AddRange(game.Film(what, () =>
            {
                game.Pass(0.1);
                go();
                game.WaitFor(() => MenuMgr.Instance.GetCurMenuName() == page, what);
                game.Pass(1.5);
            }, isPageOnPage: true));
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
        Way("into a chapter", () => GameMain.Instance.getCampaignMapController()!.OnHitSlot(CampaignMapController.MIN_CHAPTER_SLOT), GameMain.CHAPTERMAP_SCENE_LEVEL, isNew: true);
        Way("out of the chapter", () => game.Key("Escape"), GameMain.CAMPAIGNMAP_SCENE_LEVEL, isNew: true);
        Way("into the cave", () => game.Click(158, 490), GameMain.ALLIANCE_BOSS_LEVEL, isNew: true);
        Way("out of the cave", () => game.Key("Escape"), GameMain.CAMPAIGNMAP_SCENE_LEVEL, isNew: true);
        Way("out of the campaign", () => game.Key("Escape"), GameMain.CITY_SCENCE_LEVEL, isNew: true);
        MenuMgr.Instance.PushMenu("MistExpeditionMenu", null);
        game.Pass(2);
        Way("into the mist", () => game.Tap(Datas.getArString("Expedition.Menu_Continue")), GameMain.MISTEXPEDITION_LEVEL, isNew: true);
        Way("out of the mist", () => game.Key("Escape"), GameMain.CITY_SCENCE_LEVEL, isNew: true);

        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
        Assert.Equal(0, game.Close());

        // PaintSlowly is set before the film and put back to 0 after it, so that it holds for this
        // one way. With isNew the rest at the end grows from 1.5 to 3.5 seconds.
        void Way(string what, Action go, int level, bool isNew = false)
        {
            game.PaintSlowly(isNew ? 2 : 0);
            faults.AddRange(game.Film(what, () =>
            {
                game.Pass(0.1);
                go();
                game.WaitFor(() => GameMain.Instance.curSceneLev() == level, what);
                // Asked at the moment the new scene is reached, when clouds must still cover it.
                // The step's name decides: only names that end in "mist" are checked, so another
                // wording would drop the check.
                if (what.EndsWith("mist", StringComparison.Ordinal) && !GameMain.Instance.AreCloudsThere) faults.Add($"{what}: the clouds have opened too early");
                game.Pass(isNew ? 3.5 : 1.5);
            }));
            game.PaintSlowly(0);
        }
    }
}
