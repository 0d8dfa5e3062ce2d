using ProtoBuf;

namespace Highmarch.Rules;

/// <summary>
/// What the client and its server send each other. The classes are written from the schemas in this folder, see docs/messages.md.
/// Fields that a class does not know are kept, and written again behind the known ones.
/// </summary>
public abstract class PBMessage : IExtensible
{
    private IExtension? unknown;

    IExtension IExtensible.GetExtensionObject(bool createIfMissing) => Extensible.GetExtensionObject(ref unknown, createIfMissing);

    /// <summary>Reads the field that the reader stands before; false when the message has no such field.</summary>
    protected internal abstract bool ReadField(ref ProtoReader.State from, int tag);

    /// <summary>Writes all known fields, in the order of their tags.</summary>
    protected internal abstract void WriteFields(ref ProtoWriter.State to);

    public byte[] ToBytes()
    {
        using var bytes = new MemoryStream();
        var to = ProtoWriter.State.Create(bytes, null);
        try
        {
            to.SerializeRoot(this, MessageCodec<PBMessage>.Instance);
            to.Close();
        }
        finally
        {
            to.Dispose();
        }
        return bytes.ToArray();
    }

    /// <summary>The message that the bytes hold, to their end. Bytes that are no such message fail, and so does a number that an enumeration lacks.</summary>
    public static T FromBytes<T>(ReadOnlyMemory<byte> bytes) where T : PBMessage, new()
    {
        var from = ProtoReader.State.Create(bytes, null);
        try
        {
            return from.DeserializeRoot(new T(), MessageCodec<T>.Instance);
        }
        finally
        {
            from.Dispose();
        }
    }
}
