namespace Highmarch.Client;

/// <summary>A kind of stones in the list, with how many there are; or one stone under the pointer.</summary>
public sealed class StoneItem : TouchedItem, IDraggedThing
{
    /// <summary>The id that stands for an empty cell.</summary>
    public const int InValidStoneID = -1;
    private const int OfType = 100;

    public Label? back, num, levelLabel;
    public Label pic = null!;

    public int Id { get; private set; } = InValidStoneID;
    public long Count { get; private set; }
    int IDraggedThing.ThingId => Id;
    string IDraggedThing.SourceType => "Scroll";
    public int Level => Id % OfType;
    public int StoneType => Id < 0 ? -1 : Id / OfType * OfType;

    public override void Init()
    {
        base.Init();
        back?.setBackground("Equipment_bg", TextureType.BUTTON);
        levelLabel?.setBackground("Hammer_level", TextureType.DECORATION);
    }

    public void SetID(int id, long count)
    {
        (Id, Count) = (id, count);
        var isEmpty = id == InValidStoneID;
        foreach (var part in (ReadOnlySpan<Label?>)[pic, num, levelLabel]) part?.SetVisible(!isEmpty);
        if (isEmpty) return;
        GearSysHelpUtils.SetMyItemIcon(pic, id);
        num?.txt = _Global.Times(count);
        levelLabel?.txt = _Global.GetString(Level + 1);
    }

    public override void SetRowData(object? data)
    {
        if (data is InventoryInfo row) SetID(row.id, row.quant);
    }

    /// <summary>Hides all but the stone's picture, which then follows the pointer.</summary>
    public void OnlyShowStone()
    {
        foreach (var part in (ReadOnlySpan<Label?>)[back, num, levelLabel]) part?.SetVisible(false);
        Withdraw();
    }

    protected override bool IsFilled => Id != InValidStoneID;

    public override void DrawItem()
    {
        back?.Draw();
        pic.Draw();
        num?.Draw();
        levelLabel?.Draw();
    }
}
