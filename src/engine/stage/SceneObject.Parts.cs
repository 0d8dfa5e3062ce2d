namespace Highmarch.Engine;

public sealed partial class SceneObject
{
    /// <summary>Grows in its place, and is replaced when one goes: so walks survive changes.</summary>
    List<Component> components = [];

    internal IReadOnlyList<Component> Components => components;

    public T Add<T>() where T : Component, new()
    {
        var made = new T();
        Put(made);
        return made;
    }

    public Component Add(Type type)
    {
        var made = (Component)Activator.CreateInstance(type)!;
        Put(made);
        return made;
    }

    internal void Put(Component made)
    {
        if (!Alive) throw new InvalidOperationException($"\"{Name}\" is destroyed and takes no {made.GetType().Name}.");
        made.Join(this);
        components.Add(made);
        if (Awake) made.Create();
    }

    internal void Drop(Component gone) => components = [.. components.Where(c => c != gone)];

    /// <summary>The first component of that type on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T it) return it;
        return null;
    }

    /// <summary>The components of that type on this object and all below it, in tree order; those on hidden objects only when asked for.</summary>
    public IEnumerable<T> All<T>(bool hidden = false) where T : class
    {
        var found = new List<T>();
        Collect(found, hidden);
        return found;
    }

    void Collect<T>(List<T> found, bool hidden) where T : class
    {
        if (!Alive || !hidden && !visible) return;
        foreach (var component in components)
            if (component is T it) found.Add(it);
        foreach (var child in children) child.Collect(found, hidden);
    }

    /// <summary>Tells every component of this object. False when none answered, which is no error.</summary>
    public bool Send(string message, object? value = null)
    {
        if (!Alive) return false;
        var answered = false;
        var all = components;
        for (var i = 0; i < all.Count; i++) answered |= all[i].Alive && all[i].Tell(message, value);
        return answered;
    }

    /// <summary>The first object of that path below this one, hidden ones too: a child's own path first, then any depth.</summary>
    public SceneObject? Child(string path) => Below(path) ?? Search(path, false);

    /// <summary>The object that a path of names leads to from here.</summary>
    SceneObject? Below(ReadOnlySpan<char> path, bool seen = false)
    {
        var cut = path.IndexOf('/');
        var name = cut < 0 ? path : path[..cut];
        foreach (var child in children)
        {
            if (!name.SequenceEqual(child.Name) || seen && !child.visible) continue;
            if (cut < 0) return child;
            if (child.Below(path[(cut + 1)..], seen) is { } found) return found;
        }
        return null;
    }

    /// <summary>The first object in tree order whose path ends so.</summary>
    internal SceneObject? Search(ReadOnlySpan<char> path, bool seen)
    {
        if (path.IsEmpty) return null;
        var cut = path.IndexOf('/');
        var name = cut < 0 ? path : path[..cut];
        foreach (var child in children)
        {
            if (seen && !child.visible) continue;
            if (name.SequenceEqual(child.Name))
            {
                if (cut < 0) return child;
                if (child.Below(path[(cut + 1)..], seen) is { } found) return found;
            }
            if (child.Search(path, seen) is { } deeper) return deeper;
        }
        return null;
    }
}
