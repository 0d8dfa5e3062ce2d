namespace Highmarch.Client;

/// <summary>The ways that an effect between two looks can be on, and how it changes from one to another.</summary>
public abstract class MotionEffect : BaseEffect
{
    protected enum Motion { STOP, FORWARD, BACKWARD, PAUSE }

    protected Motion curState { get; private set; }
    /// <summary>What the effect did before its present state: a pause goes on with it.</summary>
    protected Motion oldState { get; private set; }

    protected virtual bool IsAtRest => curState == Motion.STOP && oldState is Motion.FORWARD or Motion.BACKWARD;

    protected void Enter(Motion state) => Enter(state, curState);
    protected void Enter(Motion state, Motion old) => (curState, oldState) = (state, old);

    /// <summary>Begins the way forwards; from rest, or turning round on the way back.</summary>
    protected abstract void BeginForward(bool fromRest);
    protected abstract void BeginBackward(bool fromRest);

    public override void playEffect()
    {
        PlayOwn();
        subEffect?.playEffect();
    }

    public override void revertEffect()
    {
        RevertOwn();
        subEffect?.revertEffect();
    }

    public override void pauseEffect()
    {
        if (curState is Motion.FORWARD or Motion.BACKWARD) Enter(Motion.PAUSE);
        subEffect?.pauseEffect();
    }

    protected virtual void PlayOwn()
    {
        switch (curState)
        {
            case Motion.PAUSE: Enter(oldState); break;
            case Motion.STOP or Motion.BACKWARD:
                BeginForward(curState == Motion.STOP);
                Enter(Motion.FORWARD);
                break;
        }
    }

    protected virtual void RevertOwn()
    {
        if (curState is not (Motion.STOP or Motion.FORWARD)) return;
        BeginBackward(curState == Motion.STOP);
        Enter(Motion.BACKWARD);
    }

    public override bool isFinish() => curObject != null ? IsAtRest : subEffect == null || IsAtRest && subEffect.isFinish();
}
