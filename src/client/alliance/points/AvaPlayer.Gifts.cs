/*
 * Sends the player's gifts to the server and books the results, and checks what he must have
 * reached before giving. A gift changes nothing here until its reply arrives; then the points are
 * credited to player and alliance, the server's level and total are taken over, the goods or items
 * are subtracted, and the caller's callback runs last, when all of it is up to date. The checks
 * read a condition that is parsed once and then kept.
 */
namespace Highmarch.Client;

// What the player gives, and what he must have reached for it.
public sealed partial class AvaPlayer
{
    private const string Endpoint = "allianceDonate.php";
    private const int Goods = 0, Item = 1;

    private AvaDonateCondition? condition;

    /// <summary>
    /// A missing entry, or one that is not a string, gives a condition that asks for nothing.
    /// </summary>
    public AvaDonateCondition DonateCondition => condition ??= new(Datas.Instance.getGameData()?["allianceDonateRequirements"]?.Value as string);

    public int DonateItemTime(int itemId) => ItemTimes.GetValueOrDefault(itemId);

    public long MaxDonateGold() => MaxDonate(0, GoldAp);
    public long MaxDonateFood() => MaxDonate(1, FoodAp);
    public long MaxDonateWood() => MaxDonate(2, WoodAp);
    public long MaxDonateStone() => MaxDonate(3, StoneAp);
    public long MaxDonateOre() => MaxDonate(4, OreAp);

    /// <summary>
    /// Turns the points still open under the limit of the alliance's level into goods: with a limit
    /// of 1000 and 400 earned, it asks for the amount that 600 points take. The cast makes the
    /// subtraction run in long.
    /// </summary>
    private static long MaxDonate(int type, int earned) => AvaDonateResource.ApToCount(type, (long)AvaDonateResource.ApLimit(GameMain.Ava.Alliance.Level, type) - earned);

    /// <summary>Takes the points that other members' purchases brought.</summary>
    public void Claim(Action? onClaimOk)
    {
        // Kept from before the request, so that the reply books exactly the amount that was
        // claimed, even if UnclaimedPoint has changed since.
        var points = UnclaimedPoint;
        VeskNet.reqClaimAlliancePoint(points, _ =>
        {
            AlliesPurchaseAp += points;
            ExpendablePoint += points;
            // Points that arrived meanwhile stay: 50 claimed of what is now 70 leaves 20. If only
            // 30 are left, 30 are taken and the result is 0, not -20.
            UnclaimedPoint -= Math.Min(points, UnclaimedPoint);
            onClaimOk?.Invoke();
        }, null);
    }

    public void DonateItem(int cityId, AvaDonateItem donateItem, Action? onDonateItemOk) =>
        VeskNet.RequestForGPB(Endpoint, new PBMsgReqAllianceDonate { cid = cityId, type = Item, itemid = donateItem.Id }, bytes =>
        {
            var reply = PBMessage.FromBytes<PBMsgAllianceDonate>(bytes ?? []);
            Credit(reply.itemAp);
            // Must follow Credit, because the server's total replaces the one just added up. With
            // 900 before, a gift of 100 and a reported total of 1000, the other order would end at
            // 1100.
            TakeLevel(reply);
            ItemTimes[donateItem.Id] = DonateItemTime(donateItem.Id) + 1;
            MyItems.Instance.subtractItem(donateItem.Id, donateItem.CountPerDonate);
            onDonateItemOk?.Invoke();
        });

    public void DonateResource(int cityId, AvaDonateResource res, Action? onDonateResOk)
    {
        // This copy of the amounts is used again when the reply comes, to subtract the goods.
        var given = new PBMsgReqAllianceDonate { type = Goods, food = res.Food, gold = res.Glod, ore = res.Ore, stone = res.Stone, wood = res.Wood, cid = cityId };
        VeskNet.RequestForGPB(Endpoint, given, bytes =>
        {
            var reply = PBMessage.FromBytes<PBMsgAllianceDonate>(bytes ?? []);
            (StoneAp, OreAp, WoodAp, FoodAp, GoldAp) = (StoneAp + reply.stoneAp, OreAp + reply.oreAp, WoodAp + reply.woodAp, FoodAp + reply.foodAp, GoldAp + reply.goldAp);
            // Credited one by one, so a gift of several goods can raise the alliance's change
            // events several times.
            foreach (var points in (int[])[reply.stoneAp, reply.oreAp, reply.woodAp, reply.foodAp, reply.goldAp]) Credit(points);
            TakeLevel(reply);
            // The sliders may have moved on meanwhile: what was sent is what is gone.
            foreach (var (type, amount) in ((int, long)[])[(3, given.stone), (4, given.ore), (2, given.wood), (1, given.food), (0, given.gold)])
                Resource.Instance.addToSeed(type, -amount, cityId);
            Resource.Instance.UpdateRecInfo();
            onDonateResOk?.Invoke();
        });
    }

    /// <summary>What a member earns his alliance earns as well.</summary>
    private void Credit(int ap)
    {
        var alliance = GameMain.Ava.Alliance;
        alliance.CumulatePoint += ap;
        alliance.ExpendablePoint += ap;
        ExpendablePoint += ap;
    }

    private static void TakeLevel(PBMsgAllianceDonate reply)
    {
        // Fields that the reply leaves out keep the local values, instead of being set to 0.
        if (reply.levelSpecified) GameMain.Ava.Alliance.Level = reply.level;
        if (reply.capSpecified) GameMain.Ava.Alliance.CumulatePoint = reply.cap;
    }

    // Each of these tells what is needed as well, for the page that refuses.

    public bool PlayerLevelSatisfiedDonation(out int needPlayerLevel) =>
        (needPlayerLevel = DonateCondition.PlayerLevel) == 0 || GameMain.Instance.getPlayerLevel() >= needPlayerLevel;

    public bool MightStatisfiedDonation(out long needMight) => GameMain.Instance.getPlayerMight() >= (needMight = DonateCondition.Might);

    public bool AllianceLevelStatisfiedDonation(out int needAllianceLevel) => GameMain.Ava.Alliance.Level >= (needAllianceLevel = DonateCondition.AllianceLevel);

    /// <summary>
    /// Compares with the highest level of the type in the current city.
    /// </summary>
    public bool BuildingLevelStatisfiedDonation(out int needBuildingType, out int needBuildingLevel) =>
        All(DonateCondition.Buildings, type => Building.Instance.getMaxLevelForType(type, GameMain.Instance.getCurCityId()), out needBuildingType, out needBuildingLevel);

    public bool AllianceSkillLevelStatisfedDonation(out int needAllianceSkillId, out int needAllianceSkillLevel) =>
        All(DonateCondition.AllianceSkills, GameMain.Ava.Alliance.GetSkillLevel, out needAllianceSkillId, out needAllianceSkillLevel);

    /// <summary>The first that is missing stays in the last two arguments.</summary>
    private static bool All(List<(int, int)> needed, Func<int, int> have, out int id, out int level)
    {
        (id, level) = (0, 0);
        // The outputs mean something only when the result is false. If skill 5 is needed at level
        // 2 and is at 1, they hold 5 and 2; after success they hold the last pair checked, or
        // zeros for an empty list.
        foreach (var pair in needed)
        {
            (id, level) = pair;
            if (have(id) < level) return false;
        }
        return true;
    }
}
