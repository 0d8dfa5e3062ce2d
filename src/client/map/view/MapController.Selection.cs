namespace Highmarch.Client;

// The chosen tile, and the one that somebody wants to be shown.
public sealed partial class MapController
{
    private (int X, int Y)? selectedTileName;
    private (int X, int Y)? searched;

    /// <summary>The tile that is chosen now; null for none.</summary>
    public (int X, int Y)? Selected => selectedTileName;

    private void Select(int x, int y, int type)
    {
        selectedTileName = (x, y);
        Lay(selectedTile, x, y, type);
        Lay(tileHighlight, x, y, type);
    }

    private void Unselect()
    {
        selectedTileName = null;
        selectedTile?.Object.Active = false;
        tileHighlight?.Object.Active = false;
    }

    public void highlightTiles(int x, int y, int type) => Lay(tileHighlight, x, y, type);

    /// <summary>Brings a tile into the middle and marks it.</summary>
    public void search(int x, int y)
    {
        StopDrag();
        (pendingTap, lastHitName) = (null, null);
        HidePopup();
        recenterMapWithCoor(x, y);
        show();
        repaint(false);
        searched = (x, y);
        highlightSearchedTile();
    }

    /// <summary>Marks the tile as soon as the map shows it.</summary>
    public void setSearchedTileToHighlight(int x, int y) => searched = (x, y);

    private void highlightSearchedTile()
    {
        if (searched is not { } tile || !IsInView(tile.X, tile.Y)) return;
        var record = tiles.getTileInfoData(tile.X, tile.Y);
        if (record != null) searched = null;                // until then nobody knows how large it is
        if (tile.X >= 1 && tile.Y >= 1) highlightTiles(tile.X, tile.Y, _Global.INT32(record?["tileType"]));
    }
}
