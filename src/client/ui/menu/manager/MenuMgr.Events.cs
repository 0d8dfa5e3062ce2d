/*
 * Keeps lists of calls under a text key for each stage of a menu's coming and going, and runs a
 * list when its key is named. Waiting for one menu by name builds on this: the first request
 * registers ServeWaiting under "OnPush", and from then on each run of that list looks through the
 * waiting calls.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Who listens to menus coming and going, and who waits for one.
public sealed partial class MenuMgr
{
    private const double Patience = 20 * 60;

    private readonly Dictionary<string, List<Action<WYXMenu?>>> menuActionDelegateDic = [];
    private List<GetMenuCallback>? getMenuCallbacks;

    private static double Now => Stage.Current.Clock.Real;

    public sealed record GetMenuCallback(string menuName, Action<WYXMenu?> func, double time);

    public void RegisterMenuOnPushPrev(Action<WYXMenu?> call) => Register("OnPushPrev", call);
    public void RegisterMenuOnPush(Action<WYXMenu?> call) => Register("OnPush", call);
    public void RegisterMenuOnPushOver(Action<WYXMenu?> call) => Register("OnPushOver", call);
    public void RegisterMenuOnPopPrev(Action<WYXMenu?> call) => Register("OnPopPrev", call);
    public void RegisterMenuOnPop(Action<WYXMenu?> call) => Register("OnPop", call);
    public void RegisterMenuOnPopOver(Action<WYXMenu?> call) => Register("OnPopOver", call);

    private void Register(string key, Action<WYXMenu?> call)
    {
        if (!menuActionDelegateDic.TryGetValue(key, out var calls)) menuActionDelegateDic[key] = calls = [];
        calls.Add(call);
    }

    public void DoRegisterMenuActionDelegate(string key, WYXMenu? menu)
    {
        if (!menuActionDelegateDic.TryGetValue(key, out var calls)) return;
        // Count is read anew each round, so a call may register another under the same key, which
        // then runs in this pass. Guard logs what one throws, and the rest still run.
        for (var i = 0; i < calls.Count; i++) Guard(calls[i], menu);
    }

    /// <summary>Hands a menu over as soon as it is loaded: now, or when it is opened within 20 minutes.</summary>
    public void getMenuAndCall(string menuClassName, Action<WYXMenu?> func)
    {
        // Only once: a second ServeWaiting would serve two waiting calls at one push.
        if (getMenuCallbacks == null)
        {
            getMenuCallbacks = [];
            RegisterMenuOnPush(ServeWaiting);
        }
        if (getMenu(menuClassName, false) is { } menu) func(menu);
        else getMenuCallbacks.Add(new(menuClassName, func, Now));
    }

    public void GetMenuToCallFunc(string menuClassName, Action<WYXMenu?> func) => getMenuAndCall(menuClassName, func);

    /// <summary>The longest waiting call for the menu; what waited too long goes on the way to it.</summary>
    private void ServeWaiting(WYXMenu? menu)
    {
        // The index stays after a removal, as the next entry moves into its place. With A
        // outdated, B wanted and C behind them, A goes at 0, then B at 0, and C waits for a later
        // push.
        for (var i = 0; i < getMenuCallbacks!.Count;)
        {
            var waiting = getMenuCallbacks[i];
            var wanted = waiting.menuName == menu?.menuName;
            // Taken out before func runs, so a func that throws is not called again.
            if (wanted || Now - waiting.time > Patience) getMenuCallbacks.RemoveAt(i);
            else i++;
            if (!wanted) continue;
            waiting.func(menu);
            return;
        }
    }
}
