/*
 * Lets the player choose how much of one resource to give. The slider counts in steps of
 * countPerDonate, and valueChangedFunc turns steps into goods before it shows them and reports
 * them to the menu. Most finds the highest step from the daily limit and the city's stock;
 * SetRowData applies it at the start, and Now and ShowNow keep it up to date.
 */
namespace Highmarch.Client;

/// <summary>One of the goods, and how much of it is given.</summary>
public sealed class DonateResItem : ListItem
{
    public Label l_Line = null!, l_img = null!, l_name = null!, input_number = null!, remain = null!, limit = null!;
    public SliderEx slider = null!;

    private DataStruct? itemData;

    /// <param name="limit">How much the player may still give today.</param>
    /// <param name="countPerDonate">The least that earns anything, and the slider's step.</param>
    public sealed record DataStruct(int type, Func<long> limit, long countPerDonate, Action<int, long> valueChangedFunc, Action<bool> onMouseStateChangeFunc);

    public override void Init()
    {
        base.Init();
        l_Line.setBackground("between line_list_small", TextureType.DECORATION);
        l_img.useTile = true;
    }

    public override void SetRowData(object? data)
    {
        itemData = data as DataStruct;
        if (itemData is not { } row) return;
        l_img.tile = TextureMgr.Instance.ElseIconSpt.GetTile("icon_rec" + _Global.GetString(row.type));
        (l_name.txt, input_number.txt) = (Datas.getArString("ResourceName.a" + _Global.GetString(row.type)), "0");
        slider.valueChangedFuncEx = valueChangedFunc;
        slider.onMouseFunc = row.onMouseStateChangeFunc;
        ShowMost(0);
    }

    /// <summary>
    /// Counts the current city's stock only.
    /// </summary>
    private static long Owned(DataStruct row) => (long)Resource.Instance.getCountForTypeInSeed(row.type, GameMain.Instance.getCurCityId());
    /// <summary>
    /// With a limit of 2500, 1800 in store and a step of 1000, this is 1800 / 1000 = 1. A step of 0
    /// gives 0 instead of a division by zero, and a limit below zero counts as 0.
    /// </summary>
    private static long Most(DataStruct row) => row.countPerDonate == 0 ? 0 : Math.Max(0, Math.Min(row.limit(), Owned(row))) / row.countPerDonate;

    /// <summary>
    /// Needs itemData to be set. The chosen step is kept where it still fits: 5 stays 5 under a
    /// maximum of 8, but becomes 3 under a maximum of 3.
    /// </summary>
    private void ShowMost(long chosen)
    {
        var most = Most(itemData!);
        slider.Init(most);
        slider.SetCurValue(Math.Min(chosen, most));
        // The area that takes the touch reaches 100 above and 100 below the slider.
        slider.actRect = slider.rect with { Y = slider.rect.Y - 100, Height = slider.rect.Height + 200 };
    }

    protected override void OnSecond()
    {
        if (itemData is not { } row) return;
        var (owned, most) = (Owned(row), row.limit());
        // Marked when the stock is too small for a single step.
        remain.txt = AllianceGifts.Marked(Datas.getArString("Alliance.info_dummy_alliancedonation_remaining") + "\n" + _Global.NumSimlify(owned), owned < row.countPerDonate);
        limit.txt = AllianceGifts.Marked(Datas.getArString("Alliance.info_dummy_alliancedonation_donationlimit") + _Global.NumSimlify(most), most < 1);
    }

    /// <summary>The stores fill, and at midnight he may give again.</summary>
    protected override object?[] Now => itemData is { } row ? [Most(row)] : [];

    protected override void ShowNow()
    {
        ShowMost(slider.GetCurValue());
        // ShowMost may have lowered the step, so it is reported again; otherwise the number shown
        // and the menu's total would keep the old amount.
        valueChangedFunc(slider.GetCurValue());
    }

    /// <summary>
    /// v is in steps: 3 steps of 1000 are shown and reported as 3000.
    /// </summary>
    private void valueChangedFunc(long v)
    {
        if (itemData is not { } row) return;
        input_number.txt = _Global.NumFormat(v * row.countPerDonate);
        row.valueChangedFunc(row.type, v * row.countPerDonate);
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[l_Line, l_img, l_name, input_number, slider, remain, limit]) part.Draw();
    }
}
