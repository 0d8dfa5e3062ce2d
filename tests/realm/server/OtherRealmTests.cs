using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>One machine plays on several realms, its own and a friend's, and has the same number on both.</summary>
public sealed class OtherRealmTests : IDisposable
{
    private readonly TestRealm own = new(), friends = new();
    private readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose()
    {
        own.Dispose();
        friends.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>Both count letters from 1. Whoever had twenty from one realm would get none of the first twenty of the other, nor the gifts in them.</summary>
    [Fact]
    public void LettersOfEachRealmComeAndStay()
    {
        friends.Clock.Pass(60);
        Play(own, () => own.Realm.Do(turn =>
        {
            for (var i = 0; i < 20; i++) Mail.Send(turn, 0, 1, "At home", "All is well.");
        }), "At home");
        Play(friends, () => friends.Realm.Do(turn => Mail.Send(turn, 0, 1, "Among friends", "For you.", new Dictionary<int, long> { [3] = 1 })), "Among friends");
        Play(own, () => { }, "At home");
    }

    /// <summary>A friend's disk has failed, and his realm goes on from the backup of the day before: it writes its letters under numbers that the client knows.</summary>
    [Fact]
    public void LettersComeFromARealmThatWasPutBack()
    {
        var backup = Path.Combine(folder, "backup");
        Get("The day before");
        friends.Restart(() => Copy(friends.Folder, backup));
        Get("Lost", "Lost, too", "And this");
        friends.Clock.Pass(60);
        friends.Restart(() =>
        {
            Directory.Delete(friends.Folder, true);
            Copy(backup, friends.Folder);
        });
        using (var first = new RunningGame(friends, folder: folder))
        {
            first.UntilCity();
            first.Play(35);         // with the first news the realm sees it
        }
        Get("After the fire");

        void Get(params string[] subjects)
        {
            using var game = new RunningGame(friends, folder: folder);
            game.UntilCity();
            friends.Realm.Do(turn =>
            {
                foreach (var subject in subjects) Mail.Send(turn, 0, 1, subject, "");
            });
            game.Until(subjects[^1], () => Stored().Contains(subjects[^1]), 90);
        }
    }

    private static void Copy(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    private void Play(TestRealm realm, Action meanwhile, string subject)
    {
        using var game = new RunningGame(realm, folder: folder);
        game.UntilCity();
        meanwhile();
        game.Until(subject, () => Stored().Contains(subject), 90);
        Assert.Equal(subject, string.Join(' ', Stored().Intersect(["At home", "Among friends"])));
        game.Client.Desktop.Close();
        game.Play(0.1);
    }

    private static HashSet<string> Stored()
    {
        Message.Instance.ShowList("inbox", 4, (_, _) => { }, false, null, true, true);
        return [.. Enumerable.Range(0, Message.Instance.getHeadersCount(Message.INBOX_TYPE))
            .Select(at => _Global.GetString(Message.Instance.getMessageHeader(Message.INBOX_TYPE, at)?["subject"]))];
    }
}
