/*
 * Draws the strip below the skill tabs: a tiled background, a caption with the alliance's points,
 * and a description. The owner writes txt and desc, which pass straight through to their labels,
 * so no copy is kept here.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The points that the alliance can spend, and what the page above is about.</summary>
public sealed class AllianceSkillBottomItem : UIObject
{
    private const int Gap = 5;

    public Label backImage = null!, points = null!, pointsValue = null!, descTxt = null!;

    [Live]
    public string txt { get => pointsValue.txt ?? ""; set => pointsValue.txt = value; }
    [Live]
    public string desc { get => descTxt.txt ?? ""; set => descTxt.txt = value; }

    public override void Init()
    {
        base.Init();
        (backImage.useTile, backImage.tile) = (true, TextureMgr.Instance.BackgroundSpt.GetTile("tool bar_bottom"));
        pointsValue.setBackground("AP_icon", TextureType.DECORATION);
        points.txt = Datas.getArString("Alliance.allianceskill_permanent_homeskill_Allianceeap");
        (txt, desc) = ("", "");
        // The number starts right behind the caption's measured width, so the caption needs its
        // text before this line.
        pointsValue.rect.X = points.rect.X + points.GetWidth() + Gap;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        backImage.Draw();
        // An empty txt hides caption and number together; the description is drawn either way.
        if (txt.Length > 0)
        {
            points.Draw();
            pointsValue.Draw();
        }
        descTxt.Draw();
        Gui.Current.EndGroup();
    }
}
