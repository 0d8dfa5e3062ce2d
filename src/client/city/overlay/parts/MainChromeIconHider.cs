using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Knows which of the overlay's elements may make room for the scene, and stands before each of them. So far none does:
/// hiding has no motion, and nothing asks for it.
/// </summary>
public sealed class MainChromeIconHider : Component
{
    public enum State { NORMAL, HIDED, HIDING, UNHIDING }

    /// <summary>By the names that layouts use; beside each, where it would go and how faint it would be.</summary>
    public List<string> affectedElements = [];
    public List<System.Numerics.Vector2> hidingDirection = [];
    public List<float> targetAlpha = [];
    /// <summary>Whether only drags at the scene's edge count.</summary>
    public bool onlyTriggerOnEdge;
    public float hidingTime = 2, animationDuration = 1;

    private HidableElement?[]? agents;
    private State mState;

    /// <summary>When the elements were hidden, or the scene last moved since.</summary>
    public double StartTime { get; private set; }
    /// <summary>The scene has moved while the elements came back.</summary>
    public bool Rehide { get; private set; }

    protected override void OnCreate() => Enabled = false;

    /// <summary>Takes over the elements whose names it knows; all others are left alone.</summary>
    public void Add(IEnumerable<IUIElement> elements, bool clear)
    {
        if (clear) mState = State.NORMAL;
        if (clear || agents == null) agents = new HidableElement?[affectedElements.Count];
        foreach (var element in elements)
            if (element is AgentElement { RefName: { } name } agent && Slot(name) is >= 0 and var slot && Wrap(agent.RealElement) is { } wrapper)
                agent.RealElement = agents[slot] = wrapper;
    }

    /// <summary>What to draw in the element's place; none where the name or the element is not its business.</summary>
    public HidableElement? Set(string name, IUIElement? element)
    {
        if (Slot(name) is not (>= 0 and var slot)) return null;
        agents ??= new HidableElement?[affectedElements.Count];
        return agents[slot] = Wrap(element);
    }

    public HidableElement? Get(string name) => Slot(name) is >= 0 and var slot ? agents?[slot] : null;

    /// <summary>Called while the player drags a scene.</summary>
    public void MapMoved(bool onEdge)
    {
        if (onlyTriggerOnEdge && !onEdge) return;
        if (mState == State.UNHIDING) Rehide = true;
        else if (mState == State.HIDED) StartTime = Stage.Current.Clock.Real;
    }

    public void Step()
    {
        if (mState == State.NORMAL) Rehide = false;
    }

    public void onHidingFinished() => (mState, StartTime) = (State.HIDED, Stage.Current.Clock.Real);

    public void onUnhidingFinished()
    {
        mState = State.NORMAL;
        foreach (var agent in agents ?? []) agent?.Hiding = false;
    }

    private int Slot(string name) => affectedElements.IndexOf(name);

    private static HidableElement? Wrap(IUIElement? element) => element switch
    {
        CUIWithUIObject { RealObj: UIObject } => new(element, HidableElement.ObjType.TUIObject),
        CUIWithUIElement or SimpleLabelImple or SimpleButtonImple when element.RealObj is UIElement => new(element, HidableElement.ObjType.TUIElement),
        CUIWithTile { RealObj: Tile } => new(element, HidableElement.ObjType.TTile),
        _ => null,
    };
}
