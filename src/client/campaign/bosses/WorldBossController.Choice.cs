namespace Highmarch.Client;

// A stand-in: whoever builds the choice of monsters replaces the file.
public sealed partial class WorldBossController
{
    public void SelectBoss(int x, int y) { }
    public void UnSelectBoss() { }
}
