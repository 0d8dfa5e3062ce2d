/*
 * Gives a reader as many bytes as it asks for and never reports the end, so that only the reader's
 * own limit can stop it; the running total then tells how far it went.
 */
namespace Highmarch.Client.Tests;

/// <summary>An answer that never ends.</summary>
public sealed class EndlessBody : Stream
{
    public long Given { get; private set; }

    public override int Read(byte[] buffer, int offset, int count)
    {
        // The buffer is left untouched: only the count matters.
        Given += count;
        return count;
    }

    public override bool CanRead => true;
    public override bool CanSeek => false;
    public override bool CanWrite => false;
    public override long Length => throw new NotSupportedException();
    public override long Position { get => Given; set => throw new NotSupportedException(); }
    public override void Flush() { }
    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
