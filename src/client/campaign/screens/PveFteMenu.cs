/*
 * Shows a notice with four points and records that the player has been told. Init writes the texts
 * and starts the turning light; both buttons lead to handleClick, which pops the menu. OnPop then
 * sets the step in PveController. Update and DrawItem only keep the light turning and paint the
 * page.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells a ruler that the old road is open to him.</summary>
public sealed class PveFteMenu : WYXMenu
{
    public Label? line, circle, check, light, campaignIcon, desc, darkBack, text1, text2, text3, text4, icon1, icon2, icon3, icon4, separator1, separator2, separator3;
    public Button? btnOK;
    public RectF framRect = new(30, 130, 580, 700);
    public float rotateSpeed = 5;

    private readonly PaperSheet sheet = new();
    private readonly Rotate turns = new();

    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        sheet.Init();
        // A text and its icon share an index, so both arrays must keep the same length and order.
        var (texts, icons) = ((Label?[])[text1, text2, text3, text4], (Label?[])[icon1, icon2, icon3, icon4]);
        for (var i = 0; i < texts.Length; i++)
        {
            // The keys count from 1: i = 0 reads Campaign.Notice_Text1, and i = 3 reads
            // Campaign.Notice_Text4.
            texts[i]?.txt = Datas.getArString("Campaign.Notice_Text" + Text(i + 1));
            icons[i]?.setBackground("icon_satisfactory", TextureType.ICON);
        }
        foreach (var part in (Label?[])[separator1, separator2, separator3]) part?.setBackground("between line_list_small", TextureType.DECORATION);
        foreach (var (part, picture) in ((Label?, string)[])
            [(line, "between line"), (circle, "report-cup-bg"), (light, "payment_light"), (campaignIcon, "button_icon_campaign"), (darkBack, "square_black2")])
                part?.setBackground(picture, TextureType.DECORATION);
        check?.useTile = true;
        check?.tile = TextureMgr.Instance.IconSpt.GetTile("Round_CheckBox");
        title?.txt = Datas.getArString("Campaign.Notice_Title");
        desc?.txt = Datas.getArString("Campaign.Notice_Desc");
        btnOK?.BeOnlyAnswer();
        btnOK?.OnClick = handleClick;
        btnClose?.OnClick = handleClick;
        if (light != null) turns.init(light, EffectConstant.RotateType.LOOP, Rotate.RotateDirection.CLOCKWISE, 0, 0);
        turns.playEffect();
    }

    public override void OnPush(object? param) => PlayModalOpen();

    public void handleClick() => MenuMgr.Instance.PopMenu("PveFteMenu");

    public override void OnPop()
    {
        base.OnPop();
        // Recorded here and not in handleClick, so that closing the menu in another way that runs
        // OnPop counts as well.
        PveController.Instance.SetPveFteStep(1);
    }

    public override void Update()
    {
        base.Update();
        // Passed on in each frame, so rotateSpeed can be changed while the light turns.
        turns.rotateMultiple = rotateSpeed;
        turns.updateEffect();
    }

    public override void DrawMask() => sheet.Dim();

    public override void DrawItem()
    {
        sheet.Draw(framRect);
        foreach (var part in (ReadOnlySpan<Label?>)[title, line]) part?.Draw();
        var gui = Gui.Current;
        var saved = gui.Color;
        // Ring and check stand back at a fifth of the opacity in force: 1 becomes 0.2, and 0.5
        // becomes 0.1. Multiplying instead of setting a fixed alpha lets them fade with the menu.
        // The colour must be restored before the light, or all that follows would be as faint.
        gui.Color = saved with { A = saved.A * 0.2f };
        circle?.Draw();
        check?.Draw();
        gui.Color = saved;
        // Between the faint ring and the campaign's icon: the light covers the one and shines from
        // behind the other.
        turns.drawItems();
        foreach (var part in (ReadOnlySpan<UIObject?>)[
            campaignIcon, desc, darkBack, text1, text2, text3, text4, icon1, icon2, icon3, icon4, separator1, separator2, separator3, btnOK, btnClose])
            part?.Draw();
    }
}
