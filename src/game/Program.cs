/*
 * Reads the command line, then prints the help, serves the realm alone or runs the game. Run
 * chooses the folders, opens the log and records there whatever fails before throwing it on to
 * Main. Main turns the outcome into an exit code: 0 for a normal end, 2 for a failure that
 * Failure.Plain can put into a line, 1 for any other.
 */
using Highmarch.Engine;

namespace Highmarch.Play;

internal static class Program
{
    static int Main(string[] words)
    {
        try
        {
            var options = Options.Read(words);
            if (options.Help) Console.WriteLine(Options.HelpText);
            else Run(options);
            return 0;
        }
        catch (Exception e)
        {
            var line = Failure.Plain(e);
            Console.Error.WriteLine("highmarch: " + (line ?? $"a fault of the game ended it ({e.GetType().Name}: {e.Message}). The log file tells more."));
            return line != null ? 2 : 1;
        }
    }

    static void Run(Options options)
    {
        SpareMemory.KeepLittle();
        // A single screen looks the same on every machine: no settings of the player, and none are left behind.
        var passing = options.Alone && options.Data == null ? Passing() : null;
        try
        {
            // The first one given wins: --data, then the passing folder, then the demo's. Null
            // stands for the player's usual folders; otherwise the cache goes into a subfolder of
            // the chosen one.
            var own = options.Data ?? passing ?? (options.Demo ? Path.Combine(Folders.Data, "demo") : null);
            var files = new ContentFiles(Folders.Content, own ?? Folders.Data, own == null ? Folders.Cache : Path.Combine(own, "cache"));
            using var only = SafeFile.Hold(files.Data);
            using var log = new FileLog(Path.Combine(files.Data, "highmarch.log"));
            AppDomain.CurrentDomain.UnhandledException += (_, e) => log.Write(LogKind.Exception, "A worker ended the program.", $"{e.ExceptionObject}");
            TaskScheduler.UnobservedTaskException += (_,
                e) => log.Write(LogKind.Warning, $"Nobody waited for a task that failed: {e.Exception.InnerException?.Message}", e.Exception.ToString());
            try
            {
                if (options.RealmOnly) OwnRealm.Serve(options, files, log);
                else
                {
                    using var game = new Game(options, files, log);
                    game.Run();
                }
            }
            catch (Exception e)
            {
                // This catch sits inside the log's scope; by the time Main sees the exception, the
                // log is already disposed of.
                if (Failure.Plain(e) is { } line) log.Write(LogKind.Line, "The end: " + line);
                else log.Write(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.ToString());
                throw;
            }
        }
        finally
        {
            // The log and the hold belong to the try block, so both are disposed of before the
            // folder they lie in is deleted.
            if (passing != null) Directory.Delete(passing, true);
        }
    }

    static string Passing()
    {
        try
        {
            return Directory.CreateTempSubdirectory("highmarch").FullName;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException && !SafeFile.IsFull(e))
        {
            throw new PlainError($"The folder {Path.GetTempPath()} cannot be written: allow that, or name another with --data FOLDER.", e);
        }
    }
}
