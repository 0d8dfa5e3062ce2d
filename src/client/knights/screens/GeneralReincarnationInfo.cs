/*
 * Gives a knight's row its star look or its plain look. SetData chooses pictures, visibility and
 * name colour, and a derived row calls prot_drawItems from its own Draw.
 */
namespace Highmarch.Client;

/// <summary>The base of rows that show a knight: the frame and star of a high one, the badge of another.</summary>
public class GeneralReincarnationInfo : ListItem
{
    public Label? levelIcon, m_starHeroIconFrame, m_star, m_generalName;

    public void SetData(bool isStar, int legendKnightType)
    {
        // Another type leaves the frame's picture as it was.
        if (legendKnightType is 0 or 1) m_starHeroIconFrame.ShowIcon(legendKnightType == 0 ? "frame_reincarnation" : "frame_legend");
        if (isStar)
        {
            m_star.ShowIcon("lv_reincarnation");
            m_starHeroIconFrame?.drawTileByGraphics = false;
            m_star?.drawTileByGraphics = false;
        }
        else levelIcon?.setBackground("Button_UserInfo_lv", TextureType.DECORATION);
        // Both looks are set each time, so a row that showed a star knight before doesn't keep his
        // star for a plain one.
        m_starHeroIconFrame?.SetVisible(isStar);
        m_star?.SetVisible(isStar);
        levelIcon?.SetVisible(!isStar);
        m_generalName?.SetNormalTxtColor(isStar ? FontColor.Orange : FontColor.Description_Light);
    }

    protected void prot_drawItems()
    {
        m_starHeroIconFrame?.Draw();
        m_star?.Draw();
        levelIcon?.Draw();
        m_generalName?.Draw();
    }
}
