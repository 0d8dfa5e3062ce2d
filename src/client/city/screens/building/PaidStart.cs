namespace Highmarch.Client;

/// <summary>
/// Something that is to begin as soon as the running job has ended, because the player pays for that. It belongs to one thing:
/// whoever looks at another one meanwhile does not start that, nor does the end of other jobs that were paid for.
/// </summary>
internal class PaidStart<T> where T : struct, IEquatable<T>
{
    private T? asked, wanted;

    /// <summary>The player is asked to pay for the running job.</summary>
    public void Ask(T what) => asked = what;

    /// <summary>To be called when any running job was paid for: what was asked for waits to begin then.</summary>
    public void Paid() => (wanted, asked) = (asked ?? wanted, null);

    public void Forget() => asked = wanted = null;

    /// <summary>Whether this is what waits to begin. True once: it no longer waits after that.</summary>
    public bool Take(T what)
    {
        if (wanted is not { } it || !it.Equals(what)) return false;
        wanted = null;
        return true;
    }
}
