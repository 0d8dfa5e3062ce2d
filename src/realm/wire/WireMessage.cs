/*
 * Holds a message as a list of tagged fields in the Protocol Buffers wire format, without a
 * schema. Callers chain Add and end with ToArray, or call Read and then ask for fields by tag.
 * Nothing checks that a field has the kind a caller expects: the wrong getter gives 0 or no bytes,
 * just as a missing field does.
 */
using System.Text;

namespace Highmarch.Realm;

/// <summary>
/// The few messages that the realm's own roads need (header, envelope, packet), read and written field by field.
/// The messages of the features come from their schemas.
/// </summary>
public sealed class WireMessage
{
    /// <summary>
    /// Bytes is null for a number, and that alone decides how the field is written. Order and
    /// duplicates are kept; the getters take the last field of a tag.
    /// </summary>
    private readonly List<(int Tag, long Number, byte[]? Bytes)> fields = [];

    public WireMessage Add(int tag, long number) { fields.Add((tag, number, null)); return this; }
    public WireMessage Add(int tag, byte[] bytes) { fields.Add((tag, 0, bytes)); return this; }
    public WireMessage Add(int tag, string text) => Add(tag, Encoding.UTF8.GetBytes(text));

    public bool Has(int tag) => fields.Exists(field => field.Tag == tag);
    public long Number(int tag) => fields.FindLast(field => field.Tag == tag).Number;
    public byte[] Bytes(int tag) => fields.FindLast(field => field.Tag == tag).Bytes ?? [];
    public string Text(int tag) => Encoding.UTF8.GetString(Bytes(tag));

    public byte[] ToArray()
    {
        var result = new MemoryStream();
        foreach (var (tag, number, bytes) in fields)
        {
            // The key holds the tag above three bits of kind: tag 4 with bytes gives 4 * 8 + 2 =
            // 34.
            Write(result, (ulong)tag << 3 | (bytes == null ? 0u : 2u));
            Write(result, bytes == null ? (ulong)number : (ulong)bytes.Length);
            if (bytes != null) result.Write(bytes);
        }
        return result.ToArray();
    }

    /// <summary>Throws <see cref="InvalidDataException"/> for bytes that are no message.</summary>
    public static WireMessage Read(ReadOnlySpan<byte> data)
    {
        var message = new WireMessage();
        while (!data.IsEmpty)
        {
            var key = Read(ref data);
            var tag = (int)(key >> 3);
            switch (key & 7)
            {
                case 0: message.Add(tag, (long)Read(ref data)); break;
                case 1: message.Add(tag, Take(ref data, 8)); break;
                // The inner Read moves data past the length before Take cuts from it.
                case 2: message.Add(tag, Take(ref data, Read(ref data))); break;
                case 5: message.Add(tag, Take(ref data, 4)); break;
                default: throw new InvalidDataException($"A message has no field of kind {key & 7}.");
            }
        }
        return message;
    }

    private static byte[] Take(ref ReadOnlySpan<byte> data, ulong length)
    {
        // Compared as ulong, so a huge length is refused before the casts to int could shorten it.
        if (length > (ulong)data.Length) throw new InvalidDataException("A message ends inside a field.");
        var bytes = data[..(int)length].ToArray();
        data = data[(int)length..];
        return bytes;
    }

    /// <summary>
    /// Seven bits a byte, lowest group first, and a set top bit means that more follow: AC 02 is 44
    /// + 2 * 128 = 300. Data moves on only when the number is complete; a tenth byte that still has
    /// its top bit set is refused.
    /// </summary>
    private static ulong Read(ref ReadOnlySpan<byte> data)
    {
        ulong value = 0;
        for (var i = 0; i < 10 && i < data.Length; i++)
        {
            value |= (ulong)(data[i] & 0x7f) << (7 * i);
            if (data[i] >= 0x80) continue;
            data = data[(i + 1)..];
            return value;
        }
        throw new InvalidDataException("A message ends inside a number.");
    }

    private static void Write(Stream to, ulong value)
    {
        // The cast keeps the low eight bits, and a negative long, seen as ulong, takes all ten
        // bytes.
        for (; value >= 0x80; value >>= 7) to.WriteByte((byte)(value | 0x80));
        to.WriteByte((byte)value);
    }
}
