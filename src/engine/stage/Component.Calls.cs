namespace Highmarch.Engine;

public abstract partial class Component
{
    List<Call>? calls;
    List<Routine>? routines;

    /// <summary>Calls go on while the object is hidden, and end with it.</summary>
    public void After(float seconds, Action call) => Plan(call, seconds, 0);

    /// <summary>Calls again and again. Repeats that are late are made up, one call each.</summary>
    public void Every(float first, float interval, Action call)
    {
        if (!(interval > 0)) throw new ArgumentOutOfRangeException(nameof(interval), interval, $"{GetType().Name} repeats {call.Method.Name} without a pause.");
        Plan(call, first, interval);
    }

    void Plan(Action call, float seconds, float interval)
    {
        if (!Object.Alive) return;
        var planned = new Call(Object, call, interval);
        calls ??= [];
        calls.RemoveAll(static c => c.Done);
        calls.Add(planned);
        Object.Stage.Calls.Add(planned, seconds);
    }

    public bool Pending(Action call)
    {
        if (calls != null)
            foreach (var planned in calls)
                if (!planned.Done && planned.Is(call)) return true;
        return false;
    }

    /// <summary>Cancels all calls of one operation, or all.</summary>
    public void Cancel(Action? call = null)
    {
        if (calls == null) return;
        foreach (var planned in calls)
            if (call == null || planned.Is(call)) planned.Cancel();
        calls.RemoveAll(static c => c.Done);
    }

    /// <summary>Runs to the first wait inside this call, then on in each frame; ends when the object is hidden, and does not begin on a hidden one.</summary>
    public Routine Run(IEnumerator<Wait?> steps)
    {
        var routine = new Routine(steps);
        if (!Object.Visible)
        {
            Object.Stage.Warn($"A routine of {GetType().Name} on \"{Object.Name}\" does not begin: the object is hidden.");
            routine.Stop();
            return routine;
        }
        routines ??= [];
        routines.RemoveAll(static r => r.Done);
        routines.Add(routine);
        Object.Stage.Begin(routine);
        return routine;
    }

    public void StopRoutines()
    {
        if (routines == null) return;
        foreach (var routine in routines) routine.Stop();
        routines.Clear();
    }
}
