/*
 * Draws one place of a ranking and opens the holder's profile on a click. LeaderboardMenu and
 * LeaderBoardPveMenu both use it as their row template and give it a MightItem. Init notes the
 * labels' colours, and SetRowData then fills the labels and picks either those colours or the one
 * for the player himself. Without Init before it, SetRowData would recolour nothing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place in a list of the strongest. It leads to its holder.</summary>
public sealed class MightBoardItem : FullClickItem
{
    public Label? rank, playerName, allianceName, might, lblBackGround;
    /// <summary>Where the ranking has it, the first three wear it in place of their number.</summary>
    public Label? medal;

    private static readonly Color Own = FontMgr.GetColorFromTextColorEnum(FontColor.Dark_Red);

    private MightItem? item;
    /// <summary>
    /// Labels with the colour they had at Init, kept because SetRowData writes over the one in the
    /// style.
    /// </summary>
    private (Label Label, Color Color)[] inks = [];

    public override void Init()
    {
        base.Init();
        lblBackGround?.setBackground("rank_single_background", TextureType.DECORATION);
        btnDefault.OnClick = Open;
        foreach (var label in (Label?[])[playerName, allianceName]) label?.mystyle.RichText = false;        // players choose these names
        // OfType passes over null, so a row may lack some of these labels.
        inks = [.. ((Label?[])[rank, playerName, might]).OfType<Label>().Select(label => (label, label.mystyle.Normal.TextColor))];
    }

    /// <summary>Lays a band under every other row.</summary>
    public override void SetIndexInList(int index)
    {
        base.SetIndexInList(index);
        lblBackGround?.SetVisible(index % 2 == 0);
    }

    public override void SetRowData(object? data)
    {
        item = data as MightItem;
        if (item == null) return;
        line.rect = new(20, rect.Height - 4, rect.Width - 40, 4);
        rank?.txt = _Global.GetString(item.Rank);
        if (medal != null)
        {
            medal.SetVisible(item.Rank is >= 1 and <= 3);
            // Rank 2 blanks the number and loads rank2_s, while from 4 on the number set above
            // stays. A row with a medal must have a rank label too, as it is used here without a
            // check.
            if (medal.visible) (rank!.txt, medal.Background) = ("", TextureMgr.Instance.LoadTexture($"rank{Text(item.Rank)}_s", TextureType.ICON));
        }
        playerName?.txt = item.Name;
        allianceName?.txt = item.AllianceName;
        might?.txt = _Global.NumSimlify(item.Might, 3, false);
        var isMe = item.UserId == Datas.Instance.tvuid();
        // The noted colour is put back for others, or a row that once showed the player would stay
        // red for the next ruler.
        foreach (var (label, color) in inks) label.mystyle.Normal.TextColor = isMe ? Own : color;
    }

    private void Open()
    {
        if (item == null) return;
        MenuMgr.Instance.PushMenu("PlayerProfile", new UserDetailInfo
        {
            userId = _Global.GetString(item.UserId), userName = item.Name, allianceId = _Global.GetString(item.AllianceId), viewFrom = UserDetailInfo.ViewFromLeaderBoard,
        }, "trans_zoomComp");
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lblBackGround?.Draw();
        DrawDefaultBtn();
        rank?.Draw();
        medal?.Draw();
        playerName?.Draw();
        allianceName?.Draw();
        might?.Draw();
        line.Draw();
        Gui.Current.EndGroup();
    }
}
