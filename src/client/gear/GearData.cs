using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Hears when the gear screens turn to another knight.</summary>
public interface IKnightListener
{
    void OnCurrentKnightChanged(Knight? old, Knight? now);
}

/// <summary>Hears when the forge turns to another piece, or when the piece learns.</summary>
public interface IArmListener
{
    void OnCurrentArmChanged(Arm? old, Arm? now) { }
    void OnExperienceChanged(int old, int now) { }
}

/// <summary>What the gear screens share while the player moves between them: the knight who is dressed, and the piece that is worked on.</summary>
public sealed partial class GearData
{
    private readonly List<UIObject> knightListeners = [], armListeners = [];
    private string? m_gearPreMenu, m_gearNextMenu, m_armPreMenu;

    public static GearData Instance => Stage.Current.One<GearData>();

    /// <summary>The pages that were open last.</summary>
    public int GearLastTab { get; set; }
    public int ArmLastTab { get; set; }
    public int BlackSmithLastTab { get; set; }
    /// <summary>The highest tier that a piece can reach.</summary>
    public int GachaLevelUpMaxTier { get; set; }

    public void SetGearPreMenu(string? name) => m_gearPreMenu = name;
    public string? GetGearPreMenu() => m_gearPreMenu;
    public void SetGearNextMenu(string? name) => m_gearNextMenu = name;
    public string? GetGearNextMenu() => m_gearNextMenu;
    public void SetArmPreMenu(string? name) => m_armPreMenu = name;
    public string? GetArmPreMenu() => m_armPreMenu;

    public void AddKnightListener(UIObject it) => Add(knightListeners, it);
    public void RemoveKnightListener(UIObject it) => knightListeners.Remove(it);
    public void ClearKnightListener() => knightListeners.Clear();
    public void AddArmListener(UIObject it) => Add(armListeners, it);
    public void RemoveArmListener(UIObject it) => armListeners.Remove(it);
    public void ClearArmListener() => armListeners.Clear();

    private static void Add(List<UIObject> listeners, UIObject it)
    {
        if (!listeners.Contains(it)) listeners.Add(it);
    }

    /// <summary>In the order in which they came. Who has gone, or doesn't care, is left out.</summary>
    private static void Tell<T>(List<UIObject> listeners, Action<T> tell)
    {
        foreach (var it in listeners.ToArray())
            if (it is { Alive: true } and T listener) tell(listener);
    }
}
