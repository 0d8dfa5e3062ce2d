namespace Highmarch.Client;

/// <summary>A label that counts to its number.</summary>
public sealed class TweenText : Label
{
    private Tween way;

    /// <summary>The number that it shows.</summary>
    public int value
    {
        get;
        set => txt = _Global.NumFormat(field = value);
    }

    public void Begin(float duration, int number)
    {
        way = new(value, number, duration);
        if (duration <= 0) value = number;
    }

    public override void Update()
    {
        if (way.Done) return;
        way.Step();
        value = (int)MathF.Round(way.Value);
    }
}
