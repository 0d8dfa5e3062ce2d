/*
 * Fills and draws one row of the list of posts, and gives its button the action that suits the
 * post. SetRowData reads the post and its holder; a holder below 1 means that the post is vacant,
 * and this test picks the name, the salary line, the button's text and its click. A vacant post
 * opens AssignGeneralMenu, while a held one sends unassignKnight and refreshes the knight's
 * screens once that succeeds.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A post of the city: what it is for, who holds it, and what he is paid.</summary>
public sealed class PositionItem : ListItem
{
    public Label? backLabel;
    public Label separateLine = null!, incumbent = null!, flag = null!, titleContent = null!, descriptionContent = null!, incumbentContent = null!, salaryDes = null!;

    public override void Init()
    {
        base.Init();
        separateLine.setBackground("between line_list_small", TextureType.DECORATION);
        separateLine.rect.Height = 4;
        btnSelect!.setNorAndActBG("button_60_blue_normalnew", "button_60_blue_downnew");
        btnSelect.setBorder(0, 0, 0, 0);
    }

    /// <summary>Takes a row of <see cref="General.getLeaders"/>.</summary>
    public override void SetRowData(object? data)
    {
        if (data is not HashObject row) return;
        var (post, holder) = (_Global.INT32(row["positionId"]), _Global.INT32(row["kid"]));
        // KnightPicture counts from KnightPosts.Urban: that post gives "li1" and "position1-1",
        // the next one "li2" and "position2-1".
        icon.ShowIcon(KnightPicture.EmblemOf(post));
        flag.ShowIcon(KnightPicture.OfPost(post));
        title!.SetFont(FontSize.Font_20, FontType.TREBUC);
        title.txt = Datas.getArString("Common.Position") + ":";
        titleContent.txt = _Global.GetString(row["position"]);
        description!.txt = Datas.getArString("Common.Info") + ":";
        descriptionContent.txt = _Global.GetString(row["info"]);
        incumbent.txt = Datas.getArString("Common.Incumbent") + ":";
        // ShowName turns rich text off, as the holder's name may be one that a player chose.
        incumbentContent.ShowName(holder < 1 ? Datas.getArString("Common.None") : _Global.GetString(row["incumbent"]));
        btnSelect!.txt = Datas.getArString(holder < 1 ? "Common.Assign" : "Common.Unassign");
        salaryDes.txt = Salary(holder);
        // Set anew with each row, so a reused item does not act on the post that it showed before.
        // The lambdas keep post and holder from this call.
        btnSelect.OnClick = holder < 1
            ? () => MenuMgr.Instance.PushMenu("AssignGeneralMenu", new AssignGeneralMenu.Argument(titleContent.txt, post), KnightViews.Zoom)
            : () => General.Instance.unassignKnight(post, holder, () =>
            {
                MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.General_UNASSIGNOK"));
                KnightViews.Refresh(holder);
            });
    }

    /// <summary>
    /// The colours are tags within the text, so salaryDes needs rich text on. A vacant post shows
    /// the general rate, a held one what this holder is paid.
    /// </summary>
    private static string Salary(int holder) => holder < 1
        ? $"<color=#ea9203ff>{General.Instance.getLeaderSalaryRate()} {Datas.getArString("Generals.generalSalaryRateDes")}</color>"
        : $"<color=#ebd0a8ff>{Datas.getArString("Generals.salary")}: </color><color=#ea9203ff>{_Global.NumFormat(General.Instance.getLeadersalary(holder))} {Datas.getArString("Generals.Ghr")}</color>";

    public override void SetScrollPos(int pos, int listHeight)
    {
        base.SetScrollPos(pos, listHeight);
        // Copied after the base call, so that the flag is drawn in the same way as the icon;
        // without an icon it is false.
        flag.drawTileByGraphics = icon?.drawTileByGraphics == true;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        backLabel?.Draw();
        icon?.Draw();
        title?.Draw();
        titleContent.Draw();
        description?.Draw();
        descriptionContent.Draw();
        flag.Draw();
        incumbent.Draw();
        incumbentContent.Draw();
        btnSelect?.Draw();
        salaryDes.Draw();
        separateLine.Draw();
        Gui.Current.EndGroup();
    }
}
