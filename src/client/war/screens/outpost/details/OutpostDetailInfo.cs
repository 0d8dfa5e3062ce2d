/*
 * Shows the state of the war, the alliance's region with its times, the state of the wonder and
 * the list of the player's skills. SetUIData fills what depends on the player and ends with
 * OnSecond, which renews the description of the event and the region; the notice AvaEventOK renews
 * the region alone. A click on a skill comes in through handleItemAction and goes out through
 * OnPushSkillInfo. The page is drawn only while both visible and needDraw are true.
 */
using Highmarch.Engine;
using static Highmarch.Client.Datas;

namespace Highmarch.Client;

/// <summary>What happens in the war now, where and when the alliance fights, and what the player has learned.</summary>
public sealed class OutpostDetailInfo : UIObject, IEventHandler
{
    /// <summary>
    /// The region's button starts this far behind the front text. The blanks beneath it are widened
    /// by the same amount, so that the rest of the sentence goes on about where the button ends.
    /// </summary>
    private const int offset = 4;

    public Button btnHelp = null!, btnAvAEvent = null!, btnSelectTime = null!, btnGWWonderLDetail = null!;
    public Label lbStateDesc = null!, lbUpgradeFrame = null!, lbUpgradeTitle = null!, lbUpgradeDesc = null!;
    public Label lbSelectTimeFrame = null!, lbSelectTimeTitle = null!, lbSelectTimeDesc = null!, lbSelectTime = null!, lbNoAlliance = null!;
    public Label lbGWWonderFrame = null!, lbGWWonderTitle = null!, lbGWWonderDesc = null!, lbGWWonderStateDes = null!;
    public ScrollList skillList = null!;
    public OutpostSkillListItem listItemTemplate = null!;

    public Action<AvaPlayerSkillItem>? OnPushSkillInfo;

    private bool needDraw = true;

    private static AvaEvent War => GameMain.Ava.Event;
    private static bool IsOnField => GameMain.Instance.getScenceLevel() == GameMain.AVA_MINIMAP_LEVEL;

    public override void Init()
    {
        base.Init();
        foreach (var frame in (Label[])[lbUpgradeFrame, lbUpgradeTitle, lbSelectTimeFrame, lbSelectTimeTitle, lbGWWonderFrame, lbGWWonderTitle])
            frame.setBackground("square_blackorg", TextureType.DECORATION);
        btnHelp.setNorAndActBG("icon_i", "icon_i");
        lbStateDesc.txt = "";
        lbUpgradeTitle.txt = getArString("AVA.Outpost_outpostskill");
        lbSelectTimeTitle.txt = getArString("AVA.Outpost_CompetitionRegion");
        lbNoAlliance.txt = getArString("AVA.OutpostNoneAlliance");
        (lbGWWonderTitle.txt, lbGWWonderDesc.txt) = (getArString("GWWonder.Detail_Title"), getArString("GWWonder.Detail_Text1"));
        (btnAvAEvent.txt, btnAvAEvent.OnClick) = (getArString("Event.AVA_AVAeventtitle"), OnAvAEventButton);
        (btnGWWonderLDetail.txt, btnGWWonderLDetail.OnClick) = (getArString("GWWonder.Detail_Text2"),
            () => MenuMgr.Instance.PushMenu("OutpostGWWonderPopMenu", null, "trans_zoomComp"));
        btnSelectTime.OnClick = () => MenuMgr.Instance.PushMenu("OutpostSelectTimePopMenu", null, "trans_zoomComp");
        btnHelp.OnClick = OnHelpButton;
        skillList.Init(listItemTemplate);
        skillList.itemDelegate = this;
    }

    /// <summary>Hides the page while that of a skill covers it.</summary>
    public void SetIsDraw(bool needDraw) => this.needDraw = needDraw;

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        var home = GameMain.Ava.Seed;
        // On the field the sentence carries three levels from home; elsewhere a fixed text without
        // numbers takes its place.
        lbUpgradeDesc.txt = IsOnField
            ? GetFormattedString("AVA.Outpost_details_abilityfromhomeserver", home.EagleEyeLevel, home.EmbassyLevel, home.WatchTowerLevel)
            : getArString("AVA.Outpost_details_abilityhomeserver");
        skillList.SetData(GameMain.Ava.PlayerSkill.GetPlayerSkills());
        // OnAvAEventButton tests the same condition again at the click, which covers a change of
        // scene after this line has run.
        btnAvAEvent.EnableBlueButton(!IsOnField);
        // Called directly, so that the texts which OnSecond owns are filled as soon as the page
        // gets its data.
        OnSecond();
    }

    public void HandleNotification(string? type)
    {
        if (type == Constant.Notice.AvaEventOK) SetAvaRegionData();
    }

    protected override void OnSecond()
    {
        lbStateDesc.txt = War.GetEventDesc();
        SetAvaRegionData();
    }

    /// <summary>
    /// Shows either the sentence about the region or the notice that there is none, not both.
    /// Without a region Tell does not run: the three parts keep their old texts, but are hidden.
    /// </summary>
    private void SetAvaRegionData()
    {
        var region = War.AllianceRegion();
        var fights = region != AvaEvent.NoRegion;
        foreach (var part in (UIObject[])[lbSelectTimeDesc, lbSelectTime, btnSelectTime]) part.SetVisible(fights);
        lbNoAlliance.SetVisible(!fights);
        // A missing region comes before the state of the wonder, which is asked for only if the
        // alliance has a region. States other than NotOpen and OpenAndNotJoin share the last text.
        lbGWWonderStateDes.txt = getArString(!fights ? "AVA.OutpostNoneAlliance" : War.CurGWWonderState() switch
        {
            AvaEvent.GWWonderState.NotOpen => "GWWonder.Detail_Text3",
            AvaEvent.GWWonderState.OpenAndNotJoin => "GWWonder.Detail_Text4",
            _ => "GWWonder.Detail_Text5",
        });
        if (region == AvaEvent.West) Tell("AVA.Outpost_RegionDecNAButton", "AVA.Outpost_RegionDecNABack", War.NAStartTime(), War.NAEndTime());
        else if (region == AvaEvent.East) Tell("AVA.Outpost_RegionDecEUButton", "AVA.Outpost_RegionDecEUBack", War.EUStartTime(), War.EUEndTime());
    }

    /// <summary>The region's name is a button in the middle of the sentence, over blanks.</summary>
    private void Tell(string name, string rest, long start, long end)
    {
        // The front text is measured in the label's own style, because its width decides where the
        // button lies over the label.
        var (front, style) = (getArString("AVA.Outpost_RegionDecFront"), lbSelectTimeDesc.mystyle);
        btnSelectTime.txt = getArString(name);
        // Starts again from the label's place at each call, because the next step adds to X.
        // Without this the button would move further to the right each time the region is renewed.
        btnSelectTime.rect = lbSelectTimeDesc.rect;
        btnSelectTime.rect.X += MathF.Ceiling(_Global.GUICalcWidth(style, front)) + offset;
        // Needs the text set above, and must itself come before the blanks, whose number depends
        // on this width.
        btnSelectTime.rect.Width = _Global.GUICalcWidth(btnSelectTime.mystyle, btnSelectTime.txt);
        // A blank alone has no width.
        var blank = _Global.GUICalcWidth(style, ". .") - _Global.GUICalcWidth(style, "..");
        // Rounds up, so that the gap is never narrower than the button and its offset. A button 50
        // wide with blanks of 5 needs 54 / 5 = 10.8, so 11 blanks are written.
        lbSelectTimeDesc.txt = front + new string(' ', (int)MathF.Ceiling((btnSelectTime.rect.Width + offset) / blank)) + getArString(rest);
        // A start of 0 means that no event is planned; the end is not looked at then.
        lbSelectTime.txt = start == 0
            ? getArString("AVA.OutpostNoneEvent")
            : GetFormattedString("AVA.Outpost_UTCTime", _Global.DateTimeChatFormat2(start), _Global.DateTimeChatFormat2(end));
    }

    public void handleItemAction(string action, object? param)
    {
        // The type test also drops a null skill, which a row without data would send.
        if (action == OutpostSkillListItem.Detail && param is AvaPlayerSkillItem skill) OnPushSkillInfo?.Invoke(skill);
    }

    private static void OnHelpButton() => MenuMgr.Instance.PushMenu("InGameHelp",
        new InGameHelpSetting { type = "one_context", key = getArString("AVA.outpost_desc"), name = getArString("AVA.Outpost_title") }, "trans_horiz");

    private static void OnAvAEventButton()
    {
        if (!IsOnField) MenuMgr.Instance.PushMenu("AvAEventMenu", null, "default_transition");
    }

    public override void Update() => skillList.Update();

    public override void Draw()
    {
        if (!needDraw || !visible) return;
        Gui.Current.BeginGroup(rect);
        btnHelp.Draw();
        lbStateDesc.Draw();
        btnAvAEvent.Draw();
        lbSelectTimeFrame.Draw();
        lbSelectTimeTitle.Draw();
        lbSelectTimeDesc.Draw();
        lbSelectTime.Draw();
        btnSelectTime.Draw();
        lbNoAlliance.Draw();
        lbGWWonderFrame.Draw();
        lbGWWonderTitle.Draw();
        lbGWWonderDesc.Draw();
        btnGWWonderLDetail.Draw();
        lbGWWonderStateDes.Draw();
        lbUpgradeFrame.Draw();
        lbUpgradeTitle.Draw();
        lbUpgradeDesc.Draw();
        skillList.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        skillList.Clear();
    }
}
