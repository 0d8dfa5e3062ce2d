using Highmarch.Engine;

namespace Highmarch.Client;

// Texts that can be fetched again, in files.
public sealed partial class Utility
{
    /// <summary>"" when there is no such file. One that can't be read is thrown away.</summary>
    public static string ReadFromFile(string path)
    {
        try
        {
            return SafeFile.Read(path) ?? "";
        }
        catch (IOException)
        {
            File.Delete(path);
            return "";
        }
    }

    /// <summary>Writes a file. When that fails, the old one stays.</summary>
    public static void WriteToFile(string path, string content)
    {
        try
        {
            SafeFile.Write(path, content);
        }
        catch (IOException e)
        {
            _GlobalLog.LogWarning($"{path} is not written: {e.Message}");
        }
    }
}
