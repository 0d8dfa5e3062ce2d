using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The card of a shared battle report: who beat whom.</summary>
public sealed class ReportShareItem : UIObject
{
    public Label icon = null!, combatInfoUp = null!, combatInfoDown = null!;

    /// <summary>The winner is named first, land as the realm tells it.</summary>
    public void SetData(string atkName, string defName, bool isWin)
    {
        combatInfoUp.txt = Datas.getArString("BattleReprotShare.Title");
        combatInfoUp.SetNormalTxtColor(FontColor._Dark_);
        combatInfoDown.txt = new SharedReport(defName, atkName, isWin, 0).Line;
        combatInfoDown.SetNormalTxtColor(FontColor.SmallTitle);
        foreach (var text in (Label[])[combatInfoUp, combatInfoDown]) (text.mystyle.Italic, text.mystyle.RichText) = (true, false);
        icon.setBackground("icon_reports_win", TextureType.DECORATION);
    }

    /// <summary>Takes the room that there is; long names need a second line.</summary>
    public void Place(float x, float y, float width)
    {
        combatInfoDown.rect.Width = width - combatInfoDown.rect.X;
        combatInfoDown.rect.Height = combatInfoDown.GetTxtHeight();
        rect = new(x, y, width, Math.Max(icon.rect.Bottom, combatInfoDown.rect.Bottom));
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        icon.Draw();
        combatInfoUp.Draw();
        combatInfoDown.Draw();
        Gui.Current.EndGroup();
    }
}
