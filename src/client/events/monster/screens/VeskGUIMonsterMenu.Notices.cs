/*
 * Shows two notices that fade in and out, each driven by the seconds it has left. The ShowNotice
 * methods set text and time, and UpdateNotices counts both down and moves the upper one away while
 * both run.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What is told about the monsters, and what Fortune says. Both stand together where both have something to say.
public sealed partial class VeskGUIMonsterMenu
{
    /// <summary>
    /// A newcomer's notice starts with 5 seconds left and shows only below 3, so it waits 2 seconds
    /// first.
    /// </summary>
    private const float NoticeTime = 3, NoticeFade = 0.4f, NewcomerPause = 2, Apart = 62;

    public Label noticeLabel = null!, godnoticeLabel = null!;

    private float noticeTA, godnoticeTA, noticeY;

    private void InitNotices()
    {
        // Taken only once, since UpdateNotices moves the label and a later Init could catch it
        // shifted.
        if (noticeY == 0) noticeY = noticeLabel.rect.Y;
        (noticeTA, godnoticeTA) = (0, 0);
    }

    public void ShowNotice(int notice)
    {
        // Any other number, such as the 0 that Refresh passes, shows nothing.
        switch (notice)
        {
            case 1: ShowNoticeBoss(); break;
            case 2: ShowNoticeGoddess(); break;
            case 3: ShowNoticeBossRun(); break;
        }
    }

    public void ShowNoticeBoss() => (noticeLabel.txt, noticeTA) = (Datas.getArString("Labyrinth.Information_Text3"), NoticeTime + NewcomerPause);
    public void ShowNoticeBossRun() => (noticeLabel.txt, noticeTA) = (Datas.getArString("Labyrinth.Information_Text5"), NoticeTime);
    public void ShowNoticeGoddess() => (godnoticeLabel.txt, godnoticeTA) = (Datas.getArString("Labyrinth.Information_Text4"), NoticeTime);
    public void ShowNoticeEnd() => noticeTA = 0;
    public void ShowGodNoticeEnd() => godnoticeTA = 0;

    private void UpdateNotices()
    {
        var together = noticeTA > 0 && godnoticeTA > 0;
        Fade(noticeLabel, ref noticeTA);
        Fade(godnoticeLabel, ref godnoticeTA);
        noticeLabel.rect.Y = together ? noticeY - Apart : noticeY;
    }

    private static void Fade(Label notice, ref float left)
    {
        left = Math.Max(0, left - Stage.Current.Clock.Delta);
        // With 2.8 seconds left, 0.2 have passed of the 0.4 for fading, so alpha is 0.5.
        notice.SetVisible(left is > 0 and < NoticeTime);
        (notice.alphaEnable, notice.alpha) = (true, Math.Clamp(Math.Min(left, NoticeTime - left) / NoticeFade, 0, 1));
    }
}
