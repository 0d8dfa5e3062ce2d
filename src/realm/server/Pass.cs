namespace Highmarch.Realm;

/// <summary>Whose turn it is. Disposing it lets the next one in.</summary>
internal sealed class Pass(Action leave) : IDisposable
{
    private Action? leave = leave;

    public void Dispose() => Interlocked.Exchange(ref leave, null)?.Invoke();
}
