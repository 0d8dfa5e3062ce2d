/*
 * Opens the realm on this machine from the command line's options. Serve calls Start, prints the
 * address and blocks its thread until an end signal sets the event. Whoever calls Start directly
 * owns the realm it returns and has to dispose of it.
 */
using System.Net.Sockets;
using Highmarch.Engine;
using Highmarch.Realm;

namespace Highmarch.Play;

/// <summary>The realm on this machine.</summary>
internal static class OwnRealm
{
    public static Realm.Realm Start(Options options, ContentFiles files, FileLog log)
    {
        WholeContent.Check(files.Root);
        try
        {
            return Realm.Realm.Start(new RealmOptions
            {
                Data = Path.Combine(files.Data, "realm"), Content = files.Root, Port = options.Port, Demo = options.Demo,
                Tutorial = options.Tutorial, Guides = options.Tutorial != null, Log = line => log.Write(LogKind.Line, "Realm: " + line),
                Tell = Console.WriteLine,
            });
        }
        catch (Exception e) when (options.Port > 0 && e is SocketException or IOException { InnerException: not null })    // a file that fails has no cause behind it
        {
            // Only a port that was asked for can be blamed: with port 0 the same exceptions pass
            // on unchanged.
            throw new PlainError($"The realm cannot open port {options.Port} ({e.Message.TrimEnd('.')}): name another with --port, or leave that out.", e);
        }
    }

    /// <summary>Serves until the process is told to end.</summary>
    public static void Serve(Options options, ContentFiles files, FileLog log)
    {
        using var realm = Start(options, files, log);
        using var end = new ManualResetEventSlim();
        // Disposal runs in reverse order: the signals go before the event they set, and the realm
        // goes last.
        using var signals = new EndSignals(end.Set);
        Console.WriteLine($"The realm is open at {realm.Address}. Play there with --server {realm.Address}; Ctrl+C closes it.");
        end.Wait();
    }
}
