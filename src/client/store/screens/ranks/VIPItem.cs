/*
 * Holds one benefit as icon name and text, and draws it as a row whose height follows the text.
 */
namespace Highmarch.Client;

/// <summary>One benefit of a rank.</summary>
public sealed record VIPItemData(string iconName, string content);

public sealed class VIPItem : ListItem
{
    private const int Gap = 10;

    public Label l_Icon = null!, l_content = null!;

    public VIPItem() => useGroupDraw = false;

    public override void SetRowData(object? data)
    {
        if (data is not VIPItemData benefit) return;
        // An empty name hides the icon, though its height still counts below.
        l_Icon.SetVisible(benefit.iconName != "");
        if (benefit.iconName != "") l_Icon.setBackground(benefit.iconName, TextureType.ICON);
        l_content.txt = benefit.content;
        l_content.rect.Height = l_content.GetTxtHeight();
        // The taller part decides: an icon of 60 beside a text of 95 gives 105, beside a text of
        // 30 it gives 70.
        rect.Height = Math.Max(l_Icon.rect.Height, l_content.rect.Height) + Gap;
    }

    public override void DrawItem()
    {
        l_Icon.Draw();
        l_content.Draw();
    }
}
