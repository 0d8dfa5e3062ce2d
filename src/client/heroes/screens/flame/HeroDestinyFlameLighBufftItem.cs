/*
 * Shows one buff of a place in words, with a button to lock or unlock it. SetRowData fills the
 * row, and a tap hands the row and its buff to OnStateBtnAction; the owner asks the realm and
 * reports the new state through SetLockBtnShowSatate.
 */
namespace Highmarch.Client;

/// <summary>What a burning place gives, with the lock that keeps it.</summary>
public sealed class HeroDestinyFlameLighBufftItem : ListItem
{
    public Label descLabel = null!;
    public Button lockBtn = null!, unlockBtn = null!;

    public Action<HeroDestinyFlameLighBufftItem, HeroDestinyFlamePositionBuff>? OnStateBtnAction { get; set; }

    private HeroDestinyFlamePositionBuff itemData;

    public override void Init()
    {
        base.Init();
        foreach (var part in (UIObject[])[descLabel, lockBtn, unlockBtn]) part.Init();
        // Both buttons do the same. Which way it goes is decided by the owner from isLock in the
        // buff, read at the moment of the tap.
        lockBtn.OnClick = unlockBtn.OnClick = () => OnStateBtnAction?.Invoke(this, itemData);
    }

    public override void SetRowData(object? data)
    {
        if (data is not HeroDestinyFlamePositionBuff buff) return;
        itemData = buff;
        // A missing table row, or a BUFFVALTYPE other than "1" and "2", gives an empty text.
        descLabel.txt = Told(HeroDestinyFlameManager.GetDestinyFlameBuffGDSData(buff.buffID));
        SetLockBtnShowSatate(buff.isLock);
    }

    /// <summary>What a buff does, in words.</summary>
    internal static string Told(DataTable.HeroDestinyFlameBuff? row) => row?.BUFFVALTYPE switch
    {
        "1" => Datas.GetFormattedString(row.KEY, _Global.NumFormat(row.BUFFVAL)),
        "2" => Datas.GetFormattedString(row.KEY, _Global.GetString(HeroDestinyFlameTool.HeroDestinyFlameBuffValToPercentageVal(row.BUFFVAL, 2))),
        _ => "",
    };

    public void SetLockBtnShowSatate(bool isLock)
    {
        // The row's own buff must change with the buttons, or the next tap would ask for the state
        // it already has. The copy made by with leaves the buff in the manager's list as it is.
        itemData = itemData with { isLock = isLock };
        lockBtn.SetVisible(!isLock);
        unlockBtn.SetVisible(isLock);
    }

    public override void DrawItem()
    {
        lockBtn.Draw();
        unlockBtn.Draw();
        descLabel.Draw();
    }
}
