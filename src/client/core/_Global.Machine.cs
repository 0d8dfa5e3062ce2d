using Highmarch.Engine;

namespace Highmarch.Client;

// A few services of the machine.
public static partial class _GlobalClient
{
    extension(_Global)
    {
        public static string ApplicationPersistentDataPath => Stage.Home!.Services.Files.Data;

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
}
