namespace Highmarch.Engine;

/// <summary>Hands out copies of a template object and takes them back. Objects destroyed meanwhile are forgotten.</summary>
public sealed class Pool(Func<SceneObject> make)
{
    readonly Stack<SceneObject> free = new();

    public SceneObject Take()
    {
        while (free.TryPop(out var it))
            if (it.Alive)
            {
                it.Active = true;
                return it;
            }
        return make();
    }

    public void Return(SceneObject? it)
    {
        if (it is not { Alive: true } || free.Contains(it)) return;
        it.Active = false;
        free.Push(it);
    }
}
