/*
 * Holds what the states of the defence panel have in common; each subclass names its StateType and
 * adds its own answers. Init must hand over the owner first, because entering, drawing and
 * updating all work on the owner's widgets, which the states share. OnEnter resets the switch and
 * refreshes the defence amount, then Draw and Update keep the common widgets going. The other On
 * methods answer the player or the server, often by sending the owner to another state, and those
 * not overridden are only logged.
 */
namespace Highmarch.Client;

/// <summary>What the defence panel shows and answers while the city's defence is in one state.</summary>
public abstract class CastleDefenseContentStateBase
{
    /// <summary>
    /// The unixtime for which the cooldown text was last made, so that it is rebuilt once a second
    /// instead of in every frame. OnEnter's -1 makes the first Update write it.
    /// </summary>
    private long restShown;

    protected CastleDefenseContent owner { get; private set; } = null!;

    public CastleDefenseContentStateBase Init(CastleDefenseContent owner)
    {
        this.owner = owner;
        return this;
    }

    public abstract CastleDefenseContent.StateType GetStateType();

    public virtual void OnEnter()
    {
        _GlobalLog.Log($"[{GetType().Name} OnEnter]");
        restShown = -1;
        owner.HideTroopsSwitch.SetOn(true);
        // This call is virtual: a listing state fills its list here, or may already send the owner
        // to another state while OnEnter is still running.
        owner.OnSelectiveDefenseCountChanged();
        owner.TheScrollView.MakeNeedScreenRectOnce();
    }

    public virtual void OnExit() => _GlobalLog.Log($"[{GetType().Name} OnExit]");

    public virtual void Draw()
    {
        owner.HideTroopsTitle.Draw();
        owner.HideTroopsSwitch.Draw();
        owner.HideTroopsTip.Draw();
        owner.GateCoolTimeTip.Draw();
        owner.SplitLine.Draw();
        owner.ItemToDefend.Draw();
        owner.BottomView.Draw();
    }

    /// <summary>Called each frame. After each move the gate rests for a while.</summary>
    public virtual void Update()
    {
        var (until, now) = (Castle.Instance.GetCurCityTKGateCoolTime(), GameMain.unixtime);
        // The end second still counts as rest: with until at 1000, the tip shows 2 seconds at 998
        // and zero at 1000, and the switch is free again at 1001.
        var rests = until >= now;
        owner.HideTroopsSwitch.canNotClick = rests;
        owner.GateCoolTimeTip.SetVisible(rests);
        if (!rests || restShown == now) return;
        restShown = now;
        owner.GateCoolTimeTip.txt = Datas.getArStringWithParams("NewTK.HideTroopCD", _Global.timeFormatStr(until - now));
    }

    /// <summary>The switch has moved already. It goes back, and moves when the server has agreed.</summary>
    public virtual void OnHideTroopsSwitch()
    {
        // Holds the position the player has just asked for. Hiding goes to the server at once,
        // while opening the gate is asked about first.
        var hide = owner.HideTroopsSwitch.on;
        owner.HideTroopsSwitch.SetOn(!hide);
        if (hide)
        {
            owner.MoveGate(true);
            return;
        }
        var question = Datas.getArStringWithParams("SelectiveDefense.UnhideConfirm", _Global.Plain(GameMain.Instance.getCityNameById(owner.CurrentCityId)));
        MenuMgr.Instance.Ask(new(question, () => owner.MoveGate(false)) { Shape = QuestionShape.Low });
    }

    /// <summary>Called when the server has moved the gate.</summary>
    public virtual void OnHideTroopsSuccess(HashObject? reply) => owner.GoToState(CastleDefenseContent.StateType.Unhiding);

    public virtual void OnChooseTroops() => Ignore(nameof(OnChooseTroops));
    public virtual void OnRechooseTroops() => Ignore(nameof(OnRechooseTroops));
    public virtual void OnDismissTroops() => Ignore(nameof(OnDismissTroops));
    public virtual void OnDeployStarted() => Ignore(nameof(OnDeployStarted));
    public virtual void OnDismissSuccess() => Ignore(nameof(OnDismissSuccess));

    public virtual void OnSelectiveDefenseCountChanged() => UpdateDefenseAmountDisplay(CalculateSelectiveDefenseAmount());

    public virtual long CalculateSelectiveDefenseAmount() => CityDefence.Total(owner.CurrentCityId);

    public void UpdateDefenseAmountDisplay(long amount) => owner.DefenseAmount.UpdateData(amount, owner.DefenseCapacity);

    /// <summary>A late answer finds another state than the one that asked.</summary>
    private void Ignore(string what) => _GlobalLog.Log($"[{GetType().Name} {what}] has nothing to do here");

    protected void OpenChooser()
    {
        const string chooser = "ChooseDefenseTroopsPopMenu";
        if (!MenuMgr.Instance.hasMenuByName(chooser))
            MenuMgr.Instance.PushMenu(chooser, new ChooseDefenseTroopsPopMenu.Argument(owner.DefenseCapacity), "trans_zoomComp");
    }
}
