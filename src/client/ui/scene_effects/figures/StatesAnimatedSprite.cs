using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a figure shows in one of its states: a clip, with "-Flip" behind it mirrored.</summary>
public sealed class StateAnimatePair
{
    public string State { get; set; } = "";
    public string Animate { get; set; } = "";
}

/// <summary>Shows a figure in the state that it is told.</summary>
public sealed class StatesAnimatedSprite : Component
{
    public string DefaultState = "";
    public float characterScale = 0.7f;
    public List<StateAnimatePair> StateAnimatePairs = [];

    private readonly Dictionary<string, string> _stateAnimateDic = [];
    private Flipbook? _animatedSprite;
    private string _state = "";

    protected override void OnCreate()
    {
        _animatedSprite = Object.Get<Flipbook>();
        foreach (var pair in StateAnimatePairs) _stateAnimateDic[pair.State] = pair.Animate;
        if (DefaultState.Length > 0) State(DefaultState);
    }

    protected override bool OnMessage(string message, object? value)
    {
        if (message != nameof(State)) return false;
        State(value as string ?? "");
        return true;
    }

    public void State(string animationStr)
    {
        if (animationStr == _state) return;
        if (!_stateAnimateDic.TryGetValue(animationStr, out var animate)) throw new ArgumentException("The state is not valid :" + animationStr);
        _state = animationStr;
        var parts = animate.Split('-');
        if (parts.Length == 2 && parts[1] != "Flip") throw new ArgumentException("The state is not valid");
        Object.LocalScale = Object.LocalScale with { X = parts.Length == 2 ? -characterScale : characterScale };
        _animatedSprite?.Play(parts[0]);
    }
}
