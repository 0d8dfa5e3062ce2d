using System.Collections.Concurrent;
using System.Numerics;

namespace Highmarch.Engine;

/// <summary>All that runs: one in the game, one in each test.</summary>
public sealed partial class Stage
{
    [ThreadStatic] static Stage? current;
    static readonly AsyncLocal<Stage?> home = new();

    /// <summary>The stage of this thread, so that tests run side by side.</summary>
    public static Stage Current
    {
        get => current ?? throw new InvalidOperationException("There is no stage on this thread: set Stage.Current first.");
        set => home.Value = current = value;
    }

    /// <summary>
    /// The stage that this thread works for: a worker belongs to the stage of the thread that started it.
    /// Workers use its <see cref="Services"/> and those Ones that are made for any thread, nothing else.
    /// </summary>
    public static Stage? Home => home.Value ?? current;

    readonly ConcurrentDictionary<Type, object> ones = [];

    /// <summary>Settings, web, sound, log, files and desktop.</summary>
    public Services Services { get; init; } = null!;
    public Clock Clock { get; } = new();
    public Input Input { get; } = new();
    /// <summary>The units of the game picture; the presenter fits them into the window.</summary>
    public Vector2 Screen { get; } = new(640, 960);
    /// <summary>
    /// What the window shows, in units of the game picture, y downwards. In a wide window scenes are seen left and right of the picture too;
    /// what is reckoned in units of the screen stays with the picture.
    /// </summary>
    public RectF Window { get; set; } = new(0, 0, 640, 960);
    /// <summary>Where the game shows: its picture, in a wide window with the scene left and right of it. Ask this, not the picture, what somebody can see.</summary>
    public RectF Shown => Window.X < 0 ? Window : new(0, 0, Screen.X, Screen.Y);
    /// <summary>Device pixels a unit: what raster caches ask for.</summary>
    public float Density { get; set; } = 1;

    /// <summary>The only T of this stage, made on first use: what a plain manager's Instance returns.</summary>
    public T One<T>() where T : class, new()
    {
        if (ones.TryGetValue(typeof(T), out var it)) return (T)it;
        var made = new T();
        ones.TryAdd(typeof(T), made);   // its constructor may have asked for it already
        return (T)ones[typeof(T)];
    }

    /// <summary>The one object of a type; null when there is none yet.</summary>
    public T? Has<T>() where T : class => ones.TryGetValue(typeof(T), out var it) ? (T)it : null;

    /// <summary>Managers that are components set themselves when created, and none when freed.</summary>
    public void Set<T>(T? it) where T : class
    {
        if (it != null) ones[typeof(T)] = it;
        // A destroyed manager's last hook runs late: its successor may stand already.
        else if (!(freeing && ones.TryGetValue(typeof(T), out var now) && now is Component { Alive: true })) ones.TryRemove(typeof(T), out _);
    }
}
