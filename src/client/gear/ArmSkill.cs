namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A skill slot of a gear piece.</summary>
public class ArmSkill : IParser
{
    public int ID { get; private set; }
    public int Position { get; private set; }
    public int Stone { get; private set; }
    public Arm? TheArm { get; set; }

    public void SetData(int skillId, int position, int stone) => (ID, Position, Stone) = (skillId, position, stone);
}
