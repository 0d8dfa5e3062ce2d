namespace Highmarch.Client;

/// <summary>A skill of a gear piece, and the stone in it.</summary>
public sealed class ArmSkill : IParser
{
    /// <summary>A place without a skill has this one.</summary>
    public const int None = 20000000;

    /// <summary>The skill's place on its piece, counted from 1 as the server does.</summary>
    private int place;

    public int ID { get; set; }
    /// <summary>The skill's place on the piece, counted from 0.</summary>
    public int Position { get => place - 1; set => place = value + 1; }
    /// <summary>The id of the stone that is set in it; 0 for none.</summary>
    public int Stone { get; set; }
    public int Rare { get; private set; }
    public Arm? TheArm { get; set; }

    /// <summary>Sets all values; the position is taken just as the server tells it.</summary>
    public void SetData(int id, int position, int stone) => (ID, place, Stone, mIsParseValid) = (id, position, stone, true);

    public override bool Parse()
    {
        if (mSeed == null) return false;
        if (mSeed["i"] is { } id) ID = _Global.INT32(id);
        if (mSeed["p"] is { } at) place = _Global.INT32(at);
        if (mSeed["s"] is { } stone) Stone = _Global.INT32(stone);
        Rare = GameMain.GdsManager.GetGds<GDS_GearSkill>()?.GetRare(ID) ?? 0;
        return true;
    }

    public override bool SynSeed()
    {
        if (mSeed == null) return false;
        SetSeedValue("i", ID);
        SetSeedValue("p", place);
        SyncStone();
        return true;
    }

    public override bool IsChanged() => IsChanged("i", ID) || IsChanged("p", place) || IsStoneChanged();
    public bool IsStoneChanged() => IsChanged("s", Stone);
    public void SyncStone() => SetSeedValue("s", Stone);
}
