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
        catch (Exception e) when (Plain(e) is { } line)
        {
            Console.Error.WriteLine("highmarch: " + line);
            return 2;
        }
    }

    static void Run(Options options)
    {
        // A single screen looks the same on every machine: no settings of the player, and none are left behind.
        var own = options.Screen != null && options.Data == null ? Directory.CreateTempSubdirectory("highmarch").FullName : options.Data;
        try
        {
            var files = new ContentFiles(Folders.Content, own ?? Folders.Data, own == null ? Folders.Cache : Path.Combine(own, "cache"));
            using var only = OnlyOne(files.Data);
            using var log = new FileLog(Path.Combine(files.Data, "highmarch.log"));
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
                log.Write(LogKind.Exception, e.Message, e.ToString());
                throw;
            }
        }
        finally
        {
            if (own != options.Data) Directory.Delete(own!, true);
        }
    }

    /// <summary>Two programs would overwrite each other's players and settings.</summary>
    static FileStream OnlyOne(string data)
    {
        try
        {
            return new(Path.Combine(data, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e)
        {
            throw new PlainError($"Highmarch runs already with the folder {data}: close it, or name another folder with --data.", e);
        }
    }

    /// <summary>What to tell the player, null for a fault of our own.</summary>
    static string? Plain(Exception? e) => e switch
    {
        null => null,
        PlainError => e.Message,
        DllNotFoundException => $"A system library is missing ({e.Message.Split('\n')[0]}). ./play installs what the game needs; by hand: apt-get install libfontconfig1 libx11-6 libxext6.",
        _ => Plain(e.InnerException),
    };
}
