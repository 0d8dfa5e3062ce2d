/*
 * Fills one page of the notice list with a title and a picture, and draws the title last so that
 * it lies on top.
 */
namespace Highmarch.Client;

/// <summary>A notice: its picture with the title on it.</summary>
public sealed class RotatorItem : ListItem
{
    private const string Usual = "mural_0";

    public Label lbImage = null!, lbTitle = null!;

    public override void SetRowData(object? data)
    {
        if (data is not Notice notice) return;
        lbTitle.txt = notice.Title;
        // An empty EmbedImage would name no picture, so mural_0 takes its place.
        lbImage.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(notice.EmbedImage == "" ? Usual : notice.EmbedImage);
    }

    public override void DrawItem()
    {
        lbImage.Draw();
        lbTitle.Draw();
    }
}
