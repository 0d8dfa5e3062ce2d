/*
 * Splits a reassignment or a giants' march into as many orders as its troops need and sends them
 * one after another. SendInParts checks the slots, lets TakeGoods trim the goods, cuts troops and
 * goods into parts and hands them to a coroutine. All parts and their slots are settled before the
 * first order leaves, so SendOneByOne builds its orders from its arguments and not from what the
 * player chooses meanwhile.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Troops that move to another city may need several marches.
public sealed partial class MarchDataManager
{
    /// <summary>For how many more troops each item makes room in a reassignment.</summary>
    public const long RoomOfItem = MarchItems.RoomOfEverybody;
    private const float Pause = 0.4f;

    private void SendInParts()
    {
        var slots = March.Instance.getAvaliableMarchIds(City);
        var room = GetTroopLimitTotalCountWithoutVisibleMarchCount();
        resignSelectMarchCount = MarchRules.Marches(select_troops, room, VisibleMarchCount);
        // Checked before TakeGoods, so that a refusal neither trims the chosen goods nor asks
        // about them.
        if (!Attack.Instance.checkOverMarch() || Attack.Instance.GetVisibleMarchCount() < resignSelectMarchCount || slots.Length < resignSelectMarchCount)
        {
            Refuse();
            return;
        }
        if (!TakeGoods()) return;
        var parts = Parts().Select(part => (Sent: part, Slot: March.Instance.getMarchId(City))).ToArray();
        MenuMgr.Instance.sendNotification(Constant.Notice.SEND_MARCH, null);
        MenuMgr.Instance.Run(SendOneByOne(parts, Boosts(), extraMarchCount / RoomOfItem));
    }

    private IEnumerator<Wait?> SendOneByOne((SentMarch Sent, int Slot)[] parts, string boosts, long items)
    {
        for (var i = 0; i < parts.Length; i++)
        {
            var form = Form(parts[i].Sent);
            form["mid"] = Text(parts[i].Slot);
            if (i == 0 && boosts != "") form["buffItems"] = boosts;
            // The items go with the last order because Parts gives their room to the last march.
            if (i == parts.Length - 1 && items > 0) form["itemCount"] = Text(items);
            Send(parts[i].Sent, form);
            yield return Wait.Seconds(Pause);
        }
    }

    /// <summary>Each march is filled before the next. The first has the drum's room, the last that of the items.</summary>
    private List<SentMarch> Parts()
    {
        var (table, bonus) = (GameMain.GdsManager.GetGds<GDS_Troop>()!, Bonus());
        var (troops, goods) = (Chosen(troopList), resourceList.Select(row => (row.id, row.selectNum)).ToArray());
        var parts = new List<SentMarch>();
        for (var i = 0; i < resignSelectMarchCount; i++)
        {
            // With max_troop 1000, no flames, a drum of 200 and items for 300, two marches have
            // room for 1200 and 1300; a single one is first and last at once and has 1500.
            var room = max_troop + GetDestinyFlameBuffTroopLimitBoostCount()
                + (i == 0 ? AddMarchSizeData.getInstance().GetSelectedBuffSize() : 0)
                + (i == resignSelectMarchCount - 1 ? extraMarchCount : 0);
            var going = Take(troops, room, _ => 1);
            // The load comes from the troops of this part alone, so no march is given more goods
            // than its own troops carry.
            var load = MarchRules.Load(going, bonus, table);
            parts.Add(new(City, march_type, tx, ty, 0, going, Take(goods, load, resource => resource == Carmot ? roziriWeight : 1), 0, requestId, requestName));
        }
        return parts;
    }

    /// <summary>Takes from the rows in their order as much as there is room for.</summary>
    private static (int, long)[] Take((int Id, long Count)[] rows, long room, Func<int, float> weight)
    {
        var taken = new List<(int, long)>();
        for (var i = 0; i < rows.Length && room > 0; i++)
        {
            var each = weight(rows[i].Id);
            // Rounded down to whole pieces: room 12 at weight 5 takes 2 and leaves room 2. The
            // double keeps large counts exact where a float would round them.
            var count = Math.Min(rows[i].Count, (long)(room / (double)each));
            if (count <= 0) continue;
            taken.Add((rows[i].Id, count));
            // Changes the caller's array, so the next march finds only what is left: of rows 600
            // and 700, room 1000 takes 600 and 400 and leaves 300.
            rows[i].Count -= count;
            room -= (long)(count * (double)each);
        }
        return [.. taken];
    }
}
