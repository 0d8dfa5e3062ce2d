/*
 * Explains that the gem balance is the sum of normal and shadow gems, and shows both amounts. All
 * of it is done in Init, so the amounts are those of that moment. The pop-up's height grows with
 * the closing text, and the pop-up is centred on a height of 960.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>Of what the player's gems are made.</summary>
public sealed class GemsInfoMenu : PopMenu
{
    public Label dividingLineBelowTitle = null!, gemsFormula = null!, dividingLine1 = null!,
        normalGems = null!, dividingLine2 = null!, shadowGems = null!, dividingLine3 = null!, desc = null!;
    /// <summary>The pop-up's height without the text at the end.</summary>
    public float baseHeight;

    public override void Init()
    {
        string Named(string key) => Datas.getArString(key);
        var payment = Payment.Instance;
        title?.txt = Named("Gems.GemBalance").ToUpper(CultureInfo.InvariantCulture);
        gemsFormula.txt = $"{Named("Gems.GemBalance")} = {Named("Gems.NormalGems")} + {Named("Gems.ShadowGems")}";
        normalGems.txt = $"{Named("Gems.NormalGems")}: {_Global.NumFormat(payment.NormalGems)}";
        shadowGems.txt = $"{Named("Gems.ShadowGems")}: {_Global.NumFormat(payment.ShadowGems)}";
        desc.txt = Named("Gems.GemsDesc");
        // Measured after the text is set; the pop-up's own height below builds on it.
        desc.rect.Height = desc.GetTxtHeight();
        dividingLineBelowTitle.setBackground("between line", TextureType.DECORATION);
        foreach (var line in (Label[])[dividingLine1, dividingLine2, dividingLine3]) line.setBackground("bg_line_bright", TextureType.DECORATION);
        rect.Height = baseHeight + desc.rect.Height;
        // With baseHeight 400 and a text of 120 the height is 520, and Y becomes (960 - 520) / 2 =
        // 220.
        rect.Y = (960 - rect.Height) / 2;
        // Called last, so that the base class starts with the final height and place.
        base.Init();
    }

    public override void DrawItem()
    {
        dividingLineBelowTitle.Draw();
        gemsFormula.Draw();
        dividingLine1.Draw();
        normalGems.Draw();
        dividingLine2.Draw();
        shadowGems.Draw();
        dividingLine3.Draw();
        desc.Draw();
    }
}
