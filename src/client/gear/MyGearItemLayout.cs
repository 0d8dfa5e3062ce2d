namespace Highmarch.Client;

/// <summary>How an item's picture shows gear: as the lists of its kinds do.</summary>
public sealed class MyGearItemLayout : MyItemLayout
{
    public override void setData()
    {
        if (Icon is not { } icon) return;
        GearSysHelpUtils.SetEquipItemIcon(icon, id);
        icon.rect = Whole;
    }
}
