/*
 * Counts a label from the number it shows to another. Begin sets both ends and a Tween from 0 to
 * 1, and each Update steps it and writes the rounded number through value, whose setter also
 * formats the text.
 */
namespace Highmarch.Client;

/// <summary>A label that counts to its number.</summary>
public sealed class TweenText : Label
{
    public int from = 100, to = 100;

    private Tween way;

    /// <summary>The number that it shows.</summary>
    public int value
    {
        get;
        set => txt = _Global.NumFormat(field = value);
    }

    public int num { get => value; set => this.value = value; }

    public static TweenText Begin(TweenText label, float duration, int number)
    {
        (label.from, label.to, label.way) = (label.value, number, new(0, 1, duration));
        // Without a duration the number stands at once and needs no Update.
        if (duration <= 0) label.OnUpdate(1, true);
        return label;
    }

    /// <param name="factor">How far it has come, from 0 to 1.</param>
    public void OnUpdate(float factor, bool isFinished) => value = isFinished ? to : (int)MathF.Round((1 - factor) * from + factor * to);

    public void SetStartToCurrentValue() => from = value;
    public void SetEndToCurrentValue() => to = value;
    public void SetCurrentValueToStart() => value = from;
    public void SetCurrentValueToEnd() => value = to;

    public override void Update()
    {
        if (way.Done) return;
        var isFinished = way.Step();
        // From 100 to 200, a factor of 0.25 shows 125; the last step writes the target itself.
        OnUpdate(way.Value, isFinished);
    }
}
