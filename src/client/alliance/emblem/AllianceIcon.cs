/*
 * Draws a badge from optional labels that share one group, so their rectangles count from the
 * badge's corner. Init loads the pictures, and whoever holds the badge sets the text through txt.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A badge with the alliance's level.</summary>
public sealed class AllianceIcon : UIObject
{
    public Label? roundBack, allianceIcon, topLabel, lvLabel, txtLabel;

    /// <summary>
    /// Without a txtLabel a text that is set is dropped, and reading gives "".
    /// </summary>
    [Live]
    public string txt { get => txtLabel?.txt ?? ""; set => txtLabel?.txt = value; }

    public override void Init()
    {
        base.Init();
        roundBack?.setBackground("button-pve-bg", TextureType.DECORATION);
        allianceIcon?.setBackground("icon_alliance_Invite", TextureType.ICON);
        topLabel?.setBackground("Points_collected", TextureType.MAP17D3A_UI);
        lvLabel?.setBackground("Button_UserInfo_lv_HD", TextureType.DECORATION);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // Later labels cover earlier ones, so the background must come first and the text last.
        roundBack?.Draw();
        allianceIcon?.Draw();
        topLabel?.Draw();
        lvLabel?.Draw();
        txtLabel?.Draw();
        Gui.Current.EndGroup();
    }
}
