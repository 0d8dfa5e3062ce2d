using Highmarch.Engine;
using Chests = Highmarch.Rules.PBData.PBMsgResMystryChest;

namespace Highmarch.Client;

/// <summary>
/// Brings the client's list of chests up to date and keeps it as a file. It may run on a worker, to which the list then belongs.
/// Who gives it up in time can be sure that it writes nothing any more.
/// </summary>
internal sealed class ChestLoad(byte[] answer, Chests? own, string file)
{
    private const int Open = 0, Committed = 1, GivenUp = 2;

    private int state;

    /// <summary>The version in the file, 0 when nothing was written. To be read when it has run.</summary>
    public long SavedVersion { get; private set; }

    /// <summary>False when it is too late: it ends at any moment, and its result counts.</summary>
    public bool GiveUp() => Interlocked.CompareExchange(ref state, GivenUp, Open) != Committed;

    public Chests Run()
    {
        var (list, isNews) = Chests.Merge(own, Read(answer));
        if (Interlocked.CompareExchange(ref state, Committed, Open) == Open && isNews) Save(list!);
        return list ?? new();
    }

    /// <summary>Reads a list of chests; null when the bytes are no such list.</summary>
    public static Chests? Read(byte[]? bytes)
    {
        if (bytes == null) return null;
        try
        {
            return _Global.DeserializePBMsgFromBytes<Chests>(bytes);
        }
        catch (Exception e) when (e is ProtoBuf.ProtoException or IOException or OverflowException)
        {
            _GlobalLog.LogWarning("A list of chests cannot be read: " + e.Message);
            return null;
        }
    }

    private void Save(Chests list)
    {
        try
        {
            SealedFile.Write(file, list.ToBytes());
            SavedVersion = list.version;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The list of chests cannot be kept: " + e.Message);
        }
    }
}
