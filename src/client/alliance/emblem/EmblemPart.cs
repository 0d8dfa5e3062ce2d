using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One of an emblem's white pictures, and the colour that it is seen in.</summary>
internal readonly record struct EmblemPart(Tile Picture, Color Color)
{
    /// <summary>Banner, style and symbol, in the order in which they lie upon each other.</summary>
    public static EmblemPart[] Of(AllianceEmblemData emblem)
    {
        var icons = TextureMgr.Instance.IconSpt;
        return
        [
            new(icons.GetTile("Banner"), AllianceEmblemMgr.GetColor(emblem.banner)),
            new(icons.GetTile("Banner_Graph" + Text(emblem.style)), AllianceEmblemMgr.GetColor(emblem.styleColor)),
            new(icons.GetTile("Banner_Pattern" + Text(emblem.symbol)), AllianceEmblemMgr.GetColor(emblem.symbolColor)),
        ];
    }
}
