using System.Collections.Concurrent;

namespace Highmarch.Engine;

public sealed partial class Stage
{
    readonly ConcurrentQueue<Action> posted = new();
    readonly List<SceneObject> coming = [];
    bool freeing;

    public Stage()
    {
        Root = SceneObject.MakeRoot(this);
        Calls = new(this);
        Objects = new(this);
        Kept = new(this, "Kept");
        Kept.Join(Root);
        Kept.Wake();
    }

    /// <summary>The parent of all top objects.</summary>
    internal SceneObject Root { get; }
    internal Calls Calls { get; }
    /// <summary>Destroyed, but their last hooks have not run.</summary>
    internal List<SceneObject> Dead { get; } = [];
    /// <summary>Components that are destroyed while their objects live on, and whose last hooks have not run.</summary>
    internal List<Component> DeadParts { get; } = [];

    /// <summary>What hangs here survives <see cref="Clear"/>.</summary>
    public SceneObject Kept { get; }

    /// <summary>The objects without a parent.</summary>
    public IReadOnlyList<SceneObject> Top => Root.Children;

    /// <summary>The files of screens, objects and scenes.</summary>
    public ObjectFiles Objects { get; }

    /// <summary>Adds a scene file and returns its top object; destroying that unloads the scene. The whole file stands before any hook runs.</summary>
    public SceneObject Load(string scene) => Enter(Read(scene));

    /// <summary>Loads a scene in two of the next frames: one reads it, in the other it stands. A restart in between forgets it.</summary>
    public void LoadSoon(string scene) => Post(() =>
    {
        var top = Read(scene);
        coming.Add(top);
        Post(() =>
        {
            if (coming.Remove(top)) Enter(top);
        });
    });

    /// <summary>What <see cref="LoadSoon"/> has read doesn't come any more: who would receive it has gone.</summary>
    public void ForgetComing() => coming.Clear();

    SceneObject Read(string scene)
    {
        if (!Objects.Has(scene)) throw new FileNotFoundException($"There is no scene \"{scene}\".{NearNames.Hint(scene, Objects.Names)}");
        using var step = FrameLog.Begin("reads the scene", scene);
        var top = Objects.Empty(scene);
        Objects.Tell(Objects.Read(scene, top));
        return top;
    }

    SceneObject Enter(SceneObject top)
    {
        top.Join(Root);
        top.Wake();
        return top;
    }

    /// <summary>Restart: destroys everything outside <see cref="Kept"/> at once and forgets every One that neither hangs there nor is <see cref="IKept"/>.</summary>
    public void Clear()
    {
        foreach (var top in Root.Walk())
            if (top != Kept) top.Destroy();
        coming.Clear();
        FreeDead();
        Objects.Forget();
        foreach (var (type, it) in ones.ToArray())
            if (it is not (Component { Alive: true } or IKept)) ones.TryRemove(type, out _);
    }

    /// <summary>The first visible object of that name or path, at any depth: "210", "36/36/open".</summary>
    public SceneObject? Find(string path) => Root.Search(path, true);

    /// <summary>Runs a call on the stage's thread at the start of the next frame. Any thread may ask.</summary>
    public void Post(Action call) => posted.Enqueue(call);

    void HandOver()
    {
        for (var n = posted.Count; n > 0 && posted.TryDequeue(out var call); n--)
        {
            using var step = FrameLog.Begin("handed over:", call);
            try
            {
                call();
            }
            catch (Exception e)
            {
                Report(e);
            }
        }
    }

    void FreeDead()
    {
        freeing = true;
        for (var i = 0; i < DeadParts.Count; i++) DeadParts[i].Free();   // a last hook may destroy more
        for (var i = 0; i < Dead.Count; i++) Dead[i].Free();
        freeing = false;
        stale |= Dead.Count + DeadParts.Count > 0;
        Dead.Clear();
        DeadParts.Clear();
    }
}
