namespace Highmarch.Client.Tests;

/// <summary>A ruler with knights and gear to whom guides are shown.</summary>
public abstract class GuideTest : PlayedScreensTest
{
    protected static NewFteMgr Guides => NewFteMgr.Instance;
    protected static NewFteDialog? Speaker => NewFteDisplayMgr.Instance.Dialog;
    protected string Reported =>
        string.Join(", ", Server.Asked
            .Where(request => request.Endpoint == "knightGearFte.php")
            .Select(request => $"{request.Fields["act"]} {request.Fields.GetValueOrDefault("step")}".Trim())
            .Skip(1));

    /// <summary>The server knows of those guides that these are done, and of one that is not.</summary>
    protected void Begin(params int[] done)
    {
        var steps = string.Join(',', done.Select(id => $"\"g{id}\":1").Append("\"g1\":0"));
        Server.Answer = endpoint => endpoint == "knightGearFte.php" ? """{"ok":true,"steps":{""" + steps + "}}" : """{"ok":true}""";
        Guides.InitDatas();
        Frames();
    }

    /// <summary>Reads a card to its end, clicking where the gear lies on many screens.</summary>
    protected void Read(string key)
    {
        Frames();
        Assert.Equal(Text(key), Speaker!.guiderContent.wholeText);
        Play("click 320,770 frames 60 click 320,770");
    }
}
