namespace Highmarch.Client;

/// <summary>Horns are used where something is to be hurried, not from the bag.</summary>
public sealed class AvaSpeedUpItemRule : AvaUseItemRule
{
    public override int[] GetIdoneousItemTypes() => [6802, 6803, 6804, 6805, 6902, 6903, 6904, 6905];
    public override bool ShowUse(AvaItem item) => false;
    public override bool CanUse(AvaItem item) => false;
    public override void Use(AvaItem item, params object[] args) { }
}
