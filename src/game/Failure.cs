using Highmarch.Engine;

namespace Highmarch.Play;

/// <summary>What is told to the player when the program ends early.</summary>
internal static class Failure
{
    const int ReadOnly = 30;    // a file system that takes no changes

    /// <summary>One line with what to do, null for a fault of our own.</summary>
    public static string? Plain(Exception? e) => e switch
    {
        null => null,
        PlainError => e.Message,
        IOException when SafeFile.IsFull(e) => $"The disk is full ({e.Message}). Free some space and start again; what was saved before still stands.",
        UnauthorizedAccessException => Closed(e),
        IOException when (e.HResult & 0xFFFF) == ReadOnly => Closed(e),
        DllNotFoundException => $"{Beginning(e)}. ./play installs what the game needs; by hand: apt-get install libfontconfig1 libx11-6 libxext6.",
        FileNotFoundException or DirectoryNotFoundException or InvalidDataException =>
            $"{Beginning(e)}. The game's files are not whole: install it again, or in a checkout bring that file back with git checkout.",
        _ => Plain(e.InnerException),
    };

    static string Closed(Exception e) => $"{Beginning(e)}: allow reading and writing there, or name another folder with --data FOLDER.";

    /// <summary>The first sentence, with the file where it is known; what follows is for programmers.</summary>
    static string Beginning(Exception e)
    {
        var text = e.Message.Split(". ")[0].Split(" or one of its")[0].Split('\n')[0].TrimEnd('.');
        return e is FileNotFoundException { FileName: { } file } && !text.Contains(file) ? $"{text} ({file})" : text;
    }
}
