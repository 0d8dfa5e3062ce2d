using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

// Files, the clearing of them, and the privacy consent.
public sealed partial class Datas
{
    /// <summary>Reads at most that many bytes as UTF-8; a failure is the caller's.</summary>
    public static string readFromFile(string fileName, int count)
    {
        using var file = File.OpenRead(fileName);
        var bytes = new byte[Math.Min(count, file.Length)];
        return Encoding.UTF8.GetString(bytes.AsSpan(0, file.ReadAtLeast(bytes, bytes.Length, false)));
    }

    /// <summary>Writes folder/name.txt as a whole, a copy of what the server holds; false, and the old file stays, when that fails.</summary>
    public static bool writeToFile(byte[] bytes, string fileName, string folder)
    {
        try
        {
            SealedFile.Write($"{folder}/{fileName}.txt", bytes);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning($"{fileName} can't be stored: {e.Message}");
            return false;
        }
    }

    public void PermanentCacheFile(string path) => NativeCaller.PermanentCacheFiles(path);

    /// <summary>Deletes all that the client stored on this machine, except the settings. Each step is tried; the first failure is told at the end.</summary>
    public void clear()
    {
        var data = GameMain.GetApplicationDataSavePath();
        var failures = new List<Exception>();
        foreach (var step in (Action[])[
            LocalCacheDataManager.DeleteAll,
            () => DeleteFolder(applicationTxtDir),
            () => DeleteFolder(data + "/ota"),
            () => ClearDirsFiles(data, "user_"),
            () => (become_user_id, become_password) = ("", ""),
            AssetBundleManager.Instance.ClearAll])
        {
            try
            {
                step();
            }
            catch (Exception e)
            {
                _GlobalLog.Log(" Clear error " + e.Message);
                failures.Add(e);
            }
        }
        if (failures.Count > 0) throw new AggregateException(failures);
    }

    /// <summary>Begins anew with the mails and reports of every player: the server tells them again. Private conversations stay, for nobody else has them.</summary>
    public void clearMailAndReport() => OrLog(" Clear mail And Report error ", MessageDAO.SetAllAside);

    /// <summary>Deletes the subfolders whose names start so; "*" means all.</summary>
    public static void ClearDirsFiles(string folder, string prefix)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var below in Directory.GetDirectories(folder, prefix == "*" ? "*" : prefix + "*")) Directory.Delete(below, true);
    }

    /// <summary>Makes the folder that keeps the consent.</summary>
    public void GetPrivacy() => Directory.CreateDirectory(GameMain.GetPrivacyDataSavaPath());

    private static string PrivacyPolicyFile => GameMain.GetPrivacyDataSavaPath() + "/PrivacyPolicyMenu.txt";

    /// <summary>Stores that the player agrees to the privacy policy.</summary>
    public void GetPrivacyPolicyMenu(string text)
    {
        SafeFile.Write(PrivacyPolicyFile, text);
        _GlobalLog.Log(PrivacyPolicyFile);
    }

    /// <summary>Whether a consent is stored. One that can't be read counts as none.</summary>
    public static bool HasPrivacyPolicy()
    {
        try
        {
            return SafeFile.Read(PrivacyPolicyFile) is { Length: > 0 };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The consent can't be read: " + e.Message);
            return false;
        }
    }

    /// <summary>Takes back the player's consent to the privacy policy.</summary>
    public void PrivacyClear() => OrLog(" Clear PrivacyClear ", () =>
    {
        DeleteFolder(GameMain.GetPrivacyDataSavaPath());
        GetPrivacy();
    });

    private static void DeleteFolder(string path)
    {
        if (Directory.Exists(path)) Directory.Delete(path, true);
    }

    private static void OrLog(string message, Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            _GlobalLog.Log(message + e.Message);
            throw;
        }
    }
}
