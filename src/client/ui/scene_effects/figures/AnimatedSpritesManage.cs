using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>When one figure of a set plays.</summary>
public sealed class AnimatedSpriteInfo
{
    /// <summary>The names of the states, in one text.</summary>
    public string ValidStates { get; set; } = "";
    /// <summary>In others it is not seen either.</summary>
    public bool DeactiveWhenInvalidStates { get; set; }
}

/// <summary>Switches a set of moving pictures on and off by the name of a state.</summary>
public sealed class AnimatedSpritesManage : Component
{
    public string DefaultState = "";
    public List<Flipbook> AnimatedSpriteList = [];
    /// <summary>One for each picture.</summary>
    public List<AnimatedSpriteInfo> AnimatedSpriteInfoList = [];
    /// <summary>Shown while the last of them plays.</summary>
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

    /// <summary>The same state again only ends the effect.</summary>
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
