/*
 * Explains the three sources of a level's stars, as a sheet with three tips, icons and rings.
 * StarRules sets pictures and texts in Init and paints them in DrawItem; the two sealed menus take
 * over both unchanged and differ in their type alone.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>From what the stars of a level come: tactics, vitality and speed.</summary>
public abstract class StarRules : PopMenu
{
    public Label? topFrame, topDesc, lowerFrame, titleStrip, tip1, tip2, tip3, icon1, icon2, icon3, ring1, ring2, ring3;
    public float backAlpha = 0.65f;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = close;
        foreach (var (part, picture) in ((Label?, string)[])
        [
            (lowerFrame, "square_black2"), (titleStrip, "Brown_Gradients2"), (icon1, "report-tactics"), (icon2, "report-courage"), (icon3, "report-speed"),
            (ring1, "Type_ring_dark"), (ring2, "Type_ring_dark"), (ring3, "Type_ring_dark"), (topFrame, "Quest_kuang"),
        ]) part?.setBackground(picture, TextureType.DECORATION);
        foreach (var (part, key) in ((Label?, string)[])
            [(titleStrip, "Campaign.StarText2"), (tip1, "Campaign.StarTip1"), (tip2, "Campaign.StarTip2"),
                (tip3, "Campaign.StarTip3"), (topFrame, "Campaign.StarText1"), (topDesc, "Campaign.StarDesc")])
            part?.txt = Datas.getArString(key);
    }

    public override void DrawItem()
    {
        topFrame?.Draw();
        topDesc?.Draw();
        var gui = Gui.Current;
        var saved = gui.Color;
        // backAlpha is multiplied into the alpha in force and covers the lower frame and the title
        // strip; the saved colour returns before the tips are drawn.
        gui.Color = saved with { A = saved.A * backAlpha };
        lowerFrame?.Draw();
        titleStrip?.Draw();
        gui.Color = saved;
        // The rings come before the icons, so that an icon lies on top of its ring.
        foreach (var part in (ReadOnlySpan<Label?>)[tip1, tip2, tip3, ring1, ring2, ring3, icon1, icon2, icon3]) part?.Draw();
    }
}

public sealed class PveRuleMenu : StarRules;

/// <summary>The short form, over the page of results.</summary>
public sealed class PveRuleSmallMenu : StarRules;
