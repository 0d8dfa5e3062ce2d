using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A price in gems. While a cut of it runs, the cut price stands beside the struck one, with the time that is left.
/// It looks at the clock in <see cref="Update"/>, so its owner must call that.
/// </summary>
public sealed class SaleComponent : UIObject
{
    /// <summary>From this much time left on, no seconds are counted.</summary>
    private const int limitedDays = 21600;
    private const int oneHour = 3600, EndsEarlier = 30;

    private static readonly RectF cutPriceLabelRect = new(100, 8, 100, 30), timeIconRect = new(150, 8, 30, 30), timeLeftLabelRect = new(185, 8, 300, 30);
    private static readonly RectF cutPriceLabelRectVertical = new(120, 8, 100, 30), timeIconRectVertical = new(5, 30, 30, 30), timeLeftLabelRectVertical = new(37, 33, 300, 30);

    public Label? gemIcon, cutPriceLabel, salePriceLabel, timeIcon, timeLeftLabel, lineLabel;

    private float salePrice, cutPrice;
    private long startTime, endTime, curTime;
    private bool hasCutSale, hasStartCutSale, isDisplaySale;
    private FontColor salePriceColor;

    /// <summary>Whether the cut price counts now.</summary>
    public bool isCutSale => hasStartCutSale;
    /// <summary>Whether the cut price counts now, and the player is to see that.</summary>
    public bool isShowSale => hasStartCutSale && isDisplaySale;
    /// <summary>A price cut runs now, or will begin later.</summary>
    public bool gethasCutSale() => hasCutSale;

    private Label?[] Parts => [gemIcon, cutPriceLabel, salePriceLabel, timeIcon, timeLeftLabel, lineLabel];

    public override void Init()
    {
        base.Init();
        foreach (var part in Parts) part?.Init();
        salePriceColor = salePriceLabel?.normalTxtColor ?? FontColor.Default;
    }

    public void setData(float price, float cut, long start, long end, int display) => setData(price, cut, start, end, display, true);

    /// <summary>Shows a price as the shop's record of the thing tells it.</summary>
    public void ShowPrice(HashObject goods) => setData(_Global.FLOAT(goods["price"]), _Global.FLOAT(goods["salePrice"]),
        _Global.INT64(goods["startTime"]), _Global.INT64(goods["endTime"]), _Global.INT32(goods["isShow"]));

    /// <summary>Shows a price and its cut, with the time that is left below the prices, or beside them.</summary>
    public void setData(float price, float cut, long start, long end, int display, bool vertical)
    {
        (salePrice, cutPrice, startTime, endTime, isDisplaySale) = (price, cut, start, end - EndsEarlier, display > 0);
        gemIcon?.rect.Height = 30;
        cutPriceLabel?.rect = vertical ? cutPriceLabelRectVertical : cutPriceLabelRect;
        timeIcon?.rect = vertical ? timeIconRectVertical : timeIconRect;
        timeLeftLabel?.rect = vertical ? timeLeftLabelRectVertical : timeLeftLabelRect;
        rect.Width = vertical ? 350 : 500;
        resetDisplay();
    }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        foreach (var part in Parts) part?.SetVisible(visible);
        if (visible) resetDisplay();
    }

    /// <summary>Keeps the first word of the time that is left, where there is little room.</summary>
    public void cutTimeLeftLabel()
    {
        if (timeLeftLabel != null) timeLeftLabel.txt = timeLeftLabel.txt.Split(' ')[0];
    }

    public override void Update()
    {
        base.Update();
        if (!hasCutSale) return;
        curTime = GameMain.unixtime;
        if (startTime >= curTime) return;
        if (!hasStartCutSale) resetDisplay();
        if (curTime >= endTime)
        {
            resetDisplay();
            return;
        }
        var left = endTime - curTime;
        if (left < limitedDays) timeLeftLabel?.txt = _Global.timeFormatShortStr(left, left < oneHour);
    }

    public override void Draw()
    {
        base.Draw();
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        gemIcon?.Draw();
        cutPriceLabel?.Draw();
        salePriceLabel?.Draw();
        timeIcon?.Draw();
        timeLeftLabel?.Draw();
        lineLabel?.Draw();
        gui.EndGroup();
    }

    private void resetDisplay()
    {
        curTime = GameMain.unixtime;
        ShowCut(false);
        gemIcon?.SetVisible(true);
        salePriceLabel?.SetVisible(true);
        cutPriceLabel?.txt = Text(cutPrice);
        salePriceLabel?.txt = Text(salePrice);
        if (salePriceColor == FontColor.Default) salePriceLabel?.GiveBackTxtColor();
        else salePriceLabel?.SetNormalTxtColor(salePriceColor);
        hasCutSale = salePrice != cutPrice && curTime <= endTime;
        hasStartCutSale = hasCutSale && curTime >= startTime;
        if (!hasStartCutSale) return;
        if (!isDisplaySale)
        {
            salePriceLabel?.txt = Text(cutPrice);
            return;
        }
        ShowCut(true);
        salePriceLabel?.SetNormalTxtColor(FontColor.Sale_Gray);
        if (endTime - curTime >= limitedDays) timeLeftLabel?.txt = Datas.getArString("Common.LimitedTime");
        lineLabel?.rect.Width = salePrice switch { < 10 => 18, < 100 => 30, _ => 44 };
    }

    private void ShowCut(bool shown)
    {
        cutPriceLabel?.SetVisible(shown);
        timeIcon?.SetVisible(shown);
        timeLeftLabel?.SetVisible(shown);
        lineLabel?.SetVisible(shown);
    }

    private static string Text(float price) => price.ToString(CultureInfo.InvariantCulture);
}
