namespace Highmarch.Client;

// The servers that the client knows, and the selected one. An address is its two parts with the world's number between them.
public static partial class VeskNet
{
    /// <summary>Replaces the server table by the configuration's list.</summary>
    public static void initiateDebugServer(HashObject? node)
    {
        State.debugServers = [];
        for (var i = 0; node?[_Global.ap + i] is { } entry; i++)
            AddServer(_Global.GetString(entry["name"]), _Global.GetString(entry["subDomain"]), _Global.GetString(entry["mainDomain"]));
    }

    public static IReadOnlyDictionary<string, HashObject> DebugServers() => State.debugServers;

    /// <summary>Goes on with the address that the server told, as the release server.</summary>
    public static void initByServerSetting(string? subDomain, string? mainDomain)
    {
        if (subDomain == null || mainDomain == null) return;
        if (!MayTravel($"{subDomain}1{mainDomain}"))
        {
            _GlobalLog.LogWarning("The server names an address that is not enciphered; the client stays where it is.");
            return;
        }
        AddServer(URL_US_OFFICIAL, subDomain, mainDomain);
        selectServer(URL_US_OFFICIAL);
    }

    public static void selectServer(string serverName)
    {
        var entry = State.debugServers[serverName];
        State.selectedServer = serverName;
        SetSelectServer(entry["subDomain"]?.Value as string, entry["mainDomain"]?.Value as string);
    }

    /// <summary>Takes an address that is in no table.</summary>
    public static void SetSelectServer(string? tempSubDomain, string? tempMainDomain)
    {
        (State.subDomain, State.mainDomain) = (tempSubDomain, tempMainDomain);
        State.baseUrl = State.selectedServerURL = $"{tempSubDomain}{tempMainDomain}ajax/";
    }

    private static void AddServer(string name, string subDomain, string mainDomain) =>
        State.debugServers[name] = new() { ["mainDomain"] = new(mainDomain), ["subDomain"] = new(subDomain), ["name"] = new(name) };

    /// <summary>Whether a request may go there: its ids and passwords travel in clear only on this machine or to a server of the configuration.</summary>
    private static bool MayTravel(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var to)) return false;
        return to.Scheme == Uri.UriSchemeHttps || to.Scheme == Uri.UriSchemeHttp && (to.IsLoopback
            || Belongs(url, Connection.Instance.SubDomain, Connection.Instance.MainDomain)
            || State.debugServers.Values.Any(server => Belongs(url, _Global.GetString(server["subDomain"]), _Global.GetString(server["mainDomain"]))));
    }

    private static bool Belongs(string url, string subDomain, string mainDomain) =>
        subDomain != "" && url.StartsWith(subDomain, StringComparison.Ordinal)
        && url.AsSpan(subDomain.Length).TrimStart("0123456789").StartsWith(mainDomain, StringComparison.Ordinal);
}
