namespace Highmarch.Client;

// What he wears: one piece of each category, 1 to 6.
public sealed partial class Knight
{
    private readonly Arm?[] mArms = new Arm?[6];

    /// <summary>The piece of category n is at n - 1.</summary>
    public Arm?[] Arms => mArms;

    /// <summary>A piece that belongs nowhere changes nothing.</summary>
    public void PutArm(Arm? arm)
    {
        if (arm != null && Has(arm.Category)) mArms[arm.Category - 1] = arm;
    }

    /// <summary>Takes off whatever he wears where such a piece belongs.</summary>
    public void RemoveArm(Arm? arm)
    {
        if (arm != null) RemoveArm(arm.Category);
    }

    public void RemoveArm(int position)
    {
        if (Has(position)) mArms[position - 1] = null;
    }

    public Arm? GetArm(int position) => Has(position) ? mArms[position - 1] : null;
    public bool IsArmed(int position) => GetArm(position) != null;
    public bool IsArmChanged() => Array.Exists(mArms, arm => arm?.IsArmChanged() == true);

    private static bool Has(int position) => position is >= 1 and <= 6;
}
