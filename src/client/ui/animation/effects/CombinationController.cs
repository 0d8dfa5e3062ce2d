/*
 * Runs a list of effects through one shared state and counter. playEffect or revertEffect calls
 * Begin, which starts one effect or all of them, and updateEffect then steps them each frame until
 * Finish. At rest, oldState tells where the effects stand: PLAYING means at their end, and only
 * then can they be reverted.
 */
namespace Highmarch.Client;

/// <summary>Plays several effects as one: each after the other, or all together. The way back runs from the last to the first.</summary>
public sealed class CombinationController(CombinationController.CombinationType type) : BaseEffect
{
    public enum CombinationType { SERIAL, COLLATERAL }

    private enum CombinationState { STOP, PLAYING, REVERTING }

    private readonly List<BaseEffect> effectsArr = [];
    private CombinationState curState, oldState;
    private int counter;

    private bool IsSerial => type == CombinationType.SERIAL;

    public void add(BaseEffect effect) => effectsArr.Add(effect);

    /// <summary>Plays it, or takes it back when it has been played.</summary>
    public void executeEffect()
    {
        // During a run oldState is STOP, so the call goes to playEffect, which ignores it.
        if (oldState == CombinationState.PLAYING) revertEffect();
        else playEffect();
    }

    public override void playEffect()
    {
        if (curState == CombinationState.STOP) Begin(CombinationState.PLAYING);
    }

    public override void revertEffect()
    {
        if (curState == CombinationState.STOP && oldState == CombinationState.PLAYING) Begin(CombinationState.REVERTING);
    }

    private void Begin(CombinationState state)
    {
        if (effectsArr.Count == 0) return;
        (curState, oldState) = (state, CombinationState.STOP);
        counter = state == CombinationState.PLAYING ? 0 : effectsArr.Count - 1;
        if (IsSerial) Start(effectsArr[counter]);
        else effectsArr.ForEach(Start);
    }

    private void Start(BaseEffect effect)
    {
        if (curState == CombinationState.PLAYING) effect.playEffect();
        else effect.revertEffect();
    }

    public override void resetEffectState(EffectConstant.EffectState state)
    {
        foreach (var effect in effectsArr) effect.resetEffectState(state);
        (curState, oldState) = (CombinationState.STOP, state == EffectConstant.EffectState.END_STATE ? CombinationState.PLAYING : CombinationState.STOP);
    }

    public override void updateEffect()
    {
        if (curState == CombinationState.STOP) return;
        if (IsSerial) UpdateSerial();
        else if (UpdateAll()) Finish();
    }

    /// <summary>The next one begins in this frame and moves from the next frame on.</summary>
    private void UpdateSerial()
    {
        effectsArr[counter].updateEffect();
        if (!effectsArr[counter].isFinish()) return;
        // With three effects the counter goes 0, 1, 2 and ends at 3 on the way forwards, or 2, 1,
        // 0 and ends at -1 on the way back; Begin sets it anew.
        counter += curState == CombinationState.PLAYING ? 1 : -1;
        if (counter >= 0 && counter < effectsArr.Count) Start(effectsArr[counter]);
        else Finish();
    }

    private bool UpdateAll()
    {
        var finished = true;
        foreach (var effect in effectsArr)
        {
            effect.updateEffect();
            // There is no early exit, for each effect must be stepped in this frame even when one
            // before it is still moving.
            finished &= effect.isFinish();
        }
        return finished;
    }

    /// <summary>
    /// Both values are read before either is set, so oldState keeps the way that has just been run.
    /// </summary>
    private void Finish() => (oldState, curState) = (curState, CombinationState.STOP);

    public override bool isFinish() => curState == CombinationState.STOP && oldState != CombinationState.STOP;

    public override void drawItems()
    {
        foreach (var effect in effectsArr) effect.drawItems();
    }
}
