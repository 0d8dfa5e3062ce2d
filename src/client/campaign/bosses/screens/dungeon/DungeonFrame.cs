/*
 * Holds the parts that a dungeon page puts around its own content. Init dresses them and takes the
 * boost and the prize notice from AllianceBossController; OnSecond asks it for the time left and
 * sets IsOver, which the page can read. The frame is drawn in pieces through DrawStones, DrawHead
 * and DrawButtons, so that a page can draw its own things between them. None of these draws
 * topLine or itemChat, which are left to the page.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What both pages of the dungeon have about their middle: rough stone, a head that tells how long it is open, round buttons, and the chat.</summary>
public sealed class DungeonFrame : UIObject
{
    public const float UI_BG_WOOD_WEN_HEIGHT = 20;
    private const float StripWide = 23, RightStrip = 617, BelowStrip = 15;
    /// <summary>
    /// Reports is how many battles ShowReports asks for; the other two are values of "type" in the
    /// answer of GetShowTime.
    /// </summary>
    private const int Reports = 10, Over = 3, ToItsEnd = 2;

    public Label? bgTop1, bgTop2, bgTop3, bgTop4, bgBottom1, bgBottom2, bgBottom3, bgBottom4;
    public Label? topBackImage, backImg1, backImg2, topTips, topTips2, topLine;
    public CircleButtonItem? buffBtn, rankBtn, reportBtn;
    public ChatItem? itemChat;

    private ITexture? margin;
    private int repeatTimes;

    private static AllianceBossController Dungeon => AllianceBossController.Instance;

    /// <summary>The event is over.</summary>
    public bool IsOver { get; private set; }

    public override void Init()
    {
        base.Init();
        foreach (var stone in (Label?[])[bgTop1, bgTop2, bgTop3, bgTop4, bgBottom1, bgBottom2, bgBottom3, bgBottom4]) Default(stone, "pve-cave-bg1");
        Default(backImg1, "Decorative_strips2");
        Default(backImg2, "Decorative_strips2");
        Default(topLine, "frame_metal_top");
        topBackImage?.setBackground("ui_bg_wood", TextureType.BACKGROUND);
        margin = TextureMgr.Instance.LoadTexture("ui_bg_wood_wen", TextureType.DECORATION);
        // Whole pieces are counted, enough to come within 15 of the head's lower edge. A head 155
        // high gives (155 - 15) / 20 + 1 = 8 pieces, 160 in all; without a head the sum is 0.25,
        // which is cut to 0.
        repeatTimes = (int)(((topBackImage?.rect.Height ?? 0) - BelowStrip) / UI_BG_WOOD_WEN_HEIGHT + 1);
        topTips2?.txt = Datas.getArString("Dungeon.Desc");
        itemChat?.Init();
        Dress(buffBtn, () => MenuMgr.Instance.PushMenu("AllianceBossBuffLeaderBoardMenu", null, "trans_zoomComp"));
        buffBtn?.tile = TextureMgr.Instance.ElseIconSpt.GetTile("rank_icon_citysiege");
        Dress(rankBtn, () => MenuMgr.Instance.PushMenu("AllianceBossLeaderBoardMenu", null, "trans_zoomComp"));
        rankBtn?.Image = TextureMgr.Instance.LoadTexture("button_icon_leaderboard", TextureType.BUTTON);
        Dress(reportBtn, ShowReports);
        reportBtn?.Image = TextureMgr.Instance.LoadTexture("fuction_icon_smallMail1", TextureType.DECORATION);
        ShowBoost();
        ShowNotice();
        // Until OnSecond has run, the event counts as still open.
        IsOver = false;
    }

    public static void Default(Label? part, string picture)
    {
        // Fills in a picture only where none is set, so a part that already has its own look keeps
        // it.
        if (part is { mystyle.Normal.Background: null }) part.setBackground(picture, TextureType.DECORATION);
    }

    public static void Dress(CircleButtonItem? button, Action click)
    {
        button?.Init();
        button?.txt = "";
        button?.OnClick = _ => click();
    }

    public static void Dress(ToolBar? tabs)
    {
        tabs?.ToLightTabTexture();
        tabs?.SetNormalTxtColor(FontColor.New_PageTab_Yellow);
        tabs?.SetOnNormalTxtColor(FontColor.New_PageTab_Yellow);
    }

    /// <summary>Writes a boost that is told in tenths of a per cent, with one decimal.</summary>
    public static string Boost(int tenths) => "+" + (tenths / 10f).ToString("F1", System.Globalization.CultureInfo.InvariantCulture) + "%";

    /// <summary>
    /// Init calls this once; after a change of the buff it must be called again. A buff of 125 is
    /// written "+12.5%", with a point whatever the player's language.
    /// </summary>
    public void ShowBoost() => buffBtn?.txt = Boost(Dungeon.buff);

    /// <summary>Marks the button of the ranks while a prize waits.</summary>
    public void ShowNotice()
    {
        // Ends the notice as well, so a call after the prize is taken clears the mark.
        if (Dungeon.isHaveReward) rankBtn?.BeginNotice();
        else rankBtn?.EndNotice();
    }

    /// <summary>The alliance's latest battles there.</summary>
    public static void ShowReports() => Message.Instance.viewAllianceBossReport(list =>
    {
        if (list.Count == 0) MenuMgr.Instance.PushMessage(Datas.getArString("Dungeon.Report_EmptyToaster"));
        else MenuMgr.Instance.PushMenu("SubEmailDetail", list, "trans_zoomComp");
    }, Reports);

    public override void Update()
    {
        buffBtn?.Update();
        rankBtn?.Update();
        reportBtn?.Update();
        itemChat?.Update();
    }

    protected override void OnSecond()
    {
        var left = Dungeon.GetShowTime();
        var type = _Global.INT32(left["type"]);
        IsOver = type == Over;
        // Type 3 shows the end title and type 2 the text Dungeon.Countdown2; any other value falls
        // to Dungeon.Countdown1.
        topTips?.txt = IsOver ? Datas.getArString("Event.End_Title")
            : Datas.GetFormattedString(type == ToItsEnd ? "Dungeon.Countdown2" : "Dungeon.Countdown1", _Global.timeFormatShortStrNotNull(_Global.INT32(left["time"]), false));
    }

    public void DrawStones(bool top)
    {
        if (!IsPaint()) return;
        // Both lists are made at their first drawing and kept, so a label assigned later is not
        // drawn.
        foreach (var stone in top ? tops ??= [bgTop1, bgTop2, bgTop3, bgTop4] : bottoms ??= [bgBottom1, bgBottom2, bgBottom3, bgBottom4]) stone?.Draw();
    }

    /// <summary>The wooden head with its words.</summary>
    public void DrawHead()
    {
        if (!IsPaint()) return;
        KeepUp();
        topBackImage?.Draw();
        // One strip stands at the left edge and one at 617, each 23 wide. The last rectangle
        // counts in whole pictures: 8 pieces repeat the picture eight times down instead of
        // stretching it.
        if (margin != null)
            foreach (var x in (ReadOnlySpan<float>)[0, RightStrip])
                Gui.Current.Picture(new(x, 0, StripWide, UI_BG_WOOD_WEN_HEIGHT * repeatTimes), margin, new RectF(0, 0, 1, repeatTimes));
        backImg1?.Draw();
        backImg2?.Draw();
        topTips?.Draw();
        topTips2?.Draw();
    }

    public void DrawButtons()
    {
        buffBtn?.Draw();
        rankBtn?.Draw();
        reportBtn?.Draw();
    }

    private Label?[]? tops, bottoms;
}
