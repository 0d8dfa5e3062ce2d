/*
 * Shows one row of the outpost's list of marches, fed with either of two kinds of data: the
 * MarchData of deployed troops or an AvaBaseMarch of the war. SetRowData puts the data into one of
 * two cached fields, and the other methods decide by these fields what to show or do. Update
 * watches deployed troops, while OnSecond writes the text of a war march and is also called by
 * SetRowData, so that the row is not blank at first. Clicks are passed to the list through
 * handlerDelegate, except that a war march is called home directly.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>A march that stands at the outpost, or one of the war with its way and time.</summary>
public sealed class OutpostTroopsMovementListItem : FullClickItem
{
    /// <summary>What the row tells its list: the player wants to know more, calls it back, or it is no longer there.</summary>
    public const string Chosen = "OnClick", Recalled = "OnRecall", Ended = "RefreshList";

    private const float ShortText = 220;
    private const string Scout = "timg_6";

    public Label lbIcon = null!, lbInfos = null!;
    public Button btnRecall = null!, btnDetail = null!;

    /// <summary>
    /// SetRowData sets both fields together, so nothing of the previous row stays behind. Both are
    /// null if the data is of neither type, and the row is then blank.
    /// </summary>
    private Models.OutpostTroopsDeployment.MarchData? cachedDeployData;
    private AvaBaseMarch? cachedMarchData;

    /// <summary>The picture of the knight who leads the march; scouts have one of their own.</summary>
    public static string PictureOf(AvaBaseMarch march) => march.Type == AvaMarchType.SCOUT ? Scout : march.KnightTextureName;

    public override void Init()
    {
        base.Init();
        btnRecall.EnableBlueButton(true);
        (btnRecall.txt, btnRecall.OnClick) = (Datas.getArString("Common.Recall"), OnRecallButton);
        btnDetail.setNorAndActBG("button_moreinfo_small2_normal", "button_moreinfo_small2_down");
        btnDetail.OnClick = btnDefault.OnClick = OnDetailButton;
        btnDefault.rect.Width = btnRecall.rect.X;       // or it would take the clicks on the other buttons
    }

    public override void SetRowData(object? data)
    {
        (cachedDeployData, cachedMarchData) = (data as Models.OutpostTroopsDeployment.MarchData, data as AvaBaseMarch);
        // Takes the id of whichever march is there, and 0 if there is none.
        ID = cachedDeployData?.marchId ?? cachedMarchData?.MarchId ?? 0;
        (lbIcon.useTile, lbIcon.tile, lbInfos.txt) = (true, null, "");
        btnRecall.SetVisible(false);
        if (cachedDeployData is { } sent)
        {
            // Has to be set before the text, because Short only cuts while the button is visible.
            btnRecall.SetVisible(GameMain.Ava.Event.IsOutpostOpen);
            lbIcon.tile = TextureMgr.Instance.GeneralSpt.GetTile(sent.knightTexName);
            lbInfos.txt = $"{Datas.getArString("Common.Deploy")}\n{Short(_Global.Plain(sent.knightShowName))}";
        }
        else if (cachedMarchData is { } march)
        {
            lbIcon.tile = TextureMgr.Instance.GeneralSpt.GetTile(PictureOf(march));
            OnSecond();
        }
    }

    /// <summary>The button for recalling covers the end of long texts.</summary>
    private string Short(string text) => btnRecall.visible ? _Global.GUIClipToWidth(lbInfos.mystyle, text, ShortText, "...", null) : text;

    public override void Update()
    {
        base.Update();
        if (cachedDeployData is not { } sent) return;
        // Troops that no longer defend end the row. This is told again at each Update for as long
        // as the row keeps this data.
        if (_Global.INT32(sent.rawData["marchStatus"]) != MarchStatus.DEFENDING) handlerDelegate?.handleItemAction(Ended, null);
        btnRecall.SetVisible(GameMain.Ava.Event.IsOutpostOpen);
    }

    protected override void OnSecond()
    {
        if (cachedMarchData is not { } march) return;
        if (AvaMarch.IsRally(march))
        {
            // A rally is never recalled from this row, and its summary needs the whole width.
            btnRecall.SetVisible(false);
            lbInfos.txt = new AvaRallySummaryInfo((AvaRallyAttack)march).Describe(_Global.FontColorEnumToString(FontColor.Button_White), withRoom: false);
            return;
        }
        // A march that stays gets the button and its bare state. One in any other status has no
        // button and gets the time left in brackets behind the state.
        var stays = march.Status == AvaMarchStatus.DEFENDING;
        btnRecall.SetVisible(stays);
        var state = march.GetStatusString(true) + (stays ? "" : $" ({_Global.timeFormatStr(march.LeftTime)})");
        // Only the state is cut, before the colour tags are added, so no tag can be cut in half.
        lbInfos.txt = $"{march.GetTypeString()}\n{Short(state)}\n<color=white>{march.GetTileCoordStr}</color>";
    }

    private void OnRecallButton()
    {
        if (!Payment.IsMeant) return;
        // Deployed troops are left to the list. For a war march the status is asked again, as it
        // may have changed since the button was last shown.
        if (cachedDeployData != null) handlerDelegate?.handleItemAction(Recalled, cachedDeployData);
        else if (cachedMarchData is { Status: AvaMarchStatus.DEFENDING } march) GameMain.Ava.March.CallHome(march);
    }

    /// <summary>
    /// The cast gives both types a common one for the ?? operator.
    /// </summary>
    private void OnDetailButton() => handlerDelegate?.handleItemAction(Chosen, (object?)cachedDeployData ?? cachedMarchData);

    public override void DrawItem()
    {
        base.DrawItem();
        lbIcon.Draw();
        lbInfos.Draw();
        btnRecall.Draw();
        btnDetail.Draw();
        line.Draw();
    }
}
