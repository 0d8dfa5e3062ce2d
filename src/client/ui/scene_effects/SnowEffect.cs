using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Falling snow, which a message switches on and off; flakes in the air fall to the end.</summary>
public sealed class SnowEffect : Component
{
    private const float Height = 25, FlakesPerSecond = 10;

    protected override void OnCreate() => Object.LocalPosition = Object.LocalPosition with { Y = Height };

    public void setEffectState(string? state)
    {
        if (state is not ("on" or "off")) return;
        foreach (var part in Object.All<Particles>(true)) part.Rate = state == "on" ? FlakesPerSecond : 0;
    }

    protected override bool OnMessage(string message, object? value)
    {
        if (message != nameof(setEffectState)) return false;
        setEffectState(value as string);
        return true;
    }
}
