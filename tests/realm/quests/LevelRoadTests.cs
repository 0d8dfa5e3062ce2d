/*
 * Lifts a player to level four in one step, then walks the running client through the menus of
 * levels two, three and four. Each pass waits for the level's menu, claims, and closes the
 * rewards, so the passes depend on that order. At the end realm and client must agree on items and
 * gems, and a restart must bring no menu back.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Levels are told and rewarded one after the other.</summary>
public sealed class LevelRoadTests : IDisposable
{
    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    /// <summary>
    /// Gives null when the current menu holds no pop-up or one of another type, so a wait can poll
    /// it.
    /// </summary>
    private static T? Top<T>() where T : class => (MenuMgr.Instance.GetCurMenu() as PopMenuComponent)?.GetPopMenu() as T;

    /// <summary>The third level brings heroes, which are told of before the fourth.</summary>
    private static bool Closed(string menu)
    {
        // True means that the menu is not in front. If it was, it is popped and the answer is
        // false, so the wait looks again a moment later.
        if (MenuMgr.Instance.GetCurMenuName() != menu) return true;
        MenuMgr.Instance.PopMenu(menu);
        return false;
    }

    /// <summary>The answer to the second claim is lost: the realm has paid, and so does the client at its next look.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThreeLevelsAtOnceBringThreeRewards(bool lost)
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Realm.Do(turn => turn.Player(1)!.GiveExperience(1000));
        Assert.Equal(4, realm.Player.Level());
        var glasses = realm.Player.Items(1);
        for (var level = 2; level <= 4; level++)
        {
            if (lost && level == 3)
            {
                // The realm has noted the reward as paid although its answer was cut short. Only
                // then may the client look again, or it would not meet a paid claim.
                game.Until("the loss", () => realm.Player.Seed.Int("quests", "q11003") == 1);
                game.Play(2);
                LevelUp.Instance.check();
            }
            game.Until("level " + level, () => Closed("HeroOpened") && Closed("PveFteMenu") && Top<LevelupMenu>()?.level!.txt == $"{Datas.getArString("Common.Level")} {level}");
            Assert.Equal(level, GameMain.Instance.getPlayerLevel());
            game.Play(1);
            // Must be set before the press, so that the trouble is waiting when the next quest.php
            // answer is due.
            if (lost && level == 2) realm.Realm.Troubles.Make("quest.php", Trouble.CutShort);
            Top<LevelupMenu>()!.bntClaim.OnClick!();
            game.Until("its rewards", () => Top<LevelRewards>() != null);
            game.Play(1);
            Top<LevelRewards>()!.bntClaim.OnClick!();
            if (level == HeroManager.Instance.GetHeroHouseOpenLevel())
            {
                game.Until("the hero house", () => Closed("PveFteMenu") && Top<HeroOpened>() != null);
                game.Play(1);
                Top<HeroOpened>()!.ok.OnClick!();
            }
        }
        game.Play(5);
        game.Until("the city", () => Closed("HeroOpened") && Closed("PveFteMenu") && Top<PopMenu>() == null);
        // Three levels bring six of item 1 together. A reward paid or counted twice would break
        // one of the two sums.
        Assert.Equal((glasses + 6, glasses + 6), (realm.Player.Items(1), MyItems.Instance.countForItem(1)));
        Assert.Equal(realm.Player.Gems(), GameMain.Instance.getPlayerGems());
        game.Restart();
        game.Play(3);
        Assert.Null(Top<PopMenu>());
        Assert.Empty(game.LoggedFaults);
    }
}
