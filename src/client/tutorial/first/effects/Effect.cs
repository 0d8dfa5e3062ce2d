/*
 * Turns a record into a change of one element over time. createEffect picks the class by the
 * record's type and lets Init read its values; the owner then sets target and calls doEffect with
 * the time. That time becomes a fraction from 0 to 1, which each class applies to the target in
 * its own way. Without a target nothing happens.
 */
namespace Highmarch.Client;

/// <summary>How a step comes and goes. Its time stands beside it in the record, and the view drives it.</summary>
public abstract class Effect : FTEBaseVO
{
    public const string WIPEX = "wipex", WIPEY = "wipey", FADEOUT = "fadeout", DEALY = "delay";

    /// <summary>The element that the effect changes.</summary>
    public UIElement? target;

    /// <summary>
    /// Gives null when the data is no HashObject, has no type or names an unknown one, so callers
    /// must expect no effect.
    /// </summary>
    public static Effect? createEffect(object? data)
    {
        Effect? effect = (data as HashObject)?["type"] is { } type ? _Global.GetString(type) switch
        {
            WIPEX => new WipeX(),
            WIPEY => new WipeY(),
            FADEOUT => new FadeOutEffect(),
            DEALY => new DelayEffect(),
            _ => null,
        } : null;
        effect?.Init(data);
        return effect;
    }

    /// <summary>
    /// From 100 to 20 at 0.25 gives 20 * 0.25 + 0.75 * 100 = 80. The fraction is not limited here.
    /// </summary>
    public static float func_linear(float from, float to, float p) => to * p + (1 - p) * from;

    public virtual void Init(object? data) => mergeDataFrom(data);

    /// <summary>
    /// A total of 0 counts as finished, which avoids dividing by zero. Time past the end stays at
    /// 1: 3 of 2 seconds gives 1, not 1.5.
    /// </summary>
    public void doEffect(float cur, float total) => doEffect(total == 0 ? 1 : Math.Clamp(cur / total, 0, 1));

    public abstract void doEffect(float percent);
}

public sealed class WipeX : Effect
{
    public int fromX, toX;

    public override void Init(object? data)
    {
        // Merges the record first, since the values below are read from what was merged.
        base.Init(data);
        (fromX, toX) = (getInt("fromX"), getInt("toX"));
    }

    public override void doEffect(float percent) => target?.rect.X = func_linear(fromX, toX, percent);
}

public sealed class WipeY : Effect
{
    public int fromY, toY;

    public override void Init(object? data)
    {
        base.Init(data);
        (fromY, toY) = (getInt("fromY"), getInt("toY"));
    }

    public override void doEffect(float percent) => target?.rect.Y = func_linear(fromY, toY, percent);
}

public sealed class FadeOutEffect : Effect
{
    /// <summary>
    /// The alpha at fraction 0 and at fraction 1. The record decides both, so the element can also
    /// fade in.
    /// </summary>
    public float fa, ta;

    public override void Init(object? data)
    {
        base.Init(data);
        (fa, ta) = (getFloat("fa"), getFloat("ta"));
    }

    public override void doEffect(float percent) => target?.alpha = func_linear(fa, ta, percent);
}

/// <summary>Keeps an element hidden until the effect's time has nearly passed.</summary>
public sealed class DelayEffect : Effect
{
    /// <summary>
    /// With a total of 2 seconds the element appears at 1.98.
    /// </summary>
    public override void doEffect(float percent) => target?.SetVisible(percent >= 0.99f);
}
