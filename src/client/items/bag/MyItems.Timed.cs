using Highmarch.Engine;

namespace Highmarch.Client;

// Items that fade: one of each kind at a time.
public sealed partial class MyItems
{
    /// <summary>When one of them fades, on a clock that no one sets back.</summary>
    private readonly Dictionary<int, double> m_coolDownItemTime = [];

    private static double Now => Stage.Current.Clock.Real;

    private void priv_InitCoolDownItem()
    {
        m_coolDownItemTime.Clear();
        foreach (var (key, seconds) in Seed["itemscountdowntime"] ?? []) SetItemTimeLeft(_Global.INT32(key[1..]), _Global.INT32(seconds));
    }

    public void SetItemTimeLeft(int itemId, int seconds) => m_coolDownItemTime[itemId] = Now + seconds;

    /// <summary>How many whole seconds an item still lasts; -1 for one that does not fade.</summary>
    public int GetItemTimeLeft(int itemId) => m_coolDownItemTime.TryGetValue(itemId, out var end) ? (int)Math.Max(0, end - Now) : -1;

    /// <summary>The time that an item still lasts, as rows show it; "" for one that does not fade.</summary>
    public string TimeLeftText(int itemId) => GetItemTimeLeft(itemId) switch
    {
        < 0 => "",
        var left => _Global.timeFormatStr(left),
    };

    public void RemoveItemTimeLeft(int itemId) => m_coolDownItemTime.Remove(itemId);

    private void priv_FlushTimerItems()
    {
        if (m_coolDownItemTime.Count == 0) return;
        foreach (var itemId in m_coolDownItemTime.Where(item => item.Value <= Now).Select(item => item.Key).ToArray())
        {
            RemoveItemTimeLeft(itemId);
            subtractItem(itemId);
        }
    }
}
