namespace Highmarch.Client;

/// <summary>A step of the first tutorial.</summary>
public sealed class StepVO : FTEBaseVO
{
    /// <summary>Whether the step is a story card, or anything else.</summary>
    public string? type;
    public int curStep, nextStep;
    /// <summary>Steps that may follow as well; what they do is done at once, without being shown.</summary>
    public int[] nextSteps = [];
    /// <summary>The step at which a player goes on who left the game at this one.</summary>
    public int rollStep;
    /// <summary>Seconds after which it goes on by itself; 0: never.</summary>
    public float time2Next;
    public float fadeInTime, fadeOutTime;
    public bool touchNext;
    public Effect? fadeInEffect, fadeOutEffect;
    public bool showMask = true;
    public float maskAlpha;
    public ElementVO[] uiElements = [];
    public object? data;
    public bool focusCamera;
    public int focusSlotId;
    /// <summary>What is to be tapped shows as soon as all has been said; otherwise the game tells when.</summary>
    public bool showNext = true;
    public BIVO? biVO;

    public override FTEBaseVO? itemVOCreater(string? key) => key == "uiElements" ? new ElementVO() : null;

    public override void mergeDataFrom(object? source)
    {
        base.mergeDataFrom(source);
        type = getString("type");
        (curStep, nextStep, rollStep) = (getInt("step"), getInt("nextStep"), getInt("rollStep"));
        nextSteps = rawData?["nextSteps"] is { } others ? [.. others.Select(other => _Global.INT32(other.Value))] : [];
        time2Next = getFloat("time2Next");
        maskAlpha = rawData?["mask"] is { } dark ? _Global.FLOAT(dark) : 0.5f;
        touchNext = Flag("touchNext", false);
        (fadeInEffect, fadeInTime) = (Effect.createEffect(rawData?["inEffect"]), getFloat("inEffect.time"));
        (fadeOutEffect, fadeOutTime) = (Effect.createEffect(rawData?["outEffect"]), getFloat("outEffect.time"));
        showMask = Flag("showMask", true);
        (focusCamera, focusSlotId) = (Flag("focusCamera", false), getInt("focusSlotId"));
        showNext = Flag("showNext", true);
        uiElements = [.. getList("uiElements").Cast<ElementVO>()];
        data = getValue("data");
        biVO = BIVO.Of(rawData);
    }

    /// <summary>The number under which the record was found; it completes what the record leaves out.</summary>
    public void setStep(int step)
    {
        curStep = step;
        if (nextStep == 0) nextStep = step + 1;
        if (rollStep == 0) rollStep = step;
    }

    private bool Flag(string key, bool none) => getValue(key) is { } told ? _Global.GetBoolean(told) : none;
}
