namespace Highmarch.Client;

/// <summary>Horns are used where something is to be hurried, not from the bag.</summary>
public sealed class AvaSpeedUpItemRule : AvaUseItemRule
{
    public override int[] GetIdoneousItemTypes() => WarItems.WithTwins(WarItems.Horns.Keys);
    public override bool ShowUse(AvaItem item) => false;
    public override bool CanUse(AvaItem item) => false;
    public override void Use(AvaItem item, params object[] args) { }
}
