using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// Who lives by what he earns, and asks the realm for much in a short time.
internal sealed partial class Wanderer
{
    private const int Unanswered = 100;         // frames

    /// <summary>Nothing comes to him as a gift when a deed needs it.</summary>
    public bool IsAlone { get; init; }

    /// <summary>From now on he asks without a connection: months take a quarter of the time.</summary>
    public void AskDirectly() => game.Prompt!.Short = new DirectLine(() => realm.Realm);

    /// <summary>He asks without a connection in each deed, but for answers that get lost on it. On a busy machine he would wait for other threads most of the time.</summary>
    public bool AsksDirectly { get; init; }

    /// <summary>A deed by its name; false when it is impossible now.</summary>
    public bool Try(string name)
    {
        Begin();
        run = game.Stage.Has<GameMain>();
        try
        {
            return Book(name, () => all.First(deed => deed.Name == name).Do(this));
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            return false;           // the player of chance tells what is wrong with a page
        }
        finally
        {
            GoHome();
        }
    }

    /// <summary>Posts what a screen of the client posts when its button is pressed. False when the realm refuses it.</summary>
    public bool Send(string endpoint, params (string Name, object Value)[] fields)
    {
        var form = new Client.Form();
        foreach (var (name, value) in fields) form.Add(name, _Global.GetString(value));
        bool? answer = null;
        return Book(endpoint, () =>
        {
            VeskNet.shortRequest(endpoint, form, _ => answer = true, why => (answer, _) = (false, Note(endpoint, why)), forceNoConnectMenu: true);
            return Answered(() => answer);
        });
    }

    /// <summary>The same for what is asked by a message.</summary>
    public bool Send(string endpoint, PBMessage message)
    {
        bool? answer = null;
        return Book(endpoint, () =>
        {
            VeskNet.RequestForGPB(endpoint, message, _ => answer = true, why => (answer, _) = (false, Note(endpoint, why)), forceNoConnectMenu: true);
            return Answered(() => answer);
        });
    }

    /// <summary>What the realm has refused him, how often, and why the last time.</summary>
    public SortedDictionary<string, (int Times, string Why)> Refusals { get; } = new(StringComparer.Ordinal);

    private bool Note(string endpoint, string[] why)
    {
        Refusals[endpoint] = (Refusals.GetValueOrDefault(endpoint).Times + 1, string.Join(' ', why));
        return false;
    }

    private bool Answered(Func<bool?> answer)
    {
        for (var frames = 0; answer() == null && frames < Unanswered; frames++) game.Step();
        return answer() == true;
    }

    /// <summary>Time passes, and the client learns of it when it next asks.</summary>
    public void Pass(double seconds) => Book("time", () =>
    {
        realm.Clock.Pass(seconds);
        return true;
    });

    /// <summary>He starts the client anew, as on a new day.</summary>
    public void SignIn()
    {
        game.Restart();
        Silence();
    }
}
