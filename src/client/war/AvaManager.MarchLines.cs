using System.Security.Cryptography;
using ProtoBuf;

namespace Highmarch.Client;

// Marches of the war come one by one, each enciphered.
public sealed partial class AvaManager
{
    /// <summary>Takes over marches that are told as texts. One that cannot be read is told in the log; the others are taken.</summary>
    public void NewLine(IEnumerable<string> lines)
    {
        foreach (var line in lines)
            try
            {
                AvaMarchController.instance.OnMarchReceive(_Global.DeserializePBMsgFromBytes<PBMsgMarchInfo>(DESHelper.DESDeCodeBytes_AES(line)));
            }
            catch (Exception e) when (e is ProtoException or IOException or OverflowException or FormatException or CryptographicException)
            {
                _GlobalLog.LogWarning("A march of the war cannot be read: " + e.Message);
            }
    }
}
