/*
 * Runs the sheet of one technology from opening to closing. Init makes the table of requirements
 * and wires the buttons, OnPush hands the technology to SetData, and the button handlers pass the
 * player's choice on to Technology or another menu. Notifications bring SetData back with fresh
 * values. DrawItem renews the countdown in every frame, and OnPopOver drops the table and any
 * waiting start.
 */
namespace Highmarch.Client;

/// <summary>A technology: what it gives now and with its next level, what that takes, and the ways to it.</summary>
public sealed partial class TechnologyUpgrate : PopMenu
{
    /// <summary>
    /// The research button has two uses, and its clickParam tells handleResearch which one ShowWays
    /// has set.
    /// </summary>
    private const string ACTION_RESEARCH = "research", ACTION_RESEARCH_PREVIOUS = "previous_research";

    public Button btnResearch = null!, btnInstant = null!, btnSpeedUp = null!, btnCancel = null!;
    public Label titleLabel = null!, description = null!, skillIcon = null!, skillLevel = null!, techBg = null!;
    /// <summary>How long it is still being raised, or how long that takes, or how long another one takes.</summary>
    public Label upTime = null!, cmTime = null!;
    /// <summary>The time before and after the building's own saving.</summary>
    public Label timeIcon = null!, oldTime = null!, time = null!;
    public Label price = null!, notMet = null!;
    public ProgressBarWithBg progressBar = null!;
    /// <summary>
    /// The template, despite its name; Init copies it into requireContent, which is the table that
    /// is filled and drawn.
    /// </summary>
    public TechnologyRequireContent requireContentClone = null!;

    /// <summary>
    /// Holds the id of a technology that is to follow the running one: handleResearch asks, the
    /// notice of the finished work marks it as paid, and SetData takes it.
    /// </summary>
    private readonly PaidStart<int> waiting = new();
    private readonly Countdown countdown = new();
    private TechnologyRequireContent? requireContent;
    private TechnologyInfo? tech;

    private static Technology Lab => Technology.Instance;

    public override void Init()
    {
        base.Init();
        btnResearch.OnClickWithParam = handleResearch;
        btnInstant.OnClick = handleInstant;
        btnSpeedUp.OnClick = handleSpeedUp;
        btnCancel.SetVisible(false);
        // A second Init keeps the copy that is there; after Clear a new one is made.
        requireContent ??= Copies.Of(requireContentClone);
        requireContent.Init();
        progressBar.Init();
        progressBar.thumb.setBackground("payment_Progressbar_Orange", TextureType.DECORATION);
        progressBar.SetBg("pvpbuilding_hpmeter", TextureType.MAP17D3A_UI);
        skillIcon.useTile = true;
        waiting.Forget();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        SetData(param as TechnologyInfo);
    }

    public void handleResearch(object? param)
    {
        if (tech is not { } skill) return;
        if (param is ACTION_RESEARCH) Lab.upgradeTechnology(skill.skillID, skill.curLevel + 1);
        else if (param is ACTION_RESEARCH_PREVIOUS && Lab.getFirstQueue() is { } job)
        {
            // Noted before the player is asked to confirm, so that the notice of the finished work
            // finds the wish. The gems are worked out once, and the number confirmed is also the
            // number passed on.
            waiting.Ask(skill.skillID);
            var gems = Lab.getInstantTechnologyGems((int)job.timeRemaining);
            GemSpending.Confirm(gems, () => Utility.Instance.instantFinishPreQueue(job, gems, SpeedUp.PLAYER_ACTION_TECHNOLOGYTREE));
        }
    }

    public void handleInstant()
    {
        // ResourceGems is worked out at the click, from the same method that feeds the shown
        // price.
        if (tech is { } skill) Lab.instantTechnology(skill.skillID, skill.curLevel + 1, playEndSound, skill.requirements, ResourceGems(skill));
    }

    public void handleSpeedUp()
    {
        // The job may have ended since the button was shown; then nothing opens.
        if (tech is { } skill && Lab.getTechnologyQueueById(skill.skillID) is { } job) MenuMgr.Instance.PushMenu("SpeedUpMenu", job, "trans_zoomComp");
    }

    public void playEndSound() => EndSound.Follow(this);

    /// <summary>The running work was paid for: when it was from here, this technology follows it.</summary>
    public void setWaitingFlagTrue() => waiting.Paid();

    public override void handleNotification(string? type, object? body)
    {
        // This marks the wish and starts nothing; the start comes with the next SetData that finds
        // room in the queue.
        if (type == Constant.Notice.PREVIOUS_PROGRESS_COMPLETE) setWaitingFlagTrue();
        else if (type == Constant.Action.TECHNOLOGY_COMPLETE && tech is { } old && Lab.GetTechnologySkillById(old.skillID) is { } fresh) SetData(fresh);
    }

    public override void Update()
    {
        base.Update();
        requireContent?.Update();
    }

    public override void DrawItem()
    {
        if (tech == null) return;
        // The technology's own job goes before the first in the queue, so one countdown serves
        // both labels and writes to one of them per frame.
        if (Lab.getTechnologyQueueById(tech.skillID) is { } own) countdown.Show(upTime, Datas.getArString("Common.TimeRemining"), own.timeRemaining);
        else if (Lab.getFirstQueue() is { } other) countdown.Show(cmTime, Datas.getArString("ModalBuild.AvailableTime"), other.timeRemaining);
        techBg.Draw();
        titleLabel.Draw();
        description.Draw();
        skillIcon.Draw();
        progressBar.Draw();
        skillLevel.Draw();
        foreach (var label in Values) label.Draw();
        // At the top level SetData returns before filling the table, which might still hold the
        // rows of an earlier level, so it is not drawn.
        if (tech.curLevel < tech.maxLevel) requireContent?.Draw();
        foreach (var part in Ways) part.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        Clear();
    }

    /// <summary>
    /// The table is set to null as well as destroyed: Update and DrawItem then pass over it,
    /// SetData stops early, and the next Init knows to make a new copy.
    /// </summary>
    public void Clear()
    {
        waiting.Forget();
        requireContent?.Clear();
        TryDestroy(requireContent);
        requireContent = null;
    }
}
