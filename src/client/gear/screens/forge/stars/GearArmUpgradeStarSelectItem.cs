/*
 * Shows one piece in a list of those that can be given, and reports a tap to the list's handler.
 * SetRowData fills the row; the mark for a chosen piece comes from the piece's own IsSelected, so
 * whoever changes that has to call ShowSelected.
 */
namespace Highmarch.Client;

/// <summary>A piece that can be given for a star.</summary>
public sealed class GearArmUpgradeStarSelectItem : ListItem
{
    public const string Clicked = "arm_Add_Upgrade_Star_Item";

    public Label bgLabel = null!, iconLabel = null!, knight_Icon_Label = null!, selectLabel = null!;
    public SimpleLabel frameLabel = null!;
    public StarLevel starLevel = null!;
    public Button selectBtn = null!;
    public Label[] stars = [];

    public Arm? TheArm { get; private set; }

    public override void Init()
    {
        base.Init();
        // The row itself goes along, so that the handler can read TheArm.
        selectBtn.OnClick = () => handlerDelegate?.handleItemAction(Clicked, this);
    }

    public override void SetRowData(object? data)
    {
        if (data is not Arm arm) return;
        // Has to be set before ShowSelected, which reads it.
        TheArm = arm;
        GearSysHelpUtils.SetEquipItemIcon(iconLabel, arm);
        starLevel.Level = arm.StarLevel;
        frameLabel.mystyle.Normal.Background = GearScrollViewItem.Frame(arm);
        // Either a name or an id above 0 is enough to count as worn.
        var isWorn = !string.IsNullOrEmpty(arm.KnightName) || arm.KnightID > 0;
        knight_Icon_Label.SetVisible(isWorn);
        if (isWorn)
            knight_Icon_Label.ShowIcon(General.Instance.getGeneralTextureName(arm.KnightName
                ?? GearManager.Instance.GetKnight(arm.KnightID)?.Name ?? "", GameMain.Instance.getCurCityOrder()));
        SetStars(arm.Star);
        ShowSelected();
    }

    public void ShowSelected() => selectLabel.SetVisible(TheArm is { IsSelected: true });

    /// <summary>More than there are marks for changes nothing.</summary>
    public void SetStars(int starCount)
    {
        if (starCount > stars.Length) return;
        // With 2 stars the marks 0 and 1 are shown and the others hidden.
        for (var at = 0; at < stars.Length; at++) stars[at].SetVisible(at < starCount);
    }

    public override void DrawItem()
    {
        bgLabel.Draw();
        iconLabel.Draw();
        frameLabel.Draw();
        starLevel.Draw();
        knight_Icon_Label.Draw();
        foreach (var mark in stars) mark.Draw();
        selectLabel.Draw();
        selectBtn.Draw();
    }
}
