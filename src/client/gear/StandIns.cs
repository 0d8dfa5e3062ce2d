using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A gear piece.</summary>
public class Arm
{
    public int GDSID { get; set; }
    public int PlayerID { get; set; }
}

/// <summary>A knight and what he wears.</summary>
public sealed class Knight
{
    public int KnightID { get; set; }
    public Arm?[] Arms { get; } = new Arm?[6];
}

/// <summary>A skill slot of a gear piece.</summary>
public class ArmSkill
{
    public int ID { get; private set; }
    public int Position { get; private set; }
    public int Stone { get; private set; }
    public Arm? TheArm { get; set; }

    public void SetData(int skillId, int position, int stone) => (ID, Position, Stone) = (skillId, position, stone);
}

/// <summary>The requests of gear.</summary>
public sealed class GearNet
{
    public static GearNet Instance => Stage.Current.One<GearNet>();

    public void Update() { }
}
