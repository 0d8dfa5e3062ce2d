using Highmarch.Engine;

namespace Highmarch.Client;

// The ways in which a part of the news reaches the player's state. Parts that are not told stay as they are.
public sealed partial class UpdateSeed
{
    /// <summary>What becomes of each part of the news, in the order in which it happens.</summary>
    private readonly Action<HashObject>[] steps;

    /// <summary>
    /// Merges an answer. False, and nothing is touched, when it is none. A part that fails costs no other; because the server tells only what has
    /// changed, the whole state is fetched then.
    /// </summary>
    public bool autoUpdateResult(HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"])) return false;
        foreach (var step in steps) Merge(step, reply);
        return true;
    }

    internal void Merge(Action<HashObject> step, HashObject told)
    {
        try
        {
            step(told);
        }
        catch (Exception e)
        {
            isUnsound = true;
            Stage.Current.Report(e);
        }
    }

    /// <summary>A step that hands one part of a reply, if it is there, to the method that merges it.</summary>
    private static Action<HashObject> With(string key, Action<HashObject> merge) => reply =>
    {
        if (reply[key] is { } told) merge(told);
    };

    /// <summary>A step that runs only when the answer has a flag of this name, and it is set.</summary>
    private static Action<HashObject> WhenOn(string key, Action act) => reply =>
    {
        if (_Global.GetBoolean(reply[key])) act();
    };

    /// <summary>A step that puts parts of a reply into the player's tree just as they were told.</summary>
    private Action<HashObject> Copy(params string[] keys) => reply =>
    {
        foreach (var key in keys)
            if (reply[key] is { } told) seed[key] = told;
    };

    /// <summary>Takes a part, and tells somebody who reads it from the state.</summary>
    private Action<HashObject> Copy(string key, Action<HashObject> then) => With(key, told =>
    {
        seed[key] = told;
        then(told);
    });

    /// <summary>Takes a part, or forgets it when it is told no more.</summary>
    private Action<HashObject> Store(string key) => reply => seed[key] = reply[key];

    /// <summary>Takes a value into the node that is there, which others may hold.</summary>
    private Action<HashObject> CopyValue(params string[] keys) => reply =>
    {
        foreach (var key in keys)
            if (reply[key] is { } told) seed.Make(key).Value = told.Value;
    };

    private Action<HashObject> CopyNumber(string key, params string[] to) => With(key, told => seed.Make(to).Value = _Global.INT64(told));

    /// <summary>Takes the children that are told; the others stay.</summary>
    private Action<HashObject> CopyChildren(string key) => With(key, told => Take(seed.Make(key), told));

    /// <summary>A step that puts a child of one part of a reply into the player's tree, and then tells whoever needs to know.</summary>
    private Action<HashObject> CopyChild(string key, string child, Action? then = null) => reply =>
    {
        if (reply.At(key, child) is not { } told) return;
        seed.Make(key)[child] = told;
        then?.Invoke();
    };

    private static void Take(HashObject to, HashObject told)
    {
        foreach (var (name, node) in told) to[name] = node;
    }

    private static void Notify(string notice, object? body = null) => MenuMgr.Instance?.sendNotification(notice, body);

    /// <summary>The number in a name: 12 in "city12". Any other name fails with a <see cref="FormatException"/>.</summary>
    private static int IdIn(string name, string prefix) =>
        name.StartsWith(prefix, StringComparison.Ordinal) ? _Global.INT32(name[prefix.Length..]) : throw new FormatException($"\"{name}\" does not begin with \"{prefix}\".");
}
