namespace Highmarch.Client;

// Transitions by name: each opening gets an object of its own.
public sealed partial class MenuMgr
{
    private static readonly Dictionary<string, Func<Transition>> transitionTable = new()
    {
        ["trans_pop"] = () => new Transition_ZoomMovePop(),
        ["trans_up"] = () => new Transition(),
        ["trans_horiz"] = () => new TransHorMove(),
        ["trans_immediate"] = () => new Transition_immediate(),
        ["trans_zoomComp"] = () => new Transition_ZoomComponent(),
        ["trans_down"] = () => new Transition_Down(),
        ["transition_BlowUp"] = () => new Transition_BlowUp(),
        ["trans_up_not_hide_bottom"] = () => new Transition_Up(),
        ["trans_immediate_hide_bottom"] = () => new Transition_HideBottom(),
    };

    public static IReadOnlyCollection<string> TransitionNames => transitionTable.Keys;

    /// <summary>The one of that name, "trans_up" for any other name.</summary>
    private static Transition MakeTransition(string name) => transitionTable.GetValueOrDefault(name, transitionTable["trans_up"])();
}
