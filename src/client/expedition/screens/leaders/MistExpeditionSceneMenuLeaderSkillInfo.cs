/*
 * Shows one leader with his portrait, name and story and a scrolling list of his skills. OnPush
 * takes the leader's record, turns each skill id into a row with a flag for whether it is owned,
 * and RefreshHeroDetail hands the texts and rows to the widgets. The list then passes each row to
 * the item class through SetRowData, which sets texts and colours. Init has to run before the
 * first push, since it gives the list its row template; OnPopOver empties the list again.
 */
namespace Highmarch.Client;

/// <summary>A leader's face and story, and his skills: which of them the expedition has, and how the others are won.</summary>
public sealed class MistExpeditionSceneMenuLeaderSkillInfo : HeadedMenu
{
    public Label head = null!, headBack = null!, frame = null!, LeaderName = null!, LeaderDescribe = null!, paper = null!;
    public ScrollList skillList = null!;
    public MistExpeditionSceneMenuLeaderSkillInfoItem skillItem = null!;
    public ToolBar skillBar = null!;

    private MistExpeditionLeaderInfo leaderInfo = new();
    private MistExpeditionLeaderSkillInfo[] leaderSkillArray = [];

    public override void Init()
    {
        base.Init();
        menuHead?.btn_back?.OnClick = GoBackMenu;
        skillBar.Init();
        skillBar.toolbarStrings = [Datas.getArString("HeroHouse.Detail_SubTitle1")];
        skillList.Init(skillItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("HeroHouse.Detail_Title"));
        // With a parameter of another type only the title is set: the fields keep the former
        // leader and nothing is refreshed.
        if (param is not MistExpeditionLeaderInfo leader) return;
        leaderInfo = leader;
        MistFindView.Picture(head, leader.HeadIcon);
        MistFindView.Picture(headBack, leader.HeadBack);
        // The first comes with the leader, also with one who does not lead yet.
        var held = MistExpeditionManager.GetInstance().GetLeaderBuffList();
        // Place 0 is owned whatever the manager holds; a null list counts as nothing held. With
        // skills A, B, C and only C held, the flags are true, false, true.
        leaderSkillArray = [.. leader.Skills.Select((skill, place) =>
        {
            // A skill without a table row still gets a place in the list, with empty texts, value
            // 0 and type 0, so rows and skill ids stay in step.
            var row = MistFindView.Row(skill);
            return new MistExpeditionLeaderSkillInfo
            {
                ID = skill, Name = row?.NAME ?? "", Description = row?.DESCRIPTION
                    ?? "", Icon = row?.ICON ?? "", Value = row == null ? 0 : MistRules.Value(row), Type = row?.VALUE_TYPE ?? 0,
                alreadyOwned = place == 0 || held?.Contains(skill) == true,
            };
        })];
        RefreshHeroDetail();
    }

    public void RefreshHeroDetail()
    {
        LeaderName.txt = Datas.getArString(leaderInfo.Name);
        LeaderDescribe.txt = Datas.getArString(leaderInfo.Description);
        skillList.SetData(leaderSkillArray);
        skillList.ResetPos();
    }

    public void GoBackMenu() => MenuMgr.Instance.PopMenu(menuName);

    public override void Update()
    {
        base.Update();
        skillList.Update();
    }

    public override void DrawItem()
    {
        // The order is the stacking order: paper comes first and lies behind the portrait and
        // texts.
        foreach (var part in (ReadOnlySpan<UIObject>)[paper, headBack, head, frame, LeaderName, LeaderDescribe, skillBar, skillList]) part.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        skillList.Clear();
    }
}

/// <summary>A skill, bright when the expedition has it.</summary>
public sealed class MistExpeditionSceneMenuLeaderSkillInfoItem : ListItem
{
    public string langKey_LeaderSkillUnlock = "";
    public Label line = null!, leaderBuffIcon = null!, leaderBuffName = null!, leaderBuffDescription = null!, leaderBuffShopBuy = null!;

    public override void SetRowData(object? data)
    {
        if (data is not MistExpeditionLeaderSkillInfo skill) return;
        MistFindView.Picture(leaderBuffIcon, skill.Icon);
        leaderBuffName.txt = Datas.getArString(skill.Name);
        leaderBuffDescription.txt = MistFindView.About(skill.Description, skill.Value, skill.Type);
        // Name and description share one colour, light yellow when owned. The hint below is
        // emptied for an owned skill, so its orange shows only on one still to be won.
        foreach (var label in new[] { leaderBuffName, leaderBuffDescription }) label.SetNormalTxtColor(skill.alreadyOwned ? FontColor.Light_Yellow : FontColor._Title2_);
        leaderBuffShopBuy.txt = skill.alreadyOwned ? "" : Datas.getArString(langKey_LeaderSkillUnlock);
        leaderBuffShopBuy.SetNormalTxtColor(FontColor.Orange);
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[line, leaderBuffIcon, leaderBuffName, leaderBuffDescription, leaderBuffShopBuy]) part.Draw();
    }
}
