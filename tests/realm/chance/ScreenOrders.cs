/*
 * Gives orders the way a player does on screens. The first ones open a menu, wait for it, choose
 * and press buttons and then go home, so that the next order starts from the main view; Choose is
 * their common step for picking troops. The later ones check the client's data and call its
 * managers without a menu. False means that the order couldn't be given.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What a ruler chooses on screens: who is healed, who defends the gate, what he wins and gets for his merit.</summary>
internal static class ScreenOrders
{
    [Order("hospitalCure.php")]
    private static bool Heal(ChanceGame game) => InHospital(game, "Hospital.Healbutton");

    [Order("hospitalDismiss.php")]
    private static bool SendWoundedHome(ChanceGame game) => InHospital(game, "Hospital.Dismiss_Button");

    /// <summary>
    /// Healing and dismissal differ only in the button, so both go through the same steps here.
    /// </summary>
    private static bool InHospital(ChanceGame game, string button)
    {
        var slot = Building.Instance.getPositionForType(Constant.Building.HOSPITAL);
        if (!game.City.Levels(Constant.Building.HOSPITAL).Any() || HealRules.Wounded(GameMain.Instance.getSeed(), ChanceGame.CityId).Count == 0) return false;
        // Set before the menu is pushed, so that it is in place when the menu opens.
        HospitalMenu.gm_startPageIndex = 1;
        MenuMgr.Instance.PushMenu("HospitalMenu", Building.Instance.buildingInfo(slot, Constant.Building.HOSPITAL));
        game.Wait(1);
        // The first press leads to the choice of troops; the same button is pressed again below,
        // once numbers are chosen. When no such choice appears, Choose has already gone home.
        if (!game.Press(button) || !Choose(game, 300)) return false;
        game.Press(button);
        game.Press("Common.OK_Button");
        game.GoHome();
        return true;
    }

    [Order("deployCityDefense.php")]
    private static bool LeadOut(ChanceGame game)
    {
        // Troops can be led out only while the city hides and no earlier defence is still in its
        // queue.
        if (!CityDefence.IsHiding(ChanceGame.CityId) || SelectiveDefenseQueueMgr.Instance.First(ChanceGame.CityId) != null) return false;
        MenuMgr.Instance.PushMenu("ChooseDefenseTroopsPopMenu", new ChooseDefenseTroopsPopMenu.Argument(CityDefence.Capacity(ChanceGame.CityId)), "trans_immediate");
        game.Wait(1);
        if (!Choose(game, 40)) return false;
        game.Press("Common.Done");
        game.GoHome();
        return true;
    }

    /// <summary>Chooses some of all who can be chosen from, if such a screen is in front.</summary>
    private static bool Choose(ChanceGame game, int most)
    {
        // Null when some other menu is in front. Then nothing is chosen, and the way home is taken
        // here, so callers needn't do it.
        var choice = MenuMgr.Instance.GetCurMenu() as ChooseTroopsMenu;
        // Each row gets from 0 up to its count, but no more than most: with most at 40, a row of
        // 1000 gives 0 to 40 and a row of 3 gives 0 to 3. All rows may come out as 0.
        choice?.Choose(row => game.Number(Math.Min(most, row.troopCount) + 1));
        game.Wait(0.2);
        if (choice == null) game.GoHome();
        return choice != null;
    }

    [Order("wheelGameReward.php")]
    private static bool TurnTheWheel(ChanceGame game)
    {
        // A missing button gives null, which fails the pattern too; past this line the button is
        // there and its parameter is above 0.
        if (MenuMgr.Instance.mainChrom?.btnWheelGame?.clickParam is not (int and > 0)) return false;
        MenuMgr.Instance.PushMenu("WheelGameTurnplate", MenuMgr.Instance.mainChrom!.btnWheelGame!.clickParam, "trans_immediate");
        game.Wait(2);
        if (MenuMgr.Instance.GetCurMenu() is WheelGameTurnplate wheel)
        {
            game.Press(game.Number(2) == 0 ? wheel.oneBtn : wheel.nineBtn);
            // Waits from 0 to 14, so the ruler leaves the wheel sooner or later after the press.
            game.Wait(game.Number(15));
        }
        game.GoHome();
        return true;
    }

    [Order("monsterEvent.php")]
    private static bool ThrowSpear(ChanceGame game)
    {
        var monsters = MonsterController.Instance;
        if (!monsters.IsMonsterOpen()) return false;
        monsters.AttackMonster(0, 0);
        // The second attack waits for the menu that the first one brings up. "is var" always
        // matches and only names the kind drawn, whose cost in spears must be in store. If either
        // fails, the first attack still counts as the order.
        if (game.Comes(() => MenuMgr.Instance.GetCurMenuName() == "MonsterMenu") && game.One([1, 2]) is var kind
            && MyItems.Instance.GetItemCount(Constant.ItemId.Spear) >= monsters.data.GetCurCost(kind)) monsters.AttackMonster(1, kind);
        game.Wait(1);
        game.GoHome();
        return true;
    }

    [Order("allianceShopBuy.php")]
    private static bool BuyForMerit(ChanceGame game)
    {
        // Only what the ruler's points can pay for. The filter runs when One draws, which the next
        // line does only after the check for an alliance.
        var offers = GameMain.Ava.Inventory.GetBasicItems().Where(item => item.Price <= GameMain.Ava.Player.ExpendablePoint);
        if (Alliance.Instance.MyAllianceId() == 0 || game.One(offers) is not { } offer) return false;
        GameMain.Ava.Inventory.BuyItem(AvaInventory.AvaShopType.Basic, offer.Type, 1);
        return true;
    }

    [Order("allianceSkillUpgrade.php")]
    private static bool TeachTheAlliance(ChanceGame game)
    {
        var ours = GameMain.Ava.Alliance;
        if (Alliance.Instance.MyAllianceId() == 0 || game.One(ours.Skills.Where(IsReady)) is not { } skill) return false;
        skill.Upgrade(Alliance.Instance.MyAllianceId(), null, null);
        return true;

        // Both the requirements and the cost of the next level must be met.
        bool IsReady(AvaAllianceSkill skill) => ours.SkillToNextLevelRequirementSatisfied(skill) && ours.SkillToNextLevelCostSatisfied(skill);
    }

    [Order("treasureChest.php")]
    private static bool OpenTreasure(ChanceGame game)
    {
        // Brings the chests up to date before the list is read.
        MyItems.Instance.updateTreasureChest();
        if (game.One(MyItems.Instance.GetList(MyItems.Category.TreasureChest)) is not { } chest) return false;
        Treasure.Instance.openTreasureChest(chest.id, _ => { });
        return true;
    }

    [Order("heroAwake.php")]
    private static bool Awaken(ChanceGame game)
    {
        // Until the manager is ready the list is empty, One gives null and nothing is asked.
        // Otherwise only heroes who sleep and can be woken are drawn from.
        var ready = HeroManager.Instance.Ready ? HeroManager.Instance.GetCollectedHeroList().Where(hero => hero is { Id: > 0, isAwake: false, IsCanAwake: true }) : [];
        if (game.One(ready) is not { } hero) return false;
        HeroManager.Instance.RequestHeroAwake(hero.Id, "", null);
        return true;
    }
}
