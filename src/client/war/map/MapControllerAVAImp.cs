namespace Highmarch.Client;

/// <summary>What the map of the war asks of the server. The overlay tells that it waits.</summary>
public sealed class MapControllerAVAImp
{
    private const string Endpoint = "ava.php";

    /// <summary>Fetches the marches that others have under way. They come for the whole map, whatever the tile.</summary>
    public void showAVATileMarchLines(int tileID) => Ask(new() { cmd = 3, subcmd = 7, marchLine = new() }, newListcallback);

    /// <summary>Marches that are not told any more stay until their time is over.</summary>
    public void newListcallback(byte[]? data)
    {
        if (data == null) return;
        foreach (var line in _Global.DeserializePBMsgFromBytes<PBMsgAVAMarchLineList>(data).marchLineList)
            AvaMarchController.instance.AddMarch(PBMsgMarchInfo.Of(line));
    }

    private static void Ask(PBMsgReqAVA request, GpbOk ok)
    {
        Wait(true);
        VeskNet.RequestForGPB(Endpoint, request, data =>
        {
            Wait(false);
            ok(data);
        }, errors =>
        {
            Wait(false);
            ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_" + errors.ElementAtOrDefault(1)));
        }, true);
    }

    private static void Wait(bool on) => MenuMgr.Instance?.setAvaWaitingLabelVisiable(on);
}
