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
            else new Game(options).Run();
            return 0;
        }
        catch (Exception e) when (Plain(e) is { } line)
        {
            Console.Error.WriteLine("highmarch: " + line);
            return 2;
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
