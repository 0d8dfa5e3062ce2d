/*
 * Works out what a draw costs, checks whether it may happen, sends the request and brings the
 * reply into the piece. Reset runs the checks and goes on to Ask, directly or by way of the popup
 * that buys what is missing; Ask sends the request, and Take applies the reply to the counter, the
 * items, the skills and at last the rows. The locks live in the rows, and the cost is counted from
 * them, so CountItems has to run after a change of locks, items or resets.
 */
namespace Highmarch.Client;

// What a new draw takes, which skills stay, and what the server drew.
public sealed partial class GearGachaResetPanel
{
    /// <summary>Told when the server has drawn other skills.</summary>
    public Action? OnResetSkills;
    /// <summary>Whether nothing can be drawn now, because the panel is turning to another piece.</summary>
    public Func<bool>? IsForbidden;

    private static GearManager Gear => GearManager.Instance;
    /// <summary>What keeps a skill from being drawn.</summary>
    public static int LockItemId => _Global.INT32(GameMain.Instance.getSeed().At("serverSetting", "gearTierSkillLockItem"));
    /// <summary>
    /// With 3 free draws and 1 used, 2 remain; with 5 used the result is 0, not -2.
    /// </summary>
    public static int RemainingFreeChance => Math.Max(0, Gear.FreeGachaResetCount - Gear.PlayerGachaResetCount);

    private int Skills => curSkills.Count(row => row.HasCurrentSkill);
    /// <summary>
    /// Locked alone isn't enough: a row whose place has no skill keeps the lock state of the skill
    /// it showed before.
    /// </summary>
    public int LockedSkillsNum => curSkills.Count(row => row.HasCurrentSkill && row.Locked);

    /// <summary>The item of a tier, and how many of it; none where the skills can't be drawn.</summary>
    private (int Item, int Count) Cost =>
        curGear is { } arm && Gear.GetResetItemIDs(arm.Category, arm.TierLevel) is [var item, ..] && Gear.GetResetItemNum(arm.Category, arm.TierLevel) is [var count, ..]
            ? (item, count)
            : default;

    /// <summary>For so many locked skills; null when there can't be as many.</summary>
    private static int? LockCost(int locked) => locked == 0 ? 0 : locked <= Gear.GachaLockItemCount.Length ? Gear.GachaLockItemCount[locked - 1] : null;

    public void CountItems()
    {
        // Without a cost for this piece item is 0, which hides the button and the cost labels
        // below.
        var (item, count) = Cost;
        var isFree = RemainingFreeChance > 0;
        btnReset.SetVisible(item > 0);
        btnReset.IsAbout(Gear.PlayerGachaResetCount);
        lblResetItem.SetVisible(item > 0);
        // With a free draw left only the icon goes; the label stays and tells how many free draws
        // remain.
        lblResetItemIcon.SetVisible(item > 0 && !isFree);
        GearSysHelpUtils.SetMyItemIcon(lblResetItemIcon, item);
        lblResetItem.txt = isFree ? $"{Datas.getArString("GearReset.FreeChance")} {_Global.GetString(RemainingFreeChance)}" : Owned(item, count);
        // The price is looked up by the number of locks: if GachaLockItemCount were [1, 3, 5], two
        // locks would read index 1 and cost 3 in all, not 1 + 3. More locks than entries give
        // null, which counts as 0 here but is refused in AskToLock and Reset.
        var locks = LockCost(LockedSkillsNum) ?? 0;
        lblLockItem.SetVisible(item > 0 && locks > 0);
        lblLockItemIcon.SetVisible(item > 0 && locks > 0);
        GearSysHelpUtils.SetMyItemIcon(lblLockItemIcon, LockItemId);
        lblLockItem.txt = Owned(LockItemId, locks);

        // First what is needed, then what the player has: 5 needed and 12 owned reads 5/12.
        static string Owned(int item, int count) => $"{Datas.getArString("GearReset.Owned")} {_Global.GetString(count)}/{_Global.GetString(MyItems.Instance.countForItem(item))}";
    }

    /// <summary>Locks a skill or frees it. One skill at least must stay open.</summary>
    private void AskToLock(GearGachaSkill row)
    {
        // Freeing needs no question: lock items are only subtracted in Take, after a draw, so
        // there is nothing to give back.
        if (row.Locked)
        {
            row.SetLock(false);
            CountItems();
            return;
        }
        // Counts this row as already locked. With 4 skills and 3 of them locked this is 4, and 4
        // >= 4 is refused, so 3 is the most.
        var locked = LockedSkillsNum + 1;
        if (locked >= Skills) Tell("GearReset.LockAllSkillError");
        else if (LockCost(locked) is not { } cost || MyItems.Instance.countForItem(LockItemId) < cost) Tell("GearReset.LackLockItem");
        else MenuMgr.Instance.PushMenu("ItemConfirmPopup", new ItemConfirmPopupParam(Datas.getArStringWithParams("GearReset.LockPopupTips", cost), LockItemId, () =>
        {
            row.SetLock(true);
            CountItems();
        }), KnightViews.Zoom);
    }

    private static void Tell(string text) => ErrorMgr.Instance.PushError("", Datas.getArString(text));

    private void Reset()
    {
        // A missing IsForbidden gives null, which also differs from false and stops the draw.
        if (curGear is not { } arm || IsForbidden?.Invoke() != false) return;
        var (item, count) = Cost;
        // Zero or less when there are enough. It only matters once the free draws are used up.
        var missing = count - MyItems.Instance.countForItem(item);
        // The first check that fails decides which message appears, and nothing is sent.
        if (arm.Skills.Values.Any(skill => Gear.IsStoneIDLegal(skill.Stone))) Tell("GearReset.RubyEmbedError");
        else if (Gear.PlayerGachaResetCount >= Gear.MaxGachaResetCount) Tell("GearReset.MaxResetTips");
        else if (LockedSkillsNum >= Skills) Tell("GearReset.LockAllSkillError");
        else if (LockCost(LockedSkillsNum) is not { } locks || MyItems.Instance.countForItem(LockItemId) < locks) Tell("GearReset.LackLockItem");
        else if (missing > 0 && RemainingFreeChance == 0)
            MenuMgr.Instance.PushMenu("InstantUsePopup", new InstantUsePopupParam(Datas.getArString("GearReset.LackResetItem"),
                Datas.getArString("Common.BuyAndUse_button"), item, (int)missing, () => Ask(arm, item, count)), KnightViews.Zoom);
        else Ask(arm, item, count);
    }

    /// <summary>
    /// Sends one flag per row in row order, false for a row without a skill. Item and count are
    /// passed on to Take, so the price asked is the price subtracted even if the panel shows
    /// another piece by then.
    /// </summary>
    private void Ask(Arm arm, int item, int count) =>
        VeskNet.reqGearGachaReset(arm.PlayerID, item, count, [.. curSkills.Select(row => row.HasCurrentSkill && row.Locked)], reply => Take(reply, item, count));

    /// <summary>The piece has its new skills, whether it is still shown or not.</summary>
    private void Take(HashObject reply, int item, int count)
    {
        if (reply["resetcount"] is { } done) Gear.PlayerGachaResetCount = _Global.INT32(done);
        // Compares the count that already includes this draw, so it must follow the update above.
        // With 3 free draws, a count of 3 was still free and 4 is paid.
        if (Gear.PlayerGachaResetCount > Gear.FreeGachaResetCount) MyItems.Instance.subtractItem(item, count);
        // The reply says how many lock items were used; the rows may show another piece by now.
        if (_Global.INT32(reply["lockitemcount"]) is > 0 and var locks) MyItems.Instance.subtractItem(LockItemId, locks);
        if (reply["geartype"] is { } type) DailyQuestManager.Instance.CheckQuestProgress(DailyQuestType.ResetGear, _Global.INT32(type));
        if (Gear.GearWeaponry.GetArm(_Global.INT32(reply["gearid"])) is { } arm)
        {
            foreach (var (place, skill) in arm.Skills)
            {
                // The reply names places as a0, a1 and so on. A skill changes only if its place
                // had one, wasn't locked and was given a valid new id.
                var key = "a" + _Global.GetString(place);
                if (skill.ID != ArmSkill.None && _Global.INT32(reply.At("lockitem", key)) == 0 && _Global.INT32(reply.At("skill", key)) is not (0 or ArmSkill.None) and var drawn)
                    skill.ID = drawn;
            }
            arm.SynSeed();
            arm.Parse();        // other skills, another rarity
            // Renew reads the locks back from the cache, so the skills that were kept still show
            // as locked.
            for (var at = 0; at < curSkills.Length && arm == curGear; at++) curSkills[at].Renew(arm, at);
        }
        CountItems();
        OnResetSkills?.Invoke();
    }
}
