/*
 * Brings the effects of used boost items into the player's state. UseBoostCombat sends its request
 * itself, while the other methods give back an OkFunc for the answer to a request sent elsewhere.
 * In each, the take step copies an end time, a count or a size from the reply into Seed, and the
 * after step has BuffAndAlert update the buff. Most values go through Write, which changes only an
 * entry that exists below "bonus" and silently drops the rest. It stores a value in the form
 * given, text from some callers and a number from others, so keep the form when changing a call.
 */
namespace Highmarch.Client;

// Items that make something better for a while.
public sealed partial class MyItems
{
    private const int Combat = Constant.BuffType.BUFF_TYPE_COMBAT, Production = Constant.BuffType.BUFF_TYPE_RESOURCE;
    private const int Carmot = Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT, Gathering = Constant.BuffType.BUFF_TYPE_RESOURCECOLLECT;

    private OkFunc BoostResource(ItemUse use) => Used(use, text: "ToastMsg.BoostSuccess", take: reply =>
    {
        if (_Global.INT32(Seed.At("playerEffects", "length")) == 0) Seed["playerEffects"] = new();
        // An item for which BoostRules has no place leaves the bonus as it is.
        if (BoostRules.Place(use.Id) is { } place) Write(_Global.INT64(reply["expire"]), place.Group, place.Entry);
    }, after: () =>
    {
        BuffAndAlert.Instance.updateBuff(Production, use.Id);
        MenuMgr.Instance?.sendNotification(Constant.Notice.BOSST_RESOURCE, null);
    });

    /// <summary>Starts a boost for battles. The caller is told the item's id when it is used.</summary>
    public void UseBoostCombat(int itemId, Action<int>? usedOkFunc)
    {
        // The city is fixed here, so the order stays with it even if the player turns to another
        // before the answer.
        var use = new ItemUse(itemId, 1, GameMain.Instance.getCurCityId(), true, usedOkFunc);
        VeskNet.BoostCombat(itemId, use.City, Used(use, text: null, take: reply =>
        {
            Seed.Make("playerEffects");
            // This leaves only the take step; the after step is a function of its own.
            if (BoostRules.Place(itemId) is not { } place) return;
            // A counted boost adds one to the number held here, so 2 becomes "3"; any other takes
            // its end time from the reply.
            var value = BoostRules.IsCounted(itemId) ? _Global.INT64(Seed.At("bonus", place.Group, place.Entry)) + 1 : _Global.INT64(reply["expire"]);
            Write(Text(value), place.Group, place.Entry);
        }, after: () =>
        {
            GameMain.Instance.seedUpdate(true);
            BuffAndAlert.Instance.updateBuff(Combat, itemId);
            usedOkFunc?.Invoke(itemId);
        }));
    }

    private OkFunc BoostGathering(ItemUse use) => Used(use, take: reply =>
    {
        Seed.Make("playerEffects");
        if (BoostRules.Place(use.Id) is { } place) Write(Text(_Global.INT64(reply["expire"])), place.Group, place.Entry);
    }, after: () =>
    {
        GameMain.Instance.seedUpdate(true);
        // Sieves and furnaces count as carmot boosts, whatever else comes here as a gathering
        // boost.
        BuffAndAlert.Instance.updateBuff(BoostItems.IsSieve(use.Id) || BoostItems.IsFurnace(use.Id) ? Carmot : Gathering, use.Id);
        MenuMgr.Instance?.sendNotification(Constant.Action.CLOSE_MARCHROZIRIBUFF_MENU, null);
    });

    private OkFunc BoostSize(ItemUse use, string group) => Used(use, take: reply =>
    {
        // The caller picks the group, which must already hold both entries: a0 for the size and a1
        // for its end.
        Write(Text(_Global.INT32(reply["size"])), group, "a0");
        Write(Text(_Global.INT64(reply["expire"])), group, "a1");
    }, after: () => BuffAndAlert.Instance.updateBuff(Combat, use.Id));

    /// <summary>Lets the troops of a city eat less for a time. The realm says which city it was.</summary>
    private OkFunc BoostRations(ItemUse use) => Used(use,
        take: reply => Write(Text(_Global.INT64(reply.At("info", "expireTime"))), "bC3400", "bT340" + Text(_Global.INT32(reply.At("info", "cityOrder")))),
        after: () =>
        {
            BuffAndAlert.Instance.updateBuff(Production, use.Id);
            UpdateSeed.Instance.update_seed_ajax();
        });

    private OkFunc BoostLuck(ItemUse use) => Used(use, take: reply =>
    {
        const int ByMarches = 2;
        var (id, value) = (use.Id, reply.At("info", "value") ?? new(0));
        // Only the reply tells what a grimoire does: type 2 counts uses, while any other type
        // falls to the last branch, where luckType 4 would go to "bT3504".
        if (BoostItems.IsGrimoire(id) && _Global.INT32(reply.At("info", "type")) == ByMarches)
        {
            Write(Text(_Global.INT64(value)), "bC3501", "bT3511", "times");
            Write(Text(id), "bC3501", "bT3511", "itemId");
        }
        else if (id == Constant.ItemId.Clover || BoostItems.IsCrystal(id))
        {
            // Set by index and not through Write, so a missing time is added, provided that bT3501
            // is there.
            Seed.At("bonus", "bC3502", "bT3501")?["time"] = value;
            Write(id, "bC3502", "bT3501", "itemId");
        }
        else Seed.At("bonus", "bC3500")?["bT350" + Text(_Global.INT32(reply.At("info", "luckType")))] = value;
    }, after: () => BuffAndAlert.Instance.updateBuff(Combat,
        BoostItems.IsGrimoire(use.Id) ? BuffSlot.LuckByUses : BoostItems.IsCrystal(use.Id) ? BuffSlot.LuckOfCrystals : use.Id));

    /// <summary>Writes a value into the player's boosts, but only where his state has a place for it.</summary>
    private static void Write(object value, params ReadOnlySpan<string> path) => Seed["bonus"]?.At(path)?.Value = value;
}
