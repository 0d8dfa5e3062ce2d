using ProtoBuf;

namespace Highmarch.Rules;

/// <summary>The types of field that messages have, on their way in and out. Nothing is written for null.</summary>
internal static class MessageFields
{
    public static int Int32(this ref ProtoReader.State from)
    {
        from.Assert(WireType.Varint);
        return from.ReadInt32();
    }

    /// <summary>A number that is short on the wire when it is near 0, on either side.</summary>
    public static int SInt32(this ref ProtoReader.State from)
    {
        from.Assert(WireType.SignedVarint);
        return from.ReadInt32();
    }

    public static long Int64(this ref ProtoReader.State from)
    {
        from.Assert(WireType.Varint);
        return from.ReadInt64();
    }

    public static bool Bool(this ref ProtoReader.State from)
    {
        from.Assert(WireType.Varint);
        return from.ReadBoolean();
    }

    public static string String(this ref ProtoReader.State from) => from.ReadString();

    public static byte[] Bytes(this ref ProtoReader.State from) => from.AppendBytes((byte[]?)null);

    /// <summary>Goes on with the message that is there already: it may come in several pieces.</summary>
    public static T Message<T>(this ref ProtoReader.State from, T? before) where T : PBMessage =>
        from.ReadMessage(default, before!, MessageCodec<T>.Instance);

    /// <summary>Reads one more element into the list, or, as other writers send them, many in one piece.</summary>
    public static void Int32(this ref ProtoReader.State from, List<int> into)
    {
        if (from.WireType != WireType.String)
        {
            into.Add(from.Int32());
            return;
        }
        var piece = from.StartSubItem();
        while (from.HasSubValue(WireType.Varint)) into.Add(from.ReadInt32());
        from.EndSubItem(piece);
    }

    /// <inheritdoc cref="Int32(ref ProtoReader.State, List{int})"/>
    public static void Int64(this ref ProtoReader.State from, List<long> into)
    {
        if (from.WireType != WireType.String)
        {
            into.Add(from.Int64());
            return;
        }
        var piece = from.StartSubItem();
        while (from.HasSubValue(WireType.Varint)) into.Add(from.ReadInt64());
        from.EndSubItem(piece);
    }

    public static void String(this ref ProtoReader.State from, List<string> into) => into.Add(from.String());
    public static void Bytes(this ref ProtoReader.State from, List<byte[]> into) => into.Add(from.Bytes());
    public static void Message<T>(this ref ProtoReader.State from, List<T> into) where T : PBMessage => into.Add(from.Message<T>(before: null));

    public static void Int32(this ref ProtoWriter.State to, int tag, int value)
    {
        to.WriteFieldHeader(tag, WireType.Varint);
        to.WriteInt32(value);
    }

    public static void SInt32(this ref ProtoWriter.State to, int tag, int value)
    {
        to.WriteFieldHeader(tag, WireType.SignedVarint);
        to.WriteInt32(value);
    }

    public static void Int64(this ref ProtoWriter.State to, int tag, long value)
    {
        to.WriteFieldHeader(tag, WireType.Varint);
        to.WriteInt64(value);
    }

    public static void Bool(this ref ProtoWriter.State to, int tag, bool value)
    {
        to.WriteFieldHeader(tag, WireType.Varint);
        to.WriteBoolean(value);
    }

    public static void String(this ref ProtoWriter.State to, int tag, string? value)
    {
        if (value != null) to.WriteString(tag, value);
    }

    public static void Bytes(this ref ProtoWriter.State to, int tag, byte[]? value)
    {
        if (value == null) return;
        to.WriteFieldHeader(tag, WireType.String);
        to.WriteBytes(value);
    }

    public static void Message<T>(this ref ProtoWriter.State to, int tag, T? value) where T : PBMessage
    {
        if (value != null) to.WriteMessage(tag, default, value, MessageCodec<T>.Instance);
    }

    /// <summary>The value itself; fails when its number is none of the enumeration's, so that no message with one is read or written.</summary>
    public static T Known<T>(T value) where T : struct, Enum =>
        Enum.IsDefined(value) ? value : throw new ProtoException($"{typeof(T).Name} has no number {value:D}");
}
