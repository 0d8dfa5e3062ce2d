using System.Threading.Channels;

namespace Highmarch.Client.Tests;

/// <summary>An answer of which a byte comes whenever the test says so.</summary>
public sealed class SlowBody : MemoryStream
{
    private readonly Channel<int> pieces = Channel.CreateUnbounded<int>();
    private readonly SemaphoreSlim waits = new(0);

    /// <summary>Lets that many bytes arrive, 0 for the end, as soon as the client waits for them.</summary>
    public void Give(int bytes)
    {
        Assert.True(waits.Wait(20_000));
        pieces.Writer.TryWrite(bytes);
    }

    /// <summary>What was given has been taken in: the client waits again.</summary>
    public void Taken()
    {
        Assert.True(waits.Wait(20_000));
        waits.Release();
    }

    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default)
    {
        waits.Release();
        return await pieces.Reader.ReadAsync(cancellationToken);
    }
}
