using System.Text;

namespace Highmarch.Client;

/// <summary>Cuts a stream of JSON objects that follow each other without any mark between them.</summary>
internal sealed class NoticeBuffer(int longest)
{
    private readonly List<byte> bytes = [];
    private int depth;
    private bool quoted, escaped;

    /// <summary>The objects that these bytes complete. What stands between objects is skipped, and so is one that grows too long.</summary>
    public IEnumerable<string> Add(ReadOnlyMemory<byte> more)
    {
        for (var i = 0; i < more.Length; i++)
        {
            var letter = more.Span[i];
            if (depth == 0 && letter != '{') continue;
            if (bytes.Count < longest) bytes.Add(letter);
            if (!Closes(letter)) continue;
            if (bytes.Count < longest) yield return Encoding.UTF8.GetString([.. bytes]);
            bytes.Clear();
        }
    }

    private bool Closes(byte letter)
    {
        if (quoted)
        {
            if (!escaped && letter == '"') quoted = false;
            escaped = !escaped && letter == '\\';
            return false;
        }
        if (letter == '"') quoted = true;
        else if (letter == '{') depth++;
        else if (letter == '}') return --depth == 0;
        return false;
    }
}
