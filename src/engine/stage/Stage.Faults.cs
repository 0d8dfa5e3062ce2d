namespace Highmarch.Engine;

public sealed partial class Stage
{
    readonly Repeats faults = new();

    /// <summary>
    /// An error of the game's code ends only what failed. The log tells each once, for many would come back with every frame; once more when the compiler
    /// has inlined the place meanwhile, for then its stack is another. A stage without a log throws it.
    /// </summary>
    public void Report(Exception e, bool fatal = false)
    {
        if (Services == null) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(e);
        var stack = e.InnerException == null ? e.StackTrace ?? "" : e.ToString();
        if (!faults.IsNew(e.GetType().Name + (stack == "" ? e.Message : stack))) return;
        Services.Log.Write(fatal ? LogKind.Fatal : LogKind.Exception, $"{e.GetType().Name}: {e.Message}", stack);
    }

    internal void Warn(string text) => Services?.Log.Write(LogKind.Warning, text);
}
