/*
 * Plays the forge: striking, feeding, setting and taking stones, raising tiers and stars, drawing
 * skills and locking a piece. Open looks for a piece that fits the deed, and after it Forge and
 * Piece give the menu and the piece on it, so they are to be used only once Open has returned
 * true. Costs and gains are worked out from the menu's cells and the gear tables before the click
 * that changes them. Deeds done by double click or drag go through game.Act, those with a named
 * button through game.Order.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Gear is worn, and made better in the forge.</summary>
internal static class ForgeDeeds
{
    /// <summary>
    /// The Category of a ring; tiers and drawn skills are tried on rings only.
    /// </summary>
    private const int Ring = 6;

    /// <summary>
    /// Item ids of which StrikeAPiece may lay in five each before it opens the forge.
    /// </summary>
    private static readonly int[] materials = [5001, 5002, 5003, 5101, 5102, 5103, 5104, 5105, 5106, 5107];

    private static ArmMenu Forge => (ArmMenu)MenuMgr.Instance.getMenu("ArmMenu")!;
    private static Arm Piece => GearData.Instance.CurrentArm!;

    private static readonly string[] kinds = ["Gear.BlacksmithWeaponTab", "Gear.BlacksmithShieldTab", "Gear.BlacksmithHelmetTab", "Gear.BlacksmithArmorTab", "Gear.BlacksmithPantsTab", "Gear.BlacksmithRingTab"];

    /// <summary>The forge, at the page of that name, with a piece of the blacksmith's on it that fits.</summary>
    private static bool Open(Wanderer game, string page, Func<Arm, bool> fits)
    {
        if (!game.OpenBuilding(Constant.Building.BLACKSMITH) || !game.Tap("Gear.EquipBtn")) return false;
        // Begins at a tab drawn by chance and goes round once: from 4 the order is 4, 5, 0, 1, 2,
        // 3. So the first tabs are not favoured.
        var first = game.Number(kinds.Length);
        foreach (var kind in kinds.Skip(first).Concat(kinds.Take(first)))
        {
            game.Tap(kind);
            // The first tab with a fitting piece decides: if the press or the page fails there,
            // the other tabs are not tried.
            if (game.LookFor(Fitting) is { Widget: not null } button) return game.Press(button) && game.Tap(page) && Wanderer.IsAt("ArmMenu");
        }
        return false;

        GuiDrawn Fitting()
        {
            // The fitting is judged by the row's data, and the button is then sought among the
            // drawn ones, so that only a button he can see is pressed.
            var rows = Smithy.equipTab.equipScrollList.GetItemLists().OfType<KnightInfoEquipItem>().Where(row => row.Data is Arm arm && fits(arm)).Select(row => row.reinforceBtn).ToHashSet<object>();
            return game.One(game.Whole("Forge.Open").Where(it => rows.Contains(it.Widget!)));
        }
    }

    private static BlackSmithMenu Smithy => (BlackSmithMenu)MenuMgr.Instance.getMenu("BlackSmithMenu")!;

    private static string Kind(Arm arm) => Datas.getArString("gearName.g" + arm.GDSID.ToString(System.Globalization.CultureInfo.InvariantCulture));

    /// <summary>
    /// Counts the skills that are really there; places holding ArmSkill.None are left out.
    /// </summary>
    private static int Skills(Arm arm) => arm.Skills.Values.Count(skill => skill.ID != ArmSkill.None);

    [Deed]
    private static bool StrikeAPiece(Wanderer game)
    {
        if (game.Number(3) > 0) foreach (var item in materials) game.Need(item, 5);
        if (!Open(game, "Common.EquipmentLvUpTab", arm => !arm.IsMaxLevel)) return false;
        // A cell whose hammer id is -1 is empty.
        if (game.One(Forge.strengthen.strengthenItemsView.GetItemLists().OfType<StrengthenItem>().Where(cell => cell.GetHammerId() != -1 && cell.IsCanUse())) is not { } hammer) return false;
        var (tool, material) = (hammer.GetHammerId(), hammer.GetNeedItemId());
        // A hammer is promised only if he owns one: with none in hand the count is 0 and only the
        // gems of the cell remain as the price.
        var promises = new List<(string, long)> { ("Common.Gems", -hammer.GetCostGems()), (MyItems.GetItemName(tool), -Math.Min(1, MyItems.Instance.countForItem(tool))) };
        // No more is taken than he has: of 3 needed with 2 in hand, 2 are promised. An id of 0 or
        // less means that no material is asked for.
        if (material > 0) promises.Add((MyItems.GetItemName(material), -Math.Min(hammer.GetNeedItemCount(), MyItems.Instance.countForItem(material))));
        return game.Act(() =>
        {
            game.DoubleClick(hammer.GetAbsoluteRect().Center);
            return true;
        }, promises);
    }

    [Deed]
    private static bool FeedAPiece(Wanderer game)
    {
        // The piece must have fewer stars than skills, and the panel itself must agree that it can
        // be fed.
        if (!Open(game, "Common.EquipmentEnhanceTab", arm => arm.StarLevel < Skills(arm)) || !Forge.swallow.armPanel.CanEat()) return false;
        if (game.One(Forge.swallow.weaponsView.GetItemLists().OfType<GearScrollViewItem>().Where(cell => cell.TheArm is { PlayerID: > 0 })) is not { } food) return false;
        var (piece, eaten) = (Piece, food.TheArm!);
        // What the piece has learned so far is noted before the feeding, to be compared
        // afterwards. Stones set in the eaten piece come back to him, one for each place that
        // holds one.
        var (learned, stones) = (piece.Experence, eaten.Skills.Values.Select(skill => skill.Stone).Where(stone => stone > 0).Select(stone => (MyItems.GetItemName(stone), 1L)));
        if (!game.Act(() =>
        {
            game.DoubleClick(food.GetAbsoluteRect().Center);
            // The question comes up only for some pieces, so it is answered only if it shows.
            if (game.Shows("Gear.UseGearPopDesc")) game.Press("Common.OK_Button");
            return true;
        }, [.. stones, (Kind(eaten), -1)])) return false;
        if (!game.Comes(() => GearManager.Instance.GearWeaponry.Newest(piece).Experence > learned)) game.Find("A piece was fed and has learned nothing");       // the whole state may have come anew
        return true;
    }

    [Deed]
    private static bool SetAStone(Wanderer game)
    {
        if (!Open(game, "Common.EquipmentInfoTab", arm => arm.StarLevel > 0)) return false;
        if (game.One(Forge.stones.stonesView.GetItemLists().OfType<StoneItem>().Where(cell => cell.Id > 0)) is not { } stone) return false;
        // The place must hold a skill, and that skill must take this very stone.
        if (game.One(Forge.stones.mount.panels.Where(panel => panel.HasSkill && GearManager.Instance.CanMount(Piece, panel.Skill, stone.Id))) is not { } place) return false;
        List<(string, long)> promises = [(MyItems.GetItemName(stone.Id), -1)];
        // A stone that sat there before comes back when the new one is set. It is read now, since
        // the drag changes the place.
        if (place.Skill!.Stone > 0) promises.Add((MyItems.GetItemName(place.Skill.Stone), 1));
        return game.Act(() =>
        {
            game.Drag(stone.GetAbsoluteRect().Center, place.GetAbsoluteRect().Center);
            return true;
        }, promises);
    }

    [Deed]
    private static bool TakeAStone(Wanderer game)
    {
        // If no piece with a stone is found, one is set first and the search is made once more.
        // The deed ends if that fails too, or if no place on the open piece holds a stone.
        if (!OpenOneWithStones() && (!SetAStone(game) || !OpenOneWithStones()) || game.One(Forge.stones.mount.panels.Where(panel => panel.Skill is { Stone: > 0 })) is not { } place) return false;
        return game.Act(() =>
        {
            game.DoubleClick(place.GetAbsoluteRect().Center);
            return true;
        }, (MyItems.GetItemName(place.Skill!.Stone), 1));

        bool OpenOneWithStones() => Open(game, "Common.EquipmentInfoTab", arm => arm.Skills.Values.Any(skill => skill.Stone > 0));
    }

    [Deed]
    private static bool RaiseATier(Wanderer game)
    {
        if (!Open(game, "Common.EquipmentReset", arm => arm is { Category: Ring, TierLevel: < 5 }) || !game.Tap("Common.EquipmentReset_Sub1")) return false;
        var panel = Forge.gacha.tier.panel;
        GearTierLevelUpBottlePanel[] bottles = [panel.bottlePanelLeft, panel.bottlePanelRight];
        // A bottle that is not visible is not part of the price. The cast to long comes before the
        // tuple is made, so that it fits the type of the promises.
        var costs = bottles.Where(bottle => bottle.visible).Select(bottle => (MyItems.GetItemName(bottle.id), -(long)bottle.need)).ToArray();
        return panel.IsPaid && game.Order("Common.LevelUp_title", costs);
    }

    [Deed]
    private static bool DrawSkills(Wanderer game)
    {
        if (!Open(game, "Common.EquipmentReset", arm => arm.Category == Ring && Skills(arm) > 0) || !game.Tap("Common.EquipmentReset_Sub2")) return false;
        var (gear, panel) = (GearManager.Instance, Forge.gacha.reset.panel);
        // Locking is tried only with two skills or more, and then in about half the cases, so that
        // draws with and without a lock both come up.
        if (panel.curSkills.Count(row => row.HasCurrentSkill) > 1 && game.Number(2) == 0)
        {
            var locks = panel.curSkills.Select(row => row.btnLock).ToHashSet<object>();
            game.Need(GearGachaResetPanel.LockItemId, 10);
            if (game.One(game.Whole("").Where(it => locks.Contains(it.Widget!))) is { Widget: not null } keep) game.Press(keep);
            game.Press("Common.OK_Button");
        }
        // Costs is an iterator and runs only when the promises are read, so the piece is held here
        // and stays the same until then.
        var piece = Piece;
        return game.Order("GearReset.Reset", Costs());

        // Some draws of a day are free, and a day may begin before he presses.
        IEnumerable<(string, long)> Costs()
        {
            // The table of lock items begins at 0 for one locked skill: with 2 locked, entry 1 is
            // read. With none locked nothing is promised.
            if (panel.LockedSkillsNum is > 0 and var kept) yield return (MyItems.GetItemName(GearGachaResetPanel.LockItemId), -gear.GachaLockItemCount[kept - 1]);
            // The draw costs its item only when no free chance is left. The pattern takes the
            // first item id and passes over a null or empty list.
            if (GearGachaResetPanel.RemainingFreeChance == 0 && gear.GetResetItemIDs(piece.Category, piece.TierLevel) is [var item, ..])
                yield return (MyItems.GetItemName(item), -gear.GetResetItemNum(piece.Category, piece.TierLevel)![0]);
        }
    }

    /// <summary>
    /// Null when the table has no row for one star more.
    /// </summary>
    private static DataTable.GearAdvance? NextStar(Arm arm) => GearManager.Instance.GetGearAdvanceGDS().GetItemById(arm.GDSID, arm.Star + 1);

    /// <summary>What can be given for its next star.</summary>
    private static int[] Like(DataTable.GearAdvance row)
    {
        // Pieces named for this row and those of general use are joined, a null list counting as
        // empty, and doubles are dropped.
        var table = GearManager.Instance.GetGearAdvanceGDS();
        return [.. (table.GetNeedgear(row) ?? []).Concat(table.GetGeneralgear(row) ?? []).Select(kind => Cells.Int(kind)).Distinct()];
    }

    /// <summary>What a knight wears is not given.</summary>
    private static bool HasLikePieces(Arm arm) => NextStar(arm) is { } row
        && Like(row).SelectMany(kind => GearManager.Instance.GearWeaponry.GetGearUpgradeStarItemLst(kind, arm.PlayerID)).Count(one => one.KnightID <= 0) >= row.NUM;

    private static bool FindLikePieces(Wanderer game)
    {
        if (game.One(GearManager.Instance.GearWeaponry.GetArms().Select(NextStar).Where(row => row != null)) is not { } row) return false;
        // Select alone does nothing until it is read; Count runs it, and so gives the pieces. NUM
        // of the first kind that can be given are put into his store.
        game.Ask(turn => Enumerable.Range(0, row.NUM).Select(_ => GearStore.Of(turn, turn.Player(game.Ruler.Id)!).Give(Like(row)[0])).Count());
        // The pieces came in on the realm's side, so the client starts over before the forge is
        // searched again.
        game.StartAnew();
        return true;
    }

    [Deed]
    private static bool RaiseAStar(Wanderer game)
    {
        // If no piece has enough others like it, they are given to him and the search is made a
        // second time, but no third.
        if (!Open(game, "Geartips.title", HasLikePieces) && (!FindLikePieces(game) || !Open(game, "Geartips.title", HasLikePieces))) return false;
        var (table, row) = (GearManager.Instance.GetGearAdvanceGDS(), NextStar(Piece)!);
        // An entry is written as id and count with an underscore between: "12_3" stands for 3 of
        // item 12.
        var costs = (table.GetItem(row) ?? []).Select(entry => entry.Split('_')).Select(entry => (Item: Cells.Int(entry[0]), Count: Cells.Int(entry[1]))).ToArray();
        foreach (var (item, count) in costs) game.Need(item, count);
        if (!game.Press("Geartips.button1")) return false;
        var list = Forge.stars.gearArmUpgradeStarSelectMenu;
        // The drawn buttons are copied to a list first, because the clicks below change what is
        // drawn.
        foreach (var one in game.Drawn.Where(it => list.scrollList.GetItemLists().OfType<GearArmUpgradeStarSelectItem>().Any(cell => cell.selectBtn == it.Widget)).ToList())
        {
            // Stops as soon as enough pieces are chosen, so that no more are given than the star
            // needs.
            if (list.InspectArmUpgradeStar()) break;
            game.Click(one);
            game.Rest();
            game.Press("Common.OK_Button");
        }
        // The buttons may have run out before enough were chosen; then nothing is given.
        if (!list.InspectArmUpgradeStar()) return false;
        game.Press("Geartips.button1");
        if (game.Shows("Gear.tips3")) game.Press("Common.OK_Button");
        // Read while the pieces are still marked and in his store. Two of the same kind make two
        // entries of -1.
        var given = GearManager.Instance.GearWeaponry.GetArms().Where(arm => arm.IsSelected).Select(arm => (Kind(arm), -1L)).ToList();
        return game.Order("Geartips.button1", [.. given, .. costs.Select(cost => (MyItems.GetItemName(cost.Item), -(long)cost.Count))]);
    }

    [Deed]
    private static bool LockAPiece(Wanderer game)
    {
        if (!game.OpenBuilding(Constant.Building.BLACKSMITH) || !game.Tap("Gear.EquipBtn")) return false;
        game.Tap(game.One(kinds)!);
        var locks = Smithy.equipTab.equipScrollList.GetItemLists().OfType<KnightInfoEquipItem>().Select(row => row.lockBtn).ToHashSet<object>();
        // A lock costs nothing, so no promise goes with the order. Whether the piece was locked
        // before does not matter for the choice.
        return game.One(game.Whole("").Where(it => locks.Contains(it.Widget!))) is { Widget: not null } button && game.Order(() => button);
    }
}
