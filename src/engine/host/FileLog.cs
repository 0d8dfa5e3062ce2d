using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Highmarch.Engine;

/// <summary>The log file: version and system on top, then a line for each message. What looks like a secret is blacked out.</summary>
public sealed partial class FileLog : ILog, IDisposable
{
    const long Most = 5_000_000;

    [ThreadStatic] static bool telling;
    readonly Lock gate = new();
    readonly FileStream? file;

    /// <summary>Starts a new file; the one before is kept beside it as "….old.log".</summary>
    public FileLog(string path)
    {
        try
        {
            if (File.Exists(path)) File.Move(path, System.IO.Path.ChangeExtension(path, ".old.log"), true);
            file = SafeFile.Create(path, FileShare.ReadWrite | FileShare.Delete);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"There will be no log file: {e.Message}");
        }
        Write(LogKind.Line, $"Highmarch {Version}, {RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}, "
            + $"{RuntimeInformation.FrameworkDescription}, {Environment.ProcessorCount} cores, "
            + $"{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20} MB");
    }

    public static string Version { get; } = typeof(FileLog).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "?";

    public event Action<LogLine>? Written;

    public void Write(LogKind kind, string text, string stack = "")
    {
        Append(kind, text, stack);
        if (telling) return;   // what a listener writes is not told to it again
        telling = true;
        try
        {
            Written?.Invoke(new(kind, text, stack));
        }
        catch (Exception e)
        {
            Append(LogKind.Exception, "A listener of the log failed: " + e.Message, e.StackTrace ?? "");
        }
        finally
        {
            telling = false;
        }
    }

    void Append(LogKind kind, string text, string stack)
    {
        if (file == null) return;
        var line = new StringBuilder(DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture)).Append(' ');
        if (kind != LogKind.Line) line.Append(kind.ToString().ToUpperInvariant()).Append(' ');
        line.Append(Secret().Replace(text, "$1***"));
        if (stack != "") line.Append('\n').Append(stack.TrimEnd());
        var bytes = Encoding.UTF8.GetBytes(line.Append('\n').ToString());
        lock (gate)
            try
            {
                if (file.CanWrite && file.Length < Most) file.Write(bytes);
            }
            catch (IOException)
            {
                // A full disk costs the log, not the game.
            }
    }

    // A name that holds one of these words, then = or :, then the value in or without quotes.
    [GeneratedRegex("""([\w-]*(?:passw|pwd|token|secret|session|signature|cookie|authorization|e-?mail)[\w-]*["']?\s*[=:]\s*["']?(?:Bearer )?)[^\s"'&,;}]+""", RegexOptions.IgnoreCase
        | RegexOptions.CultureInvariant)]
    private static partial Regex Secret();

    public void Dispose()
    {
        lock (gate) file?.Dispose();
    }
}
