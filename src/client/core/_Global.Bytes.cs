using System.Security.Cryptography;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

// Digests, message bytes and a few services of the machine.
public static partial class _Global
{
    public static string ApplicationPersistentDataPath => Stage.Home!.Services.Files.Data;

#pragma warning disable CA5351 // servers and file lists expect this digest; no secret depends on it
    /// <summary>32 lower-case hexadecimal digits of the text's UTF-8 bytes.</summary>
    public static string GetMD5Hash(string text) => GetMD5Hash(Encoding.UTF8.GetBytes(text));

    public static string GetMD5Hash(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>Of what is left of the stream.</summary>
    public static string GetMD5Hash(Stream stream) => Convert.ToHexStringLower(MD5.HashData(stream));
#pragma warning restore CA5351

    public static byte[] SerializePBMsg2Bytes(PBMessage message) => message.ToBytes();

    public static string SerializePBMsg2Base64Str(PBMessage message) => Convert.ToBase64String(message.ToBytes());

    /// <summary>Reads a message; bytes that hold none fail, and so does null.</summary>
    public static T DeserializePBMsgFromBytes<T>(byte[] bytes) where T : PBMessage, new()
    {
        ArgumentNullException.ThrowIfNull(bytes);
        return PBMessage.FromBytes<T>(bytes);
    }

    /// <summary>Sets up the log as the build demands; in a debug build all lines go to the log file too.</summary>
    public static void InitLog()
    {
        _GlobalLog.IsShowLog = BuildSetting.DebugMode != 0;
        _GlobalLog.LogCallback = message => LogTools.Instacne.SaveLog("log-normal:" + message);
        _GlobalLog.LogWarningallback = message => LogTools.Instacne.SaveLog("log-waring:" + message);
        _GlobalLog.LogErrorCallback = message => LogTools.Instacne.SaveLog("log-error:" + message);
    }

    /// <summary>A number from min to below max. It comes from the clock: two calls at the same moment give the same.</summary>
    public static int GetRandNumber(int min, int max)
    {
        var now = System.DateTime.Now.Ticks;
        return new Random((int)now | (int)(now >> 32)).Next(min, max);
    }

    /// <summary>Whether a disk was full: ERROR_DISK_FULL, ERROR_HANDLE_DISK_FULL, or ENOSPC elsewhere.</summary>
    public static bool IsDiskFullException(IOException error) => (error.HResult & 0xffff) is 112 or 39 || !OperatingSystem.IsWindows() && error.HResult == 28;
}
