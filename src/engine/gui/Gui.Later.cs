namespace Highmarch.Engine;

public sealed partial class Gui
{
    readonly List<Action> later = [];

    /// <summary>
    /// What a click does waits until the frame is painted. It may close a screen or open one: then half of the frame would show what was there, and the other
    /// half what comes.
    /// </summary>
    public void Later(Action deed) => later.Add(deed);

    /// <summary>The frame is painted. A deed that fails keeps no other from being done.</summary>
    internal void DoNow(Action<Exception> failed)
    {
        for (var i = 0; i < later.Count; i++)
            try
            {
                later[i]();
            }
            catch (Exception e)
            {
                failed(e);
            }
        later.Clear();
    }
}
