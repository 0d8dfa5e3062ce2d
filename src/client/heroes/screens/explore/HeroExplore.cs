using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hero explores: first the seer's orb tells how rich his finds will be, then he looks for them on a map. <see cref="HeroExploreStatus"/> is a step of it.</summary>
public sealed partial class HeroExplore : WYXMenu
{
    private const float Quick = 0.2f;

    public HeroExploreControl control = null!;
    public HeroExploreArgument argument = null!;
    /// <summary>The orb itself.</summary>
    public Button ballButton = null!;

    /// <summary>What moves at each slot, and at each place of the map.</summary>
    private HeroExploreAnimation[] itemAnimation = [], exploreAnimation = [];
    private Dictionary<HeroExploreStatusType, HeroExploreStatus> statusList = [];
    private HeroExploreStatus currentStatus = null!;
    private int currentShowDescriptionIndex = -1;

    public GUIAnimation Animation { get; private set; } = new();
    /// <summary>Who explores. Without him nothing is asked of the realm.</summary>
    public HeroInfo? HeroInfo { get; private set; }
    /// <summary>The place on the map that was chosen last.</summary>
    public int CurrentExploreIndex { get; private set; } = -1;
    /// <summary>The slot that was opened last.</summary>
    public int CurrentExploreItemIndex { get; private set; } = -1;
    public HeroExploreStatusType Status => currentStatus.GetStatusType();

    internal static void Dress(Label label, string picture) => (label.useTile, label.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(picture));

    private static void Dress(IEnumerable<Label> labels, string picture)
    {
        foreach (var label in labels) Dress(label, picture);
    }

    public override void Init()
    {
        base.Init();
        BuildStatuses();
        Write();
        Dress(control.itemFrame, "ui_hero_ex_frame");
        Dress(control.itemBackground, "ui_hero_ex_framebg");
        Dress(control.itemLight, "ui_hero_ex_pitchon");
        Dress(control.box, "ui_hero_ex_box");
        foreach (var (label, picture) in ((Label, string)[])[(control.npcHand, "ui_hero_ex_hand"), (control.number, "ui_hero_ex_icon"), (control.map, "ui_hero_ex_map")])
            Dress(label, picture);
        Bind();
        control.effectRotate.init(control.lightBackground, EffectConstant.RotateType.LOOP, Rotate.RotateDirection.CLOCKWISE, 0, 10);
        control.effectRotate.playEffect();
    }

    private void BuildStatuses()
    {
        Animation = new();
        itemAnimation = [.. control.itemEffect.Select(label => new HeroExploreAnimation(label, "tongyongbaopo000", 6, 0.08f, false))];
        exploreAnimation = [.. control.exploreEffect.Select(label => new HeroExploreAnimation(label, "xingxing_000", 8, 0.12f, true))];
        HeroExploreStatus[] all =
        [
            new HeroExploreStatusLoad(this, control, argument), new HeroExploreStatusTeach(this, control, argument), new HeroExploreStatusReady(this, control, argument),
            new HeroExploreStatusHelp(this, control, argument), new HeroExploreStatusPlay(this, control, argument), new HeroExploreStatusAuto(this, control, argument),
            new HeroExploreStatusTimeout(this, control, argument), new HeroExploreStatusWait(this, control, argument), new HeroExploreStatusShowFirst(this, control, argument),
            new HeroExploreStatusShowNext(this, control, argument), new HeroExploreStatusShowLast(this, control, argument, exploreAnimation),
            new HeroExploreStatusNormal(this, control, argument, exploreAnimation), new HeroExploreStatusFlag(this, control, argument, exploreAnimation, itemAnimation),
        ];
        statusList = all.ToDictionary(status => status.GetStatusType());
        currentStatus = statusList[HeroExploreStatusType.Load];
        foreach (var status in all) status.Init();
    }

    private void Write()
    {
        (control.npcHandTips.txt, control.description.txt, control.finish.txt) = (T("HeroHouse.Explore_Wizard_Tip"), T("HeroHouse.ExploreDesc"), T("HeroHouse.EndExploreButton"));
        (control.npcTitle.txt, control.npcName.txt, control.npcMessage.txt) =
            (T("HeroHouse.Explore_Wizard_Title"), T("HeroHouse.Explore_Wizard_Tile"), T("HeroHouse.Explore_Wizard_Text1"));
        (control.itemAlphaTips.txt, control.autoButton.txt) = (T("HeroHouse.Explore_HintText"), T("Hero.ExploreAutoButton"));
        control.finish.changeToBlueNew();
    }

    private void Bind()
    {
        control.finish.OnClick = Finish;
        control.headButton.OnClick = () => (currentStatus as HeroExploreStatusNormal)?.NextMessage();
        control.autoButton.OnClick = () => ChangeStatus(HeroExploreStatusType.Auto);
        control.autoHelpButton.OnClick = () =>
        {
            var at = control.autoHelpButton.rect.Center;
            MenuMgr.Instance.PushTips(T("Hero.ExploreAutoTips"), at.X, at.Y);
        };
        ballButton.OnClick = () => ChangeStatus(HeroExploreStatusType.Play);
        for (var i = 0; i < control.explore.Length; i++)
        {
            var place = i;
            control.explore[i].OnClick = () => Explore(place);
        }
        for (var i = 0; i < control.item.Length; i++)
        {
            var slot = i;
            control.item[i].OnClick = () => Describe(slot);
        }
    }

    /// <summary>Ends the present step of the exploration and begins another one.</summary>
    public void ChangeStatus(HeroExploreStatusType status)
    {
        if (status == Status) return;
        _GlobalLog.LogWarning($"HeroExplore status : {status}     int : {(int)status}");
        if (!statusList.TryGetValue(status, out var next)) return;
        currentStatus.Leave();
        currentStatus = next;
        currentStatus.Enter();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        (CurrentExploreIndex, CurrentExploreItemIndex, currentShowDescriptionIndex) = (-1, -1, -1);
        HeroInfo = param as HeroInfo;
        canBeBottom = false;        // until the cave is there the page from which he comes is seen
        control.portrait.SetVisible(HeroInfo != null);
        if (HeroInfo != null) control.portrait.Show(HeroInfo);
        Begin(HeroExploreStatusType.Load);
    }

    /// <summary>Begins a step of the exploration without ending the one before.</summary>
    internal void Begin(HeroExploreStatusType status)
    {
        currentStatus = statusList[status];
        currentStatus.Enter();
    }

    public override void Update()
    {
        base.Update();
        Animation.Update(Stage.Current.Clock.Delta);
        currentStatus.Update();     // what follows a moved part stands where that one is drawn
        control.portrait.Update();
    }

    /// <summary>From the wait for the realm on nothing of the cave is seen: the boards of the board game lie over it.</summary>
    public override void DrawBackground()
    {
        if (Status is >= HeroExploreStatusType.Wait and not HeroExploreStatusType.Auto) base.DrawBackground();
    }

    public override void DrawItem() => currentStatus.Draw();
    public void DrawBallBtn() => ballButton.Draw();

    public void ShowTries()
    {
        var left = HeroManager.Instance.GetCurrentExploreStrength();
        control.number.txt = "x " + _Global.NumFormat(left);
        control.description.txt = T(HeroManager.Instance.HasFoundAll ? "HeroHouse.ExploreDone" : left > 0 ? "HeroHouse.ExploreDesc" : "HeroHouse.ExploreTired");
    }

    public override void OnPop()
    {
        base.OnPop();
        if (GameMain.Instance.IsBoundFor(GameMain.HERO_EXPLORE_LEVEL)) GameMain.Instance.getHeroExploreController()?.ChangeStatus(HeroExploreController.Leave);
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        Animation.Clear();
    }

    public override bool OnBackButton()
    {
        if (Status is HeroExploreStatusType.Teach or HeroExploreStatusType.Ready or HeroExploreStatusType.Help or HeroExploreStatusType.Normal or HeroExploreStatusType.Auto)
            Finish();
        return true;
    }

    /// <summary>Closes the screen. A player who could still look for more is asked first.</summary>
    private void Finish()
    {
        var isUnderWay = Status is >= HeroExploreStatusType.ShowFirst and <= HeroExploreStatusType.Flag;       // before, the tries are those of the last one
        if (!isUnderWay || HeroManager.Instance.GetCurrentExploreStrength() < 1 || HeroManager.Instance.HasFoundAll) close();
        else MenuMgr.Instance.PushMenu("HeroExploreEnd", null, "trans_zoomComp");
    }
}
