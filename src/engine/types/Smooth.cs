namespace Highmarch.Engine;

/// <summary>Moves a value towards a goal like a damped spring that never overshoots; it keeps its speed between frames.</summary>
public struct Smooth
{
    public float Value, Speed;

    /// <summary>Moves on by <paramref name="delta"/> seconds; about <paramref name="time"/> seconds are needed to arrive.</summary>
    public float Step(float goal, float time, float delta, float maxSpeed = float.PositiveInfinity)
    {
        if (delta <= 0) return Value;
        time = Math.Max(0.0001f, time);
        var omega = 2 / time;
        var x = omega * delta;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var limit = maxSpeed * time;
        var change = Math.Clamp(Value - goal, -limit, limit);
        var end = Value - change;
        var temp = (Speed + omega * change) * delta;
        Speed = (Speed - omega * temp) * decay;
        var next = end + (change + temp) * decay;
        if (goal - Value > 0 == next > goal)
        {
            next = goal;
            Speed = 0;
        }
        return Value = next;
    }
}
