using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Where the march goes, and to whom.
public sealed partial class MarchDataManager
{
    /// <summary>The place and tile of which the server has told.</summary>
    private (int X, int Y) told;

    /// <summary>Whose tile it was when the player chose it, also in the tournament. The order tells it: where he has left since, others stand.</summary>
    private int holder;

    /// <summary>Who had the place when the march there was begun; null where nothing told, or the player has written another place since.</summary>
    private int? Seen => cachedData is { Place: { } place } start && place == (tx, ty) ? start.Holder : null;

    private const int Robbers = -1;

    /// <summary>The great beast that stood there when the place was chosen, or the robbers; 0 for none.</summary>
    private int beast;
    private int BeastThere => WorldBossController.instance.GetWorldBossInfo(tx, ty)?.bossId ?? (GameMain.Instance.IsBossNow(tx, ty) ? Robbers : 0);

    /// <summary>A march without a place or a type, and a rally of the player's own, ask for them first.</summary>
    public void CheckDisplayMarchTypeCon(MarchStart? start)
    {
        if (start?.Type == MarchType.JION_RALLY_ATTACK) (march_type, rallyId) = (MarchType.JION_RALLY_ATTACK, start.RallyId);
        else march_type = start is { Place: not null, Type: { } type and not MarchType.RALLY_ATTACK } ? type : TypeOpen;
        if (start?.Place is { } place) (tx, ty) = place;
        beast = BeastThere;
    }

    /// <summary>Takes the target that the player has written, and asks who holds it.</summary>
    public void SetTarget(int x, int y)
    {
        Aim(x, y);
        GetDistTileInfo();
    }

    public void Aim(int x, int y)
    {
        if ((x, y) != (tx, ty)) (destTilePlayer, picCampTileLevel) = (OwnerOpen, 0);
        (tx, ty) = (x, y);
        beast = BeastThere;
    }

    /// <summary>Asks who holds the target of an attack, which would end a truce. Where the map has not looked for long he may have lost it: the order would be refused.</summary>
    public void GetDistTileInfo()
    {
        if (TargetIsOpen || EndsTruce && MapMemCache.instance.World.getBlockForTile(tx, ty) is { } block && !MapMemCache.valideBlock(block)) AskTarget();
    }

    /// <summary>Such a march against another ruler ends the player's own truce.</summary>
    private bool EndsTruce => march_type is MarchType.ATTACK or MarchType.RALLY_ATTACK or MarchType.COLLECT or MarchType.COLLECT_RESOURCE;

    /// <summary>The ruler whom the march attacks, if any. Who joins a rally goes to a friend, and from there against its target.</summary>
    private int Enemy => march_type == MarchType.JION_RALLY_ATTACK ? RallyController.instance.EnemyOf(rallyId) : EndsTruce ? destTilePlayer : 0;

    /// <summary>The ruler who is attacked there. In the tournament one army takes a tile from another without a breach of anybody's truce.</summary>
    private int HolderOf(HashObject tile) =>
        march_type == MarchType.ATTACK && TileTypes.IsTournament(_Global.INT32(tile["tileType"])) ? 0 : _Global.INT32(tile["tileUserId"]);

    /// <summary>Whom the order names: whoever held the tile in the list from which the player attacks, else whom the tile's news tell.</summary>
    private int Named(HashObject tile) => Seen ?? _Global.INT32(tile["tileUserId"]);

    /// <summary>Nobody knows yet who holds the target, and it matters. What the map remembers is taken from there.</summary>
    public bool TargetIsOpen
    {
        get
        {
            if (destTilePlayer != OwnerOpen || told == (tx, ty) || tx is < 1 or > Constant.Map.WIDTH || ty is < 1 or > Constant.Map.WIDTH) return false;
            if (!EndsTruce) return false;
            if (MapMemCache.instance.World.getTileInfoData(tx, ty) is not { } known) return true;
            (destTilePlayer, holder) = (HolderOf(known), Named(known));
            return false;
        }
    }

    /// <summary>Asks the server about the target, then goes on. A late answer about another one is dropped.</summary>
    public void AskTarget(System.Action? then = null)
    {
        var (x, y) = (tx, ty);
        VeskNet.reqDestTileInfo(x, y, reply =>
        {
            if ((x, y) != (tx, ty) || !_Global.GetBoolean(reply["ok"])) return;
            told = (x, y);
            onGetDestTileInfo(reply);
            then?.Invoke();
        });
    }

    public void onGetDestTileInfo(HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"]) || reply["tileinfo"] is not { } tile) return;
        var (type, owner, level) = (_Global.INT32(tile["tileType"]), HolderOf(tile), _Global.INT32(tile["tileLevel"]));
        switch (march_type)
        {
            case MarchType.ATTACK when type == TileType.CITY && owner == 0: picCampTileLevel = level; break;
            case MarchType.ATTACK or MarchType.RALLY_ATTACK: (destTilePlayer, holder) = (owner, Named(tile)); break;
            case MarchType.TRANSPORT or MarchType.REASSIGN:
                showErrorFlag = type != TileType.CITY || march_type == MarchType.REASSIGN && owner != GameMain.Instance.getUserId();
                if (type == TileType.CITY) resourceList = Resource.Instance.getTransPortResourceList(City, new long[level >= MarchRules.CastleForCarmot ? 6 : 5]);
                break;
        }
    }
}
