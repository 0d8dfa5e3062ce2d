using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Lets the screens that open by themselves come one at a time, and some of them not too often. Other menus never wait.
/// </summary>
public sealed class PopupQueue
{
    private const string prefix = "LASTPOPTIME_";

    /// <summary>The screens that it manages, with their cool-down in seconds.</summary>
    private static readonly IReadOnlyDictionary<string, long> config = new Dictionary<string, long>
    {
        ["PaymentOfferMenu"] = 0,
        ["PlayerSetting"] = 0,
        ["GambleMenu"] = 3600,
        ["DailyLoginRewardMenu"] = 0,
        ["LevelupMenu"] = 0,
        ["LevelRewards"] = 0,
        ["JoinAlliancePopupMenu"] = 1800,
        ["SharePopup"] = 0,
        ["PveFteMenu"] = 0,
        ["HeroOpened"] = 0,
        ["BuyPeacePopMenu"] = 0,
        ["StartupPopDialog"] = 0,
        ["TosPopDialog"] = 0,
        ["TournamentCompleteMenu"] = 0,
        ["TournamentLostTileMenu"] = 0,
        ["TournamentBonusMenu"] = 0,
    };

    /// <summary>The head is the menu that may show; the others wait in line.</summary>
    private readonly Queue<Popup> queue = new();

    /// <summary>A restart drops the stage's managers, so the next run begins with an empty queue.</summary>
    public static PopupQueue Instance => Stage.Current.One<PopupQueue>();

    public sealed record Popup(string name);

    /// <summary>The server can switch the whole queue off.</summary>
    public bool IsDisabled() => _Global.INT32(GameMain.Instance.getSeed()["serverSetting"]?["disablePopupQueue"]) == 1;

    public bool IsCooledDown(string name) =>
        !config.TryGetValue(name, out var wait) || wait == 0 || GameMain.unixtime - (uint)Settings.Get(prefix + name, 0) > wait;

    /// <summary>Whether the menu is the one that may show.</summary>
    public bool HasTurn(string name) => queue.TryPeek(out var head) && head.name == name;

    /// <summary>Whether the menu may show now.</summary>
    public bool TryPopup(string name, bool needCoolDown)
    {
        if (!config.ContainsKey(name)) return true;
        if (needCoolDown && !IsCooledDown(name) || queue.Count > 0) return false;
        queue.Enqueue(new(name));
        Stamp(name);
        return true;
    }

    /// <summary>Ends when the menu may show, or need not wait.</summary>
    public IEnumerator<Wait?> WaitForPopup(string name, bool needCoolDown)
    {
        if (!config.ContainsKey(name) || needCoolDown && !IsCooledDown(name)) yield break;
        var own = new Popup(name);
        queue.Enqueue(own);
        while (queue.TryPeek(out var head) && !ReferenceEquals(head, own)) yield return null;
        Stamp(name);
    }

    /// <summary>The menu has left, or never came: the next one may show.</summary>
    public void Dequeue(string name)
    {
        if (HasTurn(name)) queue.Dequeue();
    }

    private static ISettings Settings => Stage.Current.Services.Settings;

    private static void Stamp(string name)
    {
        if (config[name] > 0) Settings.Set(prefix + name, unchecked((int)GameMain.unixtime));
    }
}
