using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The player's protections and boosts, one for each <see cref="BuffSlot"/>, and how many armies come to attack. Everything is read from
/// the player's state: who changes it says so with <see cref="updateBuff"/>.
/// </summary>
public sealed partial class BuffAndAlert
{
    private const int CHECK_ALERT_INTERVAL = 1;

    private readonly QueueItem[] g_allBuffItems = new QueueItem[BuffSlot.All.Length];
    /// <summary>The slots that run, in the order in which they began.</summary>
    private readonly List<int> g_usedBuffIndex = [];
    private readonly List<int> g_buffIconForMainChrome = [];
    private long g_lastCheckAlertTime;
    /// <summary>When the map shows anew who is protected; 0 for never.</summary>
    private long looksAnewAt;

    public BuffAndAlert() => resetBuffAndAlert();

    public static BuffAndAlert Instance => Stage.Current.One<BuffAndAlert>();

    /// <summary>Told after each change, while the screen of boosts is open.</summary>
    public Action? handleBuffUpdate { get; set; }
    /// <summary>Armies on their way to attack the city.</summary>
    public int attackNum { get; private set; }
    public bool isUpdateAlert { get; private set; }
    /// <summary>Whether the overlay has to show other kinds of boosts.</summary>
    public bool isUpdateBuff { get; private set; }
    /// <summary>Whether the overlay of campaigns has to show other kinds of boosts.</summary>
    public bool isPveRefresh { get; private set; }
    /// <summary>What kinds run, each once, in the order in which they began.</summary>
    public IReadOnlyList<int> buffIconForMainChrome => g_buffIconForMainChrome;

    public void setAlertFalse() => isUpdateAlert = false;
    public void setBuffFalse() => isUpdateBuff = false;
    public void setPveBuffFalse() => isPveRefresh = false;

    /// <summary>Begins anew, for another city or another state of the player.</summary>
    public void resetBuffAndAlert()
    {
        isUpdateBuff = isPveRefresh = true;
        g_usedBuffIndex.Clear();
        g_buffIconForMainChrome.Clear();
        updateAlert();
        for (var i = 0; i < BuffSlot.All.Length; i++)
        {
            var slot = BuffSlot.All[i];
            g_allBuffItems[i] = new() { itemType = slot.Type, id = slot.Id, level = BuffSlot.All[..i].Count(other => other.Type == slot.Type) };
            Read(i, slot.Id);
        }
    }

    /// <summary>An item was used, or the server has told something.</summary>
    public void updateBuff(int type, int itemId)
    {
        if (BuffSlot.Of(type, itemId) is not { } slot) return;
        var place = Array.IndexOf(BuffSlot.All, slot);
        var known = g_allBuffItems[place].endTime;
        Read(place, itemId);
        if (g_allBuffItems[place].endTime != known) LookAnew(slot);
        handleBuffUpdate?.Invoke();
    }

    private void Read(int place, int itemId)
    {
        var record = g_allBuffItems[place];
        record.endTime = getExpireTimeByType(record.itemType, itemId);
        record.remainCount = GetExpireCountByType(record.itemType, itemId);
        record.timeRemaining = record.endTime - GameMain.unixtime;
        if (!IsRunning(record) || g_usedBuffIndex.Contains(place)) return;
        g_usedBuffIndex.Add(place);
        addBuffIcon(BuffSlot.All[place].IconKind);
    }

    /// <summary>A protection lays a cover over the player's cities on the map. The server's second may be a little later than ours.</summary>
    private void LookAnew(BuffSlot slot)
    {
        if (slot.Type is Constant.BuffType.BUFF_TYPE_FRESHMAN or Constant.BuffType.BUFF_TYPE_PEASE) looksAnewAt = GameMain.unixtime + 2;
    }

    private static bool IsRunning(QueueItem record) => record.timeRemaining > 0 || record.remainCount > 0;

    public void updateAlert()
    {
        var attacks = Watchtower.Instance.GetAttackNumOfCurCity();
        if (attacks == attackNum) return;
        (attackNum, isUpdateAlert) = (attacks, true);
    }

    /// <summary>Each frame; once a second it looks what has ended.</summary>
    public void update()
    {
        var now = GameMain.unixtime;
        if (now - g_lastCheckAlertTime < CHECK_ALERT_INTERVAL) return;
        g_lastCheckAlertTime = now;
        for (var i = g_usedBuffIndex.Count - 1; i >= 0; i--)
        {
            var (place, record) = (g_usedBuffIndex[i], g_allBuffItems[g_usedBuffIndex[i]]);
            record.timeRemaining = record.endTime - now;
            if (IsRunning(record)) continue;
            g_usedBuffIndex.RemoveAt(i);
            deleteBuffIcon(BuffSlot.All[place].IconKind);
            LookAnew(BuffSlot.All[place]);
        }
        if (looksAnewAt != 0 && now >= looksAnewAt)
        {
            looksAnewAt = 0;
            GameMain.Instance.repaintWorldMap();
        }
        if (attackNum >= 1) updateAlert();
    }

    private void addBuffIcon(int kind)
    {
        if (g_buffIconForMainChrome.Contains(kind)) return;
        g_buffIconForMainChrome.Add(kind);
        isUpdateBuff = isPveRefresh = true;
    }

    /// <summary>Takes the icon of a kind away, unless another boost of that kind still runs.</summary>
    private void deleteBuffIcon(int kind)
    {
        if (g_usedBuffIndex.Exists(place => BuffSlot.All[place].IconKind == kind) || !g_buffIconForMainChrome.Remove(kind)) return;
        isUpdateBuff = isPveRefresh = true;
    }
}
