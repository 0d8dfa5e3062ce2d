namespace Highmarch.Client;

/// <summary>Lets a tap on a row's piece tell all about it, until the next press anywhere.</summary>
public sealed class PieceTip
{
    private readonly GearArmTip gearTip = new();
    private readonly TipCycle cycle;
    private KnightInfoEquipItem? selectItem;

    public PieceTip(GearInformationTip tip)
    {
        gearTip.tip = tip;
        gearTip.Init();
        cycle = new(gearTip);
    }

    public bool IsOpen => gearTip.IsShowTip();

    /// <summary>What a list's rows tell: a tap on a piece opens the tip, one beside it the forge. While a tip is open they do neither.</summary>
    public void HandleItemAction(string action, object? param)
    {
        if (param is not KnightInfoEquipItem row) return;
        if (action == KnightInfoEquipItem.OnClickItemAction && row.Data == null) Close();
        if (row.Data is not Arm arm || !cycle.MayOpen) return;
        if (action == KnightInfoEquipItem.OnClickItemAction) Open(row, arm);
        else if (action == KnightInfoEquipItem.OnClickBGBtnAction) row.OnClickReinforceBtn();
    }

    private void Open(KnightInfoEquipItem row, Arm arm)
    {
        gearTip.tip.CompareRequire = false;
        gearTip.ShowTip(arm);
        cycle.Open();
        selectItem = row;
        row.itemIcon.Hilighten();
    }

    public void Close()
    {
        if (IsOpen) gearTip.CloseTip();
        if (selectItem is { Alive: true }) selectItem.itemIcon.Darken();
        selectItem = null;
    }

    /// <summary>The back key closes the tip first. True when it has.</summary>
    public bool TakesBackKey()
    {
        if (!IsOpen) return false;
        Close();
        return true;
    }

    public void Update()
    {
        if (cycle.Update()) Close();
    }

    public void Draw() => gearTip.Draw();
    public void OnPopOver() => gearTip.OnPopOver();
}
