namespace Highmarch.Client;

/// <summary>An alliance's flag: a banner, a style over it and a symbol, each in its colour of six hexadecimal digits.</summary>
public sealed record AllianceEmblemData
{
    [JasonData("curBanner")] public string? banner;
    [JasonData("curStyle")] public int style;
    [JasonData("curStyleColor")] public string? styleColor;
    [JasonData("curSymbol")] public int symbol;
    [JasonData("curSymbolColor")] public string? symbolColor;

    public AllianceEmblemData() { }

    public AllianceEmblemData(string? banner, int style, string? styleColor, int symbol, string? symbolColor) =>
        (this.banner, this.style, this.styleColor, this.symbol, this.symbolColor) = (banner, style, styleColor, symbol, symbolColor);

    /// <summary>The emblem of an alliance without a flag. It is shared, so never changed.</summary>
    public static AllianceEmblemData Empty { get; } = new();

    public bool IsEmpty => Equals(Empty);

    /// <summary>Reads the server's form; null when there is none.</summary>
    public static AllianceEmblemData? Of(HashObject? node)
    {
        if (node is not { HasChildren: true }) return null;
        var made = new AllianceEmblemData();
        JasonConvertHelper.ParseToObjectOnce(made, node);
        return made;
    }
}
