/*
 * Shows a fixed greeting with a title, a description, a list of notices and one button that closes
 * it. Init sets the art and the texts that never vary, OnPush puts the world's name into the
 * description, and the Draw methods only paint what those two have prepared.
 */
namespace Highmarch.Client;

/// <summary>Greets the ruler who has come from an old world into the new one.</summary>
public sealed class ServerMergeWelcomeMenu : PopMenu
{
    public Label l_Desc = null!;
    public Label? l_Bg, l_TitleBack;
    public Label[] notices = [], icons = [], lines = [];
    public Button btn_OK = null!;

    public override void Init()
    {
        base.Init();
        l_TitleBack?.setBackground("level_up_bg", TextureType.DECORATION);
        l_Bg?.setBackground("square_black2", TextureType.DECORATION);
        foreach (var icon in icons) icon.setBackground("icon_alliance_Fist", TextureType.ICON);
        foreach (var line in lines) line.setBackground("between line_list_small", TextureType.DECORATION);
        btn_OK.changeToBlueNew();
        title?.txt = Datas.getArString("NewWorld.Notice_Title");
        btn_OK.BeOnlyAnswer();
        // The keys count from 1 while the array counts from 0: notices[0] takes
        // NewWorld.Notice_Text1, so a label added to the array needs a text with the next number.
        for (var at = 0; at < notices.Length; at++) notices[at].txt = Datas.getArString("NewWorld.Notice_Text" + _Global.GetString(at + 1));
        btn_OK.OnClick = close;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Without a name, or with an empty one, the description stays as it was.
        if (param is string { Length: > 0 } world) l_Desc.txt = Datas.GetFormattedString("NewWorld.Notice_Desc", world);
    }

    public override void DrawItem()
    {
        l_Desc.Draw();
        l_Bg?.Draw();
        for (var at = 0; at < notices.Length; at++)
        {
            // Icons and lines may be fewer than the notices; the missing ones are skipped.
            if (at < icons.Length) icons[at].Draw();
            notices[at].Draw();
            if (at < lines.Length) lines[at].Draw();
        }
        btn_OK.Draw();
    }

    public override void DrawTitle() { }

    public override void DrawLastItem()
    {
        l_TitleBack?.Draw();
        title?.Draw();
    }
}
