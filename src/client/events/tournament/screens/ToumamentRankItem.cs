/*
 * Shows one place of the ranking and marks it when it belongs to the player or to his alliance.
 * SetRowData fills the labels and asks IsOwn, whose answer decides the colours, the ribbon and the
 * claim button. Both buttons lead to ShowPrizes, but only the claim button asks for a dialog that
 * can claim. Which ranking is on show comes from the static flags of NoticePadMenu.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place in the tournament's ranking. On the player's own he claims his prize.</summary>
public sealed class ToumamentRankItem : FullClickItem
{
    private const int TooLong = 12, Cut = 10, NoAlliance = -1;
    private static readonly RectF specialRect = new(505, 5, 95, 50);

    public Label lineUp = null!, label_FirstPic = null!, label_Rank = null!, label_Name = null!, label_Integration = null!, label_AllianceOfPlayer = null!, red_ribbon = null!;
    public Button btn_Reward = null!;

    /// <summary>
    /// The click handlers read this field when they run, so they open the prizes of the row data
    /// set last.
    /// </summary>
    private HashObject m_bonus = [];

    public override void Init()
    {
        base.Init();
        btnDefault.rect = new(-40, 0, 700, 60);
        label_Name.mystyle.RichText = label_AllianceOfPlayer.mystyle.RichText = false;      // players chose them
    }

    /// <summary>What a rank earns; or, on the player's own place, the same with a button that takes it.</summary>
    public static void ShowPrizes(HashObject bonus, bool canClaim) => ChestDetail4IndividualProps.Show(bonus, canClaim, canClaim ? "pvp" : null, NoticePadMenu.isAllianRank);

    public override void SetRowData(object? data)
    {
        if (data is not ToumamentRankData row) return;
        m_bonus = row.m_bonus;
        (label_Rank.txt, label_Integration.txt) = (Text(row.r_position), _Global.NumFormat(row.r_Integration));
        // A name is shortened only when its drawn width exceeds its label, and ShortSpellString
        // still leaves short ones whole.
        foreach (var (label, name) in ((Label, string)[])[(label_Name, row.r_Name), (label_AllianceOfPlayer, row.r_AllianceOfPlayer)])
            label.txt = _Global.GUICalcWidth(label.mystyle, name) <= label.rect.Width ? name : ShortSpellString(name);
        lineUp.setBackground("bg_line_bright", TextureType.DECORATION);
        btnDefault.SetVisible(true);
        btnDefault.OnClick = () => ShowPrizes(m_bonus, false);
        var isOwn = IsOwn(row);
        // Both colours are set on each call, so a row that was the player's own loses its white
        // when it gets another's data.
        foreach (var label in (Label[])[label_Rank, label_Name, label_Integration, label_AllianceOfPlayer])
            label.SetNormalTxtColor(isOwn ? FontColor.Button_White : FontColor.SmallTitle);
        red_ribbon.SetVisible(isOwn);
        label_FirstPic.SetVisible(isOwn);
        btn_Reward.SetVisible(isOwn && row.status == 1);
        // The parts set up below are hidden on other rows, so what they hold there doesn't matter.
        if (!isOwn) return;
        red_ribbon.setBackground("ui_hero_tiao", TextureType.DECORATION);
        label_FirstPic.setBackground("gems_box", TextureType.DECORATION);
        btn_Reward.rect = specialRect;
        btn_Reward.changeToBlueNew();
        btn_Reward.txt = Datas.getArString("PVP.Event_Leaderboard_Claim");
        btn_Reward.OnClick = () => ShowPrizes(m_bonus, true);
    }

    private static bool IsOwn(ToumamentRankData row)
    {
        var seed = GameMain.Instance.getSeed();
        // An empty row name never counts as the player's own, whatever name the seed gives.
        if (NoticePadMenu.isIndiviRank) return row.r_Name.Length > 0 && row.r_Name == _Global.GetString(seed.At("players", "u" + Text(Datas.Instance.tvuid()), "n"));
        // A seed without an alliance gives -1, and the test for > 0 refuses that and 0, so a
        // player without an alliance can't match a row whose alliance id is 0.
        return (seed.At("player", "allianceId") is { } own ? _Global.INT64(own) : NoAlliance) is > 0 and var alliance && alliance == row.r_AllianceIdOfPlayer;
    }

    /// <summary>
    /// A name of 11 characters stays whole; one of 20 becomes its first 10 and three dots.
    /// </summary>
    internal static string ShortSpellString(string name) => name.Length < TooLong ? name : name[..Cut] + "...";

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[red_ribbon, lineUp, label_FirstPic, label_Rank, label_Integration, btn_Reward]) part.Draw();
        if (NoticePadMenu.isIndiviRank) label_AllianceOfPlayer.Draw();
        label_Name.Draw();
        Gui.Current.EndGroup();
        label_Name.rect.Y = NoticePadMenu.isIndiviRank ? 14.5f : 5.5f;
        base.Draw();
    }
}
