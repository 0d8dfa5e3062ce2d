namespace Highmarch.Client;

/// <summary>Something that is made of pieces, with its texts and pictures.</summary>
public sealed class Artifact
{
    public readonly List<Piece> pieces = [];
    /// <summary>The id of the item that the player gets for the pieces.</summary>
    public int category;
    /// <summary>The offer under which it is claimed.</summary>
    public int artifactId;
    public int priority;
    public string icon = "", tips = "", des = "";

    /// <summary>Reads an artifact. False when the entry names no item.</summary>
    public bool initArtifact(HashObject entry)
    {
        category = _Global.INT32(entry["rewardItemId"]);
        if (category == 0) return false;
        (artifactId, priority, icon) = (_Global.INT32(entry["eventId"]), _Global.INT32(entry["priority"]), TextureMgr.Instance.LoadTileNameOfItem(category));
        (tips, des) = (Datas.getArString("itemName.i" + Text(category)), Datas.getArString("itemDesc.i" + Text(category)));
        foreach (var asked in EventCenterUtils.Elements(entry["exchangings"]))
            if (_Global.INT32(asked["crestId"]) is not 0 and var piece)
                pieces.Add(new() {
                    id = piece, need = _Global.INT64(asked["amount"]),
                    icon = TextureMgr.Instance.LoadTileNameOfItem(piece),
                    name = Datas.getArString("itemName.i" + Text(piece)) });
        return true;
    }

    public bool CanClaim() => pieces.TrueForAll(piece => piece.own >= piece.need) && ClaimRequireMents().TrueForAll(asked => asked.completed);
    public List<ArtifactClaimRequireItem> ClaimRequireMents() => ArtifactClaimRequireItem.None();
}

/// <summary>Something beside the pieces that is asked for.</summary>
public sealed class ArtifactClaimRequireItem
{
    public string require = "";
    public bool completed;

    /// <summary>Two requirements that count as met: so far nothing else is asked for.</summary>
    internal static List<ArtifactClaimRequireItem> None() => [new() { completed = true }, new() { completed = true }];
}

/// <summary>So many of an item, and how many the player has.</summary>
public sealed class Piece
{
    public int id;
    public long need;
    public long own => MyItems.Instance.countForItem(id);
    public string name = "", icon = "";
}
