using ProtoBuf;
using ProtoBuf.Serializers;

namespace Highmarch.Rules;

/// <summary>
/// Lets protobuf-net read and write a message by the message's own code.
/// PERF: left to itself it studies each class and compiles code for it, which takes the length of a frame at each class's first message.
/// </summary>
public sealed class MessageCodec<T> : ISerializer<T> where T : PBMessage
{
    public static readonly MessageCodec<T> Instance = new();

    public SerializerFeatures Features => SerializerFeatures.CategoryMessage | SerializerFeatures.WireTypeString;

    public T Read(ref ProtoReader.State state, T value)
    {
        value ??= Activator.CreateInstance<T>();
        int tag;
        while ((tag = state.ReadFieldHeader()) > 0)
            if (!value.ReadField(ref state, tag)) state.AppendExtensionData(value);
        return value;
    }

    public void Write(ref ProtoWriter.State state, T value)
    {
        value.WriteFields(ref state);
        state.AppendExtensionData(value);
    }
}
