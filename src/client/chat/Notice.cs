namespace Highmarch.Client;

/// <summary>News of the realm: a sale, an event.</summary>
public sealed record Notice
{
    public int SaleId { get; init; }
    public string Title { get; init; } = "";
    public int Sort { get; init; }
    /// <summary>A link word, or "url:" and an address. "" leads nowhere.</summary>
    public string Destination { get; init; } = "";
    public string Param { get; init; } = "";
    public string Detail { get; init; } = "";
    public string Image { get; init; } = "";
    public string EmbedImage { get; init; } = "";
    /// <summary>How long it stands before the next one comes.</summary>
    public int Seconds { get; init; }
    public bool IsUrgent { get; init; }

    internal static Notice Read(HashObject told)
    {
        return new()
        {
            SaleId = Number("saleId"), Title = Text("title"), Sort = Number("sort"), Destination = Text("destination"), Param = Text("desParams"), Detail = Text("detail"),
            Image = Text("imgFile"), EmbedImage = Text("embedImage"), Seconds = Number("rollSeconds"), IsUrgent = Number("urgent") == 1,
        };

        string Text(string key) => _Global.GetString(told[key]);
        int Number(string key) => _Global.INT32(told[key]);
    }

    /// <summary>Goes where it leads.</summary>
    public void Follow()
    {
        const string Address = "url:";
        VeskNet.SendNoticeBI(SaleId);
        if (Destination.StartsWith(Address, StringComparison.Ordinal))
            Linker.OpenUrl(Destination[Address.Length..].Replace("$$USERID$$", _Global.ToString(Datas.Instance.tvuid()), StringComparison.Ordinal));
        else Linker.DefaultActionHandler(Destination, Param);
    }
}
