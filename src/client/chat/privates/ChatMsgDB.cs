using System.Globalization;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The player's private conversations on this machine: a value on each line, known by its place. A file that can't be read is set aside, and what
/// stands before the damage is kept.
/// </summary>
public static class ChatMsgDB
{
    private const string fileName = "chatMsgs.cpb", oldFileName = "chatMsgs.msgdb", version = "ver.0002";
    private const char Escaped = '\u0001';
    private const int OldestLayout = 0, WithFaces = 1, WithFacesOfLines = 2;

    private static string Folder =>
        Path.Combine(Stage.Current.Services.Files.Data, "user_" + _Global.ToString(Datas.Instance.tvuid()), "world_" + _Global.ToString(Datas.Instance.worldid()));
    private static string Newest => Path.Combine(Folder, fileName);

    public static void DeleteDBFile() => OrLog(() => File.Delete(Newest));

    /// <summary>Stores the conversations. When that fails, the old file stays.</summary>
    public static void WriteData(IReadOnlyCollection<SingleConvData> conversations, int mostLines)
    {
        var text = new StringBuilder();
        Put(version, conversations.Count);
        foreach (var one in conversations)
        {
            var lines = one.chatDatas.TakeLast(mostLines).ToList();
            Put(one.targetId, one.targetName, one.targetAllianceId, one.targetAllianceName, one.targetAvatar, one.targetBadge,
                one.targetAvatarFrame, one.targetChatFrame, one.lastestReadedChatId, one.newestChatId, lines.Count);
            foreach (var line in lines)
                Put(line.chatId, line.chatType, line.chatState, line.userId, line.userName, line.msgContent,
                    line.msgDateTime, line.msgDateTimeHash, line.avatar, line.badge, line.avatarFrame, line.chatFrame,
                    line.allianceName, line.allianceId, line.alliancePosition, line.attachItemId, line.transLate, line.shareReport);
        }
        OrLog(() =>
        {
            byte[] bytes = [.. new UTF8Encoding(true).GetPreamble(), .. Encoding.UTF8.GetBytes(text.ToString())];
            // PERF: asked for with each answer of the server, and a flushed write takes its time.
            if (!File.Exists(Newest) || !File.ReadAllBytes(Newest).AsSpan().SequenceEqual(bytes)) SafeFile.Write(Newest, bytes);
        });

        void Put(params object?[] values)
        {
            foreach (var value in values) text.Append(value is string word ? Escape(word) : Convert.ToString(value, CultureInfo.InvariantCulture)).Append('\n');
        }
    }

    public static List<SingleConvData> ReadData()
    {
        var found = new List<SingleConvData>();
        BeginAnew();
        var path = new[] { Newest, Path.Combine(Folder, oldFileName) }.FirstOrDefault(SafeFile.Exists);
        if (path == null) return found;
        try
        {
            using (var reader = new StreamReader(path, Encoding.UTF8)) Read(reader, path == Newest ? null : OldestLayout, found);
            if (path != Newest) Renew(path, found);
            return found;
        }
        catch (Exception e) when (e is FormatException or OverflowException or EndOfStreamException)
        {
            _GlobalLog.LogWarning("The private conversations are damaged: " + e.Message);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The private conversations can't be read: " + e.Message);
        }
        // Whatever was wrong: the next line that is said would be written over them.
        OrLog(() => SafeFile.SetAside(path));
        return found;
    }

    /// <summary>The oldest file is read once; it would bring back what is deleted from now on.</summary>
    private static void Renew(string old, List<SingleConvData> found)
    {
        WriteData(found, int.MaxValue);
        if (File.Exists(Newest)) OrLog(() => File.Delete(old));
    }

    /// <summary>A player's first use of this machine begins without conversations: what lies there is another one's.</summary>
    private static void BeginAnew()
    {
        var (settings, key) = (Stage.Current.Services.Settings, $"{_Global.ToString(GameMain.Instance.getUserId())}_{_Global.ToString(Datas.Instance.worldid())}_privateChat");
        if (settings.Get(key, 0) == 1) return;
        if (File.Exists(Newest)) OrLog(() => SafeFile.SetAside(Newest));
        settings.Set(key, 1);
    }

    private static void Read(StreamReader reader, int? known, List<SingleConvData> found)
    {
        var layout = known ?? Version(Text());
        for (var left = Number(); left > 0; left--)
        {
            var one = new SingleConvData { targetId = Number(), targetName = Text(), targetAllianceId = Number(), targetAllianceName = Text() };
            if (layout >= WithFaces) (one.targetAvatar, one.targetBadge, one.targetAvatarFrame, one.targetChatFrame) = (Text(), Text(), Text(), Text());
            (one.lastestReadedChatId, one.newestChatId) = (Number(), Number());
            var read = one.lastestReadedChatId;
            for (var lines = Number(); lines > 0; lines--) one.Add(Line(layout));
            one.lastestReadedChatId = read;         // he may not have seen these, nor older ones that had no room: they come again when he opens it
            found.Add(one);
        }

        ChatItemData Line(int layout)
        {
            var line = new ChatItemData { chatId = Number(), chatType = Text() };
            _ = Number();
            (line.chatState, line.userId, line.userName, line.msgContent, line.msgDateTime) = (ChatItemData.ChatStateReaded, Number(), Text(), Text(), Text());
            line.msgDateTimeHash = long.Parse(Text(), CultureInfo.InvariantCulture);
            if (layout >= WithFacesOfLines) (line.avatar, line.badge, line.avatarFrame, line.chatFrame) = (Text(), Text(), Text(), Text());
            (line.allianceName, line.allianceId, line.alliancePosition, line.attachItemId, line.transLate, line.shareReport) =
                (Text(), Number(), Number(), Number(), Text(), Text());
            return line;
        }

        string Text() => Plain(reader.ReadLine() ?? throw new EndOfStreamException("it ends too early"));
        int Number() => Text() is { Length: > 0 } digits ? int.Parse(digits, CultureInfo.InvariantCulture) : 0;
    }

    private static int Version(string line) => line == "ver.ffff" ? OldestLayout
        : line.StartsWith("ver.", StringComparison.Ordinal) ? int.Parse(line.AsSpan(4), CultureInfo.InvariantCulture) : throw new FormatException("it has no version");

    /// <summary>Writes a text in one line: a break in it would move all that follows in the file.</summary>
    private static string Escape(string text) => text.Contains('\n') || text.Contains('\r') || text.StartsWith(Escaped)
        ? Escaped + text.Replace("\\", "\\\\", StringComparison.Ordinal).Replace("\n", "\\n", StringComparison.Ordinal).Replace("\r", "\\r", StringComparison.Ordinal) : text;

    private static string Plain(string line)
    {
        if (!line.StartsWith(Escaped)) return line;
        var text = new StringBuilder();
        for (var i = 1; i < line.Length; i++)
            text.Append(line[i] != '\\' || i + 1 == line.Length ? line[i] : line[++i] switch { 'n' => '\n', 'r' => '\r', var letter => letter });
        return text.ToString();
    }

    private static void OrLog(Action act)
    {
        try
        {
            act();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The private conversations can't be kept: " + e.Message);
        }
    }
}
