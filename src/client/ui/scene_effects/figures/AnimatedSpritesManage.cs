using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>When one figure of a set plays.</summary>
public sealed class AnimatedSpriteInfo
{
    /// <summary>The names of the states, in one text.</summary>
    public string ValidStates { get; set; } = "";
    /// <summary>Whether the figure is hidden in all other states, and not just still.</summary>
    public bool DeactiveWhenInvalidStates { get; set; }
}

/// <summary>Switches a set of moving pictures on and off by the name of a state.</summary>
public sealed class AnimatedSpritesManage : Component
{
    public string DefaultState = "";
    public List<Flipbook> AnimatedSpriteList = [];
    /// <summary>When each of the pictures above plays, in the same order.</summary>
    public List<AnimatedSpriteInfo> AnimatedSpriteInfoList = [];
    /// <summary>An object that shows while the last of the pictures plays.</summary>
    public SceneObject? effect;

    public string State { get; private set; } = "";

    protected override void OnCreate()
    {
        if (DefaultState.Length > 0) SetState(DefaultState);
    }

    protected override bool OnMessage(string message, object? value)
    {
        if (message != nameof(SetState)) return false;
        SetState(value as string ?? "");
        return true;
    }

    /// <summary>Plays the pictures of that state and stops the others. The same state again only ends the effect.</summary>
    public void SetState(string state)
    {
        if (state == State)
        {
            effect?.Active = false;
            return;
        }
        State = state;
        foreach (var (sprite, info) in AnimatedSpriteList.Zip(AnimatedSpriteInfoList))
        {
            var plays = info.ValidStates.Contains(state, StringComparison.Ordinal);
            if (plays)
            {
                sprite.Enabled = true;
                sprite.Resume();
            }
            else
            {
                sprite.Stop(true);
                if (info.DeactiveWhenInvalidStates) sprite.Enabled = false;
            }
            effect?.Active = plays;
        }
    }
}
