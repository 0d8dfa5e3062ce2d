/*
 * Shows one named figure for both sides, serving the score list and the holdings list of AvaInfo,
 * which differ only in the colours given through SetColors.
 */
namespace Highmarch.Client;

/// <summary>A line of the war's figures.</summary>
public sealed class AvaInfoItem : FullClickItem
{
    public Label l_Name = null!, l_You = null!, l_Enemy = null!;

    public override void Init()
    {
        base.Init();
        btnDefault.alpha = 0;
    }

    public void SetColors(FontColor name, FontColor values)
    {
        l_Name.SetNormalTxtColor(name);
        l_You.SetNormalTxtColor(values);
        l_Enemy.SetNormalTxtColor(values);
    }

    public override void SetRowData(object? data)
    {
        if (data is not AvaInfoItemData row) return;
        (l_Name.txt, l_You.txt, l_Enemy.txt) = (row.name, Show(row.yourData), Show(row.enemyData));

        // Values arrive as text and are parsed first. With type TIME "3600" is formatted as a
        // duration of 3600 seconds, otherwise as the number 3600.
        string Show(string value) => row.type == AvaInfoItemData.DataType.TIME ? _Global.timeFormatStr(_Global.INT64(value)) : _Global.NumFormat(_Global.INT64(value));
    }

    public override void DrawItem()
    {
        l_Name.Draw();
        l_You.Draw();
        l_Enemy.Draw();
    }
}
