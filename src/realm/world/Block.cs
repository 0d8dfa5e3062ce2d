namespace Highmarch.Realm;

/// <summary>What lies by nature on one of the land's squares of 5 x 5 tiles. Tiles are counted along its rows, from 0; -1 stands for none.</summary>
/// <param name="City">One city at most, three tiles at least from the next one.</param>
/// <param name="Deposits">Two tiles on which goods are found in turn; -1, -1 in every second block.</param>
/// <param name="Fields">The wild tiles that belong to the city, as bits.</param>
internal readonly record struct Block(int Id, int City, int Camp, (int First, int Second) Deposits, int Fields)
{
    public const int Side = 5, Tiles = Side * Side, Columns = Terrain.Size / Side, Count = Columns * Columns;

    public int Left => (Id - 1) % Columns * Side;
    public int Top => (Id - 1) / Columns * Side;

    public static int IdOf(int x, int y) => (y - 1) / Side * Columns + (x - 1) / Side + 1;

    public static int TileOf(int x, int y) => (y - 1) % Side * Side + (x - 1) % Side;

    public (int X, int Y) Place(int tile) => (Left + 1 + tile % Side, Top + 1 + tile / Side);

    public static Block At(int x, int y) => Of(IdOf(x, y));

    public static Block Of(int id)
    {
        var block = Home(id);
        var city = block.City;
        var camp = Chance.Below(5, id, 13) < 2 ? Chance.Below(Tiles, id, 14) : -1;
        if (camp >= 0 && (camp == city || block.IsQuiet(camp))) camp = -1;
        block = block with { Camp = camp, Deposits = Chance.Below(2, id, 15) == 0 ? (-1, -1) : (block.Deposit(city, camp, -1), 0) };
        if (block.Deposits.First >= 0) block = block with { Deposits = (block.Deposits.First, block.Deposit(city, camp, block.Deposits.First)) };
        if (block.Deposits.Second < 0) block = block with { Deposits = (-1, -1) };
        return city < 0 ? block : block with { Fields = block.FieldsAround(city) };
    }

    /// <summary>PERF: the block with nothing but its city, for whoever goes through many.</summary>
    public static Block Home(int id)
    {
        var city = Chance.Below(5, id, 10) == 0 ? -1 : (Chance.Below(3, id, 11) + 1) * Side + Chance.Below(3, id, 12) + 1;
        var block = new Block(id, city, -1, (-1, -1), 0);
        return city >= 0 && block.IsQuiet(city) ? block with { City = -1 } : block;
    }

    private bool IsQuiet(int tile) => Place(tile) is var (x, y) && Clearings.IsQuiet(x, y);

    private int Deposit(int city, int camp, int other)
    {
        for (var i = 0; i < 6; i++)
            if (Chance.Below(Tiles, Id, 20 + i) is var tile && tile != city && tile != camp && tile != other && !IsQuiet(tile)
                && Place(tile) is var (x, y) && Terrain.Kind(x, y) != Constant.TileType.BOG) return tile;
        return -1;
    }

    /// <summary>Up to three of the tiles around the city; it never stands at the block's edge.</summary>
    private int FieldsAround(int city)
    {
        var fields = 0;
        for (var i = Chance.Below(4, Id, 30); i > 0; i--)
        {
            var at = Chance.Below(8, Id, 30 + i) is var place && place >= 4 ? place + 1 : place;
            var tile = city + (at / 3 - 1) * Side + at % 3 - 1;
            if (tile == Camp || tile == Deposits.First || tile == Deposits.Second) continue;
            if (Place(tile) is var (x, y) && Terrain.Kind(x, y) != Constant.TileType.BOG) fields |= 1 << tile;
        }
        return fields;
    }
}
